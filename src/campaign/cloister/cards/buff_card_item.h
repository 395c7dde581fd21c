#pragma once

#include "engine/core/callback.h"
#include "engine/ui/touch.h"
#include "engine/ui/widgets.h"

namespace lordward {

// A card in the tray: a tap uses it, a longer press shows its effect.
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
    bool isTrigger_ = false;  // this press has shown the tip
    double onPressTime_ = 0;
};

}  // namespace lordward
