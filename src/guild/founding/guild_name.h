// The price of a guild's name, and the names that are allowed.
#pragma once

#include <string>

namespace lordward {

// The text that tells how long a name may be: "(2-16 characters)"
std::string GuildNameLimits();
// Whether the name is allowed and can be paid. If not, the player is told why.
bool CanNameGuild(const std::string& name);
// Cuts a typed text to the length of the longest name.
std::string CutGuildName(const std::string& name);

class SceneObject;
// Shows the price on an object with a label and an icon.
void ShowGuildNamePrice(SceneObject* price);

}  // namespace lordward
