#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

class BaseEntity_HeroFateCondition;

namespace lordward {

struct HeroInfo;

// A hero's head with level, stars and quality, for lists and results.
class HeroItemCtrl : public Component {
  public:
    Ref<Sprite> icon, qualityIcon, qualityFrame;
    Ref<Label> levelLab, starLab;
    FIELDS(Component, icon, qualityIcon, qualityFrame, levelLab, starLab)

    int mHeroId = 0;

    // As the player has him; a hero that he doesn't own is at the start.
    void Init(int heroId, float scale);
    void Init(const HeroInfo& hero, float scale);
    // Whom a fate asks for.
    void Init(const BaseEntity_HeroFateCondition& wanted, float scale);
    // Without a level below 1.
    void SetInfo(int heroId, int level, int grade, int starLevel, float scale);

    void SetIconState(bool isActive);
    // A tap tells the hero's id.
    void SetBackFun(SystemDelegate::IntDelegate onTap);
};

}  // namespace lordward
