#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The effect of a lord's talent at its present and its next level, and a button to learn that one.
class MainHeroTalentTipsCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MainHeroTalentTips";

    Ref<Label> title, levelVal, currEffVal, nextEffVal, levelFull;
    Ref<Sprite> icon;
    Ref<Grid> costGrid, buttonGrid;
    Ref<SceneObject> upLevelBtn, closeBtn;
    FIELDS(UIComponent, title, levelVal, currEffVal, nextEffVal, levelFull, icon, costGrid, buttonGrid,
           upLevelBtn, closeBtn)

    static MainHeroTalentTipsCtrl* Create(int talentId, SystemDelegate::VoidDelegate onUpLevel);

    void OnCreate() override;

  private:
    void ShowData() override;
    void OnUpLevel();
    void OnSuccess();

    int talentId_ = 0;
    SystemDelegate::VoidDelegate upLevelBackFun_;
};

}  // namespace lordward
