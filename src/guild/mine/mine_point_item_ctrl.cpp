/*
 * Shows a point of the page with its mine's picture and its holder, and opens the info panel on a
 * tap.
 */
#include "guild/mine/mine_point_item_ctrl.h"

#include "guild/mine/mine_info_panel_ctrl.h"
#include "mine_entity.pb.h"
#include "ui/display/game_texts.h"
#include "ui/display/number_texts.h"

namespace lordward {

REGISTER_COMPONENT(MinePointItemCtrl);

void MinePointItemCtrl::OnCreate() { BindClick(Owner(), Bind<&MinePointItemCtrl::OnClick>(this)); }

void MinePointItemCtrl::Init(std::shared_ptr<MineInfo> info, const MineEntity* mine) {
    info_ = std::move(info);
    mine_ = mine;
    // The panel of the mines calls this once the holder's time is over, so the item is redrawn
    // without a new load.
    info_->refreshDel = Bind<&MinePointItemCtrl::Refresh>(this);
    icon->SetSprite(mine ? std::to_string(mine->Level()) : "null");
    Refresh();
}

void MinePointItemCtrl::Refresh() {
    const ArenaRankData& player = info_->Player;
    occupierObj->SetActive(info_->IsOccupied());
    if (!info_->IsOccupied()) return;
    headCtrl->Init(player.Icon, 0, player.Level, false);
    nameLab->SetText(player.PLayerName);
    societyLab->SetText(GameUtil::GetSocietyName(player.Society));
    swordLab->SetText(GameUtil::GetCustomUnit(player.BattleSword));
}

void MinePointItemCtrl::OnClick() {
    // mine_ is null for a place beyond the page's list of mines, and a tap then does nothing.
    if (mine_) MineInfoPanelCtrl::Create(info_, *mine_);
}

}  // namespace lordward
