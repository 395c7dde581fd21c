/*
 * Draws a camp's cell from the camp manager and opens the camp on a click. Init can run again on
 * the same cell, so it sets each part for both the open and the locked state, and the click uses
 * what the last Init stored.
 */
#include "campaign/time_temple/time_temple_item.h"

#include "base_entity.pb.h"
#include "campaign/time_temple/camp_trial_ctrl.h"
#include "campaign/time_temple/camp_trial_mgr.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "time_temple_wave_entity.pb.h"
#include "ui/items/reward_grid.h"

namespace lordward {

REGISTER_COMPONENT(TimeTempleItem);

void TimeTempleItem::OnCreate() {
    BindClick(Owner(), Bind(this, [this] {
                  if (isOpen_) CampTrialCtrl::Create(type_);
              }));
}

void TimeTempleItem::Init(int type, Callback<void()> onOpen) {
    type_ = type;
    const CampTrialMgr& temple = CampTrialMgr::Instance();
    const CampTrialInfo* camp = temple.GetCamTrialInfo(type);
    // Without progress the lookup below uses wave 0.
    const int wave = camp ? camp->currWave : 0;
    const TimeTempleWaveEntity* row = temple.GetTimeTempleWaveEntity(type, wave);
    nameLab->SetText(temple.GetCampNameByType(type));
    curLevelLab->SetText(row ? LanguageTool::GetText("wave_name", wave) : "");
    rewardTitleLab->SetTextKey(row ? "drop_txt" : "passed_level");
    // Without a row there is no next wave: the title then reads as passed, and is hidden unless
    // the manager confirms that.
    rewardTitleLab->Owner()->SetActive(row || temple.IsCampPassed(type, wave));
    ShowRewards(*grid, row ? RewardsOf(row->ClientRewardInfo()) : std::vector<Reward>(), 0.75f);

    const std::int64_t openTime = temple.GetOpenTime(type);
    isOpen_ = openTime == 0;
    bgTexture->SetSprite(FormatText("camp_trial_{0}", type));
    bgTexture->SetColor(isOpen_ ? Rgb(0xffffff) : Rgb(0x808080));
    lockObj->SetActive(!isOpen_);
    openLab->Begin(openTime, std::move(onOpen));
}

}  // namespace lordward
