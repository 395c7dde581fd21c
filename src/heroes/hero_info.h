// A hero that the player owns, or one that another player has lent him: what the server last told of him, and
// what can be done with him now. Attributes and battle power come from the server.
//
// A copy keeps the values of its moment; those who listen stay with the original.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/signal.h"
#include "ui/display/item_texts.h"

class BaseEntity_AddBattleProp;
class EquipEntity;
class HeroEntity;
class HeroFateEntity;
class HeroGradeEntity;
class HeroStarEntity;
class SkillLevelEntity;

namespace lordward {

struct EquipInfo;
class JsonValue;

struct ArtifactInfo;

struct HeroSkillInfo {
    HeroSkillInfo() = default;
    explicit HeroSkillInfo(const JsonValue& json);

    int skillID = 0;
    int skillLevel = 0;
    int artifactAddLevel = 0;
    int skillAwaken = 0;  // above 0: awakened

    int GetSkillRealLev() const { return skillLevel + artifactAddLevel; }
};

// Who wants to know of a hero's changes. Hearing of them doesn't change the hero.
struct HeroEvents {
    HeroEvents() = default;
    HeroEvents(const HeroEvents&) {}
    HeroEvents& operator=(const HeroEvents&) { return *this; }

    mutable Signal<int> onLevelChange, onStarLevelChange, onStarStepChange;
    mutable Signal<std::int64_t> onBattleSwordChange;
    mutable Signal<> onChange;
};

struct HeroInfo : HeroEvents {
    HeroInfo() = default;
    explicit HeroInfo(const JsonValue& json) { Init(json); }

    int heroId = 0;
    const HeroEntity* config = nullptr;
    bool isAssist = false;  // lent
    int level = 0;
    int starLevel = 0, starStep = -1;
    int grade = 0, gradeStep = -1;
    std::int64_t battleSword = 0;
    int awakenValue = 0;  // talents that can still be awakened
    bool isNew = false;   // not yet looked at

    std::vector<int> fates;                     // that are active
    std::map<std::string, int> heraldrys;       // by slot, "1" and on
    std::map<int, std::string> heroEquipInfos;  // ids of what is worn, by EquipPartType

    // Takes what the object tells; all else stays as it is.
    void Refresh(const JsonValue& json);

    const std::map<int, float>& GetHeroAttr() const { return heroAttrDict_; }
    // 0 for what the hero doesn't have.
    float GetAttrValue(int attribute) const;

    const std::map<int, HeroSkillInfo>& GetSkillMap() const { return skillMap_; }
    // With what its artifact adds, if asked for. 0 for a skill that the hero hasn't learnt.
    int GetSkillLevel(int skillId, bool isAddLevel) const;
    bool IsHeroSkillAwaken(int skillId) const;
    // The skill that the hero uses in place of another one.
    int GetExclusiveSkillId(int skillId) const;
    bool IsExclusiveSkill(int skillId) const;

    int MaxStarLevel() const;
    int MaxStarStep() const;
    const HeroStarEntity* GetStarConfig() const;

    bool IsFate(int fateId) const;
    // Whether the player owns the heroes that a fate asks for, as far developed as it asks.
    bool CanActivate(const HeroFateEntity& fate) const;

    int GetHeraldrys(int slot) const;
    // What the slots of the present grade and step ask for.
    std::vector<int> GetCurrGradeHeraldry() const;
    // Whether he has gone beyond the last step. His slots then show what that one asked for.
    bool HasAllRanks() const;
    bool HasNextRank() const;
    std::vector<int> GetShownHeraldry() const;

    // What he wears on a part (see EquipPartType); a better piece that nobody wears, or with the flag his
    // own if there is none; and the better ones of all parts, as far as he can carry them.
    EquipInfo* GetEquipInfoByPos(int part) const;
    EquipInfo* GetEquipByPartType(int part, bool isAddMyEquip) const;
    std::vector<EquipInfo*> GetBestEquipByPartTypesAll(bool isAddMyEquip, bool isTip) const;
    // His battle power once he has put these on, each in place of what he wears there.
    int PowerWith(const std::vector<EquipInfo*>& pieces) const;
    // The weight of equipment that he can carry, and what is left of it.
    int weightNegative() const;
    int disWeightNegative() const;
    // His talents have changed.
    void UpdateEquipInfo() const;

    // His talents for equipment: the rank from which he has each one.
    struct MasterTalent {
        int stage = 0;
        const SkillLevelEntity* row = nullptr;
    };
    std::vector<MasterTalent> GetMasterTalents() const;
    // The one for the kind of a material, learnt or not; and the learnt one that strengthens a piece.
    const SkillLevelEntity* GetMasterInfo(GameUtil::EquipMaterial material) const;
    const SkillLevelEntity* GetMasterSkill(const EquipEntity& piece) const;
    const BaseEntity_AddBattleProp* GetMasterOf(const EquipEntity& piece) const;
    bool IsMaster(GameUtil::EquipMaterial material) const { return masterList_.contains(material); }
    bool IsMasterStady(GameUtil::EquipMaterial material) const;
    // Whether the hero has learnt the equipment talent that a grade unlocks.
    bool IsLockGradSkill(int unlockGrade) const;

    // What he wears, or none; with a red dot when a better one lies idle, or when something can be done for
    // it.
    const ArtifactInfo* mArtifactInfo() const;
    bool isRedArtifact() const;
    bool IsShowRed() const;

    // What has a red dot.
    bool IsRed() const;
    bool HeroUpgrade() const;
    bool isRedStar() const;
    bool isRedEquip() const;
    bool IsEquipDevourNextLevel() const;
    bool IsRedGrade() const;
    bool IsRedFate() const;
    // A talent that a grade lists can be learnt, raised or awakened now.
    bool GetRedStatus(int skillId, int unlockSkillId, int listGrade) const;
    // What is missing for it can be found in a stage that is open; for one talent, and for any of them.
    bool GetMaybeUpStatus(int skillId, int unlockSkillId, int listGrade) const;
    bool IsGradeMaybeUp() const;

  private:
    void Init(const JsonValue& json);
    void InitSkillMap(const JsonValue& skills);
    void InitBattleProp(const JsonValue& list);
    bool CanInlay(int heraldryId) const;
    // The next level of a talent, if nothing but its cost stands before it.
    const SkillLevelEntity* NextStudy(int skillId, int unlockSkillId, int listGrade) const;
    using TalentStatus = bool (HeroInfo::*)(int skillId, int unlockSkillId, int listGrade) const;
    bool HasTalent(TalentStatus status) const;

    std::map<int, float> heroAttrDict_;  // by BaseEntity::AttributeType
    std::map<int, HeroSkillInfo> skillMap_;
    std::map<GameUtil::EquipMaterial, const BaseEntity_AddBattleProp*> masterList_;
};

}  // namespace lordward
