/*
 * Brings the base classes together as one manager: it starts and clears them in turn, connects two
 * server messages and hands out the login data. Init has to come before Load, since it empties
 * everything first. The manager itself keeps only the red points already seen and the count of
 * daily arena battles.
 */
#include "player/player_manager.h"

#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "net/ask.h"
#include "net/codes/player.h"
#include "net/net_cmd_manager.h"
#include "player/player_info.h"
#include "ui/controls/red_point.h"

namespace lordward {

template class ISingletonManager<PlayerManager>;

void PlayerManager::Init() {
    // Makes a repeated Init start from empty tables instead of mixing old rows with new ones.
    Clear();
    PlayerLevels::Init();
    Lord::Init();
    VipLevels::Init();
    PayEvents::Init();
    TavernTasks::Init();
    Heads::Init();
    Wishes::Init();
    NetCmdManager::Register(NetCall::ON_PLAYER_ADD,
                            Bind<&PlayerInfo::PlayerInfoAdd>(&PlayerInfo::Instance()));
    NetCmdManager::Register(NetCall::ON_TALENT_UPDATE, Bind<&PlayerManager::UpdateMainHeroTalent>(this));
}

void PlayerManager::Clear() {
    PlayerLevels::Clear();
    Lord::Clear();
    VipLevels::Clear();
    PayEvents::Clear();
    TavernTasks::Clear();
    Heads::Clear();
    Wishes::Clear();
    seenRedPoints_.clear();
}

void PlayerManager::Load(const JsonValue& json) {
    LoadMainHero(json.Get("mainHeroInfo"));
    LoadMainHeroTalent(json.Get("talentInfo"));
    SetDesireInfo(json.Get("desireInfo"));
    // Gets the whole object, not the value, because it must tell a missing key from a 0.
    SetDilyArenabattleCount(json);
    SetRedPointInfo(json);
    LoadBarTask(json);
    LoadBarTaskRefreshCount(json);
    LoadVipLevelRewardRecord(json);
}

void PlayerManager::SetRedPointInfo(const JsonValue& json) {
    // Points that the list doesn't name keep their earlier status.
    ForEachEntry(json.Get("redPointInfo"), [&](const JsonValue& point) {
        seenRedPoints_[point.Get("pointType").GetInt()] = point.Get("status").GetBoolean();
    });
}

// True means that the point has been seen, so its dot is no longer needed; an unknown id counts as
// unseen.
bool PlayerManager::ShowRed(int id) const {
    const bool* seen = Find(seenRedPoints_, id);
    return seen && *seen;
}

void PlayerManager::SetBtnRed(int id, SceneObject* button) {
    if (ShowRed(id)) return;
    // The map isn't changed here, so ShowRed stays false until SetRedPointInfo brings the new
    // status.
    Ask(NetProtocol::REDPOIONT_RECORD, {{"pointType", id}});
    GameUtil::SetRedPoint(button, false);
}

void PlayerManager::SetDilyArenabattleCount(const JsonValue& json) {
    const char* key = "dailyArenaBattleCount";
    if (json.HasKey(key)) dailyArenaBattleCount_ = json.Get(key).GetInt();
}

}  // namespace lordward
