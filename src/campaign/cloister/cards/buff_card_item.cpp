/*
 * Tells a tap on a card from a long press. OnPress notes when the finger goes down, OnFrame shows
 * the effect once 0.3 seconds have passed, and the release either hides the effect or uses the
 * card.
 */
#include "campaign/cloister/cards/buff_card_item.h"

#include "campaign/cloister/cards/buff_cards.h"
#include "endless_buff_card_entity.pb.h"
#include "engine/core/time.h"

namespace lordward {

REGISTER_COMPONENT(BuffCardItem);

void BuffCardItem::InitItem(int id) {
    const EndlessBuffCardEntity* card = BuffCards::Find(id);
    cardIcon->SetSprite(card ? card->Icon() : "");
}

void BuffCardItem::OnPress(bool down) {
    isPress_ = down;
    onPressTime_ = Time::Real();
    if (down) return;
    // Reads the flag and clears it for the next press in one step. A press that has shown the
    // effect only hides it and must not use the card as well.
    std::exchange(isTrigger_, false) ? showCallBack(false) : useCallBack();
}

void BuffCardItem::OnFrame() {
    constexpr double triggerTime = 0.3;
    // The flag also makes sure that the effect is shown once for each press and not in every
    // frame.
    if (!isPress_ || isTrigger_ || Time::Real() - onPressTime_ < triggerTime) return;
    isTrigger_ = true;
    showCallBack(true);
}

}  // namespace lordward
