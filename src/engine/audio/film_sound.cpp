#include "engine/audio/film_sound.h"

#include <SDL_mixer.h>

#include <algorithm>
#include <span>

#include "engine/audio/audio_clip.h"
#include "engine/audio/limiter.h"

namespace lordward {

FilmSound::FilmSound(const std::string& file, bool isMute) {
    if (!OpenSound()) return;
    for (int channel = 0; channel < Mix_AllocateChannels(-1); ++channel) {
        if (!Mix_Playing(channel) || Mix_Paused(channel)) continue;
        Mix_Pause(channel);
        paused_.push_back(channel);
    }
    if (!isMute) sound_.emplace(file);
    const auto mix = [](void* sound, Uint8* bytes, int size) {
        static_cast<FilmSound*>(sound)->Mix(bytes, size);
    };
    if (sound_ && *sound_) Mix_HookMusic(mix, this);
}

FilmSound::~FilmSound() {
    // Waits for the mixer's thread.
    if (sound_ && *sound_) Mix_HookMusic(nullptr, nullptr);
    for (int channel : paused_) Mix_Resume(channel);
}

// On the mixer's own thread. Where the pictures have stalled the sound waits, and where they are ahead the
// sound skips a part.
void FilmSound::Mix(Uint8* bytes, int size) {
    constexpr double tolerance = 0.15;
    constexpr int mostAtOnce = 10;
    if (heard_ > seen_ + tolerance) return;
    int count = size;
    for (int i = 0; i < mostAtOnce && count > 0; ++i) {
        count = sound_->Read(bytes, size);
        heard_ += double(size) / sound_->BytesPerSecond();
        if (heard_ > seen_ - tolerance) break;
    }
    std::fill(bytes + count, bytes + size, Uint8(0));
    for (Sint16& sample : std::span(reinterpret_cast<Sint16*>(bytes), std::size_t(count) / sizeof(Sint16))) {
        sample = Sint16(sample / Limiter::headroom);
    }
}

}  // namespace lordward
