#pragma once

namespace lordward {

// A hero in the records of other players.
struct IconData {
    int Id = 0;
    int Quality = 0;
    int Level = 0;
    int Start = 0;  // stars
};

}  // namespace lordward
