/*
 * Creates a player's artifacts, stored as JSON in his record, and keeps their talents in step with
 * their level. A new artifact draws its grade and talents by the rates in the tables. SetTalents
 * and SetLevel both end in the same activation step, so changes of either kind should go through
 * them rather than write the fields. The remaining functions look up rows, scale items and tell
 * the client of changes.
 */
#include "server/powers/artifacts.h"

#include <algorithm>
#include <numeric>

#include "game_config_artifact_grade.pb.h"
#include "game_config_artifact_talent.pb.h"
#include "net/codes/powers.h"
#include "server/line_codec.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int firstMaxLevel = 10;

// Draws a row: its chance is its `rate` out of the sum of all rates.
template <class List>
auto DrawByRate(World& world, List& rows) {
    const auto add = [](std::int64_t sum, const auto& row) { return sum + row.rate(); };
    std::int64_t rest = world.Draw(1, std::accumulate(rows.begin(), rows.end(), std::int64_t{0}, add));
    // Takes off each rate until nothing is left: with rates of 50, 30 and 20, a draw of 60 leaves
    // 10 after the first row and ends at the second. A row with rate 0 is never chosen.
    return std::find_if(rows.begin(), rows.end(), [&](const auto& row) { return (rest -= row.rate()) <= 0; });
}

}  // namespace

Json& Artifacts(Json& player) {
    Json& artifacts = player["artifacts"];
    // A player without artifacts gets an empty array here, so callers can loop over it or add to
    // it.
    if (artifacts.is_null()) artifacts = Json::array();
    return artifacts;
}

// An unknown uuid refuses the request, so callers needn't check the result. The reference points
// into the player's array and doesn't outlast a removal from it.
Json& Artifact(Json& player, const std::string& uuid) {
    for (Json& artifact : Artifacts(player)) {
        if (artifact["uuid"] == uuid) return artifact;
    }
    throw Refusal{BadRequest};
}

ArtifactEntity ArtifactRow(const World& world, const Json& artifact) {
    return Row<GameConfigArtifact>(world,
                                   [&](const auto& row) { return row.id() == artifact["artifactId"]; });
}

ArtifactLevelEntity ArtifactLevel(const World& world, std::int64_t level) {
    return Row<GameConfigArtifactLevel>(world, [&](const auto& row) { return row.level() == level; });
}

ArtifactQualityEntity ArtifactQuality(const World& world, int quality) {
    return Row<GameConfigArtifactQuality>(world, [&](const auto& row) { return row.quality() == quality; });
}

Json DrawTalents(World& world, int artifactId) {
    const int count =
        ArtifactQuality(world, ArtifactRow(world, {{"artifactId", artifactId}}).quality()).talentcount();
    // A copy on purpose: the rows drawn are erased from it, and the shared table must stay whole.
    auto rows = Rows<GameConfigArtifactTalent>(world);
    auto& left = *rows.mutable_root();
    Json talents = Json::array();
    while (!left.empty() && talents.size() < static_cast<std::size_t>(count)) {
        const auto talent = DrawByRate(world, left);
        talents.push_back(talent->id());
        // No talent comes twice, and the rates left make up the new sum: once 30 of 50, 30 and 20
        // is gone, the first has 50 chances in 70. The id has to be read before this.
        left.erase(talent);
    }
    return talents;
}

Json NewArtifact(World& world, int artifactId) {
    const auto& grades = Rows<GameConfigArtifactGrade>(world);
    Json artifact = {{"uuid", RandomHex(12)},
                     {"artifactId", artifactId},
                     {"heroId", 0},
                     {"maxLevel", firstMaxLevel},
                     {"starLevel", 0},
                     {"grade", DrawByRate(world, grades.root())->grade()},
                     {"level", 0},
                     {"tempTalents", Json::array()}};
    // Needs the level set above, since it decides which talents start active.
    SetTalents(world, artifact, DrawTalents(world, artifactId));
    return artifact;
}

void SetTalents(const World& world, Json& artifact, const Json& ids) {
    artifact["talentList"] = Json::array();
    for (const Json& id : ids) artifact["talentList"].push_back({{"talentId", id}, {"activate", 0}});
    SetLevel(world, artifact, artifact["level"]);
}

// The first talent belongs to the first row that unlocks one, the second to the next, and so on in
// table order. If those rows have levels 3, 6 and 9, level 7 activates two talents. Lowering the
// level switches talents off again.
void SetLevel(const World& world, Json& artifact, std::int64_t level) {
    artifact["level"] = level;
    auto talent = artifact["talentList"].begin();
    const auto& levels = Rows<GameConfigArtifactLevel>(world);
    for (const auto& row : levels.root()) {
        if (row.unlocktalent() != 1 || talent == artifact["talentList"].end()) continue;
        (*talent++)["activate"] = level >= row.level() ? 1 : 0;
    }
}

// Both ratios are in thousandths and the result is cut to a whole number: 100 items at 1250 and
// 1500 give 187.5, so 187. The level is passed separately and may differ from the artifact's own.
std::vector<Item> Scaled(const World& world, const Json& artifact, std::vector<Item> items,
                         std::int64_t level) {
    const int quality = ArtifactQuality(world, ArtifactRow(world, artifact).quality()).qualityratio();
    const int strength = ArtifactLevel(world, level).strengthenratio();
    for (Item& item : items) {
        // Computed in single precision, as the client does.
        item.num =
            static_cast<std::int64_t>(static_cast<float>(quality) / 1000 * static_cast<float>(item.num) *
                                      (static_cast<float>(strength) / 1000));
    }
    return items;
}

void UpdateArtifacts(Reply& out, const Json& changed) {
    if (!changed.empty()) out.Push(NetCall::ON_ARTIFACT_UPDATE_INGO, changed);
}

void RemoveArtifacts(Json& player, const Json& uuids, Reply& out) {
    Json& artifacts = Artifacts(player);
    const auto isGone = [&](const Json& artifact) {
        return std::find(uuids.begin(), uuids.end(), artifact["uuid"]) != uuids.end();
    };
    // The others keep their order, and uuids that the player doesn't have are passed over. The
    // message still names all that were given.
    artifacts.erase(std::remove_if(artifacts.begin(), artifacts.end(), isGone), artifacts.end());
    out.Push(NetCall::ON_ARTIFACT_DECOMPOSE, uuids);
}

}  // namespace lordward::server
