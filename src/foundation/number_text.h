// How numbers are written and read throughout the client, whatever the device's locale.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace lordward {

// A number with at most 15 significant digits, 7 for a float: 0.5, 100, 1E-05, 1.23456789012346E+17.
std::string NumberText(double number);
std::string NumberText(float number);
void AppendNumber(std::string& text, double number);
void AppendNumber(std::string& text, float number);
void AppendNumber(std::string& text, std::int64_t number);

// A fixed number of decimals; a half is rounded away from zero.
std::string FixedText(double number, int decimals);

// A decimal integer with an optional sign and white space around it; none when the text is anything else or
// the value doesn't fit.
template <class Integer>
std::optional<Integer> ParseInteger(std::string_view text);

// A decimal number with an optional exponent and white space around it.
std::optional<double> ParseNumber(std::string_view text);

std::string_view TrimSpace(std::string_view text);

}  // namespace lordward
