/*
 * Picks the unit under the pointer, puts the centre mark on it and casts at it on release. Aim
 * leaves its choice in target_ and the place in the mark; Release reads both, and refuses if
 * nobody is chosen or the tutorial names another monster. While the tutorial's mark exists,
 * pointing near its monster counts as pointing at him.
 */
#include <glm/geometric.hpp>

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/skills/aim/aiming_control.h"
#include "engine/stage/lines.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// Aims at one unit.
class JoystickAlone : public AimingControl {
    static constexpr float areaScale = 1.5f;  // of its mark, and how far beyond the reach it may stand

    void InitSomething() override {
        // The ground belongs to the mask too, so that the mark can follow the pointer between the
        // units.
        layerMask = LayerMask({CalculateManager::GetTagByCampType(skillData->CampType()),
                               std::string(TagType::TAG_TYPE_MAPGROUND), std::string(TagType::TAG_TYPE_HID)});
        Show("area", Vector3(skillData->AttackRange()));
        center_ = Show("center", Vector3(areaScale));
    }

    Vector3 Aim(const RayHit& hit) override {
        target_ = TargetAt(hit);
        SceneObject* object = target_ ? target_->obj.Get() : nullptr;
        Vector3 place = object ? object->Position() : InReach(hit.point);
        // A unit's own height is replaced, so that the mark lies level with this control.
        place.y = Owner()->Position().y;
        center_->SetPosition(place);
        TellTarget(object);
        Select(target_ ? std::vector{target_.Get()} : std::vector<Agents*>());
        return place;
    }

    Agents* TargetAt(const RayHit& hit) const {
        constexpr float nearWish = 2;
        // With a reach of 5 the pointer may be up to 6.5 away. This comes before the wish, so the
        // tutorial's monster is no exception.
        if (glm::distance(hit.point, Owner()->Position()) > skillData->AttackRange() + areaScale)
            return nullptr;
        Agents* wish = guideMark ? GuidedMonster(guide) : nullptr;
        // Asked before the tag, so a hit on the ground beside him will do as well.
        if (wish && glm::distance(hit.point, wish->obj->Position()) < nearWish) return wish;
        if (hit.object->Tag() != CalculateManager::GetTagByCampType(skillData->CampType())) return nullptr;
        return BattleManager::Instance().agentManager->FindAgentById(hit.object->Name());
    }

    void OnHide() override {
        AimingControl::OnHide();
        // Otherwise a release without a new Aim could still find the unit of the last one.
        target_ = nullptr;
    }

    void Release() override {
        const bool isMeant = target_ && (guide.monsterId == 0 || target_->id == guide.monsterId);
        isMeant ? Cast(center_->Position(), target_.Get()) : Refuse();
    }

    static Agents* GuidedMonster(const GuidedAim& wish) {
        for (const auto& monster : BattleManager::Instance().agentManager->GetAgentList(AgentType::MONSTER)) {
            if (monster->id == wish.monsterId) return monster.get();
        }
        return nullptr;
    }

    // A mark on the monster, and a line to it.
    SceneObject* MakeGuide(const GuidedAim& wish) override {
        const Agents* monster = GuidedMonster(wish);
        // Without a mark TargetAt gives no help, but Release still insists on the id.
        if (!monster) return nullptr;
        SceneObject* mark = center_->Copy();
        mark->SetPosition(monster->obj->Position());
        auto* line = mark->Add<LineRenderer>();
        line->points = {Owner()->Position(), monster->obj->Position()};
        line->width = 0.1f;
        line->color = {1, 0, 0, 1};
        return mark;
    }

    Ref<SceneObject> center_;
    Ref<Agents> target_;
};
REGISTER_COMPONENT(JoystickAlone);

}  // namespace lordward
