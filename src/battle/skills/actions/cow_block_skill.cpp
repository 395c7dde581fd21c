/*
 * Looks at a strip ahead of the caster at a fixed period and keeps giving the skill's buffs to
 * those found there. The last look decides who is buffed and struck, while a growing set of all
 * who were ever seen decides whose buffs are taken away at the end.
 */
#include <set>

#include "battle/battle_manager.h"
#include "battle/skills/pulse_action.h"
#include "buff_Entity.pb.h"
#include "heroes/hero_manager.h"
#include "skill_level_entity.pb.h"

namespace lordward {

// Holds those who come into a strip ahead of the caster, with buffs that end when it ends.
class ActionCowBlockSkill : public AheadAction {
  public:
    ActionCowBlockSkill() : AheadAction(FormType::RECTANGLE) {}

  private:
    void Begin() override {
        AheadAction::Begin();
        SetHurtTime(0);
        // Looks at once, so a hit before the first period is over already has its list.
        Look();
    }

    void Act(float deltaTime) override {
        constexpr float period = 0.3f;
        sinceLook_ += deltaTime;
        if (sinceLook_ < period) return;
        sinceLook_ = 0;
        Look();
        for (const BuffEntity* buff : Buffs()) {
            // There is no roll and no memory of earlier receivers here, unlike in SendBuffs:
            // whoever stays inside gets the buff anew every period.
            for (const std::string& gpid : BuffReceivers(*buff, inside_)) {
                BattleManager::Instance().bufferManager->AddBuff(gpid, attackAgent->gpid, buff->Id(),
                                                                 skillData);
            }
        }
    }

    std::vector<const BuffEntity*> Buffs() const {
        std::vector<const BuffEntity*> buffs;
        for (int id : skillData->BuffId()) buffs.push_back(HeroManager::Instance().GetBuffConfigById(id));
        // Ids without a row give null; they go here, so callers may use each pointer unchecked.
        std::erase(buffs, nullptr);
        return buffs;
    }

    void Look() {
        inside_ = Ahead();
        caught_.insert(inside_.begin(), inside_.end());
    }

    void Fire() override { FireEvent(inside_); }

    void SetEnd() override {
        AheadAction::SetEnd();
        for (const BuffEntity* buff : Buffs()) {
            // Covers those who have left the strip too, and removes by buff type, not by id.
            for (const std::string& gpid : caught_) {
                BattleManager::Instance().bufferManager->RemoveBuffByType(gpid, buff->Type());
            }
        }
    }

    Gpids inside_;
    std::set<std::string> caught_;
    float sinceLook_ = 0;
};
REGISTER_ACTION(ActionCowBlockSkill, SkillDamageType::COWBLOCK);

}  // namespace lordward
