/*
 * Fills one cell of the results with its item, name and colors, and sets off the rare ones by size
 * and rays.
 */
#include "shop/summon/call_altar_reward_cell.h"

#include "ui/controls/quality_ground.h"
#include "ui/display/item_texts.h"
#include "ui/items/item_cell.h"

namespace lordward {

REGISTER_COMPONENT(CallAltarRewardCell);

void CallAltarRewardCell::Init(const DrawResult& result) {
    constexpr int rare = 4, legendary = 5;
    const bool isWholeHero = result.hero && !result.isDebris;
    // At quality 4 only a whole hero counts as rare, not an item or a hero's fragments; from 5 on
    // everything does.
    const bool isRare = result.quality >= rare && (isWholeHero || result.quality >= legendary);
    ItemCell::Create(holder.Get(), result.itemType, result.itemNum, isRare ? 1.35f : 1.1f);
    nameLab->SetText(GameUtil::GetItemNameById(result.itemType));
    const Color color = QualityGround::ColorOf(result.quality);
    glow->SetColor(color);
    rays->SetColor(color);
    rays->Owner()->SetActive(isRare);
}

}  // namespace lordward
