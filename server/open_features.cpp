/*
 * Decides by the player's level whether a request may be carried out. A request code is first
 * translated into the number of the function it belongs to, and that function's row in the game's
 * tables then gives the level at which it opens. Whatever has no entry, be it a code in the list
 * or a function in the tables, counts as open. Nothing is stored, so each call judges by the level
 * it is given.
 */
#include "server/open_features.h"

#include <algorithm>
#include <utility>

#include "game_config_function.pb.h"
#include "net/codes/activities.h"
#include "net/codes/arena.h"
#include "net/codes/bosses.h"
#include "net/codes/campaign.h"
#include "net/codes/guild.h"
#include "net/codes/heroes.h"
#include "net/codes/items.h"
#include "net/codes/powers.h"
#include "net/codes/shop.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {

bool IsFeatureOpen(const World& world, int code, int playerLevel) {
    // Pairs of a request code and the function that must be open for it. Several codes may lead to
    // one function, as both heraldry requests lead to Rune, but a code should stand here only
    // once, since the search stops at its first pair. A new request that acts on a feature needs a
    // line here, or it is allowed at any level.
    static constexpr std::pair<int, int> features[] = {
        {NetProtocol::ON_HERO_INLAY_HERALDRY, WndType::Rune},
        {NetProtocol::ON_HERO_ONE_KEY_INLAY_HERALDRY, WndType::Rune},
        {NetProtocol::ON_HERO_STEP_UPGRADE, WndType::HeroUpStar},
        {NetProtocol::ON_HERO_STAR_UPGRADE, WndType::HeroUpStar},
        {NetProtocol::ON_HERO_UPGRADE_SKILL, WndType::Talent},
        {NetProtocol::ON_LEVEL_UP_MAIN_HERO_SKILL, WndType::MainSkill},
        {NetProtocol::ON_LORD_POWER_STAR, WndType::LordPower},
        {NetProtocol::ON_LORD_POWER_BREAK, WndType::LordPower},
        {NetProtocol::HOLY_DEVICE_SEAL_REMOVE, WndType::Pyx},
        {NetProtocol::ON_UNLOCK_STAR_POSITION, WndType::StarAtlas},
        {NetProtocol::ON_ACTIVE_OR_UPGRADE_CODE_ATTR, WndType::AvalonCode},
        {NetProtocol::ON_EQUIP_STRENGTH, WndType::Smithy},
        {NetProtocol::ON_UPGRADE_EQUIP, WndType::Smithy},

        {NetProtocol::LOST_CLOISTER_BATTLE_START, WndType::LostCloister},
        {NetProtocol::MAGIC_TOWER_CHALLENGE, WndType::MagicTower},
        {NetProtocol::ON_PURGATORY_EMBATTLE, WndType::Purgatory},
        {NetProtocol::TRIAL_STORY_FIGHT, WndType::TrialStory},
        {NetProtocol::HERO_TRIAL_ON_BATTLE, WndType::HeroTrial},
        {NetProtocol::ON_RANDOMPOINT_BATTLE_START, WndType::RandomCheckpoint},
        {NetProtocol::ON_CHAOS_BATTLE_START, WndType::ChaosStory},
        {NetProtocol::ON_STAR_BATTLEFIELD_BATTLE, WndType::StarBattlefield},
        {NetProtocol::ON_BATTLE_TIME_TEMPLE, WndType::TimeTemple},

        {NetProtocol::ON_ARENA_BATTLE, WndType::KingdomWar},
        {NetProtocol::MIRROR_START_BATTLE, WndType::Mirror},
        {NetProtocol::PEAK_GAME_SCORE_START_BATTLE, WndType::ScoreArena},
        {NetProtocol::TEAM_CTREATE, WndType::TeamCopy},
        {NetProtocol::PVP_TEAM_CTREATE, WndType::TeamArena},
        {NetProtocol::WORLD_BOSS_BATTLE, WndType::WorldBoss},
        {NetProtocol::ON_WILD_BOSS_BATTLE, WndType::WildBossList},
        {NetProtocol::ON_SOCIETY_CREATE, WndType::Guild},
        {NetProtocol::ON_SOCIETY_APPLY, WndType::Guild},
        {NetProtocol::MINE_FIGHT, WndType::Mine},
        {NetProtocol::START_BAR_TASK, WndType::Pub},
        {NetProtocol::ON_PANDORA_FRAGMENT_MIX, WndType::Pandora},
    };
    // Compares only the first half of each pair, the code; a function's number that happens to
    // equal the code isn't found.
    const auto feature = std::ranges::find(features, code, &std::pair<int, int>::first);
    // The test for the end must come first, because there is no pair to read when the code isn't
    // listed.
    return feature == std::end(features) || IsFunctionOpen(world, feature->second, playerLevel);
}

bool IsFunctionOpen(const World& world, int function, int playerLevel) {
    // The row is null if the tables have no function with this id.
    const auto* row =
        FindRow<GameConfigFunction>(world, [&](const auto& all) { return all.id() == function; });
    // The opening level itself is enough: with openlevel 20, a player of level 19 is refused and
    // one of level 20 is let in.
    return !row || playerLevel >= row->openlevel();
}

}  // namespace lordward::server
