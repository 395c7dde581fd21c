#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "social/players/player_head_ctrl.h"

namespace lordward {

// The damage that a member has dealt to the guild's boss; the highest comes first.
struct BossDamage {
    explicit BossDamage(const JsonValue& json);

    std::string gpId;
    std::string name;
    int icon = 0;
    int level = 0;
    int rank = 0;
    int duty = 0;
    std::int64_t battleSword = 0;
    std::int64_t totalDevote = 0;
    std::int64_t totalDamage = 0;
};

std::vector<BossDamage> ReadBossDamages(const JsonValue& list);

// A member to whom an item can be given.
class SocietyStoryWarehouseMenberItem : public Component {
  public:
    Ref<PlayerHeadCtrl> headCtrl;
    Ref<SceneObject> selectFlagObj;
    Ref<Label> nameLab, dutyLab, swordLab, devoteLab, damageLab;
    FIELDS(Component, headCtrl, selectFlagObj, nameLab, dutyLab, swordLab, devoteLab, damageLab)

    void Init(const BossDamage& member, bool isChosen, SystemDelegate::StringDelegate onChoose);

    void OnCreate() override;

  private:
    std::string gpId_;
    SystemDelegate::StringDelegate onChoose_;
};

// A place in the ranking.
class SocietyStoryWarehouseRankMenberItem : public Component {
  public:
    Ref<Sprite> medal;
    Ref<Label> otherRankLab, nameLab, dutyLab, swordLab, damageLab;
    Ref<PlayerHeadCtrl> headCtrl;
    FIELDS(Component, medal, otherRankLab, nameLab, dutyLab, swordLab, damageLab, headCtrl)

    void Init(const BossDamage& member);
};

}  // namespace lordward
