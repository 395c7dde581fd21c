/*
 * Builds a tab for each campaign that counts as a ranking and shows the chosen one in a single
 * shared panel. ShowData gathers the events and sets up the tabs; PageSelect turns a tab number
 * back into an event and hands it to that panel.
 */
#include "unused/operational_activities_ctr.h"

#include <algorithm>

#include "activities/activity_manager.h"
#include "activities/event_ids.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"

namespace lordward {

REGISTER_COMPONENT(OperationalActivitiesCtr);

void OperationalActivitiesCtr::Create(int eventId) {
    UIComponent::Create<OperationalActivitiesCtr>(PATH)->eventId_ = eventId;
}

void OperationalActivitiesCtr::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&OperationalActivitiesCtr::End>(this));
    BindClick(closeZone, Bind<&OperationalActivitiesCtr::End>(this));
    // Hidden until ShowData has found a ranking to put in it.
    RechargePanel->Owner()->SetActive(false);
    ActivityManager::Instance().Load();
}

// The tabs stay as long as the campaigns do.
void OperationalActivitiesCtr::ShowData() {
    std::vector<int> events;
    std::vector<TabStrip::Tab> tabs;
    for (const auto& [event, campaign] : ActivityManager::Instance().GetOperationActivitiesDict()) {
        if (!OperateEvenType::IsRanking(event)) continue;
        events.push_back(event);
        tabs.push_back({FormatText("openrate_page_{0}", event), FormatText("act_icon_{0}", event)});
    }
    if (events == events_) return;
    // Stored before the tabs are set up, because PageSelect looks their numbers up in events_.
    events_ = std::move(events);
    RechargePanel->Owner()->SetActive(!events_.empty());
    if (events_.empty()) return;
    // An event that isn't listed selects the first tab. With events 5, 7 and 9, an eventId_ of 9
    // selects tab 2 and one of 6 selects tab 0.
    const auto chosen = std::ranges::find(events_, eventId_);
    pageGrid->Init(tabs, Bind<&OperationalActivitiesCtr::PageSelect>(this),
                   chosen == events_.end() ? 0 : static_cast<int>(chosen - events_.begin()));
}

void OperationalActivitiesCtr::PageSelect(int number) {
    eventId_ = At(events_, number);
    RechargePanel->SetInfo(eventId_);
}

}  // namespace lordward
