/*
 * Draws one tab from two facts, whether it is open and whether it is selected. Init stores the id
 * and the callback; a tap only reports the id, and the look changes when SetSelect is called.
 */
#include "ui/controls/tab_item.h"

namespace lordward {

REGISTER_COMPONENT(TabItem);

void TabItem::OnStart() { BindClick(this, Bind<&TabItem::OnClick>(this)); }

void TabItem::Init(const std::string& tabName, int tabId, SystemDelegate::IntDelegate callback,
                   const std::string& iconName, bool isOpen) {
    tabId_ = tabId;
    callback_ = std::move(callback);
    isOpen_ = isOpen;
    tabLab->SetText(tabName);
    if (selectTabLab) selectTabLab->SetText(tabName);
    if (lockLab) lockLab->SetText(tabName);
    for (auto& icon : {activeIcon, DeactiveIcon, lockIcon}) {
        if (icon) icon->SetSprite(iconName);
    }
    // Reads isOpen_, so it has to follow the assignment above.
    SetSelect(false);
}

void TabItem::SetSelect(bool isSelected) {
    if (lockObj) lockObj->SetActive(!isOpen_);
    if (lockChosenObj) lockChosenObj->SetActive(!isOpen_ && isSelected);
    selectObj->SetActive(isOpen_ && isSelected);
    unSelectObj->SetActive(isOpen_ && !isSelected);
}

}  // namespace lordward
