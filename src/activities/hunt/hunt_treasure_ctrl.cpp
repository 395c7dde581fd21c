/*
 * Runs the search page of a hunt: it shows the prices, sends a search and lays out what was found.
 * Init has to come first, since OnCall uses the hunt stored there. A tap goes through OnCall to
 * the manager, and the reply starts OnRun, which hides the buttons and chests and adds the found
 * items one after another. OnShow puts the page back to its resting state.
 */
#include "activities/hunt/hunt_treasure_mgr.h"
#include "activities/hunt/secret_hunt_treasure_ctrl.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "ui/audio/audio_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/items/item_cell.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HuntTreasureCtrl);

void HuntTreasureCtrl::Init(HuntTreasureMgr& hunt) {
    // The panel calls Init whenever it shows the search tab, so this guard keeps the prices and
    // click handlers from being bound again.
    if (hunt_) return;
    hunt_ = &hunt;
    const bool isFirst = &hunt == &HuntTreasureMgr::Of(HuntTreasureMgr::First);
    contentLab->SetText(LanguageTool::GetText(
        isFirst ? "hunt_treasure_call_one_score_format" : "hunt_treasure_call_one_score_format2",
        hunt.ScorePerCall()));
    const auto bind = [&](const Ref<SceneObject>& button, const Ref<SceneObject>& price, int count) {
        const Reward cost = hunt.CallInfo(count);
        button->SetActive(cost.num > 0);
        button->GetBelow<Label>(true)->SetText(LanguageTool::GetText("hunt_treasure_num_format", count));
        ResourceCtrl::BindResourceController(price.Get(), cost.type, cost.num);
        BindClick(button, Bind(this, [this, count] { OnCall(count); }));
    };
    bind(callOneBtn, callOnePrice, 1);
    bind(callTenBtn, callTenPrice, 10);
}

void HuntTreasureCtrl::OnShow() {
    for (const auto& part : {buttons, chests}) part->SetActive(true);
    rewardParent->Owner()->DestroyChildren(true);
}

void HuntTreasureCtrl::OnCall(int count) {
    if (!hunt_->IsOpen()) return (void)WeakTipCtrl::CreateTip("turntable_505_not_in_time");
    const Reward cost = hunt_->CallInfo(count);
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(cost.type, cost.num, true)) return;
    hunt_->Call(count, Bind(this, [this](const JsonValue& reply) {
                    // If the player has turned to another page, he finds the items in his bag.
                    if (IsActive()) StartRoutine(OnRun(hunt_->FoundIn(reply)));
                }));
}

Routine HuntTreasureCtrl::OnRun(std::vector<Reward> found) {
    // A single item gets 0.9 seconds before the buttons return; ten items at 0.25 seconds take 2.5
    // seconds in all.
    const float pause = found.size() == 1 ? 0.9f : 0.25f;
    for (const auto& part : {buttons, chests}) part->SetActive(false);
    rewardParent->Owner()->DestroyChildren(true);
    for (const Reward& reward : found) {
        ItemCell& cell = ItemCell::Create(rewardParent->Owner(), reward.type, reward.num);
        cell.SetNameLab();
        rewardParent->Reposition();
        TweenScale::Begin(cell.Owner(), 0.2f, {1, 1, 1}).from = {0.2f, 0.2f, 1};
        AudioManager::Instance().PlaySound("reward_tip");
        co_await Seconds(pause);
    }
    // Only the buttons come back here. The chests stay hidden while the found items are in view,
    // until OnShow.
    buttons->SetActive(true);
}

}  // namespace lordward
