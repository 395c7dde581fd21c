#pragma once

#include <cstdint>
#include <string>

namespace lordward {

// What lies in the bag: an item of which there are so many, a piece of equipment, or an artifact.
struct ItemBase {
    int id = 0;  // of its item row
    std::int64_t num = 0;
    bool isEquip = false;
    bool isArtifact = false;

    virtual ~ItemBase() = default;
    virtual int GetQuality() const = 0;
    virtual int GetBagType() const = 0;
    // Of equipment and artifacts: their own id, and the hero who wears them.
    virtual std::string GetUuid() const = 0;
    virtual int GetUserId() const = 0;
};

}  // namespace lordward
