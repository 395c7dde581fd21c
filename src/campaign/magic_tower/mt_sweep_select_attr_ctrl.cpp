/*
 * Lets the player pick one bonus for each swept storey and sends all picks together. The panel
 * copies a row for each offer in the manager's chooseBuff. A pick in a row goes through its
 * callback to the panel, which updates the preview lines and notes the buff's id under the storey.
 * Both buttons end in the same request, whose callback closes the panel.
 */
#include "campaign/magic_tower/mt_sweep_select_attr_ctrl.h"

#include <algorithm>

#include "campaign/magic_tower/magic_tower_manager.h"
#include "config/language_tool.h"
#include "magic_tower_buff_entity.pb.h"
#include "magic_tower_entity.pb.h"
#include "ui/display/game_texts.h"
#include "ui/display/number_texts.h"

namespace lordward {

REGISTER_COMPONENT(MTSweepSelectAttrItemCtrl);
REGISTER_COMPONENT(MTSweepSelectAttrCtrl);

namespace {
MagicTowerManager& Tower() { return MagicTowerManager::Instance(); }
}  // namespace

void MTSweepSelectAttrItemCtrl::SetData(const StoreyChooseBuff& offer, OnChoice onChoice) {
    storey_ = offer.storey;
    // Must be stored before the end of this method, where OnSelected may already call it.
    onChoice_ = std::move(onChoice);
    storeyLab->SetText(LanguageTool::GetText("storey_format_1", offer.storey));
    for (std::size_t i = 0; i < attrItemList.size(); ++i) {
        MTBuffCard* card = attrItemList[i].Get();
        // Cards beyond the offer are hidden and get neither a buff nor a click.
        card->Owner()->SetActive(i < offer.buffs.size());
        if (i >= offer.buffs.size()) continue;
        const MagicTowerBuffEntity* buff = offer.buffs[i];
        card->SetData(*buff);
        BindClick(card->Owner(), Bind(this, [this, buff] { OnSelected(*buff); }));
    }
    // Only an offer that fills every card starts with a choice, its last buff. With three cards
    // and two buffs, nothing is chosen until a tap.
    if (offer.buffs.size() == attrItemList.size()) OnSelected(*offer.buffs.back());
}

void MTSweepSelectAttrItemCtrl::OnSelected(const MagicTowerBuffEntity& buff) {
    // Rows are compared by address, so a second tap on the chosen card does nothing.
    if (chosen_ == &buff) return;
    const MagicTowerBuffEntity* last = std::exchange(chosen_, &buff);
    for (const auto& card : attrItemList) {
        // A hidden card may hold no buff, so it must not be asked for one.
        if (card->Owner()->IsActiveSelf()) card->selectdFrameGo->SetActive(&card->Buff() == chosen_);
    }
    onChoice_(storey_, buff, last);
}

void MTSweepSelectAttrCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(sureBtn, Bind<&MTSweepSelectAttrCtrl::OnClickSure>(this));
    BindClick(leaveBtn, Bind(this, [this] {
                  // Leaving sends an empty list of choices through the same request.
                  choices_.clear();
                  OnClickSure();
              }));
    curResidueStarLab->SetText(std::to_string(Tower().stars));
    const std::vector<int>& costs = Tower().BuffCostList();
    for (std::size_t i = 0; i < std::min(costs.size(), starCostArrLab.size()); ++i) {
        starCostArrLab[i]->SetText(GameUtil::GetPrice(costs[i]));
    }
    // Past the top the last storey's condition stays on show: with 100 storeys, a curStorey of 101
    // reads row 100.
    const int next = std::min(Tower().curStorey, Tower().MagicTowerMaxStoreCount());
    if (const MagicTowerEntity* row = Tower().StoreyRow(next)) {
        nextPassConditionLab->SetText(
            GameUtil::GetMagicTowerPassCondition(row->Condition(), row->ConditionParam()));
    }
    // The lines must exist before the offers are filled, because SetData of a full offer reports
    // its first choice at once and that choice is added to them.
    MTAttrItemCtrl::ShowAll(*showAttrGird, *attrCell);
    for (const StoreyChooseBuff& offer : Tower().chooseBuff) {
        SceneObject* row = storeyCell->Copy(selectGrid->Owner());
        row->SetActive(true);
        row->Get<MTSweepSelectAttrItemCtrl>()->SetData(
            offer, Bind<&MTSweepSelectAttrCtrl::OnSelectedBuffItem>(this));
    }
    selectGrid->Reposition();
}

// The list of bonuses shows their values with this choice.
void MTSweepSelectAttrCtrl::OnSelectedBuffItem(int storey, const MagicTowerBuffEntity& buff,
                                               const MagicTowerBuffEntity* last) {
    // Two separate tests, since the new and the last buff may share a type. Going from 10 to 15 of
    // one type adds 15 and takes 10, so the line rises by 5.
    for (auto* line : showAttrGird->Owner()->GetAllBelow<MTAttrItemCtrl>(true)) {
        if (line->AttrType() == buff.AttrType()) line->AddValue(float(buff.AttrValue()));
        if (last && line->AttrType() == last->AttrType()) line->AddValue(-float(last->AttrValue()));
    }
    // A later pick for the same storey replaces the earlier one, and a storey without a pick has
    // no entry.
    choices_[storey] = buff.Id();
}

void MTSweepSelectAttrCtrl::OnClickSure() {
    Tower().MagicTowerChooseBuff({choices_.begin(), choices_.end()}, Bind<&MTSweepSelectAttrCtrl::End>(this));
}

}  // namespace lordward
