// How texts travel in the lines of both channels: gzipped, then in Base64.
#pragma once

#include <string>
#include <string_view>

namespace lordward {

class ZipUtility {
  public:
    // The longest text that a received line may unpack to. A longer one raises an error.
    static constexpr std::size_t longestText = 16 << 20;

    static std::string Zip(std::string_view text);
    static std::string UnZip(std::string_view line);
};

}  // namespace lordward
