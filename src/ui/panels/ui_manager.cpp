/*
 * Keeps the open panels in a map sorted by depth, highest first, so that the first entry is the
 * top panel. PushUIComponent gives a panel its depth and z and takes touch from the one below;
 * PopUIComponent removes it, and LeaveTop hands touch back. Raise and BringToTop move a panel
 * within the map. These methods end or go on with UpdateVisibility, which works out anew what is
 * hidden. News from the net or the dispatcher goes to the open panels through ShowDataSoon, and
 * OnLateFrame then calls ShowNewData on them.
 */
#include "ui/panels/ui_manager.h"

#include <algorithm>

#include "engine/core/guard.h"
#include "engine/ui/interface.h"
#include "engine/ui/panel.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/net_receive_manager.h"
#include "ui/hooks.h"
#include "ui/panels/ui_component.h"

namespace lordward {

REGISTER_COMPONENT(UIManager);

namespace {

// Turns "Shop(Clone)" into "Shop", the form that lookups by name expect. Without the suffix, find
// returns npos and substr keeps the whole name.
std::string NameInStack(const SceneObject* object) {
    const std::string& name = object->Name();
    return name.substr(0, name.find("(Clone)"));
}

}  // namespace

void UIManager::OnCreate() {
    instance_ = this;
    curDepth_ = startDepth;
    // ReLocateCamera3D returns the camera to this place.
    if (camera3D) camera3DStart_ = camera3D->Owner()->Position();
    if (fpsObj_) fpsObj_->SetActive(true);
    NetReceiveManager::Instance().onData.Set(Bind<&UIManager::ShowDataSoon>(this));
    for (std::string_view news :
         {SceneEvent::NEW_DAY_UPDATE, SceneEvent::ACTIVITY_UPDATA, SceneEvent::UPDATE_ACCOUNT_BIND_STATUE}) {
        QZMsgDispatcher::RegisterMsg(news, Bind<&UIManager::ShowDataSoon>(this));
    }
}

void UIManager::ShowDataSoon() {
    for (const auto& [depth, panel] : stack_) {
        if (panel) panel->ShowDataSoon();
    }
}

void UIManager::OnLateFrame() {
    // Loops over a copy, because stack_ would change under the loop if ShowNewData opened or
    // closed a panel.
    for (const auto& [depth, panel] : Stack(stack_)) {
        if (panel) panel->ShowNewData();
    }
}

// RunEnable2DCamera hides the interface while it waits. Showing it here keeps it from staying
// hidden when the manager goes before that wait is over.
void UIManager::OnDestroy() { Interface::SetShown(true); }

SceneObject* UIManager::GetUIAnchor() const { return camera2D ? camera2D->Owner() : Owner(); }

void UIManager::PutUnderAnchor(SceneObject* object) {
    object->SetParent(GetUIAnchor());
    object->SetLocalScale({1, 1, 1});
}

void UIManager::PushUIComponent(UIComponent* panel) {
    PutUnderAnchor(panel->Owner());

    // A panel whose depth was set beforehand starts from that; others go depthAdded above the
    // last. From -5, the first two panels get 5 and 15. The map holds one panel per depth, so a
    // taken depth moves up in steps until one is free.
    curDepth_ = panel->IsSetDepth() ? panel->GetDepth() : curDepth_ + depthAdded;
    // Must be read before the new panel enters the map: if that becomes the top, this is the one
    // that loses touch. It is null for an empty stack.
    UIComponent* top = PeakUIComponent();
    while (stack_.contains(curDepth_)) curDepth_ += depthAdded;
    panel->SetDepth(curDepth_);
    stack_[curDepth_] = panel;
    // A new panel below a raised one takes no touch until the raised one has closed.
    if (UIComponent* below = PeakUIComponent() == panel ? top : panel) below->DisableTouch();
    // A later panel of the same name takes over the entry.
    byName_[NameInStack(panel->Owner())] = panel;

    // The panel takes the current z before IncCurrentZ moves it on for the next one. It must be in
    // stack_ by then, since RepackZ places only the panels it finds there.
    panel->SetZ(currentZ_);
    if (panel->IsWith3D()) IncCurrentZ();
    if (stack_.size() > 1) isMask_ = true;
    UpdateVisibility();
}

void UIManager::PopUIComponent(UIComponent* panel) {
    // Has to be known before the entry is erased.
    bool wasTop = PeakUIComponent() == panel;
    // A panel that isn't in the stack, as on a second call, changes nothing.
    if (!std::erase_if(stack_, [&](const auto& entry) { return entry.second == panel; })) return;
    std::erase_if(byName_, [&](const auto& entry) { return entry.second == panel; });
    UpdateVisibility();
    if (wasTop) LeaveTop(panel);
}

void UIManager::Raise(UIComponent* panel, int distance) {
    UIComponent* top = PeakUIComponent();
    // Erasing first frees the panel's own depth, so it can't count as taken in the search below.
    if (!std::erase_if(stack_, [&](const auto& entry) { return entry.second == panel; })) return;
    // The distance counts from the panel's present depth, not from the top.
    int depth = panel->GetDepth() + distance;
    while (stack_.contains(depth)) depth += depthAdded;
    panel->SetDepth(depth);
    stack_[depth] = panel;
    // Touch changes hands only if the panel has overtaken the former top. A panel raised to a
    // place further down leaves touch as it was.
    if (top != panel && PeakUIComponent() == panel) {
        top->DisableTouch();
        panel->EnableTouch();
    }
    UpdateVisibility();
    if (Panel* mask = panel->GetMaskPanel()) MoveMask(mask, depth - 1);
}

UIComponent* UIManager::BringToTop(std::string_view name) {
    UIComponent *panel = GetUIComponentByName(name), *top = PeakUIComponent();
    if (!panel || panel == top) return panel;
    // Raise adds the panel's own depth again, so it cancels out. With the top at 25 and the panel
    // at 5, the distance is 30 and the new depth 35.
    Raise(panel, top->GetDepth() + depthAdded - panel->GetDepth());
    // The next panel to open counts on from here and so lands above this one.
    curDepth_ = panel->GetDepth();
    panel->OnResume();
    return panel;
}

// Expects the closed panel to have left stack_ already, so that PeakUIComponent returns the one
// that was below it.
void UIManager::LeaveTop(const UIComponent* panel) {
    if (panel->IsWith3D()) DecCurrentZ();
    UIComponent* top = PeakUIComponent();
    // The smaller value matters when a raised panel is on top: with curDepth_ at 15 and the top at
    // 800 it stays 15, so new panels still open below the raised one.
    curDepth_ = top ? std::min(curDepth_, top->GetDepth()) : startDepth;
    if (!top) return;
    top->EnableTouch();
    // A panel that failed to open never covered the one below, which isn't resumed then: if it opened the
    // panel in its OnResume, it would try for ever.
    if (panel->HasFailed()) return;
    // Whatever fails in OnResume, the panel above goes on closing.
    Guard("OnResume", [&] { top->OnResume(); });
}

UIComponent* UIManager::PeakUIComponent() const {
    return stack_.empty() ? nullptr : stack_.begin()->second.Get();
}

static bool IsGuided() { return uiHooks.isGuiding() || !uiHooks.guideTarget().empty(); }

bool UIManager::IsShowDM() const {
    const UIComponent* top = PeakUIComponent();
    return IsGuided() || (top && top->IsQuiet());
}

bool UIManager::HidesComments() const {
    const UIComponent* top = PeakUIComponent();
    // A panel with isWithTalk is quiet only through isShowDM; it then keeps broadcasts away but
    // lets comments through.
    return IsGuided() || (top && top->IsQuiet() && !top->isWithTalk);
}

UIComponent* UIManager::GetUIComponentByIndex(int index) const {
    if (index < 0 || GetUICount() < 2 || index >= GetUICount()) return nullptr;
    return std::next(stack_.begin(), index)->second.Get();
}

bool UIManager::IsHaveUIComponent(const UIComponent* panel) const {
    return std::any_of(stack_.begin(), stack_.end(),
                       [&](const auto& entry) { return entry.second == panel; });
}

UIComponent* UIManager::GetUIComponentByName(std::string_view name) const {
    auto found = byName_.find(name);
    return found == byName_.end() ? nullptr : found->second.Get();
}

void UIManager::EnableFirstTouch(bool on) {
    UIComponent* top = PeakUIComponent();
    if (!top) return;
    if (on) {
        top->EnableTouch();
    } else {
        top->DisableTouch();
    }
}

void UIManager::IncCurrentZ() {
    currentZ_ += zPerModelPanel;
    // Eight steps of -2000 reach -16000, which is still allowed; the ninth triggers the repacking.
    if (currentZ_ < farthestZ) RepackZ();
}

// Hands out z anew from the lowest panel up, which closes gaps left by panels that are gone. A 3D,
// a flat and another 3D panel get 0, -2000 and -2000, and currentZ_ ends at -4000.
void UIManager::RepackZ() {
    currentZ_ = 0;
    for (auto panel = stack_.rbegin(); panel != stack_.rend(); ++panel) {
        panel->second->SetZ(currentZ_);
        if (panel->second->IsWith3D()) currentZ_ += zPerModelPanel;
    }
}

UIComponent* UIManager::GetBasePanel() const { return basePanel_.Get(); }
void UIManager::SetBasePanel(UIComponent* panel) { basePanel_ = panel; }
bool UIManager::IsBasePanel(const UIComponent* panel) const { return panel && basePanel_ == panel; }

SceneObject* UIManager::GetBasePanelObj() const { return basePanel_ ? basePanel_->Owner() : nullptr; }

bool UIManager::IsBasePanel() const { return stack_.empty() || IsBasePanel(PeakUIComponent()); }

void UIManager::ShowBasePanel() {
    // With two or more panels open, another one may be on top, so the base panel gets no touch
    // here.
    if (GetUICount() <= 1 && basePanel_) basePanel_->EnableTouch();
}

void UIManager::CloseAllUI() {
    // The stack is emptied before anything is destroyed, so a call of PopUIComponent during the
    // destruction finds no entry and returns without resuming the panel below.
    Stack closing = std::exchange(stack_, {});
    byName_.clear();
    currentZ_ = 0;
    curDepth_ = startDepth;
    for (auto& [depth, panel] : closing) {
        if (panel && !IsBasePanel(panel.Get())) panel->Owner()->DestroyNow();
    }
    if (!basePanel_) return;
    basePanel_->EnableTouch();
    Guard("OnResume", [&] { basePanel_->OnResume(); });
    // The base panel left the stack with all the others and has to enter it again.
    PushUIComponent(basePanel_.Get());
}

void UIManager::CloseAllUI(bool isExceptBasePanel, bool isIncludeActive) {
    auto mayClose = [&](const Ref<UIComponent>& panel) {
        // Without isIncludeActive, panels that are moved out or urgent are spared, the base panel
        // included.
        return panel && (isIncludeActive || !(panel->IsMoveOut() || panel->isUrgent));
    };
    // Closing takes panels out of stack_, so the loop needs a copy.
    for (auto& [depth, panel] : Stack(stack_)) {
        if (mayClose(panel) && !IsBasePanel(panel.Get())) panel->CloseImmediately();
    }
    if (isExceptBasePanel || !mayClose(basePanel_)) return;
    basePanel_->CloseImmediately();
    basePanel_ = nullptr;
}

void UIManager::AddUnClosePanel(const SceneObject* object, bool isWar) {
    // emplace keeps an existing entry: a second call for the same object doesn't change its isWar.
    unclosable_.emplace(object->InstanceId(), isWar);
}

bool UIManager::IsUnClosePanel(const SceneObject* object) const {
    return unclosable_.contains(object->InstanceId());
}

bool UIManager::IsSpeciaPanel(const SceneObject* object) const {
    auto found = unclosable_.find(object->InstanceId());
    // True only for objects that were added with isWar, not for each unclosable one.
    return found != unclosable_.end() && found->second;
}

}  // namespace lordward
