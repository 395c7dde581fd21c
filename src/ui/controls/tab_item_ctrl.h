#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// A plain tab with a red dot.
class TabItemCtrl : public Component {
  public:
    Ref<Label> buttonText;
    OptionalRef<Label> selectText;  // shown instead of the text while the tab is chosen
    Ref<SceneObject> unSelectObj, selectObj;
    OptionalRef<SceneObject> clickObj;  // none: the whole tab
    int itemSort = -1;
    FIELDS(Component, buttonText, selectText, unSelectObj, selectObj, clickObj, itemSort)

    virtual void Init(int sort, const std::string& tabText, SystemDelegate::IntDelegate fun,
                      bool isShow = false);
    void SetRed(bool isShow);
    // Gives the owner the tab's number.
    virtual void onClick() { clickBackCall_(itemSort); }
    virtual void SetBtnEven();
    virtual void SetSelectStatus(bool isSelect);

    void OnStart() override { SetBtnEven(); }

  private:
    SystemDelegate::IntDelegate clickBackCall_;
};

}  // namespace lordward
