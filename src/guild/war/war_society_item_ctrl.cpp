/*
 * Fills one row of the guild ranking from a guild's record: place, name, score, score a second,
 * and a background that marks the player's own guild.
 */
#include "guild/war/war_society_item_ctrl.h"

#include "config/language_tool.h"
#include "guild/society_manager.h"
#include "guild/war/war_records.h"

namespace lordward {

REGISTER_COMPONENT(WarSocietyItemCtrl);

void WarSocietyItemCtrl::Init(const WarSocirtyInfo& guild) {
    constexpr int medals = 3;
    // Ranks 1 to 3 show their own medal and no number. Every other rank, notRanked included, takes
    // sprite 4 and a text: rank 7 shows "7", and -1 shows the text for an unranked guild.
    const bool hasMedal = guild.Rank >= 1 && guild.Rank <= medals;
    medal->SetSprite("LMZ_home_" + std::to_string(hasMedal ? guild.Rank : medals + 1));
    rankLab->SetText(hasMedal                                  ? ""
                     : guild.Rank == WarSocirtyInfo::notRanked ? LanguageTool::GetText("operate_not_rank")
                                                               : std::to_string(guild.Rank));
    nameLab->SetText(guild.Society);
    scoreLab->SetText(std::to_string(guild.Score));
    speedLab->SetText(std::to_string(guild.Productivity) + "/S");
    const bool isOwn = guild.SocietyId == SocietyManager::Instance().SocietyId();
    ground->SetSprite(isOwn ? "LMZ_home_ownbg" : "LMZ_home_hpbg");
}

}  // namespace lordward
