#include "server/new_player.h"

#include "server/hero_growth.h"
#include "server/items/equipment.h"
#include "server/line_codec.h"
#include "server/peak/season.h"
#include "server/requests/arena/arena.h"
#include "server/requests/requests.h"
#include "server/starting_heroes.h"

namespace lordward::server {
namespace {

const Json none = Json::array();

Json Bag() {
    return {
        {{"type", 10000}, {"num", 1000}},   // diamonds
        {{"type", 10001}, {"num", 20000}},  // coins
        {{"type", 10004}, {"num", 0}},      // experience
        {{"type", 10010}, {"num", 120}},    // stamina
        {{"type", 10012}, {"num", 10}},     // scrolls for the altar
        {{"type", 10015}, {"num", 5}},      // and plain ones
        {{"type", 10019}, {"num", 1}},      // a rename for nothing
        {{"type", 10039}, {"num", 8}},      // calls for the hero trial, beside those of the day
        {{"type", 10043}, {"num", 60}},     // vitality
        {{"type", 10058}, {"num", 100}},    // chaos power
        {{"type", 10068}, {"num", 1}},      // a prayer
        {{"type", 60001}, {"num", 2}},      // something for the road, and something to try out
        {{"type", 60021}, {"num", 2}},     {{"type", 60022}, {"num", 1}},  {{"type", 60013}, {"num", 1}},
        {{"type", 60014}, {"num", 1}},     {{"type", 60023}, {"num", 1}},  {{"type", 12001}, {"num", 8}},
        {{"type", 35303}, {"num", 12}},    {{"type", 21101}, {"num", 10}},
    };
}

// The altar's kinds of draws, all of them free once. The first call of kings is one that brings a rare hero.
Json Draws() {
    constexpr int kings = 2, callsForRare = 30;  // "mustRareCount" of that kind
    Json draws = Json::array();
    for (int kind = 1; kind <= 6; ++kind) {
        draws.push_back({{"id", kind},
                         {"nextFreeTime", 0},
                         {"usedFreeCount", 0},
                         {"nextRareCount", kind == kings ? callsForRare - 1 : 0}});
    }
    return draws;
}

// A bow, a bucket and good boots: every lord has an attic.
Json Attic() {
    Json pieces = Json::array();
    for (int equipId : {30302, 31202, 32102, 32202, 32302, 30101, 32201}) pieces.push_back(NewPiece(equipId));
    return pieces;
}

Json Lord() {
    return {{"id", 1000},
            {"exp", 0},
            {"battleSword", 100},
            {"skinId", 0},
            {"talentPoint", 10},
            {"resetCount", 0},
            {"powerQuality", 1},
            {"powerStar", 0},
            {"powerStarExp", 0},
            {"powerLucky", 0},
            {"battleProp", Json::array({{{"attr", 18}, {"value", 1000}}})}};
}

void Complete(Json& saved, const Json& fresh) {
    for (const auto& [key, value] : fresh.items()) {
        if (!saved.contains(key)) saved[key] = value;
        if (value.is_object() && saved[key].is_object()) Complete(saved[key], value);
    }
}

}  // namespace

Json NewDay(const World& world) {
    return {
        {"nextResetTime", world.NextDay()},
        {"dailyBuyPpCount", 0},
        {"buyCoinCount", 0},
        {"societyDonationCount", 0},
        {"dailyArenaBattleCount", 0},
        {"arena3v3BattleCount", 0},
        {"arena5v5BattleCount", 0},
        {"arena3v3BuyCount", 0},
        {"arena5v5BuyCount", 0},
        {"magicTowerResetCount", 0},
        {"barTaskRefreshedCount", 0},
        {"physicPowerRecord", none},
        {"trialStoryUsedHero", none},
        {"trialStoryCount", none},
        {"dailyPraiseRankInfo",
         {{{"rankType", 3}, {"count", 0}},
          {{"rankType", 7}, {"count", 0}},
          {{"rankType", 100}, {"count", 0}}}},
        {"adCountInfo", Json::object()},
        {"blueVipDailyGiftInfo", Json::object()},
        {"qqHallDailyGiftRecved", 0},
        {"dailyTaskInfo", none},
        {"dailyTaskFinish", none},
        {"dailyTaskBoxIds", none},
        {"dailyTaskScore", 0},
        {"chapterFightInfo", none},
        {"chaoticDailyCountInfo", none},
        {"promotionBought", Json::object()},
        {"mallBought", Json::object()},
        {"vitalityOffers", 3},
        {"mineOccupyCount", 0},
        {"minePlunderCount", 0},
        {"societyBossBattleCount", 0},
        {"societyBossBuyCount", 0},
        {"societyBossDailyBoxes", none},
        {"societyBattleCount", 0},
        {"societyBattleBuyCount", 0},
        {"techSpeedUpTimes", 0},
    };
}

Json NewPlayer(const World& world, const std::string& loginId, int areaId) {
    const std::string gpId = RandomHex(8);
    Json player = {
        {"gpId", gpId},
        {"loginId", loginId},
        {"areaId", areaId},
        {"name", "Lord" + gpId.substr(0, 6)},
        {"createdAt", world.Now()},
        // Everybody plays on a new server, to see what there is in its first days.
        {"serverPublishTime", world.Now()},
        {"icon", 1},
        {"iconFrame", 80000},
        {"exp", 0},
        {"vipScore", 15},  // for the first day
        {"battleSword", 100},
        {"bagInfo", Bag()},
        {"mainHeroInfo", Lord()},

        {"isRecvBeginReward", 0},
        {"endlessCardRedPoint", 0},
        {"inviteCode", gpId.substr(0, 8)},
        {"moneyTotal", 0},
        {"dailyVipScore", 0},
        {"continueLoginCount", 1},
        {"achieveWeekEndTime", 0},
        {"currentTeamRoomId", ""},
        {"teamRoom", nullptr},
        {"lastTeams", Json::object()},
        {"onlineTime", 0},
        {"nextChatSpeakTime", 0},
        {"nextDanmuChatSpeakTime", 0},
        {"unheard", none},
        {"unheardInGuild", none},
        {"said", none},
        {"isAtLogin", false},
        {"mails", nullptr},
        {"hasNewMail", false},
        {"praised", Json::object()},
        {"friends", Json::object()},
        {"friendGifts", 0},
        {"formerFriends", Json::object()},  // of today
        {"friendRequests", {"p1", "p10"}},
        {"unlockIconFrames", none},
        {"iconFrameTime", none},
        {"boughtIapInfo", none},
        {"orders", Json::object()},
        {"privilegeBought", Json::object()},
        {"privilegeEnds", Json::object()},
        {"festivals", Json::object()},
        {"lottery", {{"cells", none}, {"opened", none}, {"chosen", none}}},
        {"warTokenInfo", {{"recvItems", none}, {"boughtItems", none}, {"recvWelfareItems", none}}},
        {"paidOrders", none},
        {"mallStoreInfo", none},
        {"onlineRevRecord", none},
        {"physicPowerTimeInfo", none},

        {"talentInfo", none},
        {"desireInfo", {{"id", 0}, {"item", 0}, {"status", 0}}},
        {"redPointInfo", none},
        {"barTaskInfo", {{"produceNextTaskTime", 0}, {"taskList", none}}},
        {"vipLevelRewardRecord", none},
        {"luxuryGiftInfo", none},
        {"superGiftInfo", none},
        {"accountRewardInfo", none},
        {"chargingStation", {{"level", 0}, {"power", 0}}},

        {"recvedSignInReward7Days", 0},
        {"signInCount7Days", 0},
        {"weeklySignInfo", none},
        {"weekAchieveIds", none},
        {"weekAchieveBoxes", none},
        {"achieveWeekScore", 0},
        {"featLevel", 0},
        {"growthFeastRecvInfo", none},
        {"totalOnlineTime", 0},
        {"firstDayOnlineReward", none},
        {"monthlySigninDays", 0},
        {"monthlySigninToday", 0},

        {"loginDays", 0},
        {"lastHeard", world.Now()},
        {"dayTickets", Json::object()},
        {"chestSeconds", 0},
        {"growthFund", 0},
        {"lasting", {{"taken", Json::object()}}},
        {"today", Json::object()},
        {"paidToday", 0},
        {"moneySeen", 0},
        {"diamondsSpent", 0},
        {"diamondsSpentSeen", 0},
        {"callsOfKings", 0},
        {"callsOfKingsSeen", 0},
        {"weekRanksReceived", none},
        {"weekRankPlaces", Json::object()},
        {"treasureHunts", Json::object()},
        {"festivalWeek", nullptr},
        {"prayer", nullptr},

        {"mainlineInfo", {{"id", 1}, {"value", 0}}},
        {"operateTaskInfo", none},
        {"achieveTaskIds", none},
        {"achieveBoxIds", none},
        {"guideInfo", none},

        {"heroInfo", StartingHeroes()},
        {"equipInfo", Attic()},
        {"holyDeviceInfo", none},
        {"heroAtlasInfo", none},
        {"artifacts", none},
        {"artifactPoints", {{"pointNum", 20}, {"beginRecoveryTime", world.Now()}}},
        {"starAtlasInfo", none},
        {"starPositionCost", 0},
        {"resetAtlasCdTime", 0},
        {"avalonCode", none},
        {"drawRewardBaseInfo", Draws()},
        {"heroExchangeInfo", Json::object()},
        {"turntable", Json::object()},

        {"chapterInfo", none},
        {"storyTeam", FirstTeam()},
        {"storyTeams", Json::object()},
        {"storyBattle", nullptr},
        {"likedLineUps", none},
        {"purgatoryMonsterInfo", none},
        {"trialStoryStar", none},
        {"trialStoryTeam", none},
        {"trialStoryBattle", nullptr},
        {"chaoticRealmInfo", none},
        {"chaosTeam", FirstTeam()},
        {"chaosBattle", nullptr},
        {"cloister", NewCloisterRun()},
        {"cloisterBattle", nullptr},
        {"purgatoryBattle", nullptr},
        {"randomCheckpoint", {{"id", 1}, {"difficulty", 100}, {"monsterDeltaLevel", 0}}},
        {"randomCheckPointBox", 1},
        {"checkpointBattle", nullptr},
        {"trialHeroInfo", Json::object()},
        {"heroTrial", NewHeroTrial(world)},
        {"heroTrialBattle", nullptr},
        {"starChapter", NewStarBattlefield(world)},
        {"starBattle", nullptr},
        {"magicTowerInfo", NewMagicTower()},
        {"towerFight", nullptr},
        {"timeTempleInfo", NewTimeTemple()},
        {"timeTemplePassedWave", 0},
        {"timeCultivationInfo", {{"id", 1}, {"refreshCount", 0}, {"cultivationCount", 0}}},

        {"worldBoss", {{"heroId", 0}, {"count", 0}, {"countLimit", 0}, {"timeFlag", 0}}},
        {"worldBossVisit", NewWorldBossVisit()},
        {"wildBoss", NewWildBossInfo()},
        {"wildBossHunt", NewWildBossHunt()},

        {"fixedTimeStoreInfo", none},
        {"dailyStoreInfo", none},
        {"monthCardInfo", Json::object()},
        {"lifeLongCardInfo", {{"bought", false}, {"received", false}}},

        {"guildApplications", Json::object()},
        {"leftGuild", 0},
        {"societyId", ""},
        {"societyDuty", 0},
        {"technologyInfo", none},
        {"mines", nullptr},
        {"mineFight", nullptr},
        {"societyBossTeam", nullptr},
        {"societyBossBattle", nullptr},
        {"societyBossHealth", 0},
        {"warPoint", nullptr},
        {"lastWar", Json::array()},
        {"lastWarRank", 0},
        {"looksAtLastWar", false},
        {"currentSocietyPointId", 0},
        {"joinSocietyBattleReward", 0},
        {"societyBattleRankReward", 0},

        {"teamInfo", none},
        {"pvpBattle", nullptr},
        {"battleFormationInfo", none},
        {"teamChapterAwardCountInfo", none},
        {"starBuffInfo", none},
        {"starBuffShareTime", 0},
        {"currentArenaRank", 0},
        {"arena", NewArena()},
        {"starApplicants", none},
        {"arenaRankDecRedPoint", 0},
        {"arenaDailyBattleReward", {{"currentValue", 0}, {"recvInfo", none}}},
        {"arenaHistoryRankReward", {{"top", 0}, {"recvInfo", none}}},
        {"arenaHistoryRankRushReward",
         {{"top", 0}, {"lastTop", 0}, {"rewardInfo", none}, {"recvRewardInfo", none}}},
        {"scoreMatchHistoryTopScore", 0},
        {"scoreArena", NewScoreArena()},
        {"peakGame", NewPeakRecord()},
        {"peakBets", none},
        {"peakHonours", Json::object()},
        {"mirrorTrialInfo", {{"missionInfo", none}, {"score", 0}}},
        {"pandoraTime", 0},
        {"pandoraId", 0},
        {"hallAccount", ""},
        {"qqBlueVipInfo", {{"recvNewPlayerGift", 0}, {"growthGiftInfo", none}, {"blueVipHeroInfo", none}}},
        {"qqHallInfo", {{"recvNewPlayerGift", 0}, {"growthGiftInfo", none}}},
        {"adCdTimeInfo", Json::object()},
        {"skipAdsPrivilege", 0},
        {"filmBattle", 0},  // the last one that paid, by the number of its film
    };
    player.update(NewDay(world));
    FillTickets(player);
    CountHeroes(world, player);
    return player;
}

void CompletePlayer(const World& world, Json& player) {
    Complete(player, NewPlayer(world, player["loginId"], player["areaId"]));
    RenewHeroes(world, player);
}

}  // namespace lordward::server
