/*
 * Fills the cell of one opponent: his own data as sent, and the name and icon of his division as
 * looked up by his score. A challenge isn't decided here but handed to the callback.
 */
#include "arena/score/score_arena_enem_item.h"

#include "arena/peak/ui_look_lineup.h"
#include "arena/score/score_arena_manager.h"

namespace lordward {

REGISTER_COMPONENT(ScoreArenaEnemItem);

void ScoreArenaEnemItem::Init(const ScoreArenaEnemyInfo& enemy,
                              Callback<void(const ScoreArenaEnemyInfo&)> onChallenge) {
    headCtrl->Init(enemy.Icon, enemy.Frame, enemy.Level, false);
    nameLab->SetText(enemy.PlayerName);
    serverLab->SetText(ServerName(enemy.areaId));
    scoreLab->SetText(std::to_string(enemy.Score));
    swordLab->SetText(std::to_string(enemy.BattleSword));
    divisionIcon->SetSprite(ScoreArenaManager::Instance().DivisionIcon(enemy.Score));
    divisionLab->SetText(ScoreArenaManager::Instance().DivisionName(enemy.Score));
    team->Show(enemy.ShownTeam(), enemy.teamList, enemy.heroList);
    // Both buttons keep their own copy of the opponent. The manager's list can be replaced while
    // the cell still stands, and a reference into it would then dangle.
    BindClick(lineUpBtn, [enemy] { UILookLineup::Create(enemy.teamList, enemy.heroList, enemy.hideIndex); });
    BindClick(battleBtn, [enemy, onChallenge = std::move(onChallenge)] { onChallenge(enemy); });
}

}  // namespace lordward
