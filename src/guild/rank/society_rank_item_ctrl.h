#pragma once

#include <optional>

#include "guild/records/society_list_item.h"
#include "guild/society_icon_ctrl.h"
#include "social/rankings/rank_item_ctrl.h"

namespace lordward {

// A guild in the ranking of guilds. A player without a guild can ask to join it here.
class SocietyRankItemCtrl : public RankItemCtrl {
  public:
    Ref<SocietyIconCtrl> iconCtrl;
    Ref<Label> nameLab, lordLab, levelLab, memberNumLab, swordLab, praiseLab;
    Ref<SceneObject> addBtn, applyBtn, cancelBtn;
    FIELDS(RankItemCtrl, iconCtrl, nameLab, lordLab, levelLab, memberNumLab, swordLab, praiseLab, addBtn,
           applyBtn, cancelBtn)

    // `onApplied` hears whether the player has asked to join the guild, or has taken that back.
    void SetInfo(const SocietyListItem& guild, SystemDelegate::BoolDelegate onApplied);
    const std::string& Id() const { return societyItem_->id; }

    void OnCreate() override;

  private:
    const char* Obstacle() const;
    void SetApplyStatus();
    void OnApplyBtn();
    void OnCancelBtn();
    void Apply(bool isApply);

    std::optional<SocietyListItem> societyItem_;
    SystemDelegate::BoolDelegate onApplied_;
};

}  // namespace lordward
