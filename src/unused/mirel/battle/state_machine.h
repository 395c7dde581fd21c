#pragma once

#include <map>
#include <memory>

#include "engine/core/boxed.h"

namespace lordward::Mirel::Battle {

class StateAction {
  public:
    virtual ~StateAction() = default;
    // Prepares for the entry.
    virtual void ResetData(const Params&) {}
    // Called once, at the first update after the entry.
    virtual void Activate() {}
    virtual void Process(float) {}
    virtual void UpdateProcess() {}
    virtual void End() {}

    // The same rules for a state that stands alone.
    void Update(float deltaTime) {
        if (!isActivate) Activate();
        isActivate = true;
        Process(deltaTime);
    }
    void Reset(const Params& param) {
        isActivate = false;
        ResetData(param);
    }
    void Terminate() {
        if (isActivate) End();
    }

  protected:
    bool isActivate = false;
};

class StateMachine {
  public:
    virtual ~StateMachine() = default;
    bool banStateChange = false;

    virtual void Update(float deltaTime) {
        if (StateAction* action = Current()) action->Update(deltaTime);
    }
    virtual void FrameUpdate() {
        if (StateAction* action = Current()) action->UpdateProcess();
    }

  protected:
    // Fills stateAction; called by the subclass.
    virtual void StateActionInit() = 0;

    // Does nothing when changes are banned or the new state is unknown.
    void UpdateState(int newState, const Params& param) {
        auto next = stateAction.find(newState);
        if (banStateChange || next == stateAction.end()) return;
        if (StateAction* action = Current()) action->Terminate();
        mLastState = mCurrentState;
        next->second->Reset(param);
        mCurrentState = newState;
    }

    static constexpr int noState = -99;
    std::map<int, std::unique_ptr<StateAction>> stateAction;
    int mLastState = noState;
    int mCurrentState = noState;

  private:
    StateAction* Current() const {
        auto found = stateAction.find(mCurrentState);
        return found == stateAction.end() ? nullptr : found->second.get();
    }
};

}  // namespace lordward::Mirel::Battle
