#pragma once

#include "game_config_artifact.pb.h"
#include "game_config_artifact_level.pb.h"
#include "game_config_artifact_quality.pb.h"
#include "server/requests/requests.h"

namespace lordward::server {

// The artifacts that a player owns, as clients read them. An artifact with a heroId is worn by that hero.
Json& Artifacts(Json& player);
// An artifact by its uuid; refuses the request if the player hasn't got it.
Json& Artifact(Json& player, const std::string& uuid);

ArtifactEntity ArtifactRow(const World& world, const Json& artifact);
ArtifactLevelEntity ArtifactLevel(const World& world, std::int64_t level);
ArtifactQualityEntity ArtifactQuality(const World& world, int quality);

// A new artifact with a random grade and random talents.
Json NewArtifact(World& world, int artifactId);
Json DrawTalents(World& world, int artifactId);
void SetTalents(const World& world, Json& artifact, const Json& ids);
// Sets the artifact's level, which also wakes its talents.
void SetLevel(const World& world, Json& artifact, std::int64_t level);

// The price of strengthening an artifact, or the yield of decomposing it, scaled by its quality and a level.
std::vector<Item> Scaled(const World& world, const Json& artifact, std::vector<Item> items,
                         std::int64_t level);

// Tells the client which artifacts are new, changed or gone.
void UpdateArtifacts(Reply& out, const Json& changed);
void RemoveArtifacts(Json& player, const Json& uuids, Reply& out);

}  // namespace lordward::server
