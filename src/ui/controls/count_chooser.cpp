#include "ui/controls/count_chooser.h"

#include <algorithm>

#include "foundation/qz_utility.h"

namespace lordward {

REGISTER_COMPONENT(CountChooser);

void CountChooser::OnCreate() {
    BindButton(lessBtn.Get(), -1);
    BindButton(moreBtn.Get(), 1);
    countInput->filter = [](Input*, char32_t typed) { return typed >= '0' && typed <= '9' ? typed : 0; };
    countInput->onChange.Add(Bind<&CountChooser::OnTyped>(this));
    countInput->onLeave.Add(Bind<&CountChooser::OnLeft>(this));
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

// What is typed counts at once: a price beside it is never that of another number.
void CountChooser::OnTyped() {
    if (countInput->IsSelected() && !countInput->Text().empty()) {
        SetCount(QZUtility::ParseStringToInt(countInput->Text()));
    }
}

void CountChooser::OnLeft() { SetCount(count_); }

void CountChooser::Init(int least, int most, Callback<void(int)> onChange) {
    least_ = least;
    most_ = std::max(least, most);
    onChange_ = std::move(onChange);
    SetCount(least);
}

void CountChooser::SetCount(int count) {
    count_ = std::clamp(count, least_, most_);
    countInput->SetText(std::to_string(count_));
    onChange_(count_);
}

}  // namespace lordward
