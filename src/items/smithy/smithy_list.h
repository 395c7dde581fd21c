#pragma once

#include <string>
#include <vector>

#include "items/smithy/smithy_equip_item.h"

namespace lordward {

// What a tab of the smithy lists, by the ids of the pieces or artifacts.
std::vector<std::string> GetSmithyList(SmithyFunctionType tab);

// None when it is gone.
const ItemBase* FindSmithyEntry(SmithyFunctionType tab, const std::string& uuid);

}  // namespace lordward
