/*
 * Hands the guild's functions to the banners, shop, battle, PvP and UI code, which can then ask
 * about the guild through hooks. StartGuild has to run before those hooks are used. Most of the
 * functions fetch the manager when they are called, so they answer from the guild's state at that
 * moment and not from the time of registration.
 */
#include "guild/start_guild.h"

#include "battle/hooks.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "config/language_tool.h"
#include "guild/mine/mine_manager.h"
#include "guild/society_manager.h"
#include "guild/war/society_war_ctrl.h"
#include "pvp/hooks.h"
#include "shop/hooks.h"
#include "social/news/message_top.h"
#include "society_logo_entity.pb.h"
#include "ui/hooks.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

namespace {
SocietyManager& Guild() { return SocietyManager::Instance(); }
// Members are told when the warehouse rolls begin, and when the war does.
void AddBanners() {
    constexpr int rolls = 2, war = 3;
    MessageTopManager& banners = MessageTopManager::Instance();
    // Membership can be known before the guild's record has arrived, so both are checked before
    // the hours. The result is 1 or 0.
    banners.AddType(
        rolls, [](int) { return LanguageTool::GetText("event_message_top_2"); },
        [] { return int(Guild().hasSociety() && Guild().GetInfo() && Guild().CheckWareHouseTime()); });
    banners.AddType(
        war, [](int) { return LanguageTool::GetText("society_war_had_open"); },
        [] { return int(Guild().IsSocietyWarStar()); });
}

}  // namespace

void StartGuild() {
    AddBanners();
    uiHooks.guildBadge = [](int layer, int place) {
        const SocietyLogoEntity* row = Guild().GetSocietyLogoList(layer, place);
        // A badge part that isn't in the table gives an empty resource name.
        return row ? row->Resource() : std::string();
    };
    // Without a guild the level is 0, which lies below the first real level.
    shopHooks.guildLevel = [] { return Guild().hasSociety() ? Guild().GetSocietyLevel() : 0; };
    shopHooks.isGuildShopOpen = [](bool tip) { return Guild().IsOpenSocietyShop(tip); };
    TrialLandManager::AddRedDot(WndType::Mine, [] { return MineManager::Instance().CanOccupy(); });
    pvpHooks.onGuildBattleReported = &SocietyWarCtrl::RefreshPanel;
    pvpHooks.guildId = [] { return Guild().SocietyId(); };
    battleHooks.guildDamageBonus = [](int battleType) {
        return Guild().GetTechnologyPropForBattleType(battleType);
    };
}

}  // namespace lordward
