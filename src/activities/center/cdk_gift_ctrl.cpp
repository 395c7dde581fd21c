/*
 * Sends the gift code that the player typed, after cutting the blanks around it. The button and
 * the input's submit event share OnGetGift, which reads the field at that moment. Both callbacks
 * given to SendGiftMsg empty the field, and the first also shows a tip.
 */
#include "activities/center/cdk_gift_ctrl.h"

#include "activities/center/activity_base.h"
#include "activities/center/activity_pages.h"
#include "player/player_info.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(CDKGiftCtrl);
SHOWS_ACTIVITY(GiftCode, ActivityBase::CDK_GIFT_ACT, &OpenActivityPage<CDKGiftCtrl>);

namespace {

std::string Trim(const std::string& text) {
    constexpr const char* blanks = " \t\r\n";
    const auto first = text.find_first_not_of(blanks);
    // Both ends count, hence the + 1: in " AB " first is 1 and last is 2, so two characters are
    // kept. Text of blanks alone becomes empty, which OnGetGift turns down.
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

}  // namespace

void CDKGiftCtrl::OnCreate() {
    BindClick(getGiftBtn, Bind<&CDKGiftCtrl::OnGetGift>(this));
    giftInput->onSubmit.Set(Bind<&CDKGiftCtrl::OnGetGift>(this));
}

void CDKGiftCtrl::OnGetGift() {
    const std::string code = Trim(giftInput->Text());
    if (code.empty()) return (void)WeakTipCtrl::CreateTip("content_not_null");
    PlayerInfo::Instance().SendGiftMsg(code,
                                       Bind(this,
                                            [this] {
                                                WeakTipCtrl::CreateTip("gift_succed");
                                                Empty();
                                            }),
                                       Bind<&CDKGiftCtrl::Empty>(this));
}

void CDKGiftCtrl::Empty() { giftInput->SetText(""); }

}  // namespace lordward
