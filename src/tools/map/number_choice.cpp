/*
 * Lets a popup list of texts serve as a choice among numbers. Choose builds the text just as Fill
 * did, so both need the same textKey, and Chosen reads the number back out of the text.
 */
#include "tools/map/number_choice.h"

#include "config/language_tool.h"
#include "foundation/number_text.h"

namespace lordward {

void NumberChoice::Fill(PopupList& list, const std::vector<int>& numbers, std::string_view textKey) {
    std::vector<std::string> items;
    for (int number : numbers) items.push_back(LanguageTool::GetText(textKey, number));
    list.SetItems(std::move(items));
}

void NumberChoice::Choose(PopupList& list, int number, std::string_view textKey) {
    list.SetValue(LanguageTool::GetText(textKey, number));
}

int NumberChoice::Chosen(const PopupList& list) {
    constexpr std::string_view digits = "0123456789";
    const std::string_view text = list.Value();
    // Takes the first run of digits: "Path 12" gives begin 5, end 7 and so 12. The text around the
    // number must have no digit before it. Without digits, min turns npos into the size, and the
    // empty part gives 0.
    const std::size_t begin = std::min(text.find_first_of(digits), text.size());
    const std::size_t end = std::min(text.find_first_not_of(digits, begin), text.size());
    return ParseInteger<int>(text.substr(begin, end - begin)).value_or(0);
}

}  // namespace lordward
