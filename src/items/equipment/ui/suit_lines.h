#pragma once

#include "items/cells/attribute_lines.h"

namespace lordward {

struct EquipInfo;

// What a piece's suit gives with more and more of its pieces; nothing for a piece without one.
void AddSuitLines(AttributeLines& lines, const EquipInfo& piece);

}  // namespace lordward
