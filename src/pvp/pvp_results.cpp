// Who has won a battle, how the server judges that, and what the battle brings.
#include "foundation/json_utility.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/codes/guild.h"
#include "net/codes/player.h"
#include "net/hooks.h"
#include "net/net_status.h"
#include "net/net_status_handler.h"
#include "player/player_info.h"
#include "pvp/hooks.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "pvp_battle_function_entity.pb.h"
#include "ui/hooks.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

// A camp without damages gives an empty list.
JsonValue DamageList(const PvpBattleRecord::Camp& camp) {
    JsonValue list = JsonValue::Array();
    for (const auto& [gpId, damage] : camp.damages) {
        list.Add(JsonValue().Add("gpId", gpId).Add("damage", damage));
    }
    return list;
}

// Whether the player sees a dialog that leads to the login.
bool LogsOut(int status) { return (status <= -3 && status >= -5) || (status >= 8000 && status <= 8003); }

}  // namespace

// In a society battle the camps belong to guilds, so the guild's id decides, not the player's own.
// An empty guild id matches no camp, not even one whose own id is empty.
bool PvpBattleLogManager::IsPlayerIn(const PvpBattleCampInfo& camp) const {
    if (GetPlay().PlayNum() != PvpPlayNum::MMSocietyBattle)
        return camp.HasPlayer(PlayerInfo::Instance().GpId);
    const std::string guild = pvpHooks.guildId();
    return !guild.empty() && camp.societyInfo && camp.societyInfo->societyId == guild;
}

// The result as the player sees it. In a PvpAllWin battle the attack wins only if the defenders
// have no kills in any entry: 0, 0, 0 is a win for the attack, 0, 1, 0 a defeat. Other battles use
// the flag in the record.
bool PvpBattleLogManager::GetResult() const {
    const auto hasWonARound = [](int count) { return count > 0; };
    const bool isAttackWin = GetPlay().BattleType() == PvpBattleType::PvpAllWin
                                 ? std::ranges::none_of(GetRecord()->defend.killNums, hasWonARound)
                                 : GetRecord()->isAttackWin;
    // True for an attacker when the attack wins and for anybody else when it fails, so whoever is
    // not in the attacking camp counts as a defender.
    return isAttackWin == IsPlayerIn(info_->attack);
}

// Sets hasWon_ from the local record before asking, since both requests send it. It stands until
// the server's verdict replaces it in OnSubmitSuccess.
void PvpBattleLogManager::Submit() {
    hasWon_ = GetResult();
    // By the time the answer comes, another battle may have taken this one's place.
    const auto ifCurrent = [this](void (PvpBattleLogManager::*handle)(const JsonValue&)) {
        // The id is copied into the callback, because info_ may point to another battle, or to
        // none, when the reply arrives.
        return Bind(this, [this, handle, battleId = info_->battleId](const JsonValue& reply) {
            if (info_ && info_->battleId == battleId) (this->*handle)(reply);
        });
    };
    const auto success = ifCurrent(&PvpBattleLogManager::OnSubmitSuccess);
    const auto fail = ifCurrent(&PvpBattleLogManager::OnSubmitFail);
    if (GetPlay().PlayNum() == PvpPlayNum::MMSocietyBattle) {
        // Guild battles report only the outcome, without time or damages.
        return Ask(NetProtocol::ON_SUBMIT_SOCIETY_RESULT, {{"battleId", info_->battleId}, {"win", hasWon_}},
                   success, fail);
    }
    const JsonValue damages =
        JsonValue().Add("attack", DamageList(record_->attack)).Add("defend", DamageList(record_->defend));
    Ask(NetProtocol::ON_SUBMIT_BATTLE_RESULT,
        {{"battleId", info_->battleId},
         {"isWin", hasWon_ ? 1 : 0},
         {"id", info_->id},
         {"taskTime", record_->totalTime},
         {"damageInfo", damages}},
        success, fail);
}

void PvpBattleLogManager::OnSubmitSuccess(const JsonValue& reply) {
    if (GetPlay().PlayNum() == PvpPlayNum::MMSocietyBattle) pvpHooks.onGuildBattleReported();
    const JsonValue verdict = GameUtil::GetServerJsonToData(reply, NetCall::ON_LOAD_PVP_BATTLE_RESULT);
    // The server has the last word; without "isWin" in the reply the local result stays.
    if (verdict.HasKey("isWin")) hasWon_ = verdict.Get("isWin").GetInt() > 0;
    // Cleared first, so that a reply without items does not leave the reward of an earlier battle.
    replyReward_ = nullptr;
    const JsonValue changes = GameUtil::GetServerJsonToData(reply, NetCall::ON_BAG_CHANGE);
    for (const JsonValue& change : changes.GetElements()) {
        // If several changes add items, the last one is kept.
        if (change.Get("cmd").GetInt() == NetCall::ON_BAG_ADD) replyReward_ = change.Get("data");
    }
}

void PvpBattleLogManager::OnSubmitFail(const JsonValue& reply) {
    constexpr int alreadyDecided = 6000;
    const int status = reply.Get(NetStatus::SC).GetInt();
    // There is no answer after the server has ended the login.
    if (reply.IsNull() || LogsOut(status)) return;
    if (status == alreadyDecided) {
        // The battle goes on to its normal end if its scheduler still exists.
        if (PvpScheduler::Instance()) PvpScheduler::Instance()->OnEndGame();
        return;
    }
    // The main screen tells the player why the battle is gone.
    failure_ = status;
    // Registered before the scene is loaded, so that the message waits for the new scene instead
    // of appearing in the one that is about to go.
    QZMsgDispatcher::RegisterMsg(SceneEvent::START_NEW_SCENE, Bind<&PvpBattleLogManager::ShowFailure>(this));
    pvpHooks.closeWindows();
    KXSceneManager::GetInstance().LoadScene(uiHooks.makeMainScene());
}

void PvpBattleLogManager::ShowFailure() {
    // Removes itself, or the same message would come again with every later scene.
    QZMsgDispatcher::RemoveMsg(SceneEvent::START_NEW_SCENE, Bind<&PvpBattleLogManager::ShowFailure>(this));
    // The tip is shown only if the handler has not dealt with the status itself.
    if (!NetStatusHandler::Response(failure_)) netHooks.showTip(NetStatusHandler::TextOf(failure_));
}

void PvpBattleLogManager::ShowBattleResult() {
    if (info_->isVideo) return pvpHooks.showResult(GetRecord()->isAttackWin, nullptr);
    // showResult wants to know whether the attack has won, so this turns GetResult's comparison
    // round: a defender who has won gives true == false, a defeat for the attack.
    pvpHooks.showResult(hasWon_ == IsPlayerIn(info_->attack), GetResultReward());
}

// Rewards are kept by battle id, so one may arrive before its battle is shown.
void PvpBattleLogManager::AddResultReward(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (!data.HasKey("battleId")) return;
    for (const char* key : {"rewardInfo", "teamRewardInfo"}) {
        // With both keys present, "teamRewardInfo" replaces "rewardInfo".
        if (data.HasKey(key)) rewards_[data.Get("battleId").GetString()] = data.Get(key);
    }
}

JsonValue PvpBattleLogManager::GetResultReward() const {
    const auto found = info_ ? rewards_.find(info_->battleId) : rewards_.end();
    // A reward pushed for this battle goes before the one from the reply to Submit.
    return found == rewards_.end() ? replyReward_ : found->second;
}

// Looks through the attackers first, then the defenders; a player found in neither has done 0.
std::int64_t PvpBattleLogManager::GetPlayerDamage(const std::string& gpId) const {
    for (const auto* camp : {&GetRecord()->attack, &GetRecord()->defend}) {
        for (const auto& [player, damage] : camp->damages) {
            if (player == gpId) return damage;
        }
    }
    return 0;
}

void PvpBattleLogManager::ClearBattleResultReward() {
    rewards_.clear();
    replyReward_ = nullptr;
}

}  // namespace lordward
