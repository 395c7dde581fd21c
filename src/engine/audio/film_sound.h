#pragma once

#include <SDL.h>

#include <atomic>
#include <memory>
#include <string>
#include <vector>

struct OggVorbis_File;

namespace lordward {

// What is heard of a film, in time with its pictures. The game's own sounds stand still meanwhile.
class FilmSound {
  public:
    // Silent where the file has no sound.
    FilmSound(const std::string& file, bool isMute);
    ~FilmSound();
    FilmSound(const FilmSound&) = delete;
    FilmSound& operator=(const FilmSound&) = delete;

    // Where the pictures are, in seconds.
    void GoTo(double time) { seen_ = time; }

  private:
    struct Free {
        void operator()(OggVorbis_File* file) const;
        void operator()(SDL_AudioStream* stream) const { SDL_FreeAudioStream(stream); }
    };

    void Open(const std::string& file);
    int Read(Uint8* bytes, int size);
    void Mix(Uint8* bytes, int size);

    std::unique_ptr<OggVorbis_File, Free> file_;
    std::unique_ptr<SDL_AudioStream, Free> stream_;
    int bytesPerSecond_ = 0;
    std::atomic<double> seen_ = 0;
    double heard_ = 0;
    std::vector<int> paused_;  // the game's channels
};

}  // namespace lordward
