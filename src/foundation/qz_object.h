#pragma once

#include <cstdint>

namespace lordward {

class Boxed;

// Reads the number in a value's text; 0, with a log line, when there is none.
class QZObject {
  public:
    static int GetInt(const Boxed& value);
    static std::int64_t GetLong(const Boxed& value);
};

}  // namespace lordward
