#pragma once

#include <span>

#include "engine/ui/widgets.h"
#include "pvp/description/pvp_battle_info.h"

namespace lordward {

// The card of a guild, with its lord.
class PvpSocietyCard : public Component {
  public:
    Ref<Sprite> icon, bgIcon;  // the guild's badge
    Ref<Label> societyNameLab, societyLevelLab, societyLordTitleLab, societyLordNameLab;
    FIELDS(Component, icon, bgIcon, societyNameLab, societyLevelLab, societyLordTitleLab, societyLordNameLab)

    void InitSociety(const PvpBattleCampSocietyInfo& society);
};

// The cards of those who meet: both sides as a whole before the battle, or the two players of a round.
class PvpCampBattleController : public Component {
  public:
    Ref<Grid> attackGrid, defendGrid;
    Ref<SceneObject> attackPreItem, defendPreItem;  // PvpFighterCard
    Ref<PvpSocietyCard> attackSociety, defendSociety;
    FIELDS(Component, attackGrid, defendGrid, attackPreItem, defendPreItem, attackSociety, defendSociety)

    void InitBeforeBattleCamp(const PvpBattleCampInfo& attack, const PvpBattleCampInfo& defend);
    void InitBattleCamp(const PvpBattleCampPlayerInfo& attacker, const PvpBattleCampPlayerInfo& defender);

  private:
    void ShowCamp(const PvpBattleCampInfo& camp);
    void ShowPlayers(PvpCampType camp, std::span<const PvpBattleCampPlayerInfo> players);
};

}  // namespace lordward
