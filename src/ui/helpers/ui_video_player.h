#pragma once

#include <string>

namespace lordward {

struct UIVideoPlayer {
    // Shows a packaged film on the whole screen, while the game stands still; with isInputCancle a touch ends
    // it. A film that can't be played is reported, and the game goes on.
    static void Play(const std::string& fileName, bool isInputCancle);
};

}  // namespace lordward
