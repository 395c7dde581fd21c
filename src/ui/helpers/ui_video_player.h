#pragma once

#include <string>

namespace lordward {

struct UIVideoPlayer {
    // Shows a film on the whole screen. There is no player for films here: the failure is reported, and the
    // game goes on.
    static void Play(const std::string& fileName, bool isInputCancle);
};

}  // namespace lordward
