#pragma once

#include <cstdint>
#include <string>

#include "engine/ui/widgets.h"
#include "publishing/hall/hall_badge.h"

namespace lordward {

class JsonValue;

// An opponent whom the player can challenge.
struct ArenaEnemyData {
    int Rank = 0;
    int Icon = 0;
    int Level = 0;
    int VipLevel = 0;
    std::int64_t BattleSword = 0;
    std::string PlayerName;
    std::string GpId;
    HallMembership hall;

    // Takes the fields of the object, and keeps the others.
    void SetInfo(const JsonValue& json);
};

// An opponent on a column.
class ArenaModeItemCtr : public Component {
  public:
    Ref<Label> levelLab, nameLab, rankLab, swordLab, battleLab;
    Ref<Sprite> column;
    Ref<SceneObject> battleBtn, background, modelPos, rays;
    Ref<HallBadge> hallBadge;
    FIELDS(Component, levelLab, nameLab, rankLab, swordLab, battleLab, column, battleBtn, background,
           modelPos, rays, hallBadge)

    void Refresh(const ArenaEnemyData& enemy, std::int64_t ownPower);
    // The recommended opponent stands in the light.
    void SetRecommended(bool isRecommended);

    Callback<void(const std::string& gpId)> onChallenge;

    void OnCreate() override;

  private:
    ArenaEnemyData data_;
    int modelId_ = 0;
};

}  // namespace lordward
