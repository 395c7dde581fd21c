/*
 * Shows who meets whom, either both whole sides before the battle or the two players of a round.
 * Each side has a society card and a grid of player cards, of which one is in use at a time. A
 * side with a society shows that card before the battle, and other sides show their players. Both
 * ways go through ShowPlayers, which first hides the society card, so nothing of an earlier
 * display is left.
 */
#include "pvp/ui/battle/pvp_camp_battle_controller.h"

#include "config/language_tool.h"
#include "pvp/ui/battle/pvp_fighter_card.h"
#include "ui/display/game_texts.h"
#include "ui/lists/grid_cells.h"

namespace lordward {

REGISTER_COMPONENT(PvpSocietyCard);
REGISTER_COMPONENT(PvpCampBattleController);

void PvpSocietyCard::InitSociety(const PvpBattleCampSocietyInfo& society) {
    using Layer = GameUtil::societyLogoType;
    // The badge is built from two sprites, each set twice: once for its picture and once for its
    // colour.
    GameUtil::SetIcon(icon.Get(), Layer::badgeIcon, society.icon, true);
    GameUtil::SetIcon(icon.Get(), Layer::badgeIconColor, society.iconBg, false);
    GameUtil::SetIcon(bgIcon.Get(), Layer::badgeFram, society.frame, true);
    GameUtil::SetIcon(bgIcon.Get(), Layer::badgeFramColor, society.frameBg, false);
    societyNameLab->SetText(society.name);
    societyLevelLab->SetText(LanguageTool::GetText("level_format", society.level));
    societyLordTitleLab->SetText(LanguageTool::GetText("key_society_duty_2") + ":");
    societyLordNameLab->SetText(society.lordName);
}

void PvpCampBattleController::InitBeforeBattleCamp(const PvpBattleCampInfo& attack,
                                                   const PvpBattleCampInfo& defend) {
    Owner()->SetActive(true);
    // Each camp carries its own side, so the order of these two calls doesn't matter.
    ShowCamp(attack);
    ShowCamp(defend);
}

void PvpCampBattleController::InitBattleCamp(const PvpBattleCampPlayerInfo& attacker,
                                             const PvpBattleCampPlayerInfo& defender) {
    Owner()->SetActive(true);
    // One player is passed as a span of length 1, which points at the caller's object and copies
    // nothing.
    ShowPlayers(PvpCampType::Attack, {&attacker, 1});
    ShowPlayers(PvpCampType::Defend, {&defender, 1});
}

void PvpCampBattleController::ShowCamp(const PvpBattleCampInfo& camp) {
    if (!camp.societyInfo) return ShowPlayers(camp.campType, camp.playerList);
    // An empty list clears the player cards of this side. It must come before the society card is
    // shown, because ShowPlayers hides that card.
    ShowPlayers(camp.campType, {});
    PvpSocietyCard& card = camp.campType == PvpCampType::Attack ? *attackSociety : *defendSociety;
    card.Owner()->SetActive(true);
    card.InitSociety(*camp.societyInfo);
}

void PvpCampBattleController::ShowPlayers(PvpCampType camp,
                                          std::span<const PvpBattleCampPlayerInfo> players) {
    // The side picks the card, the grid and the item together; the other side stays as it is.
    const bool isAttack = camp == PvpCampType::Attack;
    (isAttack ? attackSociety : defendSociety)->Owner()->SetActive(false);
    const auto cells = ShowCells(isAttack ? *attackGrid : *defendGrid,
                                 isAttack ? *attackPreItem : *defendPreItem, players.size());
    for (std::size_t i = 0; i < cells.size(); ++i) cells[i]->Get<PvpFighterCard>()->InitPlayer(players[i]);
}

}  // namespace lordward
