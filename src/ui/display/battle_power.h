// The battle power of a set of attributes: each times its weight, less a base.
#pragma once

#include <map>

#include "config/value_lists.h"

namespace lordward::GameUtil {

// Of a hero the base is taken off.
int GetBattleSword(const std::map<int, float>& attributes, bool isHero);
int GetBattleSword(const std::map<int, int>& attributes);
int GetBattleSword(const BattlePropList& attributes);

}  // namespace lordward::GameUtil
