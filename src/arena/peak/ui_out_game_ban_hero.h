#pragma once

#include <set>
#include <vector>

#include "foundation/system_delegate.h"
#include "heroes/hero_item_ctrl.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

class HeroEntity;

namespace lordward {

// Bans one of all heroes from the opponent's line-up.
class UIOutGameBanHero : public UIComponent {
  public:
    static constexpr const char* PATH = "BanHeroPanel";

    Ref<UIEndlessList> list;
    Ref<SceneObject> mSurBtn, mCloseBtn;
    FIELDS(UIComponent, list, mSurBtn, mCloseBtn)

    // `finishBack` gets the hero once the ban holds.
    static void Create(SystemDelegate::IntDelegate finishBack);

    void OnCreate() override;
    void OnStart() override;

  private:
    void FillHero(SceneObject* cell, int index);
    void Choose(int heroId);
    void OnSure();

    std::vector<const HeroEntity*> heroes_;
    SystemDelegate::IntDelegate finishBack_;
    std::set<int> tapped_;  // heroes that were tapped an odd number of times
    int heroId_ = 0;
};

}  // namespace lordward
