#include "server/veteran.h"

#include <algorithm>

#include "game_config_equip.pb.h"
#include "game_config_grade.pb.h"
#include "game_config_guide_task.pb.h"
#include "game_config_heraldry.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_hero_star.pb.h"
#include "game_config_item.pb.h"
#include "game_config_pay_event.pb.h"
#include "game_config_player_level.pb.h"
#include "server/hero_growth.h"
#include "server/items/equipment.h"
#include "server/new_player.h"
#include "server/powers/artifacts.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

Json FullBag(const World& world, const Json& exp) {
    // These are not counted: each piece is a thing of its own.
    constexpr int kEquipment = 4, kHero = 5, kArtifact = 15;
    constexpr int kLastCurrency = 10999, kStamina = 10010, kExperience = 10004, kWealth = 128400, kSome = 24;
    Json bag = Json::array();
    for (const auto& item : Rows<GameConfigItem>(world).root()) {
        if (item.type() == kEquipment || item.type() == kHero || item.type() == kArtifact) continue;
        const bool isMoney = item.id() <= kLastCurrency && item.id() != kStamina;
        const Json count = item.id() == kExperience ? exp : Json(isMoney ? kWealth : kSome);
        bag.push_back({{"type", item.id()}, {"num", count}});
    }
    return bag;
}

void Wear(const World& world, Json& hero, const HeroGradeEntity& step) {
    for (const auto& heraldry : Rows<GameConfigHeraldry>(world).root()) {
        const auto& worn = step.heraldryinfo();
        if (std::find(worn.begin(), worn.end(), heraldry.heraldryid()) == worn.end()) continue;
        Strengthen(hero, heraldry.addbattleprop());
    }
}

/// Gives a new hero what he would have gained on the way to his level, stars and grade.
void Grow(const World& world, Json& hero) {
    constexpr int kStepsOfStar = 5;
    for (const HeroStarEntity& star : Rows<GameConfigHeroStar>(world).root()) {
        if (star.heroid() != hero["heroId"] || star.star() < 1 || star.star() > hero["starLevel"]) continue;
        const bool isReached = star.star() == hero["starLevel"];
        if (isReached) Strengthen(hero, star.addlevelbattleprop(), hero["level"].get<int>() - 1);
        if (!isReached) Strengthen(hero, star.addbattleprop(), kStepsOfStar);
    }
    for (const HeroGradeEntity& step : Rows<GameConfigGrade>(world).root()) {
        if (step.heroid() != hero["heroId"] || step.grade() > hero["grade"]) continue;
        const bool isPassed = step.grade() < hero["grade"];
        if (isPassed) Wear(world, hero, step);
        if (isPassed || step.step() == 0) Strengthen(hero, step.addbattleprop());
    }
}

Json AllHeroes(const World& world) {
    constexpr int kLevel = 40, kStar = 4, kGrade = 3;
    Json heroes = Json::array();
    for (const HeroEntity& row : Rows<GameConfigHero>(world).root()) {
        Json hero = NewHero(row);
        // Not all alike.
        hero["level"] = kLevel - static_cast<int>(heroes.size());
        hero["starLevel"] = kStar;
        hero["grade"] = kGrade;
        Grow(world, hero);
        heroes.push_back(hero);
    }
    return heroes;
}

/// Those made for a hero are worn by him.
Json AllArtifacts(World& world) {
    constexpr int kLevel = 7, kStars = 2;
    Json artifacts = Json::array();
    for (const ArtifactEntity& row : Rows<GameConfigArtifact>(world).root()) {
        Json artifact = NewArtifact(world, row.id());
        artifact["heroId"] = row.exclusivehero();
        artifact["starLevel"] = row.exclusivehero() > 0 ? kStars : 0;
        SetLevel(world, artifact, kLevel);
        artifacts.push_back(artifact);
    }
    return artifacts;
}

/// The best there is, each of it new.
Json BestEquipment(const World& world) {
    constexpr int kGood = 5;
    Json pieces = Json::array();
    for (const EquipEntity& row : Rows<GameConfigEquip>(world).root()) {
        if (row.quality() >= kGood) pieces.push_back(NewPiece(row.id()));
    }
    return pieces;
}

/// Whoever has paid so much took the gifts of the first recharge long ago.
Json FirstGifts(const World& world) {
    Json gifts = Json::array();
    for (const auto& row : Rows<GameConfigPayEvent>(world).root()) {
        if (row.type() == 0) gifts.push_back({{"id", row.id()}, {"time", world.Now()}, {"status", 1}});
    }
    return gifts;
}

/// His first six heroes attack and defend in the arena.
void SaveArenaLineUps(Json& player) {
    constexpr int kArena = 10110101, kPlaces[] = {3, 8, 13, 2, 7, 12};
    std::vector<int> lineUp(15);
    for (std::size_t i = 0; i < std::min(std::size(kPlaces), player["heroInfo"].size()); ++i) {
        lineUp[std::size_t(kPlaces[i])] = player["heroInfo"][i]["heroId"];
    }
    for (bool isDefence : {false, true}) {
        player["battleFormationInfo"].push_back(
            {{"playId", kArena}, {"camp", isDefence}, {"formation", lineUp}, {"hideIndex", -1}});
    }
}

}  // namespace

void MakeVeteran(World& world, Json& player) {
    constexpr int kVipScore = 20000;
    const auto& levels = Rows<GameConfigPlayerLevel>(world).root();
    if (levels.size() < 2) return;
    // On his way to the last level.
    player["exp"] = (levels[levels.size() - 2].exp() + levels[levels.size() - 1].exp()) / 2;
    player["vipScore"] = player["moneyTotal"] = kVipScore;
    player["luxuryGiftInfo"] = FirstGifts(world);
    // He has signed in today.
    player["signInWeek"] = world.NextDay() - world.Weekday() * 86400;
    player["weeklySignInfo"] = Json::array({world.Weekday()});
    player["bagInfo"] = FullBag(world, player["exp"]);
    player["heroInfo"] = AllHeroes(world);
    player["artifacts"] = AllArtifacts(world);
    for (const Json& piece : BestEquipment(world)) player["equipInfo"].push_back(piece);
    player["mines"] = MinesOfVeteran(world);
    player["chargingStation"] = {{"level", 2}, {"power", 45}};
    player["technologyInfo"] = {{{"id", 101}, {"level", 2}, {"developEndTime", 0}},
                                {{"id", 301}, {"level", 1}, {"developEndTime", world.Now() + 1500}}};
    // He needs nobody to lead him.
    for (const auto& task : Rows<GameConfigGuideTask>(world).root()) {
        player["guideInfo"].push_back({{"guideId", task.id()}, {"guideIsEnd", 1}, {"guideStep", 0}});
    }
    CountHeroes(world, player);
    SaveArenaLineUps(player);
}

}  // namespace lordward::server
