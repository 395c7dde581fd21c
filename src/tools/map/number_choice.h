#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/popup_list.h"

namespace lordward {

// A choice among numbers, each shown in a text such as "Path {0}".
class NumberChoice {
  public:
    // Offers other numbers; none of them is chosen yet.
    static void Fill(PopupList& list, const std::vector<int>& numbers, std::string_view textKey);
    static void Choose(PopupList& list, int number, std::string_view textKey);
    // The chosen number; 0 while there is none.
    static int Chosen(const PopupList& list);
};

}  // namespace lordward
