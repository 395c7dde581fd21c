/*
 * Runs a timed sequence that needs no tap: it fades in, starts the video, fades out and reports
 * the step as done.
 */
#include "tutorial/steps/guide_view_play_video.h"

#include "tables/economy/guide_start_data.h"
#include "ui/helpers/ui_video_player.h"

namespace lordward {

REGISTER_COMPONENT(GuideViewPlayVideo);

void GuideViewPlayVideo::StartGuide(const GuideStepEntity& step) {
    GuideViewModel::StartGuide(step);
    tween->PlayForward();
    StartRoutine(Play());
}

Routine GuideViewPlayVideo::Play() {
    co_await RealSeconds(2);
    for (int i = 0; i < 3; ++i) co_await NextFrame();
    UIVideoPlayer::Play(GetGameStringByKey(*mGuideData, "video"), false);
    tween->PlayReverse();
    const float longest = 2;
    // Waits for the reverse tween, but a duration of 5 is cut to 2 seconds.
    co_await RealSeconds(std::min(tween->duration, longest));
    GuideView::Instance()->OnPostClickStep();
}

}  // namespace lordward
