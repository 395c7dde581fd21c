// Answers the battle's questions about space, kinds and sides, and makes what belongs to a kind of skill.
#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "battle/battle_events.h"
#include "engine/core/math.h"

class EffectEntity;
class ModelEntity;
class SkillLevelEntity;

namespace lordward {

class ActionBase;
class Agents;
class Component;
class KXScene;
class SceneObject;
class TriggerBase;

class CalculateManager {
  public:
    using Gpids = std::vector<std::string>;
    using Path = std::vector<Vector3>;

    // Units of a kind in a circle (areas.cpp). Nobody counts who stands much higher or lower. The first one
    // takes in those on the rim, and leaves out those of a list.
    static Gpids CalculateRoundessEnemy(int agentType, Vector3 center, float radius,
                                        const Gpids& without = {});
    static std::vector<Agents*> CalculateRoundessEnemyAgents(int agentType, Vector3 center, float radius);
    // Monsters in a shape ahead of a caster: a rectangle (length and width) or a sector (radius and angle).
    // The offset is in the caster's own directions.
    static Gpids DoCollect(const Agents* caster, Vector3 forward, Vector3 position, Quaternion rotation,
                           int formType, Vector2 size, Vector3 offset = Vector3(0));
    static bool IsInRect(Vector3 point, Vector3 leftEnd, Vector3 rightEnd, Vector3 right, Vector3 left);

    // A path and the two lanes beside it (path_lanes.cpp), by PathType.
    static std::array<Path, 3> GetPathNodeList(const Path& pathNodes);
    static bool IsIntersection(Vector3 a, Vector3 b, Vector3 c, Vector3 d);

    // Kinds of skills (skill_kinds.cpp). What has no such thing gives none.
    static std::unique_ptr<ActionBase> CreatActionObj(const SkillLevelEntity& skill);
    static Component* CrearJoystick(SceneObject* object, int skillDamageType);
    static std::unique_ptr<TriggerBase> GetTrigger(int triggerCondition);
    static bool IsScopeSkill(int skillDamageType);
    static bool NeedWaitTime(int skillDamageType);
    static bool CanDrawLine(int skillDamageType);

    // Sides and units (unit_kinds.cpp).
    static bool HaveThisAgent(const Agents* agent);
    static int GetCampType(int skillCampType);
    static std::string GetTagByCampType(int skillCampType);
    static std::string GetTagByAgentType(int agentType);
    static Gpids GetAllEnemyGpid(int agentType);
    // All of the same kind as a unit, itself included.
    static Gpids GetAllEnemyGpid(const std::string& gpid);
    // A blow on many shows its effects on every second one, and sounds at few.
    static bool IsPlaySoundAnfCreateEffect(HitList hitList, bool isSound);

    // Effects (effect_objects.cpp). A pooled object of a resource, at a point, turned like another object.
    static SceneObject* LoadEntity(const std::string& path, Vector3 position,
                                   const SceneObject* rotation = nullptr, SceneObject* parent = nullptr);
    // Where an effect sits on a model, by EffectOffsetType.
    static Vector3 SetEffectPos(const ModelEntity* model, int offsetType);
    // Also of all below it.
    static void ChangeEffectPlaySpeed(SceneObject* object, float speed);
    // Makes some of the effects of the heroes' anger skills before they are needed.
    static void CacheSkillEffect();
};

}  // namespace lordward
