#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

class BaseEntity_HeroFateCondition;

namespace lordward {

struct HeroInfo;

// A hero's portrait with his level and stars, as wide windows list him.
class HeroItemCtrl : public Component {
  public:
    static constexpr const char* GUI_PATH = "HeroItem";

    Ref<Sprite> mIcon, bg;
    Ref<Label> mQuality, mLv, starLab;
    OptionalRef<SceneObject> select;
    FIELDS(Component, mIcon, bg, mQuality, mLv, starLab, select)

    static HeroItemCtrl* Create(SceneObject* parent);

    // One that the player doesn't own is shown as he would come to him.
    void SetInfo(int heroId);
    void SetInfo(const HeroInfo& hero);
    // Whom a fate asks for; without a level.
    void SetInfo(const BaseEntity_HeroFateCondition& wanted);
    void SetIconState(bool isActive);
    void SetSelect(bool isSelect);
    // A tap tells the hero's id.
    void SetBackFun(SystemDelegate::IntDelegate onTap);

    int HeroId() const { return mHeroId_; }

  private:
    void SetInfo(int heroId, int level, int grade, int starLevel);

    int mHeroId_ = 0;
};

}  // namespace lordward
