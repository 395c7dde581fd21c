#pragma once

#include <chrono>
#include <cstddef>
#include <optional>
#include <string>

namespace lordward::server {

// Changes to the answers of one request code. The defaults change nothing.
struct Misbehaviour {
    std::chrono::milliseconds delay{0};
    bool held = false;                      // until Release() is called
    int copies = 1;                         // 0: never answered, 2: answered twice
    std::size_t piece = 0;                  // so many bytes at a time; 0: all of them
    std::optional<std::size_t> closeAfter;  // closes the connection after so many bytes of the answer
    std::string garbage;                    // sent in place of the answer and its line end
    int status = 0;                         // refused with this status; for table files the HTTP status
    int times = -1;                         // for so many requests; -1: until Behave()
};

}  // namespace lordward::server
