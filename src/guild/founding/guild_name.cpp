/*
 * Keeps the rules for a guild's name that founding and renaming share. Limits and price both come
 * from GlobalConfig, and lengths are widths from GetStringByteCounts: with a limit of 16, eight
 * Chinese characters fill the name. CutGuildName keeps typing within the upper limit; CanNameGuild
 * also checks the lower one and the price.
 */
#include "guild/founding/guild_name.h"

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/qz_utility.h"
#include "foundation/text_format.h"
#include "items/knapsack_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

std::string GuildNameLimits() {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return FormatText("({0}-{1}{2})", settings.societyNameLengthMinLimit, settings.societyNameLengthLimit,
                      LanguageTool::GetText("society_create_name_limit"));
}

// The length comes first, so a name of the wrong length ends the check before the price is looked
// at.
bool CanNameGuild(const std::string& name) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    const int length = QZUtility::GetStringByteCounts(name);
    if (length < settings.societyNameLengthMinLimit || length > settings.societyNameLengthLimit) {
        WeakTipCtrl::CreateTip("society_name_not_accord");
        return false;
    }
    return KnapsackManager::Instance().IsCostEnough(settings.societyCreateCost, true);
}

std::string CutGuildName(const std::string& name) {
    const int most = GlobalConfig::Instance().societyNameLengthLimit;
    return QZUtility::GetStringByteCounts(name) > most ? QZUtility::CutByteString(name, most, false) : name;
}

void ShowGuildNamePrice(SceneObject* price) {
    const CostList& costs = GlobalConfig::Instance().societyCreateCost;
    // Guards costs[0]. Of a longer list just the first entry is shown, though CanNameGuild checks
    // the whole list.
    if (costs.empty()) return price->SetActive(false);
    ResourceCtrl::BindResourceController(price, costs[0].Type(), costs[0].Num());
}

}  // namespace lordward
