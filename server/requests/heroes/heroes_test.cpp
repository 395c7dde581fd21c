/*
 * Tests the hero requests against the game's tables, and with them the exchange of fragments, the
 * lord's talents and power, and heroes that arrive as gifts or from older saves. The fixture gives
 * one player experience and a bag, the tests send requests in his name, and then they compare the
 * status and the stored player. Requests within a test build on each other, so their order
 * matters. Many refusals are followed by a check that nothing was paid or changed.
 */
#include "net/codes/heroes.h"

#include <gtest/gtest.h>

#include "base_entity.pb.h"
#include "game_config_hero.pb.h"
#include "net/codes/login.h"
#include "server/hero_growth.h"
#include "server/player_test.h"
#include "server/pvp_battles.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

struct HeroRequestsTest : PlayerRequests {
    HeroRequestsTest() {
        // Level 3 is the limit for the hero's level and keeps some windows shut, so tests that
        // need those raise the experience.
        Player()["exp"] = 200;  // level 3
        Player()["bagInfo"] = {{{"type", 10003}, {"num", 10000}}, {{"type", 7002}, {"num", 100}},
                               {{"type", 7001}, {"num", 20}},     {{"type", 30011}, {"num", 1}},
                               {{"type", 30012}, {"num", 1}},     {{"type", 30013}, {"num", 1}},
                               {{"type", 30014}, {"num", 1}}};
    }

    // Hides the Ask of the base: it fills in the first hero's id and gives just the status.
    // Requests about another hero go through AskAtLarge, since this one overwrites "heroId".
    int Ask(int code, Json fields = Json::object()) {
        fields["heroId"] = 70002;
        return AskAtLarge(code, fields);
    }
    int AskAtLarge(int code, const Json& fields) { return Status(code, fields); }
    // For tests that read the pushed entries and not just the status.
    Json Answer(int code, const Json& fields) { return PlayerRequests::Ask(code, fields); }
    const Json& Taro() { return world.players[gpId]["heroInfo"][0]; }
};

TEST_F(HeroRequestsTest, HeroesRiseToThePlayersLevel) {
    const int power = Taro()["battleSword"];
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_UPGRADE), 0);
    // Level 4 is above the player's 3. The next request asks for exactly 3, the highest level
    // allowed.
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_ONE_UPGRADE, {{"targetLevel", 4}}), BadRequest);
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_ONE_UPGRADE, {{"targetLevel", 3}}), 0);
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_UPGRADE), BadRequest);
    EXPECT_EQ(Taro()["level"], 3);
    EXPECT_GT(Taro()["battleSword"], power);
    // Level 2 costs 120 and level 3 costs 200; the two refused requests cost nothing.
    EXPECT_EQ(Owned(10003), 10000 - 120 - 200);
}

TEST_F(HeroRequestsTest, FiveStepsMakeAStar) {
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_STEP_UPGRADE), BadRequest) << "not open yet";
    world.players[gpId]["exp"] = 1500;
    // The window is open now, so this refusal comes from the missing steps.
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_STAR_UPGRADE), BadRequest);
    for (int step = 0; step < 5; ++step) EXPECT_EQ(Ask(NetProtocol::ON_HERO_STEP_UPGRADE), 0);
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_STEP_UPGRADE), BadRequest);
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_STAR_UPGRADE), 0);
    EXPECT_EQ(Taro()["starLevel"], 2);
    EXPECT_EQ(Taro()["starStep"], 0);
    // Five steps at 8 fragments each. The refused sixth step and the star itself take none.
    EXPECT_EQ(Owned(7002), 100 - 5 * 8);
}

TEST_F(HeroRequestsTest, AMissingHeraldryIsMadeFirst) {
    world.players[gpId]["exp"] = 1500;
    // No heraldry is left in the bag, just the four fragments that make one.
    world.players[gpId]["bagInfo"] = {{{"type", 21101}, {"num", 4}}};
    const Json slot = {{"index", 1}, {"heraldryId", 30011}};
    // Inlaying a single one doesn't use fragments; the request for several does.
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_INLAY_HERALDRY, slot), NotEnoughItems);
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_ONE_KEY_INLAY_HERALDRY, {{"heraldryInfo", Json::array({slot})}}), 0);
    EXPECT_EQ(Owned(21101), 0);
}

TEST_F(HeroRequestsTest, AnAwakenedTalentIsStrongerThanALearntOne) {
    const Json talent = {{"skillId", 20003}};
    // Writes the talent straight into the save with one awakening point, so each case starts from
    // a known level.
    const auto learn = [&](int level) {
        Json& hero = world.players[gpId]["heroInfo"][0];
        hero["awakenValue"] = 1;
        hero["skillMap"]["20003"] = {{"skillId", 20003}, {"level", level}, {"artifactLevel", 0}};
    };
    // After level 4 comes an ordinary level, which has to be studied and can't be had by
    // awakening.
    learn(4);
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_SKILL_AWAKE, talent), BadRequest) << "there is more to learn";
    learn(5);
    // The row after level 5 asks for the awakened grade, so study refuses it and awakening takes
    // it, to level 6.
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_UPGRADE_SKILL, talent), BadRequest) << "nothing is left to learn";
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_SKILL_AWAKE, talent), 0);
    EXPECT_EQ(Taro()["skillMap"]["20003"]["level"], 6);
    EXPECT_EQ(Taro()["awakenValue"], 0);
}

TEST_F(HeroRequestsTest, WhatHisArtifactMakesOfASkillIsLearntAsTheSkill) {
    world.players[gpId]["exp"] = 20000;
    world.players[gpId]["bagInfo"].push_back({{"type", 10001}, {"num", 1000}});
    // Looks the hero up anew at each call, so no reference is kept across a request.
    const auto lysa = [&]() -> Json& { return world.players[gpId]["heroInfo"][1]; };
    lysa()["grade"] = 2;
    // 30103 is the artifact's skill in the place of 30003. The level has to rise under the key
    // "30003".
    EXPECT_EQ(AskAtLarge(NetProtocol::ON_HERO_UPGRADE_SKILL, {{"heroId", 70003}, {"skillId", 30103}}), 0);
    EXPECT_EQ(lysa()["skillMap"]["30003"]["level"], 2);
}

TEST_F(HeroRequestsTest, FourHeraldriesMakeARank) {
    world.players[gpId]["exp"] = 1500;
    Json slots = Json::array(), finer = Json::array();
    for (int slot = 1; slot <= 4; ++slot) {
        // The ids run on with the slots: 30011 to 30014 for the first rank, 30021 to 30024 for the
        // next.
        slots.push_back({{"index", slot}, {"heraldryId", 30010 + slot}});
        finer.push_back({{"index", slot}, {"heraldryId", 30020 + slot}});
    }
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_UPGRADE_GRADE), BadRequest);
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_ONE_KEY_INLAY_HERALDRY, {{"heraldryInfo", slots}}), 0);
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_INLAY_HERALDRY, slots[0]), BadRequest) << "it is in already";
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_UPGRADE_GRADE), 0);
    EXPECT_EQ(Taro()["grade"], 2);
    EXPECT_EQ(Taro()["skillMap"]["20005"]["level"], 1) << "the rank's skill";
    // The first four were used up and there are no fragments for the finer ones.
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_ONE_KEY_INLAY_HERALDRY, {{"heraldryInfo", finer}}), NotEnoughItems);
    // Inlay creates the slot as null before it asks for the price, so an empty object here shows
    // that a refused request is undone.
    EXPECT_TRUE(Taro()["heraldrys"].empty());
    world.players[gpId]["bagInfo"].push_back({{"type", 21201}, {"num", 6}});
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_INLAY_HERALDRY, finer[0]), NotEnoughItems) << "fragments are no stone";
    // The six fragments are enough for one heraldry, so just the first slot is sent.
    EXPECT_EQ(Ask(NetProtocol::ON_HERO_ONE_KEY_INLAY_HERALDRY, {{"heraldryInfo", {finer[0]}}}), 0);
}

TEST_F(HeroRequestsTest, FragmentsBringAHeroOnce) {
    EXPECT_EQ(AskAtLarge(NetProtocol::ON_HERO_RECRUIT, {{"debrisId", 7001}}), 0);
    EXPECT_EQ(world.players[gpId]["heroInfo"].back()["heroId"], 70001);
    EXPECT_EQ(Owned(7001), 0);
    // The fragments are gone too, but the answer isn't NotEnoughItems: ownership is checked before
    // the price.
    EXPECT_EQ(AskAtLarge(NetProtocol::ON_HERO_RECRUIT, {{"debrisId", 7001}}), BadRequest);
}

TEST_F(HeroRequestsTest, FragmentsAreExchangedUpToALimit) {
    const Json given = {{"exchangeInfo", {{{"type", 7002}, {"num", 60}}, {{"type", 7001}, {"num", 20}}}}};
    EXPECT_EQ(AskAtLarge(NetProtocol::HERO_FRAGMENT_DECOMPOSE, given), 0);
    // 60 and 20 fragments are 80, and each brings 3.
    EXPECT_EQ(Owned(10039), 80 * 3);
    // Of 7002 there are 40 left, fewer than the 60 offered.
    EXPECT_EQ(AskAtLarge(NetProtocol::HERO_FRAGMENT_DECOMPOSE, given), NotEnoughItems);
    const Json other = {{"exchangeInfo", {{{"type", 10003}, {"num", 1}}}}};
    EXPECT_EQ(AskAtLarge(NetProtocol::HERO_FRAGMENT_DECOMPOSE, other), BadRequest);
    EXPECT_EQ(AskAtLarge(NetProtocol::HERO_FRAGMENT_DECOMPOSE_EXCHANGE, {{"type", 7002}, {"num", 16}}), 0);
    EXPECT_EQ(Owned(7002), 40 + 16);
    // The 16 fragments cost 10 each, so 160 of the 240 are gone.
    EXPECT_EQ(Owned(10039), 80);
    // 16 and 85 make 101. The player couldn't pay for them either, so BadRequest shows that the
    // limit is what refuses.
    EXPECT_EQ(AskAtLarge(NetProtocol::HERO_FRAGMENT_DECOMPOSE_EXCHANGE, {{"type", 7002}, {"num", 85}}),
              BadRequest)
        << "more than 100 in all";
}

TEST_F(HeroRequestsTest, TalentsOfTheLordStrengthenHeroesAndGate) {
    constexpr int drill = 102, thickWalls = 101, experience = 240, gateOfLevel3 = 1030;
    // A missing attribute counts as 0, so the sums below work for owners without an entry.
    const auto value = [](const Json& owner, int attribute) {
        for (const Json& entry : owner["battleProp"]) {
            if (entry["attr"] == attribute) return entry["value"].get<double>();
        }
        return 0.0;
    };
    const Json& player = world.players[gpId];
    world.players[gpId]["bagInfo"].push_back({{"type", 10001}, {"num", 10000}});
    world.players[gpId]["mainHeroInfo"]["exp"] = experience;
    const double attack = value(Taro(), BaseEntity::Attack);
    for (int level = 1; level <= 2; ++level) {
        EXPECT_EQ(AskAtLarge(NetProtocol::ON_LEVEL_UP_MAIN_HERO_SKILL, {{"talentId", drill}}), 0);
        EXPECT_EQ(AskAtLarge(NetProtocol::ON_LEVEL_UP_MAIN_HERO_SKILL, {{"talentId", thickWalls}}), 0);
    }
    // Two levels of the drill give 22 to the hero, and two of the walls 220 to the gate. The reset
    // has to bring back exactly the first values, so no bonus may stay behind.
    EXPECT_EQ(value(Taro(), BaseEntity::Attack), attack + 22);
    EXPECT_EQ(value(player["mainHeroInfo"], BaseEntity::TowerHp), gateOfLevel3 + 220);
    EXPECT_EQ(AskAtLarge(NetProtocol::ON_RESET_TALENT_SKILL_POINT, Json::object()), 0);
    EXPECT_EQ(value(Taro(), BaseEntity::Attack), attack);
    EXPECT_EQ(value(player["mainHeroInfo"], BaseEntity::TowerHp), gateOfLevel3);
}

TEST_F(HeroRequestsTest, AHeroComesWithoutTheTalentsOfHisRanks) {
    constexpr int zahir = 70007, fourthWish = 70005, threeWishes = 70009;
    const HeroEntity row = Row<GameConfigHero>(world, [](const auto& any) { return any.id() == zahir; });
    const auto knows = [&](int grade, int skill) {
        return GrownHero(world, row, 1, 1, grade)["skillMap"].contains(std::to_string(skill));
    };
    // For each skill the hero is grown one grade below the rank and at it: the skill must be
    // missing first and there after.
    for (const auto& [skill, grade] : {std::pair{fourthWish, 2}, {threeWishes, 3}}) {
        EXPECT_FALSE(knows(grade - 1, skill)) << skill;
        EXPECT_TRUE(knows(grade, skill)) << skill;
    }
}

TEST_F(HeroRequestsTest, HeroesSavedByAnOlderBuildFollowTheTables) {
    constexpr int ulf = 70034, rank = 4;
    const char* mailMaster = "1028";
    const HeroEntity row = Row<GameConfigHero>(world, [](const auto& any) { return any.id() == ulf; });
    Json& player = world.players[gpId];
    player["heroInfo"] = Json::array({GrownHero(world, row, 20, 1, rank)});
    CountHeroes(world, player);
    Json& hero = player["heroInfo"][0];
    // A full copy of the hero as the tables make him, taken before he is spoilt below.
    const Json now = hero;
    for (Json& entry : hero["ownProp"]) {
        if (entry["attr"] == BaseEntity::AttackSpeed) entry["value"] = 2;
    }
    // The count of 1 makes sure that the skill was there; otherwise its return would prove
    // nothing.
    EXPECT_EQ(hero["skillMap"].erase(mailMaster), 1u);
    CompletePlayer(world, player);
    // Compares the whole hero, so CompletePlayer must restore both the changed value and the lost
    // skill and alter nothing else.
    EXPECT_EQ(hero, now);
}

TEST_F(HeroRequestsTest, ThePowerOfTheLordGoesIntoBattlesOfBothKinds) {
    constexpr int gold = 10001, iron = 11001, untilNextStar = 1, onPedestals = 900001, inTheArena = 900002;
    Json& player = world.players[gpId];
    player["exp"] = 140000;
    for (int item : {gold, iron}) player["bagInfo"].push_back({{"type", item}, {"num", 10000}});
    EXPECT_EQ(AskAtLarge(NetProtocol::ON_LORD_POWER_STAR, {{"type", untilNextStar}}), 0);
    // One purchase shows up under two ids: the player's own data has the first, the data for a
    // battle between players the second, both at level 1.
    EXPECT_EQ(player["mainHeroInfo"]["powerSkills"], Json({{{"skillId", onPedestals}, {"level", 1}}}));
    EXPECT_EQ(PvpPlayer(player, {}, world)["talentInfo"], Json({{{"id", inTheArena}, {"level", 1}}}));
}

TEST_F(HeroRequestsTest, GiftedHeroesJoinOrBringFragments) {
    constexpr int isolde = 70021, herFragments = 7021;
    Json& player = world.players[gpId];
    const std::size_t heroes = player["heroInfo"].size();
    const auto power = player["battleSword"].get<std::int64_t>();
    // The bag holds the hero himself as an item, twice: the first is to join, the second to become
    // fragments.
    player["bagInfo"].push_back({{"type", isolde}, {"num", 2}});
    // Any request may do here; this one has nothing to do with the gift, yet its answer must bring
    // both results.
    const Json answer = Answer(NetProtocol::ON_HERO_UPGRADE, {{"heroId", 70002}});
    EXPECT_EQ(Entry(answer, NetCall::ON_HERO_ADD)["heroId"], isolde);
    EXPECT_EQ(Entry(answer, NetCall::ON_HERO_TRANSLATE)["heroId"], isolde);
    EXPECT_EQ(player["heroInfo"].size(), heroes + 1);
    EXPECT_EQ(player["heroInfo"].back()["heroId"], isolde);
    EXPECT_GT(player["battleSword"], power);
    EXPECT_EQ(Owned(isolde), 0);
    // All 20 come from the second copy, since the bag had none of these fragments before.
    EXPECT_EQ(Owned(herFragments), 20);
}

TEST_F(HeroRequestsTest, WhoWasGivenBeforeTheLoginIsAmongThePlayersHeroes) {
    constexpr int isolde = 70021;
    world.players[gpId]["bagInfo"].push_back({{"type", isolde}, {"num", 1}});
    const Json answer = Answer(NetProtocol::GET_USER_INFO, {{"areaId", 1}});
    // The gift must be turned into a hero before the login's answer is put together: he is in the
    // list already, and the bag that is sent no longer has the item.
    const Json told = Entry(answer, NetCall::SERVER_CREATE_USER_INFO);
    EXPECT_EQ(told["heroInfo"].back()["heroId"], isolde);
    EXPECT_EQ(ItemCount(told, isolde), 0);
}

}  // namespace
}  // namespace lordward::server
