/*
 * Turns sound files into samples in the open mixer's format, held by clips that own them. LoadFile
 * opens the mixer, tries the Ogg reader and then falls back on SDL_mixer's loader. Load puts a
 * table of weak pointers in front of it, while AudioLoad passes the table by and runs it on
 * another thread. The mixer has to be open before a file is read, because the reader asks it for
 * the format.
 */
#include "engine/audio/audio_clip.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <span>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/audio/limiter.h"
#include "engine/audio/ogg_sound.h"
#include "engine/core/log.h"
#include "engine/core/packaged.h"

namespace lordward {
namespace {

constexpr int frequency = 44100;
constexpr int speakers = 2;

// Runs on the mixer's own thread.
void RaiseMix(void* limiter, Uint8* bytes, int size) {
    static_cast<Limiter*>(limiter)->Raise(
        {reinterpret_cast<std::int16_t*>(bytes), std::size_t(size) / sizeof(std::int16_t)});
}

bool Open() {
    return SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
           Mix_OpenAudio(frequency, AUDIO_S16SYS, speakers, 1024) == 0;
}

// The file of a path; when there is none, that is logged the first time.
std::string FindFile(const std::string& path) {
    // Nothing locks this set, so only one thread at a time may look for files.
    static std::unordered_set<std::string> missing;
    std::string file = Packaged::File(path);
    if (file.empty() && missing.insert(path).second) Log::Warning("no sound " + path);
    return file;
}

Mix_Chunk* NewChunk(std::size_t size) {
    // Mix_FreeChunk frees the samples with SDL_free, so they have to come from SDL_malloc.
    auto* bytes = static_cast<Uint8*>(SDL_malloc(std::max<std::size_t>(size, 1)));
    Mix_Chunk* sound = Mix_QuickLoad_RAW(bytes, Uint32(size));
    sound->allocated = 1;  // frees the samples with the sound
    return sound;
}

// The mixer's own reader keeps all sounds waiting until a whole file is decoded.
Mix_Chunk* ReadOgg(const std::string& file) {
    OggSound ogg(file);
    if (!ogg) return nullptr;
    std::vector<Uint8> bytes;
    for (int read = 1; read > 0;) {
        constexpr int part = 1 << 16;
        const std::size_t size = bytes.size();
        bytes.resize(size + part);
        read = ogg.Read(bytes.data() + size, part);
        // Cuts off what the read didn't fill; a read of 0 bytes ends the loop.
        bytes.resize(size + std::size_t(read));
    }
    Mix_Chunk* sound = NewChunk(bytes.size());
    std::ranges::copy(bytes, sound->abuf);
    return sound;
}

}  // namespace

bool OpenSound() {
    // Runs once, also when several threads ask together, and a failure is kept as the answer too.
    static const bool isOpen = [] {
        if (!Open()) {
            Log::Warning(std::string("no sound: ") + SDL_GetError());
            // SDL keeps the audio driver that it has chosen until its audio part is closed.
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
            SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
            if (!Open()) return false;
        }
        Mix_Init(MIX_INIT_OGG);
        Mix_AllocateChannels(64);
        // The mixer's thread goes on using it after the function has returned, so it is static.
        static Limiter limiter;
        Mix_SetPostMix(RaiseMix, &limiter);
        return true;
    }();
    return isOpen;
}

// One second takes 44100 * 2 * 2 = 176400 bytes, so 88200 bytes last 0.5 seconds.
AudioClip::AudioClip(Mix_Chunk* sound)
    : sound_(sound), length_(float(sound->alen) / (frequency * speakers * sizeof(Sint16))) {}

// This halts channels that still play the chunk, so a source has to hold its clip until the fade
// is over.
AudioClip::~AudioClip() { Mix_FreeChunk(sound_); }

std::shared_ptr<AudioClip> AudioClip::Load(const std::string& path) {
    static std::unordered_map<std::string, std::weak_ptr<AudioClip>> clips;
    std::weak_ptr<AudioClip>& known = clips[path];
    if (auto clip = known.lock()) return clip;
    std::string file = FindFile(path);
    auto clip = file.empty() ? nullptr : LoadFile(file);
    // A failed read leaves an empty entry, so the next call tries again.
    known = clip;
    return clip;
}

std::shared_ptr<AudioClip> AudioClip::LoadFile(const std::string& file) {
    if (!OpenSound()) return nullptr;
    Mix_Chunk* sound = ReadOgg(file);
    if (!sound) sound = Mix_LoadWAV(file.c_str());
    if (!sound) {
        Log::Warning("the sound " + file + " can't be read: " + Mix_GetError());
        return nullptr;
    }
    return std::shared_ptr<AudioClip>(new AudioClip(sound));
}

// Takes the nearest earlier frame without blending: at pitch 2, 44100 frames become 22050, and
// frame 3 is the old frame 6. The pitch has to be above 0.
std::shared_ptr<AudioClip> AudioClip::AtPitch(float pitch) const {
    std::span samples(reinterpret_cast<const Sint16*>(sound_->abuf), sound_->alen / sizeof(Sint16));
    std::size_t count = std::size_t(float(samples.size() / speakers) / pitch);
    Mix_Chunk* sound = NewChunk(count * speakers * sizeof(Sint16));
    auto* faster = reinterpret_cast<Sint16*>(sound->abuf);
    for (std::size_t i = 0; i < count; ++i) {
        std::size_t from = std::min(std::size_t(float(i) * pitch), samples.size() / speakers - 1);
        for (int speaker = 0; speaker < speakers; ++speaker) {
            faster[i * speakers + speaker] = samples[from * speakers + speaker];
        }
    }
    return std::shared_ptr<AudioClip>(new AudioClip(sound));
}

AudioLoad::AudioLoad(const std::string& path) {
    OpenSound();
    // The capture looks the file up on the caller's thread, as FindFile has no lock; only the
    // decoding runs aside.
    clip_ = std::async(std::launch::async, [file = FindFile(path)] {
                return file.empty() ? nullptr : AudioClip::LoadFile(file);
            }).share();
}

bool AudioLoad::IsDone() const {
    return clip_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

}  // namespace lordward
