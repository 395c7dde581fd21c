#pragma once

#include "engine/ui/widgets.h"
#include "heroes/ui/base_heraldry_item.h"
#include "heroes/ui/hero_page.h"
#include "heroes/ui/hero_talent_item.h"
#include "heroes/ui/skill_item.h"
#include "ui/controls/weak_guide_point.h"

class HeroGradeEntity;

namespace lordward {

class HeroDetailHeraldryCtrl;

// The hero's rank: four heraldries lead to the next step or grade. Below are the talents of each grade.
class HeroDetailRankCtrl : public HeroPage {
  public:
    Ref<Label> currStage, heroAwaken;
    std::vector<Ref<BaseHeraldryItem>> heraldrys;
    std::vector<Ref<Sprite>> heraldryStepIcons;  // show how many heraldries are in their slots
    Ref<SceneObject> awakenHelpBtn;
    Ref<SceneObject> breachBtn, oneKeyInlayBtn;
    Ref<Label> breachBtnLab;
    std::vector<Ref<Toggle>> togs;  // one for each grade
    Ref<SkillItem> skill;           // the skill that comes with the grade
    Ref<Label> talentTip;
    Ref<Grid> talentGrid;
    std::vector<Ref<HeroTalentItem>> talents;
    FIELDS(HeroPage, currStage, heroAwaken, heraldrys, heraldryStepIcons, awakenHelpBtn, breachBtn,
           oneKeyInlayBtn, breachBtnLab, togs, skill, talentTip, talentGrid, talents)

    void OnCreate() override;
    void Refresh() override;
    // Points at the things to do for the next rank, one after the other.
    void ShowWay();
    // Opens a talent, at the grade that lists it.
    void ShowTalent(int skillId);

  private:
    bool OpenTalent(int skillId);
    void SetHeraldry(const HeroInfo& hero);
    void RefreshTogs(const HeroInfo& hero);
    void OnTog(int grade);
    void ShowGrade(const HeroInfo& hero, const HeroGradeEntity& row);

    void OnHeraldry(int place);
    void Inlay(int place);
    void OneKeyInlay();
    void OnInlaid(const HeroInfo& old, const HeroInfo& now);
    void Breach();

    void OnTalent(int place);
    void Study(int skillId);
    void Awaken(int skillId);
    void RaiseTalent(int code, int skillId, const char* note);

    WeakGuidePoint* PointAt(SceneObject* target);
    void HidePoint();

    Ref<HeroDetailHeraldryCtrl> heraldryPanel_;
    Ref<WeakGuidePoint> point_;
    int shownHero_ = 0, shownGrade_ = 0;
    int curGrade_ = 1;
};

}  // namespace lordward
