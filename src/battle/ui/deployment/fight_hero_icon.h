#pragma once

#include <memory>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

class Agents;
struct HeroInfo;

// A hero in the deployment bar: level, stars and quality, and whether the hero can fight here. Once the
// player has lifted the hero out, its figure hangs at the pointer.
class FightHeroIcon : public Component {
  public:
    Ref<SceneObject> iconObj;  // everything except the figure
    Ref<Sprite> icon, qualityFrame, qualityIcon, damageTypeIcon;
    Ref<Label> starLab, levelLab;
    Ref<SceneObject> modelPos;
    Ref<SceneObject> assistIcon;  // marks a hero lent by another player
    Ref<SceneObject> timeBg;
    Ref<Label> timeLab;
    Ref<SceneObject> blockObj;
    Ref<Label> usedLab;
    Ref<Label> campTypeLab;
    FIELDS(Component, iconObj, icon, qualityFrame, qualityIcon, damageTypeIcon, starLab, levelLab, modelPos,
           assistIcon, timeBg, timeLab, blockObj, usedLab, campTypeLab)

    std::shared_ptr<Agents> agent;

    // `callBack` gets the cell's object when the player lifts it.
    void Init(std::shared_ptr<Agents> newAgent, SystemDelegate::GoDelegate callBack);
    void ShowBan();
    void OnSelected();
    void CreateHero();

    static std::string GetDamageTypeIcon(int damageType);

  private:
    void ShowGrowth(const HeroInfo& hero);

    SystemDelegate::GoDelegate callBack_;
};

}  // namespace lordward
