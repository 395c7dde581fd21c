// The tables of the player's own progress, and the player's data that belong to them. Each base class has one
// kind of them; all are used the same way:
//
//     if (PlayerManager::Instance().GetBuyCoinCount() > bought) ...
#pragma once

#include <map>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "player/heads.h"
#include "player/lord.h"
#include "player/pay_events.h"
#include "player/player_levels.h"
#include "player/tavern_tasks.h"
#include "player/vip_levels.h"
#include "player/wishes.h"

namespace lordward {

class PlayerManager : public ISingletonManager<PlayerManager>,
                      public IBaseManager,
                      public PlayerLevels,
                      public Lord,
                      public VipLevels,
                      public PayEvents,
                      public TavernTasks,
                      public Heads,
                      public Wishes {
  public:
    void Init() override;
    void Clear() override;
    // Takes the parts of the login data that belong to these tables.
    void Load(const JsonValue& json);

    // Red dots that go for good once the player has looked at the marked thing.
    void SetRedPointInfo(const JsonValue& json);
    bool ShowRed(int id) const;
    void SetBtnRed(int id, SceneObject* button);

    void SetDilyArenabattleCount(const JsonValue& json);
    int GetDilyArenabattleCount() const { return dailyArenaBattleCount_; }

  private:
    std::map<int, bool> seenRedPoints_;
    int dailyArenaBattleCount_ = 0;
};

}  // namespace lordward
