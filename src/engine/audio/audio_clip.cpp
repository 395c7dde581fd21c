#include "engine/audio/audio_clip.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <span>
#include <unordered_map>
#include <unordered_set>

#include "engine/audio/limiter.h"
#include "engine/core/log.h"
#include "engine/core/packaged.h"

namespace lordward {
namespace {

constexpr int frequency = 44100;
constexpr int speakers = 2;

// On the mixer's own thread.
void RaiseMix(void* limiter, Uint8* bytes, int size) {
    static_cast<Limiter*>(limiter)->Raise(
        {reinterpret_cast<std::int16_t*>(bytes), std::size_t(size) / sizeof(std::int16_t)});
}

bool Open() {
    return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
           Mix_OpenAudio(frequency, AUDIO_S16SYS, speakers, 1024) == 0;
}

// The file of a path; the first time that there is none, it is logged.
std::string FindFile(const std::string& path) {
    static std::unordered_set<std::string> missing;
    std::string file = Packaged::File(path);
    if (file.empty() && missing.insert(path).second) Log::Warning("no sound " + path);
    return file;
}

}  // namespace

bool OpenSound() {
    static const bool isOpen = [] {
        if (!Open()) {
            Log::Warning(std::string("no sound: ") + SDL_GetError());
            // SDL keeps the driver that it has chosen until it is left.
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
            SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
            if (!Open()) return false;
        }
        Mix_Init(MIX_INIT_OGG);
        Mix_AllocateChannels(64);
        static Limiter limiter;
        Mix_SetPostMix(RaiseMix, &limiter);
        return true;
    }();
    return isOpen;
}

AudioClip::AudioClip(Mix_Chunk* sound)
    : sound_(sound), length_(float(sound->alen) / (frequency * speakers * sizeof(Sint16))) {}

AudioClip::~AudioClip() { Mix_FreeChunk(sound_); }

std::shared_ptr<AudioClip> AudioClip::Load(const std::string& path) {
    static std::unordered_map<std::string, std::weak_ptr<AudioClip>> clips;
    std::weak_ptr<AudioClip>& known = clips[path];
    if (auto clip = known.lock()) return clip;
    std::string file = FindFile(path);
    auto clip = file.empty() ? nullptr : LoadFile(file);
    known = clip;
    return clip;
}

std::shared_ptr<AudioClip> AudioClip::LoadFile(const std::string& file) {
    if (!OpenSound()) return nullptr;
    Mix_Chunk* sound = Mix_LoadWAV(file.c_str());
    if (!sound) {
        Log::Warning("the sound " + file + " can't be read: " + Mix_GetError());
        return nullptr;
    }
    return std::shared_ptr<AudioClip>(new AudioClip(sound));
}

std::shared_ptr<AudioClip> AudioClip::AtPitch(float pitch) const {
    std::span samples(reinterpret_cast<const Sint16*>(sound_->abuf), sound_->alen / sizeof(Sint16));
    std::size_t count = std::size_t(float(samples.size() / speakers) / pitch);
    auto size = Uint32(count * speakers * sizeof(Sint16));
    auto* bytes = static_cast<Uint8*>(SDL_malloc(std::max(size, Uint32(1))));
    auto* faster = reinterpret_cast<Sint16*>(bytes);
    for (std::size_t i = 0; i < count; ++i) {
        std::size_t from = std::min(std::size_t(float(i) * pitch), samples.size() / speakers - 1);
        for (int speaker = 0; speaker < speakers; ++speaker) {
            faster[i * speakers + speaker] = samples[from * speakers + speaker];
        }
    }
    Mix_Chunk* sound = Mix_QuickLoad_RAW(bytes, size);
    sound->allocated = 1;  // frees the samples with the sound
    return std::shared_ptr<AudioClip>(new AudioClip(sound));
}

AudioLoad::AudioLoad(const std::string& path) {
    OpenSound();
    clip_ = std::async(std::launch::async, [file = FindFile(path)] {
                return file.empty() ? nullptr : AudioClip::LoadFile(file);
            }).share();
}

bool AudioLoad::IsDone() const {
    return clip_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

}  // namespace lordward
