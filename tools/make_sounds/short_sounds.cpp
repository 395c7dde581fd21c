/*
 * Makes the short sounds of the interface, of gains and of battles from a table of small
 * functions. ShortSounds turns each row into one Sound per variant. Nothing is played at that
 * point: when a Sound's make is called, it hands an empty track to the row's function, adds the
 * room and sets the loudness. Times are in seconds from the sound's start, so parts written on
 * separate lines meet only where their numbers agree.
 */
#include <cmath>

#include "tools/make_sounds/score.h"
#include "tools/make_sounds/sounds.h"

namespace {

// What is heard again and again has variants, so that it doesn't tire: `v` is the number of this one.
struct ShortSound {
    // The name of the file under Audio/, before the number of a variant.
    const char* name;
    // With more than one, play has to use v, or the variants would be the same.
    int variants;
    float loudness;  // in LUFS; music has -21, that of the title -18
    float room;
    // A plain function pointer, so the lambdas below can't capture anything. main makes the sounds
    // in parallel threads: a function may change only the track it is given. v runs from 0 to
    // variants - 1.
    void (*play)(Track& t, float v);
};

// Harp strings, one after the other.
void Sweep(Track& t, float start, float seconds, const std::vector<int>& pitches, float loudness) {
    // part stays below 1, so the last string begins before `seconds` is over. Eight pitches in
    // 0.45 seconds start 0.056 apart, the last at about 0.39, while the loudness grows from 0.6 to
    // 0.95 of the given one.
    for (std::size_t i = 0; i < pitches.size(); ++i) {
        const float part = float(i) / float(pitches.size());
        t.Note(harp, start + seconds * part, 0.3f, float(pitches[i]), loudness * (0.6f + 0.4f * part));
    }
}

// The noise is over after 0.08 seconds and gives the beginning its edge; the slide lasts 0.35.
void Thump(Track& t, float start, float loudness) {
    t.Slide(start, 0.35f, 110, 45, loudness);
    t.Noise(start, 0.08f, 600, 200, loudness * 0.5f, 0.02f);
}

const std::vector<ShortSound> sounds{
    // The interface
    {"click", 3, -28, 0.05f,
     [](Track& t, float v) {
         // Pitches may lie between semitones: the three variants have 79, 79.2 and 79.4.
         t.Note(marimba, 0, 0.05f, 79 + 0.2f * v, 0.5f);
         t.Note(wood, 0, 0.02f, 88, 0.1f);
     }},
    {"tab", 2, -28, 0.08f,
     [](Track& t, float v) {
         t.Noise(0, 0.06f, 1500, 2600, 0.12f, 0.5f);
         t.Note(marimba, 0.02f, 0.05f, 72 + 0.2f * v, 0.4f);
         t.Note(marimba, 0.07f, 0.05f, 79 + 0.2f * v, 0.3f);
     }},
    {"close", 1, -28, 0.08f, [](Track& t, float) { PlayNotes(t, marimba, 0, 0.06f, "g5 c5", 0.4f); }},
    {"button", 2, -26, 0.15f,
     [](Track& t, float v) {
         t.Note(marimba, 0, 0.05f, 72 + 0.2f * v, 0.5f);
         t.Note(harp, 0.01f, 0.1f, 79 + 0.2f * v, 0.3f);
     }},

    // Gains
    {"coin", 3, -26, 0.12f,
     [](Track& t, float v) {
         // The notes move together by whole semitones, so the interval of five between the two of
         // the celesta stays.
         t.Note(celesta, 0, 0.05f, 95 + v, 0.3f);
         t.Note(celesta, 0.05f, 0.1f, 100 + v, 0.3f);
         t.Note(metal, 0, 0.05f, 98 + v, 0.05f);
     }},
    {"star", 1, -22, 0.25f,
     [](Track& t, float) {
         Thump(t, 0, 0.25f);
         PlayNotes(t, celesta, 0, 0.05f, "f5 c6 f6:5", 0.35f);
     }},
    {"reward", 1, -20, 0.25f,
     [](Track& t, float) {
         PlayNotes(t, celesta, 0, 0.08f, "c5 f5 g5 a5:2 c6+f6:5", 0.3f);
         // Enters at 0.32, under the a5 that began at 0.24, and is still sounding when the last
         // chord comes at 5 * 0.08 = 0.4.
         PlayNotes(t, harp, 0.32f, 0.4f, "f4+c5+a5", 0.25f);
     }},
    {"hammer", 1, -20, 0.25f,
     [](Track& t, float) {
         Thump(t, 0, 0.5f);
         t.Note(metal, 0, 0.1f, 76, 0.3f);
         PlayNotes(t, celesta, 0.18f, 0.06f, "c6 f6 a6:4", 0.2f);
     }},
    {"rise", 1, -19, 0.3f,
     [](Track& t, float) {
         // F major from f3 to a5. The choir comes in at 0.3, before the last string at about 0.39.
         Sweep(t, 0, 0.45f, {53, 57, 60, 65, 69, 72, 77, 81}, 0.3f);
         PlayNotes(t, choir, 0.3f, 1, "f4+a4+c5+f5", 0.12f);
         PlayNotes(t, celesta, 0.5f, 0.08f, "f6 c6 a6 f7:5", 0.16f);
     }},
    {"level_up", 1, -18, 0.3f,
     [](Track& t, float) {
         Sweep(t, 0, 0.4f, {60, 62, 64, 67, 69, 72, 74, 76, 79, 81}, 0.25f);
         PlayNotes(t, trumpet, 0.4f, 0.13f, "g4+e4 c5+g4 e5+c5:6", 0.2f);
         PlayNotes(t, horn, 0.4f, 0.13f, "c4 e4 g4+c4:6", 0.2f);
         // Falls on the third chord of trumpet and horn: 0.4 + 2 * 0.13 = 0.66. If their beat
         // changes, this number has to follow.
         PlayNotes(t, timpani, 0.66f, 0.1f, "c3", 0.3f);
         PlayNotes(t, celesta, 0.7f, 0.09f, "c6 e6 g6 c7:6", 0.16f);
     }},
    // It turns for 3.6 seconds, slower and slower.
    {"wheel", 1, -24, 0.12f,
     [](Track& t, float) {
         constexpr int ticks = 36;
         for (int i = 0; i < ticks; ++i) {
             // The ticks of something that slows down evenly and stands still at 3.5. The first
             // gap is about 0.05 seconds, the last tick comes at about 2.92, and i = 36 would be
             // at 3.5, where the closing notes begin. Without float(i) the division would be one
             // of integers and give 0.
             const float at = 3.5f * (1 - std::sqrt(1 - float(i) / ticks));
             t.Note(wood, at, 0.03f, 84, 0.3f);
             // Goes round through four pitches: 72, 74.5, 77 and 79.5.
             t.Note(marimba, at, 0.03f, 72 + float(i % 4) * 2.5f, 0.2f);
         }
         PlayNotes(t, celesta, 3.5f, 0.06f, "c6 g6:5", 0.3f);
     }},

    // The altar: the longer it rises, the rarer is who comes.
    {"altar_call", 1, -21, 0.4f,
     [](Track& t, float) {
         t.Noise(0, 2.6f, 400, 2200, 0.2f, 0.9f);
         PlayNotes(t, choir, 0, 2.5f, "d4+a4+d5", 0.12f);
         // Sixteen notes of 0.125 seconds climb for 2 seconds, within the 2.5 of the choir.
         PlayNotes(t, harp, 0, 0.125f, "d3 a3 d4 e4 f#4 a4 d5 e5 f#5 a5 d6 e6 f#6 a6 d7 e7", 0.2f);
     }},
    {"altar_rise", 1, -21, 0.3f,
     [](Track& t, float) {
         Thump(t, 0, 0.4f);
         t.Noise(0, 0.4f, 500, 1800, 0.25f, 0.3f);
         PlayNotes(t, celesta, 0, 0.05f, "d5 a5 d6 f#6:4", 0.25f);
     }},
    {"altar_open", 1, -18, 0.35f,
     [](Track& t, float) {
         // The strings of D major start until about 0.26, so horn and chime at 0.2 come in over
         // the last ones.
         Sweep(t, 0, 0.3f, {62, 66, 69, 74, 78, 81, 86}, 0.3f);
         PlayNotes(t, horn, 0.2f, 0.9f, "d4+f#4+a4", 0.16f);
         PlayNotes(t, chime, 0.2f, 1, "d5", 0.12f);
     }},
    {"altar_legend", 1, -15, 0.4f,
     [](Track& t, float) {
         Sweep(t, 0, 0.4f, {50, 54, 57, 62, 66, 69, 74, 78, 81, 86}, 0.3f);
         // Three chords lead to the long one at 0.4 + 3 * 0.15 = 0.85. The choir and the noise
         // start at that time, and the d3 of the timpani falls on it too.
         PlayNotes(t, trumpet, 0.4f, 0.15f, "a4+f#4 d5+a4 e5+c#5 f#5+d5+a4:9", 0.2f);
         PlayNotes(t, horn, 0.4f, 0.15f, "d4 f#4 a4 d4+a4:9", 0.22f);
         PlayNotes(t, choir, 0.85f, 1.4f, "d4+a4+d5+f#5", 0.12f);
         PlayNotes(t, timpani, 0.4f, 0.15f, "a2 a2 a2 d3:5", 0.35f);
         PlayNotes(t, celesta, 0.9f, 0.08f, "d6 f#6 a6 d7 a6 f#6 a6 d7:6", 0.12f);
         t.Noise(0.85f, 1.5f, 5200, 3600, 0.16f, 0.01f);
     }},

    // Around battles
    {"to_arms", 1, -18, 0.3f,
     [](Track& t, float) {
         PlayNotes(t, trumpet, 0, 0.12f, "g4+e4 g4+e4 g4+e4 c5+g4+e4:5", 0.2f);
         PlayNotes(t, horn, 0, 0.12f, "c4 c4 c4 c4+g4:5", 0.2f);
         // One stroke for each chord of the brass, 0.12 apart; the thump joins the last at 0.36.
         for (float at : {0.0f, 0.12f, 0.24f, 0.36f}) t.Noise(at, 0.12f, 2600, 1700, 0.2f, 0.02f);
         Thump(t, 0.36f, 0.6f);
     }},
    {"boss", 1, -17, 0.35f,
     [](Track& t, float) {
         // The first chord and its rest take 2.5 + 0.5 = 3 beats, so the second is at 3 * 0.18 =
         // 0.54, together with the trumpet and the second thump. The thumps at 0.72 and 0.9 are
         // one and two beats later.
         PlayNotes(t, horn, 0, 0.18f, "c3+g3+c4:2.5 -:.5 db3+ab3+db4:5", 0.25f);
         PlayNotes(t, trumpet, 0.54f, 0.18f, "f4+db4:5", 0.12f);
         PlayNotes(t, chime, 0, 0.5f, "c4", 0.2f);
         for (float at : {0.0f, 0.54f, 0.72f, 0.9f}) Thump(t, at, 0.7f);
     }},
    {"gate", 1, -20, 0.25f,
     [](Track& t, float) {
         // Two blows, 0.13 apart, with one chime over both.
         for (float at : {0.0f, 0.13f}) {
             Thump(t, at, 0.6f);
             t.Note(wood, at, 0.05f, 50, 0.5f);
         }
         t.Note(chime, 0.02f, 0.3f, 69, 0.15f);
     }},
    {"victory", 1, -15, 0.35f,
     [](Track& t, float) {
         // Trumpet, horn, basses and timpani share a beat of 0.17 and reach the last chord after
         // 13 beats, at 2.21 seconds. A length changed in one part must be made up for in the same
         // part before that.
         PlayNotes(t, trumpet, 0, 0.17f,
                   "c5+a4+f4 c5+a4+f4 c5+a4+f4 f5+c5+a4:3 g5+d5+bb4 a5+f5+c5:5 g5+e5+c5:1 a5+f5+c5:7", 0.2f);
         PlayNotes(t, horn, 0, 0.17f, "f4+c4 f4+c4 f4+c4 f4+a3:3 g4+d4 a4+f4:5 g4+c4:1 a4+f4:7", 0.2f);
         PlayNotes(t, basses, 0, 0.17f, "f2 f2 f2 f2:3 bb2 f2:5 c2 f2:7", 0.25f);
         PlayNotes(t, timpani, 0, 0.17f, "f2 f2 f2 f2:3 c3 f2:4 c3 c3 f2:5", 0.3f);
         // Starts with the chord on beat 7, 7 * 0.17 = 1.19, in notes of half a beat.
         PlayNotes(t, celesta, 1.19f, 0.085f, "f6 a6 c7 a6 f6 a6 c7 f7:3", 0.1f);
         // Set just ahead of the last chord at 2.21.
         t.Noise(2.2f, 1.6f, 5200, 3600, 0.14f, 0.01f);
     }},
    // It will be better next time, says the last chord.
    {"defeat", 1, -18, 0.35f,
     [](Track& t, float) {
         // The three parts meet at beat 5.5, or 1.65 seconds, where the a of F major replaces the
         // ab of F minor.
         PlayNotes(t, clarinet, 0, 0.3f, "c5 ab4 g4 f4:2 -:.5 a4:3", 0.25f);
         PlayNotes(t, strings, 0, 0.3f, "f3+ab3+c4:2 e3+bb3+c4 f3+ab3+c4:2.5 f3+a3+c4:3", 0.1f);
         PlayNotes(t, pizzicato, 0, 0.3f, "f2 - c2 f2:2.5 f2", 0.3f);
     }},

    // Weapons
    {"sword", 4, -20, 0.1f,
     [](Track& t, float v) {
         // v moves the first number of the noise: 1000, 1150, 1300 and 1450. Metal and slide wait
         // until 0.05, so the noise is heard alone before the hit.
         t.Noise(0, 0.13f, 1000 + 150 * v, 3000, 0.35f, 0.6f);
         t.Note(metal, 0.05f, 0.03f, 78 + 2.3f * v, 0.1f);
         t.Slide(0.05f, 0.12f, 240, 90, 0.5f, 0.15f);
     }},
    {"bow", 3, -21, 0.1f,
     [](Track& t, float v) {
         // The string gets higher with v, 50, 52, 54, while the noise behind it begins lower,
         // 2600, 2400, 2200.
         t.Note(lute, 0, 0.05f, 50 + 2 * v, 0.5f);
         t.Noise(0.02f, 0.24f, 2600 - 200 * v, 1200, 0.3f, 0.25f);
     }},
    {"club", 3, -22, 0.1f,
     [](Track& t, float v) {
         t.Slide(0, 0.16f, 190 - 15 * v, 62, 0.9f, 0.15f);
         t.Note(wood, 0, 0.04f, 56 + 2 * v, 0.5f);
         t.Noise(0, 0.07f, 1100, 400, 0.4f, 0.02f);
     }},
    {"whip", 1, -20, 0.12f,
     [](Track& t, float) {
         t.Noise(0, 0.2f, 500, 2200, 0.3f, 0.85f);
         // The crack begins at 0.18, just before the long noise ends at 0.2, so no gap is left
         // between them.
         t.Noise(0.18f, 0.07f, 2200, 900, 0.6f, 0.04f);
     }},
    {"blast", 2, -17, 0.25f,
     [](Track& t, float v) {
         t.Slide(0, 0.4f, 150 - 20 * v, 38, 1);
         t.Noise(0, 0.4f, 1300, 180, 0.9f, 0.01f);
         t.Note(marimba, 0.06f, 0.05f, 72 + 5 * v, 0.2f);
     }},
    {"swing", 2, -24, 0.1f, [](Track& t, float v) { t.Noise(0, 0.3f, 350 + 100 * v, 1500, 0.4f, 0.7f); }},
    {"thud", 3, -23, 0.08f,
     [](Track& t, float v) {
         t.Slide(0, 0.1f, 210 - 20 * v, 80, 0.7f, 0.2f);
         t.Noise(0, 0.06f, 900 + 200 * v, 400, 0.4f, 0.03f);
     }},

    // Spells
    {"spark", 3, -21, 0.2f,
     [](Track& t, float v) {
         t.Slide(0, 0.2f, 480 + 60 * v, 1050, 0.2f, 0.2f);
         // The two notes are seven semitones apart, a fifth, and v lifts both by 2.
         t.Note(celesta, 0.03f, 0.05f, 81 + 2 * v, 0.35f);
         t.Note(celesta, 0.08f, 0.1f, 88 + 2 * v, 0.25f);
     }},
    {"thunder", 2, -19, 0.3f,
     [](Track& t, float v) {
         for (float at : {0.0f, 0.05f, 0.13f}) t.Noise(at, 0.07f, 2600 - 300 * v, 900, 0.6f, 0.02f);
         // The long roll begins at 0.08, between the second and the third of the short cracks.
         t.Noise(0.08f, 0.9f, 320, 90, 1.2f, 0.08f);
         t.Slide(0, 0.5f, 90, 38, 0.7f);
     }},
    {"wind", 2, -20, 0.25f,
     [](Track& t, float v) {
         t.Noise(0, 0.6f, 450 + 80 * v, 1400, 0.5f, 0.5f, -0.5f);
         // Begins while the first gust lasts, which goes on to 0.6, and carries the sound to 0.75.
         // The two differ in the sign of their last number.
         t.Noise(0.15f, 0.6f, 1100, 500, 0.4f, 0.5f, 0.5f);
     }},
    {"light", 2, -19, 0.35f,
     [](Track& t, float v) {
         // The second variant is 5 semitones higher. Celesta and choir need the same shift, or
         // they would no longer fit together.
         PlayNotes(t, celesta, 0, 0.055f, "f5 a5 c6 f6 a6:5", 0.25f, int(5 * v));
         PlayNotes(t, choir, 0, 0.5f, "f4+c5+a5", 0.08f, int(5 * v));
     }},
    {"fire", 2, -18, 0.2f,
     [](Track& t, float v) {
         t.Noise(0, 0.5f, 380 + 60 * v, 1200, 0.7f, 0.2f);
         // Uneven distances make a crackle rather than a rhythm.
         for (float at : {0.06f, 0.13f, 0.17f, 0.26f, 0.34f}) t.Noise(at, 0.04f, 2400, 1500, 0.25f, 0.05f);
         t.Slide(0, 0.3f, 210, 80, 0.5f);
     }},
    {"water", 3, -20, 0.2f,
     [](Track& t, float v) {
         t.Noise(0, 0.4f, 800, 380, 0.35f, 0.2f);
         for (int i = 0; i < 5; ++i) {
             // Since 3 and 5 have no common divisor, five drops take the five steps once each, out
             // of order: 300, 510, 370, 580, 440 for v = 0. Another v begins elsewhere in the same
             // round.
             const float low = 300 + 70 * float((i * 3 + int(v)) % 5);
             t.Slide(0.055f * float(i), 0.08f, low, 1.9f * low, 0.3f);
         }
     }},
    {"rock", 2, -18, 0.2f,
     [](Track& t, float v) {
         for (float at : {0.0f, 0.09f, 0.2f}) {
             // Later blows are weaker: 0.8, 0.62 and 0.4, and for the noise 0.7, 0.52 and 0.3. A
             // blow at 0.35 or later would bring the noise to zero or below.
             t.Slide(at, 0.15f, 150 + 20 * v, 50, 0.8f - 2 * at);
             t.Noise(at, 0.1f, 700, 250, 0.7f - 2 * at, 0.02f);
         }
     }},

    // Who falls in battle doesn't suffer: he goes off with a puff, and takes his instrument with him.
    {"puff", 3, -22, 0.15f,
     [](Track& t, float v) {
         t.Slide(0, 0.2f, 520 - 70 * v, 150, 0.35f, 0.3f);
         t.Noise(0.04f, 0.28f, 800, 300, 0.5f, 0.15f);
     }},
    {"growl", 3, -21, 0.15f,
     [](Track& t, float v) {
         // Shifted by 0, 2 or 4 semitones; the noise is the same in the three variants.
         PlayNotes(t, bassoon, 0, 0.08f, "a2 f2 c#2:2", 0.3f, int(2 * v));
         t.Noise(0.08f, 0.3f, 600, 220, 0.5f, 0.15f);
     }},
    {"bones", 2, -22, 0.2f,
     [](Track& t, float v) {
         PlayNotes(t, marimba, 0, 0.045f, "e6 c6 d6 a5 b5 f5 d5", 0.3f, int(3 * v));
         // One knock for each of the seven marimba notes, with the same 0.045 between them,
         // falling from 92 to 74.
         for (int i = 0; i < 7; ++i) t.Note(wood, 0.045f * float(i), 0.02f, 92 - 3 * float(i), 0.2f);
     }},
    {"flutter", 2, -23, 0.15f,
     [](Track& t, float v) {
         // Here the variant goes down, by 2 semitones.
         PlayNotes(t, flute, 0, 0.05f, "a6 f6 g6 d6 e6 b5 a5:2", 0.2f, int(-2 * v));
         t.Noise(0.2f, 0.22f, 900, 400, 0.3f, 0.2f);
     }},
    {"clank", 2, -22, 0.15f,
     [](Track& t, float v) {
         // Falls by 4 semitones a stroke, 76, 72, 68, 64, and the second variant lies 2 higher.
         for (int i = 0; i < 4; ++i) t.Note(metal, 0.07f * float(i), 0.04f, 76 - 4 * float(i) + 2 * v, 0.12f);
         t.Slide(0.1f, 0.3f, 700, 180, 0.15f, 0.3f);
     }},
    {"sigh", 2, -22, 0.2f,
     [](Track& t, float v) {
         PlayNotes(t, clarinet, 0, 0.09f, "a4 f4 d4:2.5", 0.3f, int(5 * v));
         t.Noise(0.15f, 0.3f, 700, 300, 0.35f, 0.2f);
     }},
    {"boss_falls", 1, -18, 0.35f,
     [](Track& t, float) {
         PlayNotes(t, bassoon, 0, 0.12f, "g3 f3 eb3 d3 c3:5", 0.3f);
         PlayNotes(t, horn, 0, 0.12f, "g3 f3 eb3 d3 c3+g3:5", 0.2f);
         // Comes just after the last low note, which begins at 4 * 0.12 = 0.48.
         Thump(t, 0.5f, 1);
         t.Noise(0.5f, 0.7f, 900, 150, 0.8f, 0.02f);
     }},
};

}  // namespace

std::vector<Sound> ShortSounds() {
    std::vector<Sound> all;
    for (const ShortSound& sound : sounds) {
        for (int variant = 0; variant < sound.variants; ++variant) {
            // Files count from 1, v from 0: "click_1" is played with v = 0. A sound without
            // variants keeps its bare name, such as "star".
            const std::string number = sound.variants == 1 ? "" : "_" + std::to_string(variant + 1);
            // The variant is copied because the loop's counter is gone when the lambda runs; the
            // row can be a reference, as the table stays. The brackets make a std::string first,
            // since two plain character pointers can't be added.
            all.push_back({"Audio/" + (sound.name + number), [&sound, variant] {
                               Track track;
                               sound.play(track, float(variant));
                               track.AddRoom(sound.room, 1.2f);
                               track.Master(sound.loudness);
                               return track;
                           }});
        }
    }
    return all;
}
