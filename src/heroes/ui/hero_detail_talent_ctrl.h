#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "heroes/skill_manager.h"
#include "heroes/ui/skill_item.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct HeroInfo;

// The next level of a talent: its effect, its cost, and a button to learn it. A talent at its highest level
// can be awakened.
class HeroDetailTalentCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "HeroTalentPanel";

    Ref<SkillItem> skill;
    Ref<Label> titleLab, curLevelLab, currDesc, currPower, nextName, nextDesc, nextPower, levelLimit,
        maxLevelTip, skillAwakenCost;
    Ref<Grid> upgradeCostObj;
    Ref<SceneObject> studyBtn, skillAwakenBtn, closeBtn;
    FIELDS(UIComponent, skill, titleLab, curLevelLab, currDesc, currPower, nextName, nextDesc, nextPower,
           levelLimit, maxLevelTip, skillAwakenCost, upgradeCostObj, studyBtn, skillAwakenBtn, closeBtn)

    // The levels are those that one grade teaches: the grade that the player is looking at.
    static HeroDetailTalentCtrl* Create(int heroId, int skillId, int grade, SkillManager::Levels levels,
                                        SystemDelegate::IntDelegate study,
                                        SystemDelegate::IntDelegate awaken);

    void OnCreate() override;
    void ShowData() override;

  private:
    void SetNextName(const std::string& name);
    void ShowNext(const SkillLevelEntity* next);
    void ShowLimit(const HeroInfo& hero);
    void ShowAwakenCost(const HeroInfo& hero);
    std::string NameOf(const SkillLevelEntity* row) const;
    // The condition that isn't met yet; empty when the next level can be learnt.
    std::string WhatIsMissing(const HeroInfo& hero) const;
    void OnStudy();
    void OnClickAwaken();

    int heroId_ = 0, skillId_ = 0, grade_ = 0;
    SkillManager::Levels levels_;
    int learnt_ = 0;                  // of these levels
    RowRef<SkillLevelEntity> shown_;  // the last learnt level, or the first one
    RowRef<SkillLevelEntity> paid_;   // the level to be learnt next, or to awaken
    SystemDelegate::IntDelegate study_, awaken_;
};

}  // namespace lordward
