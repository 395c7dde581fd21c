#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "guild/members/join_limits.h"
#include "guild/society_icon_ctrl.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/panel_part.h"

namespace lordward {

struct SocietyApplyInfo;

// A player who wants to join, and the buttons to accept or refuse him.
class SocietyApplyInfoItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<Label> nameLab, swordLab;
    Ref<SceneObject> okBtn, noBtn;
    FIELDS(Component, headCtrl, nameLab, swordLab, okBtn, noBtn)

    void SetInfo(const SocietyApplyInfo& applicant);

    void OnCreate() override;

  private:
    std::string gpId_;
};

// The page of the guild's officers: the conditions for joining, and the players who ask to join.
class SocietyAdministration : public PanelPart {
  public:
    Ref<SocietyIconCtrl> iconCtrl;
    Ref<Label> nameLab, applyNumLab;
    Ref<JoinLimits> limits;
    Ref<SceneObject> saveBtn, allOkBtn, allNoBtn, noApplyObj, moreObj;
    Ref<Grid> grid;
    Ref<SocietyApplyInfoItem> cell;
    Ref<ScrollView> scrollView;
    FIELDS(PanelPart, iconCtrl, nameLab, applyNumLab, limits, saveBtn, allOkBtn, allNoBtn, noApplyObj,
           moreObj, grid, cell, scrollView)

    void OnStart() override;
    void OnShow() override;
    // Shows the players who ask to join. Settings that aren't saved yet stay.
    void ShowData() override;

  private:
    void ShowSettings();
    void OnSave();
};

}  // namespace lordward
