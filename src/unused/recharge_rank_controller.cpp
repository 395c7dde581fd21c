/*
 * Lists the ranked players of one event with the player's own place and score. Load asks
 * ActivityManager for the ranking, and SetInfo fills the panel from the JSON value in an
 * OPERATION_RANK_LOAD message. NEW_DAY_UPDATE asks again.
 */
#include "unused/recharge_rank_controller.h"

#include "activities/activity_manager.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(RechargeRankController);

void RechargeRankController::Create(int eventId) {
    auto* panel = UIComponent::Create<RechargeRankController>(PATH);
    // Set before Load, which asks by this id; SetInfo later compares answers with it.
    panel->eventId_ = eventId;
    panel->Load();
}

void RechargeRankController::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&RechargeRankController::End>(this));
    BindClick(closeZone, Bind<&RechargeRankController::End>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::OPERATION_RANK_LOAD,
                                 Bind<&RechargeRankController::SetInfo>(this));
    // A new week begins with new places.
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&RechargeRankController::Load>(this));
}

void RechargeRankController::Load() { ActivityManager::Instance().LoadRank(eventId_); }

void RechargeRankController::SetInfo(const Params& params) {
    const JsonValue data = params.at(0).As<JsonValue>();
    // The message isn't bound to this panel, so a ranking of another event is passed over.
    if (data.Get("eventId").GetInt() != eventId_) return;
    const std::int64_t place = data.Get("myRank").GetLong();
    // A negative place means none: the notice appears and the number is left blank.
    notRank->SetActive(place < 0);
    myRank->SetText(place < 0 ? "" : std::to_string(place));
    costValue->SetText(LanguageTool::GetText("operate_cost", data.Get("myScore").GetLong()));
    std::vector<ArenaRankData> players;
    ForEachEntry(data.Get("rankInfo"), [&](const JsonValue& json) {
        ArenaRankData& player = players.emplace_back();
        player.Init(json);
        // The place is the position in the list. The size already counts the new entry, so the
        // first player gets 1.
        player.Rank = static_cast<int>(players.size());
        player.Value = json.Get("score").GetLong();
    });
    FillCells(list, cell, players, [](RankItemCtrl& row, const ArenaRankData& player) { row.Init(player); });
}

}  // namespace lordward
