#pragma once

#include "items/cells/attribute_lines.h"

namespace lordward {

struct EquipInfo;

// Adds the bonuses of a piece's suit for more and more pieces; nothing for a piece without a suit.
void AddSuitLines(AttributeLines& lines, const EquipInfo& piece);

}  // namespace lordward
