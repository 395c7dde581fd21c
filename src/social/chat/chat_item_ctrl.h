#pragma once

#include "engine/ui/widgets.h"
#include "publishing/hall/hall_badge.h"
#include "social/chat_info.h"
#include "social/players/player_head_ctrl.h"
#include "ui/labels/ui_mix_label.h"

namespace lordward {

// A player's message, in a bubble beside his head. Its object stands on the cell's upper edge.
class ChatItemCtrl : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    OptionalRef<Label> vipLab;
    Ref<Label> nameLab, timeLab;
    Ref<Sprite> contentBg;
    Ref<UIMixLabel> mixLabel;
    Ref<HallBadge> hallBadge;
    FIELDS(Component, headCtrl, vipLab, nameLab, timeLab, contentBg, mixLabel, hallBadge)

    // Shows a message, and returns the cell's height.
    float SetInfo(const ChatInfo& info);
};

}  // namespace lordward
