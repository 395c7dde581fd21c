/*
 * Fills the view of one ranking campaign from what ActivityManager holds for eventId_. SetInfo
 * picks the event and shows it at once, and ShowData can run again later to take in newer data.
 * The look-for button opens the list of players for the same event.
 */
#include "unused/recharge_controller.h"

#include <algorithm>

#include "activities/activity_manager.h"
#include "activities/event_ids.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "ui/lists/cells.h"
#include "unused/recharge_rank_controller.h"

namespace lordward {

REGISTER_COMPONENT(RechargeController);

namespace {

std::string Amount(std::int64_t value) { return LanguageTool::GetText("operate_cost", value); }

}  // namespace

void RechargeController::OnCreate() { BindClick(lookForBtn, Bind<&RechargeController::OnLookFor>(this)); }

void RechargeController::SetInfo(int eventId) {
    eventId_ = eventId;
    ShowData();
}

void RechargeController::ShowData() {
    const OperationalActivitiesData* ranking = ActivityManager::Instance().GetOperationActivities(eventId_);
    // When the manager has nothing for the event, the widgets keep what they showed.
    if (!ranking) return;
    // A single event id gets the texts about spending; all others get those about recharging.
    const bool isSpending = eventId_ == OperateEvenType::sumCostMoneyRank;
    const std::string name = LanguageTool::GetText(FormatText("openrate_page_{0}", eventId_));
    // The name in the campaign's data comes first, and the text for the event id stands in when
    // that is empty.
    head->SetTexts(ranking->eventName.empty() ? name : ranking->eventName,
                   LanguageTool::GetText(isSpending ? "consume_desc" : "operate_desc"));
    head->SetTimes(ranking->beginTime, ranking->endTime);
    minConsum_text->SetTextKey(isSpending ? "consume_min_consum" : "operate_min_consum");
    myConsum_text->SetTextKey(isSpending ? "consume_recharge" : "operate_recharge");
    minConsum->SetText(Amount(ranking->LeastToRank()));
    // A negative rank means that the player has no place.
    rank->SetText(ranking->myRank < 0 ? LanguageTool::GetText("operate_not_rank")
                                      : std::to_string(ranking->myRank));
    consum->SetText(Amount(ranking->myConsum));
    FillCells(rewardGrid, itemPre, ranking->rewardInfo,
              [](RankingRewardItem& row, const OperationalActivitiesRawardData& band) {
                  // The end of a band is never below its start: a minimum of 5 with a maximum of 0
                  // gives places 5 to 5, while 4 to 10 stays as it is.
                  const int first = static_cast<int>(band.targetValue_min);
                  row.SetInfo(first, std::max(first, static_cast<int>(band.targetValue_max)),
                              band.rewardList);
              });
}

void RechargeController::OnLookFor() { RechargeRankController::Create(eventId_); }

}  // namespace lordward
