#pragma once

namespace lordward {

// A hero as other players' records carry him.
struct IconData {
    int Id = 0;
    int Quality = 0;
    int Level = 0;
    int Start = 0;  // stars
};

}  // namespace lordward
