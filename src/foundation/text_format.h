// Texts with numbered placeholders: FormatText("{0}: {1:D2}", name, minutes). After the colon: D2 pads with
// zeros, X2 is hexadecimal, N1 groups thousands, F1 doesn't; 0.00 gives the least digits and the decimals; s
// and es end a word that is counted: "{0} day{0:s}" makes "1 day" and "2 days"; off turns tenths of a price
// into the percentage that is saved. "{{" and "}}" are braces.
#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

namespace lordward {

// A value that is put into a text. It is held only during the call.
class TextArgument {
  public:
    TextArgument(bool value) : TextArgument(value ? "True" : "False") {}
    TextArgument(std::integral auto value) : kind_(Integer), integer_(static_cast<std::int64_t>(value)) {}
    TextArgument(float value) : kind_(Float), number_(value) {}
    TextArgument(double value) : kind_(Double), number_(value) {}
    TextArgument(const char* text) : text_(text ? text : "") {}
    TextArgument(std::string_view text) : text_(text) {}
    TextArgument(const std::string& text) : text_(text) {}

    void AppendTo(std::string& text, std::string_view format) const;

  private:
    enum Kind : char { Text, Integer, Float, Double };
    void AppendInteger(std::string& text, char format, int digits) const;

    Kind kind_ = Text;
    std::int64_t integer_ = 0;
    double number_ = 0;
    std::string_view text_;
};

// Raises an error for a malformed text, or a placeholder without its value.
std::string FormatTextList(std::string_view format, const TextArgument* arguments, std::size_t count);

template <class... Args>
std::string FormatText(std::string_view format, const Args&... args) {
    std::initializer_list<TextArgument> list = {TextArgument(args)...};
    return FormatTextList(format, list.begin(), list.size());
}

}  // namespace lordward
