#pragma once

#include "bosses/wild/wild_boss_records.h"
#include "engine/ui/widgets.h"

namespace lordward {

// A player who takes part in the fight against a wild boss: his score, the boxes that it will bring, and the
// button to rob him once the boss is dead.
class WildBossMenberItem : public Component {
  public:
    Ref<Sprite> ground, headSp, boxSp;
    Ref<Label> rankLab, nameLab, societyLab, powerLab, scoreLab, boxLab;
    Ref<SceneObject> ownerObj, robBtn, notRobBtn, clearBtn;
    FIELDS(Component, ground, headSp, boxSp, rankLab, nameLab, societyLab, powerLab, scoreLab, boxLab,
           ownerObj, robBtn, notRobBtn, clearBtn)

    void Init(const WildBossConfig& boss, const WildBossMenberConfig& member);

    void OnCreate() override;

    // How many boxes a place in the ranking brings among so many members.
    static int BoxesOf(int rank, int members);
    // Robs the member at once if the player's heroes have rested, and else offers to end their rest for a
    // price.
    static void RobOrClear(const std::string& bossId, const std::string& gpId);

  private:
    std::string bossId_, gpId_;
};

class WildBossLogItem : public Component {
  public:
    Ref<Label> textLab;
    Ref<SceneObject> robBtn;
    FIELDS(Component, textLab, robBtn)

    void Init(const WildBossLogMsgEntity& log, const std::string& bossId);
};

}  // namespace lordward
