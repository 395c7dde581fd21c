#pragma once

#include "engine/core/callback.h"
#include "engine/ui/touch.h"
#include "engine/ui/widgets.h"

namespace lordward {

// A card in the tray: a tap uses it, a longer press tells what it does.
class BuffCardItem : public Touchable {
  public:
    Ref<Sprite> cardIcon;
    FIELDS(Touchable, cardIcon)

    Callback<void()> useCallBack;
    Callback<void(bool show)> showCallBack;

    void InitItem(int id);

    void OnPress(bool down) override;
    void OnFrame() override;

  private:
    bool isPress_ = false;
    bool isTrigger_ = false;  // this press shows the tip
    double onPressTime_ = 0;
};

}  // namespace lordward
