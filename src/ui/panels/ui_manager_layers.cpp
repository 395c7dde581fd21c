// Overlays and masks around the panels, and which panels can be seen.
#include "engine/core/scene_object.h"
#include "engine/ui/panel.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

void UIManager::CreateTopLayer(SceneObject* overlay, int increment) {
    CreateDefaultLayer(overlay, TOP_DEPTH + increment);
}

// The overlay never enters stack_, so touch, hiding and closing by the stack don't reach it.
// AllocateDepth moves its inner panels along with it.
void UIManager::CreateDefaultLayer(SceneObject* overlay, int depth) {
    PutUnderAnchor(overlay);
    UIComponent::AllocateDepth(overlay, depth);
    overlay->SetLocalPosition({0, 0, currentZ_});
}

Panel* UIManager::CreateMaskLayer(const Panel* panel) {
    ForgetLostMasks();
    // A panel at 15 gets its mask at 14, or at 13 if 14 is taken.
    int depth = panel->Depth() - 1;
    // The masks of closing panels may still be there.
    while (masks_.contains(depth)) --depth;
    SceneObject* object = ResourceManager::Instance().Create("MaskLayer");
    if (!object) return nullptr;
    PutUnderAnchor(object);
    // Adds to the z that the created object brings along, and ends 1 below what currentZ_ alone
    // would give.
    object->SetLocalPosition({0, 0, object->LocalPosition().z + currentZ_ - 1});

    Panel* mask = object->GetOrAdd<Panel>();
    mask->SetDepth(depth);
    // Must be entered before ShowTopMask, which looks only at masks_.
    masks_[depth] = mask;
    ShowTopMask();
    return mask;
}

void UIManager::MoveMask(Panel* mask, int depth) {
    // Searched by value, because the key is still the old depth.
    std::erase_if(masks_, [&](const auto& entry) { return entry.second == mask; });
    mask->SetDepth(depth);
    masks_[depth] = mask;
    ShowTopMask();
}

void UIManager::DestroyMaskLayer(Panel* mask) {
    if (!mask) return;
    // The entry goes first, so that ShowTopMask passes the darkening on to the next mask and not
    // to the one being destroyed.
    std::erase_if(masks_, [&](const auto& entry) { return entry.second == mask; });
    mask->Owner()->Destroy();
    ShowTopMask();
}

void UIManager::ForgetLostMasks() {
    std::erase_if(masks_, [](const auto& entry) { return !entry.second; });
}

void UIManager::ShowTopMask() {
    ForgetLostMasks();
    bool isTop = true;
    for (auto& [depth, mask] : masks_) {
        // An inactive mask doesn't use up the top place; the next active one below it darkens the
        // screen.
        if (!mask->Owner()->IsActiveSelf()) continue;
        mask->SetAlpha(isTop ? 1.0f : 0.0f);
        isTop = false;
    }
}

// Changes only objects that lie on the first layer, but walks through all children. Those on other
// layers keep theirs, so hiding and showing again leaves them untouched.
void UIManager::ChangeLayer(SceneObject* object, std::string_view from, std::string_view to) {
    if (object->Layer() == Layers::Number(from)) object->SetLayer(Layers::Number(to));
    for (SceneObject* child : object->Children()) ChangeLayer(child, from, to);
}

// Shows and hides the panels by the flags of those that are open now, whatever has opened or closed before.
void UIManager::UpdateVisibility() {
    // isCovered reaches only the next panel down, while isAllCovered holds for all below. Of three
    // panels, a top one with isHideUnderPanel hides the middle one, and the lowest stays visible
    // unless the middle one hides it; with isHideUnderAllPanel it hides both.
    bool isCovered = false, isAllCovered = false;
    for (auto& [depth, panel] : Stack(stack_)) {
        if (!panel) continue;
        panel->SetHidden(isCovered || isAllCovered);
        isCovered = panel->isHideUnderPanel;
        isAllCovered = isAllCovered || panel->isHideUnderAllPanel;
    }
}

void UIManager::EnableScreens(bool on) {
    for (auto& [depth, panel] : Stack(stack_)) {
        // Switches the whole object off, unlike SetHidden, which only changes layers.
        panel->Owner()->SetActive(on);
        if (Panel* mask = panel->GetMaskPanel()) mask->Owner()->SetActive(on);
    }
}

}  // namespace lordward
