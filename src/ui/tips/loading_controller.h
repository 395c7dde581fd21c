// The wait mask, which takes the player's taps while a request is under way. Requests that overlap share it:
// the mask goes when the last one has its answer. For the first half second it can't be seen.
#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

class LoadingController : public Component {
  public:
    static constexpr const char* PATH = "LoadingPanel";

    float lazyShowTime = 0.5f;
    FIELDS(Component, lazyShowTime)

    static void LoadingMaskAdd();
    static void LoadingMaskReduce();
    // Removes the mask, even if requests are still under way.
    static void End();
    static bool IsShown() { return instance_ != nullptr; }

    void OnStart() override;
    void OnFrame() override;

  protected:
    float curTime_ = 0;  // since the mask came
    int count_ = 0;

  private:
    static inline Ref<LoadingController> instance_;

    Ref<Panel> panel_;
    float originAlpha_ = 1;
};

}  // namespace lordward
