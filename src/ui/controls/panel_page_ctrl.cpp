/*
 * Fills a page button's labels, reports its clicks to the owner's callback with the button itself
 * as argument, and switches its look.
 */
#include "ui/controls/panel_page_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(PanelPageCtrl);

void PanelPageCtrl::Init(const std::string& page, const std::string& normal, BackFun fun) {
    if (normalPageLab) normalPageLab->SetText(normal);
    if (pageLab) pageLab->SetText(page);
    Init(std::move(fun));
}

void PanelPageCtrl::Init(BackFun fun) {
    backFun_ = std::move(fun);
    if (!clickObj) clickObj = Owner();
    BindClick(clickObj, Bind<&PanelPageCtrl::OnClick>(this));
}

// Needs both selectObj and pageLab in the template, whereas SetIsSelect skips an object that is
// left out.
void PanelPageCtrl::SetSelectStatus(bool isSelect) {
    selectObj->SetActive(isSelect);
    pageLab->SetAlpha(isSelect ? 1 : 0.5f);
}

void PanelPageCtrl::SetIsSelect(bool isSelect) {
    if (normalObj) normalObj->SetActive(!isSelect);
    if (selectObj) selectObj->SetActive(isSelect);
}

void PanelPageCtrl::SetRed(bool isRed) { redObj->SetActive(isRed); }

}  // namespace lordward
