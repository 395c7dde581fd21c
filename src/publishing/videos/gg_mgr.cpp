/*
 * Keeps the server's counts and waiting times of the films, and carries a film from the button to
 * its reward. Watch goes straight to Claim for a player with the privilege; otherwise Show stores
 * a callback and starts the film in the publishing kit. The kit's answer arrives in OnKitAnswer,
 * which takes the stored callback out and runs it if the film was watched. For Watch, that
 * callback is Claim, which asks the server.
 */
#include "publishing/videos/gg_mgr.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "foundation/text_format.h"
#include "net/ask.h"
#include "net/codes/editions.h"
#include "net/game_manager.h"
#include "publishing/mobile_sdk.h"
#include "publishing/sdk_type.h"
#include "publishing/videos/gg_type.h"
#include "ui/display/number_texts.h"

namespace lordward {

template class ISingletonManager<GGMgr>;

namespace {

const GlobalConfig& Settings() { return GlobalConfig::Instance(); }

std::string KeyOf(int kind, int id) { return FormatText("{0}_{1}", kind, id); }

template <class Value>
void ReadByKey(const JsonValue& json, const char* key, std::map<std::string, Value>& values) {
    // An absent key leaves the old values alone; a present one replaces the whole map, so entries
    // that are no longer sent disappear.
    if (!json.HasKey(key)) return;
    values.clear();
    for (const auto& [place, value] : json.Get(key).GetDictionary()) {
        values[place.GetString()] = static_cast<Value>(value.GetLong());
    }
}

}  // namespace

bool GGMgr::IsOpen() const { return Settings().videoA_dOpen; }

void GGMgr::Load(const JsonValue& json) {
    if (!IsOpen()) return;
    ReadByKey(json, "adCountInfo", accountInfoDic_);
    ReadByKey(json, "adCdTimeInfo", cdTimeInfoDic_);
    if (json.HasKey("skipAdsPrivilege")) isOpenPrivilege = json.Get("skipAdsPrivilege").GetInt() > 0;
}

int GGMgr::GetCount(int kind, int id) const {
    // Battles are counted by kind alone: kind 3 with id 5 looks up "3", but kind 102 with id 5
    // looks up "102_5".
    const auto found = accountInfoDic_.find(GGType::IsBattle(kind) ? std::to_string(kind) : KeyOf(kind, id));
    return found == accountInfoDic_.end() ? 0 : found->second;
}

int GGMgr::GetMaxCount(int kind) const {
    switch (kind) {
        case GGType::Arena:
            return Settings().watchA_dCount1;
        case GGType::CoinTrail:
            return Settings().watchA_dCount3;
        case GGType::MirrorTrail:
            return Settings().watchA_dCount7;
        case GGType::Random:
            return Settings().watchA_dCount13;
        case GGType::PandoraBox:
            return Settings().watchA_dCount101;
        case GGType::PubTask:
            return Settings().watchA_dCount102;
        case GGType::VideoStore:
            return Settings().watchA_dCount103;
        case GGType::ResSupply:
            return Settings().watchA_dCount104;
        default:
            // With a limit of 0, IsMaxCount is true from the start, because a count of 0 already
            // reaches it.
            return 0;
    }
}

std::int64_t GGMgr::GetCoolTime(int kind, int id) const {
    // Unlike the counts, the waiting times are keyed by kind and id for battles too. No entry
    // gives 0.
    const auto found = cdTimeInfoDic_.find(KeyOf(kind, id));
    return found == cdTimeInfoDic_.end() ? 0 : found->second;
}

std::int64_t GGMgr::CoinsOfNext() const {
    const std::vector<int>& coins = Settings().a_dReceiveCoinCount;
    if (coins.empty()) return 0;
    // Beyond the end of the list the last sum stays. With three sums, a count of 1 takes the
    // second, and a count of 5 is held at index 2.
    return coins[std::clamp<std::size_t>(GetCount(GGType::ResSupply), 0, coins.size() - 1)];
}

std::string GGMgr::ButtonText(int kind, int id) const {
    const int count = GetCount(kind, id), most = GetMaxCount(kind);
    switch (kind) {
        case GGType::PandoraBox:
        case GGType::PubTask:
            return LanguageTool::GetText("free_reduce_minute_format", Settings().a_dSpeedupTime / 60, count,
                                         most);
        case GGType::ResSupply:
            return LanguageTool::GetText("free_get_coin_format", GameUtil::GetCustomUnit(CoinsOfNext()),
                                         count, most);
        case GGType::VideoStore:
            return LanguageTool::GetText("free_get");
        default:
            return LanguageTool::GetText("free_used_format", LanguageTool::GetText("free_get"),
                                         LanguageTool::GetText("task_state_doing", count, most));
    }
}

void GGMgr::Watch(int kind, int id, SystemDelegate::VoidDelegate onPaid) {
    if (!IsOpen() || GetCoolTime(kind, id) > GameManager::Instance().GetCurrentTime()) return;
    if (isOpenPrivilege) return Claim(kind, id, onPaid);
    // The kit gets "100" for a battle of whatever kind, while the claim keeps the real kind for
    // the server.
    Show(std::to_string(GGType::IsBattle(kind) ? GGType::Trail : kind),
         [kind, id, onPaid = std::move(onPaid)] { Claim(kind, id, onPaid); });
}

void GGMgr::Show(const std::string& placement, SystemDelegate::VoidDelegate onWatched) {
    // Stored before the kit is called, so that even an immediate answer finds it. A second Show
    // replaces the callback of a film that is still unanswered.
    onWatched_ = std::move(onWatched);
    MobileSDK::InvokeSDKMethod(SdkType::ShowGGVideo, placement);
}

void GGMgr::OnKitAnswer(bool isWatched) {
    // Emptied before the call, so that a callback which shows another film keeps the new callback
    // that it has just stored.
    const auto onWatched = std::exchange(onWatched_, nullptr);
    if (isWatched) onWatched();
}

// Asks the server for a film's reward. The reply has updated the counts before the callback runs.
void GGMgr::Claim(int kind, int id, const SystemDelegate::VoidDelegate& onPaid) {
    const auto done = [onPaid] { onPaid(); };
    if (GGType::IsBattle(kind)) return Ask(NetProtocol::ON_GET_A_D_EXTRA_REWARD, {{"trialType", kind}}, done);
    Ask(NetProtocol::ON_OTHER_A_D, {{"type", kind}, {"id", id}}, done);
}

}  // namespace lordward
