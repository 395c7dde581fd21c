#include "tools/make_sounds/synth.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <random>
#include <sstream>

namespace {

constexpr float turn = 6.2831853f;

float Frequency(float pitch) { return 440 * std::exp2((pitch - 69) / 12); }

float PitchOf(const std::string& name) {
    static const std::string letters = "c d ef g a b";
    auto pitch = float(letters.find(name[0]));
    std::size_t octave = 1;
    if (name[1] == '#') pitch += 1, ++octave;
    return pitch + 12 * float(name[octave] - '0' + 1);
}

float Loudness(const Instrument& instrument, float time, float length, std::size_t harmonic) {
    float loudness = std::min(1.0f, time / instrument.attack);
    if (instrument.decay > 0) {
        loudness *= std::exp(-time / instrument.decay * (1 + instrument.brightness * float(harmonic)));
    }
    if (time > length) loudness *= std::max(0.0f, 1 - (time - length) / instrument.release);
    return loudness;
}

}  // namespace

const Instrument harp{
    .partials = {1, 0.45f, 0.25f, 0.12f, 0.06f}, .decay = 0.9f, .release = 1.2f, .brightness = 0.5f};
const Instrument bell{.partials = {1, 0.1f, 0.35f, 0.05f, 0.18f, 0, 0.08f},
                      .attack = 0.002f,
                      .decay = 0.6f,
                      .release = 0.8f,
                      .brightness = 0.25f};
const Instrument wood{
    .partials = {1, 0, 0, 0.3f}, .attack = 0.001f, .decay = 0.1f, .release = 0.1f, .brightness = 1};
const Instrument strings{.partials = {1, 0.55f, 0.34f, 0.2f, 0.12f, 0.08f},
                         .attack = 0.35f,
                         .decay = 0,
                         .release = 0.7f,
                         .vibrato = 0.08f,
                         .detune = 0.09f};
const Instrument horn{.partials = {0.8f, 1, 0.75f, 0.45f, 0.28f, 0.16f, 0.08f},
                      .attack = 0.05f,
                      .decay = 0,
                      .release = 0.18f,
                      .vibrato = 0.06f,
                      .detune = 0.05f};
const Instrument bass{.partials = {1, 0.5f, 0.15f}, .attack = 0.01f, .decay = 0.7f, .release = 0.12f};
const Instrument staccato{.partials = {1, 0.7f, 0.5f, 0.34f, 0.2f, 0.12f},
                          .attack = 0.008f,
                          .decay = 0.16f,
                          .release = 0.06f,
                          .brightness = 0.15f,
                          .detune = 0.08f};

Track::Track(float seconds, bool loops)
    : left_(std::size_t(seconds * sampleRate)), right_(left_.size()), loops_(loops) {}

void Track::Add(std::size_t index, float sample, float side) {
    if (index >= left_.size()) {
        if (!loops_) return;
        index %= left_.size();
    }
    left_[index] += sample * std::min(1.0f, 1 - side);
    right_[index] += sample * std::min(1.0f, 1 + side);
}

void Track::Note(const Instrument& instrument, float start, float length, float pitch, float loudness,
                 float side) {
    auto first = std::size_t(start * sampleRate),
         count = std::size_t((length + instrument.release) * sampleRate);
    int voices = instrument.detune > 0 ? 2 : 1;
    for (int voice = 0; voice < voices; ++voice) {
        float phase = 0.37f * float(voice);
        float base = Frequency(pitch + instrument.detune * float(voice));
        for (std::size_t i = 0; i < count; ++i) {
            float time = float(i) / sampleRate;
            float bend = instrument.vibrato * std::sin(turn * 5 * time) * std::min(1.0f, time * 2);
            phase += base * (1 + bend * 0.06f) / sampleRate;
            float sample = 0;
            for (std::size_t k = 0; k < instrument.partials.size(); ++k) {
                if (base * float(k + 1) > sampleRate * 0.42f) break;
                sample += instrument.partials[k] * Loudness(instrument, time, length, k) *
                          std::sin(turn * std::fmod(phase * float(k + 1), 1.0f));
            }
            Add(first + i, sample * loudness / float(voices), side + 0.25f * float(voice) * (voices > 1));
        }
    }
}

void Track::Slide(float start, float length, float from, float to, float loudness, float harmonics) {
    auto first = std::size_t(start * sampleRate), count = std::size_t(length * sampleRate);
    float phase = 0;
    for (std::size_t i = 0; i < count; ++i) {
        float part = float(i) / float(count);
        phase += from * std::pow(to / from, part) / sampleRate;
        float sample = std::sin(turn * phase) + harmonics * std::sin(turn * 2 * phase) +
                       harmonics * 0.5f * std::sin(turn * 3 * phase);
        float rise = std::min(1.0f, float(i) / (0.003f * sampleRate));
        Add(first + i, sample * loudness * rise * (1 - part) * (1 - part), 0);
    }
}

void Track::Noise(float start, float length, float from, float to, float loudness, float side) {
    static std::mt19937 random(7);
    auto first = std::size_t(start * sampleRate), count = std::size_t(length * sampleRate);
    float low = 0, band = 0;
    for (std::size_t i = 0; i < count; ++i) {
        float part = float(i) / float(count);
        float cut = 2 * std::sin(turn / 2 * from * std::pow(to / from, part) / sampleRate);
        float noise = float(random() % 20001) / 10000 - 1;
        low += cut * band;
        band += cut * (noise - low - 0.6f * band);
        float rise = std::min(1.0f, part * 12);
        Add(first + i, band * loudness * rise * (1 - part) * (1 - part), side);
    }
}

// Echoes of different lengths, each of which feeds itself. The first round of a loop only fills them.
void Track::AddRoom(float loudness) {
    const std::size_t lengths[] = {1171, 1367, 1553, 1789, 2011};
    for (auto* channel : {&left_, &right_}) {
        std::vector<float> room(channel->size());
        for (std::size_t length : lengths) {
            std::vector<float> echo(length + (channel == &right_ ? 31 : 0));
            std::size_t at = 0;
            float dull = 0;
            for (int round = loops_ ? 0 : 1; round < 2; ++round) {
                for (std::size_t i = 0; i < channel->size(); ++i) {
                    float heard = echo[at];
                    dull += 0.45f * (heard - dull);
                    echo[at] = (*channel)[i] + dull * 0.8f;
                    at = (at + 1) % echo.size();
                    if (round == 1) room[i] += heard;
                }
            }
        }
        for (std::size_t i = 0; i < room.size(); ++i) (*channel)[i] += room[i] * loudness / 5;
    }
}

void Track::FadeOut(float seconds) {
    auto count = std::min(left_.size(), std::size_t(seconds * sampleRate));
    for (std::size_t i = 0; i < count; ++i) {
        float part = float(i) / float(count);
        left_[left_.size() - 1 - i] *= part;
        right_[right_.size() - 1 - i] *= part;
    }
}

float Track::Play(const Instrument& instrument, float start, float beat, const std::string& notes,
                  float loudness, float side) {
    std::istringstream words(notes);
    std::string word;
    while (words >> word) {
        std::size_t slash = word.find('/');
        float length = beat * (slash == word.npos ? 1 : std::strtof(word.c_str() + slash + 1, nullptr));
        std::istringstream chord(word.substr(0, slash));
        std::string name;
        while (std::getline(chord, name, '+')) {
            if (name != "-") Note(instrument, start, length * 0.92f, PitchOf(name), loudness, side);
        }
        start += length;
    }
    return start;
}

bool Track::Save(const std::string& path, float peak, float quality) const {
    float highest = 1e-6f;
    for (const auto* channel : {&left_, &right_}) {
        for (float sample : *channel) highest = std::max(highest, std::abs(sample));
    }

    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 2, sampleRate, quality) != 0) return false;
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state dsp;
    vorbis_analysis_init(&dsp, &info);
    vorbis_block block;
    vorbis_block_init(&dsp, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);

    std::ofstream file(path, std::ios::binary);
    ogg_page page;
    auto write = [&](auto next) {
        while (next(&stream, &page)) {
            file.write(reinterpret_cast<char*>(page.header), page.header_len);
            file.write(reinterpret_cast<char*>(page.body), page.body_len);
        }
    };
    ogg_packet heads[3];
    vorbis_analysis_headerout(&dsp, &comment, &heads[0], &heads[1], &heads[2]);
    for (ogg_packet& head : heads) ogg_stream_packetin(&stream, &head);
    write(ogg_stream_flush);

    constexpr std::size_t portion = 4096;
    for (std::size_t at = 0; at <= left_.size(); at += portion) {
        std::size_t count = std::min(portion, left_.size() - at);
        if (count > 0) {
            float** buffer = vorbis_analysis_buffer(&dsp, int(count));
            for (std::size_t i = 0; i < count; ++i) {
                buffer[0][i] = left_[at + i] * peak / highest;
                buffer[1][i] = right_[at + i] * peak / highest;
            }
        }
        vorbis_analysis_wrote(&dsp, int(count));
        if (count < portion && count > 0) vorbis_analysis_wrote(&dsp, 0);
        while (vorbis_analysis_blockout(&dsp, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&dsp, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                write(ogg_stream_pageout);
            }
        }
        if (count < portion) break;
    }
    write(ogg_stream_flush);

    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&dsp);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return file.good();
}
