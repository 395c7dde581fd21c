/*
 * Keeps the client's copy of the player's guild and brings it up to date from the login and the
 * server's pushes. Init registers the handlers; LoadLogin sets the player and the guild's id, then
 * asks for the record, which LoadSocietyInfo stores. Later pushes about members and settings edit
 * that record in place and are dropped while there is none. Windows learn of changes through scene
 * events. The guild's id, its record and the player's own counts have separate lifetimes, so a
 * known id doesn't mean that the record is there.
 */
#include "guild/society_manager.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "net/net_cmd_manager.h"
#include "player/player_info.h"
#include "social/chat_manager.h"
#include "society_level_entity.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<SocietyManager>;

void SocietyManager::Init() {
    // The tables come first, so that they are filled before a push can reach a handler.
    LoadTables();
    RegisterGuildPushes();
    RegisterFeaturePushes();
}

void SocietyManager::RegisterGuildPushes() {
    // The handler's type is left open because the bound methods differ: RemoveSocietyApplyAll
    // takes no message, the others do.
    const auto on = [](int code, const auto& handler) { NetCmdManager::Register(code, handler); };
    on(NetCall::ON_LOAD_SOCIETY_INFO, Bind<&SocietyManager::LoadSocietyInfo>(this));
    on(NetCall::ON_ADD_SOCIETY_APPLY, Bind<&SocietyManager::AddSocietyApply>(this));
    on(NetCall::ON_ADD_SOCIETY_MENBER, Bind<&SocietyManager::AddSocietyMember>(this));
    on(NetCall::ON_REMOVE_SOCIETY_APPLY, Bind<&SocietyManager::RemoveSocietyApply>(this));
    on(NetCall::ON_SOCIETY_INFO_CHANGE, Bind<&SocietyManager::UpdateSocietyInfo>(this));
    on(NetCall::ON_SOCIETY_MEMBER_DUTY_CHANGE, Bind<&SocietyManager::ChangeMemberDuty>(this));
    on(NetCall::ON_SOCIETY_MEMBER_DEL, Bind<&SocietyManager::RemoveSocietyMember>(this));
    on(NetCall::ON_SOCIETY_APPLY_ALL_DEL, Bind<&SocietyManager::RemoveSocietyApplyAll>(this));
    on(NetCall::ON_SOCIETY_ASSETS_ADD, Bind<&SocietyManager::SocietyAssetsAdd>(this));
    on(NetCall::ON_SOCIETY_ASSETS_REDUCE, Bind<&SocietyManager::SocietyAssetsReduce>(this));
}

void SocietyManager::RegisterFeaturePushes() {
    const auto on = [](int code, const auto& handler) { NetCmdManager::Register(code, handler); };
    on(NetCall::ON_SOCIETY_LOG, Bind<&SocietyManager::RecvSocietyLog>(this));
    on(NetCall::ON_SOCIETY_GIFE_ADD, Bind<&SocietyManager::RecvGifeInfoByOne>(this));
    on(NetCall::ON_SOCIETY_GIFE_LOAD, Bind<&SocietyManager::RecvGifeInfo>(this));
    on(NetCall::ON_SOCIETY_GIFE_OPEN, Bind<&SocietyManager::OpenGifeInfo>(this));
    on(NetCall::ON_SOCIETY_TECHNOLOGY_UPDATE, Bind<&SocietyManager::UpdateTechnologyInfo>(this));
    on(NetCall::SOCIETY_WAR_LOG, Bind<&SocietyManager::RecvSocietyWarLog>(this));
    // Added lines go through the same handler as the loaded log.
    on(NetCall::SOCIETY_WAR_LOG_ADD, Bind<&SocietyManager::RecvSocietyWarLog>(this));
    on(NetCall::SOCIETY_WAR_POINT_MSG, Bind<&SocietyManager::SetMsg>(this));
}

// The guild's id stays until the next login, which tells which player it belongs to.
void SocietyManager::Clear() {
    guild_ = {};
    boss_ = {};
    // Of the war only the two rewards are reset, and of the player only the boxes of the day. His
    // duty and his counts stay.
    war.JoinSocietyBattleReward = war.SocietyBattleRankReward = 0;
    player_.bossDailyBoxes.clear();
    // Destroys the record, so a pointer taken from GetInfo must not be kept across this call.
    societyInfo_.reset();
}

void SocietyManager::LoadLogin(const JsonValue& login) {
    // The same player logging in again keeps his data; they are dropped only when the id differs.
    if (const std::string player = login.Get("gpId").GetString(); player != playerId_) {
        ForgetPlayer();
        playerId_ = player;
    }
    // This must run before LoadSocietyKey: it may empty guild_, where the technology is kept, and
    // would discard what the login has just brought.
    LoadSociety(login.Get("societyId"));
    LoadSocietyKey(login);
}

void SocietyManager::ForgetPlayer() {
    // Goes through SetId so that the old guild's data and its war log are emptied too.
    SetId("");
    societyInfo_.reset();
    player_ = {};
    war = {};
}

void SocietyManager::SetId(const std::string& id) {
    // exchange stores the new id and returns the old one. If they are equal, the logs and gifts
    // stay, so repeating the same id costs nothing.
    if (std::exchange(societyId_, id) == id) return;
    guild_ = {};
    warLog_ = {};
}

void SocietyManager::LoadSociety(const JsonValue& societyId) {
    // Null means that the message says nothing about the guild, and the known id stays. An empty
    // string means that the player has no guild.
    if (!societyId.IsNull()) SetId(societyId.GetString());
    ChatManager::Instance().IsInSociety = hasSociety();
    if (!hasSociety()) return ForgetGuild();
    // Neither request has a callback: the answers arrive through the registered handlers
    // LoadSocietyInfo and RecvGifeInfo.
    Ask(NetProtocol::ON_SOCIETY_LOAD);
    Ask(NetProtocol::ON_SOCIETY_GIFE_LOAD);
}

// `societyInfo_` stays: the guild's windows still show it until they close.
void SocietyManager::ForgetGuild() {
    // Also runs when the player had no guild before, so the event below doesn't prove that he has
    // just left one. GetInfo already returns null here, because it looks at the id first.
    guild_ = {};
    ChatManager::Instance().ClearSocietyChat();
    QZMsgDispatcher::FireMsg(SceneEvent::ON_SOCIETY_DEL);
}

void SocietyManager::LoadSocietyKey(const JsonValue& data) {
    // A message may hold only some of the keys, and a number whose key is null keeps its value. If
    // only "societyBattleCount" comes with 3, only that count changes.
    const auto take = [&](std::string_view key, auto& number) {
        const JsonValue value = data.Get(key);
        if (!value.IsNull()) number = static_cast<std::remove_reference_t<decltype(number)>>(value.GetLong());
    };
    take("societyBattleRankReward", war.SocietyBattleRankReward);
    take("joinSocietyBattleReward", war.JoinSocietyBattleReward);
    take("societyBattleBuyCount", war.societyBattleBuyCount);
    take("societyBattleCount", war.societyBattleCount);
    take("currentSocietyPointId", war.currentSocietyPointId);
    take("societyBossBattleCount", player_.bossBattleCount);
    if (const JsonValue duty = data.Get("societyDuty"); !duty.IsNull()) SetMySocietyDuty(duty.GetInt());
    if (data.HasKey("societyBossDailyBoxes")) {
        JsonUtility::CopyJsonToIntList(data.Get("societyBossDailyBoxes"), player_.bossDailyBoxes);
    }
    if (data.HasKey("technologyInfo")) {
        ForEachEntry(data.Get("technologyInfo"), [&](const JsonValue& json) { SetTechnology(json); });
    }
    take("techSpeedUpTimes", player_.techSpeedUpTimes);
}

// The list of members may have shown the new duty already: windows that show it are told again.
void SocietyManager::SetMySocietyDuty(int duty) {
    // The event is fired only when the duty really changes, not each time the server repeats it.
    if (std::exchange(player_.duty, duty) != duty)
        QZMsgDispatcher::FireMsg(SceneEvent::ON_SOCIETY_MEMBER_CHANGE);
}

void SocietyManager::LoadSociety(NetDelegate success) {
    AskWithMask(NetProtocol::ON_SOCIETY_LOAD, {}, std::move(success));
}

void SocietyManager::LoadSocietyInfo(const JsonValue& message) {
    const JsonValue guild = message.Get("data");
    if (guild.IsNull()) return;
    // Each load builds a new record and destroys the old one, together with pointers to its
    // members. The event follows every load, not only the founding of a guild.
    societyInfo_ = std::make_unique<SocietyInfo>(guild);
    QZMsgDispatcher::FireMsg(SceneEvent::ON_SOCIETY_CREATE_OK);
}

bool SocietyManager::isRed() const {
    // This test is needed because StoryBossRed looks only at the player's fights and keys, and
    // would light the dot without a guild.
    if (!hasSociety() || !societyInfo_) return false;
    return HasSocietyApply() || HasGift() || !IsSignIn() || CanGetDailyTaskBox() || StoryBossRed();
}

bool SocietyManager::HasSocietyApply() const {
    // Only an officer is called, as the decision about applicants is his.
    return IsOfficer() && societyInfo_ && !societyInfo_->applyInfo.empty();
}

int SocietyManager::GetSocietyMemberNum() const {
    return societyInfo_ ? int(societyInfo_->members.size()) : 0;
}

int SocietyManager::GetSocietyLevel() const { return societyInfo_ ? societyInfo_->level : 0; }

std::int64_t SocietyManager::GetSocietyLevelExp() const {
    const SocietyLevelEntity* level = GetSocietyLevelEntity(GetSocietyLevel());
    const SocietyLevelEntity* next = GetSocietyLevelEntity(GetSocietyLevel() + 1);
    // The table's values are totals: with 1000 at level 3 and 1800 at level 4, a guild at level 3
    // needs 800. Without a next level there is no difference to take, hence 0.
    return level && next ? next->Exp() - level->Exp() : 0;
}

std::int64_t SocietyManager::GetSocietyAssetsNum(int itemId) const {
    return societyInfo_ ? societyInfo_->GetSocietyAssetsNum(itemId) : 0;
}

bool SocietyManager::IsOpenSocietyShop(bool isTips) const {
    return IsOpenAtLevel(GlobalConfig::Instance().societyShopOpenLevel, isTips);
}

bool SocietyManager::IsOpenAtLevel(int level, bool isTips) const {
    if (!hasSociety()) {
        if (isTips) WeakTipCtrl::CreateTip("society_is_non_existent");
        return false;
    }
    // The id is known but the record hasn't come. The level can't be judged yet, so the answer is
    // no, without a tip.
    if (!societyInfo_) return false;
    if (societyInfo_->level >= level) return true;
    if (isTips) WeakTipCtrl::Create(LanguageTool::GetText("society_function_tip", level));
    return false;
}

void SocietyManager::Decide(int request, const std::string& gpId) {
    // The last callback loads the whole record again, since the list on screen may be behind what
    // another officer has decided.
    Ask(request, {{"targetGpId", gpId}}, nullptr, [] { Ask(NetProtocol::ON_SOCIETY_LOAD); });
}

void SocietyManager::ShowTipsUpdateSocietyInfo() { WeakTipCtrl::CreateTip("society_change_info_ok"); }

// Changes only the local record and tells the windows; nothing is sent to the server.
void SocietyManager::SetName(const std::string& name) {
    if (!societyInfo_) return;
    societyInfo_->name = name;
    QZMsgDispatcher::FireMsg(SceneEvent::ON_SOCIETY_INFO_CHANGE);
}

// Pushes about members and applicants

void SocietyManager::AddSocietyApply(const JsonValue& push) {
    if (!societyInfo_ || push.Get("data").IsNull()) return;
    societyInfo_->AddApply(SocietyApplyInfo(push.Get("data")));
}

void SocietyManager::RemoveSocietyApply(const JsonValue& push) {
    if (!societyInfo_ || push.Get("data").IsNull()) return;
    ForEachEntry(push.Get("data"),
                 [&](const JsonValue& gpId) { societyInfo_->applyInfo.erase(gpId.GetString()); });
}

void SocietyManager::RemoveSocietyApplyAll() {
    if (!societyInfo_) return;
    societyInfo_->applyInfo.clear();
}

void SocietyManager::AddSocietyMember(const JsonValue& push) {
    if (!societyInfo_ || push.Get("data").IsNull()) return;
    const SocietyMemberInfo member(push.Get("data"));
    // Must be tested before AddMember, after which the id would be found. With a total of 500, a
    // newcomer with 40 makes 540; if he is pushed again, it stays 540.
    if (!societyInfo_->members.contains(member.gpId)) societyInfo_->totalSword += member.battleSword;
    societyInfo_->AddMember(member);
    QZMsgDispatcher::FireMsg(SceneEvent::ON_SOCIETY_MEMBER_CHANGE);
}

void SocietyManager::ChangeMemberDuty(const JsonValue& push) {
    if (!societyInfo_ || push.Get("data").IsNull()) return;
    ForEachEntry(push.Get("data"), [&](const JsonValue& change) {
        SocietyMemberInfo* member = societyInfo_->GetMemberInfo(change.Get("gpId").GetString());
        // Skips only this change; the others in the list are still applied.
        if (!member) return;
        member->societyDuty = change.Get("dutyType").GetInt();
        // When the lord changes, the record's own lord fields must follow, as they repeat what the
        // member's entry says.
        if (member->societyDuty != SocietyDuty::Lord) return;
        societyInfo_->lord = member->gpId;
        societyInfo_->lordName = member->name;
    });
    // Fired once after the whole list, so that windows don't see a handover half done.
    QZMsgDispatcher::FireMsg(SceneEvent::ON_SOCIETY_MEMBER_CHANGE);
}

void SocietyManager::RemoveSocietyMember(const JsonValue& push) {
    if (!societyInfo_ || push.Get("data").IsNull()) return;
    const std::string gpId = push.Get("data").GetString();
    // The member's value is subtracted before the erase, because the pointer is no longer valid
    // afterwards. An unknown id leaves the total alone.
    if (const SocietyMemberInfo* member = societyInfo_->GetMemberInfo(gpId)) {
        societyInfo_->totalSword -= member->battleSword;
    }
    societyInfo_->members.erase(gpId);
    QZMsgDispatcher::FireMsg(SceneEvent::ON_SOCIETY_MEMBER_CHANGE);
    // The player himself may be the one removed. Only the tip is shown here; the guild's id is
    // changed by LoadSociety.
    if (gpId == PlayerInfo::Instance().GpId) WeakTipCtrl::CreateTip("society_expelled");
}

// Pushes about the guild as a whole

void SocietyManager::UpdateSocietyInfo(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    if (!societyInfo_ || data.IsNull()) return;
    societyInfo_->UpdateInfo(data);
    QZMsgDispatcher::FireMsg(SceneEvent::ON_SOCIETY_INFO_CHANGE);
    // The sign-in event is kept for messages that carry at least one of the two sign-in fields;
    // other changes fire only the general event.
    if (data.Get("signInCount").IsNull() && data.Get("signInStatus").IsNull()) return;
    QZMsgDispatcher::FireMsg(SceneEvent::ON_SOCIETY_ASSETS_SIGNIN_CHANGE);
}

void SocietyManager::SocietyAssetsAdd(const JsonValue& push) {
    if (!societyInfo_ || push.Get("data").IsNull()) return;
    // The flag gives the direction: true here, false in SocietyAssetsReduce, with the same kind of
    // data in both.
    societyInfo_->UpdateAssets(push.Get("data"), true);
}

void SocietyManager::SocietyAssetsReduce(const JsonValue& push) {
    if (!societyInfo_ || push.Get("data").IsNull()) return;
    societyInfo_->UpdateAssets(push.Get("data"), false);
}

}  // namespace lordward
