/*
 * Turns the hall's settings, reward table and record of taken gifts into lists of HallGift for the
 * windows. Each list is built afresh from the managers, so it shows their state at the moment of
 * the call and nothing is kept here. Three helpers cover the kinds of gift: by level, by day and
 * membership, and single ones. Each gift carries the request that takes it, with fields where
 * several gifts share one request.
 */
#include "home/hall/hall_gifts.h"

#include "base_entity.pb.h"
#include "blue_vip_level_reward_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "net/codes/editions.h"
#include "player/player_info.h"
#include "publishing/hall/qq_game_blue_gift_mgr.h"
#include "publishing/hall/qq_game_mgr.h"

namespace lordward {

namespace {

using Gifts = QQGameBlueGiftMgr;

const Gifts& Hall() { return Gifts::Instance(); }
const GlobalConfig& Settings() { return GlobalConfig::Instance(); }

// Makes one gift for each row of the given type. A level 12 player has reached the rows for levels
// 10 and 12, but not the one for 15. The rows share one request, so the field "level" tells which
// gift is meant.
std::vector<HallGift> LevelGifts(int type, bool isForPlayer, int request) {
    std::vector<HallGift> gifts;
    for (const BlueVipLevelRewardEntity* row : Hall().GetEntitysByType(type)) {
        gifts.push_back({.title = LanguageTool::GetText("hall_gift_level", row->Level()),
                         .rewards = RewardsOf(row->rewardinfo()),
                         .isForPlayer = isForPlayer,
                         .isReached = PlayerInfo::Instance().Level >= row->Level(),
                         .isTaken = Hall().IsLevelTaken(type, row->Level()),
                         .request = request,
                         .fields = {{"level", row->Level()}}});
    }
    return gifts;
}

// The daily gifts of the memberships share one request too, and "vipType" tells them apart. There
// is nothing to reach: having the membership is enough until the gift is taken.
HallGift DayGift(Gifts::Membership membership, const std::string& title, std::vector<Reward> rewards) {
    return {.title = title,
            .rewards = std::move(rewards),
            .isForPlayer = Gifts::Has(membership),
            .isReached = true,
            .isTaken = Hall().IsDayGiftTaken(membership),
            .request = NetProtocol::ON_QQGAME_GET_DAY_GIFT,
            .fields = {{"vipType", int{membership}}}};
}

// For gifts whose request alone says which one is meant, so the fields stay empty.
HallGift SingleGift(const char* titleKey, std::vector<Reward> rewards, bool isForPlayer, bool isTaken,
                    int request) {
    return {.title = LanguageTool::GetText(titleKey),
            .rewards = std::move(rewards),
            .isForPlayer = isForPlayer,
            .isReached = true,
            .isTaken = isTaken,
            .request = request};
}

}  // namespace

std::vector<HallGift> HallGifts::BlueNovice() {
    // The record may be null; the gift then counts as not taken.
    const Gifts::Taken* taken = Hall().BlueVipInfo();
    return {SingleGift("hall_gift_novice", RewardsOf(Settings().blueVipNewPlayerGift),
                       Gifts::Has(Gifts::Ordinary), taken && taken->recvNewPlayerGift,
                       NetProtocol::ON_QQGAME_GET_NEW_PLAYER_GIFT)};
}

std::vector<HallGift> HallGifts::BlueGrowup() {
    return LevelGifts(Gifts::MemberLevel, Gifts::Has(Gifts::Ordinary),
                      NetProtocol::ON_QQGAME_GET_GROWTH_GIFT);
}

// A player who isn't a member sees the gifts of the first level.
std::vector<HallGift> HallGifts::BlueDay() {
    const HallMembership& own = QQGameMgr::Instance().Membership();
    const int level = own.isMember ? own.level : 1;
    // There may be no row for the level. The gift is still listed then, but without rewards, so
    // the list keeps its three entries.
    const BlueVipLevelRewardEntity* row = Hall().GetEntity(Gifts::MemberDay, level);
    return {DayGift(Gifts::Ordinary, LanguageTool::GetText("hall_gift_member_level", level),
                    row ? RewardsOf(row->rewardinfo()) : std::vector<Reward>()),
            DayGift(Gifts::Super, LanguageTool::GetText("hall_gift_super"),
                    RewardsOf(Settings().superBlueVipDailyReward)),
            DayGift(Gifts::Yearly, LanguageTool::GetText("hall_gift_yearly"),
                    RewardsOf(Settings().blueYearVipDailyReward))};
}

// Has no rewards to list, as the prize is the hero. It counts as taken once the hero named in the
// settings is in the player's record.
std::vector<HallGift> HallGifts::BlueHero() {
    const Gifts::Taken* taken = Hall().BlueVipInfo();
    return {SingleGift("blue_hero_contnet", {}, Gifts::Has(Gifts::Ordinary),
                       taken && taken->blueVipHeroInfo.contains(Settings().blueVipHeros),
                       NetProtocol::ON_QQGAME_ACTIVITED_BLUE_HERO)};
}

// Reads the hall's own record, not the one for members, so the two novice gifts are taken
// independently of each other.
std::vector<HallGift> HallGifts::Novice() {
    const Gifts::Taken* taken = Hall().HallInfo();
    return {SingleGift("hall_gift_novice", RewardsOf(Settings().hallNewPlayerGift), true,
                       taken && taken->recvNewPlayerGift, NetProtocol::ON_QQGAME_GET_HALL_NEW_PLAYER_GIFT)};
}

std::vector<HallGift> HallGifts::Day() {
    return {SingleGift("hall_gift_day", RewardsOf(Settings().qqHallDailyReward), true,
                       Hall().qqHallDailyGiftRecved, NetProtocol::ON_QQGAME_GET_HALL_DAY_GIFT)};
}

// Uses the same table as the growth gifts for members, but another type of row, and is open to
// everybody.
std::vector<HallGift> HallGifts::Growup() {
    return LevelGifts(Gifts::HallLevel, true, NetProtocol::ON_QQGAME_GET_HALL_GROWTH_LEVEL_GIFT);
}

}  // namespace lordward
