#pragma once

#include "engine/ui/label.h"
#include "foundation/system_delegate.h"

namespace lordward {

// The seconds that a hero may still fight, over the hero's head.
class CountDownWnd : public Component {
  public:
    Ref<Label> countDownLab;
    FIELDS(Component, countDownLab)

    void Init(int seconds, SystemDelegate::VoidDelegate callBack);

  private:
    void CountDown();

    int time_ = 0;
    SystemDelegate::VoidDelegate callBack_;
};

// A short text over a hero's head.
class ContentWnd : public Component {
  public:
    Ref<Label> contentLab;
    FIELDS(Component, contentLab)

    void Init(const std::string& text) { contentLab->SetText(text); }
};

}  // namespace lordward
