/*
 * Fills one line of the token page: a target with its normal and its luxury reward. Init finds the
 * luxury partner by position and lets each WarTokenReward derive its state from the manager.
 * Nothing is stored here, so a refill is enough to update a line.
 */
#include "shop/war_token/war_token_main_item.h"

#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "shop/war_token/war_token_mgr.h"
#include "ui/items/reward.h"
#include "war_token_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(WarTokenReward);
REGISTER_COMPONENT(WarTokenMainItem);

void WarTokenReward::Show(const WarTokenEntity* row) {
    const std::vector<Reward> rewards = row ? RewardsOf(row->rewardinfo()) : std::vector<Reward>();
    item->Owner()->SetActive(!rewards.empty());
    takeBtn->SetActive(row && WarTokenMgr::Instance().CanTake(*row));
    // Locked means neither ready nor taken; a luxury reward whose target is reached stays locked
    // until the token is bought.
    lockObj->SetActive(row && !WarTokenMgr::Instance().CanTake(*row) &&
                       !WarTokenMgr::Instance().IsRecv(row->Id()));
    // A null row gives no rewards, so this return also guards the uses of row below.
    if (rewards.empty()) return;
    item->Init(rewards[0].type, rewards[0].num, 0.85f);
    item->SetMaskStatus(WarTokenMgr::Instance().IsRecv(row->Id()));
    // Captures the id by value, so the click doesn't depend on the row pointer.
    BindClick(takeBtn, [id = row->Id()] { Ask(NetProtocol::ON_GET_WAR_TOKEN_REWARD, {{"id", id}}); });
}

void WarTokenMainItem::Init(const WarTokenEntity& row, std::size_t place) {
    const WarTokenMgr& tokens = WarTokenMgr::Instance();
    const WarTokenEntity* second = tokens.GetLuxuryOf(row, place);
    // One reward that can be taken is enough to highlight the line.
    const bool isReady = tokens.CanTake(row) || (second && tokens.CanTake(*second));
    ground->SetSprite(isReady ? "row_chosen" : "row");
    targetLab->SetText(
        LanguageTool::GetText(FormatText("war_token_get_format_{0}", row.Type()), row.Target()));
    normal->Show(&row);
    luxury->Show(second);
}

}  // namespace lordward
