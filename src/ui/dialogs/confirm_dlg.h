// A message with one button, or a question with two:
//
//     ConfirmDlg::CreateConfirm(Bind<&MailCtrl::DeleteAll>(this), nullptr, text);
//
// Every tap closes the dialog first and then calls back: the confirm button the first callback, everything
// else the second.
#pragma once

#include <string>

#include "foundation/system_delegate.h"
#include "ui/dialogs/message_dlg.h"

namespace lordward {

class ConfirmDlg : public MessageDlg {
  public:
    using VoidDelegate = SystemDelegate::VoidDelegate;

    static ConfirmDlg* CreateInfo(const std::string& text);
    // A dialog whose buttons all call the same function.
    static ConfirmDlg* CreateInfo(VoidDelegate close, const std::string& text);
    static ConfirmDlg* CreateInfo(VoidDelegate confirm, const std::string& text,
                                  const std::string& confirmKey);

    static ConfirmDlg* CreateConfirm(VoidDelegate confirm, VoidDelegate close, const std::string& text);
    static ConfirmDlg* CreateConfirm(VoidDelegate confirm, VoidDelegate close, const std::string& title,
                                     const std::string& content);

    // A dialog with two larger buttons. Empty button texts stand for "OK" and "cancel".
    static ConfirmDlg* CreateTwo(VoidDelegate confirm, VoidDelegate close, const std::string& title,
                                 const std::string& text, const std::string& tip = "",
                                 const std::string& confirmText = "", const std::string& cancelText = "");
    static ConfirmDlg* CreateBig(VoidDelegate confirm, VoidDelegate close, const std::string& title,
                                 const std::string& text, const std::string& tip = "",
                                 const std::string& confirmText = "", const std::string& cancelText = "");

  protected:
    void OnConfirm() override;
    void OnCancel() override;

  private:
    static ConfirmDlg* Open(const char* templateName, VoidDelegate confirm, VoidDelegate close);

    VoidDelegate confirmFun_, closeFun_;
};

}  // namespace lordward
