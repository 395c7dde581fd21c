#pragma once

#include "game_config_artifact.pb.h"
#include "game_config_artifact_level.pb.h"
#include "game_config_artifact_quality.pb.h"
#include "server/requests/requests.h"

namespace lordward::server {

// The artifacts that a player owns, as clients read them. One with a heroId is worn.
Json& Artifacts(Json& player);
// By its uuid; refuses the request where there is none.
Json& Artifact(Json& player, const std::string& uuid);

ArtifactEntity ArtifactRow(const World& world, const Json& artifact);
ArtifactLevelEntity ArtifactLevel(const World& world, std::int64_t level);
ArtifactQualityEntity ArtifactQuality(const World& world, int quality);

// A new one with a grade and talents by chance.
Json NewArtifact(World& world, int artifactId);
Json DrawTalents(World& world, int artifactId);
void SetTalents(const World& world, Json& artifact, const Json& ids);
// Talents wake with the level.
void SetLevel(const World& world, Json& artifact, std::int64_t level);

// What strengthening costs and decomposing brings, by the artifact's quality and a level.
std::vector<Item> Scaled(const World& world, const Json& artifact, std::vector<Item> items,
                         std::int64_t level);

// Tells the client of artifacts that are new or have changed, and of those that are gone.
void UpdateArtifacts(Reply& out, const Json& changed);
void RemoveArtifacts(Json& player, const Json& uuids, Reply& out);

}  // namespace lordward::server
