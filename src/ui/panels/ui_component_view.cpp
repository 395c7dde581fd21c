// A panel's depth, its visibility and touch, and its frame.
#include "engine/ui/anchor.h"
#include "engine/ui/label.h"
#include "engine/ui/panel.h"
#include "ui/panels/ui_component.h"
#include "ui/panels/ui_manager.h"
#include "ui/panels/wnd_panel.h"

namespace lordward {

namespace {

// Local x and y given to a panel that has been moved out; its z is kept.
constexpr float outOfView = 10000;

}  // namespace

void UIComponent::AddEventListener(std::string_view eventName, GUIEvent::FrameDelegate listener,
                                   std::string_view id) {
    events_.AddEventListener(eventName, std::move(listener), id);
}

void UIComponent::RemoveEventListener(std::string_view eventName, std::string_view id) {
    events_.RemoveEventListener(eventName, id);
}

void UIComponent::ResetEventCache() {
    // Assigning a fresh object drops all listeners and the binding with them, so it must be bound
    // to the owner again.
    events_ = {};
    events_.Bind(Owner());
}

void UIComponent::EnableTouch() { GetPanel()->SetTouch(true); }

void UIComponent::DisableTouch() {
    GetPanel()->SetTouch(false);
    // Runs on each call, even when touch was already off, so overrides must bear being called
    // twice in a row.
    WhenDisableTouch();
}

void UIComponent::SetIsMaskInput(bool isMask) {
    isMask_ = isMask;
    // The manager holds a single flag for all panels, so the last call wins, whichever panel made
    // it.
    UIManager::GetInstance().SetIsMaskInput(isMask);
}

// Adds a Panel when the object has none, so even this const getter can change the object.
Panel* UIComponent::GetPanel() const { return Owner()->GetOrAdd<Panel>(); }

Panel* UIComponent::GetMaskPanel() const { return maskPanel_.Get(); }
WndPanel* UIComponent::GetWndPanel() const { return wndPanel_.Get(); }

int UIComponent::GetDepth() const { return GetPanel()->Depth(); }

void UIComponent::SetDepth(int depth) {
    AllocateDepth(Owner(), depth);
    // Also set when the manager assigns a depth through PushUIComponent or Raise.
    isSetDepth_ = true;
}

// Moves all panels of an object by the same amount, which keeps their order among themselves. With
// the root at 5 and a child at 7, depth 25 gives a shift of 20, so they end at 25 and 27. An
// object without a Panel of its own is left alone.
void UIComponent::AllocateDepth(SceneObject* object, int depth) {
    const Panel* root = object->Get<Panel>();
    if (!root) return;
    int shift = depth - root->Depth();
    for (Panel* panel : object->GetAllBelow<Panel>(true)) panel->SetDepth(panel->Depth() + shift);
}

void UIComponent::SetZ(float z) { Owner()->SetLocalPosition({0, 0, z}); }
float UIComponent::GetZ() const { return Owner()->LocalPosition().z; }

// Hides by swapping layers and leaves the object active, so its code goes on running.
// UpdateVisibility calls this for each open panel after each change of the stack; the early return
// makes the repeated calls cheap.
void UIComponent::SetHidden(bool hidden) {
    if (isHidden_ == hidden) return;
    isHidden_ = hidden;
    UIManager::ChangeLayer(Owner(), hidden ? "UI" : "HideLayer", hidden ? "HideLayer" : "UI");
    if (hidden) {
        HideModel();
    } else if (!isMoveOut_) {
        // A panel that is moved out keeps its models off; MoveIn shows them once it is back.
        ShowModel();
    }
}

// isShowDM decides alone. Otherwise the panel must be a window, that is, have a mask or a frame
// and not be the base panel, and must lack isWithTalk.
bool UIComponent::IsQuiet() const {
    const bool isWindow = (isWithMask || isWndPanel) && !isBasePanel;
    return isShowDM || (isWindow && !isWithTalk);
}

void UIComponent::HideModel() {
    for (auto& model : modelList) {
        if (model) model->SetActive(false);
    }
}

void UIComponent::ShowModel() {
    for (auto& model : modelList) {
        if (model) model->SetActive(true);
    }
}

void UIComponent::Close3d() { UIManager::GetInstance().Enable3DCamera(false); }

void UIComponent::MoveOut(bool isChangeToBattle) {
    HideModel();
    // A second pass would find the panels already disabled and record none of them, and MoveIn
    // would then leave them off.
    if (isMoveOut_) return;
    isMoveOut_ = true;
    movedOutPanels_.clear();
    for (Panel* panel : Owner()->GetAllBelow<Panel>()) {
        // Only enabled panels are noted, so that MoveIn doesn't switch on one that was off before.
        if (panel->IsEnabled()) movedOutPanels_.push_back(panel);
    }
    if (isChangeToBattle && IsActive()) {
        StartRoutine(MoveOutLater());
    } else {
        LeaveView();
    }
}

// The panel stays for a moment, as long as the old scene is still seen.
Routine UIComponent::MoveOutLater() {
    co_await RealSeconds(0.1f);
    // MoveIn may have run during the wait; leaving now would take a panel away that has just come
    // back.
    if (isMoveOut_) LeaveView();
}

void UIComponent::LeaveView() {
    // Keeping z lets MoveIn put the panel back at its old distance.
    Owner()->SetLocalPosition({outOfView, outOfView, GetZ()});
    for (auto& panel : movedOutPanels_) {
        if (panel) panel->SetEnabled(false);
    }
}

void UIComponent::MoveIn() {
    isMoveOut_ = false;
    Owner()->SetLocalPosition({0, 0, GetZ()});
    for (auto& panel : movedOutPanels_) {
        if (panel) panel->SetEnabled(true);
    }
    // A panel that is still covered gets its models back later, from SetHidden.
    if (!isHidden_) ShowModel();
}

void UIComponent::RecoveryUI() {
    Anchor::UpdateBelow(Owner());
    ShowDataSoon();
}

// Does nothing for a panel without a WndPanel, as do the next three methods.
void UIComponent::SetTitle(const std::string& title) {
    if (wndPanel_) wndPanel_->SetTitle(title);
}

void UIComponent::SetWndPanelCloseEvent(Callback<void()> close) {
    if (wndPanel_) wndPanel_->SetCloseDelegate(std::move(close));
}

void UIComponent::SetWndVectorZ(float z) {
    if (!wndPanel_) return;
    Vector3 place = wndPanel_->Owner()->LocalPosition();
    wndPanel_->Owner()->SetLocalPosition({place.x, place.y, z});
}

void UIComponent::AddCostInfo(const std::vector<int>& itemTypes) {
    if (wndPanel_) wndPanel_->AddCostInfo(itemTypes);
}

void UIComponent::ClearLabel() {
    for (Label* label : Owner()->GetAllBelow<Label>(true)) label->SetText("");
}

void UIComponent::CloseOpenAnim() {
    if (isOpenAni_ || !openAction) return;
    // Takes off only the component; the object that carried it stays.
    openAction->Owner()->Remove(openAction.Get());
}

void UIComponent::CloseCloseAnim() {
    if (isOpenAni_ || !closeAction) return;
    closeAction->Owner()->Remove(closeAction.Get());
}

}  // namespace lordward
