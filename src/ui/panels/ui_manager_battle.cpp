// The stack around a battle, and the interface's cameras.
#include "engine/core/log.h"
#include "engine/core/scene_object.h"
#include "engine/ui/interface.h"
#include "engine/ui/panel.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

void UIManager::ChangeToBattleScene() {
    stored_.clear();
    // CloseImmediately can take the base panel out of stack_, so the loop runs over a copy, from
    // the lowest panel up.
    Stack panels = stack_;
    for (auto panel = panels.rbegin(); panel != panels.rend(); ++panel) {
        UIComponent& component = *panel->second;
        if (component.isBasePanel) {
            // The main scene makes a new base panel later.
            component.CloseImmediately();
            continue;
        }
        // Urgent panels stay in view, but are stored like the moved ones; otherwise RemoveAllUI
        // would destroy them.
        if (!component.isUrgent) component.MoveOut(true);
        stored_.insert(component.Owner()->InstanceId());
    }
    // The loop below dereferences each mask, so entries whose mask is gone must be dropped first.
    ForgetLostMasks();
    for (auto& [depth, mask] : masks_) stored_.insert(mask->Owner()->InstanceId());
    StartRoutine(RunHideMasks());
    RemoveAllUI();
}

// The masks go a moment later, so that nothing flashes up before the scene is left.
Routine UIManager::RunHideMasks() {
    // masks_ may change during the wait. The copy holds the masks of the moment of leaving, and
    // those destroyed since are skipped.
    auto masks = masks_;
    co_await RealSeconds(0.1f);
    // RecoveryMainSceneUI empties stored_. If that has happened during the wait, the masks are in
    // use again and must stay.
    if (stored_.empty()) co_return;
    for (auto& [depth, mask] : masks) {
        if (mask) mask->Owner()->SetActive(false);
    }
}

void UIManager::RemoveAllUI() {
    // Works on a copy of the list, which may change as children are destroyed. Overlays such as
    // banners go too, since only panels and masks are entered in stored_.
    for (SceneObject* child : std::vector(GetUIAnchor()->Children())) {
        if (!stored_.contains(child->InstanceId())) child->Destroy();
    }
}

void UIManager::RecoveryMainSceneUI() {
    Stack panels = stack_;
    for (auto panel = panels.rbegin(); panel != panels.rend(); ++panel) {
        // Urgent panels were never moved out, nor were those opened since.
        if (!panel->second->IsMoveOut()) continue;
        panel->second->MoveIn();
        // Comes after MoveIn, so that the anchors are worked out with the panel back in its place.
        panel->second->RecoveryUI();
    }
    ForgetLostMasks();
    for (auto& [depth, mask] : masks_) mask->Owner()->SetActive(true);
    // ShowTopMask passes over inactive masks, so they must be active again by now.
    ShowTopMask();
    stored_.clear();
    for (auto& [depth, panel] : stack_) {
        if (panel != PeakUIComponent()) panel->DisableTouch();
    }
}

// Raises the other panels above the battle's window, from the lowest up, which keeps their order.
// With the battle at 25 and panels at 5 and 15, the first goes to 35; the second finds 35 taken
// and goes to 45. Moved-out and urgent panels keep their depth.
void UIManager::PutBelowNewPanels(UIComponent* battle) {
    const Stack panels = stack_;
    for (auto entry = panels.rbegin(); entry != panels.rend(); ++entry) {
        UIComponent* panel = entry->second.Get();
        if (panel == battle || panel->IsMoveOut() || panel->isUrgent) continue;
        Raise(panel, battle->GetDepth() + depthAdded - panel->GetDepth());
    }
}

void UIManager::Enable3DCamera(bool on) {
    if (camera3D) camera3D->SetEnabled(on);
}

void UIManager::ReLocateCamera3D() {
    if (camera3D) camera3D->Owner()->SetPosition(camera3DStart_);
}

void UIManager::DelayEnable2DCamera() { StartRoutine(RunEnable2DCamera()); }

Routine UIManager::RunEnable2DCamera() {
    Interface::SetShown(false);
    co_await RealSeconds(enableWaitTime_);
    Interface::SetShown(true);
}

Routine UIManager::DelayClose3DCamera() {
    co_await ::lordward::NextFrame();
    Enable3DCamera(false);
}

Routine UIManager::DelayCloseUI(Panel* panel) {
    // The panel may be destroyed before the next frame; the Ref then tests false, where the bare
    // pointer would dangle.
    Ref<Panel> closing = panel;
    co_await ::lordward::NextFrame();
    if (closing) closing->SetAlpha(0);
}

// Goes by way of the screen: the 3D camera turns the point into a screen position, and the 2D
// camera turns that into a place in the interface. Without a 3D camera the 2D one does both steps;
// without a 2D camera the result is zero.
Vector3 UIManager::ToWixPoint(Vector3 world) const {
    const Camera* from = camera3D ? camera3D.Get() : camera2D.Get();
    return from && camera2D ? camera2D->ScreenToWorld(from->WorldToScreen(world)) : Vector3(0);
}

Vector3 UIManager::ToWix2DPoint(Vector3 world) const {
    return camera2D ? camera2D->ScreenToWorld(camera2D->WorldToScreen(world)) : Vector3(0);
}

void UIManager::UnloadUnusedAssets() { StartRoutine(RunUnload()); }

Routine UIManager::RunUnload() {
    // This client has nothing to unload, but the base panel must come back as late as if it had.
    for (int i = 0; i < 3; ++i) co_await ::lordward::NextFrame();
    // Has an effect only if at most one panel is open by then.
    ShowBasePanel();
}

}  // namespace lordward
