// A small orchestra: the notes of its instruments are added up on a track, in a room, and brought to a
// loudness.
#pragma once

#include <random>
#include <string>
#include <vector>

constexpr int sampleRate = 44100;

// What is plucked or struck dies away by itself; what is blown or bowed is held.
struct Instrument {
    std::vector<float> partials;  // how loud its harmonics are
    std::vector<float> ratios;    // their frequencies, where they aren't 1, 2, 3 … as with bells and drums
    float attack = 0.004f;        // seconds until it is loud
    float decay = 0;              // seconds in which it falls to a third; 0: it is held
    float release = 0.15f;        // seconds in which it falls silent when the note has ended
    float mellow = 0;             // how much faster the high harmonics fade, or how much later they come
    float vibrato = 0;            // in semitones
    float breath = 0;             // loudness of the air or the bow
    int players = 1;
    float side = 0;  // its seat, from -1 (left) to 1
};

// The woodwinds, the brass, the strings, what is plucked, what is struck.
extern const Instrument flute, oboe, clarinet, bassoon, horn, trumpet, strings, basses, choir, harp, lute,
    pizzicato, celesta, marimba, timpani, chime, metal, wood;

class Track {
  public:
    // Pitch in semitones, 69 is the A of 440 Hz.
    void Note(const Instrument& instrument, float start, float length, float pitch, float loudness);
    // A tone that slides from one frequency to another.
    void Slide(float start, float length, float from, float to, float loudness, float harmonics = 0);
    // Noise around a frequency that changes; it rises for a part of its length.
    void Noise(float start, float length, float from, float to, float loudness, float rise = 0.06f,
               float side = 0);

    // What lies after that time sounds at the beginning, as it does when the track is repeated.
    void Loop(float seconds);
    void AddRoom(float loudness, float seconds);
    // Brings it to a loudness in LUFS, holds back its peaks, and cuts the silence after its end.
    void Master(float loudness);

    // False when the file can't be written.
    bool Save(const std::string& path) const;

  private:
    void Grow(std::size_t size);
    void Add(std::size_t index, float sample, float side);
    float Loudness() const;
    void Limit(float highest);
    float Random();  // between -1 and 1

    std::vector<float> left_, right_;
    bool loops_ = false;
    std::mt19937 random_{7};
};
