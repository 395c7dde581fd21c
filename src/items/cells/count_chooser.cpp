/*
 * Keeps a count from 1 to most_; the buttons, typing and Init all pass through SetSell, which
 * limits the count, writes it into the field and reports it.
 */
#include "items/cells/count_chooser.h"

#include <algorithm>
#include <charconv>

#include "config/global_config.h"

namespace lordward {

REGISTER_COMPONENT(CountChooser);

void CountChooser::OnCreate() {
    // The buttons stop at a limit; a typed number doesn't.
    const auto quickly = [](std::int64_t count) {
        return std::min<std::int64_t>(count, GlobalConfig::Instance().Openlimitofoptionalbox);
    };
    BindClick(mReduceBtn, Bind(this, [this] { SetSell(count_ - 1); }));
    BindClick(mAddBtn, Bind(this, [this, quickly] { SetSell(quickly(count_ + 1)); }));
    BindClick(mMaxBtn, Bind(this, [this, quickly] { SetSell(quickly(most_)); }));
    mSellInput->onChange.Add(Bind<&CountChooser::OnType>(this));
    mSellInput->onLeave.Add(Bind<&CountChooser::ShowCount>(this));
}

void CountChooser::Init(std::int64_t most, SystemDelegate::VoidDelegate onChange) {
    most_ = most;
    onChange_ = std::move(onChange);
    SetSell(1);
}

void CountChooser::SetSell(std::int64_t count) {
    // The lower limit is applied last and wins: with most_ at 0, a count of 3 becomes 0, then 1.
    count_ = std::max<std::int64_t>(std::min(count, most_), 1);
    ShowCount();
    onChange_();
}

void CountChooser::ShowCount() { mSellInput->SetText(std::to_string(count_)); }

void CountChooser::OnType() {
    const std::string& text = mSellInput->Text();
    std::int64_t typed = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), typed);
    // Empty or partly numeric text is ignored until the field is left. Skipping an equal number
    // keeps SetSell's own writing from setting it off again.
    if (error == std::errc() && end == text.data() + text.size() && typed != count_) SetSell(typed);
}

}  // namespace lordward
