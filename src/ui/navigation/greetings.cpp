// The windows that greet the player on the main screen.
#include <algorithm>
#include <iterator>

#include "config/global_config.h"
#include "engine/core/checked.h"
#include "ui/hooks.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

namespace {

template <class Queue>
void MoveAll(Queue& from, Queue& to) {
    std::move(from.begin(), from.end(), std::back_inserter(to));
    from.clear();
}

}  // namespace

bool GotoFucManager::RegisterGreeting(Greeting greeting, std::function<bool()> show) {
    Registered().greetings[greeting] = std::move(show);
    return true;
}

void GotoFucManager::Show(Greeting greeting) {
    const auto* show = Find(Registered().greetings, greeting);
    // A greeting that is missing or has nothing to show passes the turn on, so one DequeueFunc
    // call can run through several entries until one shows something.
    if (!show || !(*show)()) DequeueFunc();
}

void GotoFucManager::DequeueFunc() {
    if (mActionQueue_.empty()) return;
    // Taken out of the queue before it runs, because the action may call DequeueFunc itself.
    Action action = std::move(mActionQueue_.front());
    mActionQueue_.pop_front();
    action();
}

void GotoFucManager::OverQueue() { MoveAll(mActionQueue_, mTempQueue_); }

// What was put off goes behind what is waiting now: with c waiting and x, a, b put off, the order
// becomes c, x, a, b.
void GotoFucManager::DoTempQueue() { MoveAll(mTempQueue_, mActionQueue_); }

bool GotoFucManager::HasReachedRecharge() {
    return uiHooks.playerLevel() >= GlobalConfig::Instance().rechageShowLevel;
}

void GotoFucManager::ADDQueue() {
    if (HasReachedRecharge()) EnqueueFunc(Bind<&GotoFucManager::ShowFirstRechange>(this));
}

void GotoFucManager::ShowFirstRechange() {
    // Tested again when its turn comes, since the tutorial may be running by then even though
    // ADDQueue accepted the entry.
    if (HasReachedRecharge() && !uiHooks.isGuiding()) {
        Show(Greeting::FirstRecharge);
    } else {
        DequeueFunc();
    }
}

void GotoFucManager::AddPrivilegeQueue() {
    if (uiHooks.hasPrivilegeGift()) ToFirst(Bind<&GotoFucManager::ShowPrivilege>(this));
}

}  // namespace lordward
