/*
 * Shows the ranking of the last guild war, with the player's own guild repeated in a row of its
 * own. Create opens the panel first and then asks SocietyManager for the ranking, so OnCreate
 * fills that row with an unranked placeholder until ShowRanking gets the answer. Both the list
 * rows and the own row are drawn by the same Init, which takes null for a guild without a place.
 */
#include "guild/war/society_war_last_hurt_ctrl.h"

#include <algorithm>

#include "battle_total_function_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "guild/society_manager.h"
#include "guild/war/war_records.h"
#include "net/ask.h"
#include "net/codes/guild.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(SocietyWarHurtRankItem);
REGISTER_COMPONENT(SocietyWarLastHurtCtrl);

void SocietyWarHurtRankItem::Init(const WarSocirtyInfo* guild) {
    constexpr int medals = 3;
    const SocietyInfo* mine = SocietyManager::Instance().GetInfo();
    // A missing guild gets the notRanked place. Rank 2 shows the sprite LMZ_home_2 and no number,
    // rank 4 shows "4" without a medal, and a rank below 1 shows the text for unranked guilds.
    const int rank = guild ? guild->Rank : WarSocirtyInfo::notRanked;
    const bool hasMedal = rank >= 1 && rank <= medals;
    medal->SetSprite(hasMedal ? "LMZ_home_" + std::to_string(rank) : "null");
    rankLab->SetText(hasMedal   ? ""
                     : rank < 1 ? LanguageTool::GetText("operate_not_rank")
                                : std::to_string(rank));
    nameLab->SetText(guild ? guild->Society : mine ? mine->name : "");
    scoreLab->SetText(std::to_string(guild ? guild->Score : 0));
}

void SocietyWarLastHurtCtrl::Create() {
    auto* panel = UIComponent::Create<SocietyWarLastHurtCtrl>(PATH);
    SocietyManager::Instance().GetWarRank(Bind<&SocietyWarLastHurtCtrl::ShowRanking>(panel));
}

void SocietyWarLastHurtCtrl::OnCreate() {
    GuildPanel::OnCreate();
    BindClick(closeBtn, Bind(this, [this] { End(); }));
    myItem->Init(nullptr);
    const auto* play = PvpBattleLogManager::Instance().GetBattleTotalFunctionEntity(PvpPlayId::SocietyWar);
    // The first configured unlock hour is used; without a config row or any hour the label gets 0.
    const int hour = play && play->unlocktime_size() > 0 ? play->UnlockTime()[0] : 0;
    nextLab->SetText(LanguageTool::GetText("society_open_date", hour));
}

void SocietyWarLastHurtCtrl::ShowRanking(const JsonValue& reply) {
    std::vector<WarSocirtyInfo> guilds;
    ForEachEntry(GameUtil::GetServerJsonToData(reply, NetCall::SOCIETY_WAR_RANK),
                 [&](const JsonValue& json) { guilds.emplace_back(json); });
    FillCells(grid, cell, guilds, [](SocietyWarHurtRankItem& row, const auto& guild) { row.Init(&guild); });
    // The search compares each record's SocietyId with the player's guild. The pointer passed on
    // leads into the local vector, so Init must not keep it after this call.
    const auto mine =
        std::ranges::find(guilds, SocietyManager::Instance().SocietyId(), &WarSocirtyInfo::SocietyId);
    myItem->Init(mine == guilds.end() ? nullptr : &*mine);
}

}  // namespace lordward
