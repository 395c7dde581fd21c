#include "battle/ui/results/film_reward.h"

#include "battle/ui/view_hooks.h"
#include "engine/core/handlers.h"
#include "foundation/qz_msg_dispatcher.h"
#include "publishing/mobile_sdk.h"
#include "publishing/sdk_type.h"
#include "ui/items/item_cell.h"

namespace lordward {

REGISTER_COMPONENT(FilmReward);
REGISTER_HANDLER(FilmReward, OnAd);

void FilmReward::Init(int kind) {
    kind_ = kind;
    const FilmHooks& film = battleViewHooks.film;
    const std::vector<Reward> rewards =
        kind != 0 && film.isOpen() ? film.rewards(kind) : std::vector<Reward>();
    Owner()->SetActive(!rewards.empty());
    if (rewards.empty()) return;
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_VIDEO_WATCH_FINISH, Bind<&FilmReward::OnShowFinish>(this));
    for (const Reward& reward : rewards) ItemCell::Create(adGrid->Owner(), reward.type, reward.num, 0.75f);
    adGrid->Reposition();
    ShowButtons(film.isUsedUp(kind));
}

void FilmReward::ShowButtons(bool isUsedUp) {
    const std::string text = battleViewHooks.film.buttonText(kind_);
    adBtnLab->SetText(text);
    hadGetAdBtnLab->SetText(text);
    adBtn->SetActive(!isUsedUp);
    hadGetAdBtn->SetActive(isUsedUp);
}

void FilmReward::OnAd() {
    constexpr const char* trialFilms = "100";
    if (battleViewHooks.film.needsNoWatching()) return OnShowFinish();
    MobileSDK::InvokeSDKMethod(SdkType::ShowGGVideo, trialFilms);
}

void FilmReward::OnShowFinish() {
    battleViewHooks.film.claim(kind_, Bind(this, [this] { ShowButtons(true); }));
}

}  // namespace lordward
