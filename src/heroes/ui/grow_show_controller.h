#pragma once

#include <map>

#include "engine/ui/widgets.h"
#include "heroes/hero_item_ctrl.h"
#include "heroes/ui/hero_level_up_attr.h"
#include "ui/items/item_cell.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct HeroInfo;

// A hero has got a new star or a new rank, or a piece of equipment a new star. A tap anywhere closes it, and
// then a skill that came with a new grade is shown.
class GrowShowController : public UIComponent {
  public:
    static constexpr const char* PATH = "GrowShow";

    Ref<Label> title, awakenVal;
    Ref<Label> lastStage, curStage;  // the ranks, or the stars
    Ref<HeroItemCtrl> lastHero, curHero;
    Ref<ItemCell> lastItem, curItem;
    std::vector<Ref<HeroLevelUpAttr>> attrs;
    Ref<Sprite> ground;  // as high as its rows need
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, title, awakenVal, lastStage, curStage, lastHero, curHero, lastItem, curItem, attrs,
           ground, closeBtn)

    static GrowShowController* CreateByHero(const HeroInfo& old, const HeroInfo& now);

    // Takes the piece's attributes by their kinds.
    static GrowShowController* CreateByEquip(int itemType, int oldStar, int star,
                                             const std::map<int, float>& old,
                                             const std::map<int, float>& now);

    void OnCreate() override;

  private:
    void SetInfo(const HeroInfo& old, const HeroInfo& now);
    void SetAttrs(const std::vector<Growth>& growths);
    void OnClose();

    int unLockSkillId_ = 0;
};

}  // namespace lordward
