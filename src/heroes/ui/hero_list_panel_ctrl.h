#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/lists/ui_list_item_anim.h"
#include "ui/panels/ui_root_component.h"

class HeroEntity;

namespace lordward {

// The player's heroes, and those that he can recruit now: all, or those of a camp.
class HeroListPanelCtrl : public UIRootComponent {
  public:
    static constexpr const char* PATH = "HeroListPanel";

    Ref<Label> ownNumLab;
    Ref<Toggle> allTog, diguoTog, buluoTog, senlinTog, haiyangTog, shenyuanTog, yiyuTog;
    Ref<UIEndlessList> endList;
    Ref<UIListItemAnim> itemAnim;
    Ref<SceneObject> heroPreviewBtn, noneObj;
    Ref<SceneObject> leftEffect, rightEffect;  // point to the heroes beyond that side of the list
    Ref<Button> guideBtn;                      // the tutorial taps it
    FIELDS(UIRootComponent, ownNumLab, allTog, diguoTog, buluoTog, senlinTog, haiyangTog, shenyuanTog,
           yiyuTog, endList, itemAnim, heroPreviewBtn, noneObj, leftEffect, rightEffect, guideBtn)

    // Replaces a list that is already open. The callback runs when the player has closed the list.
    static HeroListPanelCtrl* Create(SystemDelegate::VoidDelegate onClose = {});

    void OnCreate() override;
    void OnStart() override;
    void OnResume() override;
    void OnFrame() override;

  private:
    void ShowCamp(int camp);
    void ShowData() override;
    void LoadHeroes();
    void InitItem(SceneObject* card, int index);
    void ScrollTo(int heroId);
    void OnGuideBtn();

    static inline Ref<HeroListPanelCtrl> lastPanel_;

    std::vector<const HeroEntity*> heroEndList_;
    int currType_ = 0;
    int selectId_ = 0;  // hero whose window was opened: it is in view when the window has closed
};

}  // namespace lordward
