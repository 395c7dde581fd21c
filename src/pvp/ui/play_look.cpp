/*
 * Decides which parts of the battle windows a play shows, and which picture, level, name and power
 * stand for a fighter. LookOf is a plain lookup by play number. The fighter functions test
 * player.wave first and take a wave's values from its hero; NameOf alone also reads the current
 * battle, which must therefore be set before a player's name is asked for.
 */
#include "pvp/ui/play_look.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "pvp_battle_function_entity.pb.h"
#include "ui/display/hero_texts.h"

namespace lordward {

// The values stand in the order of PlayLook's fields: result, hasRows, showsCamps, showsStart.
// Those left out keep their default of false.
PlayLook LookOf(const PvpBattleFunctionEntity& play) {
    using Kind = PvpResultKind;
    switch (play.PlayNum()) {
        case PvpPlayNum::Arena:
        case PvpPlayNum::MagicTower:
        case PvpPlayNum::SSWheelBattle:
        case PvpPlayNum::SxSWheelBattle:
        case PvpPlayNum::SSWave:
        case PvpPlayNum::SBossWheelBattle:
            return {Kind::Single, false, true, true};
        case PvpPlayNum::Mirror:
            return {Kind::Single, false, false, true};
        case PvpPlayNum::MSWheelBattle:
            return {Kind::Damage, true, true, true};
        case PvpPlayNum::SMWheelBattle:
        case PvpPlayNum::SMWave:
            return {Kind::Single, true, true, true};
        case PvpPlayNum::MMWheelBattle:
        case PvpPlayNum::MxMWheelBattle:
        case PvpPlayNum::MSWave:
        case PvpPlayNum::MMWvae:
        case PvpPlayNum::MMSocietyBattle:
        case PvpPlayNum::MBossWheelBattle:
            return {Kind::Multi, true, true, true};
        case PvpPlayNum::MBossSameTime:
            return {Kind::Multi, true, false, true};
        case PvpPlayNum::MPeakGameScoreBattle:
            return {Kind::Multi, true};
        case PvpPlayNum::CampTrial:
            return {Kind::Single};
        default:
            // An unlisted play gets PvpResultKind::None, with which the result window hides all
            // three of its views.
            return {};
    }
}

int HeadOf(const PvpBattleCampPlayerInfo& player) {
    return player.wave ? player.wave->hero.heroId : player.icon;
}

int LevelOf(const PvpBattleCampPlayerInfo& player) {
    return player.wave ? player.wave->hero.level : player.level;
}

std::string NameOf(const PvpBattleCampPlayerInfo& player) {
    // The index counts from 0, so the first wave is shown as number 1.
    if (player.wave) return LanguageTool::GetText("monster_wave_format", player.index + 1);
    const PvpBattleInfo& battle = PvpBattleLogManager::Instance().GetPvpBattleInfo();
    if (battle.play->PlayNum() != PvpPlayNum::MPeakGameScoreBattle) return player.name;
    // A player whose side has areaId 12 gets "S12 " before the name.
    return FormatText("S{0} {1}", battle.Camp(player.campType).areaId,
                      LanguageTool::WithoutCodes(player.name));
}

std::string PowerOf(const PvpBattleCampPlayerInfo& player) {
    return player.wave ? GameUtil::GetHeroName(player.wave->hero.heroId) : std::to_string(player.battleSword);
}

Color ColorOfName(bool isOwn) { return isOwn ? Rgb(0xffd98a) : Rgb(0xf4f1e6); }

}  // namespace lordward
