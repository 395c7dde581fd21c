/*
 * Keeps a number between a least and a most, and shows it in a label, a text field or both. The
 * buttons go through SetCount and typing goes through OnType; both report to the callback from
 * Init. Leaving the field writes the counted number into it.
 */
#include "ui/controls/count_chooser.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "ui/controls/held_button.h"

namespace lordward {

REGISTER_COMPONENT(CountChooser);

void CountChooser::OnCreate() {
    HeldButton::Listen(lessBtn.Get(), Bind(this, [this] { Step(-1); }));
    HeldButton::Listen(moreBtn.Get(), Bind(this, [this] { Step(1); }));
    if (mostBtn) BindClick(mostBtn, Bind(this, [this] { SetCount(std::min(most_, ButtonLimit())); }));
    if (!countInput) return;
    countInput->filter = [](Input*, char32_t typed) { return typed >= U'0' && typed <= U'9' ? typed : 0; };
    countInput->onChange.Add(Bind<&CountChooser::OnType>(this));
    countInput->onLeave.Add(Bind<&CountChooser::ShowCount>(this));
}

// A count above the button limit isn't pulled down by the plus button: with a limit of 50, a count
// of 80 stays 80, and minus gives 79.
void CountChooser::Step(int step) { SetCount(std::min(count_ + step, std::max(count_, ButtonLimit()))); }

void CountChooser::Init(int least, int most, Callback<void(int)> onChange, int chosen) {
    least_ = least;
    // If most is below least, least wins, which keeps the range valid for std::clamp.
    most_ = std::max(least, most);
    onChange_ = std::move(onChange);
    SetCount(chosen);
}

void CountChooser::SetMost(int most) {
    most_ = std::max(least_, most);
    if (count_ > most_) SetCount(most_);
}

void CountChooser::SetCount(int count) {
    count_ = std::clamp(count, least_, most_);
    // The typed text stays as long as it stands for the chosen number.
    const bool isTyping = countInput && countInput->IsSelected();
    if (!isTyping || std::max(Typed().value_or(least_), least_) != count_) ShowCount();
    onChange_(count_);
}

void CountChooser::ShowCount() {
    const std::string text = std::to_string(count_);
    if (countLab) countLab->SetText(text);
    if (countInput) countInput->SetText(text);
}

std::optional<int> CountChooser::Typed() const {
    const std::string& text = countInput->Text();
    if (text.empty()) return least_;
    const char* end = text.data() + text.size();
    int typed = 0;
    const auto read = std::from_chars(text.data(), end, typed);
    // Empty when the digits don't fit an int or something else follows them.
    return read.ec == std::errc() && read.ptr == end ? std::optional(typed) : std::nullopt;
}

// A number that is too small may be the beginning of a larger one: it stays until the player leaves the
// field.
void CountChooser::OnType() {
    const std::optional<int> typed = Typed();
    if (!typed) return;
    // SetCount cuts the number and rewrites the text, as the typed one no longer stands for the
    // count.
    if (*typed > most_) return SetCount(*typed);
    const int count = std::max(*typed, least_);
    // Stores the new count and compares it with the old one: typing "5" with a least of 10 and a
    // count of 10 reports nothing.
    if (count != std::exchange(count_, count)) onChange_(count_);
}

}  // namespace lordward
