/*
 * Turns numbers into text and back through std::to_chars and std::from_chars, which take no notice
 * of the locale. Writers append to the caller's string, and the NumberText functions wrap them
 * around a fresh one. Readers trim white space, drop one leading plus and then demand that the
 * parse use up the rest, so "12a" gives none rather than 12.
 */
#include "foundation/number_text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>

namespace lordward {
namespace {

template <class Number>
void AppendGeneral(std::string& text, Number number, int digits) {
    // Long enough for the longest result, such as "-1.23456789012345e-308" with 22 characters.
    char buffer[32];
    number += 0;  // a negative zero has no sign
    char* end = std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::general, digits).ptr;
    for (char* c = buffer; c != end; ++c) {
        if (*c == 'e') *c = 'E';
    }
    text.append(buffer, end);
}

// std::from_chars takes a minus but no plus. "+5" becomes "5", while "+-5" and a lone "+" stay as
// they are and so fail to parse; without the second test "+-5" would be read as -5.
std::string_view WithoutPlus(std::string_view text) {
    bool hasPlus = text.size() > 1 && text[0] == '+' && text[1] != '-';
    return hasPlus ? text.substr(1) : text;
}

}  // namespace

void AppendNumber(std::string& text, double number) { AppendGeneral(text, number, 15); }
void AppendNumber(std::string& text, float number) { AppendGeneral(text, number, 7); }

void AppendNumber(std::string& text, std::int64_t number) {
    char buffer[24];
    text.append(buffer, std::to_chars(buffer, buffer + sizeof buffer, number).ptr);
}

std::string NumberText(double number) {
    std::string text;
    AppendNumber(text, number);
    return text;
}

std::string NumberText(float number) {
    std::string text;
    AppendNumber(text, number);
    return text;
}

std::string FixedText(double number, int decimals) {
    decimals = std::clamp(decimals, 0, 15);
    double scale = std::pow(10.0, decimals);
    double scaled = number * scale;
    // std::round settles halves before to_chars does, as that would write 2.5 with no decimals as
    // "2". Example: 0.125 with 2 decimals is scaled to 12.5, rounded to 13 and written "0.13".
    // Adding 0 takes the sign from a negative zero, so -0.001 gives "0.00". Scaled values of 1e15
    // or more skip this step.
    if (std::abs(scaled) < 1e15) number = std::round(scaled) / scale + 0;
    // The largest double has 309 digits before the point; with a sign, the point and 15 decimals
    // that makes 326 characters.
    char buffer[400];
    return {buffer,
            std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::fixed, decimals).ptr};
}

std::string_view TrimSpace(std::string_view text) {
    constexpr std::string_view space = " \t\n\v\f\r";
    std::size_t first = text.find_first_not_of(space);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(space) - first + 1);
}

template <class Integer>
std::optional<Integer> ParseInteger(std::string_view text) {
    text = WithoutPlus(TrimSpace(text));
    Integer value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Empty text fails here too, and so does a minus sign when Integer is unsigned.
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return value;
}
// The template's body is in this file, so other files can link only to the types instantiated
// here.
template std::optional<int> ParseInteger(std::string_view);
template std::optional<std::int64_t> ParseInteger(std::string_view);
template std::optional<std::uint64_t> ParseInteger(std::string_view);

std::optional<double> ParseNumber(std::string_view text) {
    text = WithoutPlus(TrimSpace(text));
    double value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // An out-of-range number still matches to its end, so it passes this test and is settled
    // below.
    if (end != text.data() + text.size() || error == std::errc::invalid_argument) return {};
    if (error == std::errc::result_out_of_range) {
        // A number that is too small is read as zero, one that is too large as none.
        value = std::strtod(std::string(text).c_str(), nullptr);
    }
    // The library also reads the names of infinity, which are no numbers here.
    if (!std::isfinite(value)) return {};
    return value;
}

}  // namespace lordward
