/*
 * Shows a panel from nothing but its template's name. A sample opener is preferred, then the
 * opener of the panel's function, then plain creation from the template; a template without a
 * UIComponent gets a page built around it. Openers are called directly, past the level check in
 * GotoFucManager.
 */
#include "ui/navigation/opens.h"

#include "engine/core/checked.h"
#include "engine/templates/templates.h"
#include "engine/ui/anchor.h"
#include "engine/ui/panel.h"
#include "engine/ui/sprite.h"
#include "ui/navigation/function_ways.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

namespace {

void OpenOnPage(const std::string& templateName) {
    SceneObject* page = SceneObject::Create("page");
    // Kept inactive until the template is in place, so the page becomes active as a whole.
    page->SetActive(false);
    page->SetLayer(Layers::Number("UI"));
    page->Add<Panel>();
    page->Add<Sprite>()->SetSprite("page");
    page->Add<Anchor>();
    page->Add<UIComponent>()->isShowDM = true;
    Templates::Create(templateName, page);
    page->SetActive(true);
}

}  // namespace

std::map<std::string, std::function<void()>>& SampleOpeners() {
    static std::map<std::string, std::function<void()>> openers;
    return openers;
}

void OpenPanelByName(const std::string& templateName) {
    UIManager::GetInstance().CloseAllUI();
    if (const auto* open = Find(SampleOpeners(), templateName)) return (*open)();
    const SceneObject* original = Templates::Find(templateName);
    const UIComponent* panel = original ? original->Get<UIComponent>() : nullptr;
    if (!panel) return OpenOnPage(templateName);
    // Dereferencing gives the panel's actual class, the key under which RegisterPanel stored the
    // function.
    const int* function = Find(GotoFucManager::Registered().functions, std::type_index(typeid(*panel)));
    if (!function) {
        UIComponent::CreateObject(templateName);
        return;
    }
    const FunctionWay* way = FindFunctionWay(*function);
    // No caller gives values here, so the defaults apply: {7} for Rank, an empty list without an
    // entry.
    At(GotoFucManager::Registered().openers, *function)(way ? way->Complete({}) : GotoFucManager::Values());
}

}  // namespace lordward
