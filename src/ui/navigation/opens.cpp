#include "ui/navigation/opens.h"

#include "engine/app/showcase.h"
#include "engine/core/checked.h"
#include "engine/templates/templates.h"
#include "ui/navigation/function_ways.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

void OpenPanelByName(const std::string& templateName) {
    UIManager::GetInstance().CloseAllUI();
    const SceneObject* original = Templates::Find(templateName);
    const UIComponent* panel = original ? original->Get<UIComponent>() : nullptr;
    if (!panel) return UIManager::GetInstance().CreateTopLayer(Showcase::Open(templateName));
    const int* function = Find(GotoFucManager::Registered().functions, std::type_index(typeid(*panel)));
    if (!function) {
        UIComponent::CreateObject(templateName);
        return;
    }
    const FunctionWay* way = FindFunctionWay(*function);
    At(GotoFucManager::Registered().openers, *function)(way ? way->Complete({}) : GotoFucManager::Values());
}

}  // namespace lordward
