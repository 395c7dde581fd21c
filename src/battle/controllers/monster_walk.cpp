// A monster's way along its lane.
#include <algorithm>
#include <glm/geometric.hpp>

#include "battle/battle_manager.h"
#include "battle/controllers/agent_monster_controller.h"
#include "battle/hooks.h"
#include "battle/skills/action_manager.h"
#include "engine/core/tween.h"

namespace lordward {

constexpr float reachOfLord = 1;  // a monster that is as near as this to the lord is at its goal

// An index beyond either end is moved to the nearest node, so a lane that isn't empty has a valid
// pathIndex. wayFromIndex_ becomes the length from that node to the last: for nodes at 0, 4 and 9,
// index 1 gives 5.
void AgentMonsterController::SetPathIndex(int index) {
    const AgentMonster::Path& path = Monster().pathNodes;
    pathIndex = path.empty() ? 0 : std::clamp(index, 0, int(path.size()) - 1);
    wayFromIndex_ = 0;
    for (auto i = std::size_t(pathIndex); i + 1 < path.size(); ++i) {
        wayFromIndex_ += glm::distance(path[i], path[i + 1]);
    }
    JumpOrWalk();
}

void AgentMonsterController::SetPathIndex() { SetPathIndex(pathIndex + (mAgent->isReverse ? -1 : 1)); }

// For nodes at 0, 4 and 9, a monster at 3 on its way to node 1 has 5 + 1 = 6 to go. The sum behind
// the node is stored, so this costs a single distance.
float AgentMonsterController::GetDistanceForTarget() const {
    const AgentMonster::Path& path = Monster().pathNodes;
    if (path.empty()) return 0;
    return wayFromIndex_ + glm::distance(Owner()->Position(), path[std::size_t(pathIndex)]);
}

// Foretells the place without moving the monster. With nodes at 0, 4 and 9, from 3 at speed 2 for
// 2 s, a way of 4 is spent: 1 to the node at 4 and 3 beyond it, which gives 7. It stops at the
// last node, even where the lane goes on in a loop.
Vector3 AgentMonsterController::PlaceIn(float seconds) const {
    const AgentMonster::Path& path = Monster().pathNodes;
    Vector3 place = Owner()->Position();
    if (mAgent->isStopMove || mAgent->UseStopSkill || useSkillStopMove) return place;
    float way = moveSpeed * seconds;
    const int step = mAgent->isReverse ? -1 : 1;
    for (int i = pathIndex; way > 0 && i >= 0 && i < int(path.size()); i += step) {
        const Vector3 from = std::exchange(place, MoveTowards(place, path[std::size_t(i)], way));
        way -= glm::distance(from, place);
    }
    return place;
}

bool AgentMonsterController::WillArriveIn(float seconds) const {
    // The reach is added because a monster is at its goal before it touches the lord. At speed 2,
    // a distance below 7 will do for 3 s.
    return BattleMode::Current().MonstersReachGoal() &&
           GetDistanceForTarget() < moveSpeed * seconds + reachOfLord;
}

void AgentMonsterController::FindTarget() {
    constexpr float arrived = 0.1f;
    const AgentMonster::Path& path = Monster().pathNodes;
    if (path.empty()) return;
    if (glm::distance(Owner()->Position(), path[std::size_t(pathIndex)]) < arrived) {
        const bool isLast = pathIndex + 1 == int(path.size());
        const BattleManager& battle = BattleManager::Instance();
        if (!isLast) {
            // In reverse the index is held at 0, so a monster that has come back to the first node
            // waits there.
            SetPathIndex();
        } else if (battle.isEffectEditorOpen) {
            SetPathIndex(0);
            Owner()->SetPosition(path.front());
        } else if (!BattleMode::Current().MonstersReachGoal()) {
            SetPathIndex(GetCirculationIndex());
        } else {
            // IsEnd, which is called right after this, takes it from here and removes the monster.
            hasTarget_ = false;
            return;
        }
    }
    targetPostion_ = path[std::size_t(pathIndex)];
}

// The point where a lane that ends in a loop goes on.
int AgentMonsterController::GetCirculationIndex() const {
    const AgentMonster::Path& path = Monster().pathNodes;
    // For nodes A, B, C, B this is 1, the first B, so the monster goes on to C again. The two
    // points must be exactly equal. If the last node occurs once, its own index comes back and the
    // monster stays there.
    return int(std::ranges::find(path, path.back()) - path.begin());
}

// Monsters jump where their path says so, in both directions.
void AgentMonsterController::JumpOrWalk() {
    const AgentMonster::Path& path = Monster().pathNodes;
    const auto end =
        std::size_t(pathIndex + (mAgent->isReverse ? 1 : 0));  // end of the stretch on which the monster is
    const bool jumps =
        end + 1 < path.size() && std::ranges::any_of(Monster().specialPaths, [end](const auto& jump) {
            return jump.first <= int(end) && int(end) < jump.second;
        });
    // The speed changes only when walking turns into jumping or back. It starts from the unit's
    // own speed each time, so factors never pile up.
    if (jumps == isJumping_) return;
    isJumping_ = jumps;
    moveSpeed = mAgent->GetMoveSpeed();
    // With the node end at 9 and the one after it at 13, the monster moves at 4 times its speed.
    if (jumps) moveSpeed *= glm::distance(path[end], path[end + 1]);
    if (agentAnimator) agentAnimator->CrossFade(jumps ? "Jump" : "Walk", 0.5f);
}

void AgentMonsterController::OnMove(float deltaTime) {
    constexpr float turning = 2;
    const Vector3 place = MoveTowards(Owner()->Position(), targetPostion_, moveSpeed * deltaTime);
    Owner()->SetPosition(place);
    const Vector3 way = targetPostion_ - place;
    // On the target itself there is no direction to look in, so the last one is kept.
    if (glm::dot(way, way) > 0) quaDir_ = LookRotation(way);
    // Each tick turns the monster by a share of what is left, 4% for 0.02 s. The limit of 1
    // matters for ticks longer than half a second.
    Owner()->SetRotation(glm::slerp(Owner()->Rotation(), quaDir_, std::min(1.0f, turning * deltaTime)));
}

void AgentMonsterController::Face(std::size_t point) {
    const AgentMonster::Path& path = Monster().pathNodes;
    if (point < path.size()) Owner()->LookAt(path[point]);
}

bool AgentMonsterController::StopMove() {
    // This runs in each tick that gets here, so the animation thaws by itself as soon as the flag
    // is cleared. Standing still and a frozen animation are separate states.
    if (agentAnimator) agentAnimator->speed = mAgent->isActionMotionless ? 0 : 1;
    return mAgent->isStopMove;
}

bool AgentMonsterController::OnStrikeFly() {
    if (!mAgent->isStrikeFly) return mAgent->UseStopSkill;
    // The flag is used up here, so one toss starts one flight.
    mAgent->isStrikeFly = false;
    Vector3 place = Owner()->Position();
    // A monster that is hit again in mid-air starts from the ground, and lands where it would have
    // come down, not at its present height.
    place.y = 0;
    Owner()->SetPosition(place);
    Tween::StopAllOf(Owner());
    Tween::Jump(Owner(), place, 2, 1, mAgent->strikeFlyTime);
    return true;
}

// At the end of its lane a monster hurts the lord, if there is one, and disappears.
bool AgentMonsterController::IsEnd() {
    if (!BattleMode::Current().MonstersReachGoal()) return false;
    const Agents* lord = BattleManager::Instance().agentManager->MainHeroAgent();
    const bool isAtLord =
        haveTargetAgent_ && lord && glm::distance(Owner()->Position(), lord->obj->Position()) < reachOfLord;
    // The end is reached in two ways: the last node is passed, or the lord is within reach before
    // that.
    if (hasTarget_ && !isAtLord) return false;
    if (haveTargetAgent_ && lord) {
        ActionManager::FireEvent({.agentType = AgentType::MIAN_HERO,
                                  .gpids = {lord->gpid},
                                  .hurtValue = mAgent->GetAttack(),
                                  .attackGpId = mAgent->gpid});
        battleHooks.shakeCamera(0.7f, 10);
    }
    Die(true, HitList{});
    return true;
}

}  // namespace lordward
