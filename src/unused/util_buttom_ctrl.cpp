/*
 * Sets the text and colour of a button's label. The label is optional, and both setters do nothing
 * without one; isValue only chooses the lookup.
 */
#include "unused/util_buttom_ctrl.h"

#include "config/language_manager.h"
#include "config/language_tool.h"

namespace lordward {

REGISTER_COMPONENT(UtilButtomCtrl);

void UtilButtomCtrl::SetBtnLab(const std::string& labKey, bool isValue) {
    if (!btnLab) return;
    btnLab->SetText(isValue ? LanguageManager::GetInstance().GetText(labKey) : LanguageTool::GetText(labKey));
}

void UtilButtomCtrl::SetLabColor(const Color& color) {
    if (btnLab) btnLab->SetColor(color);
}

}  // namespace lordward
