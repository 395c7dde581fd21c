#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "heroes/ui/base_heraldry_item.h"

class HeroEntity;

namespace lordward {

struct HeroInfo;

// A card of the hero list: a hero that the player has, or one that he can recruit.
class HeroListItem : public Component {
  public:
    Ref<Sprite> ground, icon, department, rankSpr, rankSpr1;
    Ref<Label> quality, heroName;
    Ref<SceneObject> ownedContent, newObj;
    Ref<Label> level, starLab, powerVal, rankLab;
    std::vector<Ref<BaseHeraldryItem>> heraldrys;
    Ref<SceneObject> recruitContent;
    Ref<Sprite> debrisIcon;
    Ref<Label> debrisNumLab;
    FIELDS(Component, ground, icon, department, rankSpr, rankSpr1, quality, heroName, ownedContent, newObj,
           level, starLab, powerVal, rankLab, heraldrys, recruitContent, debrisIcon, debrisNumLab)

    // The callback gets the hero's id before the hero's window opens.
    void Init(const HeroEntity& row, SystemDelegate::IntDelegate onOpen);

  private:
    void ShowOwned(const HeroInfo& hero);
    void ShowHeraldrys(const HeroInfo& hero);
    void ShowRecruit();
    void OnItemClick();
    void GoToRank();
    void Recruit();

    RowRef<HeroEntity> mConfig_;
    SystemDelegate::IntDelegate onOpen_;
};

}  // namespace lordward
