/*
 * Takes a battle from the server's push to its record. OnPvpBattleInfo checks the push, keeps it
 * in info_ and loads the scene; Compute then needs the field to make record_, and submits the
 * result unless the battle is only watched. Until each step is done, its getter throws.
 */
#include "pvp/pvp_battle_log_manager.h"

#include "config/language_tool.h"
#include "config/vorn_data_manager.h"
#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "foundation/make_manager.h"
#include "net/codes/arena.h"
#include "net/codes/campaign.h"
#include "net/hooks.h"
#include "net/net_cmd_manager.h"
#include "net/platform_meta_data.h"
#include "pvp/game_tables.h"
#include "pvp/hooks.h"
#include "pvp/playback/pvp_battle_scene.h"
#include "pvp/simulation/compute_battle.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

template class ISingletonManager<PvpBattleLogManager>;

namespace {

// Asks for the instance first, so that the check doesn't need a scene manager to exist.
bool IsLoggingIn() {
    if (!KXSceneManager::HasInstance()) return false;
    const KXSceneManager& scenes = KXSceneManager::GetInstance();
    return scenes.GetCurrentScene()->GetSceneType() == KXSceneType::LoadScene && !scenes.IsLoadingScene();
}

}  // namespace

void PvpBattleLogManager::Init() {
    // Init may run again on the same manager, so it starts from an empty state.
    Clear();
    LoadPlays();
    NetCmdManager::Register(NetCall::ON_LOAD_PVP_BATTLE_INFO,
                            Bind<&PvpBattleLogManager::OnPvpBattleInfo>(this));
    NetCmdManager::Register(NetCall::ON_ARENA_LOG, Bind<&PvpBattleLogManager::OnPvpBattleInfo>(this));
    NetCmdManager::Register(NetCall::ON_BATTLE_END_REWARD, Bind<&PvpBattleLogManager::AddResultReward>(this));
    NetCmdManager::Register(NetCall::ON_UPDATE_BATTLE_TEAM_INFO,
                            Bind<&PvpBattleLogManager::UpdateTeamInfo>(this));
}

void PvpBattleLogManager::Clear() {
    ClearLineUps();
    ClearBattleResultReward();
    info_.reset();
    // Gives up only this share: a playing that holds the record keeps it.
    record_.reset();
}

const PvpBattleInfo& PvpBattleLogManager::GetPvpBattleInfo() const {
    if (!info_) throw MissingData("no battle between players");
    return *info_;
}

const std::shared_ptr<const PvpBattleRecord>& PvpBattleLogManager::GetRecord() const {
    if (!record_) throw MissingData("a battle that isn't computed");
    return record_;
}

// Battles against monsters begin with the same push, but name no play. Nor is a battle shown to somebody who
// is still logging in: the login would end with its scene, and leave the main screen without data.
void PvpBattleLogManager::OnPvpBattleInfo(const JsonValue& push) {
    const JsonValue data = push.Get("data");
    const PvpBattleFunctionEntity* play = GetPvpBattleFunctionEntity(data.Get("id").GetInt());
    if (!play || IsLoggingIn()) return;
    // Guarded, so that an error in the hook doesn't cost the player the battle.
    Guard("match", [] { pvpHooks.onMatched(); });
    // Written before parsing, so data that turns out broken is on file too.
    if (PlatformMetaData::Instance().isDebugMode) {
        VornDataManager::WriteData("PvpBattleLog", data, VornDataManager::DEBUG_CONFIG_FILE_FORMAT);
    }
    // Built apart from info_, so a broken push leaves the former battle and its record as they
    // were.
    std::unique_ptr<PvpBattleInfo> info;
    const bool isSound = Guard("battle between players", [&] {
        info = std::make_unique<PvpBattleInfo>(data, play);
        if (info->attack.playerList.empty() || info->defend.playerList.empty()) {
            throw WrongData("a camp without players");
        }
    });
    if (!isSound) return netHooks.showTip(LanguageTool::GetText("pvp_battle_broken"));

    pvpHooks.closeWindows();
    info_ = std::move(info);
    // The old record belongs to the former battle; GetRecord throws from here until Compute has
    // run.
    record_.reset();
    replyReward_ = nullptr;
    PvpBattleScene::Load(*info_);
}

void PvpBattleLogManager::Compute(const PvpField& field) {
    record_ = std::make_shared<PvpBattleRecord>(ComputeBattle(GetPvpBattleInfo(), field, GameTables()));
    // Submit comes after the record is stored. Once SetWatched has set isVideo, computing the same
    // battle again reports nothing.
    if (!info_->isVideo) Submit();
}

}  // namespace lordward
