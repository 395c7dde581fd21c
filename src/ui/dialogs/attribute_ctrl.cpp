#include "ui/dialogs/attribute_ctrl.h"

#include "config/language_tool.h"
#include "ui/controls/attribute_item.h"

namespace lordward {

REGISTER_COMPONENT(AttributeCtrl);

AttributeCtrl* AttributeCtrl::Create(const std::string& title, const AttributeSum& attributes, int decimals) {
    auto* panel = UIComponent::Create<AttributeCtrl>(PATH);
    panel->Init(title, attributes, decimals);
    return panel;
}

void AttributeCtrl::Init(const std::string& title, const AttributeSum& attributes, int decimals) {
    titleLab->SetText(title);
    int row = 0;
    for (auto [kind, value] : attributes) {
        // Rows are named "0", "1" and so on, so a later Init finds the ones already made and
        // copies the template only for numbers that are new.
        std::string name = std::to_string(row++);
        SceneObject* item = attrGrid->Owner()->Child(name);
        if (!item) {
            item = attributeItem->Copy(attrGrid->Owner());
            item->SetName(name);
        }
        item->SetActive(true);
        item->Get<lordward::attributeItem>()->SetInfo(kind, value, decimals);
    }
    attrGrid->Reposition();
    // By now `row` has counted the attributes, so 0 means an empty list.
    noneObj->SetActive(row == 0);
}

void AttributeCtrl::OnStart() {
    UIComponent::OnStart();
    BindClick(closeBtn, Bind<&AttributeCtrl::End>(this));
    BindClick(confirmBtn, Bind<&AttributeCtrl::End>(this));
    confirmBtnLab->SetText(LanguageTool::GetText("dialog_button_enter"));
}

}  // namespace lordward
