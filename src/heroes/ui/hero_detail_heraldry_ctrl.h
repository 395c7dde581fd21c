#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "heroes/ui/base_heraldry_item.h"
#include "ui/panels/ui_component.h"

class HeraldryEntity;

namespace lordward {

struct HeroInfo;

// The attributes that a heraldry adds, whether the player has it, and a button to put it into its slot.
class HeroDetailHeraldryCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "HeroHeraldryPanel";

    Ref<BaseHeraldryItem> slot;
    Ref<Label> heraldryName, ownNumLab, attrName, attrValue, confirmBtnLab;
    Ref<Grid> debrisContent;
    Ref<SceneObject> confirmBtn, closeBtn;
    FIELDS(UIComponent, slot, heraldryName, ownNumLab, attrName, attrValue, confirmBtnLab, debrisContent,
           confirmBtn, closeBtn)

    // Closes before the callback runs. None for an unknown heraldry.
    static HeroDetailHeraldryCtrl* Create(const HeroInfo& hero, const BaseHeraldryItem& tapped,
                                          SystemDelegate::VoidDelegate inlay);

    void OnCreate() override;

  private:
    void ShowData() override;
    void ShowCost(const HeraldryEntity& row);
    void OnConfirm();

    int heroId_ = 0, place_ = 0;
    RowRef<HeraldryEntity> row_;
    SystemDelegate::VoidDelegate inlay_;
};

}  // namespace lordward
