// A small synthesiser: notes of a few instruments, added up on a track that may be a loop.
#pragma once

#include <string>
#include <vector>

constexpr int sampleRate = 32000;

// The shape of one sound over its life.
struct Instrument {
    std::vector<float> partials;  // loudness of the harmonics
    float attack = 0.005f;        // seconds until it is loud
    float decay = 0.5f;           // seconds in which a struck sound falls to a third; 0: it is held
    float release = 0.1f;
    float brightness = 1;  // above 1 the higher harmonics fade faster
    float vibrato = 0;     // part of a semitone
    float detune = 0;      // a second voice beside the first, in semitones
};

extern const Instrument harp, bell, wood, strings, horn, bass, staccato;

class Track {
  public:
    // A loop takes what rings on after its end to its beginning.
    Track(float seconds, bool loops);

    // Pitch in semitones, 69 is the A of 440 Hz; side from -1 (left) to 1.
    void Note(const Instrument& instrument, float start, float length, float pitch, float loudness,
              float side = 0);
    // A tone that slides from one frequency to another.
    void Slide(float start, float length, float from, float to, float loudness, float harmonics = 0);
    // Noise around a frequency that changes.
    void Noise(float start, float length, float from, float to, float loudness, float side = 0);
    void AddRoom(float loudness);
    void FadeOut(float seconds);

    // Notes such as "d4 f4/2 -/0.5 c#5": name, octave, and the length in beats; "-" is a rest, "d4+f4" a
    // chord. Gives the time after the last.
    float Play(const Instrument& instrument, float start, float beat, const std::string& notes,
               float loudness, float side = 0);

    // False when the file can't be written.
    bool Save(const std::string& path, float peak, float quality) const;

  private:
    void Add(std::size_t index, float sample, float side);

    std::vector<float> left_, right_;
    bool loops_;
};
