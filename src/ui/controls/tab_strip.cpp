#include "ui/controls/tab_strip.h"

#include <algorithm>
#include <cctype>

#include "config/language_tool.h"
#include "engine/core/checked.h"

namespace lordward {

REGISTER_COMPONENT(TabStrip);

namespace {

// A text that is no key, such as one of the server's, stays as it is.
std::string TextOf(const std::string& key) {
    const std::string text = LanguageTool::GetText(key);
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };
    return std::ranges::equal(text, key, {}, lower, lower) ? key : text;
}

}  // namespace

void TabStrip::Init(const std::vector<Tab>& tabs, Callback<void(int)> onChoose, int chosen) {
    grid->Owner()->DestroyChildren(true);
    tabs_.clear();
    for (const Tab& row : tabs) {
        SceneObject* object = tab->Owner()->Copy(grid->Owner());
        object->SetActive(true);
        const int number = static_cast<int>(tabs_.size());
        tabs_.push_back(object->Get<TabItem>());
        tabs_.back()->Init(TextOf(row.text), number, Bind<&TabStrip::Choose>(this), row.icon, row.isOpen);
    }
    grid->Reposition();
    onChoose_ = std::move(onChoose);
    chosen_ = none;
    if (chosen != none) Choose(chosen);
}

void TabStrip::Choose(int number) {
    if (number == chosen_) return;
    if (!At(tabs_, number)->IsOpen()) return onLocked(number);
    chosen_ = number;
    for (const auto& item : tabs_) item->SetSelect(item->TabId() == number);
    onChoose_(number);
}

void TabStrip::SetRed(int number, bool shown) { At(tabs_, number)->SetRed(shown); }

}  // namespace lordward
