// Shows the dialogs and tips that every feature needs, in one line:
//
//     BasicWidgetFactory::CreateInfoDlg("dialog_server_full");
#pragma once

#include <string>
#include <string_view>

#include "foundation/system_delegate.h"

namespace lordward {

class ConfirmDlg;
class LightTipCtrl;
class WeakTipCtrl;

struct BasicWidgetFactory {
    // Shows the text of a key; both buttons call back.
    static ConfirmDlg* CreateInfoDlg(std::string_view key, SystemDelegate::VoidDelegate callback = nullptr);
    // Shows a text as it stands.
    static ConfirmDlg* CreateConfirmDlg(SystemDelegate::VoidDelegate confirm,
                                        SystemDelegate::VoidDelegate close, const std::string& text);
    // Shows the dialog above everything else, even the tutorial; a battle stands still meanwhile.
    static ConfirmDlg* CreateUrgentDlg(SystemDelegate::VoidDelegate confirm,
                                       SystemDelegate::VoidDelegate close, const std::string& text);
    static LightTipCtrl* CreateLightTip(const std::string& text);
    static WeakTipCtrl* CreateWeakTip(const std::string& text);
};

}  // namespace lordward
