#pragma once

#include "engine/ui/widgets.h"

class BaseEntity_HeroFateCondition;

namespace lordward {

struct HeroInfo;

// A hero's head with level, stars and quality, for lists, line-ups and results. A cell that shows more
// derives from it.
class HeroItemCtrl : public Component {
  public:
    Ref<Sprite> icon, qualityIcon, qualityFrame;
    Ref<Label> levelLab, starLab;
    OptionalRef<SceneObject> hsaObj, select;  // the marks "owned" and "chosen"
    FIELDS(Component, icon, qualityIcon, qualityFrame, levelLab, starLab, hsaObj, select)

    int mHeroId = 0, mLevel = 0, mGrade = 0, mStarLevel = 0;

    static HeroItemCtrl& Create(SceneObject* parent);

    // As the player has him; a hero that he doesn't own is at the start.
    void Init(int heroId, float scale);
    void Init(const HeroInfo& hero, float scale);
    // Whom a fate asks for.
    void Init(const BaseEntity_HeroFateCondition& wanted, float scale);
    // Without a level below 1.
    void SetInfo(int heroId, int level, int grade, int starLevel, float scale);

    void SetIconState(bool isActive);
    void HideProp(bool isShowLv, bool isShowGrade, bool isShowStar, bool isShowHas);
    // Marks a hero whom the player has as good as this or better, unless he is active already.
    void SetActiveStatus(bool isActive);
    void SetSelect(bool isSelected);
    // A tap tells the cell.
    void SetBackFun(Callback<void(HeroItemCtrl*)> onTap);
};

}  // namespace lordward
