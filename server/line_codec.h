#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace lordward::server {

constexpr std::size_t longestLine = 1 << 20;
constexpr std::size_t longestText = 8 << 20;

// Encodes a text as one line: gzipped, then in base64. The line's end isn't part of it.
std::string EncodeLine(std::string_view text);

// Decodes such a line. Throws std::runtime_error if the line is damaged or its text too long.
std::string DecodeLine(std::string_view line);

// `size` random bytes in hexadecimal digits.
std::string RandomHex(std::size_t size);

std::string ToBase64(std::string_view bytes);

std::string ToHex(std::string_view bytes);

// MD5 in lower-case hexadecimal digits.
std::string Md5(std::string_view bytes);

}  // namespace lordward::server
