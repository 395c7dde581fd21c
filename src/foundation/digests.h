// Digests and Base64. Bytes are held in strings.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace lordward {

class Md5Sum {
  public:
    // 32 lower-case hexadecimal digits.
    static std::string Encode(std::string_view bytes);
    static int GetMD5StrSize() { return 32; }
};

std::string EncodeBase64(std::string_view bytes);
// None when the text isn't Base64.
std::optional<std::string> DecodeBase64(std::string_view text);

}  // namespace lordward
