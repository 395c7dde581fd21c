/*
 * Runs the window of one prayer festival out of three. Create stores the festival's PrayEvent in
 * prayer_, and texts, prices, box types and request codes are all read through it, so the window
 * needs no branches for the festivals. Praying, taking a box and buying tokens each check IsInTime
 * before they send a request, because the festival can end while the window is open. The ranking
 * has a request of its own, sent on opening and again after a prayer.
 */
#include "activities/prayer/activity_pray_panel.h"

#include "activities/activity_manager.h"
#include "activities/event_ids.h"
#include "activities/prayer/pray_data_mgr.h"
#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "player/player_info.h"
#include "shop/store/buy_tip_ctrl.h"
#include "social/rank_manager.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/display/number_texts.h"
#include "ui/lists/cells.h"
#include "ui/navigation/opens.h"
#include "ui/panels/ui_manager.h"
#include "ui/rewards/show_reward_ctrl.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ActivityPrayPanel);

namespace {

// Opens the festival that the values name, or else the one of the three that is on.
GotoFucManager::Opened OpenPrayer(const GotoFucManager::Values& values) {
    constexpr int first = OperateEvenType::PrayActivity;
    // Without values the ids are tried from the first one up, which relies on the three being
    // consecutive. The first open festival wins. Ids that the values name are tested in the same
    // way, so a closed one is skipped and may end in the tip below.
    for (int event : values.empty() ? GotoFucManager::Values{first, first + 1, first + 2} : values) {
        if (!PrayDataMgr::Instance().IsPrayBtnOpen(event)) continue;
        ActivityPrayPanel::Create(event);
        return GotoFucManager::Opened::Window;
    }
    WeakTipCtrl::CreateTip("not_any_active");
    return GotoFucManager::Opened::Nothing;
}

// Only the initialiser matters: it registers OpenPrayer for this window type during static
// initialisation, and nothing reads the variable afterwards.
[[maybe_unused]] const bool opensPrayer =
    RegisterPanel<ActivityPrayPanel>(WndType::ActivityPray, &OpenPrayer);

}  // namespace

// Only one such panel is open at a time.
void ActivityPrayPanel::Create(int event) {
    // A call for a different festival is dropped as well, so an open window keeps the festival it
    // was created with.
    if (UIManager::GetInstance().IsHaveUIComponentByName(PATH)) return;
    auto* panel = UIComponent::Create<ActivityPrayPanel>(PATH);
    // This has to come before InitDiffent and LoadRank, which both dereference prayer_. The
    // pointer stays valid because Find returns a row of a static table.
    panel->prayer_ = &PrayDataMgr::Find(event);
    panel->InitDiffent();
    panel->LoadRank();
    ActivityManager::Instance().LoadFestival();
}

// Binds the clicks without reading prayer_, which Create sets only after the component has been
// made.
void ActivityPrayPanel::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ActivityPrayPanel::End>(this));
    BindClick(prayOnceBtn, Bind(this, [this] { OnPray(false); }));
    BindClick(prayTenBtn, Bind(this, [this] { OnPray(true); }));
    BindClick(addPrayCountBtn, Bind<&ActivityPrayPanel::OnAddPrayTime>(this));
}

void ActivityPrayPanel::InitDiffent() {
    // Adds the festival's suffix to a text key: with suffix "2", activity_pray_desc becomes
    // activity_pray_desc_2. Without a suffix the key is used as it is.
    const auto text = [&](const char* key) {
        return LanguageTool::GetText(*prayer_->suffix ? FormatText("{0}_{1}", key, prayer_->suffix) : key);
    };
    prayDescTitle->SetText(text("activity_pray_desc_title"));
    prayDesc->SetText(text("activity_pray_desc"));
    myPrayCountTitle->SetText(text("activity_my_pray_count_title"));
    const char* const wishes[] = {"activity_pray_xin", "activity_pray_nian", "activity_pray_qi",
                                  "activity_pray_fu"};
    // Labels and wishes are matched by index, so newTitle needs four labels in the order of this
    // array.
    for (std::size_t i = 0; i < std::size(wishes); ++i) At(newTitle, i)->SetText(text(wishes[i]));
    const auto show = [&](const Ref<SceneObject>& button, const Ref<SceneObject>& price, bool isTen) {
        const CostList& cost = prayer_->cost(isTen);
        button->SetActive(!cost.empty());  // a prayer without a price can't be bought
        button->GetBelow<Label>(true)->SetText(
            text(isTen ? "activity_pray_ten_btn" : "activity_pray_once_btn"));
        // The next line reads cost[0], so an empty list must leave here. Only the first item of a
        // price is shown.
        if (cost.empty()) return;
        ResourceCtrl::BindResourceController(price.Get(), cost[0].Type(), cost[0].Num());
    };
    show(prayOnceBtn, prayOneCost, false);
    show(prayTenBtn, prayTenCost, true);
}

void ActivityPrayPanel::ShowData() {
    const PrayDataMgr& data = PrayDataMgr::Instance();
    const auto show = [&](ScoreBar& bar, bool isCommon) {
        const int type = isCommon ? prayer_->commonBoxes : prayer_->ownBoxes;
        bar.Show(LanguageTool::GetText(FormatText("pray_progress_title_{0}", type)),
                 data.GetCurrentScore(*prayer_, isCommon), data.GetBoxes(*prayer_, isCommon),
                 Bind<&ActivityPrayPanel::OnBox>(this));
    };
    show(*myProgressCtrl, false);
    show(*allProgressCtrl, true);
    myPrayCountNum->SetText(std::to_string(KnapsackManager::Instance().GetItemNum(PrayDataMgr::token)));
    const FestivalActReceiveState& state = ActivityManager::Instance().GetFestivalAct(prayer_->event);
    // With an EventId of 0 there is no event whose end could be counted down to, so the countdown
    // isn't started.
    if (state.EventId != 0) remainTimeLab->Begin(state.EndTime);
}

// Tells the player if the festival has ended while the window was open.
bool ActivityPrayPanel::IsInTime() const {
    const bool isInTime = ActivityManager::Instance().IsFestivityInTime(prayer_->event);
    if (!isInTime) WeakTipCtrl::CreateTip("turntable_505_not_in_time");
    return isInTime;
}

void ActivityPrayPanel::LoadRank() { Ask(prayer_->rank, {}, Bind<&ActivityPrayPanel::ShowRank>(this)); }

void ActivityPrayPanel::ShowRank(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, prayer_->ranking);
    // If the reply has no list under this festival's code, the ranking on screen stays as it was.
    if (data.IsNull()) return;
    // A place below 1 means that the player isn't ranked: the text says so and the reward box is
    // hidden. Place 3 with a value of 120 is shown as "3  (120)".
    const int place = data.Get("myRank").Get("rank").GetInt();
    myRank->SetText(place < 1 ? LanguageTool::GetText("operate_not_rank")
                              : FormatText("{0}  ({1})", place, data.Get("myRank").Get("value").GetLong()));
    myRewardBox->SetActive(place > 0);
    // The click captures the place of this reply, so it has to be bound anew whenever a ranking
    // arrives.
    BindClick(myRewardBox, Bind(this, [this, place] { ShowRewards(place); }));
    std::vector<JsonValue> rows;
    ForEachEntry(data.Get("rankInfo"), [&](const JsonValue& player) { rows.push_back(player); });
    FillCells(rankEndList, rankItem, rows, [this](RankRow& row, const JsonValue& player) {
        const int rank = player.Get("rank").GetInt();
        // The last argument tells whether the row is the player's own. It compares ids, as names
        // needn't be unique.
        row.Init(rank, PlayerText(player.Get("name")), GameUtil::GetCustomUnit(player.Get("value").GetLong()),
                 player.Get("gpId").GetString() == PlayerInfo::Instance().GpId);
        BindClick(row.Owner(), Bind(this, [this, rank] { ShowRewards(rank); }));
    });
}

void ActivityPrayPanel::ShowRewards(int place) {
    auto* preview =
        ShowRewardCtrl::Create(RewardsOf(RankManager::Instance().GetRankReward(prayer_->event, place)),
                               LanguageTool::GetText("box_show"), "", "", ShowRewardCtrl::SecondButton);
    preview->SetButtonLab(LanguageTool::GetText("dialog_button_back"));
}

void ActivityPrayPanel::OnPray(bool isTen) {
    if (!IsInTime()) return;
    const CostList& cost = prayer_->cost(isTen);
    // The button of a prayer without a price is hidden, but an empty cost is refused here too,
    // before the knapsack is asked.
    if (cost.empty() || !KnapsackManager::Instance().IsItemEnoughWithTip(cost, true)) return;
    // Type 1 stands for ten prayers and 0 for a single one. LoadRank is the callback, so the
    // ranking is requested only after the prayer has been answered.
    Ask(prayer_->pray, {{"type", isTen ? 1 : 0}}, Bind<&ActivityPrayPanel::LoadRank>(this));
}

void ActivityPrayPanel::OnBox(int id) {
    if (IsInTime()) Ask(prayer_->takeBox, {{"boxId", id}});
}

void ActivityPrayPanel::OnAddPrayTime() {
    const CostList& cost = prayer_->tokenCost();
    // The empty price is ruled out first, since cost[0] is read below and a tip about the time
    // would be of no use.
    if (cost.empty() || !IsInTime()) return;
    BuyTipCtrl::Create(PrayDataMgr::token, Reward{cost[0].Type(), cost[0].Num()},
                       Bind<&ActivityPrayPanel::BuyTokens>(this));
}

void ActivityPrayPanel::BuyTokens(int count) {
    // The time is checked again because the festival may have ended while the player was choosing
    // a number. A count of 0 or less sends nothing.
    if (count > 0 && IsInTime()) Ask(prayer_->buy, {{"count", count}});
}

}  // namespace lordward
