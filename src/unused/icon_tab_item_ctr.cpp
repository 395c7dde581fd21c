/*
 * Fills a tab copied from a template and passes its clicks on. Refresh sets id, titles, icons and
 * red dot, but leaves the selection as it was.
 */
#include "unused/icon_tab_item_ctr.h"

#include "ui/controls/red_point.h"

namespace lordward {

REGISTER_COMPONENT(IconTabItemCtr);

IconTabItemCtr* IconTabItemCtr::Create(SceneObject* preItem, SceneObject* parent, int id,
                                       const std::string& title, const std::string& iconName, bool isTip) {
    SceneObject* copy = preItem->Copy(parent);
    copy->SetActive(true);
    auto* tab = copy->Get<IconTabItemCtr>();
    tab->Refresh(id, title, iconName, isTip);
    return tab;
}

void IconTabItemCtr::Refresh(int id, const std::string& title, const std::string& iconName, bool isTip) {
    tabId_ = id;
    itemTitle->SetText(title);
    if (itemTitle2) itemTitle2->SetText(title);
    sIcon->SetSprite(iconName);
    uIcon->SetSprite(iconName);
    SetTip(isTip);
}

void IconTabItemCtr::SetTip(bool isTip) {
    // Both faces get the dot, so it stays visible when SetSelect swaps them.
    GameUtil::SetRedPoint(selectObj.Get(), isTip);
    GameUtil::SetRedPoint(unSelectObj.Get(), isTip);
}

void IconTabItemCtr::SetSelect(bool isSelect) {
    itemTitle->SetAlpha(isSelect ? 1 : 0.5f);
    selectObj->SetActive(isSelect);
    unSelectObj->SetActive(!isSelect);
}

void IconTabItemCtr::OnCreate() { BindClick(this, Bind<&IconTabItemCtr::OnClick>(this)); }

void IconTabItemCtr::OnClick() {
    // The veto is asked first and may be absent. An accepted click changes nothing on the tab
    // itself: whoever listens has to call SetSelect.
    if (!selectItemDel_ || (isCanSelectDel_ && !isCanSelectDel_(tabId_))) return;
    selectItemDel_(this);
}

}  // namespace lordward
