#pragma once

#include "engine/ui/widgets.h"
#include "guild/society_icon_ctrl.h"

namespace lordward {

// The page of the guild's hall that tells about the guild.
class SocietyInformationCtrl : public Component {
  public:
    Ref<SocietyIconCtrl> iconCtrl;
    Ref<Label> nameLab, lordLab, rankLab, memberNumLab, swordLab, levelLab, expLab, msgLab, inMsgLab;
    Ref<Slider> expBar;
    Ref<SceneObject> settingBtn, rankBtn;
    FIELDS(Component, iconCtrl, nameLab, lordLab, rankLab, memberNumLab, swordLab, levelLab, expLab, msgLab,
           inMsgLab, expBar, settingBtn, rankBtn)

    void OnCreate() override;

  private:
    void InitData();
    void ShowExperience();
    void OnSetting();
};

}  // namespace lordward
