#pragma once

#include <memory>

#include "battle/ui/deployment/drop_marks.h"
#include "engine/core/object.h"
#include "foundation/system_delegate.h"

namespace lordward {

class AgentHeroController;
class Agents;
class DeploymentBar;
class FightHeroIcon;
class SceneObject;
class TowerBottom;

// The hero that the player drags: follows the pointer, shows where he may stand and how far he reaches, and
// puts him there. Every change of the line-up is recorded and told to the server.
class FightCreatHeroControl : public Object {
  public:
    // Done is called after each drop. A hero from a base goes back there when he is dropped on nothing.
    void InitItem(SceneObject* item, TowerBottom* from, SystemDelegate::VoidDelegate done);
    // Once per frame.
    void Update(DeploymentBar& bar);

    // Takes a hero off the field; his unit stays.
    static std::shared_ptr<Agents> TakeOff(AgentHeroController& hero);

  private:
    void Follow(DeploymentBar& bar);
    bool IsTakenBack() const;
    void RayHit();
    void Drop(TowerBottom& base);

    // Onto a base; the last two where somebody stands already.
    void CreatHero(TowerBottom& base, const std::shared_ptr<Agents>& agent);
    void PlaceHero(AgentHeroController& standing, TowerBottom& base);
    void ReplaceHero(AgentHeroController& standing, TowerBottom& base);
    void RemoveHero();

    static void SendEmbattleInfo(int heroId, int baseId);

    Ref<SceneObject> item_;
    std::shared_ptr<Agents> agent_;
    Ref<TowerBottom> from_;  // none for a hero from the bar
    SystemDelegate::VoidDelegate done_;
    DropMarks marks_;
};

}  // namespace lordward
