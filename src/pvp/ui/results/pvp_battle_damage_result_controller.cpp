/*
 * Builds the result that ranks players by damage. The controller turns the server's list into
 * PvpBattleResultPlayerInfo entries, sorts them, and fills one row for each; the place in the
 * sorted list is the rank handed to the row.
 */
#include "pvp/ui/results/pvp_battle_damage_result_controller.h"

#include <algorithm>

#include "config/language_tool.h"
#include "foundation/player_text.h"
#include "foundation/text_format.h"
#include "player/player_info.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/ui/play_look.h"
#include "pvp/ui/results/result_rewards.h"
#include "ui/audio/audio_manager.h"
#include "ui/lists/grid_cells.h"

namespace lordward {

REGISTER_COMPONENT(PvpBattleDamageResultItem);
REGISTER_COMPONENT(PvpBattleDamageResultController);

// The damage isn't in the JSON but is looked up in the battle log by gpId. That works because gpId
// is declared before damage and so is initialised first.
PvpBattleResultPlayerInfo::PvpBattleResultPlayerInfo(const JsonValue& json)
    : gpId(json.Get("gpId").GetString()),
      gpName(PlayerText(json.Get("gpName"))),
      icon(json.Get("icon").GetInt()),
      level(json.Get("level").GetInt()),
      frame(json.Get("iconFrame").GetInt()),
      rewardJson(json.Get("rewardInfo")),
      damage(PvpBattleLogManager::Instance().GetPlayerDamage(gpId)) {}

void PvpBattleDamageResultItem::Init(bool isWin, int damageRank, const PvpBattleResultPlayerInfo& info) {
    constexpr int lastWord = 5;
    const bool isMine = info.gpId == PlayerInfo::Instance().GpId;
    ground->SetSprite(isMine ? "row_chosen" : "row");
    headCtrl->Init(info.icon, info.frame, 0, false);
    nameLab->SetText(info.gpName);
    nameLab->SetColor(ColorOfName(isMine));
    levelLab->SetText(LanguageTool::GetText("level_format", info.level));
    damageValueLab->SetText(std::to_string(info.damage));

    const bool hasReward = ShowResultRewards(*rewardGrid, isWin ? info.rewardJson : nullptr);
    // The rank counts from 0 and is capped at 5: the leader gets the text ending in 0, while ranks
    // 5, 6 and beyond share the one ending in 5. After a victory the text is the same for every
    // rank, and is seen only in a row without rewards.
    const std::string word =
        isWin ? "glad_to_help_other"
              : FormatText("pvp_battle_lose_result_title_{0}", std::min(damageRank, lastWord));
    contentLab->SetText(hasReward ? "" : LanguageTool::GetText(word));
}

void PvpBattleDamageResultController::Init(bool isWin, const JsonValue& players) {
    std::vector<PvpBattleResultPlayerInfo> list;
    for (const JsonValue& player : players.GetElements()) list.emplace_back(player);
    // Must come before the rows are filled, since their index becomes the rank. Equal damage keeps
    // the server's order: 300, 500, 300 becomes 500, then the first 300, then the second.
    std::ranges::stable_sort(list, std::ranges::greater(), &PvpBattleResultPlayerInfo::damage);

    winObj->SetActive(isWin);
    loseObj->SetActive(!isWin);
    AudioManager::Instance().PlayFanfare(isWin ? "battle_win" : "battle_lose");
    const std::vector<SceneObject*> rows = ShowCells(*grid, *damageItem, list.size());
    for (std::size_t i = 0; i < rows.size(); ++i) {
        rows[i]->Get<PvpBattleDamageResultItem>()->Init(isWin, int(i), list[i]);
    }
}

}  // namespace lordward
