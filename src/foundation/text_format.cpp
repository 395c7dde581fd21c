/*
 * Fills placeholders in one pass over the format. FormatTextList copies plain characters and hands
 * the style of each placeholder to its argument's AppendTo, which appends to the same string.
 * Errors end in Refuse, which throws, so a half-built text never reaches the caller.
 */
#include "foundation/text_format.h"

#include <charconv>
#include <stdexcept>

#include "foundation/number_text.h"

namespace lordward {
namespace {

[[noreturn]] void Refuse(std::string_view format) {
    throw std::runtime_error("malformed text format: " + std::string(format));
}

// Commas are counted back from the point: "-1234567.89" becomes "-1,234,567.89". The bound on
// first keeps a comma from following the sign.
void AppendGrouped(std::string& text, const std::string& number) {
    std::size_t first = number[0] == '-' ? 1 : 0;
    std::size_t end = std::min(number.find('.'), number.size());
    for (std::size_t i = 0; i < number.size(); ++i) {
        if (i > first && i < end && (end - i) % 3 == 0) text += ',';
        text += number[i];
    }
}

// Only digits before the point count, and zeros go after the sign: "-5" with 3 digits gives
// "-005". Longer numbers aren't cut.
void AppendPadded(std::string& text, const std::string& number, std::size_t digits) {
    bool isNegative = number[0] == '-';
    std::size_t written = std::min(number.find('.'), number.size()) - isNegative;
    if (isNegative) text += '-';
    if (written < digits) text.append(digits - written, '0');
    text.append(number, isNegative);
}

}  // namespace

void TextArgument::AppendInteger(std::string& text, char format, int digits) const {
    if (format == 'D') return AppendPadded(text, std::to_string(integer_), static_cast<std::size_t>(digits));
    auto bits = static_cast<std::uint64_t>(integer_);
    // Negative numbers that fit 32 bits get at most 8 hexadecimal digits: -1 gives ffffffff.
    if (integer_ < 0 && integer_ >= INT32_MIN) bits = static_cast<std::uint32_t>(integer_);
    // Enough for 64 bits at 4 bits a digit.
    char buffer[16];
    std::string hex(buffer, std::to_chars(buffer, buffer + sizeof buffer, bits, 16).ptr);
    for (char& c : hex) {
        if (format == 'X' && c >= 'a') c -= 'a' - 'A';
    }
    AppendPadded(text, hex, static_cast<std::size_t>(digits));
}

void TextArgument::AppendTo(std::string& text, std::string_view format) const {
    // Checked before the kind, so that a text "1" counts as one too.
    if (format == "s" || format == "es") {
        const bool isOne = kind_ == Text ? text_ == "1" : kind_ == Integer ? integer_ == 1 : number_ == 1;
        if (!isOne) text += format;
        return;
    }
    // 8 tenths of the price give 100 - 80 = 20.
    if (format == "off") return AppendNumber(text, 100 - 10 * integer_);
    if (kind_ == Text) {
        text += text_;
        return;
    }
    if (format.empty()) {
        if (kind_ == Integer) return AppendNumber(text, integer_);
        return kind_ == Float ? AppendNumber(text, static_cast<float>(number_)) : AppendNumber(text, number_);
    }
    double number = kind_ == Integer ? static_cast<double>(integer_) : number_;
    // "00.00" has point 2 and 2 decimals, so 3.5 becomes "03.50".
    if (format.find_first_not_of("0.") == std::string_view::npos) {
        std::size_t point = std::min(format.find('.'), format.size());
        int decimals = point == format.size() ? 0 : static_cast<int>(format.size() - point - 1);
        return AppendPadded(text, FixedText(number, decimals), point);
    }
    auto digits = ParseInteger<int>(format.substr(1));
    // A letter alone is allowed; the defaults below then apply.
    if (format.size() > 1 && (!digits || *digits < 0 || *digits > 99)) Refuse(format);
    switch (format[0]) {
        case 'D':
        case 'X':
        case 'x':
            if (kind_ != Integer) Refuse(format);
            return AppendInteger(text, format[0], digits.value_or(0));
        case 'N':
            return AppendGrouped(text, FixedText(number, digits.value_or(2)));
        case 'F':
            text += FixedText(number, digits.value_or(2));
            return;
        default:
            Refuse(format);
    }
}

std::string FormatTextList(std::string_view format, const TextArgument* arguments, std::size_t count) {
    std::string text;
    text.reserve(format.size() + 16);
    for (std::size_t i = 0; i < format.size(); ++i) {
        char c = format[i];
        if (c != '{' && c != '}') {
            text += c;
            continue;
        }
        // Doubled braces are handled before placeholders: "{{0}}" gives "{0}".
        if (i + 1 < format.size() && format[i + 1] == c) {
            text += c;
            ++i;
            continue;
        }
        std::size_t end = format.find('}', i);
        if (c == '}' || end == std::string_view::npos) Refuse(format);
        std::string_view placeholder = format.substr(i + 1, end - i - 1);
        // For "1:D2" the index is 1 and the style "D2". Without a colon, the bounds with min leave
        // the style empty.
        std::size_t colon = std::min(placeholder.find(':'), placeholder.size());
        auto index = ParseInteger<std::uint64_t>(placeholder.substr(0, colon));
        if (!index || *index >= count) Refuse(format);
        std::string_view style = placeholder.substr(std::min(colon + 1, placeholder.size()));
        arguments[*index].AppendTo(text, style);
        // The loop's own step then passes the closing brace.
        i = end;
    }
    return text;
}

}  // namespace lordward
