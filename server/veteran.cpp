#include "server/veteran.h"

#include "game_config_chapter.pb.h"
#include "game_config_chapter_wave.pb.h"
#include "game_config_equip.pb.h"
#include "game_config_guide_task.pb.h"
#include "game_config_hero.pb.h"
#include "game_config_item.pb.h"
#include "game_config_pay_event.pb.h"
#include "game_config_player_level.pb.h"
#include "pvp/pvp_constants.h"
#include "server/hero_growth.h"
#include "server/items/equipment.h"
#include "server/new_player.h"
#include "server/powers/artifacts.h"
#include "server/table_rows.h"
#include "server/week.h"

namespace lordward::server {
namespace {

Json FullBag(const World& world, const Json& exp) {
    // Kinds of items of which each piece has its own record: the bag doesn't count them.
    constexpr int equipment = 4, hero = 5, artifactItem = 15;
    constexpr int lastCurrency = 10999, wealth = 128400, some = 24;
    Json bag = Json::array();
    for (const auto& item : Rows<GameConfigItem>(world).root()) {
        if (item.type() == equipment || item.type() == hero || item.type() == artifactItem) continue;
        const bool isMoney = item.id() <= lastCurrency && item.id() != Stamina;
        const Json count = item.id() == Experience ? exp : Json(isMoney ? wealth : some);
        bag.push_back({{"type", item.id()}, {"num", count}});
    }
    return bag;
}

Json AllHeroes(const World& world) {
    constexpr int highestLevel = 40, star = 4, usualGrade = 3, beyondLast = 99;
    Json heroes = Json::array();
    for (const HeroEntity& row : Rows<GameConfigHero>(world).root()) {
        const int level = highestLevel - static_cast<int>(heroes.size());  // the heroes' levels differ
        const int grade = heroes.empty() ? beyondLast : usualGrade;        // the first: at the last step
        heroes.push_back(GrownHero(world, row, level, star, grade));
    }
    return heroes;
}

// All artifacts. Those made for a hero are worn by that hero.
Json AllArtifacts(World& world) {
    constexpr int highestLevel = 7, stars = 2;
    Json artifacts = Json::array();
    for (const ArtifactEntity& row : Rows<GameConfigArtifact>(world).root()) {
        Json artifact = NewArtifact(world, row.id());
        artifact["heroId"] = row.exclusivehero();
        artifact["starLevel"] = row.exclusivehero() > 0 ? stars : 0;
        SetLevel(world, artifact, highestLevel);
        artifacts.push_back(artifact);
    }
    return artifacts;
}

// One new piece of each equipment of the best quality.
Json BestEquipment(const World& world) {
    constexpr int good = 5;
    Json pieces = Json::array();
    for (const EquipEntity& row : Rows<GameConfigEquip>(world).root()) {
        if (row.quality() >= good) pieces.push_back(NewPiece(row.id()));
    }
    return pieces;
}

// All waves with three stars. The boxes for the stars haven't been opened yet.
Json WonCampaign(const World& world) {
    Json chapters = Json::array();
    for (const auto& row : Rows<GameConfigChapter>(world).root()) {
        const int id = row.chapterid() * 1000 + row.level() * 100 + row.id();
        Json waves = Json::array();
        for (const auto& wave : Rows<GameConfigChapterWave>(world).root()) {
            if (wave.parentid() == id) waves.push_back({{"id", wave.id()}, {"star", 3}});
        }
        chapters.push_back({{"chapterId", id},
                            {"waves", waves},
                            {"recvInfo", Json::array()},
                            {"openTime", world.Now()},
                            {"fullStartTime", world.Now()}});
    }
    return chapters;
}

// A player who has paid so much has long taken the gifts of his first recharge. Of the gifts for the sum of
// all recharges, the first can be claimed.
void AddPayGifts(const World& world, Json& player) {
    Json &first = player["luxuryGiftInfo"], &sum = player["superGiftInfo"];
    for (const auto& row : Rows<GameConfigPayEvent>(world).root()) {
        const bool isFirst = row.type() == 0;
        if (!isFirst && !sum.empty()) continue;
        (isFirst ? first : sum)
            .push_back({{"id", row.id()}, {"time", world.Now()}, {"status", isFirst ? 1 : 0}});
    }
}

// Saves line-ups of the player's first six heroes: for the arena's attack and defence, and for the attacks of
// other plays.
void SaveLineUps(Json& player) {
    constexpr int places[] = {3, 8, 13, 2, 7, 12};
    std::vector<int> lineUp(15);
    for (std::size_t i = 0; i < std::min(std::size(places), player["heroInfo"].size()); ++i) {
        lineUp[std::size_t(places[i])] = player["heroInfo"][i]["heroId"];
    }
    for (const auto& [play, isDefence] : {std::pair{PvpPlayId::Arena, false},
                                          {PvpPlayId::Arena, true},
                                          {PvpPlayId::MagicTower, false},
                                          {PvpPlayId::CampTrial, false}}) {
        player["battleFormationInfo"].push_back(
            {{"playId", int{play}}, {"camp", isDefence}, {"formation", lineUp}, {"hideIndex", -1}});
    }
}

}  // namespace

void MakeVeteran(World& world, Json& player) {
    constexpr int vipScore = 20000;
    const auto& levels = Rows<GameConfigPlayerLevel>(world).root();
    if (levels.size() < 2) return;
    // Halfway to the last level.
    player["exp"] = (levels[levels.size() - 2].exp() + levels[levels.size() - 1].exp()) / 2;
    player["vipScore"] = player["moneyTotal"] = vipScore;
    AddPayGifts(world, player);
    // The player has signed in today.
    player["signInWeek"] = Monday(world);
    player["weeklySignInfo"] = Json::array({world.Weekday()});
    player["bagInfo"] = FullBag(world, player["exp"]);
    player["heroInfo"] = AllHeroes(world);
    player["artifacts"] = AllArtifacts(world);
    for (const Json& piece : BestEquipment(world)) player["equipInfo"].push_back(piece);
    player["mines"] = MinesOfVeteran(world);
    player["chargingStation"] = {{"level", 2}, {"power", 45}};
    player["technologyInfo"] = {{{"id", 101}, {"level", 2}, {"developEndTime", 0}},
                                {{"id", 301}, {"level", 1}, {"developEndTime", world.Now() + 1500}}};
    // All tasks of the tutorial are done.
    for (const auto& task : Rows<GameConfigGuideTask>(world).root()) {
        player["guideInfo"].push_back({{"guideId", task.id()}, {"guideIsEnd", 1}, {"guideStep", 0}});
    }
    player["chapterInfo"] = WonCampaign(world);
    CountHeroes(world, player);
    SaveLineUps(player);
}

}  // namespace lordward::server
