#pragma once

#include "ui/tips/loading_controller.h"

namespace lordward {

// The wait mask while the kit's payment windows are open. If the kit never answers, the player can go on
// after a while.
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
