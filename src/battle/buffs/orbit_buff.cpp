/*
 * Keeps a pair of pooled objects turning around the unit that gave the buff and hurts monsters
 * near them. Init must run first, since it stores the centre and its attack, which the start
 * check, the placing and the strikes all use. Each update turns the balls, and about ten times a
 * second looks for monsters close to each one. Every ball remembers whom it has struck, so that
 * one passage does not hurt the same monster at each test. The balls go back to the pool when the
 * time is over, when the centre leaves the battle, or when the buff is taken back or destroyed.
 */
#include <array>
#include <glm/geometric.hpp>

#include "battle/buffs/buff_base.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/units/agents.h"
#include "buff_Entity.pb.h"
#include "effect_entity.pb.h"
#include "engine/core/scene_object.h"
#include "tables/number_list.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {
namespace {

// Two balls circle around the one who gave it, and strike the monsters on their way.
class BuffObjectSelfRotate : public BuffBase {
  public:
    // Covers a buff that is dropped without TakeBack. ReclaimBalls empties the references, so a
    // repeated call finds nothing to do.
    ~BuffObjectSelfRotate() override { ReclaimBalls(); }

    void Init(const Origin& origin) override {
        BuffBase::Init(origin);
        center_ = Attacker();
        // Taken once, so later changes to the giver's attack do not alter the strikes.
        attack_ = center_ ? center_->GetAttack() : 0;
    }

    void OnUpdate(float deltaTime) override {
        curRemTime -= deltaTime;
        untilTest_ -= deltaTime;
        // This has to come before the centre's object is used below, as the giver may have left
        // since the last update.
        if (curRemTime < 0 || !CalculateManager::HaveThisAgent(center_.Get())) {
            ReclaimBalls();
            return SetEnd();
        }
        const Vector3 center = center_->obj->Position();
        // At 90 degrees per second a step of 0.1 seconds turns the balls by 9 degrees. Only the
        // offset from the centre is turned, so the height of a ball does not change while the
        // centre stays level.
        const Quaternion turn = FromEuler({0, speed_ * deltaTime, 0});
        for (Ball& ball : balls_) {
            if (ball.object) ball.object->SetPosition(center + turn * (ball.object->Position() - center));
        }
        if (untilTest_ > 0) return;
        // Set anew rather than added to, so a long frame brings one test and not several to catch
        // up.
        untilTest_ = 0.1f;
        for (Ball& ball : balls_) Strike(ball);
    }

  private:
    struct Ball {
        Ref<SceneObject> object;
        // A ball strikes a monster again only when it has gone some way from here.
        Vector3 from{0, 0, 0};
        std::vector<std::string> struck;
    };

    bool ShowsEffect() const override { return false; }
    // Give uses both the centre and the effect row without asking again, so both must be there
    // before it runs.
    bool CanStart() override { return CalculateManager::HaveThisAgent(center_.Get()) && Look(); }
    const EffectEntity* Look() const {
        return ViewManager::Instance().GetEffectEntityById(Row().BuffEffect());
    }

    void Give() override {
        constexpr float radius = 4;
        speed_ = NumberAt(Look()->MoveSpeed(), 0);
        const Vector3 height = CalculateManager::SetEffectPos(center_->modelEntity, Look()->EffectOffset());
        // The sign changes after each ball, which puts one at +4 and the other at -4 along x.
        float side = radius;
        for (Ball& ball : balls_) {
            const Vector3 place = center_->obj->Position() + height + Vector3(side, 0, 0);
            ball.object = CalculateManager::LoadEntity(Look()->Path(), place);
            ball.from = place;
            side = -side;
        }
    }
    void TakeBack() override { ReclaimBalls(); }

    void Strike(Ball& ball) {
        if (!ball.object) return;
        const Vector3 place = ball.object->Position();
        // The distance is measured in space and heights are compared too, so the circle of radius
        // 1 is laid at height 0 and not up where the ball floats.
        const auto monsters = CalculateManager::CalculateRoundessEnemy(AgentType::MONSTER,
                                                                       {place.x, 0, place.z}, 1, ball.struck);
        for (const std::string& gpid : monsters) {
            ball.struck.push_back(gpid);
            FireAt(gpid, attack_ * initialValue);
        }
        // At 1.9 from the last mark the list is kept; at 2.1 the mark moves here and all may be
        // struck again.
        if (glm::distance(place, ball.from) <= 2) return;
        ball.from = place;
        ball.struck.clear();
    }

    void ReclaimBalls() {
        for (Ball& ball : balls_) {
            // LoadEntity named the object after its resource path, and the pool gets it back under
            // that name.
            if (ball.object) EntityMgr::ReclaimObject(ball.object->Name(), ball.object.Get());
            ball.object = nullptr;
        }
    }

    Ref<Agents> center_;
    std::array<Ball, 2> balls_;
    float attack_ = 0;
    float speed_ = 0;  // degrees per second
    float untilTest_ = 0;
};
REGISTER_BUFF(BuffObjectSelfRotate, BuffType::ThunderGlobeSelfRotate);

}  // namespace
}  // namespace lordward
