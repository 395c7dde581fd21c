// Cuts a stream of bytes into lines, whatever pieces it arrives in.
#pragma once

#include <string>
#include <string_view>

namespace lordward {

class LineSplitter {
  public:
    static constexpr std::size_t longestLine = 4 << 20;

    // Calls back for every line that these bytes complete. A line that is too long is left out.
    template <class OnLine>
    void Add(std::string_view bytes, OnLine&& onLine) {
        while (!bytes.empty()) {
            const std::size_t end = bytes.find_first_of("\n\r");
            // "\r\n" ends one line, not two.
            if (end == 0 && bytes[0] == '\n' && endedWithReturn_) {
                endedWithReturn_ = false;
                bytes.remove_prefix(1);
                continue;
            }
            Keep(bytes.substr(0, end));
            if (end == std::string_view::npos) return;

            endedWithReturn_ = bytes[end] == '\r';
            bytes.remove_prefix(end + 1);
            if (!isTooLong_) onLine(std::string_view(line_));
            line_.clear();
            isTooLong_ = false;
        }
    }

    // Whether the last bytes were a part of a line whose end is still to come.
    bool IsWithinLine() const { return !line_.empty(); }

  private:
    void Keep(std::string_view part);

    std::string line_;
    bool isTooLong_ = false;
    bool endedWithReturn_ = false;
};

}  // namespace lordward
