/*
 * Shows one point of the mines and lets the player take it, upgrade it or open its boxes. ShowData
 * draws the whole panel; a repeating Tick then refreshes the times and redraws the boxes when the
 * next one falls due. The panel shares its MineInfo with its creator, and RecvPoint overwrites
 * that object in place when the server pushes the same point. Requests that the server refuses end
 * in Reload, which asks for the present state.
 */
#include "guild/mine/mine_info_panel_ctrl.h"

#include <algorithm>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "guild/mine/mine_manager.h"
#include "items/knapsack_manager.h"
#include "mine_entity.pb.h"
#include "net/codes/guild.h"
#include "net/game_manager.h"
#include "net/net_receive_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/items/reward.h"
#include "ui/rewards/show_reward_ctrl.h"
#include "ui/taps/stake.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MineInfoPanelCtrl);

namespace {

constexpr int steps = 4;

MineManager& Mines() { return MineManager::Instance(); }
std::int64_t Now() { return GameManager::Instance().GetCurrentTime(); }
std::int64_t StepTime() { return GlobalConfig::Instance().mineStepTime; }

// The price of taking the mine (upgrade 0), and of its upgrades.
int CostOf(const MineEntity& mine, int upgrade) {
    // An upgrade past the end of the list costs as much as the last one: with prices 10, 20 and
    // 30, upgrade 5 costs 30. The empty list is handled first, as clamp needs an upper bound that
    // isn't below the lower one.
    const auto& costs = mine.OccupyCostNum();
    return costs.empty() ? 0 : costs[std::clamp(upgrade, 0, int(costs.size()) - 1)];
}

}  // namespace

void MineInfoPanelCtrl::Create(std::shared_ptr<MineInfo> info, const MineEntity& mine) {
    auto* panel = UIComponent::Create<MineInfoPanelCtrl>(PATH);
    panel->info_ = std::move(info);
    panel->mine_ = &mine;
    // Starts the clock only after info_ and mine_ are set, since Tick uses both.
    panel->CallLater(Bind<&MineInfoPanelCtrl::Tick>(panel), 1, 1);
}

void MineInfoPanelCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&MineInfoPanelCtrl::End>(this));
    BindClick(occupyBtn, Bind<&MineInfoPanelCtrl::OnOccupy>(this));
    NetReceiveManager::Instance().AddHandler(NetCall::UPDATE_CUR_MINE,
                                             Bind<&MineInfoPanelCtrl::RecvPoint>(this));
}

void MineInfoPanelCtrl::ShowData() {
    icon->SetSprite(std::to_string(mine_->Level()));
    // Remembers the state that is being drawn, so that Tick can tell when the holder's time has
    // run out since.
    wasOccupied_ = info_->IsOccupied();
    titleLab->SetText(MineManager::PointName(info_->Area, info_->Page, mine_));
    outputLab->SetText(std::to_string(mine_->Output()));
    ShowButton();
    ShowOccupier();
    ShowBoxes();
    ShowTime();
}

void MineInfoPanelCtrl::ShowButton() {
    const bool isMine = info_->IsHeldByMe();
    const bool isComplete = isMine && info_->upgradeProgress >= MineInfo::mostUpgrades;
    occupyLab->SetText(LanguageTool::GetText(isMine ? "mine_level" : "mine_occupy"));
    // Price 0 is for taking the point, so the holder's next upgrade is one above his progress: at
    // progress 0 he pays price 1, at progress 2 price 3.
    ResourceCtrl::BindResourceController(*costLab, *costIcon, mine_->CostType(),
                                         CostOf(*mine_, isMine ? info_->upgradeProgress + 1 : 0));
    occupyBtn->SetUsable(!isComplete);
    // A player who taps to take a free point doesn't want to fight an enemy who has just taken it.
    occupyBtn->Owner()->GetOrAdd<Stake>()->SetStake(Holder());
    // The "Upgrade" button stands aside from where "Capture" was: the player may still be tapping there.
    constexpr float aside = 255;
    occupyBtn->Owner()->SetLocalPosition({isMine ? aside : 0, occupyBtn->Owner()->LocalPosition().y, 0});
}

// A free point gives "nobody" even though Player may still name its last holder. Two equal results
// thus mean that the point hasn't changed hands between them.
std::string MineInfoPanelCtrl::Holder() const { return info_->IsOccupied() ? info_->Player.GpId : "nobody"; }

void MineInfoPanelCtrl::ShowOccupier() {
    const bool isOccupied = info_->IsOccupied();
    totalObj->SetActive(isOccupied);
    if (!isOccupied) return playerLab->SetText(LanguageTool::GetText("none"));
    // Never below 0, in case the clock reads less than the time of the capture.
    const std::int64_t seconds = std::max<std::int64_t>(Now() - info_->occupyTime, 0);
    // Multiplies before dividing to keep the part of a minute: 90 seconds at 10 a minute give 15,
    // while 90 / 60 first would give 10.
    totalLab->SetText(std::to_string(seconds * mine_->Productivity() / 60));
    playerLab->SetText(info_->Player.PLayerName);
}

// A box's id is the number of steps after which it falls due: with a step of 3600, box 2 is due
// 7200 after the capture.
std::int64_t MineInfoPanelCtrl::DueTime(int boxId) const {
    return TimeUtility::Later(info_->occupyTime, boxId * StepTime());
}

// Also finds the next due time on the way, so ShowBoxes must reset nextDueTime_ before it asks for
// the first box.
MineInfoPanelCtrl::BoxState MineInfoPanelCtrl::StateOfBox(int place) {
    const int id = mine_->Boxs()[place].Id();
    if (!info_->IsOccupied()) return Closed;
    // OnBox and Tick use the same strict comparison. A box due at 1200 is ready from 1201 on, in
    // the drawing as well as for a tap.
    if (DueTime(id) < Now()) {
        return std::ranges::find(info_->achievedBoxIds, id) == info_->achievedBoxIds.end() ? Ready : Opened;
    }
    if (info_->upgradeProgress < place) return Opened;
    // Only the first box that is still to come within the reached steps sets the time; the later
    // ones leave it alone.
    if (nextDueTime_ == 0) nextDueTime_ = DueTime(id);
    return Closed;
}

void MineInfoPanelCtrl::ShowBoxes() {
    constexpr float distance = 145;
    // Without this, a time that has passed would stay, and Tick would redraw the boxes on each of
    // its calls.
    nextDueTime_ = 0;
    for (int place = 0; place < mine_->boxs_size(); ++place) {
        const int id = mine_->Boxs()[place].Id();
        // Boxes are made on the first drawing only. As they are added in order, a place equal to
        // the size means that this box doesn't exist yet; later calls just refresh the state.
        if (std::cmp_equal(place, boxes_.size())) {
            boxes_.push_back(BoxItemController::Create(boxParent.Get(), box->Owner(), Closed, id,
                                                       TimeUtility::GetTimeHMS(StepTime() * (place + 1))));
            boxes_.back()->Owner()->SetLocalPosition({float(id) * distance, 0, 0});
            boxes_.back()->SetDel(Bind<&MineInfoPanelCtrl::OnBox>(this));
        }
        At(boxes_, place)->RefreshState(StateOfBox(place));
    }
    // Holding the point is the first step: progress 0 fills a quarter, progress 3 the whole.
    stepFill->SetFill(info_->IsOccupied() ? float(info_->upgradeProgress + 1) / steps : 0);
}

void MineInfoPanelCtrl::ShowTime() {
    const std::int64_t left = std::max<std::int64_t>(info_->endTime - Now(), 0);
    // For a free point, the panel shows the time for which the player would hold it.
    timeCaption->SetTextKey(info_->IsOccupied() ? "mine_time_left" : "mine_time_held");
    timeLab->SetText(TimeUtility::ConvertTimeFromTimeSpan(info_->IsOccupied() ? left : StepTime()));
    // The bar covers all four steps and not just the time up to endTime: with a step of 100, 150
    // after the capture gives 150 / 400 = 0.375. A step time of 0 leaves the bar empty instead of
    // dividing by zero.
    const float all = float(steps * StepTime());
    timeBar->SetValue(left > 0 && all > 0 ? float(Now() - info_->occupyTime) / all : 0);
}

void MineInfoPanelCtrl::Tick() {
    // Runs once for each end of a holder's time, because ShowData sets wasOccupied_ to false. The
    // message tells the listeners that the page has changed.
    if (wasOccupied_ && !info_->IsOccupied()) {
        ShowData();
        return QZMsgDispatcher::FireMsg(SceneEvent::MINE_PAGE);
    }
    ShowTime();
    if (wasOccupied_) ShowOccupier();
    if (nextDueTime_ > 0 && nextDueTime_ < Now()) ShowBoxes();
}

// Opens a box that is due. A tap on any other box shows what is in it.
void MineInfoPanelCtrl::OnBox(int boxId) {
    const bool isDue = info_->IsOccupied() && DueTime(boxId) < Now();
    const bool isTaken =
        isDue && std::ranges::find(info_->achievedBoxIds, boxId) != info_->achievedBoxIds.end();
    // A box is requested only if it is due, not taken yet and the player has openings left today;
    // otherwise the tap goes on to the preview below.
    if (isDue && !isTaken && Mines().RobCountLeft() > 0) {
        return MineManager::GetBox(*info_, boxId, Bind(this, [this, boxId] { OnBoxTaken(boxId); }),
                                   Bind<&MineInfoPanelCtrl::Reload>(this));
    }
    const auto found = std::ranges::find(mine_->boxs(), boxId, &MineBox::id);
    if (found == mine_->boxs().end()) return;
    // A box that isn't due yet is shown without a reason; for a due one the text says that it was
    // taken or that today's count is used up.
    const std::string whyNot =
        isDue ? LanguageTool::GetText(isTaken ? "server_error_message_5702" : "no_count_today") : "";
    ShowRewardCtrl::Create(RewardsOf(found->rewardinfo()), LanguageTool::GetText("box_reward"), whyNot, "",
                           ShowRewardCtrl::SecondButton);
}

// Keeps the local count and list in step with the server's answer. The list is only searched, so
// an id that is in it twice does no harm.
void MineInfoPanelCtrl::OnBoxTaken(int boxId) {
    ++Mines().RobCount;
    info_->achievedBoxIds.push_back(boxId);
}

void MineInfoPanelCtrl::OnOccupy() {
    if (info_->IsHeldByMe()) return MineManager::UpgradeMine(*info_, Bind<&MineInfoPanelCtrl::Reload>(this));
    if (!Mines().GetMyMineInfo(info_->Area).IsOccupied()) return Occupy();
    // The player holds a point in this area already, and would leave it.
    const auto confirm = Bind(this, [this, seen = Holder()] {
        if (!info_->IsOccupied() || seen == Holder()) return Occupy();
        WeakTipCtrl::CreateTip("server_error_message_5701");
    });
    CostConfirmDlg::Create(mine_->CostType(), CostOf(*mine_, 0), confirm, nullptr,
                           LanguageTool::GetText("mine_occupy_tip"),
                           LanguageTool::GetText("mine_occupy_tip_2"), "");
}

void MineInfoPanelCtrl::Occupy() {
    // Stops with a tip if the player can't pay, before anything is sent.
    if (!KnapsackManager::Instance().IsItemEnoughWithTip(mine_->CostType(), CostOf(*mine_, 0), true)) return;
    MineManager::FightMine(
        *info_, [] { ++Mines().OccupyCount; }, Bind<&MineInfoPanelCtrl::Reload>(this));
}

// Called when a request was refused: another player may hold the point by now.
void MineInfoPanelCtrl::Reload() {
    Mines().LoadMyMine();
    // Passes no callbacks: RecvPoint is where the panel takes in a point's new state.
    MineManager::LoadMineInfo(info_->Area, info_->Page, info_->Index, nullptr, nullptr);
}

// Ignores pushes about other points.
void MineInfoPanelCtrl::RecvPoint(const JsonValue& push) {
    const JsonValue point = push.Get("data");
    // The handler is registered in OnCreate, before Create has set info_, hence the test for null.
    if (!info_ || !info_->IsAt(point)) return;
    info_->Init(point);
    // Must follow Init, which brings the new holder. The manager keeps a copy of the player's own
    // points, and this brings it up to date.
    if (info_->IsHeldByMe()) Mines().UpdateMyMine(point);
    Mines().LoadMineLog();
    QZMsgDispatcher::FireMsg(SceneEvent::MINE_PAGE);
}

}  // namespace lordward
