#pragma once

#include <atomic>
#include <optional>
#include <string>
#include <vector>

#include "engine/audio/ogg_sound.h"

namespace lordward {

// The sound of a film, in time with its pictures. The game's own sounds are paused meanwhile.
class FilmSound {
  public:
    // Silent where the file has no sound.
    FilmSound(const std::string& file, bool isMute);
    ~FilmSound();
    FilmSound(const FilmSound&) = delete;
    FilmSound& operator=(const FilmSound&) = delete;

    // Tells the sound where the pictures are, in seconds.
    void GoTo(double time) { seen_ = time; }

  private:
    void Mix(Uint8* bytes, int size);

    std::optional<OggSound> sound_;
    std::atomic<double> seen_ = 0;
    double heard_ = 0;
    std::vector<int> paused_;  // the game's channels
};

}  // namespace lordward
