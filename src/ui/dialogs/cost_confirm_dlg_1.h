#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Asks before something is spent, with the price between two texts. The callbacks run before the dialog
// closes; the close button has none.
class CostConfirmDlg_1 : public UIComponent {
  public:
    using VoidDelegate = SystemDelegate::VoidDelegate;

    Ref<Label> ok_button_text, cancel_button_text, title, constText_1, constText_2, tipText, itemNum;
    Ref<Sprite> icon;
    Ref<SceneObject> closeBtn, okBtn, cancelBtn;
    FIELDS(UIComponent, ok_button_text, cancel_button_text, title, constText_1, constText_2, tipText, itemNum,
           icon, closeBtn, okBtn, cancelBtn)

    // Empty button texts stand for "OK" and "cancel".
    static CostConfirmDlg_1* Create(const std::string& title, int costId, int costNum,
                                    const std::string& before, const std::string& after,
                                    const std::string& tip, VoidDelegate ok, VoidDelegate cancel,
                                    const std::string& okText = "", const std::string& cancelText = "");

    void OnCreate() override;

  private:
    void CloseAfter(const VoidDelegate& callback);

    VoidDelegate okFun_, cancelFun_;
};

}  // namespace lordward
