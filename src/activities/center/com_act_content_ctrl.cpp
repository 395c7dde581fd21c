/*
 * Builds the page of one activity and fills it with a head and a list of steps. Open picks the
 * template by the event's id and passes the id to Init, which has to run before ShowData because
 * the goals, times and texts are looked up by it. ShowData fetches the goals anew on each call,
 * fills the head from the campaign or else from the festival and long-time states, and then draws
 * one row per goal.
 */
#include "activities/center/com_act_content_ctrl.h"

#include <algorithm>
#include <utility>

#include "activities/activity_manager.h"
#include "activities/center/go_to_recharge.h"
#include "activities/event_ids.h"
#include "config/language_tool.h"
#include "player/player_info.h"
#include "ui/display/number_texts.h"
#include "ui/lists/cells.h"
#include "ui/lists/grid_cells.h"

namespace lordward {

REGISTER_COMPONENT(ComActContentCtrl);

namespace {

using Long = LongTimeActivityEventId;
using Event = OperateEvenType;

const char* TemplateOf(int eventId) {
    // Single recharge and the bonuses are tested before the range below, so they keep their own
    // templates even if their ids lie at or above SumPayMoney.
    if (eventId == Event::SingleRecharge) return "SingleRechargeObj";
    if (Event::IsBonus(eventId)) return "RechargeBonusObj";
    if (eventId >= Event::SumPayMoney) return "ComOperationActObj";
    if (eventId == Long::LevelGift) return "LevelGiftObj";
    return eventId == Long::LoginTotalGift ? "LoginTotalObj" : "AllPlayerGiftObj";
}

bool IsByRecharge(int eventId) {
    return eventId == Event::SingleRecharge || Event::IsBonus(eventId) || eventId == Event::SumPayMoney ||
           eventId == Event::SumPayMoneyDaily;
}

std::string TextOf(int eventId, const ActivityGoal& goal) {
    // RechargeBonus2 borrows the text act_503_target; any other id is put into the key as it is.
    const std::string key = FormatText("act_{0}_target", eventId == Event::RechargeBonus2 ? 503 : eventId);
    if (Event::IsBonus(eventId)) {
        // A bonus step with gear 0 is described by the amount needed, the others by their gear.
        if (goal.gear == 0) return LanguageTool::GetText("total_recharge_day", goal.needed);
        return LanguageTool::GetText(key, goal.gear);
    }
    // A ranking step runs from place needed to lastPlace. With 1 and 1 it is a single place and
    // gets the short text; with 4 and 10 both numbers go into the activity's own text.
    const bool isOnePlace = Event::IsRanking(eventId) && goal.lastPlace <= goal.needed;
    if (isOnePlace) return LanguageTool::GetText("rank_format", goal.needed);
    // Where lastPlace is below needed, for instance left at 0, the text gets needed twice and no
    // backward range.
    const std::string text = LanguageTool::GetText(key, goal.needed, std::max(goal.lastPlace, goal.needed));
    // A goal with most 0 has no limited count, so nothing is appended to its text.
    if (goal.most == 0) return text;
    return FormatText("{0}  ({1} {2}/{3})", text, LanguageTool::GetText("remain_count"), goal.left,
                      goal.most);
}

int OrderOf(const ActivityGoal& goal) {
    // Sort keys: 0 for what can be taken now, 1 for steps still open or hidden, 2 for what was
    // taken.
    return goal.state == ActItemState::canReceive ? 0 : goal.state == ActItemState::received ? 2 : 1;
}

StepRow::State RowState(ActItemState state) {
    if (state == ActItemState::canReceive) return StepRow::Ready;
    // The state hide also ends up as Waiting here; ShowGoal then switches off the parts that would
    // show it.
    return state == ActItemState::received ? StepRow::Taken : StepRow::Waiting;
}

}  // namespace

void ComActContentCtrl::Open(SceneObject* parent, const ActivityPage& page) {
    ResourceManager::Instance()
        .Create(TemplateOf(page.eventId), parent)
        ->Get<ComActContentCtrl>()
        ->Init(page.eventId);
}

void ComActContentCtrl::Init(int eventId) {
    eventId_ = eventId;
    head->Init(eventId);
}

void ComActContentCtrl::ShowData() {
    ShowHead();
    auto goals = ActivityManager::Instance().GetGoals(eventId_);
    // The sort is stable, so steps of equal rank keep the order in which GetGoals gave them. The
    // login gift is left unsorted.
    if (eventId_ != Long::LoginTotalGift) std::ranges::stable_sort(goals, {}, &OrderOf);
    FillCells(ItemGrid, preItem, goals,
              [this](StepRow& row, const ActivityGoal& goal) { ShowGoal(row, goal); });
    // The exchange returns the old flag and sets it, so the list scrolls at the first call and
    // stays where the player left it at later ones.
    if (std::exchange(isAtNext_, true)) return;
    // The index is taken from the sorted goals, the same order in which the cells were filled. In
    // a login list with two steps taken, the third is found at index 2. If all are taken, the list
    // isn't scrolled.
    const auto next = std::ranges::find_if(
        goals, [](const ActivityGoal& goal) { return goal.state != ActItemState::received; });
    if (next != goals.end()) ScrollToCell(*ItemGrid, static_cast<int>(next - goals.begin()));
}

void ComActContentCtrl::ShowHead() {
    const ActivityManager& activities = ActivityManager::Instance();
    if (const OperationalActivitiesData* campaign = activities.GetOperationActivities(eventId_)) {
        const bool isMoney = IsByRecharge(eventId_);
        // A negative value in a ranking stands for having no place, and is replaced by a text.
        const bool isUnranked = Event::IsRanking(eventId_) && campaign->value < 0;
        const std::string value = isUnranked ? LanguageTool::GetText("operate_not_rank")
                                  : isMoney  ? GameUtil::GetDiamonToMoney(static_cast<int>(campaign->value))
                                             : std::to_string(campaign->value);
        head->SetTimes(campaign->beginTime, campaign->endEventTime);
        return head->SetValue(LanguageTool::GetText(FormatText("activity_cur_{0}", eventId_), value,
                                                    campaign->myConsum, campaign->LeastToRank()));
    }
    if (eventId_ >= Event::SumPayMoney) return;  // the campaign has just been withdrawn
    const FestivalActReceiveState& festival = activities.GetFestivalAct(eventId_);
    // An EventId of 0 marks an empty festival state, so the head's times are left alone then, and
    // the value below comes from elsewhere.
    if (festival.EventId != 0) head->SetTimes(festival.BeginTime, festival.EndTime);
    if (eventId_ == Event::SingleRecharge) return;
    const ActivityReceiveState& lasting = activities.GetLongTimeReceiveState(eventId_);
    // The first match wins: a running festival's value goes before the player's level, the bought
    // count and the long-time value.
    const std::int64_t value = festival.EventId != 0         ? festival.CurrentValue
                               : eventId_ == Long::LevelGift ? PlayerInfo::Instance().Level
                               : eventId_ == Long::GrowthFun ? lasting.BoughtCount
                                                             : lasting.CurrentValue();
    head->SetValue(LanguageTool::GetText(FormatText("act_{0}_des_5", eventId_), value));
}

void ComActContentCtrl::ShowGoal(StepRow& row, const ActivityGoal& goal) {
    // The id and gear are copied, because the goal belongs to a list that is gone once ShowData
    // returns, while the button may be tapped long after.
    const auto take = [eventId = eventId_, gear = goal.gear] {
        ActivityManager::Instance().GetActReward(eventId, gear, nullptr, nullptr);
    };
    // Goals with a limit already show what is left in their text, so the row gets 0 in place of
    // needed for them, as it does for hidden ones.
    const bool isCounted = goal.most == 0 && goal.state != ActItemState::hide;
    const bool isForOwners = eventId_ == Long::GrowthFun || eventId_ == Long::AllPlayerGift;
    row.Show(TextOf(eventId_, goal), RowState(goal.state), goal.done, isCounted ? goal.needed : 0,
             goal.rewards, take);
    if (goal.state == ActItemState::hide) {
        for (SceneObject* part : {row.waitObj.Get(), row.bar->Owner(), row.doneLab->Owner()}) {
            part->SetActive(false);
        }
    } else if (IsByRecharge(eventId_)) {
        row.SetWay(LanguageTool::GetText("recharge"), &GoToRecharge);
    } else if (isForOwners && goal.done >= goal.needed) {
        // The player has reached the step, but hasn't bought the fund.
        row.waitObj->GetBelow<Label>(true)->SetTextKey("buy_growth_fun");
    }
    // Comes after Show, so that the day's progress replaces what the label held before.
    if (goal.isToday) {
        row.doneLab->SetText(
            FormatText("{0} {1}/{2}", LanguageTool::GetText("today_progress"), goal.done, goal.needed));
    }
}

}  // namespace lordward
