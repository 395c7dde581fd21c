#include "engine/audio/film_sound.h"

#include <SDL_mixer.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstdio>
#include <span>

#include "engine/audio/audio_clip.h"
#include "engine/audio/limiter.h"

namespace lordward {

void FilmSound::Free::operator()(OggVorbis_File* file) const {
    ov_clear(file);
    delete file;
}

FilmSound::FilmSound(const std::string& file, bool isMute) {
    if (!OpenSound()) return;
    for (int channel = 0; channel < Mix_AllocateChannels(-1); ++channel) {
        if (!Mix_Playing(channel) || Mix_Paused(channel)) continue;
        Mix_Pause(channel);
        paused_.push_back(channel);
    }
    if (!isMute) Open(file);
    const auto mix = [](void* sound, Uint8* bytes, int size) {
        static_cast<FilmSound*>(sound)->Mix(bytes, size);
    };
    if (stream_) Mix_HookMusic(mix, this);
}

FilmSound::~FilmSound() {
    // Waits for the mixer's thread.
    if (stream_) Mix_HookMusic(nullptr, nullptr);
    for (int channel : paused_) Mix_Resume(channel);
}

void FilmSound::Open(const std::string& path) {
    std::FILE* bytes = std::fopen(path.c_str(), "rb");
    if (!bytes) return;
    auto opened = std::make_unique<OggVorbis_File>();
    if (ov_open_callbacks(bytes, opened.get(), nullptr, 0, OV_CALLBACKS_STREAMONLY)) {
        std::fclose(bytes);
        return;
    }
    file_.reset(opened.release());
    const vorbis_info& info = *ov_info(file_.get(), -1);
    int frequency = 0, speakers = 0;
    Uint16 format = 0;
    Mix_QuerySpec(&frequency, &format, &speakers);
    if (info.rate < 8000 || info.rate > 192000 || info.channels > 8) return;
    stream_.reset(SDL_NewAudioStream(AUDIO_S16SYS, Uint8(info.channels), int(info.rate), format,
                                     Uint8(speakers), frequency));
    bytesPerSecond_ = frequency * speakers * int(sizeof(Sint16));
}

// Fewer bytes at the end.
int FilmSound::Read(Uint8* bytes, int size) {
    char part[4096];
    while (SDL_AudioStreamAvailable(stream_.get()) < size) {
        int section = 0;
        const long count =
            ov_read(file_.get(), part, sizeof part, SDL_BYTEORDER == SDL_BIG_ENDIAN, 2, 1, &section);
        if (count == OV_HOLE) continue;
        if (count <= 0 || section != 0) break;
        SDL_AudioStreamPut(stream_.get(), part, int(count));
    }
    return std::max(0, SDL_AudioStreamGet(stream_.get(), bytes, size));
}

// On the mixer's own thread. Where the pictures have stalled the sound waits, and where they are ahead it
// leaves something out.
void FilmSound::Mix(Uint8* bytes, int size) {
    constexpr double tolerance = 0.15;
    constexpr int mostAtOnce = 10;
    if (heard_ > seen_ + tolerance) return;
    int count = size;
    for (int i = 0; i < mostAtOnce && count > 0; ++i) {
        count = Read(bytes, size);
        heard_ += double(size) / bytesPerSecond_;
        if (heard_ > seen_ - tolerance) break;
    }
    std::fill(bytes + count, bytes + size, Uint8(0));
    for (Sint16& sample : std::span(reinterpret_cast<Sint16*>(bytes), std::size_t(count) / sizeof(Sint16))) {
        sample = Sint16(sample / Limiter::headroom);
    }
}

}  // namespace lordward
