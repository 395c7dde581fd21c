/*
 * Fills the row of a guild with its name, its number of points on the page and the bonus for them.
 */
#include "guild/mine/mine_top_addtion_item_ctrl.h"

#include "config/language_tool.h"
#include "guild/mine/mine_info.h"
#include "ui/display/attribute_texts.h"
#include "ui/display/game_texts.h"

namespace lordward {

REGISTER_COMPONENT(MineTopAddtionItemCtrl);

void MineTopAddtionItemCtrl::SetInfo(const MineMemberNum& guild) {
    nameLab->SetText(guild.SocietyName);
    numLab->SetText(LanguageTool::GetText("society_lsit_item_membernum") + ": " + std::to_string(guild.Num));
    // The bonus is worked out from the number of points alone.
    addtionLab->SetText(LanguageTool::GetText("mine_addtion") +
                        GameUtil::GetPercentString(float(GameUtil::GetMineAddtion(guild.Num)), 1000, 0));
}

}  // namespace lordward
