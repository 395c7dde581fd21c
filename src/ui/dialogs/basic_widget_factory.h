// One line for the dialogs and tips that every feature needs:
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
    // The text of a key; both buttons call back.
    static ConfirmDlg* CreateInfoDlg(std::string_view key, SystemDelegate::VoidDelegate callback = nullptr);
    // A text as it stands.
    static ConfirmDlg* CreateConfirmDlg(SystemDelegate::VoidDelegate confirm,
                                        SystemDelegate::VoidDelegate close, const std::string& text);
    // Above all else, the tutorial too; a battle stands still meanwhile.
    static ConfirmDlg* CreateUrgentDlg(SystemDelegate::VoidDelegate confirm,
                                       SystemDelegate::VoidDelegate close, const std::string& text);
    static LightTipCtrl* CreateLightTip(const std::string& text);
    static WeakTipCtrl* CreateWeakTip(const std::string& text);
};

}  // namespace lordward
