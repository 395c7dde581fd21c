#include "ui/controls/count_chooser.h"

#include <algorithm>

namespace lordward {

REGISTER_COMPONENT(CountChooser);

void CountChooser::OnCreate() {
    BindButton(lessBtn.Get(), -1);
    BindButton(moreBtn.Get(), 1);
    if (mostBtn) BindClick(mostBtn, Bind(this, [this] { SetCount(most_); }));
}

void CountChooser::BindButton(SceneObject* button, int step) {
    constexpr float untilRepeat = 0.4f, betweenSteps = 0.06f;
    TouchListener::Of(button).onPress = Bind(this, [this, step](SceneObject*, bool isDown) {
        CancelAllCalls();
        if (!isDown) return;
        step_ = step;
        Step();
        CallLater(Bind<&CountChooser::Step>(this), untilRepeat, betweenSteps);
    });
}

void CountChooser::Step() { SetCount(count_ + step_); }

void CountChooser::Init(int least, int most, Callback<void(int)> onChange) {
    least_ = least;
    most_ = std::max(least, most);
    onChange_ = std::move(onChange);
    SetCount(least);
}

void CountChooser::SetCount(int count) {
    count_ = std::clamp(count, least_, most_);
    countLab->SetText(std::to_string(count_));
    onChange_(count_);
}

}  // namespace lordward
