#include "ui/helpers/ui_video_player.h"

#include "engine/core/log.h"
#include "ui/hooks.h"

namespace lordward {

void UIVideoPlayer::Play(const std::string& fileName, bool) {
    Log::Warning("can't play the film " + fileName);
    uiHooks.reportFilmFailure();
}

}  // namespace lordward
