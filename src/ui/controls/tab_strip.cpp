/*
 * Builds a row of tabs from copies of one template and keeps at most one chosen. A tap on a copy
 * comes back to Choose with the tab's number, which updates all the tabs and then calls the owner.
 */
#include "ui/controls/tab_strip.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"

namespace lordward {

REGISTER_COMPONENT(TabStrip);

void TabStrip::Init(const std::vector<Tab>& tabs, Callback<void(int)> onChoose, int chosen) {
    grid->Owner()->DestroyChildren(true);
    tabs_.clear();
    for (const Tab& row : tabs) {
        SceneObject* object = tab->Owner()->Copy(grid->Owner());
        object->SetActive(true);
        // Taken before the tab is added, so the first gets 0 and the id equals the index in tabs_.
        const int number = static_cast<int>(tabs_.size());
        const std::string text = row.text.empty() ? row.title : LanguageTool::GetText(row.text);
        tabs_.push_back(object->Get<TabItem>());
        tabs_.back()->Init(text, number, Bind<&TabStrip::Choose>(this), row.icon, row.isOpen);
    }
    grid->Reposition();
    onChoose_ = std::move(onChoose);
    // Forgets the earlier choice; otherwise choosing the same number again after a rebuild would
    // return early in Choose.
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

void TabStrip::SetOpen(int number, bool isOpen) {
    At(tabs_, number)->SetOpen(isOpen);
    // The tab's SetOpen only stores the flag; this redraws it.
    At(tabs_, number)->SetSelect(number == chosen_);
}

void TabStrip::SetRed(int number, bool shown) { SetDot(number, "red_dot", shown); }

void TabStrip::SetNews(int number, bool shown) { SetDot(number, "news_dot", shown); }

void TabStrip::SetDot(int number, const char* picture, bool shown) {
    auto* dot = At(tabs_, number)->redPoint->Get<Sprite>();
    dot->SetSprite(picture);
    dot->TakeNaturalSize();
    At(tabs_, number)->SetRed(shown);
}

}  // namespace lordward
