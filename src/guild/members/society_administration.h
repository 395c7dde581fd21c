#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "guild/society_icon_ctrl.h"
#include "social/players/player_head_ctrl.h"
#include "ui/panels/panel_part.h"

namespace lordward {

struct SocietyApplyInfo;

// Somebody who wants to join, and the answer.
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

// The page of the guild's leaders: who may join, and who asks to.
class SocietyAdministration : public PanelPart {
  public:
    Ref<SocietyIconCtrl> iconCtrl;
    Ref<Label> nameLab, typeLab, levelLab, swordLab, applyNumLab;
    Ref<SceneObject> typeLeftBtn, typeRightBtn, saveBtn, allOkBtn, allNoBtn, noApplyObj, moreObj;
    std::vector<Ref<Sprite>> limitBtns;  // level less and more, power less and more
    Ref<Grid> grid;
    Ref<SocietyApplyInfoItem> cell;
    Ref<ScrollView> scrollView;
    FIELDS(PanelPart, iconCtrl, nameLab, typeLab, levelLab, swordLab, applyNumLab, typeLeftBtn, typeRightBtn,
           saveBtn, allOkBtn, allNoBtn, noApplyObj, moreObj, limitBtns, grid, cell, scrollView)

    void OnStart() override;
    void OnShow() override;
    // Those who ask to join. Settings that aren't saved yet stay.
    void ShowData() override;

  private:
    // Who may join.
    struct Settings {
        int type = 0;
        int level = 0;
        std::int64_t sword = 0;
        bool operator==(const Settings&) const = default;
    };

    void ShowSettings();
    void ShowLimits();
    void TurnType(int step);
    void ChangeLevel(bool isMore);
    void ChangeSword(bool isMore);
    void OnSave();

    Settings chosen_;
    std::optional<Settings> saved_;  // those of the guild, as they were shown last
};

}  // namespace lordward
