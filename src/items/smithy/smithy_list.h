#pragma once

#include <string>
#include <vector>

#include "items/smithy/smithy_equip_item.h"

namespace lordward {

// The entries of a smithy's tab, by the ids of the pieces or artifacts.
std::vector<std::string> GetSmithyList(SmithyFunctionType tab);

// None when the piece or artifact is gone.
const ItemBase* FindSmithyEntry(SmithyFunctionType tab, const std::string& uuid);

}  // namespace lordward
