/*
 * Maps the numbers of events and tabs to the functions that open their pages, filled by
 * registrations and read by Find.
 */
#include "activities/center/activity_pages.h"

#include <map>

#include "activities/center/com_act_content_ctrl.h"
#include "activities/event_ids.h"
#include "engine/core/checked.h"

namespace lordward {

namespace {

// The map is made on first use, so registrations that run during static initialisation find it
// ready in whatever order the files start.
std::map<int, ActivityPages::Open>& Registered() {
    static std::map<int, ActivityPages::Open> pages;
    return pages;
}

bool HasSteps(int eventId) {
    return eventId < 500 || eventId >= OperateEvenType::SumPayMoney ||
           eventId == OperateEvenType::SingleRecharge || OperateEvenType::IsBonus(eventId);
}

}  // namespace

bool ActivityPages::Register(int eventId, Open open) {
    Registered()[eventId] = std::move(open);
    return true;
}

const ActivityPages::Open* ActivityPages::Find(int eventId) {
    static const Open steps = &ComActContentCtrl::Open;
    constexpr int firstTab = 100000;  // numbers from here on belong to tabs, not to events
    // A registered page wins over the shared one. A tab without a registration gets none.
    if (const Open* open = lordward::Find(Registered(), eventId)) return open;
    return eventId < firstTab && HasSteps(eventId) ? &steps : nullptr;
}

}  // namespace lordward
