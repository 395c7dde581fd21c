/*
 * Shows a piece's blessing, its potentials and the fragments that can be fed to it, and sends the
 * chosen ones to the server. SetInfo fills the tab and remembers the piece by uuid; clicks and
 * answers look it up again through Piece, since it may have changed or gone meanwhile. The chosen
 * fragment ids live in chosen_, which ShowFragments trims to what is on offer. After a success
 * OnDevourSuccess tells the owner through onFinish and shows a popup if a potential has awoken.
 */
#include "items/smithy/smithy_devour_ctrl.h"

#include <algorithm>
#include <ranges>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/json_utility.h"
#include "foundation/text_format.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "items/equipment/equip_manager.h"
#include "items/knapsack_manager.h"
#include "items/smithy/potentials.h"
#include "items/smithy/smithy_equip_potential_ctrl.h"
#include "net/ask.h"
#include "net/codes/items.h"
#include "ui/display/game_util.h"
#include "ui/lists/cells.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(SmithyDevourCtrl);

namespace {

EquipManager& Equipment() { return EquipManager::Instance(); }

}  // namespace

void SmithyDevourCtrl::OnCreate() {
    BindClick(devourBtn, Bind<&SmithyDevourCtrl::OnDevour>(this));
    BindClick(helpBtn, Bind<&SmithyDevourCtrl::OnHelp>(this));
}

void SmithyDevourCtrl::OnHelp() {
    if (const EquipInfo* piece = Piece()) SmithyEquipPotentialCtrl::Create(*piece);
}

// Null when no piece is shown, so callers have to check.
const EquipInfo* SmithyDevourCtrl::Piece() const {
    return uuid_.empty() ? nullptr : Equipment().GetEquipInfoOfUUid(uuid_);
}

void SmithyDevourCtrl::SetInfo(const EquipInfo* info) {
    // A piece needs a devour row and at least the configured quality; no piece at all counts as
    // unfit.
    const bool canDevour =
        info && info->devourConfig && info->GetQuality() >= GlobalConfig::Instance().equipDevourQuality;
    hasEquipObj->SetActive(canDevour);
    notEquipObj->SetActive(!canDevour);
    // An empty uuid makes Piece return null, which turns OnHelp and OnDevour into no-ops.
    uuid_ = canDevour ? info->uuid : "";
    equipName->Owner()->Parent()->SetActive(canDevour);
    if (!canDevour) return;
    // Null at the last stage; the three Show methods below then show the final state.
    const EquipDevourEntity* next = Equipment().GetEquipDevourEntity(info->id, info->devourStage + 1);
    equipIcon->SetSprite(GameUtil::GetItemIconOfId(info->id));
    equipName->SetText(GameUtil::GetItemNameById(info->id));
    ShowBlessing(*info, next);
    ShowPotentials(*info->devourConfig);
    ShowFragments(*info, next);
}

void SmithyDevourCtrl::ShowBlessing(const EquipInfo& info, const EquipDevourEntity* next) {
    const EquipDevourEntity& now = *info.devourConfig;
    blessing->Show(LanguageTool::GetText("smithy_tog_4"), BlessingName(now),
                   next ? BlessingName(*next) : LanguageTool::GetText("reach_max_level"));
    // What is still missing for the next stage: 10 needed with a progress of 4 shows 6.
    needLab->SetText(next ? LanguageTool::GetText("need_fragment") +
                                std::to_string(next->OptionalEquipNum() - info.devourProgress)
                          : "");
    nextActiveLab->SetText(
        Equipment().IsShowNextActive(now)
            ? LanguageTool::GetText("next_level_active_foramt", LanguageTool::GetText(now.PotentialName()))
            : "");
    // At the last stage both sides are the current bonuses, so the lines stay filled.
    const auto &old = now.BlessingAddBattleProp(), &coming = next ? next->BlessingAddBattleProp() : old;
    // The longer list sets the number of lines: with 2 old and 3 coming bonuses, the third line
    // gets null for its old side.
    FillCells(propAddGrid, propAddObj, std::views::iota(0, std::max(old.size(), coming.size())),
              [&](SmithyPropItem& line, int i) {
                  line.Init(i < old.size() ? &old[i] : nullptr, i < coming.size() ? &coming[i] : nullptr,
                            !next);
              });
    devourBtn->SetActive(next != nullptr);
}

void SmithyDevourCtrl::ShowPotentials(const EquipDevourEntity& now) {
    // No target means that all potentials are awake.
    const EquipDevourEntity* target = NextPotential(now);
    potentialContentLab->SetText(target ? LanguageTool::GetText(target->PotentialName()) + ": " +
                                              DescribePotential(*target, false)
                                        : LanguageTool::GetText("devour_lv_max_tips"));
    FillCells(potentialGrid, potentialItem, Equipment().GetAllPotentialByID(now.Id()),
              [&](Sprite& icon, const auto& row) {
                  // With the target at level 3, icons 1 and 2 are lit, 3 and above are grey, and
                  // the arrow stands at 3.
                  const bool isActive = !target || row.first < target->PotentialLevel();
                  icon.SetSprite(FormatText("potential_icon_{0}", row.first));
                  icon.SetLook(isActive ? Look::Normal : Look::Grey);
                  icon.Owner()->Child("arrowObj")->SetActive(target && row.first == target->PotentialLevel());
                  BindClick(icon.Owner(), Bind<&SmithyDevourCtrl::OnHelp>(this));
              });
}

void SmithyDevourCtrl::ShowFragments(const EquipInfo& info, const EquipDevourEntity* next) {
    const std::vector<int> offered = next ? Equipment().GetDevourFragments(info, *next) : std::vector<int>();
    // A choice outlives a redraw as long as its fragment is still offered. Another piece or stage
    // may offer others, and stale ids would be sent to the server.
    std::erase_if(chosen_, [&](int id) { return !std::ranges::count(offered, id); });
    // Icons are reused between redraws and just added when too few; those beyond the offer are
    // hidden below.
    while (fragments_.size() < offered.size()) {
        fragments_.push_back(&KnapsackItemCtr::Create(equipGrid->Owner()));
        fragments_.back()->SetClickShowDes(false, false);
    }
    for (std::size_t i = 0; i < fragments_.size(); ++i) {
        fragments_[i]->Owner()->SetActive(i < offered.size());
        if (i >= offered.size()) continue;
        fragments_[i]->Init(offered[i], KnapsackManager::Instance().GetItemNum(offered[i]), 0.85f,
                            Bind<&SmithyDevourCtrl::OnFragment>(this));
        fragments_[i]->SetSelectState(std::ranges::count(chosen_, offered[i]) > 0);
    }
    equipGrid->Reposition();
    // The hint appears when there is a next stage but no fragment to offer. The first listed
    // quality picks the text, and one other than 5 or 6 leaves it empty.
    const int wanted = next && offered.empty() && !next->OptionalEquipQuality().empty()
                           ? next->OptionalEquipQuality()[0]
                           : 0;
    needContentLab->SetText(wanted == 5   ? LanguageTool::GetText("devour_need_fragment1")
                            : wanted == 6 ? LanguageTool::GetText("devour_need_fragment2")
                                          : "");
}

void SmithyDevourCtrl::OnFragment(KnapsackItemCtr* fragment) {
    const int id = fragment->ItemType();
    // Erasing nothing means that the fragment wasn't chosen, so this tap selects it; otherwise the
    // tap has just removed it.
    const bool isChosen = std::erase(chosen_, id) == 0;
    if (isChosen) chosen_.push_back(id);
    fragment->SetSelectState(isChosen);
}

void SmithyDevourCtrl::OnDevour() {
    const EquipInfo* piece = Piece();
    if (!piece) return;
    // Checked before the choice: at the last stage no fragments are offered, so asking the player
    // to choose one would mislead him.
    if (Equipment().IsLastLevel(*piece->devourConfig)) {
        return (void)WeakTipCtrl::CreateTip("cur_devour_reach_max_level");
    }
    if (chosen_.empty()) return (void)WeakTipCtrl::CreateTip("choose_no_equip_fragment");
    Ask(NetProtocol::ON_EQUIP_DEVOUR,
        {{"equipId", uuid_}, {"costItems", JsonUtility::CreateJsonByIntList(chosen_)}},
        Bind(this, [this, before = piece->devourConfig] { OnDevourSuccess(*before); }));
}

void SmithyDevourCtrl::OnDevourSuccess(const EquipDevourEntity& before) {
    onFinish();
    WeakTipCtrl::CreateTip("devour_success");
    // Switching the effect off and on starts it again if it is still active from the last time.
    strengthEff->SetActive(false);
    strengthEff->SetActive(true);
    const EquipInfo* piece = Piece();
    // The potential that the piece was heading for before this devour. The popup appears only if
    // the piece now stands on exactly that row; progress within a stage or a blessing in between
    // ends here.
    const EquipDevourEntity* target = NextPotential(before);
    if (!piece || !target || piece->devourConfig != target) return;
    const auto potentials = Equipment().GetAllPotentialByID(target->Id());
    const auto* lower = Find(potentials, target->PotentialLevel() - 1);
    // The first potential has no lower one, so null is passed for it.
    GrowShowTipsCtr::CreateEquipPotentialActive(*target, lower ? *lower : nullptr);
}

}  // namespace lordward
