#pragma once

#include "engine/core/boxed.h"
#include "tutorial/steps/guide_view_point.h"
#include "tutorial/steps/held_touch.h"

namespace lordward {

// A finger shows how a skill is aimed: from its hero to a monster or a point. The step ends when a skill is
// cast.
class GuideViewSkillDrag : public GuideViewPoint {
  public:
    void StartGuide(const GuideStepEntity& step) override;
    void OnFrame() override;
    void OnDestroy() override;

    // The monsters that the task's hero can reach with its skill now.
    static std::vector<SceneObject*> InReach(const GuideTaskEntity& task);

  private:
    void OnSkillCast();
    void SetPointActive(const Params& params);
    void OnBattleState(const Params& params);
    // False when there is no target for the skill.
    bool ChooseAim();
    SceneObject* AnyInReach() const;
    SceneObject* Source() const;
    void HoldOthers();

    Vector3 toPos_{0, 0, 0};
    int heroId_ = 0;
    bool isArrow_ = false;  // an arrow is shown instead of the finger
    bool isShown_ = false;
    bool isAiming_ = false;
    HeldTouch held_;
};

}  // namespace lordward
