#pragma once

#include "ui/tips/loading_controller.h"

namespace lordward {

// The mask while the kit's own payment windows are busy. A kit that has gone silent doesn't hold the player
// for good: after a while he may go on.
class PayLoadingController : public LoadingController {
  public:
    static constexpr const char* PATH = "PayLoadingPanel";

    float patience = 15;
    Ref<SceneObject> waitObj, goOnObj, goOnBtn;
    FIELDS(LoadingController, patience, waitObj, goOnObj, goOnBtn)

    static void LoadingMaskAdd();
    static void LoadingMaskReduce();
    static bool IsShown() { return instance_ != nullptr; }

    void OnStart() override;
    void OnFrame() override;

  private:
    static void GoOn();

    static inline Ref<PayLoadingController> instance_;
};

}  // namespace lordward
