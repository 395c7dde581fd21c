// The door to the battles between players: their plays, the player's line-ups, and the battle that the server
// has sent last.
#pragma once

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "pvp/pvp_line_ups.h"
#include "pvp/pvp_plays.h"

namespace lordward {

class PvpBattleLogManager : public ISingletonManager<PvpBattleLogManager>,
                            public IBaseManager,
                            public PvpPlays,
                            public PvpLineUps {
  public:
    void Init() override;
    void Clear() override;
};

}  // namespace lordward
