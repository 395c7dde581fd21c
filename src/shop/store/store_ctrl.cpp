/*
 * Runs the store window: the side strip picks a kind of store, and the strip above the goods picks
 * the one whose page is shown. Both strips report plain positions, which OnTab and OnTopTab turn
 * into ids through tabIds_ and storeTypes_, so these lists must match their strips in order and
 * length. curType_ is the store on show, 0 before the first choice. ShowData renews locks, marks
 * and goods but keeps that choice.
 */
#include "shop/store/store_ctrl.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "player/player_info.h"
#include "publishing/videos/gg_mgr.h"
#include "shop/shop_manager.h"
#include "shop/store_types.h"
#include "store_entity.pb.h"
#include "ui/display/item_texts.h"
#include "ui/navigation/opens.h"
#include "ui/panels/wnd_panel.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(StoreCtrl);
// Without a value, or with one below 1, this asks for tab 1, which Create replaces by FirstTab.
OPENS(BlackMark, StoreCtrl, values.empty() ? 1 : std::max(values[0], 1));

namespace {

const ShopManager& Shop() { return ShopManager::Instance(); }

std::string TabTitle(int tabId) { return FormatText("store_tab_{0}", tabId); }

// The tabs of the table: first those that the settings sort, then the others.
std::vector<int> SortedTabs() {
    const std::vector<int>& sorted = GlobalConfig::Instance().storeTabSort;
    std::vector<int> ids = Shop().GetTabIds();
    std::erase_if(ids, [](int id) {
        // IsOpen() == 1 marks a closed store, as in ShopManager::IsOpen. None is tested first, so
        // its list isn't read; every other tab must have at least one store for [0].
        return id == StoreTabId::None || Shop().GetTabStoreList(id)[0]->IsOpen() == 1 ||
               (id == StoreTabId::VideoStore && !GGMgr::Instance().IsOpen());
    });
    // An id that isn't in `sorted` gets sorted.size() as its key and so comes last; the stable
    // sort keeps the table's order among such ids. With sorted = {6, 1}, the ids 1, 3, 6 get the
    // keys 1, 2, 0 and come out as 6, 1, 3.
    std::ranges::stable_sort(ids, {}, [&](int id) { return std::ranges::find(sorted, id) - sorted.begin(); });
    return ids;
}

}  // namespace

const std::vector<int>& StoreCtrl::CoinsOf(int storeType) {
    const GlobalConfig& settings = GlobalConfig::Instance();
    switch (storeType) {
        case StoreType::ReincarnationStore:
            return settings.storeReincarnationCoin;
        case StoreType::MagicTowerShopTab1:
        case StoreType::MagicTowerShopTab2:
        case StoreType::MagicTowerShopTab3:
        case StoreType::MagicTowerShopTab4:
            return settings.storeTowerCoin;
        case StoreType::ArenaStore:
            return settings.storeArenaCoin;
        case StoreType::SocietyHeroShop:
        case StoreType::SocietyRnueShop:
        case StoreType::SocietyTalentShop:
            return settings.storeSocietyCoin;
        case StoreType::RenownStore:
            return settings.storePerstigeCoin;
        case StoreType::PeakStore:
            return settings.storePeakCoin;
        case StoreType::StarStore:
            return settings.storeStarCoin;
        case StoreType::VideoStore:
            return settings.storeVideoCoin;
        default:
            return settings.storeNormalCoin;
    }
}

StoreCtrl* StoreCtrl::Create(int tabId) {
    auto* window = UIComponent::Create<StoreCtrl>(PATH);
    window->SetCurTabs(tabId == StoreTabId::KarlStore ? window->FirstTab() : tabId);
    return window;
}

void StoreCtrl::OnCreate() {
    UIRootComponent::OnCreate();
    traderPage->onLeft.Add(Bind(this, [this] { SetCurTabs(StoreTabId::KarlStore); }));
    BuildTabs();
}

void StoreCtrl::BuildTabs() {
    tabIds_ = SortedTabs();
    std::vector<TabStrip::Tab> strip;
    for (int id : tabIds_) strip.push_back({.text = TabTitle(id), .isOpen = Shop().IsOpen(id)});
    tabs->onLocked = Bind<&StoreCtrl::OnLockedTab>(this);
    tabs->Init(strip, Bind<&StoreCtrl::OnTab>(this), TabStrip::none);
}

// A player below the trader's VIP level can visit him only during his stay, so he comes first
// while he is there. Otherwise KarlStore is taken, or ArenaStore until the player's progress opens
// KarlStore.
int StoreCtrl::FirstTab() const {
    const bool isTraderSpecial =
        PlayerInfo::Instance().VipLevel() < Shop().GetStoreVip(StoreType::NobodyStreetStore);
    if (isTraderSpecial && Shop().IsTraderThere() && Shop().IsOpen(StoreTabId::NobodyStreetStore)) {
        return StoreTabId::NobodyStreetStore;
    }
    const bool isOpen = Shop().IsFullOpenCase(StoreTabId::KarlStore, false);
    return isOpen ? StoreTabId::KarlStore : StoreTabId::ArenaStore;
}

// A tab that SortedTabs has left out isn't in the strip, and asking for it changes nothing.
void StoreCtrl::SetCurTabs(int tabId) {
    const auto tab = std::ranges::find(tabIds_, tabId);
    if (tab != tabIds_.end()) tabs->Choose(int(tab - tabIds_.begin()));
}

void StoreCtrl::OnLockedTab(int number) {
    const int tabId = At(tabIds_, number);
    const int vip = Shop().GetStoreVip(At(Shop().GetTabStoreList(tabId), 0)->StoreType());
    // SortedTabs has dropped the tabs whose first store is closed, so two reasons for the lock
    // remain: progress and VIP level. If progress is missing, the call with `true` deals with the
    // tip; otherwise the VIP tip follows.
    if (!Shop().IsFullOpenCase(tabId, true)) return;
    WeakTipCtrl::Create(LanguageTool::GetText("vip_limit_open", vip) + " " +
                        LanguageTool::GetText(TabTitle(tabId)));
}

void StoreCtrl::OnTab(int number) {
    const int tabId = At(tabIds_, number);
    ShopManager::Instance().SetClick(tabId);
    tabs->SetNews(number, false);
    const auto& stores = Shop().GetTabStoreList(tabId);
    // storeTypes_ has to be complete before topTabs->Init, because OnTopTab looks its number up
    // there.
    storeTypes_.clear();
    std::vector<TabStrip::Tab> strip;
    for (const StoreEntity* store : stores) {
        storeTypes_.push_back(store->StoreType());
        strip.push_back(
            {stores.size() == 1 ? TabTitle(tabId) : FormatText("magic_tower_shop_{0}", store->StoreType())});
    }
    topTabs->Owner()->SetActive(stores.size() > 1);
    topTabs->Init(strip, Bind<&StoreCtrl::OnTopTab>(this));
}

void StoreCtrl::OnTopTab(int number) {
    // The old page is hidden while curType_ still names its store, because PageOf chooses the page
    // by that type.
    if (curType_ != 0) PageOf(curType_).Hide();
    curType_ = At(storeTypes_, number);
    if (WndPanel* frame = GetWndPanel()) frame->SetInfo(CoinsOf(curType_));
    PageOf(curType_).Show(curType_, storeTypes_.size() > 1);
}

NorStoreContentCtr& StoreCtrl::PageOf(int storeType) const {
    return storeType == StoreType::NobodyStreetStore ? *traderPage : *page;
}

// The player may have reached a tab's VIP level by buying diamonds.
void StoreCtrl::ShowData() {
    for (int i = 0; i < std::ssize(tabIds_); ++i) {
        tabs->SetOpen(i, Shop().IsOpen(tabIds_[i]));
        tabs->SetNews(i, Shop().GetTabRed(tabIds_[i]));
    }
    if (curType_ != 0) PageOf(curType_).ShowItems();
}

}  // namespace lordward
