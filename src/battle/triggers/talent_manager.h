// The talents of the heroes on the field. A hero's controller tells of each event that its talent waits for;
// the talent counts them, and then strengthens the hero's next attack or gives it the talent's buffs.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/core/boxed.h"
#include "engine/core/object.h"

class SkillLevelEntity;

namespace lordward {

class Agents;

class TalentBase {
  public:
    TalentBase(Agents& hero, const SkillLevelEntity& skill) : heroAgent(&hero), talentSkill(skill) {}
    virtual ~TalentBase() = default;
    // One event.
    virtual void Tick() = 0;

  protected:
    float Value(int place) const;
    void GiveBuffs() const;

    Ref<Agents> heroAgent;
    const SkillLevelEntity& talentSkill;
};

class TalentManager : public Object {
  public:
    // Hears ON_TALENT_UPDATE until it is cleared.
    void Init();
    void Clear();

    void SetTalent(const std::string& heroGpid, const SkillLevelEntity& talentSkill);

  private:
    void UpdateTalent(const Params& params);
    // None for a condition that no talent has.
    static std::unique_ptr<TalentBase> CreatTalent(Agents& hero, const SkillLevelEntity& skill);

    std::map<std::string, std::unique_ptr<TalentBase>> heroTalents_;
};

}  // namespace lordward
