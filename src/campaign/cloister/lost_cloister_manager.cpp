/*
 * Keeps a copy of the player's run in step with the server's pushes, and works out from it and
 * three config tables which row a wave uses and what can be claimed. Requests leave through Ask,
 * and the handlers registered in Init write the answers into lostCloisterData. Only RecvLoadInfo
 * creates the run; until then the other handlers drop what they get. Waves and stages count from
 * 1, while the row lists are indexed from 0.
 */
#include "campaign/cloister/lost_cloister_manager.h"

#include <algorithm>
#include <cmath>

#include "battle/battle_manager.h"
#include "config/global_config.h"
#include "config/load_table.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "game_config_endless_buff_card.pb.h"
#include "game_config_endless_cloister_drop.pb.h"
#include "game_config_endless_cloister_wave.pb.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/net_cmd_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<LostCloisterManager>;

// Clears first, so that a second call doesn't double the rows. The lists hold pointers into the
// loaded tables, which must therefore stay in memory as long as the lists are used.
void LostCloisterManager::Init() {
    Clear();
    for (const EndlessCloisterWaveEntity& row : LoadTable<GameConfigEndlessCloisterWave>().root()) {
        waves_.push_back(&row);
    }
    for (const EndlessCloisterDropEntity& row : LoadTable<GameConfigEndlessCloisterDrop>().root()) {
        drops_.push_back(&row);
    }
    for (const EndlessBuffCardEntity& row : LoadTable<GameConfigEndlessBuffCard>().root()) {
        cardIds_.push_back(row.Id());
    }
    NetCmdManager::Register(NetCall::ON_LOST_CLOISTER_LOAD, Bind<&LostCloisterManager::RecvLoadInfo>(this));
    NetCmdManager::Register(NetCall::ON_LOST_CLOISTER_BATTLE_RESULT,
                            Bind<&LostCloisterManager::UpdateCloisterInfo>(this));
    NetCmdManager::Register(NetCall::ON_LOST_CLOISTER_RANKING,
                            Bind<&LostCloisterManager::UpdateRankingInfo>(this));
    NetCmdManager::Register(NetCall::ON_LOST_CLOISTER_RECVEDWAVES,
                            Bind<&LostCloisterManager::UpdateRecvedWaves>(this));
}

void LostCloisterManager::Clear() {
    lostCloisterData.reset();
    waves_.clear();
    drops_.clear();
    cardIds_.clear();
}

void LostCloisterManager::LoadInfo() { Ask(NetProtocol::LOST_CLOISTER_LOAD); }

void LostCloisterManager::RequestRank(int page, int pageNum, NetDelegate fail) {
    // No success callback is passed, since the page itself arrives as a push in UpdateRankingInfo.
    Ask(NetProtocol::LOST_CLOISTER_RANKING, {{"page", page}, {"pageNum", pageNum}}, nullptr, std::move(fail));
}

void LostCloisterManager::Sweep(NetDelegate success) {
    Ask(NetProtocol::LOST_CLOISTER_SWEEP, {}, std::move(success));
}

void LostCloisterManager::ClaimFirstVisits(int wave, NetDelegate success) {
    Ask(NetProtocol::LOST_CLOISTER_RECVED_WAVES_MAX, {{"wave", wave}}, std::move(success));
}

void LostCloisterManager::ClaimIdleRewards(NetDelegate success) {
    Ask(NetProtocol::LOST_CLOISTER_HANGUP_REWARD, {}, std::move(success));
}

void LostCloisterManager::EnterBattle() {
    BattleManager::Instance().Enter(BattleType::PveEndless, cloisterJson);
}

void LostCloisterManager::RecvLoadInfo(const JsonValue& push) {
    // The whole push is kept, not just its data, because EnterBattle hands it on as it is.
    cloisterJson = push;
    if (push.Get("data").IsNull()) return;
    if (!lostCloisterData) lostCloisterData.emplace();
    // The old wave must be read before the update overwrites it, or the change of day couldn't be
    // noticed below.
    const int wave = lostCloisterData->battleWave;
    UpdateCloisterInfo(push);
    // A new day leads back to the first wave, also while the player is placing heroes for a later one. A
    // fight that has begun goes on.
    BattleManager& battle = BattleManager::Instance();
    const bool isPlacing =
        battle.battleType == BattleType::PveEndless && battle.canDragHero && !battle.gameStart;
    if (isPlacing && lostCloisterData->battleWave != wave) battle.SetUpAnew();
}

// Also takes the entry of a sweep, through TakeSweep. Null data leaves the run as it was.
void LostCloisterManager::UpdateCloisterInfo(const JsonValue& push) {
    if (!lostCloisterData || push.Get("data").IsNull()) return;
    lostCloisterData->SetInfo(push.Get("data"));
}

void LostCloisterManager::UpdateRankingInfo(const JsonValue& push) {
    if (!lostCloisterData || push.Get("data").IsNull()) return;
    // The rank is stored before the message goes out, because RankingInfo reads it while handling
    // that message.
    lostCloisterData->myRank = push.Get("data").Get("rank").GetInt();
    QZMsgDispatcher::FireMsg(SceneEvent::ON_LOST_CLOISTER_BATTLE_RANKING, {push.Get("data").Get("rankInfo")});
}

void LostCloisterManager::UpdateRecvedWaves(const JsonValue& push) {
    if (lostCloisterData) lostCloisterData->SetRecvedWaves(push.Get("data"));
}

const EndlessCloisterWaveEntity* LostCloisterManager::GetCurWaveEntity(int wave) const {
    const int count = int(waves_.size()), once = GlobalConfig::Instance().limitCloisterWave;
    int row = std::max(wave, 1);
    // With 100 rows of which 50 are fought once, wave 101 gives 51 + 50 % 50 = row 51, and wave
    // 250 gives 51 + 199 % 50 = row 100. If the limit isn't below the number of rows, nothing
    // repeats and later waves have no row.
    if (row > count && once < count) row = once + 1 + (row - once - 1) % (count - once);
    return row <= count ? waves_[std::size_t(row - 1)] : nullptr;
}

const EndlessCloisterWaveEntity* LostCloisterManager::GetCurWaveEntity() const {
    return lostCloisterData ? GetCurWaveEntity(lostCloisterData->battleWave) : nullptr;
}

// Counts rounds over all rows, including those that GetCurWaveEntity leaves out when it repeats.
// With 100 rows, wave 101 takes the rewards of row 1 in round 1: 10 pieces that grow by 2.5 become
// 12.5, cut to 12.
std::vector<Reward> LostCloisterManager::GetRewardInfoList(int wave) const {
    if (wave < 1 || waves_.empty()) return {};
    const int count = int(waves_.size()), rounds = (wave - 1) / count;
    std::vector<Reward> rewards;
    for (const auto& row : waves_[std::size_t((wave - 1) % count)]->RewardInfo()) {
        rewards.push_back({row.Type(), int(std::floor(float(row.Num()) + row.Add() * float(rounds)))});
    }
    return rewards;
}

int LostCloisterManager::GetNextRewardWave() const {
    const int step = GlobalConfig::Instance().cloisterFirstPassRewardLevel;
    if (!lostCloisterData || step < 1) return 0;
    // With a step of 10 and a best wave of 35, claims up to 10 give 20, and claims up to 30 give
    // 40. The result may thus lie beyond the best wave; GetMaxRewardWave tests for that.
    return (std::min(lostCloisterData->recvedMaxWaves, lostCloisterData->highWave) / step + 1) * step;
}

bool LostCloisterManager::CanRecvedFristReward() const { return GetMaxRewardWave() > 0; }

bool LostCloisterManager::CanOneKeyGetReward() const {
    if (!CanRecvedFristReward()) return false;
    const GlobalConfig& settings = GlobalConfig::Instance();
    // Counts both ends: from 10 to 30 in steps of 10 there are 20 / 10 + 1 = 3 rewards. The check
    // above has already ruled out a step of zero.
    const int open = (GetMaxRewardWave() - GetNextRewardWave()) / settings.cloisterFirstPassRewardLevel + 1;
    return open >= settings.cloisterOneKeyGetRewardCount;
}

int LostCloisterManager::GetMaxRewardWave() const {
    const int next = GetNextRewardWave();
    // A next wave of 0 also means that there is no run, so it must be tested before the run is
    // read.
    if (next == 0 || next > lostCloisterData->highWave) return 0;
    return lostCloisterData->highWave -
           lostCloisterData->highWave % GlobalConfig::Instance().cloisterFirstPassRewardLevel;
}

const EndlessCloisterDropEntity* LostCloisterManager::GetHangUpRewardConfig(int wave) const {
    // Without a run the wave stays 0, and a table whose bands begin at 1 has no match. Both ends
    // of a band belong to it.
    if (wave == 0 && lostCloisterData) wave = lostCloisterData->highWave;
    const auto band = std::ranges::find_if(
        drops_, [&](const auto* row) { return row->MinWave() <= wave && wave <= row->MaxWave(); });
    return band == drops_.end() ? nullptr : *band;
}

int LostCloisterManager::GetEndLessDropStage(const EndlessCloisterDropEntity* band) const {
    // Compares addresses, so the band must come from this manager's own list. Null or a foreign
    // row gives 0.
    const auto found = std::ranges::find(drops_, band);
    return found == drops_.end() ? 0 : int(found - drops_.begin()) + 1;
}

const EndlessCloisterDropEntity* LostCloisterManager::GetLastCloisterDropEntity() const {
    return drops_.empty() ? nullptr : drops_.back();
}

bool LostCloisterManager::IsAtTheEnd() const {
    // battleWave is the wave to fight next, so it passes the end of the last band only when that
    // band's last wave is won. This relies on the table listing the bands in rising order.
    return lostCloisterData && !drops_.empty() && lostCloisterData->battleWave > drops_.back()->MaxWave();
}

bool LostCloisterManager::IsOpenTime(bool isTips) const {
    const std::vector<int>& closed = GlobalConfig::Instance().endlessCloisterCdArea;
    // The window in the settings is the closed time, so lying inside it means closed. With {0, 0,
    // 5, 0} the cloister is shut at 04:59 and open at 05:00. Fewer than four numbers mean that it
    // never closes.
    if (closed.size() < 4 || !TimeUtility::IsOpenTime(closed, {})) return true;
    if (isTips) WeakTipCtrl::CreateTip("server_error_message_5400");
    return false;
}

}  // namespace lordward
