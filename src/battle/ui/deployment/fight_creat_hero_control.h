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

// The hero that the player drags: it follows the pointer, shows where it may stand and how far it reaches,
// and takes its place there. Every change of the line-up is recorded and sent to the server.
class FightCreatHeroControl : public Object {
  public:
    // `done` is called after each drop. A hero from a base goes back there when it is dropped elsewhere.
    void InitItem(SceneObject* item, TowerBottom* from, SystemDelegate::VoidDelegate done);
    // Called once per frame.
    void Update(DeploymentBar& bar);

    // Takes a hero off the field; its unit stays.
    static std::shared_ptr<Agents> TakeOff(AgentHeroController& hero);

  private:
    void Follow(DeploymentBar& bar);
    bool IsTakenBack() const;
    void RayHit();
    void Drop(TowerBottom& base);

    // CreatHero puts a hero onto a free base. PlaceHero puts the dragged hero onto another one's base, and
    // ReplaceHero moves the hero who stood there.
    void CreatHero(TowerBottom& base, const std::shared_ptr<Agents>& agent);
    void PlaceHero(AgentHeroController& standing, TowerBottom& base);
    void ReplaceHero(AgentHeroController& standing, TowerBottom& base);
    void RemoveHero();

    static void SendEmbattleInfo(int heroId, int baseId);

    Ref<SceneObject> item_;
    std::shared_ptr<Agents> agent_;
    Ref<TowerBottom> from_;  // the hero's old base; none for a hero from the bar
    SystemDelegate::VoidDelegate done_;
    DropMarks marks_;
};

}  // namespace lordward
