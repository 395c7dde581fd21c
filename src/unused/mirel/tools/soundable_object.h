#pragma once

#include <memory>
#include <vector>

#include "engine/core/scene_object.h"

namespace lordward {
class AudioClip;
class AudioSource;
}  // namespace lordward

namespace lordward::Mirel::Tools {

// Plays sounds at an object, with as many sources as play at once.
class SoundableObject {
  public:
    explicit SoundableObject(SceneObject* object) : object_(object) {}

    bool IsPlaying() const;
    void Stop();
    // The dimension is 0 for a sound without a place and 1 for one that comes from its object.
    void PlaySound(std::shared_ptr<AudioClip> clip, float pitch = 1, bool abortBefore = true,
                   bool loop = false, float dimension = 0);

  private:
    Ref<SceneObject> object_;
    std::vector<Ref<AudioSource>> sources_;
};

}  // namespace lordward::Mirel::Tools
