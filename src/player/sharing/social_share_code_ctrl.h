#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// Who shares the picture: his head, his name and where he plays.
class SocialShareCodeCtrl : public Component {
  public:
    Ref<Label> playerName, playerArena;
    Ref<Sprite> playerIcon, playerFrame;
    FIELDS(Component, playerName, playerArena, playerIcon, playerFrame)

    void OnCreate() override;
};

}  // namespace lordward
