#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// The player who shares the picture: head, name and game server.
class SocialShareCodeCtrl : public Component {
  public:
    Ref<Label> playerName, playerArena;
    Ref<Sprite> playerIcon, playerFrame;
    FIELDS(Component, playerName, playerArena, playerIcon, playerFrame)

    void OnCreate() override;
};

}  // namespace lordward
