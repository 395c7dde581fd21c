// Pieces of music: sections of some bars, for each of which the instruments are told what they play.
//
//     Score score(96, 4);
//     score.Section("F Dm7 Bb C7");
//     score.Play(flute, "f5 a5:2 g5 | f5:4 | …", 0.2f);
//     score.Figure(harp, "12343212", 0.5f, 0.1f, 60);
#pragma once

#include <string>
#include <vector>

#include "tools/make_sounds/synth.h"

// Notes such as "d4 f#4:2 bb4' -:0.5 d4+f4": the name, the octave, and the beats if it isn't one; ' is a
// short note, - a rest, + a chord. Gives the time after the last.
float PlayNotes(Track& track, const Instrument& instrument, float start, float beat, const std::string& notes,
                float loudness, int higher = 0);

class Score {
  public:
    Score(float beatsPerMinute, int beatsInBar) : beat_(60 / beatsPerMinute), beatsInBar_(beatsInBar) {}

    // Begins after the last one. Chords such as "F Gm7:2 C7/E:2" are a bar long, or as many beats as they
    // say.
    void Section(const std::string& chords);

    // A melody, with a | after each bar.
    void Play(const Instrument& instrument, const std::string& notes, float loudness, int higher = 0);
    // The same figure in each bar, of tones of its chord: 1 is the lowest above a pitch, x the lowest three,
    // R the bass, F its fifth, and a dot a rest. Each takes a step, in beats.
    void Figure(const Instrument& instrument, const std::string& tones, float step, float loudness,
                int above);
    // The chords, held.
    void Hold(const Instrument& instrument, float loudness, int above);
    // D is a drum, s a snare, r a soft one, x a shaker, t a triangle, c a cymbal, w a wooden block.
    void Drums(const std::string& strokes, float step, float loudness);

    Track Finish(float loudness, float room);

  private:
    struct Chord {
        float start, length;  // in beats
        int bass;
        std::vector<int> tones;  // from 0, a C, to 11
        int Tone(int number, int above) const;
    };
    const Chord& At(float time) const;
    float Length() const { return chords_.back().start + chords_.back().length; }
    float TimeOf(float beats) const { return start_ + beats * beat_; }

    Track track_;
    float beat_, start_ = 0;
    int beatsInBar_;
    std::vector<Chord> chords_;
};
