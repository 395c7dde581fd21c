/*
 * Opens a panel, puts the page with the given number into it, and ends on a click on the confirm
 * button, the background or the page's own button.
 */
#include "tutorial/panels/explain_show_ctrl.h"

#include "config/language_tool.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(ExplainShowCtrl);

ExplainShowCtrl* ExplainShowCtrl::Create(int id) {
    auto* panel = UIComponent::Create<ExplainShowCtrl>("ExplainShowPanel");
    panel->ShowPage(id);
    return panel;
}

void ExplainShowCtrl::OnCreate() {
    UIComponent::OnCreate();
    conLab->SetText(LanguageTool::GetText("basic_confirm"));
    BindClick(confirmBtn, Bind<&ExplainShowCtrl::End>(this));
    BindClick(maskBg, Bind<&ExplainShowCtrl::End>(this));
}

void ExplainShowCtrl::ShowPage(int id) {
    SceneObject* page = ResourceManager::Instance().Create(FormatText("ExplainShowIndex{0}", id), pos.Get());
    SceneObject* closeBtn = page ? page->Descendant("closeBtn") : nullptr;
    // Without a page or its closeBtn, confirmBtn stays visible. Otherwise it is hidden, so the
    // panel doesn't show two buttons.
    if (!closeBtn) return;
    confirmBtn->SetActive(false);
    BindClick(closeBtn, Bind<&ExplainShowCtrl::End>(this));
}

}  // namespace lordward
