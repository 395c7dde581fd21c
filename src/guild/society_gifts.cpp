// Gifts, signing in and the boxes of the day, as the guild's manager knows them.
#include <algorithm>

#include "activities/task_manager.h"
#include "config/global_config.h"
#include "foundation/entries.h"
#include "guild/society_manager.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "task_score_box_entity.pb.h"

namespace lordward {

namespace {

// try_emplace leaves a known id untouched, so the new data are then assigned over it. A gift that
// is sent twice is thus updated and not listed twice.
void Put(RowIndex<std::string, SocietyGiftInfo>& gifts, const JsonValue& json) {
    const SocietyGiftInfo gift(json);
    const auto [place, isNew] = gifts.try_emplace(gift.id, gift);
    if (!isNew) place->second = gift;
}

}  // namespace

// Null data leave both the gifts and the score as they were.
void SocietyManager::RecvGifeInfo(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (data.IsNull()) return;
    Refill(guild_.gifts, data.Get("giftList"), &Put);
    guild_.giftScore = data.Get("score").GetInt();
}

// A single new gift doesn't change the score; that comes only with the full list or with opened
// gifts.
void SocietyManager::RecvGifeInfoByOne(const JsonValue& push) {
    if (push.Get("data").IsNull()) return;
    Put(guild_.gifts, push.Get("data"));
}

void SocietyManager::OpenGifeInfo(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (data.IsNull()) return;
    // Here the list holds only the ids of gifts to take out, not whole gifts.
    ForEachEntry(data.Get("giftList"), [&](const JsonValue& id) { guild_.gifts.erase(id.GetString()); });
    // The score is the new total and replaces the old one; it isn't added.
    guild_.giftScore = data.Get("score").GetInt();
}

// Gifts whose time is over may still be in the list, so each one is checked against the server's
// time.
bool SocietyManager::HasGift() const {
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    return std::ranges::any_of(
        guild_.gifts, [now](const auto& gift) { return !gift.second.received && !gift.second.IsOver(now); });
}

bool SocietyManager::IsSignIn() const {
    // Without the guild's record this is true, so that no red dot asks for a sign-in that can't be
    // made yet.
    return !societyInfo_ ||
           PlayerInfo::Instance().SocietyDonationCount >= GlobalConfig::Instance().societyDonationMaxCount;
}

int SocietyManager::GetSocietySignInNum() const { return societyInfo_ ? societyInfo_->signInCount : 0; }
int SocietyManager::GetScore() const { return societyInfo_ ? societyInfo_->societyActiveValue : 0; }

bool SocietyManager::CanGetDailyTaskBox() const {
    const TaskManager& tasks = TaskManager::Instance();
    return std::ranges::any_of(tasks.GetSocietyTaskBoxDic(), [&](const auto& box) {
        // With a score of 120, a box at 100 can be taken unless it already was, and one at 200
        // can't. Reaching the target exactly is enough.
        return box.second->TargetScore() <= GetScore() && !tasks.IsGetedDailyTaskBox(box.first);
    });
}

bool SocietyManager::SignInPanelShowRed() const { return !IsSignIn() || CanGetDailyTaskBox(); }

}  // namespace lordward
