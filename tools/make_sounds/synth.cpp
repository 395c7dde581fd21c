/*
 * Adds up tones and noise on the two channels of a track, then gives them room and a final
 * loudness. Note has Sing or Ring work out a sound for each player and shapes it by attack and
 * release before it is mixed in; Slide and Noise mix in their own samples directly. Loop belongs
 * after the last sound and before AddRoom and Master, because both treat a repeating track
 * differently. Master comes last, since it measures and limits what is there. Chance comes from
 * one generator per track, so an extra draw changes the chance in later sounds.
 */
#include "tools/make_sounds/synth.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <complex>
#include <utility>

namespace {

constexpr float turn = 6.2831853f;

// Twelve semitones double the frequency: 69 gives 440 Hz, 81 gives 880 and 57 gives 220.
float Frequency(float pitch) { return 440 * std::exp2((pitch - 69) / 12); }
// Rounds down, so 0.004 s are 176 samples. A negative time counts as 0, because turning a negative
// float into an unsigned number is undefined.
std::size_t Samples(float seconds) { return std::size_t(std::max(0.0f, seconds) * sampleRate); }
// By what a sample is multiplied so that it falls to a third in that time.
float Fade(float seconds) { return std::exp(-1 / (seconds * sampleRate)); }

// What changes slowly is worked out for so many samples at once.
constexpr std::size_t portion = 32;

// Lets through what lies around a frequency.
struct Band {
    // The last two are the memory of the filter. Tune leaves them alone, so the frequency can
    // change in the middle of a sound without a jump.
    float cut = 0, low = 0, band = 0;
    // The cap at 0.15 of the sample rate, 6615 Hz, keeps cut below about 0.91; with a much larger
    // cut this simple feedback would grow without end.
    void Tune(float frequency) { cut = 2 * std::sin(turn / 2 * std::min(frequency / sampleRate, 0.15f)); }
    // The order matters: low moves on by the old band, and the new band is then taken from the new
    // low. The 0.6 damps the resonance; less would make the band narrower and ring longer.
    float Next(float sample) {
        low += cut * band;
        return band += cut * (sample - low - 0.6f * band);
    }
};

// Bells and drums: each of their tones falls silent by itself.
std::vector<float> Ring(const Instrument& instrument, float frequency, std::size_t count) {
    std::vector<float> sound(count);
    // Partials and ratios are read by the same index, so there must be at least as many partials
    // as ratios.
    for (std::size_t k = 0; k < instrument.ratios.size(); ++k) {
        const double step = turn * frequency * instrument.ratios[k] / sampleRate;
        // 2.5 radians per sample are about 17.5 kHz, still below half the sample rate. Leaving the
        // loop here relies on ratios that ascend.
        if (step > 2.5) break;
        // Each further tone fades faster: with a mellow of 1.3 the third one (k = 2) fades 3.6
        // times as fast as the first.
        const double fade = std::pow(Fade(instrument.decay), 1 + instrument.mellow * float(k));
        double before = 0, now = std::sin(step) * instrument.partials[k];
        for (float& sample : sound) {
            sample += float(now);
            // A fading sine without a call of sin for each sample: the next value follows from the
            // last two. Exchange hands out the older value while it stores the current one.
            // Doubles keep the rounding small over a long sound.
            now = 2 * fade * std::cos(step) * now - fade * fade * std::exchange(before, now);
        }
    }
    return sound;
}

// All others: a tone and its harmonics, of which the body lets few through that are very high.
std::vector<float> Sing(const Instrument& instrument, float frequency, std::size_t count, float luck) {
    constexpr float highest = 3800;
    std::vector<float> harmonics = instrument.partials, sound(count);
    for (std::size_t k = 0; k < harmonics.size(); ++k) {
        const float height = frequency * float(k + 1) / highest;
        // At 3800 Hz a harmonic is halved, and above four times that, 15200 Hz, it is dropped,
        // which also keeps it from folding back at half the sample rate.
        harmonics[k] = height > 4 ? 0 : harmonics[k] / (1 + height * height);
    }
    const bool isHeld = instrument.decay == 0;
    const float fade = isHeld ? 1 : Fade(instrument.decay);
    // For a held tone, dim falls to a third in twice the attack; for a plucked one, the greater
    // mellow is, the sooner it falls.
    const float dimmer = Fade(isHeld ? 2 * instrument.attack : instrument.decay / instrument.mellow);
    float level = 1, dim = 1;
    // A point on the unit circle whose imaginary part is the sine of the fundamental. It starts at
    // a random angle, so that several players don't begin in step.
    std::complex<float> first = std::polar(1.0f, turn * luck), step;
    for (std::size_t i = 0; i < count; ++i) {
        if (i % portion == 0) {
            const float time = float(i) / sampleRate,
                        sway = std::sin(turn * ((5 + 0.6f * luck) * time + luck));
            // 0.058 is about one semitone as a share of the frequency. The sway runs at 4.4 to 5.6
            // Hz, depending on luck, and takes 0.4 s to reach its full width.
            const float bend = 0.058f * instrument.vibrato * std::min(1.0f, 2.5f * time) * sway;
            step = std::polar(1.0f, turn * frequency * (1 + bend) / sampleRate);
        }
        // Turns the point on by one step. Both parts are worked out from the old value before
        // either is replaced.
        first = {first.real() * step.real() - first.imag() * step.imag(),
                 first.real() * step.imag() + first.imag() * step.real()};
        level *= fade;
        dim *= dimmer;
        // The factor from one harmonic to the next. A held flute starts near 1 - 0.4 = 0.6, so its
        // third harmonic has about 0.36 of its share, and nears 1 as dim falls. A plucked tone
        // starts bright and loses its upper harmonics first.
        const float colour = isHeld ? 1 - instrument.mellow * dim : dim;
        float before = 0, now = first.imag(), share = level;
        for (float harmonic : harmonics) {
            sound[i] += harmonic * share * now;
            // Goes from the sine of one multiple of the angle to the next: sin((k+1)x) = 2 cos(x)
            // sin(kx) - sin((k-1)x). It starts from sin(0) = 0 and sin(x), so one point serves all
            // harmonics.
            now = 2 * first.real() * now - std::exchange(before, now);
            share *= colour;
        }
    }
    return sound;
}

}  // namespace

// The fields have to be named in the order in which the struct declares them. With neither decay
// nor ratios, an instrument is held and goes through Sing. These tables are filled at run time, so
// static initialisers in other source files can't rely on them.
const Instrument flute{.partials = {1, 0.3f, 0.12f, 0.04f, 0.02f},
                       .attack = 0.06f,
                       .release = 0.12f,
                       .mellow = 0.4f,
                       .vibrato = 0.18f,
                       .breath = 0.05f,
                       .side = -0.15f};
const Instrument oboe{.partials = {0.55f, 0.75f, 1, 0.7f, 0.4f, 0.24f, 0.16f, 0.1f, 0.06f, 0.04f},
                      .attack = 0.04f,
                      .release = 0.09f,
                      .mellow = 0.3f,
                      .vibrato = 0.14f,
                      .breath = 0.01f,
                      .side = 0.1f};
// The even harmonics are weak beside the first odd ones, as in a pipe that is closed at one end.
const Instrument clarinet{.partials = {1, 0.05f, 0.5f, 0.06f, 0.26f, 0.06f, 0.13f, 0.05f, 0.05f},
                          .attack = 0.035f,
                          .release = 0.08f,
                          .mellow = 0.35f,
                          .vibrato = 0.03f,
                          .breath = 0.015f,
                          .side = 0.2f};
const Instrument bassoon{.partials = {0.7f, 1, 0.9f, 0.6f, 0.42f, 0.25f, 0.18f, 0.1f, 0.06f},
                         .attack = 0.03f,
                         .release = 0.07f,
                         .mellow = 0.3f,
                         .vibrato = 0.06f,
                         .breath = 0.01f,
                         .side = 0.3f};
const Instrument horn{.partials = {1, 0.9f, 0.6f, 0.38f, 0.22f, 0.13f, 0.07f, 0.04f},
                      .attack = 0.07f,
                      .release = 0.16f,
                      .mellow = 0.55f,
                      .vibrato = 0.05f,
                      .players = 2,
                      .side = -0.35f};
const Instrument trumpet{.partials = {0.8f, 1, 0.95f, 0.75f, 0.55f, 0.4f, 0.28f, 0.19f, 0.12f, 0.08f, 0.05f},
                         .attack = 0.03f,
                         .release = 0.1f,
                         .mellow = 0.5f,
                         .vibrato = 0.08f,
                         .players = 2,
                         .side = 0.3f};
// Four players mean four separate sounds per note, each with its own start, tuning and seat.
const Instrument strings{.partials = {1, 0.55f, 0.4f, 0.26f, 0.2f, 0.13f, 0.1f, 0.07f, 0.05f, 0.04f},
                         .attack = 0.1f,
                         .release = 0.35f,
                         .mellow = 0.3f,
                         .vibrato = 0.14f,
                         .breath = 0.012f,
                         .players = 4,
                         .side = -0.2f};
const Instrument basses{.partials = {1, 0.7f, 0.45f, 0.25f, 0.16f, 0.1f, 0.06f},
                        .attack = 0.05f,
                        .release = 0.15f,
                        .mellow = 0.35f,
                        .vibrato = 0.05f,
                        .players = 2,
                        .side = 0.3f};
const Instrument choir{.partials = {1, 0.7f, 0.28f, 0.1f, 0.06f, 0.05f, 0.03f},
                       .attack = 0.22f,
                       .release = 0.5f,
                       .mellow = 0.3f,
                       .vibrato = 0.2f,
                       .breath = 0.02f,
                       .players = 4};
// A decay without ratios: Sing still builds the tone from whole harmonics, but lets it die away.
const Instrument harp{.partials = {1, 0.6f, 0.32f, 0.2f, 0.11f, 0.07f, 0.04f},
                      .decay = 0.9f,
                      .release = 0.9f,
                      .mellow = 0.55f,
                      .side = -0.4f};
const Instrument lute{.partials = {0.8f, 1, 0.55f, 0.5f, 0.26f, 0.22f, 0.12f, 0.08f, 0.05f},
                      .attack = 0.002f,
                      .decay = 0.5f,
                      .release = 0.25f,
                      .mellow = 0.6f,
                      .side = 0.35f};
const Instrument pizzicato{.partials = {1, 0.65f, 0.3f, 0.16f, 0.1f, 0.05f},
                           .attack = 0.003f,
                           .decay = 0.17f,
                           .release = 0.2f,
                           .mellow = 0.5f,
                           .players = 3,
                           .side = -0.1f};
// With ratios the tones come from Ring, which knows no vibrato and no random phase.
const Instrument celesta{.partials = {1, 0.12f, 0.2f, 0.05f},
                         .ratios = {1, 2, 4, 9.1f},
                         .attack = 0.002f,
                         .decay = 0.7f,
                         .release = 0.9f,
                         .mellow = 1.3f,
                         .side = 0.4f};
const Instrument marimba{.partials = {1, 0.28f, 0.1f},
                         .ratios = {1, 3.93f, 9.2f},
                         .attack = 0.002f,
                         .decay = 0.14f,
                         .release = 0.3f,
                         .mellow = 1.6f,
                         .side = 0.1f};
const Instrument timpani{.partials = {1, 0.6f, 0.35f, 0.2f, 0.1f},
                         .ratios = {1, 1.5f, 1.98f, 2.44f, 2.9f},
                         .attack = 0.003f,
                         .decay = 0.45f,
                         .release = 0.6f,
                         .mellow = 0.7f,
                         .side = 0.15f};
const Instrument chime{.partials = {0.5f, 1, 0.7f, 0.5f, 0.3f, 0.15f},
                       .ratios = {0.5f, 1, 1.5f, 2.01f, 2.76f, 4.1f},
                       .attack = 0.003f,
                       .decay = 1.4f,
                       .release = 1.6f,
                       .mellow = 0.5f,
                       .side = -0.3f};
const Instrument metal{.partials = {0.8f, 1, 0.7f, 0.5f, 0.3f},
                       .ratios = {1, 1.51f, 2.27f, 3.39f, 4.66f},
                       .attack = 0.001f,
                       .decay = 0.16f,
                       .release = 0.4f,
                       .mellow = 0.25f};
const Instrument wood{.partials = {1, 0.5f, 0.2f},
                      .ratios = {1, 2.57f, 4.9f},
                      .attack = 0.001f,
                      .decay = 0.035f,
                      .release = 0.1f,
                      .mellow = 0.8f};

// The remainder runs from 0 to 20000, which gives -1 to 1 in steps of 0.0001. The standard fixes
// the numbers of mt19937, so the same calls draw the same values on each platform.
float Track::Random() { return float(random_() % 20001) / 10000 - 1; }

// Only ever lengthens, with silence, and keeps both channels equally long. It has to run before
// Add, which doesn't check its index.
void Track::Grow(std::size_t size) {
    left_.resize(std::max(left_.size(), size));
    right_.resize(left_.size());
}

void Track::Add(std::size_t index, float sample, float side) {
    left_[index] += sample * std::min(1.0f, 1 - side);
    right_[index] += sample * std::min(1.0f, 1 + side);
}

void Track::Note(const Instrument& instrument, float start, float length, float pitch, float loudness) {
    // The note is held up to last and falls silent between last and count.
    const std::size_t last = Samples(length), count = Samples(length + instrument.release);
    float power = 0;
    // Players who aren't in step add up by power, not by amplitude, hence the root below: each of
    // four players gets half the level of one.
    for (float partial : instrument.partials) power += partial * partial;
    // All are about as loud as a flute; what dies away has to begin louder for that.
    loudness *= (instrument.decay > 0 ? 2.0f : 1.0f) / std::sqrt(power * float(instrument.players));
    for (int player = 0; player < instrument.players; ++player) {
        // Nobody plays quite in time and in tune, least of all in a group.
        const float freedom = instrument.players == 1 ? 0.3f : 1;
        // 1 + Random() is never negative, so a player comes late but never early: up to 0.02 s in
        // a group, 0.006 s alone.
        const std::size_t first = Samples(start + 0.01f * freedom * (1 + Random()));
        const float frequency = Frequency(pitch + 0.07f * freedom * Random());
        const float side = instrument.side + (instrument.players == 1 ? 0 : 0.35f * Random());
        const float each = loudness * (1 + 0.06f * Random());
        const auto sound = instrument.ratios.empty() ? Sing(instrument, frequency, count, Random())
                                                     : Ring(instrument, frequency, count);
        // A late start moves the end as well, so the track has to grow for each player.
        Grow(first + count);
        Band air;
        // The breath lies an octave above the note. Each player has a filter of his own, so no
        // noise carries over from the one before.
        air.Tune(2 * frequency);
        for (std::size_t i = 0; i < count; ++i) {
            const float breath = instrument.breath > 0 ? 4 * air.Next(Random()) : 0;
            // Used below as rise * (2 - rise): halfway through the attack that is 0.75, and it
            // arrives at 1 without a kink.
            const float rise = std::min(1.0f, float(i) / sampleRate / instrument.attack);
            // Asking for i < last first keeps the unsigned difference from wrapping, and a release
            // of 0 from dividing by zero. Squared below, it leaves a quarter halfway through the
            // release.
            const float fall = i < last ? 1 : 1 - float(i - last) / float(count - last);
            Add(first + i, (sound[i] + instrument.breath * breath) * each * rise * (2 - rise) * fall * fall,
                side);
        }
    }
}

void Track::Slide(float start, float length, float from, float to, float loudness, float harmonics) {
    const std::size_t first = Samples(start), count = Samples(length);
    Grow(first + count);
    float phase = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const float part = float(i) / float(count);
        // Equal times give equal ratios: from 200 to 800 Hz it passes 400 halfway, so neither end
        // may be 0. The phase is summed up, so a changing frequency makes no jump. Wrapping it at
        // a full turn keeps it exact and doesn't disturb the whole multiples below.
        phase = std::fmod(phase + turn * from * std::pow(to / from, part) / sampleRate, turn);
        const float sample = std::sin(phase) + harmonics * (std::sin(2 * phase) + 0.5f * std::sin(3 * phase));
        // The short rise of 4 ms prevents a click at the start.
        const float rise = std::min(1.0f, float(i) / (0.004f * sampleRate));
        Add(first + i, sample * loudness * rise * (1 - part) * (1 - part), 0);
    }
}

void Track::Noise(float start, float length, float from, float to, float loudness, float rise, float side) {
    const std::size_t first = Samples(start), count = Samples(length);
    Grow(first + count);
    Band band;
    for (std::size_t i = 0; i < count; ++i) {
        const float part = float(i) / float(count);
        // A rise of 0 goes straight to the falling side, and a rise of 1 never reaches it, so
        // neither divides by zero.
        const float shape = part < rise ? part / rise : (1 - part) / (1 - rise);
        // Also runs for the first sample, without which the filter would still be shut.
        if (i % portion == 0) band.Tune(from * std::pow(to / from, part));
        Add(first + i, band.Next(Random()) * loudness * shape * shape, side);
    }
}

void Track::Loop(float seconds) {
    const std::size_t end = Samples(seconds);
    for (auto* channel : {&left_, &right_}) {
        // In a loop of 10 s, a note that rings until 11.5 s is added to the first 1.5 s. A shorter
        // track is filled up with silence by the resize. The loop has to last at least one sample.
        for (std::size_t i = end; i < channel->size(); ++i) (*channel)[i % end] += (*channel)[i];
        channel->resize(end);
    }
    loops_ = true;
}

// Eight echoes that feed one another. The first round of a loop only fills them.
void Track::AddRoom(float loudness, float seconds) {
    // From 23 to 68 ms; the lengths are primes, so the echoes rarely fall together and no single
    // pitch stands out.
    constexpr std::array<std::size_t, 8> lengths{1031, 1327, 1523, 1871, 2053, 2311, 2693, 3001};
    if (!loops_) {
        // Makes space for the echoes to die away. A loop must keep its length, so its echoes run
        // over into its beginning instead.
        left_.resize(left_.size() + Samples(seconds));
        right_.resize(left_.size());
    }
    std::array<std::vector<float>, 8> echoes;
    std::array<float, 8> kept{}, dull{};
    for (std::size_t k = 0; k < 8; ++k) {
        echoes[k].resize(lengths[k]);
        // After the given seconds an echo is down to a thousandth, whatever its length. For 2 s
        // the shortest keeps about 0.92 per pass and the longest 0.79, as it makes fewer passes.
        kept[k] = std::pow(0.001f, float(lengths[k]) / sampleRate / seconds);
    }
    // The echoes listen to these copies; otherwise they would hear the room that is being added to
    // the same sample.
    const std::vector<float> left = left_, right = right_;
    std::size_t time = 0;
    for (int round = loops_ ? 0 : 1; round < 2; ++round) {
        for (std::size_t i = 0; i < left.size(); ++i, ++time) {
            float sum = 0;
            for (std::size_t k = 0; k < 8; ++k) {
                // Reads what was stored one length ago, and smooths it so that high tones fade
                // sooner. All eight are read before any is overwritten, because each needs the
                // sum.
                dull[k] += 0.5f * (echoes[k][time % lengths[k]] - dull[k]);
                sum += dull[k];
            }
            for (std::size_t k = 0; k < 8; ++k) {
                const float heard = k % 2 == 0 ? left[i] : right[i];
                // Taking a quarter of the sum from each of the eight mixes them without changing
                // their total energy, so only kept and the smoothing make the room fade.
                echoes[k][time % lengths[k]] = heard + kept[k] * (dull[k] - sum / 4);
                if (round == 1) (k % 2 == 0 ? left_ : right_)[i] += dull[k] * loudness / 2;
            }
        }
    }
}

// The ear hears little of what is low, and more of what is high. Only the loud parts count.
float Track::Loudness() const {
    const std::size_t window = Samples(0.4f);
    // One more than the full windows, for the remainder. That is divided by a whole window too and
    // so counts as quieter.
    std::vector<double> powers(left_.size() / window + 1);
    for (const auto* channel : {&left_, &right_}) {
        float low = 0, middle = 0;
        for (std::size_t i = 0; i < channel->size(); ++i) {
            low += 0.0085f * ((*channel)[i] - low);
            middle += 0.2f * ((*channel)[i] - middle);
            // Something very low is in all three terms and cancels out: 1.6 - 0.6 - 1 = 0. The
            // middle range passes at about 1 and the highest at about 1.6.
            const double heard = 1.6 * (*channel)[i] - 0.6 * middle - low;
            powers[i / window] += heard * heard / double(window);
        }
    }
    // Windows more than 10 dB below the loudest are left out. The loudest always stays in, so the
    // division below has at least one window, and the tiny addend keeps the logarithm of silence
    // finite.
    const double loud = *std::max_element(powers.begin(), powers.end()) / 10;
    const auto end =
        std::partition(powers.begin(), powers.end(), [&](double power) { return power >= loud; });
    double sum = 0;
    for (auto power = powers.begin(); power != end; ++power) sum += *power;
    return float(10 * std::log10(sum / double(end - powers.begin()) + 1e-12) - 0.7);
}

// Turns it down around each peak, so softly that nobody notices.
void Track::Limit(float highest) {
    const std::size_t size = left_.size(), reach = std::min(size / 2, Samples(0.004f));
    std::vector<float> needed(size, 1);
    for (std::size_t i = 0; i < size; ++i) {
        const float peak = std::max(std::abs(left_[i]), std::abs(right_[i]));
        if (peak <= highest) continue;
        // Each peak asks for its factor 4 ms to both sides: 1.7 with a limit of 0.85 asks for 0.5.
        // Indices wrap as in a loop, and the added size keeps them from going below zero.
        for (std::size_t k = size + i - reach; k <= size + i + reach; ++k) {
            needed[k % size] = std::min(needed[k % size], highest / peak);
        }
    }
    double sum = 0;
    for (std::size_t k = size - reach; k <= size + reach; ++k) sum += needed[k % size];
    for (std::size_t i = 0; i < size; ++i) {
        // The mean over the window makes the gain glide. Around a peak all entries are at most
        // what it asks for, so their mean is low enough too.
        const float level = float(sum / double(2 * reach + 1));
        left_[i] *= level;
        right_[i] *= level;
        // Moves the window on by one: the next entry ahead comes in and the last one behind drops
        // out.
        sum += needed[(i + reach + 1) % size] - needed[(size + i - reach) % size];
    }
}

void Track::Master(float loudness) {
    // 20 dB are a factor of ten in amplitude: from -20 to -14 the gain is about 2.
    const float gain = std::pow(10.0f, (loudness - Loudness()) / 20);
    for (auto* channel : {&left_, &right_}) {
        for (float& sample : *channel) sample *= gain;
    }
    // Has to follow the gain, which could lift peaks above the limit again.
    Limit(0.85f);
    // Trimming or fading would leave a gap each time a loop repeats.
    if (loops_) return;
    while (std::max(std::abs(left_.back()), std::abs(right_.back())) < 0.002f)
        left_.pop_back(), right_.pop_back();
    // The cut can leave a small step at the end; the last 30 ms fade it out.
    const std::size_t fade = Samples(0.03f), first = left_.size() - fade;
    for (auto* channel : {&left_, &right_}) {
        for (std::size_t i = 0; i < fade; ++i) (*channel)[first + i] *= 1 - float(i) / float(fade);
    }
}
