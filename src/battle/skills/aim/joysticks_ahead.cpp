// Aim by turning the caster: what his skill strikes lies ahead of him.
#include <cmath>
#include <glm/geometric.hpp>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/skills/aim/aiming_control.h"
#include "engine/stage/lines.h"

namespace lordward {

// Turns its own object towards the pointer, and the indicator, its child, swings along. DoCollect
// gets the same turn and the same sizes as the picture, so that what is marked agrees with what is
// shown.
class AheadJoystick : public AimingControl {
  protected:
    AheadJoystick(const char* indicator, int formType) : indicatorName_(indicator), formType_(formType) {}

    void InitSomething() override {
        const float length = DamageRange(0);
        // A sector's picture is as wide as it is long; its angle is set in its shape.
        const float width = formType_ == FormType::SECTOR ? length : LaneWidth();
        indicator = Show(indicatorName_, {length * 0.5f, width * 0.5f, 1});
        // The picture is centred on its middle. Half its length ahead, one of length 5 reaches
        // from the caster to 5.
        indicator->SetLocalPosition({0, 0, length * 0.5f});
    }

    Vector3 Aim(const RayHit& hit) override {
        point = {hit.point.x, 0, hit.point.z};
        // The wish loses its height just like the pointer, so that a release can compare the two
        // exactly.
        if (guideMark && IsNearWish()) point = {guide.point.x, 0, guide.point.z};
        const Quaternion turn = TurnTo(point);
        Owner()->SetRotation(turn);

        const AgentManager& units = *BattleManager::Instance().agentManager;
        std::vector<Agents*> ahead;
        // The second size is an angle for a sector and a width for a lane.
        for (const std::string& gpid : CalculateManager::DoCollect(
                 attackAgent.Get(), turn * Vector3(0, 0, 1), attackAgent->obj->Position(), turn, formType_,
                 {DamageRange(0), formType_ == FormType::SECTOR ? DamageRange(1) : LaneWidth()})) {
            ahead.push_back(units.FindAgentById(gpid));
        }
        Select(ahead);
        return point;
    }

    void Release() override { Cast(point); }

    Quaternion TurnTo(Vector3 aim) const {
        const Vector3 way = aim - attackAgent->obj->Position();
        return LookRotation({way.x, 0, way.z});
    }

    // Compares directions, not distances. The dot product of two unit vectors is the cosine of the
    // angle between them, so a greater value means a smaller angle: (2.5, 4) and (1.5, 3) are
    // about 5 degrees apart and pass the limit of 20.
    bool IsNearWish() const {
        constexpr float degrees = 20;
        const Vector3 ahead(0, 0, 1);
        const float both = glm::dot(TurnTo(point) * ahead, TurnTo(guide.point) * ahead);
        return both > std::cos(glm::radians(degrees));
    }

    Ref<SceneObject> indicator;
    Vector3 point{0, 0, 0};

  private:
    const char* const indicatorName_;
    const int formType_;
};

class JoystickDirLine : public AheadJoystick {
  public:
    JoystickDirLine() : AheadJoystick("DirLine", FormType::RECTANGLE) {}

  private:
    void Release() override {
        // Holds only if Aim has taken over the wished point; a direction of the player's own is
        // refused.
        if (guideMark && point != Vector3(guide.point.x, 0, guide.point.z)) return Refuse();
        Cast(point);
    }

    SceneObject* MakeGuide(const GuidedAim& wish) override {
        // The copy hangs below an object that stands at the caster, so it turns around him and not
        // around its own middle.
        SceneObject* mark = SceneObject::Create("guide");
        mark->SetPosition(Owner()->Position());
        mark->SetRotation(TurnTo(wish.point));
        indicator->Copy(mark);
        return mark;
    }
};
REGISTER_COMPONENT(JoystickDirLine);

class JoystickSector : public AheadJoystick {
  public:
    JoystickSector() : AheadJoystick("Sector", FormType::SECTOR) {}

  private:
    void InitSomething() override {
        // First, because it creates the indicator whose shape is changed next.
        AheadJoystick::InitSomething();
        indicator->Get<Polygon>()->shape = "sector " + std::to_string(DamageRange(1));
    }
};
REGISTER_COMPONENT(JoystickSector);

}  // namespace lordward
