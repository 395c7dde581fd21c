/*
 * Finds a packaged film by name and hands it to Film, muted while the session's sound is off. A
 * missing file and a failure of Film itself both end in the same hook, reportFilmFailure.
 */
#include "ui/helpers/ui_video_player.h"

#include "engine/core/log.h"
#include "engine/core/packaged.h"
#include "engine/film/film.h"
#include "net/session_manager.h"
#include "ui/hooks.h"

namespace lordward {

void UIVideoPlayer::Play(const std::string& fileName, bool isInputCancle) {
    const std::string file = Packaged::File(fileName);
    if (file.empty()) {
        Log::Warning("there is no film " + fileName);
        return uiHooks.reportFilmFailure();
    }
    Film::Show(file, {.endsOnTouch = isInputCancle,
                      .isMute = !SessionManager::GetInstance().IsSoundOn(),
                      .onFailure = uiHooks.reportFilmFailure});
}

}  // namespace lordward
