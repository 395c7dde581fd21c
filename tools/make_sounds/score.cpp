/*
 * Turns written notes, chords and drum strokes into sounds on a track. A Score works section by
 * section: Section sets the chords, and Play, Figure, Hold and Drums lay their parts over the same
 * stretch of time, in any order. Chords are timed in beats from the section's start, the track in
 * seconds; TimeOf leads from one to the other. At least one Section must come before the parts
 * that follow chords, and before Finish.
 */
#include "tools/make_sounds/score.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <map>
#include <sstream>
#include <stdexcept>

namespace {

// Reads a name such as "f#" and goes behind it.
int ReadTone(const std::string& text, std::size_t& at) {
    // A letter's place is its semitone above c, with blanks for the black keys: c is 0, e 4, f 5,
    // b 11.
    static const std::string letters = "c d ef g a b";
    int tone = int(letters.find(char(std::tolower(text[at++]))));
    // The first letter is already read, so in "bb4" only the second b lowers: 11 - 1 = 10. Then
    // `at` points to the octave.
    for (; at < text.size() && (text[at] == '#' || text[at] == 'b'); ++at) tone += text[at] == '#' ? 1 : -1;
    return tone;
}

// The lowest pitch with this tone that isn't below the given one: Above(7, 60) is 67, Above(0, 60)
// is 60 itself. The inner + 12 is there because % keeps the sign of a negative difference.
int Above(int tone, int pitch) { return pitch + ((tone - pitch) % 12 + 12) % 12; }

// The number after a colon.
float Beats(const std::string& word, float otherwise) {
    const std::size_t colon = word.find(':');
    return colon == word.npos ? otherwise : std::strtof(word.c_str() + colon + 1, nullptr);
}

}  // namespace

float PlayNotes(Track& track, const Instrument& instrument, float start, float beat, const std::string& notes,
                float loudness, int higher) {
    std::istringstream words(notes);
    for (std::string word; words >> word;) {
        const float length = beat * Beats(word, 1);
        std::istringstream chord(word.substr(0, word.find(':')));
        for (std::string name; std::getline(chord, name, '+');) {
            if (name == "-") continue;
            std::size_t at = 0;
            const int tone = ReadTone(name, at), octave = name[at] - '0';
            // Only the sounding part is shortened; the next note still begins after the full
            // length.
            const float part = name.back() == '\'' ? 0.4f : 0.95f;
            // MIDI pitch, where c4 is 0 + 12 * 5 = 60.
            track.Note(instrument, start, length * part, float(tone + 12 * (octave + 1) + higher), loudness);
        }
        start += length;
    }
    return start;
}

// Numbers count from 0 and go on in the next octave. C major above 64 has 64, 67 and 72, so number
// 3 is 64 + 12 = 76. Sorting is needed since each tone is lifted by itself: c, the root, comes out
// highest here.
int Score::Chord::Tone(int number, int above) const {
    std::vector<int> pitches;
    for (int tone : tones) pitches.push_back(Above(tone, above));
    std::sort(pitches.begin(), pitches.end());
    const int count = int(pitches.size());
    return pitches[std::size_t(number % count)] + 12 * (number / count);
}

void Score::Section(const std::string& chords) {
    static const std::map<std::string, std::vector<int>> kinds{
        {"", {0, 4, 7}},         {"m", {0, 3, 7}},        {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},
        {"maj7", {0, 4, 7, 11}}, {"m7b5", {0, 3, 6, 10}}, {"6", {0, 4, 7, 9}},  {"m6", {0, 3, 7, 9}},
        {"dim", {0, 3, 6, 9}},   {"sus", {0, 5, 7}}};
    // Must come before clear(), as Length() reads the last chord of the section that ends.
    if (!chords_.empty()) start_ = TimeOf(Length());
    chords_.clear();
    std::istringstream words(chords);
    for (std::string word; words >> word;) {
        const float start = chords_.empty() ? 0 : Length();
        const std::string name = word.substr(0, word.find(':'));
        std::size_t at = 0, slash = name.find('/');
        const int root = ReadTone(name, at);
        // In "C7/E:2" the kind is what stands between root and slash, "7". Without a slash the
        // count is huge and substr takes the rest. The root serves as bass until a slash names
        // another; an unknown kind throws.
        Chord chord{start, Beats(word, float(beatsInBar_)), root, kinds.at(name.substr(at, slash - at))};
        // Am7 has the root 9, so 0, 3, 7, 10 become 9, 0, 4, 7.
        for (int& tone : chord.tones) tone = (tone + root) % 12;
        if (slash != name.npos) chord.bass = ReadTone(name, ++slash);
        chords_.push_back(chord);
    }
}

// The last chord that has begun. The 0.01 lets a step that rounding puts just before a change have
// the new chord. The first chord starts at 0, so there is one before next for any time from 0 on.
const Score::Chord& Score::At(float time) const {
    auto next =
        std::find_if(chords_.begin(), chords_.end(), [&](const Chord& c) { return c.start > time + 0.01f; });
    return *std::prev(next);
}

void Score::Play(const Instrument& instrument, const std::string& notes, float loudness, int higher) {
    std::istringstream bars(notes);
    float time = start_;
    for (std::string bar; std::getline(bars, bar, '|');) {
        const float end = PlayNotes(track_, instrument, time, beat_, bar, loudness, higher);
        // The next bar starts from the counted time, not from end, so rounding in the notes
        // doesn't add up over the bars.
        time += float(beatsInBar_) * beat_;
        if (std::abs(end - time) > 0.01f) throw std::runtime_error("not a whole bar: " + bar);
    }
}

void Score::Figure(const Instrument& instrument, const std::string& tones, float step, float loudness,
                   int above) {
    // The signs repeat until the section is full: "12343212" with step 0.5 takes 4 beats. The 0.01
    // keeps rounding from adding a step behind the end.
    for (std::size_t i = 0; float(i) * step < Length() - 0.01f; ++i) {
        const char sign = tones[i % tones.size()];
        if (sign == '.') continue;
        const float time = float(i) * step;
        const Chord& chord = At(time);
        std::vector<int> pitches;
        if (sign == 'R') pitches = {Above(chord.bass, above)};
        if (sign == 'F') pitches = {Above(chord.bass + 7, above)};
        if (sign == 'x') pitches = {chord.Tone(0, above), chord.Tone(1, above), chord.Tone(2, above)};
        // '1' is number 0; '4' on a chord of three tones is its lowest an octave higher.
        if (std::isdigit(sign)) pitches = {chord.Tone(sign - '1', above)};
        // Steps on a whole beat are full, those between them a fifth softer.
        const float accent = std::fmod(time, 1.0f) < 0.01f ? 1 : 0.8f;
        for (int pitch : pitches) {
            track_.Note(instrument, TimeOf(time), step * beat_ * 0.9f, float(pitch), loudness * accent);
        }
    }
}

void Score::Hold(const Instrument& instrument, float loudness, int above) {
    for (const Chord& chord : chords_) {
        // Takes in the tones of the chord, but not a bass named after a slash.
        for (int tone = 0; tone < int(chord.tones.size()); ++tone) {
            track_.Note(instrument, TimeOf(chord.start), chord.length * beat_, float(chord.Tone(tone, above)),
                        loudness);
        }
    }
}

void Score::Drums(const std::string& strokes, float step, float loudness) {
    for (std::size_t i = 0; float(i) * step < Length() - 0.01f; ++i) {
        const float at = TimeOf(float(i) * step);
        // A sign without a case, such as a dot, is a rest.
        switch (strokes[i % strokes.size()]) {
            case 'D':
                track_.Slide(at, 0.35f, 105, 46, loudness);
                track_.Noise(at, 0.06f, 500, 200, loudness * 0.5f);
                break;
            case 's':
            case 'r': {
                // Both snares share their sounds and differ only in this part.
                const float part = strokes[i % strokes.size()] == 's' ? 0.5f : 0.22f;
                track_.Noise(at, 0.15f, 2600, 1700, loudness * part, 0.02f, 0.1f);
                track_.Slide(at, 0.07f, 230, 160, loudness * part * 0.6f);
                break;
            }
            case 'x':
                track_.Noise(at, 0.07f, 6200, 5200, loudness * 0.25f, 0.3f, -0.4f);
                break;
            case 't':
                track_.Note(metal, at, 0.3f, 100, loudness * 0.06f);
                break;
            case 'c':
                track_.Noise(at, 1.6f, 5600, 3800, loudness * 0.3f, 0.01f, 0.3f);
                break;
            case 'w':
                track_.Note(wood, at, 0.05f, 82, loudness * 0.3f);
                break;
        }
    }
}

// Works on the track itself, so it is to be called once, after the last part. The length for the
// loop comes from the last section.
Track Score::Finish(float loudness, float room) {
    track_.Loop(TimeOf(Length()));
    track_.AddRoom(room, 1.8f);
    track_.Master(loudness);
    return track_;
}
