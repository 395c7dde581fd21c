/*
 * Splits a band's drop entries into certain and possible rewards and shows them in a panel that
 * leafs through the bands. Create finds the player's band and hands its index to ShowBand, which
 * sets the title, the arrows and both grids anew at each turn of the page. The certain rewards
 * appear as rates, worked out from their totals for the longest time that counts.
 */
#include "campaign/cloister/lost_cloister_hang_up_reward_ctr.h"

#include <algorithm>
#include <cmath>

#include "campaign/cloister/lost_cloister_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "endless_cloister_drop_entity.pb.h"
#include "engine/core/checked.h"
#include "ui/display/item_texts.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(LostCloisterHangUpRewardCtr);

namespace {

LostCloisterManager& Cloister() { return LostCloisterManager::Instance(); }

// The amount of a reward in the unit of time that the settings name: "10/H".
std::string RateOf(const Reward& reward) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const bool byMinute = settings.endlessCloisterShowHookTime == 2,
               byHour = settings.endlessCloisterShowHookTime == 3;
    const double seconds = byMinute ? 60 : byHour ? 3600 : 1;
    // With 100 pieces for 36000 seconds and setting 3, this is 3600 * 100 / 36000 = 10, shown as
    // "10/H". The lower bound of 1 keeps a zero setting from dividing by zero.
    const double rate = seconds * reward.num / std::max(settings.endlessCloisterMaxHookTime, 1);
    return std::to_string(std::lround(rate)) + (byMinute ? "/M" : byHour ? "/H" : "/S");
}

}  // namespace

std::vector<Reward> IdleRewards(const EndlessCloisterDropEntity& band, bool isCertain) {
    constexpr int basic = 1;
    std::vector<Reward> rewards;
    for (const auto& entry : band.DropInfo()) {
        // Type 1 is certain and every other type is only possible, so an entry lands in exactly
        // one of the two lists.
        if ((entry.RewardType() == basic) == isCertain) rewards.push_back({entry.Type(), entry.Num()});
    }
    if (!isCertain) {
        // The sort is stable, so rewards of equal quality keep the order of the table.
        std::ranges::stable_sort(rewards, std::ranges::greater(),
                                 [](const Reward& reward) { return GameUtil::GetItemQuality(reward.type); });
    }
    return rewards;
}

void LostCloisterHangUpRewardCtr::Create() {
    Cloister().isNewStage = false;
    const EndlessCloisterDropEntity* band = Cloister().GetHangUpRewardConfig();
    // A best wave beyond the last band has no band of its own, so a player who is through them all
    // sees the last one.
    if (!band && Cloister().IsAtTheEnd()) band = Cloister().GetLastCloisterDropEntity();
    if (!band) return;
    auto* panel = UIComponent::Create<LostCloisterHangUpRewardCtr>(PATH);
    // Stages count from 1, but ShowBand takes an index from 0.
    panel->startSort_ = Cloister().GetEndLessDropStage(band) - 1;
    panel->ShowBand(panel->startSort_);
}

void LostCloisterHangUpRewardCtr::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&LostCloisterHangUpRewardCtr::End>(this));
    BindClick(preBtn, Bind(this, [this] { ShowBand(curSort_ - 1); }));
    BindClick(nextBtn, Bind(this, [this] { ShowBand(curSort_ + 1); }));
}

void LostCloisterHangUpRewardCtr::ShowBand(int sort) {
    const auto& bands = Cloister().GetEndlessCloisterDropEntityList();
    const EndlessCloisterDropEntity& band = *At(bands, sort);
    curSort_ = sort;
    // The arrows vanish at the player's own band and at the last one, which keeps curSort_ - 1 and
    // curSort_ + 1 within the list.
    preBtn->SetActive(sort > startSort_);
    nextBtn->SetActive(sort + 1 < int(bands.size()));
    title->SetText(LanguageTool::GetText("lost_cloister_hangup_look_title", band.MinWave(), band.MaxWave()));
    ShowBasics(IdleRewards(band, true));
    ShowRewards(*chanceGrid, IdleRewards(band, false), 0.8f);
}

void LostCloisterHangUpRewardCtr::ShowBasics(const std::vector<Reward>& rewards) {
    basicGrid->Owner()->DestroyChildren(true);
    for (const Reward& reward : rewards) {
        SceneObject* cell = basicCell->Copy(basicGrid->Owner());
        cell->SetActive(true);
        cell->GetBelow<Sprite>()->SetSprite(GameUtil::GetItemIconOfId(reward.type));
        cell->GetBelow<Label>()->SetText(RateOf(reward));
    }
    basicGrid->Reposition();
}

}  // namespace lordward
