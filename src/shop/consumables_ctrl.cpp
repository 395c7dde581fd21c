/*
 * Shows the amount of one item with a button that leads to more of it, and adds a countdown and a
 * box of details for stamina. SetInfo picks the item and starts the repeated RefreshPpRecoverTime
 * for stamina alone. The countdown reads and moves forward the time kept in PlayerInfo, so that
 * time outlives this counter. The press handler, the delayed ShowDetail and the button's click
 * work together through hasShownDetail_.
 */
#include "shop/consumables_ctrl.h"

#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "item_entity.pb.h"
#include "items/knapsack_manager.h"
#include "items/tips/get_path_tips.h"
#include "items/tips/item_tip_ctrl.h"
#include "net/game_manager.h"
#include "net/net_heart_beat_manager.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "shop/stamina/power_public_panel.h"
#include "ui/display/number_texts.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(ConsumablesCtrl);

namespace {

// Decides only whether the button is visible. A tap on the item itself reaches OnAddBtn for other
// types too.
bool CanGetMore(int itemType) {
    switch (itemType) {
        case KnapsackType::Diamond:
        case KnapsackType::Coin:
        case KnapsackType::Power:
        case KnapsackType::Sweep:
        case KnapsackType::HeroToken:
            return true;
        default:
            return false;
    }
}

// The limit follows the player's level and is read anew at each call, so a new level counts from
// the next refresh.
int MostStamina() { return PlayerManager::Instance().GetMaxPhyPowerOfLevel(PlayerInfo::Instance().Level); }

}  // namespace

void ConsumablesCtrl::OnCreate() {
    nextRecoverPpTimeLab->SetTextKey("next_recover_pp_time");
    totalRecoverPpTimeLab->SetTextKey("total_recover_pp_time");
    recoverTimeSpanLab->SetTextKey("recover_time_span");
    recoverTimeSpanValLab->SetText(
        TimeUtility::ConvertTimeFromTimeSpan(GlobalConfig::Instance().autoRecoverSpeedInfo_10010));
    // A player who held the button down only wanted to read the details.
    BindClick(mAddGo, Bind(this, [this] {
                  if (!hasShownDetail_) OnAddBtn();
              }));
    BindClick(this, Bind<&ConsumablesCtrl::OnAddBtn>(this));  // the tap on an item without a button
    TouchListener::Of(mAddGo).onPress = Bind<&ConsumablesCtrl::OnShowDetail>(this);
}

void ConsumablesCtrl::SetInfo(int itemType, float iconScale) {
    ItemCounter::SetInfo(itemType, iconScale);
    mAddGo->SetActive(CanGetMore(itemType));
    // The counters of a window have buttons of the same name; this name tells them apart.
    mAddGo->SetName("add_" + std::to_string(itemType));
    mRecoverObj->SetActive(false);
    // A counter can be given another item. Without this, the stamina timer of the former item
    // would run on, and a second one would be added when stamina is set again.
    CancelAllCalls();
    if (itemType != KnapsackType::Power) return;
    // The first call fills the labels at once instead of leaving them stale until the timer fires.
    RefreshPpRecoverTime();
    CallLater(Bind<&ConsumablesCtrl::RefreshPpRecoverTime>(this), 1, 1);
}

void ConsumablesCtrl::ShowData() {
    // The base class goes first, so that the "amount / limit" text set below is the one that
    // stays. Items without a limit keep what the base class shows.
    ItemCounter::ShowData();
    const bool isStamina = ItemType() == KnapsackType::Power;
    if (!isStamina && ItemType() != KnapsackType::ChaosPower) return;
    mItemNum->SetText(GameUtil::GetPhyPowerFormat(
        KnapsackManager::Instance().GetItemNum(ItemType()),
        isStamina ? MostStamina() : GlobalConfig::Instance().chaoticEnergyMaxNum));
}

// Diamonds, coins and stamina have places of their own. Another item shows the ways to get it if
// its table row names a path; without a row or a path, only its description opens.
void ConsumablesCtrl::OnAddBtn() {
    GotoFucManager& navigation = GotoFucManager::Instance();
    if (ItemType() == KnapsackType::Diamond) {
        navigation.GotoMainShop(ShopPageType::Diamond);
    } else if (ItemType() == KnapsackType::Coin) {
        navigation.GotoFunctionOfId(WndType::BuyCoin);
    } else if (ItemType() == KnapsackType::Power) {
        PowerPublicPanel::Create();
    } else if (const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(ItemType());
               row && !row->GetPath().empty()) {
        GetPathTips::Create(ItemType());
    } else {
        ItemTipCtrl::Create(ItemType());
    }
}

void ConsumablesCtrl::OnShowDetail(SceneObject*, bool pressed) {
    // The flag is reset on the press and not on the release, because the click that follows the
    // release still has to know whether the details were shown. It is reset before the type is
    // checked, so the buttons of other items are never blocked.
    if (pressed) hasShownDetail_ = false;
    if (ItemType() != KnapsackType::Power) return;
    // Press and release both cancel the waiting call and hide the box. A tap shorter than the
    // delay therefore never shows the details and counts as a plain click.
    CancelCall(Bind<&ConsumablesCtrl::ShowDetail>(this));
    mDetailObj->SetActive(false);
    if (pressed) CallLater(Bind<&ConsumablesCtrl::ShowDetail>(this), 1);
}

// The details lie above the broadcasts and comments, which float in the same place.
void ConsumablesCtrl::ShowDetail() {
    constexpr int aboveBroadcasts = 3000;
    hasShownDetail_ = true;
    mDetailObj->SetActive(true);
    mDetailObj->Get<Panel>()->SetDepth(UIManager::GetInstance().CurDepth() + aboveBroadcasts);
}

void ConsumablesCtrl::RefreshPpRecoverTime() {
    const std::int64_t lacking = MostStamina() - KnapsackManager::Instance().GetItemNum(KnapsackType::Power);
    mRecoverObj->SetActive(lacking > 0);
    if (lacking < 1) {
        for (auto& label : {nextRecoverPpTimeValLab, totalRecoverPpTimeValLab}) {
            label->SetText(LanguageTool::GetText("pp_already_max"));
        }
        return;
    }
    const int step = GlobalConfig::Instance().autoRecoverSpeedInfo_10010;
    std::int64_t& next = PlayerInfo::Instance().nextRecoverPpTime;
    const std::int64_t now = GameManager::Instance().GetCurrentTime();
    // Moves the time of the next point past now in whole steps; a step of 0 would divide by zero.
    // With a step of 300 and next at 1000, now = 1000 gives 1300 and asks the server, while now =
    // 1700 gives 1000 + 600 + 300 = 1900.
    if (step > 0 && next <= now) {
        const bool isDue = next == now;
        next += (now - next) / step * step + step;
        // The server's answer brings the new point of stamina.
        if (isDue) NetHeartBeatManager::Instance().SendHeartBeat();
    }
    nextRecoverPpTimeValLab->SetText(TimeUtility::ConvertTimeFromTimeSpan(next - now));
    // The next point takes what is left of the current step, and each further point a whole step.
    // With 200 left, a step of 300 and 3 points lacking, that is 200 + 2 * 300 = 800.
    totalRecoverPpTimeValLab->SetText(
        TimeUtility::ConvertTimeFromTimeSpan(next - now + (lacking - 1) * step));
}

}  // namespace lordward
