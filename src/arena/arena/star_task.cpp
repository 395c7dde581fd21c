/*
 * Keeps the player's star task up to date from the server's messages, and decides when the list of
 * applicants may open. A message changes the task in place, so fields it leaves out can survive. A
 * request that comes during a battle or a scene load stays in a flag until a later call finds
 * neither.
 */
#include "arena/arena/star_task.h"

#include "battle/battle_manager.h"
#include "config/global_config.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "game_config_star_buff.pb.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void StarTask::LoadStarTables() {
    starBuffDic_.clear();
    // The map keeps pointers to the rows, so the loaded table must outlive it.
    for (const StarBuffEntity& row : LoadTable<GameConfigStarBuff>().root()) {
        starBuffDic_[row.Camp()][row.Quality()] = &row;
    }
}

void StarTask::ClearStarTask() {
    starsBuffInfo.reset();
    nextShareTime = 0;
    hasStarsShareApply = false;
}

const StarBuffEntity* StarTask::GetStarBuff(int camp, int quality) const {
    const auto* rows = Find(starBuffDic_, camp);
    const auto* row = rows ? Find(*rows, quality) : nullptr;
    return row ? *row : nullptr;
}

// The list of players who ask to share a task comes with the same code as a task, but its entries have a
// "gpId".
void StarTask::UpdateStarBuff(const JsonValue& json) {
    JsonValue task = json.HasKey("data") ? json.Get("data") : json;
    // An empty array becomes null, which the next check drops.
    if (task.IsArray()) task = task.GetLength() > 0 ? task.Get(0) : JsonValue(nullptr);
    if (!task.IsObject() || task.HasKey("gpId")) return;
    // Having no task yet counts as shared, so a first message with a partner already in it shows
    // no tip.
    const bool wasShared = !starsBuffInfo || starsBuffInfo->IsShare();
    starsBuffInfo ? starsBuffInfo->SetInfo(task) : void(starsBuffInfo.emplace(task));
    if (IsStarsShare()) {
        hasStarsShareApply = false;
        if (!wasShared) WeakTipCtrl::CreateTip("stars_task_share_finish");
    }
    QZMsgDispatcher::FireMsg(SceneEvent::STARS_UPDATE);
}

void StarTask::SetLastShareTime(std::int64_t time) {
    nextShareTime = TimeUtility::Later(time, GlobalConfig::Instance().starBuffShareCdTime);
}

void StarTask::RecvStarShareTask(bool isReve) {
    if (IsStarsShare() || (!hasStarsShareApply && !isReve)) return;
    const KXScene* scene = KXSceneManager::GetInstance().GetCurrentScene();
    // Sets the flag while the list can't open, and clears it when it can, so one request doesn't
    // open the list twice.
    hasStarsShareApply = BattleManager::Instance().IsOnBattle() ||
                         KXSceneManager::GetInstance().IsLoadingScene() ||
                         (scene && scene->GetSceneType() == KXSceneType::LoadScene);
    if (!hasStarsShareApply) showApplicants();
}

}  // namespace lordward
