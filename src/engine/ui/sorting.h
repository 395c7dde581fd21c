// The order in which grids and tables lay out their children.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/core/callback.h"

namespace lordward {

class SceneObject;

enum class Sorting { AsAdded, ByName, ByX, ByY, Custom };
inline constexpr std::string_view sortingNames[] = {"as-added", "by-name", "by-x", "by-y", "custom"};
constexpr std::span<const std::string_view> NamesOf(Sorting) { return sortingNames; }

// Tells whether the first comes before the second.
using ComesBefore = Callback<bool(const SceneObject*, const SceneObject*)>;

// Numbers inside names count as numbers: "item_9" comes before "item_10".
bool NameComesBefore(std::string_view a, std::string_view b);

// The children of an object in the order that `sorting` names.
std::vector<SceneObject*> SortedChildren(const SceneObject* parent, Sorting sorting,
                                         const ComesBefore& custom, bool withHidden);

}  // namespace lordward
