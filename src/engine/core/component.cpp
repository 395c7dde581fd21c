/*
 * Keeps the table of component makers by name and carries a component through its life. Create,
 * UpdateShown and End run the overridable steps through Guard and set the state flags first, so
 * that a step may call back into the component. Routines and delayed calls are handed to
 * RoutineRunner and PendingCalls under this component's identity.
 */
#include "engine/core/component.h"

#include <unordered_map>

#include "engine/core/guard.h"
#include "engine/core/log.h"
#include "engine/core/loop.h"
#include "engine/core/pending_calls.h"
#include "engine/core/routine_runner.h"
#include "engine/core/scene_object.h"
#include "engine/core/scene_roots.h"

namespace lordward {
namespace {

std::unordered_map<std::string, ComponentTypes::Make>& Types() {
    // Built at the first call, because components register during static initialisation, whose
    // order across .cpp files isn't fixed.
    static std::unordered_map<std::string, ComponentTypes::Make> types;
    return types;
}

}  // namespace

bool ComponentTypes::Register(const char* name, Make make) {
    bool isNew = Types().emplace(name, make).second;
    if (!isNew) Log::Error(std::string("two components are named ") + name);
    return isNew;
}

ComponentTypes::Make ComponentTypes::Find(const std::string& name) {
    auto found = Types().find(name);
    return found == Types().end() ? nullptr : found->second;
}

void Component::SetEnabled(bool enabled) {
    if (enabled_ == enabled) return;
    enabled_ = enabled;
    UpdateShown(owner_->IsActive());
}

void Component::Create() {
    if (created_) return;
    // Set before OnCreate runs, so that a nested activation doesn't create twice.
    created_ = true;
    failed_ = !Guard("OnCreate", [&] { OnCreate(); });
}

// Called again from inside a step, when that step changes the state: each call settles on the state of its
// moment.
void Component::UpdateShown(bool active) {
    if (active) Create();
    bool shown = active && enabled_ && owner_;
    if (shown == shown_) return;
    shown_ = shown;
    ++treeVersion;
    if (!shown) {
        // Switching off only the component keeps its routines; they stop when the object becomes
        // inactive.
        if (!active) StopAllRoutines();
        Guard("OnHide", [&] { OnHide(); });
        return;
    }
    Loop::AddToSteps(this);
    Guard("OnShow", [&] { OnShow(); });
}

void Component::End() {
    UpdateShown(false);
    // A disabled component is hidden already, so UpdateShown returned early and left its routines
    // running.
    StopAllRoutines();
    if (created_) Guard("OnDestroy", [&] { OnDestroy(); });
    owner_ = nullptr;
    Object::Retire(std::unique_ptr<Object>(this));
}

RoutineHandle Component::StartRoutine(Routine routine) {
    if (!owner_ || !owner_->IsActive()) {
        Log::Error("a routine can't start on an inactive object" + (owner_ ? ": " + owner_->Name() : ""));
        return {};
    }
    // Set before the start, since the routine's first part runs inside it and may call
    // StopAllRoutines.
    hasRoutines_ = true;
    return RoutineRunner::Start(Handle(), std::move(routine));
}

void Component::StopAllRoutines() {
    if (!hasRoutines_) return;
    hasRoutines_ = false;
    RoutineRunner::StopAllOf(Handle());
}

void Component::CallLater(Callback<void()> callback, float seconds, float period) {
    PendingCalls::Add(this, std::move(callback), seconds, period);
}

bool Component::IsCallPending(const Callback<void()>& callback) const {
    return PendingCalls::Has(this, callback);
}

void Component::CancelCall(const Callback<void()>& callback) { PendingCalls::Cancel(this, &callback); }

void Component::CancelAllCalls() { PendingCalls::Cancel(this, nullptr); }

}  // namespace lordward
