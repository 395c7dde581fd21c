// How the player aims an anger skill: he presses on the field and drags, while the battle stands still and
// the caster winds up, and lets go where the skill is to strike, or over a place that cancels it.
//
// A kind of control (see CalculateManager::CrearJoystick) only tells what it shows and whom it would strike:
//
//     class JoystickFullScreen : public AimingControl {
//         Vector3 Aim(const RayHit& hit) override { Select(AllMonsters()); return hit.point; }
//         void Release() override { Cast({0, 0, 0}); }
//     };
//
// Its object is the template Angle; the indicators are children of it.
#pragma once

#include "battle/battle_constants.h"
#include "battle/battle_hold.h"
#include "battle/controllers/aiming.h"
#include "battle/skills/aim/guided_aim.h"
#include "engine/stage/physics.h"

namespace lordward {

class AimingControl : public JoystickBase {
  public:
    void Init(Animator* animator, Agents& agent, const SkillLevelEntity& skill, SkillCallBack release,
              ObjCallBack target, SystemDelegate::VoidDelegate start) override;
    void CloseObj() override;
    void OnFrame() override;
    void OnHide() override;
    void OnDestroy() override;

  protected:
    // Shows its indicator for the skill.
    virtual void InitSomething() {}
    // The pointer is over a point of the field, or over a unit there. Returns what the caster looks at.
    virtual Vector3 Aim(const RayHit& hit) = 0;
    virtual void Release() = 0;
    // How the indicator lies at a point that the tutorial wants; none for controls that it doesn't use.
    virtual SceneObject* MakeGuide(const GuidedAim&) { return nullptr; }

    const SkillLevelEntity* skillData = nullptr;
    Ref<Agents> attackAgent;
    LayerMask layerMask;  // what the pointer meets

    // An indicator of the template.
    SceneObject* Show(const char* name, Vector3 scale);
    // The nearest point that the skill reaches, at the height of the indicators.
    Vector3 InReach(Vector3 point) const;
    float DamageRange(int place) const;
    float LaneWidth() const;

    // Marks whom the skill would strike, and tells how many they are.
    void Select(const std::vector<Agents*>& agents);
    void TellTarget(SceneObject* target);
    void Cast(Vector3 point, Agents* target = nullptr);
    void Stand();

    // The tutorial's wish for this aim, and its mark.
    GuidedAim guide;
    Ref<SceneObject> guideMark;
    // Nothing is cast: the player is told why, and the skill stays ready for another try.
    void Refuse();

  private:
    void Start();
    void LetGo();
    void HearWish();
    void WindUp();
    void CreatEffect();
    void Move();
    Vector3 MeantPlace(const RayHit& hit, const Ray& pointer) const;
    void IsCancelSkill();
    void Finish();
    void Highlight(Agents& agent, bool on) const;

    Ref<Animator> animator_;
    SkillCallBack skillCallBack_;
    ObjCallBack objCallBack_;
    SystemDelegate::VoidDelegate skillChange_;

    bool isDraw_ = false;       // an aim runs
    bool changeSkill_ = false;  // the pointer is over a place that cancels it
    BattleHold hold_;
    float playTime_ = 0;  // real seconds since the caster began to wind up
    Vector2 prePosition_{0, 0};
    std::vector<Ref<Agents>> selected_;
    std::vector<Ref<SceneObject>> loopEffects_;
};

}  // namespace lordward
