// What a guild's name costs, and which names there may be.
#pragma once

#include <string>

namespace lordward {

// "(2-16 characters)"
std::string GuildNameLimits();
// Tells what is wrong with the name, or missing for it.
bool CanNameGuild(const std::string& name);
// Cuts what is typed to the longest name.
std::string CutGuildName(const std::string& name);

class SceneObject;
// The price on an object with a label and an icon.
void ShowGuildNamePrice(SceneObject* price);

}  // namespace lordward
