/*
 * Shows an offer as one of two buttons, one to tap and one that is grey. Refresh reads the offer's
 * state and, during a wait, calls itself again every second; a tap starts the film, and its reward
 * leads back to Refresh.
 */
#include "ui/controls/video_button.h"

#include "config/language_tool.h"

namespace lordward {

REGISTER_COMPONENT(VideoButton);

void VideoButton::OnCreate() { BindClick(adBtn, Bind<&VideoButton::OnAd>(this)); }

void VideoButton::Init(std::shared_ptr<VideoOffer> offer, SystemDelegate::VoidDelegate onRewarded) {
    offer_ = std::move(offer);
    onRewarded_ = std::move(onRewarded);
    Refresh();
}

void VideoButton::Refresh() {
    // Drops the pending call, so that a Refresh from elsewhere doesn't start a second countdown
    // beside the first.
    CancelCall(Bind<&VideoButton::Refresh>(this));
    const bool isPointless = offer_ && offer_->IsPointless();
    Owner()->SetActive(offer_ && !isPointless);
    if (isPointless) return onPointless();
    if (!offer_) return;
    const bool isUsedUp = offer_->IsUsedUp();
    const std::int64_t seconds = offer_->SecondsToWait();
    // A wait of 0 seconds still counts as waiting; only a negative number frees the button.
    const bool isWaiting = !isUsedUp && seconds >= 0;
    adBtn->SetActive(!isUsedUp && !isWaiting);
    hadGetAdBtn->SetActive(isUsedUp || isWaiting);
    adBtnLab->SetText(offer_->ButtonText());
    hadGetAdBtnLab->SetText(isWaiting ? LanguageTool::GetText("cool_time_format", seconds)
                                      : offer_->ButtonText());
    if (isWaiting) CallLater(Bind<&VideoButton::Refresh>(this), 1);
}

void VideoButton::OnAd() {
    if (offer_ && offer_->SecondsToWait() < 0) offer_->Watch(Bind<&VideoButton::OnRewarded>(this));
}

void VideoButton::OnRewarded() {
    Refresh();
    onRewarded_();
}

}  // namespace lordward
