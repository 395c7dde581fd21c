/*
 * Turns what a player owns into battle attributes and skill changes for his heroes and his lord.
 * Most of the functions walk a list in the player's JSON, look up the config row that fits an
 * entry, and add that row's properties to the caller's sum; an entry without a row adds nothing in
 * these lookups. TeachByArtifact is the exception: it rewrites the hero's skill map instead of a
 * sum. The lit stars and the lord's talents are each read by one shared walker, and its callers
 * pick different parts: the heroes' share, or the lord's own.
 */
#include "server/powers/bonuses.h"

#include <algorithm>
#include <string>

#include "game_config_artifact.pb.h"
#include "game_config_artifact_grade.pb.h"
#include "game_config_artifact_star.pb.h"
#include "game_config_artifact_talent.pb.h"
#include "game_config_avalon_code_attr.pb.h"
#include "game_config_avalon_code_skill.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_hero_atlas.pb.h"
#include "game_config_holy_device_level.pb.h"
#include "game_config_mirror_trial_title.pb.h"
#include "game_config_star_position.pb.h"
#include "game_config_talent_level.pb.h"
#include "server/table_rows.h"
#include "tables/combat/artifact_values.h"

namespace lordward::server {
namespace {

// Adds the bonuses of the first row that fits, if there is one.
template <class Table, class Fits>
void AddRow(const World& world, Attributes& sum, Fits fits) {
    // No row is a normal case, for example a level that the table doesn't list; the sum then stays
    // as it was.
    if (const auto* row = FindRow<Table>(world, fits)) Add(sum, row->addbattleprop());
}

// Null if no artifact names this hero in its heroId. The result points into the player's JSON, so
// it holds only while that list isn't changed.
const Json* WornBy(const Json& player, const Json& hero) {
    return FindBy(player["artifacts"], "heroId", hero["heroId"]);
}

// How many awake talents of an artifact raise this skill.
int TalentsFor(const World& world, const Json& artifact, int skillId) {
    int count = 0;
    for (const Json& talent : artifact["talentList"]) {
        const auto* row = FindRow<GameConfigArtifactTalent>(
            world, [&](const auto& any) { return any.id() == talent["talentId"]; });
        if (talent["activate"] != 1 || !row) continue;
        // A row can name the same skill more than once, and each mention is a level: a list of 5,
        // 5, 7 raises skill 5 by two.
        count +=
            static_cast<int>(std::count(row->addskilllevel().begin(), row->addskilllevel().end(), skillId));
    }
    return count;
}

// Adds the artifact's own skills. Each replaces one of the hero's skills, and has that skill's level.
void AddOwnSkills(const HeroEntity& row, const Json& artifact, Json& skills) {
    // With exceptions turned off, text that can't be parsed gives a discarded value. That isn't an
    // array, so such a hero simply gets no skills here.
    const Json places = Json::parse(row.unlockartifactskillinfo(), nullptr, false);
    if (!places.is_array()) return;
    for (const Json& place : places) {
        // A place is a pair: the artifact level that it needs, and the number of the hero's skill
        // counted from 1. With [20, 1], an artifact of level 20 or more affects the skill at index
        // 0.
        const int index = place.at(1).get<int>() - 1;
        if (artifact["level"] < place.at(0) || index >= row.skillids_size()) continue;
        const int id = row.artifactskillids(index);
        // This is a copy, so the new entry takes over the level and the artifactLevel, and only
        // its skillId differs. The hero's own entry stays in the map beside it.
        Json skill = skills[std::to_string(row.skillids(index))];
        skill["skillId"] = id;
        skills[std::to_string(id)] = skill;
    }
}

// Calls `take` with the table row of each star that is lit. The loop runs over the rows and not
// over the positions, so a position that is listed twice still counts once.
void ForEachLitStar(const World& world, const Json& player, auto take) {
    for (const Json& atlas : player["starAtlasInfo"]) {
        const Json& lit = atlas["positions"];
        for (const auto& row : Rows<GameConfigStarPosition>(world).root()) {
            const bool isLit = row.staratlasid() == atlas["starAtlasId"] &&
                               std::find(lit.begin(), lit.end(), row.starpositionid()) != lit.end();
            if (isLit) take(row);
        }
    }
}

// Calls `take` for each bonus of the lord's talents.
void ForEachTalentBonus(const World& world, const Json& player, auto take) {
    for (const Json& talent : player["talentInfo"]) {
        // Only the row of the talent's present level counts. The rows of lower levels aren't added
        // to it.
        const auto* row = FindRow<GameConfigTalentLevel>(world, [&](const auto& any) {
            return any.id() == talent["id"] && any.level() == talent["level"];
        });
        if (row) std::ranges::for_each(row->addbattleprop(), take);
    }
}

}  // namespace

bool TeachByArtifact(const World& world, const Json& player, Json& hero) {
    const Json* artifact = WornBy(player, hero);
    // The work is done on a copy, so that the end result can be compared with the old map.
    Json skills = hero["skillMap"];
    for (auto& [key, skill] : skills.items()) {
        // Without an artifact the level is set back to 0, which removes what an artifact worn
        // earlier has added.
        skill["artifactLevel"] = artifact ? TalentsFor(world, *artifact, skill["skillId"]) : 0;
    }
    const auto* row =
        FindRow<GameConfigHero>(world, [&](const auto& any) { return any.id() == hero["heroId"]; });
    const auto* made =
        artifact ? FindRow<GameConfigArtifact>(
                       world, [&](const auto& any) { return any.id() == (*artifact)["artifactId"]; })
                 : nullptr;
    // Must come after the loop above: the artifact's own skills copy the artifactLevel that the
    // loop has just set.
    if (row && made && made->exclusivehero() == row->id()) AddOwnSkills(*row, *artifact, skills);
    // The comparison covers the whole map, so a second call with nothing changed in between
    // returns false and writes nothing.
    if (skills == hero["skillMap"]) return false;
    hero["skillMap"] = skills;
    return true;
}

void AddArtifact(const World& world, const Json& player, const Json& hero, Attributes& sum) {
    const Json* worn = WornBy(player, hero);
    if (!worn) return;
    const Json& artifact = *worn;
    const auto isOfArtifact = [&](const auto& row) { return row.artifactid() == artifact["artifactId"]; };
    // The three rows are found by different keys: the artifact's id, its grade alone, and its id
    // together with its present star.
    const ArtifactRows rows = {
        FindRow<GameConfigArtifact>(world,
                                    [&](const auto& row) { return row.id() == artifact["artifactId"]; }),
        FindRow<GameConfigArtifactGrade>(world,
                                         [&](const auto& row) { return row.grade() == artifact["grade"]; }),
        FindRow<GameConfigArtifactStar>(world, [&](const auto& row) {
            return isOfArtifact(row) && row.star() == artifact["starLevel"];
        })};
    Add(sum, GetArtifactValues(rows, artifact["level"]));
    if (rows.row) Add(sum, rows.row->exclusivebattleprop());
    for (const auto& star : Rows<GameConfigArtifactStar>(world).root()) {
        // The extras of the stars pile up: an artifact with starLevel 3 gets those of its rows for
        // star 3 and for all lower stars. The star row found above is the one for star 3 alone.
        if (isOfArtifact(star) && star.star() <= artifact["starLevel"]) Add(sum, star.extrabattleprop());
    }
    for (const Json& talent : artifact["talentList"]) {
        if (talent["activate"] != 1) continue;
        AddRow<GameConfigArtifactTalent>(world, sum,
                                         [&](const auto& row) { return row.id() == talent["talentId"]; });
    }
}

// The hero isn't used, so the sum grows by the same amount for whichever hero is passed. Both the
// attributes and the skills of a code are looked up by id and star together.
void AddCodes(const World& world, const Json& player, const Json&, Attributes& sum) {
    for (const Json& code : player["avalonCode"]) {
        for (const Json& part : code["activatedAttrs"]) {
            AddRow<GameConfigAvalonCodeAttr>(world, sum, [&](const auto& row) {
                return row.attrid() == part["id"] && row.star() == part["star"];
            });
        }
        for (const Json& part : code["skillInfo"]) {
            AddRow<GameConfigAvalonCodeSkill>(world, sum, [&](const auto& row) {
                return row.skillid() == part["skillId"] && row.star() == part["star"];
            });
        }
    }
}

void AddAtlases(const World& world, const Json& player, const Json&, Attributes& sum) {
    for (const Json& entry : player["heroAtlasInfo"]) {
        AddRow<GameConfigHeroAtlas>(world, sum, [&](const auto& row) {
            return row.heroid() == entry["heroId"] && row.atlaslevel() == entry["level"];
        });
    }
    // A lit star has two sets of bonuses. This one is for heroes; AddPowersOfLord takes the other.
    ForEachLitStar(world, player, [&](const auto& star) { Add(sum, star.addattribute()); });
}

void AddMirrorTitle(const World& world, const Json& player, const Json&, Attributes& sum) {
    const Json& score = player["mirrorTrialInfo"]["score"];
    // Both ends of a title's range belong to it: a title from 100 to 199 fits the scores 100 and
    // 199. A score outside all ranges brings no bonus.
    const auto* title = FindRow<GameConfigMirrorTrialTitle>(
        world, [&](const auto& row) { return row.score() <= score && score <= row.maxscore(); });
    if (title) Add(sum, title->extraprops());
}

void AddTalents(const World& world, const Json& player, const Json&, Attributes& sum) {
    ForEachTalentBonus(world, player, [&](const auto& bonus) {
        // TowerHp is left to AddPowersOfLord, which takes nothing else from the talents. The two
        // conditions must stay opposites, or a bonus would be counted twice or lost.
        if (bonus.attr() != BaseEntity::TowerHp) sum[bonus.attr()] += static_cast<double>(bonus.value());
    });
}

void AddPowersOfLord(const World& world, const Json& player, Attributes& sum) {
    ForEachLitStar(world, player, [&](const auto& star) { Add(sum, star.addmainheroattribute()); });
    ForEachTalentBonus(world, player, [&](const auto& bonus) {
        if (bonus.attr() == BaseEntity::TowerHp) sum[bonus.attr()] += static_cast<double>(bonus.value());
    });
}

void AddHallow(const World& world, const Json& player, const Json& hero, Attributes& sum) {
    const auto* kind =
        FindRow<GameConfigHero>(world, [&](const auto& row) { return row.id() == hero["heroId"]; });
    for (const Json& hallow : player["holyDeviceInfo"]) {
        // A hero that isn't in the table has no known camp, so no hallow helps him.
        if (!kind || hallow["camp"] != kind->camp()) continue;
        const auto* level = FindRow<GameConfigHolyDeviceLevel>(world, [&](const auto& row) {
            return row.camp() == hallow["camp"] && row.level() == hallow["level"];
        });
        // Without a row for the level the ratio is 0 and the hallow's values count unscaled. With
        // a ratio of 0.25, a value of 200 adds 250.
        const double ratio = level ? static_cast<double>(level->addpropratio()) : 0;
        for (const Json& entry : hallow["extraBattleProp"]) {
            sum[entry["attr"]] += entry["value"].get<double>() * (1 + ratio);
        }
    }
}

}  // namespace lordward::server
