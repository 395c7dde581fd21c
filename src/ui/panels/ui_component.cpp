// How a panel opens and closes.
#include "ui/panels/ui_component.h"

#include <typeinfo>

#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "engine/core/handlers.h"
#include "engine/core/time.h"
#include "engine/templates/templates.h"
#include "engine/ui/panel.h"
#include "engine/ui/widget_tween.h"
#include "foundation/qz_debug.h"
#include "ui/announce.h"
#include "ui/hooks.h"
#include "ui/panels/panel_part.h"
#include "ui/panels/ui_manager.h"
#include "ui/panels/wnd_panel.h"
#include "ui/resources/resource_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(UIComponent);
REGISTER_HANDLER(UIComponent, End);

namespace {

// Whether a battle is over and the last of the panels that were kept for its end has closed.
bool IsBattleLeft() {
    if (!UIManager::HasInstance() || !UIManager::GetInstance().IsBasePanel()) return false;
    if (!KXSceneManager::HasInstance()) return false;
    const KXSceneManager& scenes = KXSceneManager::GetInstance();
    return scenes.IsBackToMain() && scenes.IsBattleScene();
}

}  // namespace

SceneObject* UIComponent::CreateObject(std::string_view path) {
    // Read before the object exists, since creating it runs OnCreate, which puts the panel on the
    // stack and can change the value.
    float z = UIManager::HasInstance() ? UIManager::GetInstance().GetCurrentZ() : 0;
    SceneObject* object = ResourceManager::Instance().Create(path);
    if (!object && Templates::Has(path)) {
        throw MissingData(std::string(path) + " isn't listed in assets/resource_names.txt");
    }
    if (!object) throw MissingData("there is no template " + std::string(path));
    auto* panel = object->Get<UIComponent>();
    // An error in OnCreate shows only as HasFailed. By then the panel may have a place on the
    // stack and a mask, so both are given up before the object goes.
    if (panel && panel->HasFailed()) {
        panel->LeaveStack();
        object->DestroyNow();
        throw WrongData(std::string(path) + " can't open");
    }
    object->SetLocalPosition({0, 0, z});
    return object;
}

// The object has already been opened when the component turns out to be missing. If it is a panel,
// OnDestroy takes it off the stack.
void UIComponent::Refuse(SceneObject* object, const std::type_info& wanted) {
    object->DestroyNow();
    throw MissingObject(wanted);
}

// The flags about panels "under" this one mean those that were open before, so this panel enters the stack
// after they were closed or hidden. Listeners may close all panels, this one included.
void UIComponent::OnCreate() {
    QZDebug::LogCG(*this, "awake the panel");
    events_.Bind(Owner());
    openedAt_ = Time::Real();
    PlayOpenTweens();
    if (UIManager::HasInstance()) {
        CloseBelow();
        if (isWndPanel) CreateFrame();
        if (isBasePanel) UIManager::GetInstance().SetBasePanel(this);
        UIManager::GetInstance().PushUIComponent(this);
    }
    // Owner() is asked anew after each step that may run listeners, because one of them may have
    // destroyed this panel.
    if (Owner()) PostStart();
    if (Owner() && openAction) openAction->OnPanelStart();
    if (!Owner()) return;
    StartRoutine(RunNextFrames());
    Vector3 turn = Owner()->LocalEuler();
    // Clears only the turn about x and keeps the other two.
    Owner()->SetLocalEuler({0, turn.y, turn.z});
    if (isWithMask) CreateMask();
}

// With both flags set, the tweens run side by side: the scale is done after 0.25 seconds, the fade
// after 0.4. A tween that the template brings along is used again, but its range and duration are
// overwritten.
void UIComponent::PlayOpenTweens() {
    if (isFade) {
        auto& tween = *Owner()->GetOrAdd<TweenAlpha>();
        tween.from = 0;
        tween.to = 1;
        tween.duration = 0.4f;
        tween.PlayForward();
    }
    if (isOpenScale) {
        auto& tween = *Owner()->GetOrAdd<TweenScale>();
        tween.from = {0, 0, 0};
        tween.to = {1, 1, 1};
        tween.duration = 0.25f;
        tween.PlayForward();
    }
}

void UIComponent::CloseBelow() {
    UIManager& stack = UIManager::GetInstance();
    if (isCloseUnderAllPanel) stack.CloseAllUI();
    // The new panel isn't on the stack yet, so a count of 1 means a single panel below, which
    // stays open. This also holds after CloseAllUI has left just the base panel.
    if (isCloseUnderPanel && stack.GetUICount() > 1) StartRoutine(CloseLater(stack.PeakUIComponent()));
}

// The Ref tells after the wait whether the panel still exists, as it may have been closed in the
// meantime.
Routine UIComponent::CloseLater(Ref<UIComponent> under) {
    co_await ::lordward::NextFrame();
    if (under) under->End();
}

void UIComponent::CreateFrame() {
    wndPanel_ = WndPanel::Create(Owner());
    if (wndPanel_) wndPanel_->Init(wndPanelCloseBack, this);
}

void UIComponent::CreateMask() {
    if (!UIManager::HasInstance()) return;
    maskPanel_ = UIManager::GetInstance().CreateMaskLayer(GetPanel());
    if (maskPanel_) maskPanel_->Owner()->SetLocalPosition({0, 0, GetZ()});
}

Routine UIComponent::RunNextFrames() {
    if (openAction) {
        co_await openAction->Execute();
    } else {
        // The full name is needed, since the member function NextFrame hides the awaitable one.
        co_await ::lordward::NextFrame();
    }
    NextFrame();
    co_await ::lordward::NextFrame();
    NextSecFrame();
}

void UIComponent::PostStart() { events_.TrigerEvent(GUIEvent::POST_START); }
void UIComponent::NextFrame() { events_.TrigerEvent(GUIEvent::NEXT_FRAME); }
void UIComponent::NextSecFrame() { events_.TrigerEvent(GUIEvent::NEXT_SEC_FRAME); }
void UIComponent::OnResume() {
    events_.TrigerEvent(GUIEvent::ON_RESUME);
    ShowDataSoon();
}

void UIComponent::ShowNewData() {
    // Returning here keeps isDataNew_ set, so the data is shown as soon as the panel can be seen
    // again.
    if (!isDataNew_ || isHidden_ || isMoveOut_ || IsClosed() || !IsActive()) return;
    Guard("ShowData", [&] { ShowData(); });
    if (!Owner()) return;
    for (PanelPart* part : Owner()->GetAllBelow<PanelPart>()) {
        // The list was gathered before the first call, and the ShowData of one part may destroy
        // another.
        if (part->Owner()) Guard("ShowData", [&] { part->ShowData(); });
    }
    // The panel has just been filled with the present data.
    isDataNew_ = false;
}

void UIComponent::End() {
    if (IsClosed()) return;
    // Set before the event, so that a listener which calls End again returns at once.
    isClosed_ = true;
    events_.TrigerEvent(GUIEvent::END);
    if (!Owner()) return;
    // A second tap must not close the panel again.
    DisableTouch();
    if (UIManager::HasInstance()) UIManager::GetInstance().PopUIComponent(this);
    // A routine needs an active object. Without one, the last steps run right here and the close
    // action is left out.
    if (IsActive()) {
        StartRoutine(RunEnd());
    } else {
        DestroyImpl();
    }
    // Sent after the pop, so whoever hears it finds the stack without this panel.
    Announce(SceneEvent::UI_CLOSE);
}

Routine UIComponent::RunEnd() {
    if (closeAction) co_await closeAction->Execute();
    if (!isMoveOut_ && IsBattleLeft()) {
        // The scene change ends this panel with the rest.
        KXSceneManager::GetInstance().LoadScene(uiHooks.makeMainScene());
        co_return;
    }
    // Even without a close action the object lives on for a frame, past the rest of End and its
    // message.
    co_await ::lordward::NextFrame();
    DestroyImpl();
}

void UIComponent::CloseImmediately() {
    // Unlike End, this doesn't stop at isClosed_, so it can also cut short a close action that is
    // still running.
    if (!Owner()) return;
    isClosed_ = true;
    DisableTouch();
    if (UIManager::HasInstance()) UIManager::GetInstance().PopUIComponent(this);
    DestroyImpl();
}

void UIComponent::DestroyImpl() {
    events_.TrigerEvent(GUIEvent::DESTROY_IMPL);
    events_.RemoveAllListener();
    LeaveStack();
    // A listener of the event above may have destroyed the object already.
    if (Owner()) Owner()->Destroy();
}

// A closing panel that is switched off would never run its last steps, so it ends at once.
void UIComponent::OnHide() {
    if (isClosed_) Owner()->Destroy();
}

// However the panel ended, it leaves the stack.
void UIComponent::OnDestroy() { LeaveStack(); }

// Runs more than once for most closings: from DestroyImpl and again from OnDestroy, after End has
// popped the panel. Both calls to the stack must therefore bear repetition, and a null mask if the
// panel had none.
void UIComponent::LeaveStack() {
    if (!UIManager::HasInstance()) return;
    UIManager::GetInstance().DestroyMaskLayer(maskPanel_.Get());
    UIManager::GetInstance().PopUIComponent(this);
}

}  // namespace lordward
