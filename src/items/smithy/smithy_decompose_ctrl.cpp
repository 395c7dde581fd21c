/*
 * Holds the uuids chosen for taking apart in chosen_, in the order of the slots, and redraws
 * everything from that list. Clear, SetAvailable, Switch and Fill change the state and end in
 * Show, which drops entries that are gone and then updates slots, refund and buttons. Decomposing
 * goes to the server, and the answer arrives in OnDecomposeOver. The list beside the tab is kept
 * in step through onRemove, onOneKeyAdd and onFinish.
 */
#include "items/smithy/smithy_decompose_ctrl.h"

#include <algorithm>
#include <utility>

#include "config/language_tool.h"
#include "foundation/json_utility.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/equipment/equip_manager.h"
#include "items/smithy/smithy_list.h"
#include "net/ask.h"
#include "net/codes/items.h"
#include "net/codes/powers.h"
#include "powers/artifacts/artifact_manager.h"
#include "ui/display/game_util.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SmithyDecomposeCtrl);

void SmithyDecomposeCtrl::OnCreate() {
    // The lambda reads onOneKeyAdd at the click, so handlers set after OnCreate are called too.
    BindClick(oneKeyAddBtn, Bind(this, [this] { onOneKeyAdd(); }));
    BindClick(decomposeBtn, Bind<&SmithyDecomposeCtrl::onDecompose>(this));
}

void SmithyDecomposeCtrl::Clear(bool ofArtifacts) {
    ofArtifacts_ = ofArtifacts;
    chosen_.clear();
    Show();
}

void SmithyDecomposeCtrl::SetAvailable(int count) {
    available_ = count;
    Show();
}

bool SmithyDecomposeCtrl::Contains(const std::string& uuid) const {
    return std::ranges::count(chosen_, uuid) > 0;
}

void SmithyDecomposeCtrl::Switch(const std::string& uuid) {
    // Nothing erased means that the piece wasn't chosen, so it is added. With all slots taken a
    // tip appears and the choice stays as it was.
    if (std::erase(chosen_, uuid) == 0) {
        if (chosen_.size() >= slots.size()) return (void)WeakTipCtrl::CreateTip("pp_already_max");
        chosen_.push_back(uuid);
    }
    Show();
}

void SmithyDecomposeCtrl::Fill(const std::vector<std::string>& uuids) {
    for (const std::string& uuid : uuids) {
        // Unlike Switch, this skips duplicates and whatever no longer fits without a tip.
        if (chosen_.size() < slots.size() && !Contains(uuid)) chosen_.push_back(uuid);
    }
    Show();
}

void SmithyDecomposeCtrl::Show() {
    const auto tab = ofArtifacts_ ? SmithyFunctionType::decomposeArtifact : SmithyFunctionType::decompose;
    // Must come first: the slots below and ShowReward dereference what they look up by these
    // uuids, without a check for null.
    std::erase_if(chosen_, [&](const std::string& uuid) { return !FindSmithyEntry(tab, uuid); });
    for (std::size_t i = 0; i < slots.size(); ++i) {
        slots[i]->Owner()->SetActive(i < chosen_.size());
        if (i >= chosen_.size()) continue;
        slots[i]->SetClickShowDes(false, false);
        slots[i]->Init(*FindSmithyEntry(tab, chosen_[i]), 0.9f, Bind(this, [this](KnapsackItemCtr* slot) {
            // Switch redraws the slots before onRemove, so the list beside the tab sees the new
            // choice.
            Switch(slot->ItemUuid);
            onRemove();
        }));
    }
    ShowReward();
    const auto count = static_cast<int>(chosen_.size());
    // Off when all available pieces are in or no slot is free: with 3 available and 3 chosen there
    // is nothing to add.
    oneKeyAddBtn->SetUsable(count < available_ && count < static_cast<int>(slots.size()));
    decomposeBtn->SetUsable(count > 0);
}

// Refunds are summed per item, so two pieces that give 10 and 15 of one item show one icon with
// 25.
void SmithyDecomposeCtrl::ShowReward() {
    Refund sum;
    const auto add = [&](const auto& part) {
        for (const auto& [item, num] : part) sum[item] += num;
    };
    for (const std::string& uuid : chosen_) {
        if (ofArtifacts_) {
            add(ArtifactManager::Instance().GetArtifact(uuid)->GetTotalStarCostInfoByArtifactInfo());
        } else {
            const EquipManager& equipment = EquipManager::Instance();
            add(equipment.GetTotalStarCostInfoByEquipInfo(*equipment.GetEquipInfoOfUUid(uuid)));
        }
    }
    while (rewards_.size() < sum.size()) rewards_.push_back(&KnapsackItemCtr::Create(rewardGrid->Owner()));
    // Icons are kept for reuse, and there are at least as many as items in the sum. Hiding all
    // first leaves the surplus ones hidden.
    for (KnapsackItemCtr* icon : rewards_) icon->Owner()->SetActive(false);
    auto icon = rewards_.begin();
    for (const auto& [item, num] : sum) {
        (*icon)->Owner()->SetActive(true);
        (*icon++)->Init(item, num, 0.8f, nullptr);
    }
    rewardGrid->Reposition();
}

void SmithyDecomposeCtrl::onDecompose() {
    if (chosen_.empty()) return;
    // chosen_ is left alone here; pieces that no longer have an entry drop out at the next Show.
    Ask(ofArtifacts_ ? NetProtocol::ON_ARTIFACT_DECOMPOSE : NetProtocol::ON_DECOMPOSE_EQUIP,
        {{"ids", JsonUtility::CreateJsonByStrList(chosen_)}},
        Bind<&SmithyDecomposeCtrl::OnDecomposeOver>(this));
}

void SmithyDecomposeCtrl::OnDecomposeOver() {
    onFinish();
    GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("dialog_equip_decompose_success"));
}

}  // namespace lordward
