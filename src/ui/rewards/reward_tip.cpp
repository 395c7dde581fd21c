/*
 * Builds the popup of received rewards: sums equal items, makes a cell for each sum, lets the
 * cells pop up in turn and fits the grid to their number. Create stores the end callback before
 * Init fills the window. A click on the button, the background or the scroll area leads to OnSure,
 * which runs the callback, announces a VIP gain if one was set, and closes the popup.
 */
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

// Adds up the rewards of the same item, in the order in which the items first come.
std::vector<Reward> Merge(const std::vector<Reward>& rewards) {
    std::vector<Reward> merged;
    for (const Reward& reward : rewards) {
        // Only the type is compared: 5 of item 10001, 1 of 10010 and 3 more of 10001 become 8 of
        // 10001 and 1 of 10010.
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
    for (SceneObject* object : {sureBtn.Get(), maskBg.Get(), contentSV->Owner()}) {
        BindClick(object, Bind<&RewardTip::OnSure>(this), pauseBetweenTaps);
    }
    titleLab->SetText(LanguageTool::GetText("reward_tip"));
    sureBtnLab->SetText(LanguageTool::GetText("sure"));

    std::vector<Reward> merged = Merge(rewards);
    // All have come before a tap can close the window.
    float wait = 0.15f;
    // Create turns away empty lists, so the divisor is at least 1. Three rewards follow each other
    // by 0.08 seconds, ten by 0.025; however many there are, the last starts before 0.4 seconds.
    const float pause = std::min(0.08f, 0.25f / float(merged.size()));
    for (const Reward& reward : merged) {
        ItemCell& cell = ItemCell::Create(contentGrid->Owner(), reward.type, reward.num);
        cell.SetNameLab();
        // The cell stays invisible at scale zero until its delay has passed.
        cell.Owner()->SetLocalScale({0, 0, 1});
        TweenScale& pop = TweenScale::Begin(cell.Owner(), 0.22f, {1, 1, 1});
        pop.delay = wait;
        pop.SetCurve(Ease::OutBack);
        wait += pause;
    }
    // Comes after the loop because Reposition arranges the cells that already exist.
    LayOut(static_cast<int>(merged.size()));
}

// A few rewards are shown large in one row, more in two rows; further rows can be scrolled to.
void RewardTip::LayOut(int count) {
    constexpr int mostInLargeRow = 8, mostInRow = 10, rowsInView = 2;
    constexpr float width = 1160, heightWithName = 149, large = 1.28f, small = 0.82f;
    const bool isOneRow = count <= mostInLargeRow;
    // The large scale shrinks when a row would exceed the width. With a cellWidth of 145, five
    // cells keep 1.28, while eight get 1160 / 145 / 8 = 1.
    const float scale = isOneRow ? std::min(large, width / contentGrid->cellWidth / float(count)) : small;
    if (!isOneRow) {
        // Rounds up, so the first row is the fuller one: 13 rewards stand as 7 and 6. From 19 on a
        // row holds 10, and 25 need three rows.
        contentGrid->maxPerLine = std::min((count + 1) / 2, mostInRow);
        contentGrid->cellHeight = heightWithName;
    }
    const bool fits = count <= mostInRow * rowsInView;
    contentGrid->pivot = fits ? Pivot::Center : Pivot::Top;
    // Beyond 20 rewards the grid hangs from its top, moved by half a scaled cell: 149 * 0.82 / 2 =
    // 61.09.
    const float firstRow = fits ? 0 : contentGrid->cellHeight * scale / 2;
    Vector3 place = contentGrid->Owner()->LocalPosition();
    // Adds to the present position, so a second call for the same popup could shift the grid
    // again.
    contentGrid->Owner()->SetLocalPosition({place.x, place.y + firstRow, place.z});
    contentGrid->Owner()->SetLocalScale({scale, scale, 1});
    contentGrid->Reposition();
}

void RewardTip::OnSure() {
    // Keeps a further click from running the callback twice.
    if (IsClosed()) return;
    Guard("the end of a reward", [&] { onEnd_(); });
    // The initial -1 means that no gain was set; a gain of 0 is announced.
    if (vipScore_ >= 0) Guard("showVipScore", [&] { uiHooks.showVipScore(vipScore_); });
    End();
}

}  // namespace lordward
