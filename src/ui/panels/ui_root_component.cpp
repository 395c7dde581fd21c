/*
 * Ends a page as any panel ends, then has the manager, if there is one, run its unloading.
 */
#include "ui/panels/ui_root_component.h"

#include "ui/panels/ui_manager.h"

namespace lordward {

void UIRootComponent::DestroyImpl() {
    UIComponent::DestroyImpl();
    if (UIManager::HasInstance()) UIManager::GetInstance().UnloadUnusedAssets();
}

}  // namespace lordward
