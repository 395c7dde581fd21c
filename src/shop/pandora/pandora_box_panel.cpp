/*
 * Lets the player mix boxes from fragments, choose one, open it and shorten the wait with
 * diamonds. ShowData lists the boxes and repairs the choice, then RefreshBtn draws the state of
 * the current box. One button opens, speeds up or collects, depending on PandoraBoxDataMgr. Mixing
 * and speeding up go through a number dialog, and their callbacks check the amounts again before
 * anything is sent.
 */
#include "shop/pandora/pandora_box_panel.h"

#include <algorithm>
#include <cmath>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "publishing/videos/gg_type.h"
#include "publishing/videos/video_placement.h"
#include "shop/pandora/pandora_box_data_mgr.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/confirm_num_dlg.h"
#include "ui/display/item_texts.h"
#include "ui/lists/grid_cells.h"
#include "ui/navigation/opens.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(PandoraBoxPanel);
OPENS(Pandora, PandoraBoxPanel);

namespace {

const PandoraBoxDataMgr& Box() { return PandoraBoxDataMgr::Instance(); }
KnapsackManager& Bag() { return KnapsackManager::Instance(); }

const CostList& MixCost(bool isGreat) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    return isGreat ? settings.pandoraSeniorCost : settings.pandoraBoxComposeCost;
}

// How many boxes the fragments are enough for. Both kinds of boxes need the same.
int GetMixCount() {
    constexpr std::int64_t most = 99;
    const CostList& cost = MixCost(false);
    // This also keeps the division below from dividing by zero.
    if (cost.empty() || cost[0].Num() <= 0) return 0;
    // 250 fragments at 20 each give 12 boxes; 5000 would give 250, which is cut to 99.
    return static_cast<int>(std::min(Bag().GetItemNum(cost[0].Type()) / cost[0].Num(), most));
}

// The seconds that one step of speeding up saves, and its price in diamonds.
std::pair<int, int> SpeedUpStep() {
    const std::vector<int>& info = GlobalConfig::Instance().pandoraBoxFastTimeInfo;
    // Incomplete settings give zeros, and GetSpeedUpTimes then returns 0.
    return info.size() < 2 ? std::pair(0, 0) : std::pair(info[0], info[1]);
}

int GetSpeedUpTimes() {
    const std::int64_t left = Box().CurBoxRemainTime() - GameManager::Instance().GetCurrentTime();
    const int seconds = SpeedUpStep().first;
    if (left < 1 || seconds <= 0) return 0;
    // Rounds up, since a begun step has to be paid in full: 601 seconds at 300 a step make 900 /
    // 300 = 3 steps, and 600 seconds make 2.
    return static_cast<int>((left + seconds - 1) / seconds);
}

}  // namespace

void PandoraBoxPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(mixBtn, Bind(this, [this] { OnMix(false); }));
    BindClick(mix2Btn, Bind(this, [this] { OnMix(true); }));
    BindClick(openBoxBtn, Bind<&PandoraBoxPanel::OnClickOpenBox>(this));
}

void PandoraBoxPanel::ShowData() {
    constexpr std::size_t shown = 8;
    const CostList& cost = MixCost(false);
    mixCost->SetActive(!cost.empty());
    if (!cost.empty()) {
        ResourceCtrl::BindResourceController(mixCost.Get(), cost[0].Type(), cost[0].Num());
    }
    KnapsackManager::Items boxes = Bag().GetItem(BagType::PandoraBox);
    // The best quality comes first, and the higher id among equals, so boxes[0] is the default
    // choice below.
    std::ranges::sort(boxes, [](const auto& a, const auto& b) {
        return std::pair(a->GetQuality(), a->id) > std::pair(b->GetQuality(), b->id);
    });
    const bool isThere = std::ranges::any_of(boxes, [&](const auto& box) { return box->id == selected_; });
    // When the chosen box has run out, or none was chosen yet, the best one takes its place. A
    // choice that the player has undone stays undone.
    if (!isThere && selected_ != unchosen) selected_ = boxes.empty() ? 0 : boxes[0]->id;
    // There are always 8 slots; those without a box hide their cell, and boxes beyond the eighth
    // aren't listed.
    const auto slots = ShowCells(*boxGrid, *slot, shown);
    for (std::size_t i = 0; i < shown; ++i) {
        auto* cell = slots[i]->GetBelow<ItemCell>(true);
        cell->Owner()->SetActive(i < boxes.size());
        if (i >= boxes.size()) continue;
        const int id = boxes[i]->id;
        cell->Init(id, boxes[i]->num, 1);
        // While a box is opening, the choice has no effect and isn't marked.
        cell->SetSelectState(!Box().IsOpening() && id == selected_);
        BindClick(cell, Bind(this, [this, id] { SelectItem(id); }));
    }
    RefreshBtn();
}

void PandoraBoxPanel::RefreshBtn() {
    const bool isDone = Box().IsShowRed();
    openLab->SetTextKey(!Box().IsOpening() ? "open_box_btn_lab"
                        : isDone           ? "get_reward"
                                           : "battle_button_speedup");
    descLab->SetText(!Box().IsOpening() && selected_ > 0 ? GameUtil::GetItemDesById(selected_) : "");
    remainTimeObj->SetActive(Box().IsOpening() && !isDone);
    // RefreshBtn goes along as the callback, so the button can change from speeding up to
    // collecting without a full ShowData.
    remainTimeLab->Begin(isDone ? 0 : Box().CurBoxRemainTime(), Bind<&PandoraBoxPanel::RefreshBtn>(this));
    // The box being opened takes precedence over the chosen one.
    const int shown = Box().CurOpenBoxId() > 0 ? Box().CurOpenBoxId() : selected_;
    glowObj->SetActive(Box().IsOpening());
    curBoxIcon->SetSprite(shown > 0 ? GameUtil::GetItemIconOfId(shown) : "pdl_blackbox");
    // Grey is only a look: a tap still arrives and leads to the tip in OnClickOpenBox.
    openBoxBtn->Get<Sprite>()->SetLook(Box().IsOpening() || selected_ > 0 ? Look::Normal : Look::Grey);
}

void PandoraBoxPanel::SelectItem(int itemId) {
    if (Box().IsOpening()) return;
    // A second tap undoes the choice. It must be unchosen and not 0, because ShowData would
    // replace 0 with the best box at once.
    selected_ = itemId == selected_ ? unchosen : itemId;
    ShowData();
}

void PandoraBoxPanel::OnClickOpenBox() {
    // A finished box still counts as opening, so this test must come before the next one, or the
    // tap would lead to speeding up.
    if (Box().IsShowRed()) return Ask(NetProtocol::ON_PANDORA_FRAGMENT_GET_REWARD);
    if (Box().IsOpening()) return SpeedUp();
    // Covers both 0 and unchosen.
    if (selected_ < 1) return (void)WeakTipCtrl::CreateTip("pandora_has_no_select_box");
    Ask(NetProtocol::ON_PANDORA_FRAGMENT_OPEN, {{"boxId", selected_}});
}

void PandoraBoxPanel::SpeedUp() {
    // The function is passed along with its present value because the number of useful steps falls
    // while the dialog is open.
    auto* dialog = ConfirmNumDlg::CreateNumPanel(GetSpeedUpTimes(), &GetSpeedUpTimes,
                                                 Bind<&PandoraBoxPanel::OnSpeedUp>(this));
    dialog->RefreshUI(LanguageTool::GetText("pandora_speed_up_dialog_title"),
                      LanguageTool::GetText("pandora_speed_up_dialog_content"),
                      LanguageTool::GetText("pandora_speed_up_dialog_desc", SpeedUpStep().second),
                      LanguageTool::GetText("cancel"), LanguageTool::GetText("sure"));
    dialog->SetPrice({{KnapsackType::Diamond, SpeedUpStep().second}});
    dialog->InitAD(VideoPlacement::Offer(
        {.kind = GGType::PandoraBox, .isPointless = [] { return GetSpeedUpTimes() == 0; }}));
}

// Time has passed while the dialog was open: the player pays for no more steps than are needed now.
void PandoraBoxPanel::OnSpeedUp(int steps) {
    steps = std::min(steps, GetSpeedUpTimes());
    // The box has finished in the meantime, so nothing is paid and the button is brought up to
    // date.
    if (steps < 1) return RefreshBtn();
    if (!Bag().IsItemEnoughWithTip(KnapsackType::Diamond, std::int64_t{steps} * SpeedUpStep().second, true))
        return;
    Ask(NetProtocol::ON_PANDORA_FRAGMENT_SPEED_UP, {{"count", steps}});
}

void PandoraBoxPanel::OnMix(bool isGreat) {
    // Asks for the price of a single box first, so the dialog opens only if at least one can be
    // made.
    if (MixCost(isGreat).empty() || !Bag().IsItemEnoughWithTip(MixCost(isGreat), true)) return;
    auto* dialog = ConfirmNumDlg::CreateNumPanel(
        GetMixCount(), &GetMixCount, Bind(this, [this, isGreat](int count) { Mix(isGreat, count); }));
    dialog->RefreshUI(
        LanguageTool::GetText("pandora_mix_dialog_title"),
        LanguageTool::GetText("pandora_mix_dialog_content"),
        LanguageTool::GetText(isGreat ? "pandora_mix_dialog_desc_1" : "pandora_mix_dialog_desc_0"),
        LanguageTool::GetText("cancel"), LanguageTool::GetText("sure"));
    std::vector<Reward> price;
    // This is the price of one box, not of the chosen count.
    for (const auto& cost : MixCost(isGreat)) price.push_back({cost.Type(), cost.Num()});
    dialog->SetPrice(std::move(price));
}

void PandoraBoxPanel::Mix(bool isGreat, int count) {
    if (count < 1) return;
    // Every cost must be covered for the whole count before the one request goes out; there is no
    // partial mixing.
    for (const auto& cost : MixCost(isGreat)) {
        if (!Bag().IsItemEnoughWithTip(cost.Type(), cost.Num() * count, true)) return;
    }
    Ask(NetProtocol::ON_PANDORA_FRAGMENT_MIX, {{"count", count}, {"type", isGreat ? 1 : 0}});
}

}  // namespace lordward
