#pragma once

#include <string>

#include "foundation/system_delegate.h"
#include "ui/helpers/ui_url_click_label.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A question whose text has links to the user agreement and the privacy policy. The links don't close it.
class ConfirmUrlDlg : public UIComponent {
  public:
    using VoidDelegate = SystemDelegate::VoidDelegate;

    Ref<SceneObject> confirmBtn, cancleBtn;
    Ref<Label> confirmBtnLab, cancleBtnLab, title_;
    Ref<UIUrlClickLabel> contnetLab;
    FIELDS(UIComponent, confirmBtn, cancleBtn, confirmBtnLab, cancleBtnLab, title_, contnetLab)

    static ConfirmUrlDlg* CreateTwo(VoidDelegate confirm, VoidDelegate cancel, const std::string& title,
                                    const std::string& content, const std::string& confirmText = "",
                                    const std::string& cancelText = "");
    // Shows a text with links to both documents. In the text a link stands as "[url=KEYend]{0}[/url]" and
    // shows the text of its key.
    static void ShowLinks(UIUrlClickLabel& label, const std::string& content);

  private:
    void CloseWith(const VoidDelegate& callback);
};

}  // namespace lordward
