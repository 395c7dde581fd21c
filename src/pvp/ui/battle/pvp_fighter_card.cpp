/*
 * Fills one fighter's card from the battle data, leaving the choice between a player's own values
 * and those of a wave's hero to the play_look helpers.
 */
#include "pvp/ui/battle/pvp_fighter_card.h"

#include "config/language_tool.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/ui/play_look.h"

namespace lordward {

REGISTER_COMPONENT(PvpFighterCard);

void PvpFighterCard::InitPlayer(const PvpBattleCampPlayerInfo& player) {
    headCtrl->Init(HeadOf(player), player.iconFrame, 0, false);
    nameLab->SetText(NameOf(player));
    levelLab->SetText(LanguageTool::GetText("level_format", LevelOf(player)));
    swordValueLab->SetText(PowerOf(player));
    if (swordIcon) swordIcon->SetActive(!player.wave);  // a wave shows its monster in this place
    if (!leftPlayerNumLab) return;
    const PvpBattleInfo& battle = PvpBattleLogManager::Instance().GetPvpBattleInfo();
    const std::size_t count = battle.Camp(player.campType).playerList.size();
    // The index counts from 0, so with 5 in the list the first shows 5 and the last 1.
    leftPlayerNumLab->SetText(std::to_string(int(count) - player.index));
}

}  // namespace lordward
