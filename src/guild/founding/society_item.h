#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "guild/records/society_list_item.h"
#include "guild/society_icon_ctrl.h"

namespace lordward {

// A guild that the player may join.
class SocietyItem : public Component {
  public:
    Ref<SocietyIconCtrl> iconCtrl;
    Ref<Label> nameLab, memberNumLab, levelLab, allSwordLab, levelLimitLab, swordLimitLab, notifyLab;
    Ref<SceneObject> applyBtn, cancelBtn, addBtn;
    FIELDS(Component, iconCtrl, nameLab, memberNumLab, levelLab, allSwordLab, levelLimitLab, swordLimitLab,
           notifyLab, applyBtn, cancelBtn, addBtn)

    // `callback` hears whether the player asks to join the guild, or takes that back.
    using BackFun = SystemDelegate::BoolDelegate;
    void SetInfo(const SocietyListItem& guild, BackFun callback);
    void SetApplyStatus(const SocietyListItem& guild);

    const std::string& Id() const { return id_; }

    void OnCreate() override;

  private:
    std::string id_;
    BackFun backFun_;
};

}  // namespace lordward
