#pragma once

#include <cstdint>
#include <string>

namespace lordward {

// Something in the bag: a number of the same item, a piece of equipment, or an artifact.
struct ItemBase {
    int id = 0;  // id of the item's table row
    std::int64_t num = 0;
    bool isEquip = false;
    bool isArtifact = false;

    virtual ~ItemBase() = default;
    virtual int GetQuality() const = 0;
    virtual int GetBagType() const = 0;
    // For equipment and artifacts: their own id, and the hero who wears them.
    virtual std::string GetUuid() const = 0;
    virtual int GetUserId() const = 0;
};

}  // namespace lordward
