#pragma once

#include <string>

#include "foundation/system_delegate.h"
#include "ui/dialogs/message_dlg.h"

namespace lordward {

// A question with a box to tick: don't ask again. Both callbacks are told whether the box is ticked; the
// caller has to remember it.
class ConfirmDlgSelectNoticeCtr : public MessageDlg {
  public:
    using BoolDelegate = SystemDelegate::BoolDelegate;

    OptionalRef<SceneObject> cancelBtn_;  // a second way out beside the close button
    Ref<Label> no_show_tip_lab;
    Ref<SceneObject> gouObj, gouBtn;  // the tick, and the box that it stands in
    FIELDS(MessageDlg, cancelBtn_, no_show_tip_lab, gouObj, gouBtn)

    static ConfirmDlgSelectNoticeCtr* Create(BoolDelegate confirm, BoolDelegate close, bool isSelect,
                                             const std::string& title, const std::string& text,
                                             const std::string& tip, const std::string& noShowTip,
                                             const std::string& confirmText = "",
                                             const std::string& cancelText = "");

    // Shows the tick without setting it.
    void SetSelectShow(bool shown) { gouObj->SetActive(shown); }

    void OnCreate() override;

  protected:
    void OnConfirm() override;
    void OnCancel() override;

  private:
    void OnToggle();

    BoolDelegate confirmFun_, closeFun_;
    bool isSelect_ = false;
};

}  // namespace lordward
