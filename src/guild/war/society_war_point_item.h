#pragma once

#include "engine/ui/widgets.h"
#include "guild/society_icon_ctrl.h"
#include "guild/war/war_records.h"

class SocietyWarPointEntity;

namespace lordward {

// A point on the land of the guild war, and the guild that holds it.
class SocietyWarPointItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<SceneObject> body, holderObj, myObj;  // myObj: shown if the player fights there
    Ref<SocietyIconCtrl> badge;
    Ref<Label> numberLab, nameLab, ownNameLab, enemyNameLab, swordLab;
    FIELDS(Component, icon, body, holderObj, myObj, badge, numberLab, nameLab, ownNameLab, enemyNameLab,
           swordLab)

    void Init(const SocietyWarPointEntity& row);
    void InitWarPointInfo(const WarPointInfo& point);

    void OnCreate() override;

  private:
    void OpenPoint();

    WarPointInfo point_;
    // The point that the player has tapped last; answers about other points no longer open a window.
    static inline int chosen_ = 0;
};

}  // namespace lordward
