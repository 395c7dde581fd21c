/*
 * Keeps three tables keyed by gpId: friends, players who apply, and suggested players. The on...
 * methods send requests, and the handlers registered in Init carry the server's pushes into the
 * tables; clearing all applications is the one request that also empties its table directly. Merge
 * and Remove do the work for most handlers and accept one player or a list. Tips about players who
 * found no room compare the requested ids with the tables once the answer is there.
 */
#include "social/friend_manager.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "net/game_manager.h"
#include "net/net_cmd_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<FriendManager>;

namespace {

// Takes one player, or each of a list.
template <class Take>
void ForEach(const JsonValue& data, Take take) {
    // Absent data counts as no player, so the handlers needn't check for it.
    if (data.IsNull()) return;
    if (!data.IsArray()) return take(data);
    ForEachEntry(data, take);
}

// Adds and updates players but takes none out: someone missing from the data stays in the table
// until Remove gets his id.
void Merge(FriendManager::Friends& friends, const JsonValue& data) {
    ForEach(data, [&](const JsonValue& one) {
        const std::string gpId = one.Get("gpId").GetString();
        const FriendData* known = Find(friends, gpId);
        // Starts from the known record, because SetInfo leaves some fields alone when the push
        // lacks them. A fresh record would set those to 0.
        FriendData data = known ? *known : FriendData();
        data.SetInfo(one);
        friends[gpId] = data;
    });
}

void Remove(FriendManager::Friends& friends, const JsonValue& data) {
    ForEach(data, [&](const JsonValue& one) {
        // An entry may be a player object or just an id. An id that isn't in the table is passed
        // over.
        friends.erase(one.IsObject() ? one.Get("gpId").GetString() : one.GetString());
    });
}

template <class Keep>
FriendManager::Ids Only(const FriendManager::Ids& gpIds, Keep keep) {
    FriendManager::Ids kept;
    std::ranges::copy_if(gpIds, std::back_inserter(kept), keep);
    return kept;
}

// Players who still stand in the list after the answer found no room among the friends.
void SayWhoIsLeft(const FriendManager::Ids& gpIds, const FriendManager::Friends& list) {
    // Relies on the push having taken the successful players out of the list before this runs. If
    // 5 were asked and 2 are still listed, the tip says 2.
    const auto left = std::ranges::count_if(gpIds, [&](const auto& id) { return list.contains(id); });
    if (left > 0) WeakTipCtrl::Create(LanguageTool::GetText("friend_no_room", left));
}

}  // namespace

void FriendManager::Init() {
    // Empties the tables before any push can fill them.
    Clear();
    using Self = FriendManager;
    OnPush(NetCall::ON_FRIEND_ALL, &Self::FriendList);
    OnPush(NetCall::ON_FRIEND_ADD, &Self::Add);
    // Shares a handler with the single form, since Merge and Remove take both shapes.
    OnPush(NetCall::ON_FRIEND_ADD_ARRAY, &Self::Add);
    OnPush(NetCall::ON_FRIEND_RECOMMEND, &Self::Recommend);
    OnPush(NetCall::ON_FRIEND_SEARCH, &Self::Recommend);
    OnPush(NetCall::ON_FRIEND_DEL, &Self::FriendDel);
    OnPush(NetCall::ON_FRIEND_DEL_ARRAY, &Self::FriendDel);
    OnPush(NetCall::ON_FRIEND_REC_POWER, &Self::UpdateFriendGiftRecvedCount);
    OnPush(NetCall::ON_FRIEND_SEND_POWER, &Self::FriendStrength);
    OnPush(NetCall::ON_FRIEND_SEND_POWER_ALL, &Self::FriendStrength);
    OnPush(NetCall::ON_FRIEND_ADD_APPLY, &Self::FriendApply);
    OnPush(NetCall::ON_FRIEND_MY_APPLY_LIST, &Self::UpdateMyApplyList);
}

void FriendManager::OnPush(int code, Change change) {
    // Handlers get only the push's data part, not the whole message.
    NetCmdManager::Register(
        code, Bind(this, [this, change](const JsonValue& push) { (this->*change)(push.Get("data")); }));
}

void FriendManager::Clear() {
    friendDict_.clear();
    recommendDict_.clear();
    applyDict_.clear();
}

int FriendManager::GetStrengthNum() const {
    return static_cast<int>(
        std::ranges::count_if(friendDict_, [](const auto& entry) { return entry.second.recvEnergy == 1; }));
}

bool FriendManager::CanGiveStrength() const {
    return std::ranges::any_of(friendDict_, [](const auto& entry) { return entry.second.sentEnergy == 0; });
}

bool FriendManager::HasGiftLeft() const {
    return friendGiftRecvedCount < GlobalConfig::Instance().recvEnergyLimit;
}

// Waiting gifts count only while one may still be collected: with a limit of 10, 10 collected and
// 3 waiting, only an application raises the dot.
bool FriendManager::IsShowRed() const { return !applyDict_.empty() || (HasGiftLeft() && CanRecvStrength()); }

FriendManager::Ids FriendManager::IdsOf(const Friends& friends) {
    Ids ids;
    for (const auto& [gpId, data] : friends) ids.push_back(gpId);
    return ids;
}

void FriendManager::onLoadFriend() { Ask(NetProtocol::ON_FRIEND_ALL); }

void FriendManager::Send(int request, const Ids& gpIds, SystemDelegate::NetDelegate success) {
    // With no ids left after the filters, nothing is sent and success isn't called, so no tip
    // appears either.
    if (gpIds.empty()) return;
    Ask(request, {{"friendIds", JsonUtility::CreateJsonByStrList(gpIds)}}, std::move(success));
}

void FriendManager::onFriendAdd(const Ids& gpIds) {
    const Ids asked = Only(gpIds, [this](const auto& id) { return !IsFriend(id); });
    // The lambda holds its own copy of the ids, as the local list is gone by the time the answer
    // comes. The table, however, is read as it stands then.
    Send(NetProtocol::ON_FRIEND_ADD, asked, [=, this] { SayWhoIsLeft(asked, recommendDict_); });
}

void FriendManager::onFriendAccept(const Ids& gpIds) {
    const Ids accepted = Only(gpIds, [this](const auto& id) { return !IsFriend(id); });
    Send(NetProtocol::ON_FRIEND_ACCEPT, accepted, [=, this] {
        WeakTipCtrl::CreateTip("friend_add_ok");
        SayWhoIsLeft(accepted, applyDict_);
    });
}

void FriendManager::onFriendDel(const Ids& gpIds) {
    Send(NetProtocol::ON_FRIEND_DEL,
         Only(gpIds, [this](const auto& id) { return IsFriend(id) || IsApplyFriend(id); }));
}

void FriendManager::onFriendApplyDeltAll() {
    // The ids must go out before the table is cleared: onFriendDel drops ids that are neither
    // friends nor applicants, so after clearing nothing would be sent.
    onFriendDel(IdsOf(applyDict_));
    applyDict_.clear();
}

void FriendManager::UpdateResetBtnTime() {
    constexpr int pause = 5;
    resetBtnTime_ = GameManager::Instance().GetCurrentTime() + pause;
}

std::int64_t FriendManager::GetResetDisTime() const {
    // Set at time 100, the pause ends at 105: at 102 this gives 3, and at 107 the max turns -2
    // into 0.
    return std::max<std::int64_t>(resetBtnTime_ - GameManager::Instance().GetCurrentTime(), 0);
}

void FriendManager::FriendList(const JsonValue& data) {
    UpdateFriendGiftRecvedCount(data);
    Merge(friendDict_, data.Get("friendInfo"));
    Merge(applyDict_, data.Get("friendRequestInfo"));
}

void FriendManager::Add(const JsonValue& data) {
    Merge(friendDict_, data);
    // A new friend leaves both other tables, so that he is no longer offered for accepting or
    // asking.
    Remove(applyDict_, data);
    Remove(recommendDict_, data);
}

void FriendManager::Recommend(const JsonValue& data) {
    // Each set of suggestions or search results replaces the one before it; null data leaves the
    // table empty.
    recommendDict_.clear();
    Merge(recommendDict_, data);
}

void FriendManager::FriendDel(const JsonValue& data) {
    Remove(friendDict_, data);
    Remove(applyDict_, data);
}

void FriendManager::UpdateFriendGiftRecvedCount(const JsonValue& data) {
    friendGiftRecvedCount = data.Get("friendGiftRecvedCount").GetInt();
}

void FriendManager::FriendStrength(const JsonValue& data) {
    ForEach(data, [this](const JsonValue& one) {
        // Uses find, because operator[] would add an empty friend for an unknown id.
        const auto found = friendDict_.find(one.Get("gpId").GetString());
        if (found != friendDict_.end()) found->second.UpdateEnergy(one);
    });
}

void FriendManager::FriendApply(const JsonValue& data) { Merge(applyDict_, data); }

// The players whom the player has asked are no longer suggested.
void FriendManager::UpdateMyApplyList(const JsonValue& data) {
    WeakTipCtrl::CreateTip("friend_apply_ok_msg");
    Remove(recommendDict_, data);
}

}  // namespace lordward
