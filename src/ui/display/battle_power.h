// The battle power of a set of attributes: the sum of all values times their weights, less a base.
#pragma once

#include <map>

#include "config/value_lists.h"

namespace lordward::GameUtil {

// The base is taken off only for a hero.
int GetBattleSword(const std::map<int, float>& attributes, bool isHero);
int GetBattleSword(const std::map<int, int>& attributes);
int GetBattleSword(const BattlePropList& attributes);

}  // namespace lordward::GameUtil
