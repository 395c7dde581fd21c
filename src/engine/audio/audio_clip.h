#pragma once

#include <future>
#include <memory>
#include <string>

struct Mix_Chunk;

namespace lordward {

// Opens the sound card, before any sound is read or played. Without a sound card the game goes on in silence.
bool OpenSound();

// A sound in memory.
class AudioClip {
  public:
    // The sound of a packaged resource, by its path without extension: "Audio/click". None, logged once, when
    // the file is missing. A sound that is still in use is not read again.
    static std::shared_ptr<AudioClip> Load(const std::string& path);
    // A file of the player's disk; none when it can't be read. Works on any thread.
    static std::shared_ptr<AudioClip> LoadFile(const std::string& file);

    ~AudioClip();
    AudioClip(const AudioClip&) = delete;
    AudioClip& operator=(const AudioClip&) = delete;

    float Length() const { return length_; }  // in seconds

  private:
    friend class AudioSource;
    explicit AudioClip(Mix_Chunk* sound);
    // The same sound, faster and higher.
    std::shared_ptr<AudioClip> AtPitch(float pitch) const;

    Mix_Chunk* sound_;
    float length_;
};

// Reads a long sound while the game goes on:
//
//     auto load = std::make_shared<AudioLoad>("Audio/battle");
//     while (!load->IsDone()) co_await NextFrame();
//     music->SetClip(load->Clip());
class AudioLoad {
  public:
    explicit AudioLoad(const std::string& path);
    bool IsDone() const;
    // Waits until the sound is read. None when its file is missing.
    std::shared_ptr<AudioClip> Clip() const { return clip_.get(); }

  private:
    std::shared_future<std::shared_ptr<AudioClip>> clip_;
};

}  // namespace lordward
