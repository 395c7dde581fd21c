/*
 * Fills the bag window: a strip of page tabs, a list of cells, and the tips of the chosen item
 * beside it. Create stores the wanted item and OpenPage builds the tabs, handing SetInfo to the
 * strip to fill a page. SetInfo and ShowData both reload through LoadItems, which builds items_
 * anew and derives chosen_ from the remembered id or uuid. A tap goes through ItemClickBack to
 * ShowTips, which records that identity for the next reload.
 */
#include "items/bag/knapsack_controller.h"

#include <algorithm>
#include <array>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "ui/navigation/opens.h"

namespace lordward {

REGISTER_COMPONENT(KnapsackController);

namespace {

struct Page {
    BagType type;
    const char* text;
    const char* icon;
};

// The order here is the order of the tabs. Both artifact rows are left out unless artifactSwitch
// is 1.
constexpr std::array pages = {
    Page{BagType::All, "knapsack_page_1", "bag"},
    Page{BagType::Equip, "knapsack_page_2", "equip_sword_2"},
    Page{BagType::EquipFragment, "knapsack_page_3", "item_11001"},
    Page{BagType::HeroFragment, "knapsack_page_4", "heroes"},
    Page{BagType::Rune, "knapsack_page_5", "item_30031"},
    Page{BagType::Other, "knapsack_page_6", "item_60011"},
    Page{BagType::Artifact, "knapsack_page_7", "fun_artifacts"},
    Page{BagType::ArtifactFragment, "knapsack_page_8", "artifact_mirror"},
    Page{BagType::LifeSoul, "knapsack_page_10", "fx_soul"},
};

OPENS(Knapsack, KnapsackController, BagType::All);
OPENS(Artifact, KnapsackController, values.empty() ? BagType::Artifact : static_cast<BagType>(values[0]));

}  // namespace

KnapsackController* KnapsackController::Create(BagType page, int itemId) {
    auto* bag = UIComponent::Create<KnapsackController>(PATH);
    // Stored before OpenPage, because SetInfo, which goes to the tab strip there, looks for this
    // id.
    bag->chosenId_ = itemId;
    bag->OpenPage(page);
    return bag;
}

void KnapsackController::OpenPage(BagType page) {
    std::vector<TabStrip::Tab> tabs;
    for (const Page& row : pages) {
        const bool isOfArtifacts = row.type == BagType::Artifact || row.type == BagType::ArtifactFragment;
        if (isOfArtifacts && GlobalConfig::Instance().artifactSwitch != 1) continue;
        // pages_ and tabs grow together, so tab i stands for pages_[i] even when rows were
        // skipped. Nothing empties pages_, so this runs once for each window.
        pages_.push_back(row.type);
        tabs.push_back({row.text, row.icon});
    }
    // A page without a tab gives the size of pages_ and falls back to the first tab. With the
    // artifact pages off, 7 pages remain, Artifact gives 7, and 7 > 7 fails, so tab 0 opens.
    const auto chosen = std::ranges::find(pages_, page) - pages_.begin();
    mPageBtns->Init(tabs, Bind<&KnapsackController::SetInfo>(this),
                    std::ssize(pages_) > chosen ? static_cast<int>(chosen) : 0);
}

void KnapsackController::SetInfo(int) {
    // The item that the opener chose counts only on the first page.
    if (!std::exchange(isOpening_, false)) chosenId_ = 0;
    // With no uuid IsChosen compares ids, so an opener can name a piece of equipment by its id
    // alone.
    chosenUuid_.clear();
    LoadItems();
    // Comes before the list is filled, since FillCell reads canUse_, which an earlier ShowData may
    // have left false.
    ShowTips();
    endLessList->Init(Bind<&KnapsackController::FillCell>(this), static_cast<int>(items_.size()));
    endLessList->RepositionNow(static_cast<int>(chosen_));
}

void KnapsackController::ShowData() {
    for (int i = 0; i < std::ssize(pages_); ++i) {
        const bool isRed = KnapsackManager::Instance().IsBagRed(pages_[i]);
        // For the first page IsBagRed tells of newly added items rather than of items that are red
        // now, hence a mark of its own.
        pages_[i] == BagType::All ? mPageBtns->SetNews(i, isRed) : mPageBtns->SetRed(i, isRed);
    }
    LoadItems();
    // An item that is still there updates its own tips. Whoever has used the last one may tap on: the next
    // item has no buttons where he does so until he chooses it.
    if (items_.empty() || !IsChosen(*items_[chosen_])) ShowTips(false);
    endLessList->Show(Bind<&KnapsackController::FillCell>(this), static_cast<int>(items_.size()));
}

void KnapsackController::LoadItems() {
    items_ = KnapsackManager::Instance().GetItem(At(pages_, mPageBtns->Chosen()));
    // Stable, so items of equal rank, such as two like pieces of equipment, keep the order from
    // GetItem and don't swap places on a refresh.
    std::ranges::stable_sort(
        items_, [](const auto& a, const auto& b) { return KnapsackManager::KnapsackContainsSort(*a, *b); });
    const auto found = std::ranges::find_if(items_, [this](const auto& item) { return IsChosen(*item); });
    chosen_ = found == items_.end() ? 0 : static_cast<std::size_t>(found - items_.begin());
    noneObj->SetActive(items_.empty());
}

// An artifact that is merged with others becomes another item, and keeps its uuid.
bool KnapsackController::IsChosen(const ItemBase& item) const {
    // Pieces of equipment can share an id, so the uuid decides whenever one is remembered.
    return chosenUuid_.empty() ? item.id == chosenId_ : item.GetUuid() == chosenUuid_;
}

void KnapsackController::FillCell(SceneObject* object, int index) {
    auto* cell = object->Get<KnapsackItemCtr>();
    // A tap here only calls back, because the details already stand beside the list.
    cell->SetClickShowDes(false, false);
    cell->Init(*items_[index], 1,
               Bind(this, [this, index](KnapsackItemCtr* tapped) { ItemClickBack(tapped, index); }));
    cell->SetStar(0);
    cell->SetRed();
    // Init has taken the frame off, so a reused cell that now holds another item needs nothing
    // more.
    if (index != static_cast<int>(chosen_)) return;
    cell->SetSelectState(canUse_);
    chosenCell_ = cell;
}

void KnapsackController::ItemClickBack(KnapsackItemCtr* cell, std::size_t index) {
    // The tapped cell has framed itself before calling back, so only the earlier one has to lose
    // its frame. That may show another item by now, which does no harm, as it has no frame then.
    if (chosenCell_ && chosenCell_.Get() != cell) chosenCell_->SetSelectState(false);
    chosenCell_ = cell;
    chosen_ = index;
    ShowTips();
}

void KnapsackController::ShowTips(bool canUse) {
    canUse_ = canUse;
    if (items_.empty()) {
        // Forgets the item, so that a later reload doesn't choose it again by its old identity.
        chosenId_ = 0;
        chosenUuid_.clear();
        return tipsCtrl->HideTips();
    }
    const ItemBase& item = *At(items_, chosen_);
    chosenId_ = item.id;
    chosenUuid_ = item.GetUuid();
    if (item.isEquip) {
        tipsCtrl->ShowPiece(chosenUuid_, canUse ? OpenType::KnapsackOpen : OpenType::SeeOpen);
    } else if (item.isArtifact) {
        tipsCtrl->ShowArtifact(chosenUuid_, canUse);
    } else if (canUse) {
        tipsCtrl->ShowItem(item.id, item.num, true);
    } else {
        tipsCtrl->ShowItemDescription(item.id, item.num, false);
    }
}

}  // namespace lordward
