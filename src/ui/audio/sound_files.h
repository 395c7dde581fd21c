#pragma once

#include <memory>
#include <string>

namespace lordward {

class AudioClip;

// The packaged sound of a short name (see ResBinderManage): its own file, or the stand-in that
// assets/Audio/names.txt tells. Empty, and none, for an unknown name and for what is silent.
std::string FindSoundFile(const std::string& name);
std::shared_ptr<AudioClip> LoadSound(const std::string& name);

}  // namespace lordward
