/*
 * Handles what a player does with heroes: recruiting them, raising level, star and grade, inlaying
 * heraldries, activating bonds and learning talents. A handler finds the hero in the player's
 * data, checks the request against the game's tables, takes the price, changes the hero in place
 * and mostly ends with UpdateHeroes. Bonuses are added to the hero's stored properties by
 * Strengthen, so a change that replaces a bonus has to subtract the old one first. Inlaying fills
 * the slots that Promote asks for and then empties.
 */
#include "net/codes/heroes.h"

#include <algorithm>
#include <string>

#include "game_config_grade.pb.h"
#include "game_config_heraldry.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_hero_fate.pb.h"
#include "game_config_hero_level.pb.h"
#include "game_config_hero_star.pb.h"
#include "game_config_skill_level.pb.h"
#include "server/hero_growth.h"
#include "server/requests/requests.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int stepsOfStar = 5;  // the setting "heroStarStepCount"
// Slots are numbered from 1 to this in requests and serve as text keys in "heraldrys".
constexpr std::size_t slots = 4;
constexpr int activeBond = 2301;
// A skill level whose row asks for this grade can't be studied; AwakenTalent accepts no other.
constexpr int awakenedGrade = 99;

Json& Hero(Session& session, const Json& in) {
    Json* hero = FindHero(session.Player(), Number(in, "heroId", 1, 1 << 30));
    if (!hero) throw Refusal{BadRequest};
    return *hero;
}

HeroStarEntity Star(const Session& session, const Json& hero, int star) {
    return Row<GameConfigHeroStar>(
        session.world, [&](const auto& row) { return row.heroid() == hero["heroId"] && row.star() == star; });
}

void Recruit(Session& session, const Json& in, Reply& out) {
    const auto fragment = Number(in, "debrisId", 1, 1 << 30);
    const HeroEntity row = Row<GameConfigHero>(
        session.world, [&](const HeroEntity& hero) { return hero.debrisid() == fragment; });
    Json& player = session.Player();
    // Checked before the price is taken, so asking for a hero twice costs nothing.
    if (FindHero(player, row.id())) throw Refusal{BadRequest};
    out.Take(player, Price(row.summoncostinfo()));
    AddHero(session, row, out);
}

void RaiseTo(Session& session, Json& hero, int target, Reply& out) {
    // The target has to be above the present level and not above the player's own.
    if (target > PlayerLevel(session) || target <= hero["level"]) throw Refusal{BadRequest};
    const auto growth = Star(session, hero, hero["starLevel"]).addlevelbattleprop();
    // Counted before the loop, which changes the level.
    out.times = target - hero["level"].get<int>();
    // Each level is paid by the row of the level reached: from 1 to 3 the rows of 2 and 3 are
    // charged. The star stays the same meanwhile, so one growth serves for all of them.
    for (int level = hero["level"].get<int>() + 1; level <= target; ++level) {
        const HeroLevelEntity row =
            Row<GameConfigHeroLevel>(session.world, [&](const auto& next) { return next.level() == level; });
        out.Take(session.Player(), Price(row.costinfo()));
        hero["level"] = level;
        Strengthen(hero, growth);
    }
    UpdateHeroes(session, out, &hero);
}

void LevelUp(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    RaiseTo(session, hero, hero["level"].get<int>() + 1, out);
}

void LevelUpTo(Session& session, const Json& in, Reply& out) {
    RaiseTo(session, Hero(session, in), static_cast<int>(Number(in, "targetLevel", 1, 1000)), out);
}

void StarStep(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    if (hero["starStep"] >= stepsOfStar) throw Refusal{BadRequest};
    // The result is dropped: the line matters only through Row failing when there is no next star,
    // before any fragments are taken.
    Star(session, hero, hero["starLevel"].get<int>() + 1);
    const HeroStarEntity star = Star(session, hero, hero["starLevel"]);
    const HeroEntity row =
        Row<GameConfigHero>(session.world, [&](const HeroEntity& all) { return all.id() == hero["heroId"]; });
    // Price and bonus of a step come from the row of the present star, and the hero is paid for
    // with his own fragments.
    out.Take(session.Player(), {{row.debrisid(), star.costdebriscount()}});
    AddTo(hero["starStep"], 1);
    Strengthen(hero, star.addbattleprop());
    UpdateHeroes(session, out, &hero);
}

void StarUp(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    if (hero["starStep"] != stepsOfStar) throw Refusal{BadRequest};
    const int star = hero["starLevel"];
    // Level 1 brings no growth, so a hero of level 20 has had it 19 times.
    const int levels = hero["level"].get<int>() - 1;
    const HeroStarEntity next = Star(session, hero, star + 1);
    // Growth depends on the star. What the old star gave for the levels so far is taken off and
    // the new star's put in its place, as if the hero had risen with the new star from the start.
    // Nothing is paid here, since the five steps were.
    Strengthen(hero, Star(session, hero, star).addlevelbattleprop(), -levels);
    Strengthen(hero, next.addlevelbattleprop(), levels);
    hero["starLevel"] = star + 1;
    hero["starStep"] = 0;
    UpdateHeroes(session, out, &hero);
}

void ActivateFate(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    const auto fateId = Number(in, "fateId", 1, 1 << 30);
    // The bond must belong to this very hero, so the id of another hero's bond finds no row.
    const HeroFateEntity fate = Row<GameConfigHeroFate>(session.world, [&](const auto& row) {
        return row.fateid() == fateId && row.heroid() == hero["heroId"];
    });
    Json& active = hero["fates"];
    if (std::find(active.begin(), active.end(), fateId) != active.end()) throw Refusal{activeBond};
    // Every hero named must be owned and have at least the star and grade asked for. They are just
    // looked at; nothing is used up.
    for (const auto& wanted : fate.condition()) {
        const Json* friendOfHero = FindHero(session.Player(), wanted.heroid());
        if (!friendOfHero || (*friendOfHero)["starLevel"] < wanted.star() ||
            (*friendOfHero)["grade"] < wanted.grade()) {
            throw Refusal{BadRequest};
        }
    }
    active.push_back(fateId);
    Strengthen(hero, fate.addbattleprop());
    UpdateHeroes(session, out, &hero);
}

HeroGradeEntity Grade(const Session& session, const Json& hero, int grade, int step) {
    return Row<GameConfigGrade>(session.world, [&](const auto& row) {
        return row.heroid() == hero["heroId"] && row.grade() == grade && row.step() == step;
    });
}

// Puts a heraldry from the bag into a slot of the hero's present step. With `isMade`, a heraldry that the
// player hasn't got is made of its fragments.
void Inlay(Session& session, Json& hero, const Json& in, bool isMade, Reply& out) {
    const auto slot = Number(in, "index", 1, slots);
    const auto id = Number(in, "heraldryId", 1, 1 << 30);
    // The row of the hero's grade and step lists one heraldry per slot, counted from 0, so slot 1
    // is compared with wanted[0].
    const auto wanted = Grade(session, hero, hero["grade"], hero["gradeStep"]).heraldryinfo();
    // Looking up an unused slot already creates it as null. It has to be filled before a normal
    // return, because Promote counts the entries.
    Json& inlaid = hero["heraldrys"][std::to_string(slot)];
    if (slot > wanted.size() || wanted[static_cast<int>(slot) - 1] != id || !inlaid.is_null()) {
        throw Refusal{BadRequest};
    }
    const HeraldryEntity row = Row<GameConfigHeraldry>(
        session.world, [&](const auto& heraldry) { return heraldry.heraldryid() == id; });
    // A finished heraldry in the bag is used before any fragments. One whose row has no cost can't
    // be made.
    if (ItemCount(session.Player(), id) > 0) {
        out.Take(session.Player(), {{id, 1}});
    } else if (isMade && !row.costinfo().empty()) {
        out.Take(session.Player(), Price(row.costinfo()));
    } else {
        throw Refusal{NotEnoughItems};
    }
    inlaid = id;
    Strengthen(hero, row.addbattleprop());
}

void InlayOne(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    Inlay(session, hero, in, false, out);
    UpdateHeroes(session, out, &hero);
}

void InlayAll(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    if (in.at("heraldryInfo").empty()) throw Refusal{BadRequest};
    // A refusal in one slot leaves the loop and ends the whole request. The client is told once,
    // after the last slot.
    for (const Json& slot : in.at("heraldryInfo")) Inlay(session, hero, slot, true, out);
    UpdateHeroes(session, out, &hero);
}

void Promote(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    if (hero["heraldrys"].size() < slots) throw Refusal{BadRequest};
    const auto& grades = Rows<GameConfigGrade>(session.world);
    // Tells whether a row exists without asking Row for it, because a missing step is an ordinary
    // case here.
    const auto has = [&](int grade, int step) {
        return std::any_of(grades.root().begin(), grades.root().end(), [&](const auto& row) {
            return row.heroid() == hero["heroId"] && row.grade() == grade && row.step() == step;
        });
    };
    int grade = hero["grade"], step = hero["gradeStep"].get<int>() + 1;
    // Read from the step that the hero is leaving, so it must come before grade and step change.
    const int learnt = Grade(session, hero, grade, step - 1).unlockskillid();
    // The next step of the same grade if there is one, else step 0 of the next grade. From grade
    // 1, step 0, without a row for step 1, the hero goes to grade 2, step 0; at the top both are
    // missing and the request is refused.
    if (!has(grade, step)) ++grade, step = 0;
    if (!has(grade, step)) throw Refusal{BadRequest};
    // The skill is learnt when the grade rises, not on steps within it.
    if (step == 0) Learn(hero, learnt);
    EnterGrade(hero, grade, step);
    // The new step wants its own heraldries. The old ones don't return to the bag, and their
    // bonuses aren't subtracted here.
    hero["heraldrys"] = Json::object();
    Strengthen(hero, Grade(session, hero, grade, step).addbattleprop());
    UpdateHeroes(session, out, &hero);
}

// The talent that the request means. The client of a hero with its own artifact sends the skill that the
// artifact puts in the talent's place.
int Talent(const Session& session, const Json& hero, const Json& in) {
    const int id = static_cast<int>(Number(in, "skillId", 1, 1 << 30));
    const HeroEntity row =
        Row<GameConfigHero>(session.world, [&](const auto& any) { return any.id() == hero["heroId"]; });
    const auto& ofArtifact = row.artifactskillids();
    // The two skill lists go by the same positions. An id that isn't among the artifact's skills
    // gives the end position and is returned as it came.
    const auto place = std::ranges::find(ofArtifact, id) - ofArtifact.begin();
    return place < ofArtifact.size() ? row.skillids(static_cast<int>(place)) : id;
}

// Price and conditions of a level stand in the row of that level, not in the row of the one
// before.
SkillLevelEntity NextLevel(const Session& session, const Json& skill) {
    return Row<GameConfigSkillLevel>(session.world, [&](const auto& row) {
        return row.skillid() == skill["skillId"] && row.level() == skill["level"].get<int>() + 1;
    });
}

void StudyTalent(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    const int id = Talent(session, hero, in);
    // A talent counts as the hero's if the row of any of his grades lists it; the grade he needs
    // for it is checked below.
    const bool isHis = std::ranges::any_of(Rows<GameConfigGrade>(session.world).root(), [&](const auto& row) {
        return row.heroid() == hero["heroId"] && std::ranges::count(row.talentskills(), id) > 0;
    });
    if (!isHis) throw Refusal{BadRequest};
    Json& skill = hero["skillMap"][std::to_string(id)];
    // A new talent starts at level 0, so its first level is paid and checked like the others.
    if (skill.is_null()) skill = {{"skillId", id}, {"level", 0}, {"artifactLevel", 0}};
    const SkillLevelEntity row = NextLevel(session, skill);
    if (hero["grade"] < row.unlockgrade() ||
        PlayerLevel(session.Player(), session.world) < row.unlocklevel()) {
        throw Refusal{BadRequest};
    }
    out.Take(session.Player(), Price(row.costinfo()));
    skill["level"] = row.level();
    UpdateHeroes(session, out, &hero);
}

// Raises a talent to its last level, which can't be learnt: it costs the hero one of its awakening points.
void AwakenTalent(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    // Unlike StudyTalent, this makes no entry: for a talent that the hero hasn't learnt, at()
    // throws.
    Json& skill = hero["skillMap"].at(std::to_string(Talent(session, hero, in)));
    const SkillLevelEntity row = NextLevel(session, skill);
    // The next level has to be the one for awakening, so a talent with levels left to learn is
    // refused.
    if (hero["awakenValue"] < 1 || row.unlockgrade() != awakenedGrade) throw Refusal{BadRequest};
    AddTo(hero["awakenValue"], -1);
    skill["awaken"] = 1;
    skill["level"] = row.level();
    UpdateHeroes(session, out, &hero);
}

void MarkSeen(Session& session, const Json& in, Reply& out) {
    Json& hero = Hero(session, in);
    hero["isNew"] = 1;
    // Sends this one field instead of the hero's full state.
    out.Push(NetCall::ON_HERO_UPDATE, {{"heroId", hero["heroId"]}, {"isNew", 1}});
}

}  // namespace

// A window as third argument must be open to the player: the tests get BadRequest for a star step
// at level 3.
const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_HERO_RECRUIT, "debrisId") = Recruit;
    on(NetProtocol::ON_HERO_UPGRADE, "heroId") = LevelUp;
    on(NetProtocol::ON_HERO_STEP_UPGRADE, "heroId", WndType::HeroUpStar) = StarStep;
    on(NetProtocol::ON_HERO_STAR_UPGRADE, "heroId", WndType::HeroUpStar) = StarUp;
    on(NetProtocol::ON_HERO_FATE_ACTIVE, "heroId fateId") = ActivateFate;
    on(NetProtocol::ON_HERO_ONE_UPGRADE, "heroId targetLevel") = LevelUpTo;
    on(NetProtocol::ON_NEW_HERO_OPEN, "heroId") = MarkSeen;
    on(NetProtocol::ON_HERO_INLAY_HERALDRY, "heroId heraldryId index", WndType::Rune) = InlayOne;
    on(NetProtocol::ON_HERO_UPGRADE_GRADE, "heroId") = Promote;
    on(NetProtocol::ON_HERO_ONE_KEY_INLAY_HERALDRY, "heroId heraldryInfo:list", WndType::Rune) = InlayAll;
    on(NetProtocol::ON_HERO_SKILL_AWAKE, "heroId skillId") = AwakenTalent;
    on(NetProtocol::ON_HERO_UPGRADE_SKILL, "heroId skillId", WndType::Talent) = StudyTalent;
});

}  // namespace lordward::server
