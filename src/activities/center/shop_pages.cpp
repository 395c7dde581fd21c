// Pages of the activity windows that the shop makes.
#include "activities/center/activity_base.h"
#include "activities/center/activity_pages.h"
#include "shop/recharge/pages/month_card_ctrl.h"

namespace lordward {

SHOWS_ACTIVITY(MonthCard, ActivityBase::MONTH_CARD, [](SceneObject* parent, const ActivityPage& page) {
    MonthCardCtrl::Create(parent)->SetDel(page.close);
});

}  // namespace lordward
