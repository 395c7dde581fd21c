/*
 * Shows the result of a battle between sides of several fighters. The controller hands the winning
 * camp to one PvpResultSide and the losing camp to the other, and each side then shows either its
 * guild's card or a grid of players with their kills. The battle, its play and its record are all
 * read from PvpBattleLogManager, so they must still be those of the battle that has just ended.
 */
#include "pvp/ui/results/pvp_battle_multi_result_controller.h"

#include <numeric>

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "player/player_info.h"
#include "pvp/hooks.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "pvp/ui/play_look.h"
#include "pvp/ui/results/result_rewards.h"
#include "pvp_battle_function_entity.pb.h"
#include "ui/audio/audio_manager.h"
#include "ui/lists/grid_cells.h"

namespace lordward {

REGISTER_COMPONENT(PvpBattleMultiResultIconItem);
REGISTER_COMPONENT(PvpResultSide);
REGISTER_COMPONENT(PvpBattleMultiResultController);

namespace {

const PvpBattleLogManager& Battle() { return PvpBattleLogManager::Instance(); }
bool IsPlay(int playNum) { return Battle().GetPlay().PlayNum() == playNum; }

// How many players had to fight before their side had won or lost more than half of its rounds.
std::size_t ShowPlayerNum(const std::vector<int>& killNums) {
    const int size = int(killNums.size());
    int won = 0, lost = 0;
    for (std::size_t i = 0; i < killNums.size(); ++i) {
        // An entry above 0 counts as one round won, however large it is.
        ++(killNums[i] > 0 ? won : lost);
        // With 1, 0, 1, 1, 0 the third win comes at the fourth entry, and 3 > 5 - 3, so the answer
        // is 4 and the fifth player isn't shown.
        if (won > size - won || lost > size - lost) return i + 1;
    }
    // Reached when neither count passes half, as with two wins and two losses, and also for an
    // empty list, which gives 0.
    return killNums.size();
}

// Whether both sides have won as many rounds.
bool IsDraw() {
    const auto roundsOf = [](const PvpBattleRecord::Camp& camp) {
        return std::accumulate(camp.killNums.begin(), camp.killNums.end(), 0);
    };
    // The play's type is tested first, so the record is read only for a PvpBO play. There the sums
    // are compared: 1, 0, 1 against 0, 2, 0 is a draw.
    return Battle().GetPlay().BattleType() == PvpBattleType::PvpBO &&
           roundsOf(Battle().GetRecord()->attack) == roundsOf(Battle().GetRecord()->defend);
}

}  // namespace

void PvpBattleMultiResultIconItem::Init(const PvpBattleCampPlayerInfo& player, int killNum) {
    headCtrl->Init(HeadOf(player), player.iconFrame, 0, false);
    nameLab->SetText(player.wave ? LanguageTool::GetText("wave_name", player.index + 1) : player.name);
    nameLab->SetColor(ColorOfName(player.gpId == PlayerInfo::Instance().GpId));
    // The first defender decides for the whole battle, so the defenders' list must not be empty. A
    // wave itself gets no count; a player's count is worded as waves when the defenders are waves,
    // otherwise as kills.
    const bool fightsWaves = Battle().GetPvpBattleInfo().defend.playerList.front().wave.has_value();
    stateLab->SetText(player.wave   ? ""
                      : fightsWaves ? LanguageTool::GetText("destory_wave_format", killNum)
                                    : LanguageTool::GetText("kill_format", killNum));
}

void PvpResultSide::Init(const PvpBattleCampInfo& camp, bool isWinner) {
    const bool isGuildWar = IsPlay(PvpPlayNum::MMSocietyBattle) && camp.societyInfo;
    society->Owner()->SetActive(isGuildWar);
    serverId->SetText(IsPlay(PvpPlayNum::MPeakGameScoreBattle)
                          ? FormatText("{0}: S{1}", LanguageTool::GetText("player_info_server"), camp.areaId)
                          : "");
    // A side shows its guild or its players, not both. The guild's card needs the play and the
    // camp's societyInfo together.
    if (!isGuildWar) return ShowPlayers(camp);
    society->InitSociety(*camp.societyInfo);
    const bool isMine = camp.societyInfo->societyId == pvpHooks.guildId();
    society->Owner()->Get<Sprite>()->SetSprite(isMine ? "row_chosen" : "row");
    society->societyNameLab->SetColor(ColorOfName(isMine));
    // The losing side is shown with 0 left without asking the record.
    const int left = isWinner ? Battle().GetRecord()->Of(camp.campType).LeftPlayers() : 0;
    societyLeftNumLab->SetText(FormatText("{0}: {1}", LanguageTool::GetText("left_num"), left));
}

void PvpResultSide::ShowPlayers(const PvpBattleCampInfo& camp) {
    const std::vector<int>& killNums = Battle().GetRecord()->Of(camp.campType).killNums;
    // In this play the list stops at the round that decided the battle. The loop below reads
    // playerList and killNums at the same index, so both need at least this many entries.
    const std::size_t count =
        IsPlay(PvpPlayNum::MPeakGameScoreBattle) ? ShowPlayerNum(killNums) : camp.playerList.size();
    const std::vector<SceneObject*> cells = ShowCells(*heroGrid, *iconItem, count);
    for (std::size_t i = 0; i < count; ++i) {
        cells[i]->Get<PvpBattleMultiResultIconItem>()->Init(camp.playerList[i], killNums[i]);
    }
}

void PvpBattleMultiResultController::Init(bool isAttackWin, const JsonValue& rewards) {
    const PvpBattleInfo& battle = Battle().GetPvpBattleInfo();
    winSide->Init(isAttackWin ? battle.attack : battle.defend, true);
    loseSide->Init(isAttackWin ? battle.defend : battle.attack, false);
    // A draw is only an added sign: the sides above are still filled by isAttackWin.
    drawLab->SetActive(IsDraw());
    // A player who only watches is with the attackers.
    const bool hasWon = isAttackWin != Battle().IsPlayerIn(battle.defend);
    // The sound follows the player's own side: when the attackers lose and he is a defender, false
    // != true gives a victory.
    AudioManager::Instance().PlayFanfare(hasWon ? "battle_win" : "battle_lose");
    rewardObj->SetActive(ShowResultRewards(*rewardGrid, rewards));
}

}  // namespace lordward
