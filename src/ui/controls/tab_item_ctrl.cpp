/*
 * Wires a tab's tap to its callback and switches its looks; onClick changes no looks itself, that
 * is left to SetSelectStatus.
 */
#include "ui/controls/tab_item_ctrl.h"

#include "ui/controls/red_point.h"

namespace lordward {

REGISTER_COMPONENT(TabItemCtrl);

void TabItemCtrl::SetBtnEven() {
    if (!clickObj) clickObj = Owner();
    BindClick(clickObj, Bind<&TabItemCtrl::onClick>(this));
}

void TabItemCtrl::Init(int sort, const std::string& tabText, SystemDelegate::IntDelegate fun, bool isShow) {
    itemSort = sort;
    buttonText->SetText(tabText);
    if (selectText) selectText->SetText(tabText);
    clickBackCall_ = std::move(fun);
    SetRed(isShow);
}

void TabItemCtrl::SetRed(bool isShow) { GameUtil::SetRedPoint(Owner(), isShow); }

void TabItemCtrl::SetSelectStatus(bool isSelect) {
    selectObj->SetActive(isSelect);
    unSelectObj->SetActive(!isSelect);
    // The plain text gives way only where a separate selected text exists, or a chosen tab would
    // lose its label.
    if (selectText) buttonText->Owner()->SetActive(!isSelect);
}

}  // namespace lordward
