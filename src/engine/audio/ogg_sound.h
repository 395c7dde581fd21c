#pragma once

#include <SDL.h>

#include <memory>
#include <string>

struct OggVorbis_File;

namespace lordward {

// The sound of an Ogg file, bit by bit, as the mixer wants it. Works on any thread and never holds the mixer
// up.
class OggSound {
  public:
    // Gives no sound when the file has none.
    explicit OggSound(const std::string& file);

    explicit operator bool() const { return stream_ != nullptr; }
    int BytesPerSecond() const { return bytesPerSecond_; }
    // How many bytes there were; fewer than asked for at the end.
    int Read(Uint8* bytes, int size);

  private:
    struct Free {
        void operator()(OggVorbis_File* file) const;
        void operator()(SDL_AudioStream* stream) const { SDL_FreeAudioStream(stream); }
    };

    std::unique_ptr<OggVorbis_File, Free> file_;
    std::unique_ptr<SDL_AudioStream, Free> stream_;
    int bytesPerSecond_ = 0;
};

}  // namespace lordward
