// Writes the sounds of assets/Audio. They are kept there; run this after changing a score:
//
//     cmake --build build/release --target make_sounds && build/release/make_sounds assets/Audio
#include <cstdio>
#include <functional>
#include <map>
#include <string>

#include "tools/make_sounds/synth.h"

namespace {

const Instrument flute{
    .partials = {1, 0.16f, 0.06f}, .attack = 0.07f, .decay = 0, .release = 0.25f, .vibrato = 0.22f};

struct Chord {
    float root;
    float third;  // 3: minor, 4: major
    float Tone(int number) const {
        const float tones[] = {0, third, 7};
        int octave = number / 3;
        return root + tones[number % 3] + 12 * float(octave);
    }
};

// Held notes, a bass below them, and on top a figure that the caller plays for each bar.
void Accompany(Track& track, const std::vector<Chord>& chords, float bar, float loudness) {
    for (std::size_t i = 0; i < chords.size(); ++i) {
        float start = bar * float(i);
        for (int tone = 0; tone < 3; ++tone) {
            track.Note(strings, start, bar, chords[i].Tone(tone) + 12, loudness, 0.5f * float(tone - 1));
        }
    }
}

Track MakeMenuMusic() {
    constexpr float beat = 60.0f / 80, bar = 4 * beat;
    const std::vector<Chord> chords{{41, 4}, {38, 3}, {46, 4}, {36, 4}, {41, 4}, {45, 3}, {46, 4}, {36, 4},
                                    {38, 3}, {46, 4}, {41, 4}, {36, 4}, {43, 3}, {46, 4}, {36, 4}, {36, 4}};
    Track track(bar * float(chords.size()), true);
    Accompany(track, chords, bar, 0.05f);
    const int figure[] = {0, 2, 3, 4, 5, 4, 3, 2};
    for (std::size_t i = 0; i < chords.size(); ++i) {
        float start = bar * float(i);
        track.Note(bass, start, 2 * beat, chords[i].root, 0.22f);
        track.Note(bass, start + 2.5f * beat, 1.5f * beat, chords[i].Tone(2) - 12, 0.12f);
        for (int step = 0; step < 8; ++step) {
            float loudness = step % 4 == 0 ? 0.15f : 0.1f;
            track.Note(harp, start + beat / 2 * float(step), beat / 2, chords[i].Tone(figure[step]) + 12,
                       loudness, 0.1f * float(step) - 0.4f);
        }
    }
    track.Play(flute, 0, beat,
               "a4/1.5 c5/0.5 f5/2 e5 d5 a4/2 a#4/1.5 c5/0.5 d5/2 c5 g4 c5/2 "
               "a4/1.5 c5/0.5 f5/2 g5 e5 c5/2 d5 f5 d5 a#4 c5/3 -",
               0.17f, 0.15f);
    track.Play(flute, 8 * bar, beat,
               "f5 e5/0.5 d5/0.5 a4/2 d5 c5/0.5 a#4/0.5 f4/2 a4 c5 f5 a5 g5/3 - "
               "g5 f5/0.5 d5/0.5 a#4/2 f5 d5 a#4 d5 c5 e5 g5/2 - c5 a#4 g4",
               0.17f, 0.15f);
    track.Play(bell, 8 * bar, beat,
               "-/2 a5/0.5 f5/0.5 d5 -/2 d6/0.5 a#5/0.5 f5 -/2 c6/0.5 a5/0.5 f5 -/2 e6/0.5 c6/0.5 g5 "
               "-/2 d6/0.5 a#5/0.5 g5 -/2 f6/0.5 d6/0.5 a#5 -/2 e6/0.5 c6/0.5 g5 -/4",
               0.07f, -0.4f);
    track.AddRoom(0.22f);
    return track;
}

void Drum(Track& track, float start, float loudness) {
    track.Slide(start, 0.28f, 130, 45, loudness);
    track.Noise(start, 0.05f, 900, 300, loudness * 0.4f);
}

Track MakeBattleMusic() {
    constexpr float beat = 60.0f / 132, bar = 4 * beat;
    const std::vector<Chord> chords{{38, 3}, {38, 3}, {34, 4}, {36, 4}, {38, 3}, {38, 3}, {43, 3},
                                    {45, 4}, {34, 4}, {36, 4}, {38, 3}, {41, 4}, {43, 3}, {34, 4},
                                    {45, 4}, {45, 4}, {38, 3}, {36, 4}, {34, 4}, {45, 4}};
    Track track(bar * float(chords.size()), true);
    Accompany(track, chords, bar, 0.035f);
    const int figure[] = {0, 3, 0, 4, 0, 5, 4, 3};
    for (std::size_t i = 0; i < chords.size(); ++i) {
        float start = bar * float(i);
        for (int step = 0; step < 8; ++step) {
            float at = start + beat / 2 * float(step);
            track.Note(staccato, at, beat * 0.3f, chords[i].Tone(figure[step]) + 12, step % 2 ? 0.13f : 0.18f,
                       -0.35f);
            track.Noise(at, 0.06f, 7000, 6000, step % 2 ? 0.05f : 0.03f, 0.5f);
            if (step % 2 == 0) track.Note(bass, at, beat * 0.8f, chords[i].root, 0.2f);
        }
        Drum(track, start, 0.5f);
        Drum(track, start + 1.5f * beat, 0.3f);
        Drum(track, start + 2 * beat, 0.42f);
        track.Noise(start + beat, 0.16f, 2200, 1200, 0.22f);
        track.Noise(start + 3 * beat, 0.16f, 2200, 1200, 0.24f);
        if (i % 4 == 3) {
            for (int step = 0; step < 4; ++step) Drum(track, start + (3 + 0.25f * float(step)) * beat, 0.28f);
        }
    }
    track.Play(horn, 0, beat,
               "d4/3 f4/0.5 g4/0.5 a4/4 a#4/2 a4 g4 e4/2 g4/2 d4/3 f4/0.5 g4/0.5 a4/2 d5/2 a#4/2 g4/2 a4/3 -",
               0.12f, 0.2f);
    track.Play(horn, 8 * bar, beat,
               "d5/2 c5 a#4 c5/2 g4/2 a4/1.5 f4/0.5 d4/2 c5/3 a4 a#4/2 d5/2 f5/2 d5/2 e5/2 c#5/2 a4/3 -",
               0.13f, 0.2f);
    track.Play(horn, 16 * bar, beat, "d5/2 a4/2 c5/2 g4/2 a#4/2 f4/2 a4/2 c#5/2", 0.12f, 0.2f);
    track.AddRoom(0.14f);
    return track;
}

Track Short(float seconds, const std::function<void(Track&)>& play, float room = 0.15f) {
    Track track(seconds, false);
    play(track);
    track.AddRoom(room);
    track.FadeOut(seconds / 4);
    return track;
}

struct Sound {
    const char* name;
    float peak, quality;
    std::function<Track()> make;
};

const std::vector<Sound> sounds{
    {"music_menu", 0.7f, 0.0f, MakeMenuMusic},
    {"music_battle", 0.7f, 0.0f, MakeBattleMusic},
    {"click", 0.5f, 0.2f,
     [] {
         return Short(
             0.15f,
             [](Track& t) {
                 t.Note(wood, 0, 0.03f, 84, 0.8f);
                 t.Noise(0, 0.02f, 4000, 2500, 0.25f);
             },
             0.03f);
     }},
    {"open", 0.5f, 0.2f,
     [] { return Short(0.6f, [](Track& t) { t.Play(harp, 0, 0.07f, "g5 c6 e6", 0.5f); }); }},
    {"close", 0.5f, 0.2f,
     [] { return Short(0.6f, [](Track& t) { t.Play(harp, 0, 0.07f, "e6 c6 g5", 0.5f); }); }},
    {"reward", 0.6f, 0.2f,
     [] {
         return Short(1.5f, [](Track& t) {
             t.Play(bell, 0, 0.09f, "c5 e5 g5 c6 e6/2 g6+c6/6", 0.4f);
             t.Play(harp, 0.45f, 0.5f, "c4+g4+e5", 0.3f);
         });
     }},
    {"hit", 0.6f, 0.2f,
     [] {
         return Short(
             0.3f,
             [](Track& t) {
                 t.Slide(0, 0.16f, 190, 60, 0.9f, 0.2f);
                 t.Noise(0, 0.1f, 2600, 500, 0.8f);
             },
             0.06f);
     }},
    {"arrow", 0.5f, 0.2f,
     [] {
         return Short(
             0.4f,
             [](Track& t) {
                 t.Note(staccato, 0, 0.04f, 57, 0.4f);
                 t.Noise(0.01f, 0.28f, 1500, 5500, 0.8f);
             },
             0.06f);
     }},
    {"magic", 0.55f, 0.2f,
     [] {
         return Short(
             1.2f,
             [](Track& t) {
                 t.Play(bell, 0, 0.055f, "d5 f5 a5 c6 d6 f6 a6 c7 d7/6", 0.3f);
                 t.Slide(0, 0.7f, 220, 880, 0.25f, 0.3f);
                 t.Noise(0, 0.8f, 1200, 6500, 0.25f);
             },
             0.3f);
     }},
    {"death", 0.55f, 0.2f,
     [] {
         return Short(0.8f, [](Track& t) {
             t.Slide(0, 0.5f, 330, 70, 0.6f, 0.5f);
             t.Noise(0.12f, 0.4f, 900, 150, 0.9f);
         });
     }},
    {"coin", 0.5f, 0.2f,
     [] {
         return Short(
             0.7f, [](Track& t) { t.Play(bell, 0, 0.07f, "b5 e6/5", 0.5f); }, 0.1f);
     }},
    {"level_up", 0.6f, 0.2f,
     [] {
         return Short(
             1.8f,
             [](Track& t) {
                 t.Play(harp, 0, 0.07f, "c5 d5 e5 f5 g5 a5 b5", 0.35f);
                 t.Play(horn, 0.5f, 0.6f, "c4+e4+g4+c5", 0.2f);
                 t.Play(bell, 0.5f, 0.1f, "c6 g6 e6 c7/6", 0.3f);
             },
             0.25f);
     }},
    {"victory", 0.7f, 0.2f,
     [] {
         return Short(
             3.6f,
             [](Track& t) {
                 t.Play(horn, 0, 0.16f, "g4+d4 g4+d4 g4+d4 c5+g4+e4/4 a#4+f4+d4/3 d5+a#4+f4/1 e5+c5+g4/8",
                        0.2f);
                 t.Play(bass, 0, 0.16f, "g2 g2 g2 c2/4 a#2/4 c2/8", 0.3f);
                 t.Play(bell, 1.76f, 0.08f, "c6 e6 g6 c7 e7/6", 0.16f);
                 for (float at : {0.0f, 0.16f, 0.32f, 0.48f, 1.12f, 1.76f}) Drum(t, at, 0.5f);
             },
             0.25f);
     }},
    {"defeat", 0.6f, 0.2f,
     [] {
         return Short(
             3.4f,
             [](Track& t) {
                 t.Play(horn, 0, 0.42f, "a4+f4+d4 g4+e4+c4 f4+d4+a#3 e4+c#4+a3/2", 0.2f);
                 t.Play(bass, 0, 0.42f, "d2 c2 a#1 a1/2", 0.3f);
             },
             0.25f);
     }},
};

}  // namespace

int main(int count, char** arguments) {
    if (count != 2) {
        std::fputs("make_sounds FOLDER\n", stderr);
        return 2;
    }
    for (const Sound& sound : sounds) {
        std::string path = std::string(arguments[1]) + "/" + sound.name + ".ogg";
        if (sound.make().Save(path, sound.peak, sound.quality)) continue;
        std::fprintf(stderr, "%s can't be written\n", path.c_str());
        return 1;
    }
}
