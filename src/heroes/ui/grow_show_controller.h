#pragma once

#include "engine/ui/widgets.h"
#include "heroes/hero_item_ctrl.h"
#include "heroes/ui/hero_level_up_attr.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct HeroInfo;

// A hero has got a new star, or a new rank. A tap anywhere closes it, and a skill that came with a new grade
// is told of.
class GrowShowController : public UIComponent {
  public:
    static constexpr const char* GUI_PATH = "GrowShow";

    Ref<Label> title, awakenVal;
    Ref<Label> lastStage, curStage;  // the ranks
    Ref<HeroItemCtrl> lastHero, curHero;
    std::vector<Ref<HeroLevelUpAttr>> attrs;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, title, awakenVal, lastStage, curStage, lastHero, curHero, attrs, closeBtn)

    static GrowShowController* CreateByHero(const HeroInfo& old, const HeroInfo& now);

    void OnCreate() override;

  private:
    void SetInfo(const HeroInfo& old, const HeroInfo& now);
    void OnClose();

    int unLockSkillId_ = 0;
};

}  // namespace lordward
