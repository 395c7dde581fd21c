/*
 * Offers the bonuses of the storey that was just passed and sends the player's pick. ShowData
 * fills the cards from the manager's offer; a click on a card goes through OnBuff, which checks
 * the price, to Choose. The leave button calls Choose directly with an empty list. Once the
 * request succeeds, the panel ends.
 */
#include "campaign/magic_tower/magic_tower_attr_select_ctrl.h"

#include "campaign/magic_tower/magic_tower_manager.h"
#include "magic_tower_buff_entity.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MagicTowerAttrSelectCtrl);

namespace {

MagicTowerManager& Tower() { return MagicTowerManager::Instance(); }

}  // namespace

void MagicTowerAttrSelectCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(leaveBtn, Bind(this, [this] { Choose({}); }));
}

void MagicTowerAttrSelectCtrl::ShowData() {
    curResidueStarLab->SetText(std::to_string(Tower().stars));
    // curStorey is the next storey to fight, so the offer belongs to the one before it: at
    // curStorey 8 the cards show the offer of storey 7. Without an offer count is 0 and every card
    // is hidden.
    const StoreyChooseBuff* offer = Tower().GetStoreyChooseBuffByStorey(Tower().curStorey - 1);
    const std::size_t count = offer ? offer->buffs.size() : 0;
    for (std::size_t i = 0; i < attrSelectItemList.size(); ++i) {
        MTBuffCard* card = attrSelectItemList[i].Get();
        card->Owner()->SetActive(i < count);
        if (i >= count) continue;
        const MagicTowerBuffEntity* buff = offer->buffs[i];
        card->SetData(*buff);
        card->costLab->SetColor(Rgb(Tower().stars < buff->StarCost() ? 0xc00020 : 0x4a2c05));
        BindClick(card->button, Bind(this, [this, buff] { OnBuff(*buff); }));
    }
    MTAttrItemCtrl::ShowAll(*attrGird, *attrCell);
}

void MagicTowerAttrSelectCtrl::OnBuff(const MagicTowerBuffEntity& buff) {
    // The red price doesn't unbind the click, so the stars are compared here too; exactly enough
    // stars will do.
    if (Tower().stars < buff.StarCost()) return (void)WeakTipCtrl::CreateTip("star_count_not_enough");
    Choose({{Tower().curStorey - 1, buff.Id()}});
}

// An empty list means "no bonus": the climb goes on without one.
void MagicTowerAttrSelectCtrl::Choose(const std::vector<std::pair<int, int>>& buffs) {
    Tower().MagicTowerChooseBuff(buffs, Bind<&MagicTowerAttrSelectCtrl::End>(this));
}

}  // namespace lordward
