#pragma once

#include <string>
#include <vector>

#include "ui/controls/tab_item.h"

namespace lordward {

// The tabs of a window, side by side or one below the other as its grid says. The callback gets the number of
// a tab that is chosen by a tap or by code.
//
//     tabs->Init({{"goods"}, {"heroes", "hero_1"}}, Bind<&ShopPanel::ShowPage>(this));
class TabStrip : public Component {
  public:
    struct Tab {
        std::string text;  // a text key
        std::string icon = "null";
        bool isOpen = true;      // a locked tab can't be chosen
        std::string title = "";  // in place of a key: a finished text, such as one of the server's
    };

    Ref<TabItem> tab;  // the original that all tabs are copied from
    Ref<Grid> grid;
    FIELDS(Component, tab, grid)

    static constexpr int none = -1;
    // Called when a locked tab is tapped, with its number.
    Callback<void(int)> onLocked;

    // Makes the tabs and chooses one of them at once, unless `chosen` is no tab's number.
    void Init(const std::vector<Tab>& tabs, Callback<void(int)> onChoose, int chosen = 0);
    void Choose(int number);
    int Chosen() const { return chosen_; }
    void SetOpen(int number, bool isOpen);
    void SetRed(int number, bool shown);
    // Shows a small gold dot on a tab: there is something new, but nothing to take.
    void SetNews(int number, bool shown);

  private:
    void SetDot(int number, const char* picture, bool shown);

    std::vector<Ref<TabItem>> tabs_;
    Callback<void(int)> onChoose_;
    int chosen_ = -1;
};

}  // namespace lordward
