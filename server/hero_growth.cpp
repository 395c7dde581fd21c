/*
 * Computes the attributes and battle power of heroes, and applies the growth that raises them.
 * Lasting growth goes into a hero's `ownProp` through Strengthen; Count starts from there, adds
 * what the player's possessions give, and overwrites `battleProp` and `battleSword`. Once
 * `ownProp` exists, a value written straight to `battleProp` is therefore lost at the next count.
 * Requests wrapped in Strengthening run their handler first and then UpdateHeroes, which recounts
 * everything and reports the differences. The lord takes a similar path in CountLord, with sources
 * of his own.
 */
#include "server/hero_growth.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <utility>

#include "game_config_grade.pb.h"
#include "game_config_heraldry.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_hero_star.pb.h"
#include "game_config_main_hero_level.pb.h"
#include "net/codes/heroes.h"
#include "net/codes/player.h"
#include "server/items/equipment.h"
#include "server/powers/bonuses.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

constexpr int percentages = 100;

// Adds the bonuses that a kind of the player's possessions gives to one of his heroes.
using Source = void (*)(const World& world, const Json& player, const Json& hero, Attributes& sum);

// All kinds of possessions that strengthen a hero. A new kind gets a line here.
constexpr Source sources[] = {&AddEquipment, &AddArtifact, &AddCodes,      &AddAtlases,
                              &AddHallow,    &AddTalents,  &AddMirrorTitle};

// The weights are those of the settings "battleSworldAttrParam" and "battleSworldBaseParam".
int Power(const Attributes& attributes) {
    // The attribute's number is the index of its weight. Attributes from 8 on, percentages among
    // them, add nothing here, as Resolved has already worked the percentages into the values. For
    // example, 1000 of attribute 1 and 100 of attribute 2 give 100 + 100 - 50 = 150; an empty list
    // gives -50.
    constexpr double weights[] = {0, 0.1, 1, 1.5, 0.5, 0.5, 0.5, 0.5};
    constexpr double base = 50;
    double power = -base;
    for (const auto& [attribute, value] : attributes) {
        if (attribute < static_cast<int>(std::size(weights))) power += weights[attribute] * value;
    }
    return static_cast<int>(power);
}

Attributes Read(const Json& list) {
    Attributes attributes;
    for (const Json& entry : list) attributes[entry["attr"]] = entry["value"];
    return attributes;
}

// The map keeps its attributes in rising order, so equal attributes give equal lists. Count relies
// on this when it compares the old list with the new one.
Json Write(const Attributes& attributes) {
    Json list = Json::array();
    for (const auto& [attribute, value] : attributes) list.push_back({{"attr", attribute}, {"value", value}});
    return list;
}

// Percentages become part of the values that they raise. They also stay in the list: the client applies them
// to values that are about to grow.
Attributes Resolved(const Attributes& sum) {
    Attributes attributes;
    for (const auto& [attribute, value] : sum) {
        attributes[attribute] = value;
        // The map's rising order matters: attribute 1 has been copied before 101 multiplies it,
        // otherwise the copy would wipe out the raise. From 1: 200 and 101: 50 come 1: 300 and
        // 101: 50. A percentage without its base value raises 0 and leaves 0.
        if (attribute > percentages) attributes[attribute - percentages] *= 1 + value / 100;
    }
    return attributes;
}

// A hero's attributes without the player's possessions.
Json& Own(Json& hero) {
    // A hero without `ownProp` starts from the `battleProp` that he has. This must happen before
    // Count overwrites `battleProp`, or the possessions' bonuses would become his own and be added
    // again at each count.
    if (!hero.contains("ownProp")) hero["ownProp"] = hero["battleProp"];
    return hero["ownProp"];
}

// Recomputes a hero's attributes. Returns whether something has changed.
bool Count(const World& world, const Json& player, Json& hero) {
    Attributes sum = Read(Own(hero));
    for (Source add : sources) add(world, player, hero, sum);
    const Attributes attributes = Resolved(sum);
    // The exchange keeps the old list for the comparison below. The power needs no comparison of
    // its own, since it follows from the attributes.
    const Json before = std::exchange(hero["battleProp"], Write(attributes));
    hero["battleSword"] = Power(attributes);
    // TeachByArtifact stands on the left because `||` may skip its right side: it has to run even
    // if the attributes have changed.
    return TeachByArtifact(world, player, hero) || hero["battleProp"] != before;
}

void CountLord(const World& world, Json& player) {
    Json& lord = player["mainHeroInfo"];
    Attributes sum = Read(Own(lord));
    for (const auto& level : Rows<GameConfigMainHeroLevel>(world).root()) {
        // The rows have to be in order of rising experience, as the first one out of reach ends
        // the search.
        if (level.exp() > lord["exp"]) break;
        for (const auto& bonus : level.battleprop()) {
            // Set and not added: each level's row holds the whole value, and the highest level
            // reached wins. If levels begin at 0, 100 and 300, a lord with 150 gets the value of
            // the second.
            if (bonus.attr() == BaseEntity::TowerHp) sum[bonus.attr()] = static_cast<double>(bonus.value());
        }
    }
    AddPowersOfLord(world, player, sum);
    AddSuitsOfLord(world, player, sum);
    lord["battleProp"] = Write(Resolved(sum));
}

}  // namespace

void Add(Attributes& sum, const Bonuses& bonuses, double times) {
    // Percentages are summed here and applied later by Resolved, so two bonuses of 10 per cent
    // raise a value by 20 per cent, not by 21.
    for (const auto& bonus : bonuses) sum[bonus.attr()] += static_cast<double>(bonus.value()) * times;
}

Json FreshHero(int id, std::span<const int> skills, const Json& battleProp) {
    Json skillMap = Json::object();
    for (int skill : skills) {
        skillMap[std::to_string(skill)] = {{"skillId", skill}, {"level", 1}, {"artifactLevel", 0}};
    }
    return {{"heroId", id},
            {"level", 1},
            {"grade", 1},
            {"gradeStep", 0},
            {"starLevel", 1},
            {"starStep", 0},
            {"isNew", 0},
            {"awakenValue", 0},
            {"fates", Json::array()},
            {"heraldrys", Json::object()},
            {"equipInfo", Json::object()},
            {"skillMap", skillMap},
            {"battleProp", battleProp}};
}

Json NewHero(const World& world, const HeroEntity& row) {
    std::vector<int> skills(row.skillids().begin(), row.skillids().end());
    for (const HeroGradeEntity& grade : Rows<GameConfigGrade>(world).root()) {
        if (grade.heroid() == row.id()) std::erase(skills, grade.unlockskillid());  // this skill comes later
    }
    // The list of attributes starts empty, and Strengthen fills only `ownProp`. The hero has no
    // `battleSword` and an empty `battleProp` until CountHeroes has run.
    Json hero = FreshHero(row.id(), skills, Json::array());
    Strengthen(hero, row.basebattleprop());
    return hero;
}

void Learn(Json& hero, int skill) {
    const std::string key = std::to_string(skill);
    // A known skill is left alone, since writing it again would throw it back to level 1.
    if (skill == 0 || hero["skillMap"].contains(key)) return;
    hero["skillMap"][key] = {{"skillId", skill}, {"level", 1}, {"artifactLevel", 0}};
}

void EnterGrade(Json& hero, int grade, int step) {
    constexpr int firstOfHighest = 4;
    // The point comes with the rise to a new grade, not with the steps inside it: from 3 to 4
    // brings one, from step 0 to step 1 of grade 4 none. A call that jumps over several grades
    // still brings one, so RaiseGrade goes step by step.
    if (grade > hero["grade"] && grade >= firstOfHighest) {
        AddTo(hero["awakenValue"], 1);
    }
    hero["grade"] = grade;
    hero["gradeStep"] = step;
}

// Passes all steps up to a grade: each step's heraldries stay with the hero, and at the end of each grade it
// learns that grade's skill.
static void RaiseGrade(const World& world, Json& hero, int grade) {
    std::vector<const HeroGradeEntity*> steps;
    for (const HeroGradeEntity& row : Rows<GameConfigGrade>(world).root()) {
        if (row.heroid() == hero["heroId"]) steps.push_back(&row);
    }
    // The loop below takes neighbours as consecutive steps, whatever order the table has.
    std::ranges::sort(steps, {}, [](const auto* row) { return std::pair(row->grade(), row->step()); });
    // Stops on the first step of the wanted grade. With steps (1,0), (1,1), (2,0) and grade 2, the
    // hero moves to (1,1), then to (2,0). The condition adds 1 to `i` because `size() - 1` would
    // wrap around for a hero without rows.
    for (std::size_t i = 0; i + 1 < steps.size() && steps[i]->grade() < grade; ++i) {
        for (int id : steps[i]->heraldryinfo()) {
            const auto* heraldry =
                FindRow<GameConfigHeraldry>(world, [&](const auto& row) { return row.heraldryid() == id; });
            if (heraldry) Strengthen(hero, heraldry->addbattleprop());
        }
        const HeroGradeEntity& next = *steps[i + 1];
        Strengthen(hero, next.addbattleprop());
        EnterGrade(hero, next.grade(), next.step());
        // Step 0 means that a new grade has begun; the skill belongs to the row that the hero has
        // just left.
        if (next.step() == 0) Learn(hero, steps[i]->unlockskillid());
    }
}

Json GrownHero(const World& world, const HeroEntity& row, int level, int star, int grade) {
    constexpr int stepsOfStar = 5;
    Json hero = NewHero(world, row);
    for (const HeroStarEntity& each : Rows<GameConfigHeroStar>(world).root()) {
        if (each.heroid() != row.id() || each.star() > star) continue;
        hero["starLevel"] = std::max(each.star(), hero["starLevel"].get<int>());
        // Each star below the wanted one counts as completed with all its steps, while the wanted
        // star only sets what a level is worth. For star 3 and level 10, stars 1 and 2 give their
        // bonuses 5 times, and star 3 gives its level bonus 9 times, as level 1 is the start.
        if (each.star() < star) Strengthen(hero, each.addbattleprop(), stepsOfStar);
        if (each.star() == star) Strengthen(hero, each.addlevelbattleprop(), level - 1);
    }
    hero["level"] = level;
    RaiseGrade(world, hero, grade);
    return hero;
}

CampStrength CampOf(const Session& session, int camp) {
    CampStrength sum;
    const auto& rows = Rows<GameConfigHero>(session.world);
    for (const Json& hero : session.Player()["heroInfo"]) {
        const bool isOfCamp = std::any_of(rows.root().begin(), rows.root().end(), [&](const HeroEntity& row) {
            return row.id() == hero["heroId"] && row.camp() == camp;
        });
        if (isOfCamp) ++sum.heroes, sum.stars += hero["starLevel"].get<int>();
    }
    return sum;
}

int PowerOfAttributes(const Json& battleProp) { return Power(Read(battleProp)); }

void Strengthen(Json& hero, const Bonuses& bonuses, int times) {
    Attributes own = Read(Own(hero));
    Add(own, bonuses, times);
    // Only `ownProp` changes, so the gain reaches `battleProp` and the power with the next
    // CountHeroes.
    hero["ownProp"] = Write(own);
}

void Help(Json& battleProp, const Bonuses& bonuses) {
    Attributes attributes = Read(battleProp);
    for (const auto& bonus : bonuses) {
        const auto value = static_cast<double>(bonus.value());
        // Bonuses work one after another, unlike in Resolved, so their order counts: 200 raised by
        // 50 per cent and then by 10 gives 310, in the other order 315.
        bonus.attr() > percentages ? attributes[bonus.attr() - percentages] *= 1 + value / 100
                                   : attributes[bonus.attr()] += value;
    }
    battleProp = Write(attributes);
}

void RenewHeroes(const World& world, Json& player) {
    for (Json& hero : player["heroInfo"]) {
        const auto* row =
            FindRow<GameConfigHero>(world, [&](const auto& any) { return any.id() == hero["heroId"]; });
        if (!row) continue;
        Attributes own = Read(Own(hero));
        for (const auto& bonus : row->basebattleprop()) {
            // The table's value replaces the old one. Other attributes are left as they are,
            // because they contain the hero's growth.
            if (bonus.attr() == BaseEntity::AttackSpeed) own[bonus.attr()] = bonus.value();
        }
        hero["ownProp"] = Write(own);
        for (const HeroGradeEntity& grade : Rows<GameConfigGrade>(world).root()) {
            // The present grade is left out, since its skill is learned on leaving it.
            const bool isPassed = grade.heroid() == row->id() && grade.grade() < hero["grade"];
            if (isPassed && grade.step() == 0) Learn(hero, grade.unlockskillid());
        }
    }
    CountHeroes(world, player);
}

std::vector<const Json*> CountHeroes(const World& world, Json& player) {
    std::vector<const Json*> changed;
    // The lord's own power is the start of the player's total; CountLord renews his attributes but
    // not this number.
    std::int64_t power = player["mainHeroInfo"]["battleSword"];
    for (Json& hero : player["heroInfo"]) {
        // The pointers lead into `heroInfo`, so they hold only until a hero is added or removed.
        if (Count(world, player, hero)) changed.push_back(&hero);
        power += hero["battleSword"].get<std::int64_t>();
    }
    player["battleSword"] = power;
    CountLord(world, player);
    return changed;
}

void UpdateHeroes(Session& session, Reply& out, const Json* grown) {
    Json& player = session.Player();
    // These are copies, taken before the count overwrites both values.
    const Json power = player["battleSword"], lord = player["mainHeroInfo"];
    const std::vector<const Json*> changed = CountHeroes(session.world, player);
    for (const Json* hero : changed) {
        // Heroes are compared by address: `grown` must point into this player's `heroInfo`, as a
        // copy would be sent besides the original.
        if (hero != grown) out.Push(NetCall::ON_HERO_UPDATE, *hero);
    }
    // The client shows the power of the hero that it hears of last, which has to be the one that the player
    // has strengthened.
    if (grown) out.Push(NetCall::ON_HERO_UPDATE, *grown);
    if (player["mainHeroInfo"] != lord) out.Change(player, {{"mainHeroInfo", player["mainHeroInfo"]}});
    if (player["battleSword"] != power) out.Change(player, {{"battleSword", player["battleSword"]}});
}

void AddHero(Session& session, const HeroEntity& row, Reply& out) {
    Json& player = session.Player();
    player["heroInfo"].push_back(NewHero(session.world, row));
    // The count comes before the news, so that the client receives the hero with his attributes
    // and power. Adding to `heroInfo` may move its heroes, which makes earlier pointers to them
    // invalid.
    CountHeroes(session.world, player);
    out.Push(NetCall::ON_HERO_ADD, player["heroInfo"].back());
    out.Change(player, {{"battleSword", player["battleSword"]}});
}

// A hero that becomes fragments is shown in a window of its own, so the popup of rewards leaves it out.
static void LeaveOutOfRewards(int heroId, Reply& out) {
    // This searches only the news that the reply already holds, so it has to run after the rewards
    // were announced.
    for (Json& news : out.json["notifyList"]) {
        if (news["resCmd"] != NetCall::ON_BAG_CHANGE) continue;
        for (Json& change : news["data"]) {
            if (change["cmd"] != NetCall::ON_BAG_ADD_TIP) continue;
            std::erase_if(change["data"].get_ref<Json::array_t&>(),
                          [heroId](const Json& item) { return item["type"] == heroId; });
        }
    }
}

void WelcomeHeroes(Session& session, Reply& out) {
    Json& player = session.Player();
    std::vector<Item> gifts, fragments;
    std::vector<const HeroEntity*> newcomers, known;
    for (const HeroEntity& row : Rows<GameConfigHero>(session.world).root()) {
        std::int64_t count = ItemCount(player, row.id());
        if (count == 0) continue;
        gifts.push_back({row.id(), count});
        // One copy joins if the player lacks the hero, and the others become fragments. With 3
        // copies of a new hero at 10 fragments each, he gets the hero and 20 fragments.
        if (!FindHero(player, row.id())) {
            newcomers.push_back(&row);
            --count;
        }
        const std::int64_t each = Setting(session.world, "heroDebrisTransCount").at(row.quality());
        if (count > 0) fragments.push_back({row.debrisid(), count * each});
        // The row is entered once for each spare copy, so each copy gets its own window.
        known.insert(known.end(), static_cast<std::size_t>(count), &row);
    }
    if (gifts.empty()) return;
    out.Take(player, gifts);
    // The window that the client hears of last lies on top, and heroes should be seen first.
    if (!fragments.empty()) out.Give(player, fragments, false);
    for (const HeroEntity* row : known) {
        LeaveOutOfRewards(row->id(), out);
        out.Push(NetCall::ON_HERO_TRANSLATE, {{"heroId", row->id()}});
    }
    for (const HeroEntity* row : newcomers) AddHero(session, *row, out);
}

Handler Strengthening(Handler handler) {
    return [handler](Session& session, const Json& in, Reply& out) {
        handler(session, in, out);
        // The hero is looked up after the handler, which may have moved the heroes in memory. If
        // the handler throws, nothing is recounted.
        UpdateHeroes(session, out, FindHero(session.Player(), in.value("heroId", Json())));
    };
}

}  // namespace lordward::server
