#pragma once

#include "engine/ui/widgets.h"

class BaseEntity_HeroFateCondition;

namespace lordward {

struct HeroInfo;

// A hero's head with level, stars and quality, for lists, line-ups and results. A cell that shows more
// derives from this one.
class HeroItemCtrl : public Component {
  public:
    Ref<Sprite> icon, qualityIcon, qualityFrame;
    Ref<Label> levelLab, starLab;
    OptionalRef<SceneObject> hsaObj, select;  // the marks "owned" and "chosen"
    FIELDS(Component, icon, qualityIcon, qualityFrame, levelLab, starLab, hsaObj, select)

    int mHeroId = 0, mLevel = 0, mGrade = 0, mStarLevel = 0;

    static HeroItemCtrl& Create(SceneObject* parent);

    // Shows the player's own hero; a hero that the player doesn't own appears as it begins.
    void Init(int heroId, float scale);
    void Init(const HeroInfo& hero, float scale);
    // Shows the hero that a fate asks for.
    void Init(const BaseEntity_HeroFateCondition& wanted, float scale);
    // A level below 1 isn't shown.
    void SetInfo(int heroId, int level, int grade, int starLevel, float scale);

    void SetIconState(bool isActive);
    void HideProp(bool isShowLv, bool isShowGrade, bool isShowStar, bool isShowHas);
    // Marks a hero as available for a fate: the player has it, developed at least as far as shown here, and
    // the fate isn't active yet.
    void SetActiveStatus(bool isActive);
    void SetSelect(bool isSelected);
    // Sets the function that gets this cell when it is tapped.
    void SetBackFun(Callback<void(HeroItemCtrl*)> onTap);
};

}  // namespace lordward
