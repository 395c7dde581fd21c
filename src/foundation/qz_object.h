#pragma once

#include <cstdint>

namespace lordward {

class Boxed;

// The number that is written in the text of any value; 0, with a log line, when there is none.
class QZObject {
  public:
    static int GetInt(const Boxed& value);
    static std::int64_t GetLong(const Boxed& value);
};

}  // namespace lordward
