/*
 * Lets a monster bring further monsters onto its own path at a fixed interval. Each update counts
 * down the buff's time and the wait; when the wait is over, a new unit is configured, handed to
 * the game manager and only then placed. A world boss throws it from the hand, any other carrier
 * sets it down just ahead. Both ways finish by telling the new monster's controller which path
 * point to walk to, worked out from the carrier's own progress.
 */
#include <algorithm>
#include <glm/geometric.hpp>

#include "battle/buffs/buff_base.h"
#include "battle/controllers/agent_monster_controller.h"
#include "battle/map/game_mgr.h"
#include "battle/waves/monster_manager.h"
#include "battle/waves/object_move.h"
#include "buff_Entity.pb.h"
#include "foundation/qz_debug.h"
#include "monster_entity.pb.h"

namespace lordward {
namespace {

// The monster that carries it brings others, one after the other, unless it is held.
class BuffCreatMonster : public BuffBase {
  public:
    void Init(const Origin& origin) override {
        BuffBase::Init(origin);
        wait_ = Row().HurtInterval();
    }

    void OnUpdate(float deltaTime) override {
        curRemTime -= deltaTime;
        // The wait stands last in the condition, so it does not run while the carrier is held,
        // though the buff's time does. With an interval of 2, a monster held for 1 second summons
        // after 3.
        if (targetAgent && !Target().DebuffState() && (wait_ -= deltaTime) <= 0) {
            // Adding keeps what was overshot: a wait of -0.1 with an interval of 2 becomes 1.9, so
            // the rhythm does not drift.
            wait_ += Row().HurtInterval();
            Summon();
        }
        if (curRemTime <= 0) SetEnd();
    }

  private:
    void Summon() {
        auto* carrier = dynamic_cast<AgentMonster*>(targetAgent.Get());
        const MonsterEntity* row = MonsterManager::Instance().GetMonsterConfigById(int(Value(1)));
        // A dead carrier, one that is no monster, or an unknown monster id ends the buff for good
        // instead of trying again at each interval.
        if (!IsTargetAlive() || !carrier || !row) return SetEnd();
        auto monster = NewUnit<AgentMonster>();
        monster->Init(AgentType::MONSTER, true, carrier->pathId);
        // The new monster gets the carrier's path nodes, so that a point index worked out on them
        // means the same for both.
        monster->SetConfig(*row, carrier->pathNodes, PathType::Middle, 1);
        monster->isSummoned = true;
        GameMgr::Instance()->CreatObj(monster);
        if (carrier->isWorldBoss) {
            Toss(*carrier, *monster);
        } else {
            PlaceAhead(*carrier, *monster);
        }
    }

    // Needs a controller of this very kind: the cast to a reference throws on any other.
    static AgentMonsterController& Walk(const AgentMonster& monster) {
        return dynamic_cast<AgentMonsterController&>(*monster.agentController);
    }

    // Out of the boss's hand, onto the road before it.
    static void Toss(const AgentMonster& boss, const AgentMonster& monster) {
        const SceneObject* hand = boss.obj->Descendant("hand");
        monster.obj->SetPosition(hand ? hand->Position() : boss.obj->Position());
        Vector3 target = boss.obj->Position() + boss.obj->Forward() * 5.0f;
        // The flight ends at the height where it begins, even when the hand is above the road.
        target.y = monster.obj->Position().y;
        // A mover that is already on the object goes first, so that two do not pull at it.
        if (auto* former = monster.obj->Get<ObjectMove>()) monster.obj->Remove(former);
        monster.obj->Add<ObjectMove>()->Init(monster.obj->Position(), target);

        // The first point of the path that lies beyond.
        const AgentMonster::Path& path = boss.pathNodes;
        // path.at checks this index and throws when it is out of range, before the sum below reads
        // the nodes without a check.
        const auto next = std::size_t(Walk(boss).pathIndex);
        float way =
            glm::distance(boss.obj->Position(), path.at(next)) + glm::distance(boss.obj->Position(), target);
        for (std::size_t i = 1; i <= next; ++i) way += glm::distance(path[i - 1], path[i]);
        std::size_t index = 0;
        // The first part of the condition stops at the last node when way is longer than the whole
        // path.
        for (float walked = 0; index + 1 < path.size() && walked < way; ++index) {
            walked += glm::distance(path[index], path[index + 1]);
        }
        Walk(monster).SetPathIndex(int(index));
    }

    static void PlaceAhead(const AgentMonster& carrier, const AgentMonster& monster) {
        const Vector3 from = carrier.obj->Position();
        const Vector3 place = from + carrier.obj->Forward() * 2.0f;
        monster.obj->SetPosition(place);
        const AgentMonster::Path& path = carrier.pathNodes;
        const int next = Walk(carrier).pathIndex;
        int index = next;
        // Before the first point there is no stretch to measure, so the index stays 0.
        if (next > 0) {
            const Vector3 last = path.at(std::size_t(next - 1));
            const float way = glm::distance(last, from) + glm::distance(from, place);
            // With the last point at 0, the next at 10 and the carrier at 9, the way is 9 + 2 =
            // 11, so the new monster already stands beyond and heads for the point after. From 7
            // it is 9, and the index stays.
            if (glm::distance(last, path.at(std::size_t(next))) <= way) ++index;
        }
        // Beyond the last point there is none to walk to, so the index is held at the end of the
        // path.
        Walk(monster).SetPathIndex(std::min(index, int(path.size()) - 1));
    }

    float wait_ = 0;
};
REGISTER_BUFF(BuffCreatMonster, BuffType::CreatMonster);

}  // namespace
}  // namespace lordward
