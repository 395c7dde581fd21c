#pragma once

#include "server/hero_growth.h"

namespace lordward::server {

// Adds the bonuses of the artifact that a hero wears: its attributes, its awake talents, its stars.
void AddArtifact(const World& world, const Json& player, const Json& hero, Attributes& sum);
// Applies the artifact's effect on the hero's skills: talents raise their levels, and an artifact made for
// the hero brings skills of its own. Returns whether a skill has changed.
bool TeachByArtifact(const World& world, const Json& player, Json& hero);

// Add the bonuses that help all heroes: those of the codes, of both atlases, and of the title of the mirror
// trial.
void AddCodes(const World& world, const Json& player, const Json& hero, Attributes& sum);
void AddAtlases(const World& world, const Json& player, const Json& hero, Attributes& sum);
void AddMirrorTitle(const World& world, const Json& player, const Json& hero, Attributes& sum);
// Adds the bonuses of the lord's talents, but for those that strengthen the lord's gate.
void AddTalents(const World& world, const Json& player, const Json& hero, Attributes& sum);
// Adds what the atlases' lit stars and the lord's talents give to the lord itself.
void AddPowersOfLord(const World& world, const Json& player, Attributes& sum);
// Adds the bonuses of the hallow of the hero's camp.
void AddHallow(const World& world, const Json& player, const Json& hero, Attributes& sum);

}  // namespace lordward::server
