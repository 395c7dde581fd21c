/*
 * Keeps which of the hall's gifts the player has taken, and works out which are still due. Init
 * indexes the reward table by type and level; UpdateBlueInfo stores what the server sends. The
 * methods that end in Red combine this state with the membership held by QQGameMgr, the player's
 * level and the config. Members' gifts and the gifts for all players have separate records, and
 * each record counts only after the server has sent it.
 */
#include "publishing/hall/qq_game_blue_gift_mgr.h"

#include <algorithm>

#include "blue_vip_level_reward_entity.pb.h"
#include "config/global_config.h"
#include "config/load_table.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "game_config_blue_vip_level_reward.pb.h"
#include "publishing/game_platform.h"
#include "publishing/hall/qq_game_mgr.h"
#include "ui/hooks.h"

namespace lordward {

template class ISingletonManager<QQGameBlueGiftMgr>;

namespace {

std::set<int> NumbersOf(const JsonValue& list) {
    std::set<int> numbers;
    for (const JsonValue& number : list.GetElements()) numbers.insert(number.GetInt());
    return numbers;
}

QQGameBlueGiftMgr::Taken ReadTaken(const JsonValue& json) {
    return {json.Get("recvNewPlayerGift").GetInt() > 0, NumbersOf(json.Get("growthGiftInfo")),
            NumbersOf(json.Get("blueVipHeroInfo"))};
}

}  // namespace

void QQGameBlueGiftMgr::Init() {
    rows_.clear();
    for (const auto& row : LoadTable<GameConfigBlueVipLevelReward>().root()) {
        // The index holds pointers into the loaded table, so the table must outlive them.
        rows_[{row.Type(), row.Level()}] = &row;
    }
}

void QQGameBlueGiftMgr::Clear() {
    rows_.clear();
    // The two records keep their old content; lowering their flags hides it, because BlueVipInfo
    // and HallInfo then return null.
    isBlueKnown_ = isHallKnown_ = qqHallDailyGiftRecved = false;
    dailyGifts_.clear();
}

// An update may be partial: an absent key leaves its part as it was, and a key that is present
// replaces its part whole.
void QQGameBlueGiftMgr::UpdateBlueInfo(const JsonValue& json) {
    if (!GamePlatform::IsHalvekQQGame()) return;
    if (json.HasKey("qqBlueVipInfo")) {
        blueVipInfo_ = ReadTaken(json.Get("qqBlueVipInfo"));
        isBlueKnown_ = true;
    }
    if (json.HasKey("qqHallInfo")) {
        hallInfo_ = ReadTaken(json.Get("qqHallInfo"));
        isHallKnown_ = true;
    }
    if (json.HasKey("qqHallDailyGiftRecved")) {
        qqHallDailyGiftRecved = json.Get("qqHallDailyGiftRecved").GetInt() > 0;
    }
    if (!json.HasKey("blueVipDailyGiftInfo")) return;
    dailyGifts_.clear();
    for (int membership : {Ordinary, Super, Yearly}) {
        // The keys are the membership numbers as text, so {"1":1,"2":0,"3":0} marks only Ordinary
        // as taken.
        const bool isTaken = json.Get("blueVipDailyGiftInfo").Get(std::to_string(membership)).GetInt() > 0;
        if (isTaken) dailyGifts_.insert(membership);
    }
}

std::vector<const BlueVipLevelRewardEntity*> QQGameBlueGiftMgr::GetEntitysByType(int type) const {
    std::vector<const BlueVipLevelRewardEntity*> rows;
    for (const auto& [key, row] : rows_) {
        if (key.first == type) rows.push_back(row);
    }
    // False sorts before true, and equal pairs go by level: of the levels 10, 20 and 30 with 10
    // taken, the order is 20, 30, 10.
    std::ranges::sort(rows, {}, [&](const BlueVipLevelRewardEntity* row) {
        return std::pair(IsLevelTaken(type, row->Level()), row->Level());
    });
    return rows;
}

const BlueVipLevelRewardEntity* QQGameBlueGiftMgr::GetEntity(int type, int level) const {
    return rows_.Get({type, level});
}

// Types other than HallLevel use the members' record. False can also mean that the record hasn't
// arrived, which IsLevelGiftDue rules out first.
bool QQGameBlueGiftMgr::IsLevelTaken(int type, int level) const {
    const Taken* taken = type == HallLevel ? HallInfo() : BlueVipInfo();
    return taken && taken->growthGiftInfo.contains(level);
}

bool QQGameBlueGiftMgr::Has(int membership) {
    const HallMembership& own = QQGameMgr::Instance().Membership();
    // A number other than Ordinary and Super is answered as Yearly.
    return membership == Ordinary ? own.isMember : membership == Super ? own.isSuper : own.isYearly;
}

bool QQGameBlueGiftMgr::IsLevelGiftDue(int type) const {
    if (!(type == HallLevel ? HallInfo() : BlueVipInfo())) return false;
    return std::ranges::any_of(GetEntitysByType(type), [&](const BlueVipLevelRewardEntity* row) {
        // At level 25 with the gift for 10 taken, a row for 20 is due and a row for 30 is not.
        return row->Level() <= uiHooks.playerLevel() && !IsLevelTaken(type, row->Level());
    });
}

bool QQGameBlueGiftMgr::IsNewPlayerGiftRed() const {
    return Has(Ordinary) && BlueVipInfo() && !blueVipInfo_.recvNewPlayerGift;
}

bool QQGameBlueGiftMgr::IsGrowthGiftRed() const { return Has(Ordinary) && IsLevelGiftDue(MemberLevel); }

bool QQGameBlueGiftMgr::IsDayGiftRed() const {
    // Each kind of membership has its own day gift, so a yearly member who took the ordinary one
    // still has another to take.
    return Has(Ordinary) && std::ranges::any_of(std::array{Ordinary, Super, Yearly}, [this](int membership) {
               return Has(membership) && !IsDayGiftTaken(membership);
           });
}

// Only the hero now named in the config counts, so another hero there brings the mark back even
// when earlier ones were taken.
bool QQGameBlueGiftMgr::IsBlueHeroRed() const {
    return Has(Ordinary) && BlueVipInfo() &&
           !blueVipInfo_.blueVipHeroInfo.contains(GlobalConfig::Instance().blueVipHeros);
}

bool QQGameBlueGiftMgr::IsRed() const {
    return IsNewPlayerGiftRed() || IsGrowthGiftRed() || IsDayGiftRed() || IsBlueHeroRed();
}

bool QQGameBlueGiftMgr::IsQQGamePrivilegeNewPlayerGiftRed() const {
    return HallInfo() && !hallInfo_.recvNewPlayerGift;
}

// None of these three gifts asks for a membership.
bool QQGameBlueGiftMgr::IsQQGamePrivilegeRed() const {
    return IsQQGamePrivilegeNewPlayerGiftRed() || IsQQGamePrivilegeDayGiftRed() ||
           IsQQGamePrivilegeGrowthGiftRed();
}

}  // namespace lordward
