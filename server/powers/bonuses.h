#pragma once

#include "server/hero_growth.h"

namespace lordward::server {

// What the artifact that a hero wears adds: its attributes, its awake talents, its stars.
void AddArtifact(const World& world, const Json& player, const Json& hero, Attributes& sum);
// Talents raise skills, and an artifact made for the hero brings skills of its own. Tells whether any has
// changed.
bool TeachByArtifact(const World& world, const Json& player, Json& hero);

// What helps all heroes: the codes, both atlases, and the title of the mirror trial.
void AddCodes(const World& world, const Json& player, const Json& hero, Attributes& sum);
void AddAtlases(const World& world, const Json& player, const Json& hero, Attributes& sum);
void AddMirrorTitle(const World& world, const Json& player, const Json& hero, Attributes& sum);
// The lord's talents, but for those that strengthen his gate.
void AddTalents(const World& world, const Json& player, const Json& hero, Attributes& sum);
// What the lit stars of the atlases and his talents give to the lord himself.
void AddPowersOfLord(const World& world, const Json& player, Attributes& sum);
// The hallow of the hero's camp.
void AddHallow(const World& world, const Json& player, const Json& hero, Attributes& sum);

}  // namespace lordward::server
