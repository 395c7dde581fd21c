/*
 * Lets players wear, take apart, merge and craft artifacts and change their talents, grade, stars
 * and level limit. The artifacts are one list in the player's data, and heroId in each says who
 * wears it, 0 being nobody. Asked finds one by its uuid and returns a reference into that list; a
 * handler checks the request, takes the price, changes the artifact in place and sends it with
 * UpdateArtifacts. Merge and BreakThrough give up other artifacts through Given and
 * RemoveArtifacts, after which their own must be looked up again.
 */
#include "server/powers/artifacts.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <string>

#include "game_config_artifact_grade.pb.h"
#include "game_config_artifact_star.pb.h"
#include "net/codes/player.h"
#include "net/codes/powers.h"
#include "server/hero_growth.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// An artifact with the id 301 becomes 401 when merged.
constexpr int nextQuality = 100;    // from an artifact's id to that of its next quality
constexpr int unmergedQuality = 5;  // the setting "artifactComposeQualityLimit"
constexpr int starGrade = 5;
constexpr float gradePrice = 0.4F;  // the setting "artifactGradeForgeRate"
constexpr int levelsOfBreach = 5;

// The reference points into the list, so it is good only until artifacts are added or removed.
Json& Asked(Session& session, const Json& in, const char* key = "uuid") {
    return Artifact(session.Player(), Text(in, key));
}

void Load(Session& session, const Json&, Reply& out) {
    out.Push(NetCall::ON_ARTIFACT_INGO, Artifacts(session.Player()));
}

// Puts an artifact on a hero, and takes it off the one that wore it. The hero's old artifact is free again.
void Wear(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto heroId = Number(in, "heroId", 1, 1 << 30);
    Json& artifact = Asked(session, in);
    const int only = ArtifactRow(session.world, artifact).exclusivehero();
    if (!FindHero(player, heroId) || (only != 0 && only != heroId)) throw Refusal{BadRequest};
    Json changed = Json::array();
    for (Json& other : Artifacts(player)) {
        // The artifact itself is left out, as the hero may be wearing it already.
        if (other["heroId"] != heroId || other["uuid"] == artifact["uuid"]) continue;
        other["heroId"] = 0;
        changed.push_back(other);
    }
    // This also takes it from its former wearer, since only this field ties an artifact to a hero.
    artifact["heroId"] = heroId;
    changed.push_back(artifact);
    UpdateArtifacts(out, changed);
}

void TakeOff(Session& session, const Json& in, Reply& out) {
    const auto heroId = Number(in, "heroId", 1, 1 << 30);
    // Wear leaves a hero with one artifact, so the first one found is the one.
    for (Json& artifact : Artifacts(session.Player())) {
        if (artifact["heroId"] != heroId) continue;
        artifact["heroId"] = 0;
        return UpdateArtifacts(out, Json::array({artifact}));
    }
    throw Refusal{BadRequest};
}

// The artifacts that the player gives up for another one. Refuses the request if one is named twice, worn by
// a hero, or the one that profits.
std::vector<Json> Given(Session& session, const Json& uuids, const std::string& main = "") {
    std::vector<Json> given;
    // The one that profits is known from the start, so naming it fails like naming any uuid twice.
    std::set<std::string> known = {main};
    for (const Json& uuid : uuids) {
        const Json& artifact = Artifact(session.Player(), uuid);
        if (!known.insert(uuid).second || artifact["heroId"] > 0) throw Refusal{BadRequest};
        // A copy, which stays usable when the artifact is removed from the list.
        given.push_back(artifact);
    }
    if (given.empty()) throw Refusal{BadRequest};
    return given;
}

void Decompose(Session& session, const Json& in, Reply& out) {
    std::map<std::int64_t, std::int64_t> yields;
    for (const Json& artifact : Given(session, in.at("ids"))) {
        const auto reward = Price(ArtifactRow(session.world, artifact).decomposereward());
        for (const Item& item : Scaled(session.world, artifact, reward, artifact["level"])) {
            yields[item.type] += item.num;
        }
    }
    std::vector<Item> items;
    for (const auto& [type, num] : yields) items.push_back({type, num});
    // Only now, as the rewards depend on the artifacts and their levels.
    RemoveArtifacts(session.Player(), in["ids"], out);
    out.Give(session.Player(), items, false);
}

void DrawAgain(Session& session, const Json& in, Reply& out) {
    Json& artifact = Asked(session, in);
    const auto quality = ArtifactQuality(session.world, ArtifactRow(session.world, artifact).quality());
    // One offer at a time: the drawn talents wait in tempTalents until KeepTalents accepts or
    // drops them. The price is paid for the draw, whichever follows.
    if (quality.talentcount() < 1 || !artifact["tempTalents"].empty()) throw Refusal{BadRequest};
    out.Take(session.Player(), Price(quality.forgecost()));
    artifact["tempTalents"] = DrawTalents(session.world, artifact["artifactId"]);
    UpdateArtifacts(out, Json::array({artifact}));
}

void KeepTalents(Session& session, const Json& in, Reply& out) {
    Json& artifact = Asked(session, in);
    if (artifact["tempTalents"].empty()) throw Refusal{BadRequest};
    if (Number(in, "save", 0, 1) == 1) SetTalents(session.world, artifact, artifact["tempTalents"]);
    artifact["tempTalents"] = Json::array();
    UpdateArtifacts(out, Json::array({artifact}));
}

// Adds new talents until there are as many as a higher quality has.
Json FilledUp(World& world, Json talents, int artifactId) {
    // The draw serves for its length as well as its content: with talents 1 and 2 and a draw of 2,
    // 5 and 7, the target is three, 2 is there already, 5 is added and 7 is not.
    const Json drawn = DrawTalents(world, artifactId);
    for (const Json& id : drawn) {
        if (talents.size() < drawn.size() && !Holds(talents, id)) talents.push_back(id);
    }
    return talents;
}

void Merge(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const ArtifactEntity row = ArtifactRow(session.world, Asked(session, in));
    const int next = row.id() + nextQuality;
    // Called for the lookup alone: an id without a row must stop the request before anything is
    // given up.
    ArtifactRow(session.world, {{"artifactId", next}});
    const auto given = Given(session, in.at("donate"), in["uuid"]);
    const auto needed = ArtifactQuality(session.world, row.quality() + 1).composecount();
    const bool fit = std::all_of(given.begin(), given.end(), [&](const Json& artifact) {
        return ArtifactRow(session.world, artifact).quality() == row.quality();
    });
    // The number must be exact, and the others need the same quality but not the same id.
    if (!fit || row.quality() >= unmergedQuality || given.size() != static_cast<std::size_t>(needed)) {
        throw Refusal{BadRequest};
    }
    RemoveArtifacts(player, in["donate"], out);
    // Looked up again, since removing the others may have moved it within the list.
    Json& artifact = Asked(session, in);
    artifact["artifactId"] = next;
    Json talents = Json::array();
    for (const Json& talent : artifact["talentList"]) talents.push_back(talent["talentId"]);
    SetTalents(session.world, artifact, FilledUp(session.world, talents, next));
    // Talents still on offer are filled up too, or accepting them later would leave the artifact
    // with too few.
    Json& offered = artifact["tempTalents"];
    if (!offered.empty()) offered = FilledUp(session.world, offered, next);
    UpdateArtifacts(out, Json::array({artifact}));
}

void BreakThrough(Session& session, const Json& in, Reply& out) {
    const std::int64_t limit = Asked(session, in)["maxLevel"];
    // As in Merge, a lookup alone: there must be a level beyond the present limit.
    ArtifactLevel(session.world, limit + 1);
    const auto quality = [&](const Json& artifact) {
        return ArtifactQuality(session.world, ArtifactRow(session.world, artifact).quality());
    };
    const auto main = quality(Asked(session, in));
    const auto given = Given(session, in.at("donate"), in["uuid"]);
    if (given.size() > static_cast<std::size_t>(main.surmountcostmaxcount())) throw Refusal{BadRequest};
    double score = 0;
    for (const Json& artifact : given) score += quality(artifact).surmountscore();
    // The chance is in thousandths: a score of 60 against a target of 100 gives 600.
    const bool isThrough = session.world.IsLucky(1000 * score / main.surmounttarget());
    // The given artifacts are lost whether or not it succeeds.
    RemoveArtifacts(session.Player(), in["donate"], out);
    if (isThrough) {
        Json& artifact = Asked(session, in);
        artifact["maxLevel"] = limit + levelsOfBreach;
        UpdateArtifacts(out, Json::array({artifact}));
    }
    out.Push(NetCall::ON_ARTIFACT_BREACH, {{"result", isThrough ? 1 : 0}});
}

void Compose(Session& session, const Json& in, Reply& out) {
    const int id = static_cast<int>(Number(in, "artifactId", 1, 1 << 30));
    const auto count = Number(in, "num", 1, 100);
    std::vector<Item> price = Price(ArtifactRow(session.world, {{"artifactId", id}}).costinfo());
    if (price.empty()) throw Refusal{BadRequest};
    for (Item& cost : price) cost.num *= count;
    out.Take(session.Player(), price);
    Json made = Json::array();
    for (int i = 0; i < count; ++i) made.push_back(NewArtifact(session.world, id));
    Json& artifacts = Artifacts(session.Player());
    artifacts.insert(artifacts.end(), made.begin(), made.end());
    UpdateArtifacts(out, made);
    // The artifacts were put into the list here and not through Give, so the tip about them is
    // pushed by hand.
    out.Push(NetCall::ON_BAG_CHANGE,
             Json::array({{{"cmd", NetCall::ON_BAG_ADD_TIP}, {"data", RewardList({{id, count}})}}}));
}

void ChangeGrade(Session& session, const Json& in, Reply& out) {
    Json& artifact = Asked(session, in);
    const ArtifactEntity row = ArtifactRow(session.world, artifact);
    const auto& grades = Rows<GameConfigArtifactGrade>(session.world);
    // Takes the last row for the best grade, so the table must be in rising order.
    const bool isBest = artifact["grade"] >= grades.root().rbegin()->grade();
    if (row.exclusivehero() == 0 || row.costinfo().empty() || isBest) throw Refusal{BadRequest};
    // Rounded up: 40 percent of 33 is 13.2 and costs 14.
    const auto price = std::ceil(gradePrice * static_cast<float>(row.costinfo(0).num()));
    out.Take(session.Player(), {{row.costinfo(0).type(), static_cast<std::int64_t>(price)}});
    // Only the grade of the new artifact is used; it replaces the old one without comparison.
    artifact["grade"] = NewArtifact(session.world, row.id())["grade"];
    UpdateArtifacts(out, Json::array({artifact}));
}

void StarUp(Session& session, const Json& in, Reply& out) {
    // Here the field artifactId holds the uuid, not the id from the table.
    Json& artifact = Asked(session, in, "artifactId");
    const int star = artifact["starLevel"].get<int>() + 1;
    const auto row = Row<GameConfigArtifactStar>(session.world, [&](const auto& next) {
        return next.artifactid() == artifact["artifactId"] && next.star() == star;
    });
    if (artifact["grade"] < starGrade) throw Refusal{BadRequest};
    out.Take(session.Player(), Price(row.costinfo()));
    artifact["starLevel"] = star;
    UpdateArtifacts(out, Json::array({artifact}));
}

}  // namespace

const AtFirst atFirst{{"artifacts", Json::array()}};

const Requests requests([](RequestTable& on) {
    // The handlers without Strengthening read, remove unworn artifacts, add new ones, or change
    // only maxLevel or tempTalents.
    on(NetProtocol::ON_ARTIFACT_LOAD_INFO) = Load;
    on(NetProtocol::ON_ARTIFACT_DECOMPOSE, "ids:list") = Decompose;
    on(NetProtocol::ON_ARTIFACT_CHANGE, "uuid:text") = DrawAgain;
    on(NetProtocol::ON_ARTIFACT_UP, "uuid:text heroId") = Strengthening(Wear);
    on(NetProtocol::ON_ARTIFACT_DOWN, "heroId") = Strengthening(TakeOff);
    on(NetProtocol::ON_ARTIFACT_SYNTHESIS, "uuid:text donate:list") = Strengthening(Merge);
    on(NetProtocol::ON_ARTIFACT_CHANGE_SAVE, "uuid:text save") = Strengthening(KeepTalents);
    on(NetProtocol::ON_ARTIFACT_BREACH, "uuid:text donate:list") = BreakThrough;
    on(NetProtocol::ON_ARTIFACT_FRAGMENT_SYNTHESIS, "artifactId num") = Compose;
    on(NetProtocol::ON_ARTIFACT_QUALITY_CHANGE, "uuid:text") = Strengthening(ChangeGrade);
    on(NetProtocol::ON_ARTIFACT_STAR, "artifactId:text") = Strengthening(StarUp);
});

}  // namespace lordward::server
