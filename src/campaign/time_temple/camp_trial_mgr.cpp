/*
 * Keeps the table rows of the time temple and of time cultivation together with the player's
 * progress, and works out from them which waves, boxes, opening times and prices to show. Init
 * fills the tables after clearing everything, and Load then lays server data over the progress.
 * Load touches only the parts whose keys are present, so a partial reply leaves the others as they
 * were. The request methods at the end only send and change no state here.
 */
#include "campaign/time_temple/camp_trial_mgr.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "foundation/time_utility.h"
#include "game_config_time_cultivation.pb.h"
#include "game_config_time_temple.pb.h"
#include "game_config_time_temple_wave.pb.h"
#include "net/ask.h"
#include "net/codes/campaign.h"

namespace lordward {

template class ISingletonManager<CampTrialMgr>;

// The maps hold pointers to the table rows, not copies, so the loaded tables have to stay in
// memory as long as the maps are used.
void CampTrialMgr::Init() {
    Clear();
    for (const auto& row : LoadTable<GameConfigTimeCultivation>().root()) cultivations_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigTimeTemple>().root()) camps_[row.Id()] = &row;
    for (const auto& row : LoadTable<GameConfigTimeTempleWave>().root())
        waves_[row.TrialType()][row.Id()] = &row;
}

void CampTrialMgr::Clear() {
    cultivations_.clear();
    camps_.clear();
    waves_.clear();
    timeTempleInfo.reset();
    timeCultivationInfo.reset();
    passedToday_ = 0;
}

void CampTrialMgr::Load(const JsonValue& data) {
    if (data.HasKey("timeTempleInfo")) {
        const JsonValue json = data.Get("timeTempleInfo");
        // The whole info is replaced, so a camp absent from the new data loses its old progress.
        timeTempleInfo = TimeTempleInfo{json.Get("currTrial").GetInt(), {}};
        ForEachEntry(json.Get("trialInfo"), [this](const JsonValue& camp) {
            const int type = camp.Get("trialType").GetInt();
            timeTempleInfo->mTrialInfoDic[type] = {camp.Get("passedWave").GetInt(),
                                                   camp.Get("currWave").GetInt(),
                                                   camp.Get("receivedWave").GetInt(), type};
        });
    }
    if (data.HasKey("timeTemplePassedWave")) passedToday_ = data.Get("timeTemplePassedWave").GetInt();
    if (data.HasKey("timeCultivationInfo")) {
        const JsonValue json = data.Get("timeCultivationInfo");
        timeCultivationInfo = {json.Get("id").GetInt(), json.Get("refreshCount").GetInt(),
                               json.Get("cultivationCount").GetInt()};
    }
}

// Null both before the temple info is loaded and for a camp without progress, so callers must
// check.
const CampTrialInfo* CampTrialMgr::GetCamTrialInfo(int type) const {
    return timeTempleInfo ? Find(timeTempleInfo->mTrialInfoDic, type) : nullptr;
}

std::string CampTrialMgr::GetCampNameByType(int type) const {
    auto* camp = Find(camps_, type);
    return camp ? LanguageTool::GetText((*camp)->Name()) : "";
}

std::vector<int> CampTrialMgr::GetTimeTempleList() const {
    std::vector<int> types;
    for (const auto& [type, waves] : waves_) types.push_back(type);
    return types;
}

const CampTrialMgr::Waves& CampTrialMgr::WavesOf(int type) const {
    // A shared empty list lets callers use the reference without checking the type first.
    static const Waves none;
    const auto waves = waves_.find(type);
    return waves == waves_.end() ? none : waves->second;
}

CampTrialMgr::Wave CampTrialMgr::GetTimeTempleWaveEntity(int type, int id) const {
    return WavesOf(type).Get(id);
}

// Takes the key of the last entry, which relies on the waves being ordered by id. Zero means that
// the camp has no waves.
int CampTrialMgr::LastWave(int type) const {
    const Waves& waves = WavesOf(type);
    return waves.empty() ? 0 : std::prev(waves.end())->first;
}

std::vector<int> CampTrialMgr::GetCurWaveList(int wave) {
    constexpr int together = 5;
    // Integer division finds the group of five: wave 5 gives 1 to 5, and wave 7 gives 6 / 5 * 5 +
    // 1 = 6, so 6 to 10. Anything below 1 counts as wave 1.
    const int first = (std::max(wave, 1) - 1) / together * together + 1;
    std::vector<int> waves;
    for (int i = 0; i < together; ++i) waves.push_back(first + i);
    return waves;
}

// Zero means that the camp is open now, or that the open one isn't known. Otherwise the camp that
// follows the open one waits one day, and any other waits two.
std::int64_t CampTrialMgr::GetOpenTime(int type) const {
    auto* open = timeTempleInfo ? Find(camps_, timeTempleInfo->currTrial) : nullptr;
    if (!open || (*open)->Id() == type) return 0;
    return TimeUtility::GetCurrentDayUnix() + TimeUtility::day * ((*open)->NextId() == type ? 1 : 2);
}

bool CampTrialMgr::IsReachTodayMax() const {
    return passedToday_ >= GlobalConfig::Instance().timeTempleMaxBattleCount;
}

// The current wave must lie beyond the last: of 30 waves, 31 means passed and 30 doesn't. A camp
// without waves never counts as passed.
bool CampTrialMgr::IsCampPassed(int type, int wave) const {
    const int last = LastWave(type);
    return last > 0 && last < wave;
}

bool CampTrialMgr::IsCurCampPassed() const {
    const CampTrialInfo* camp = timeTempleInfo ? GetCamTrialInfo(timeTempleInfo->currTrial) : nullptr;
    return camp && IsCampPassed(camp->trialType, camp->currWave);
}

int CampTrialMgr::WavesLeftToday() const {
    if (IsReachTodayMax() || IsCurCampPassed()) return 0;
    // The limit was tested above, so this is at least 1.
    return GlobalConfig::Instance().timeTempleMaxBattleCount - passedToday_;
}

// Goes back along the chain of waves, but not over more waves than there are, should the chain be a circle.
bool CampTrialMgr::HasBox(int type) const {
    const CampTrialInfo* camp = GetCamTrialInfo(type);
    if (!camp) return false;
    int steps = int(WavesOf(type).size());
    // Only waves above the last received one are visited: with 12 passed, 5 received and PreId
    // going down by one, a boss at wave 10 is found on the third step. If both are equal, the loop
    // doesn't run.
    for (Wave wave = GetTimeTempleWaveEntity(type, camp->passedWave);
         wave && wave->Id() > camp->receivedWave && steps > 0;
         wave = GetTimeTempleWaveEntity(type, wave->PreId()), --steps) {
        if (wave->IsBoss() > 0) return true;
    }
    return false;
}

const TimeCultivationEntity* CampTrialMgr::GetTimeCultivationEntity() const {
    auto* row = timeCultivationInfo ? Find(cultivations_, timeCultivationInfo->id) : nullptr;
    return row ? *row : nullptr;
}

// Needs timeCultivationInfo to be loaded, as do the two methods below.
int CampTrialMgr::RefreshesLeft() const {
    return GlobalConfig::Instance().timeCultivationDailyRefreshCount - timeCultivationInfo->refreshCount;
}

int CampTrialMgr::CultivationsLeft() const {
    return GlobalConfig::Instance().timeCultivationMaxCount - timeCultivationInfo->cultivationCount;
}

int CampTrialMgr::RefreshPrice() const {
    const std::vector<int>& prices = GlobalConfig::Instance().timeCultivationRefreshCostMoney;
    const int count = timeCultivationInfo->refreshCount;
    // The first refresh is free, and after that the count is the index, held at the last price.
    // With prices 0, 10, 20, one earlier refresh makes the next cost 10, and two or more make it
    // 20.
    return count < 1 || prices.empty() ? 0 : prices[std::size_t(std::min(count, int(prices.size()) - 1))];
}

// Neither this request nor the one for the box names a camp, so the caller must first make sure
// that its camp is the open one.
void CampTrialMgr::Fight() const { AskWithMask(NetProtocol::ON_BATTLE_TIME_TEMPLE); }

void CampTrialMgr::ReceiveBox() const { Ask(NetProtocol::ON_RECEIVE_TIME_TEMPLE_REWARD); }

void CampTrialMgr::RefreshCultivation() const { Ask(NetProtocol::ON_TIME_TRIAL_REFRESH); }

void CampTrialMgr::Cultivate() const { Ask(NetProtocol::ON_TIME_TRIAL); }

}  // namespace lordward
