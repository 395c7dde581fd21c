#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// While a skill is aimed, shows how many targets it would strike; after that, the damage that it deals.
class TotalDamageBox : public Component {
  public:
    Ref<Sprite> totalLeftDamageTip, totalRightDamageTip;
    Ref<Label> totalDamageTipLab, totalDamageValue;
    Ref<SceneObject> aimPlace, dealtPlace;
    FIELDS(Component, totalLeftDamageTip, totalRightDamageTip, totalDamageTipLab, totalDamageValue, aimPlace,
           dealtPlace)

    void SetEnemyCount(int skillId, int count, bool selectEnd);
    void SetCurSkillId(int skillId);
    // Adds damage. Only hits of the last used skill count.
    void TotalDamageTip(int skillId, int damage);

    void OnFrame() override;

  private:
    void SetTotalDamageBg(bool isSelectTarget);
    void Pulse();

    int curSkillId_ = 0;
    int curHurtValue_ = 0;
    bool firstSelect_ = true;
    bool isPulsing_ = false;
    bool scaleAdd_ = false;
    float scale_ = 1;
    float waitTime_ = 0;  // seconds until the box disappears
};

}  // namespace lordward
