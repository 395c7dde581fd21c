#include "items/bag/knapsack_controller.h"

#include <algorithm>
#include <array>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/navigation/wnd_type.h"

namespace lordward {

REGISTER_COMPONENT(KnapsackController);

namespace {

struct Page {
    BagType type;
    const char* text;
    const char* icon;
};

constexpr std::array pages = {
    Page{BagType::All, "knapsack_page_1", "bag"},
    Page{BagType::Equip, "knapsack_page_2", "equip_sword_2"},
    Page{BagType::EquipFragment, "knapsack_page_3", "item_11001"},
    Page{BagType::HeroFragment, "knapsack_page_4", "heroes"},
    Page{BagType::Rune, "knapsack_page_5", "item_20301"},
    Page{BagType::Other, "knapsack_page_6", "item_60011"},
    Page{BagType::Artifact, "knapsack_page_7", "fun_artifacts"},
    Page{BagType::ArtifactFragment, "knapsack_page_8", "artifact_mirror"},
    Page{BagType::LifeSoul, "knapsack_page_10", "fx_soul"},
};

const auto opens = GotoFucManager::Register(WndType::Knapsack,
                                            [](const auto&) { KnapsackController::Create(BagType::All); });

}  // namespace

KnapsackController* KnapsackController::Create(BagType page, int itemId) {
    auto* bag = UIComponent::Create<KnapsackController>(WIND_PATH);
    bag->chosenId_ = itemId;
    const auto found = std::ranges::find(pages, page, &Page::type);
    if (found != pages.end()) bag->SetInfo(static_cast<int>(found - pages.begin()));
    return bag;
}

void KnapsackController::OnCreate() {
    UIRootComponent::OnCreate();
    Listen(true);
    for (int i = 0; i < static_cast<int>(mPageBtns.size()); ++i) {
        const Page& page = At(pages, i);
        mPageBtns[i]->Init(LanguageTool::GetText(page.text), i, Bind<&KnapsackController::SetInfo>(this),
                           page.icon);
        const bool isOfArtifacts = page.type == BagType::Artifact || page.type == BagType::ArtifactFragment;
        mPageBtns[i]->Owner()->SetActive(!isOfArtifacts || GlobalConfig::Instance().artifactSwitch == 1);
    }
    SetPageRed();
}

void KnapsackController::OnResume() {
    UIRootComponent::OnResume();
    tipsCtrl->UpdateTips();
}

void KnapsackController::OnDestroy() {
    Listen(false);
    UIRootComponent::OnDestroy();
}

void KnapsackController::Listen(bool on) {
    const auto update = Bind<&KnapsackController::UpdateItemData>(this);
    for (const auto event :
         {SceneEvent::ON_EQUIP_UPDATE, SceneEvent::ON_KNAPSACK_CHANGE, SceneEvent::ON_KNAPSACK_RED,
          SceneEvent::UPDATE_ARTIFACT_STATUS, SceneEvent::UPDATE_ARTIFACT_DECOMPOSE}) {
        if (on) {
            QZMsgDispatcher::RegisterMsg(event, update);
        } else {
            QZMsgDispatcher::RemoveMsg(event, update);
        }
    }
}

void KnapsackController::SetInfo(int tab) {
    if (tab == tab_) return;
    // What was to be chosen at the opening is chosen on the first page only.
    if (tab_ >= 0) chosenId_ = 0;
    chosenUuid_.clear();
    tab_ = tab;
    for (const auto& button : mPageBtns) button->SetSelect(button->TabId() == tab);
    ShowItem();
}

void KnapsackController::ShowItem() {
    items_ = KnapsackManager::Instance().GetItem(At(pages, tab_).type);
    std::ranges::stable_sort(
        items_, [](const auto& a, const auto& b) { return KnapsackManager::KnapsackContainsSort(*a, *b); });
    chosen_ = FindChosen();
    endLessList->Init(Bind<&KnapsackController::FillCell>(this), static_cast<int>(items_.size()));
    endLessList->RepositionNow(static_cast<int>(chosen_));
    noneObj->SetActive(items_.empty());
    if (items_.empty()) tipsCtrl->HideTips();
}

std::size_t KnapsackController::FindChosen() const {
    const auto isChosen = [this](const auto& item) {
        return item->id == chosenId_ && (chosenUuid_.empty() || item->GetUuid() == chosenUuid_);
    };
    const auto found = std::ranges::find_if(items_, isChosen);
    return found == items_.end() ? 0 : static_cast<std::size_t>(found - items_.begin());
}

void KnapsackController::FillCell(SceneObject* object, int index) {
    object->SetActive(index < static_cast<int>(items_.size()));
    if (!object->IsActive()) return;
    auto* cell = object->Get<KnapsackItemCtr>();
    cell->SetClickShowDes(false, false);
    cell->Init(*items_[index], 1, Bind<&KnapsackController::ItemClickBack>(this));
    cell->SetStar(0);
    cell->SetRed();
    if (index != static_cast<int>(chosen_)) return;
    cell->onClick();
}

void KnapsackController::ItemClickBack(KnapsackItemCtr* cell) {
    const auto index = static_cast<std::size_t>(endLessList->GetItemIndex(cell->Owner()));
    const ItemBase& item = *At(items_, index);
    if (index != chosen_) {
        if (SceneObject* old = endLessList->moreContainer->GetItemObj(std::to_string(chosen_))) {
            old->Get<KnapsackItemCtr>()->SetSelectState(false);
        }
    }
    chosen_ = index;
    chosenId_ = item.id;
    chosenUuid_ = item.GetUuid();
    if (item.isEquip) {
        tipsCtrl->ShowPiece(chosenUuid_, OpenType::KnapsackOpen);
    } else if (item.isArtifact) {
        tipsCtrl->ShowArtifact(chosenUuid_);
    } else {
        tipsCtrl->ShowItem(item.id, item.num, true);
    }
}

void KnapsackController::UpdateItemData() {
    ShowItem();
    SetPageRed();
}

void KnapsackController::SetPageRed() {
    for (const auto& button : mPageBtns) {
        button->SetRed(KnapsackManager::Instance().IsBagRed(At(pages, button->TabId()).type));
    }
}

}  // namespace lordward
