/*
 * Polls a condition on each Update until it holds, runs a callback that one time, and then answers
 * true without asking the condition again until ResetData arms it anew.
 */
#pragma once

#include "unused/mirel/tools/mirel_utility.h"

namespace lordward::Mirel::Tools {

// Calls back once, when a condition first holds.
class TrigerInUpdate {
  public:
    TrigerInUpdate(MirelUtility::BoolDelegate<> checker, MirelUtility::VoidDelegate<> callBack) {
        ResetData(std::move(checker), std::move(callBack));
    }
    void ResetData(MirelUtility::BoolDelegate<> checker, MirelUtility::VoidDelegate<> callBack) {
        checker_ = std::move(checker);
        callBack_ = std::move(callBack);
        ResetData();
    }
    void ResetData() { isTriged_ = false; }

    // Whether it has called back.
    bool Update() {
        if (isTriged_ || !checker_()) return isTriged_;
        // Set before the callback, so that an Update from within it doesn't call back again, and a
        // ResetData() from within it isn't undone.
        isTriged_ = true;
        callBack_();
        return true;
    }

  private:
    MirelUtility::BoolDelegate<> checker_;
    MirelUtility::VoidDelegate<> callBack_;
    bool isTriged_ = false;
};

}  // namespace lordward::Mirel::Tools
