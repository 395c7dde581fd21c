#include "campaign/chaos/chaos_story_manager.h"

#include <algorithm>

#include "battle/battle_manager.h"
#include "campaign/story/story_manager.h"
#include "config/global_config.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "game_config_chaotic_realm.pb.h"
#include "game_config_chaotic_realm_wave.pb.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<ChaosStoryManager>;

void ChaosStoryManager::Init() {
    Clear();
    for (const ChaoticRealmEntity& row : LoadTable<GameConfigChaoticRealm>().root()) {
        chaoticRealm_[row.ChapterId()] = &row;
        chaoticRealmsWithLevel_[row.Level()].push_back(&row);
    }
    for (const ChaoticRealmWaveEntity& row : LoadTable<GameConfigChaoticRealmWave>().root()) {
        waves_[row.ParentId()].push_back(&row);
        wavesById_[{row.ParentId(), row.Id()}] = &row;
    }
    NetCmdManager::Register(NetCall::ON_UPDATE_CHAOS_STORY_INFO,
                            Bind<&ChaosStoryManager::UpdateChaosInfo>(this));
}

void ChaosStoryManager::Clear() {
    CurChaoticRealmEntity = nullptr;
    CurChaoticRealmWaveEntity = BatttleChaoticRealmWaveEntity = nullptr;
    chaoticRealm_.clear();
    chaoticRealmsWithLevel_.clear();
    waves_.clear();
    wavesById_.clear();
    records_.clear();
}

ChaosStoryManager::Chapter ChaosStoryManager::GetChaosConfig(int chapterId) const {
    return chaoticRealm_.Get(chapterId);
}

const std::vector<ChaosStoryManager::Chapter>& ChaosStoryManager::GetChaosConfigs(int level) const {
    static const std::vector<Chapter> none;
    auto* rows = Find(chaoticRealmsWithLevel_, level);
    return rows ? *rows : none;
}

const std::vector<ChaosStoryManager::Wave>& ChaosStoryManager::GetChaosWaveConfigs(int chapterId) const {
    static const std::vector<Wave> none;
    auto* rows = Find(waves_, chapterId);
    return rows ? *rows : none;
}

ChaosStoryManager::Wave ChaosStoryManager::GetChaosWave(int chapterId, int waveId) const {
    return wavesById_.Get({chapterId, waveId});
}

void ChaosStoryManager::LoadChaosInfo(const JsonValue& chapters) {
    ForEachEntry(chapters, [&](const JsonValue& chapter) { AddChaosInfo(chapter); });
}

void ChaosStoryManager::AddChaosInfo(const JsonValue& chapter) {
    ForEachEntry(chapter.Get("waves"), [&](const JsonValue& wave) {
        ChaosStoryWaveInfo& record = records_[{chapter.Get("chapterId").GetInt(), wave.Get("id").GetInt()}];
        record.Star = wave.Get("star").GetInt();
        record.FP = wave.Get("fp").GetInt() > 0;
    });
}

void ChaosStoryManager::UpdateChaosInfo(const JsonValue& push) {
    AddChaosInfo(push.Get("data"));
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_CHAOS_STORY_INFO);
}

void ChaosStoryManager::LoadChaosFightCount(const JsonValue& waves) {
    ForEachEntry(waves, [&](const JsonValue& wave) {
        ChaosStoryWaveInfo& record = records_[{wave.Get("parentId").GetInt(), wave.Get("id").GetInt()}];
        record.fightCount = wave.Get("count").GetInt();
        record.buyCount = wave.Get("buy").GetInt();
    });
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_CHAOS_STORY_INFO);
}

ChaosStoryWaveInfo ChaosStoryManager::GetChaosStoryWaveInfo(int chapterId, int waveId) const {
    auto* record = Find(records_, std::pair(chapterId, waveId));
    return record ? *record : ChaosStoryWaveInfo();
}

bool ChaosStoryManager::HasBoxInChapter(int chapterId) const {
    return std::ranges::any_of(GetChaosWaveConfigs(chapterId), [&](Wave wave) {
        return GetChaosStoryWaveInfo(chapterId, wave->Id()).HasBox();
    });
}

bool ChaosStoryManager::HasBoxInLevel(int level) const {
    return std::ranges::any_of(GetChaosConfigs(level),
                               [&](Chapter chapter) { return HasBoxInChapter(chapter->ChapterId()); });
}

bool ChaosStoryManager::HasBox() const {
    return std::ranges::any_of(chaoticRealmsWithLevel_,
                               [&](const auto& level) { return HasBoxInLevel(level.first); });
}

int ChaosStoryManager::GetChaosStoryFightCount(int chapterId, int waveId) const {
    const Wave wave = GetChaosWave(chapterId, waveId);
    if (!wave) return 0;
    const ChaosStoryWaveInfo today = GetChaosStoryWaveInfo(chapterId, waveId);
    return wave->FightCount() - today.fightCount + today.buyCount;
}

int ChaosStoryManager::GetChaosStoryBuyCount(int chapterId, int waveId) const {
    if (!GetChaosWave(chapterId, waveId)) return 0;
    return GlobalConfig::Instance().chaoticBuyCountLimit - GetChaosStoryWaveInfo(chapterId, waveId).buyCount;
}

bool ChaosStoryManager::IsWayOpen(const ChaoticRealmEntity& chapter, int waveId) const {
    if (chapter.Level() > 1) return IsPassed(chapter.UnlockDifficultyId(), waveId);
    return chapter.UnlockChapterId() < 1 || StoryManager::Instance().IsPassId(chapter.UnlockChapterId());
}

bool ChaosStoryManager::IsLevelOpen(int level) const {
    const std::vector<Chapter>& chapters = GetChaosConfigs(level);
    return !chapters.empty() && IsWayOpen(*chapters.front(), 1);
}

bool ChaosStoryManager::IsChapterOpen(const ChaoticRealmEntity& chapter) const {
    return IsPassed(chapter.ChapterId(), 1) || IsWayOpen(chapter, 1);
}

bool ChaosStoryManager::IsWaveOpen(const ChaoticRealmWaveEntity& wave) const {
    if (IsPassed(wave.ParentId(), wave.Id())) return true;
    const Chapter chapter = GetChaosConfig(wave.ParentId());
    return chapter && IsWayOpen(*chapter, wave.Id());
}

void ChaosStoryManager::SetCurMaxChaosWithLevel(int level) {
    for (Chapter chapter : GetChaosConfigs(level)) {
        CurChaoticRealmEntity = chapter;
        if (GetCurMaxChaosWave(chapter->ChapterId())) return;
    }
}

bool ChaosStoryManager::GetCurMaxChaosWave(int chapterId) {
    for (Wave wave : GetChaosWaveConfigs(chapterId)) {
        CurChaoticRealmWaveEntity = wave;
        if (!IsPassed(chapterId, wave->Id())) return true;
    }
    return false;
}

void ChaosStoryManager::StartChaosBattle(int waveId, int chapterId) {
    AskWithMask(NetProtocol::ON_LOAD_CHAOS_EMBATTLE_INFO, {{"id", waveId}, {"parentId", chapterId}},
                Bind<&ChaosStoryManager::OnFightOver>(this));
}

void ChaosStoryManager::OnFightOver(const JsonValue& reply) {
    BattleManager::Instance().Enter(BattleType::PveChaosInstance, reply);
}

}  // namespace lordward
