/*
 * Draws the card of one mine area: Choose sets the look of its icon, and ShowTime reads the
 * player's own point there from MineManager to show the time left.
 */
#include "guild/mine/mine_area_card.h"

#include "foundation/time_utility.h"
#include "guild/mine/mine_manager.h"
#include "net/game_manager.h"

namespace lordward {

REGISTER_COMPONENT(MineAreaCard);

void MineAreaCard::Choose(bool isChosen) {
    const std::string kind = area == MineArea::Normal ? "ZYK_ptk_" : "ZYK_gjk_";
    icon->SetSprite(kind + (isChosen ? "dj" : "wdj"));
    icon->SetAlpha(isChosen ? 1 : 0.5f);
}

void MineAreaCard::ShowTime() {
    const MineInfo& mine = MineManager::Instance().GetMyMineInfo(area);
    const bool isMine = mine.IsOccupied();
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    ground->SetSprite(isMine ? "ZYK_kq_djbg" : "ZYK_kq_wdjbg");
    noMineLab->Owner()->SetActive(!isMine);
    timeLab->SetText(isMine ? TimeUtility::ConvertTimeFromTimeSpan(mine.endTime - now) : "");
    // The bar grows with the time held: taken at 1000 and ending at 5000, it stands at 0.25 when
    // the clock reads 2000.
    bar->SetValue(isMine ? float(now - mine.occupyTime) / float(mine.endTime - mine.occupyTime) : 0);
}

}  // namespace lordward
