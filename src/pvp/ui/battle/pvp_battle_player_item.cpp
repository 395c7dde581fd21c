/*
 * Shows the players of one side in a row and marks how each stands in the battle. The row fills
 * its cells starting from the fighting player, and each cell works out its state from its own
 * index, the fighting index and the battle record. That state then decides the cell's ground,
 * text, size, colours and marks. The row has to be filled again for each new round, as nothing
 * here follows the battle by itself.
 */
#include "pvp/ui/battle/pvp_battle_player_item.h"

#include "config/language_tool.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "pvp/ui/play_look.h"
#include "pvp_battle_function_entity.pb.h"
#include "ui/lists/grid_cells.h"

namespace lordward {

REGISTER_COMPONENT(PvpBattlePlayerItem);
REGISTER_COMPONENT(PvpPlayerRow);

void PvpBattlePlayerItem::Init(const PvpBattleCampPlayerInfo& info, int curBattleIndex) {
    headCtrl->Init(HeadOf(info), info.iconFrame, 0, false);
    // Waves have no name of their own; they are numbered from 1, while the index starts at 0.
    nameLab->SetText(info.wave ? LanguageTool::GetText("wave_name", info.index + 1) : info.name);
    Show(StateOf(info, curBattleIndex), info.campType == PvpCampType::Attack);
}

// Where only rounds count, a player who has won one hasn't fallen.
PvpBattlePlayerItem::State PvpBattlePlayerItem::StateOf(const PvpBattleCampPlayerInfo& info,
                                                        int curBattleIndex) {
    // With player 2 fighting, player 3 prepares and player 4 is normal. Players 0 and 1 are done,
    // and only for them is the record asked.
    if (info.index == curBattleIndex) return State::InBattle;
    if (info.index > curBattleIndex) {
        return info.index == curBattleIndex + 1 ? State::Prepare : State::Normal;
    }
    const PvpBattleLogManager& battle = PvpBattleLogManager::Instance();
    // One won round is enough, but it counts as a win only in the play named below; elsewhere the
    // player is shown as dead.
    const bool hasWon = battle.GetRecord()->Of(info.campType).killNums[std::size_t(info.index)] > 0;
    return hasWon && battle.GetPlay().PlayNum() == PvpPlayNum::MPeakGameScoreBattle ? State::Win
                                                                                    : State::Dead;
}

void PvpBattlePlayerItem::Show(State state, bool isAttacker) {
    // Both tables are indexed by State, so their order must follow the enum: Normal, Prepare,
    // InBattle, Dead, Win. A new state needs an entry in each.
    const char* grounds[] = {isAttacker ? "duel_card_blue" : "duel_card_red",
                             isAttacker ? "duel_card_blue_next" : "duel_card_red_next",
                             isAttacker ? "duel_card_blue_now" : "duel_card_red_now", "duel_card_out",
                             isAttacker ? "duel_card_blue" : "duel_card_red"};
    constexpr const char* words[] = {"", "prepare_for_war", "in_battling", "in_dead", "battle_end_win"};
    const auto index = std::size_t(state);
    ground->SetSprite(grounds[index]);
    // The normal state has an empty key, which is not looked up.
    stateLab->SetText(*words[index] ? LanguageTool::GetText(words[index]) : "");
    Owner()->SetLocalScale(Vector3(state == State::InBattle ? 1.2f : 1.0f));
    nameLab->SetColor(state == State::InBattle ? Rgb(0xffd98a)
                      : state == State::Dead   ? Rgb(0x8a92a8)
                                               : Rgb(0xf4f1e6));
    // The normal icon is set back explicitly, because a cell may have shown a dead player before.
    state == State::Dead ? headCtrl->SetGrayIcon() : headCtrl->setNormalIcon();
    deadObj->SetActive(state == State::Dead);
    winObj->SetActive(state == State::Win);
}

void PvpPlayerRow::Init(const std::vector<PvpBattleCampPlayerInfo>& players, int curBattleIndex) {
    const std::vector<SceneObject*> cells = ShowCells(*grid, *iconItem, players.size());
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const std::size_t place = isReversed ? cells.size() - 1 - i : i;
        // Goes round the list from the fighting player. With four players and index 1 the order is
        // 1, 2, 3, 0; a reversed row shows it from the right, so from the left it reads 0, 3, 2,
        // 1.
        const PvpBattleCampPlayerInfo& info = players[(i + std::size_t(curBattleIndex)) % players.size()];
        cells[place]->Get<PvpBattlePlayerItem>()->Init(info, curBattleIndex);
    }
}

}  // namespace lordward
