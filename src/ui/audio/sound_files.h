#pragma once

#include <memory>
#include <string>

namespace lordward {

class AudioClip;

// The packaged sound of a short name (see ResBinderManage): its own file, or the stand-in that
// assets/Audio/names.txt tells. An unknown name gives an empty path and no sound, and so does one that stands
// for silence.
std::string FindSoundFile(const std::string& name);
std::shared_ptr<AudioClip> LoadSound(const std::string& name);

}  // namespace lordward
