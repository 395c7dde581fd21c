/*
 * Fills the small widgets that show tower bonuses as an icon, a name and a "+" value. A line keeps
 * both its first and its running total, so AddValue can preview a choice and take it back, while
 * ShowAll rebuilds a whole grid of lines from the manager's buffProp. A card is filled once per
 * offered buff and remembers its row for whoever handles the tap.
 */
#include "campaign/magic_tower/mt_attr_item_ctrl.h"

#include "campaign/magic_tower/magic_tower_manager.h"
#include "magic_tower_buff_entity.pb.h"
#include "ui/display/attribute_texts.h"
#include "ui/display/number_texts.h"

namespace lordward {

REGISTER_COMPONENT(MTAttrItemCtrl);
REGISTER_COMPONENT(MTBuffCard);

namespace {
std::string Plus(int type, float value) { return "+" + GameUtil::GetAttributeValue(type, value, 0); }
}  // namespace

void MTAttrItemCtrl::SetData(int type, float value) {
    type_ = type;
    initValue_ = totalValue_ = value;
    attrSp->SetSprite(GameUtil::GetAttrSmallIcon(type));
    attrNameLab->SetText(GameUtil::GetAttributeText(type));
    RefreshAttrValue();
}

void MTAttrItemCtrl::AddValue(float value) {
    totalValue_ += value;
    RefreshAttrValue();
}

void MTAttrItemCtrl::RefreshAttrValue() {
    attrValueLab->SetText(Plus(type_, totalValue_));
    // The first value is the baseline: 10 raised by 5 shows 15 in green, and taking the 5 away
    // again returns to the plain color.
    attrValueLab->SetColor(Rgb(totalValue_ > initValue_ ? 0x34e000 : 0x88c7ff));
}

void MTAttrItemCtrl::ShowAll(Grid& grid, SceneObject& cell) {
    // The old lines go first, so the cell to copy must not be a child of this grid.
    grid.Owner()->DestroyChildren(true);
    for (const auto& [type, value] : MagicTowerManager::Instance().buffProp) {
        SceneObject* line = cell.Copy(grid.Owner());
        line->SetActive(true);
        line->Get<MTAttrItemCtrl>()->SetData(type, value);
    }
    grid.Reposition();
}

void MTBuffCard::SetData(const MagicTowerBuffEntity& buff) {
    buff_ = &buff;
    attrSp->SetSprite(GameUtil::GetAttrSmallIcon(buff.AttrType()));
    attrNameLab->SetText(GameUtil::GetAttributeText(buff.AttrType()));
    attrValueLab->SetText(Plus(buff.AttrType(), float(buff.AttrValue())));
    selectdFrameGo->SetActive(false);
    if (costLab) costLab->SetText(GameUtil::GetPrice(buff.StarCost()));
}

}  // namespace lordward
