/*
 * Declares the page that shows the guild's record, with a settings button for officers and a way
 * to the ranking of guilds.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "guild/society_icon_ctrl.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// The page of the guild's hall that tells about the guild.
class SocietyInformationCtrl : public PanelPart {
  public:
    Ref<SocietyIconCtrl> iconCtrl;
    Ref<Label> nameLab, lordLab, rankLab, memberNumLab, swordLab, levelLab, expLab, msgLab, inMsgLab;
    Ref<Slider> expBar;
    Ref<SceneObject> settingBtn, rankBtn;
    FIELDS(PanelPart, iconCtrl, nameLab, lordLab, rankLab, memberNumLab, swordLab, levelLab, expLab, msgLab,
           inMsgLab, expBar, settingBtn, rankBtn)

    void OnCreate() override;
    void ShowData() override;

  private:
    // Needs the guild's record, so it may be called only after ShowData has found one.
    void ShowExperience();
    void OnSetting();
};

}  // namespace lordward
