#include "ui/rewards/reward_tip.h"

#include <algorithm>

#include "config/language_tool.h"
#include "engine/core/guard.h"
#include "engine/ui/widget_tween.h"
#include "foundation/json_value.h"
#include "ui/audio/audio_manager.h"
#include "ui/hooks.h"
#include "ui/items/item_cell.h"

namespace lordward {

REGISTER_COMPONENT(RewardTip);

namespace {

constexpr float pauseBetweenTaps = 0.5f;
constexpr std::size_t cellsInView = 5;

// One entry for each item, in the order in which they first come.
std::vector<Reward> Merge(const std::vector<Reward>& rewards) {
    std::vector<Reward> merged;
    for (const Reward& reward : rewards) {
        auto same = std::find_if(merged.begin(), merged.end(),
                                 [&](const Reward& other) { return other.type == reward.type; });
        if (same == merged.end()) {
            merged.push_back(reward);
        } else {
            same->num += reward.num;
        }
    }
    return merged;
}

}  // namespace

RewardTip* RewardTip::Create(const JsonValue& rewards) { return Create(ReadRewards(rewards)); }

RewardTip* RewardTip::Create(const std::vector<Reward>& rewards, SystemDelegate::VoidDelegate onEnd) {
    if (rewards.empty()) return nullptr;
    auto* tip = UIComponent::Create<RewardTip>("RewardTipPanel");
    tip->onEnd_ = std::move(onEnd);
    tip->Init(rewards);
    return tip;
}

void RewardTip::Init(const std::vector<Reward>& rewards) {
    AudioManager::Instance().PlaySound("reward_tip");
    BindClick(sureBtn, Bind<&RewardTip::OnSure>(this), pauseBetweenTaps);
    BindClick(maskBg, Bind<&RewardTip::OnSure>(this), pauseBetweenTaps);
    titleLab->SetText(LanguageTool::GetText("reward_tip"));
    sureBtnLab->SetText(LanguageTool::GetText("sure"));

    std::vector<Reward> merged = Merge(rewards);
    float wait = 0.15f;
    for (const Reward& reward : merged) {
        ItemCell& cell = ItemCell::Create(contentGrid->Owner(), reward.type, reward.num);
        cell.SetNameLab();
        cell.Owner()->SetLocalScale({0, 0, 1});
        TweenScale& pop = TweenScale::Begin(cell.Owner(), 0.22f, {1, 1, 1});
        pop.delay = wait;
        pop.SetCurve(Ease::OutBack);
        wait += 0.08f;
    }
    bool isCentered = merged.size() < cellsInView;
    Vector3 place = contentGrid->Owner()->LocalPosition();
    contentGrid->pivot = isCentered ? Pivot::Center : Pivot::Left;
    contentGrid->Owner()->SetLocalPosition({isCentered ? 0 : -340, place.y, place.z});
    contentGrid->Reposition();
}

void RewardTip::OnSure() {
    if (IsClosed()) return;
    Guard("the end of a reward", [&] { onEnd_(); });
    if (vipScore_ >= 0) Guard("showVipScore", [&] { uiHooks.showVipScore(vipScore_); });
    End();
}

}  // namespace lordward
