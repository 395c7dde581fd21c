// Pages of the activity windows that the shop makes.
#include "activities/activity_manager.h"
#include "activities/center/activity_base.h"
#include "activities/center/activity_pages.h"
#include "shop/promotion/promotion_gift_ctrl.h"
#include "shop/recharge/pages/month_card_ctrl.h"
#include "shop/war_token/war_token_main_ctrl.h"

namespace lordward {

SHOWS_ACTIVITY(MonthCard, ActivityBase::MONTH_CARD, [](SceneObject* parent, const ActivityPage& page) {
    // The page is created first and is then handed the window's close callback, which the other
    // pages here receive in Create.
    MonthCardCtrl::Create(parent)->SetDel(page.close);
});

SHOWS_ACTIVITY(Promotion, ActivityBase::PROMOTION_GIFT, [](SceneObject* parent, const ActivityPage& page) {
    PromotionGiftCtrl::Create(parent, page.close);
    // The promotion counts as seen as soon as its page is opened, not when it is closed.
    ActivityManager::Instance().SetPromotionSeen();
});

namespace {

void OpenWarToken(SceneObject* parent, const ActivityPage& page) {
    // The token is passed as its distance from WAR_TOKEN_STAR: an id equal to that gives 0, the
    // next one 1. The ids registered below must therefore keep their order.
    WarTokenMainCtrl::Create(parent, page.eventId - ActivityBase::WAR_TOKEN_STAR, page.close);
}

}  // namespace

SHOWS_ACTIVITY(MainToken, ActivityBase::MAIN_WAR_TOKEN, &OpenWarToken);
SHOWS_ACTIVITY(TempleToken, ActivityBase::TEMPLE_WAR_TOKEN, &OpenWarToken);
SHOWS_ACTIVITY(StarToken, ActivityBase::STARATLAS_WAR_TOKEN, &OpenWarToken);

}  // namespace lordward
