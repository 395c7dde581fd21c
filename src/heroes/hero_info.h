// A hero that the player owns, or that another player has lent: its data as the server last sent them, and
// what can be improved now. Attributes and battle power come from the server.
//
// A copy keeps the values of its moment; listeners stay with the original.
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

// The listeners to a hero's changes. They can be added to a constant hero.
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
    bool isAssist = false;  // lent by another player
    int level = 0;
    int starLevel = 0, starStep = -1;
    int grade = 0, gradeStep = -1;
    std::int64_t battleSword = 0;
    int awakenValue = 0;  // how many talents can still be awakened
    bool isNew = false;   // the player hasn't looked at the hero yet

    std::vector<int> fates;                     // the active fates
    std::map<std::string, int> heraldrys;       // by slot, from "1" on
    std::map<int, std::string> heroEquipInfos;  // ids of the worn pieces, by EquipPartType

    // Takes the values in the JSON object; all others stay.
    void Refresh(const JsonValue& json);

    const std::map<int, float>& GetHeroAttr() const { return heroAttrDict_; }
    // 0 for an attribute that the hero doesn't have.
    float GetAttrValue(int attribute) const;

    const std::map<int, HeroSkillInfo>& GetSkillMap() const { return skillMap_; }
    // The level of a skill; with isAddLevel, also the levels that the hero's artifact adds. 0 for a skill
    // that the hero hasn't learnt.
    int GetSkillLevel(int skillId, bool isAddLevel) const;
    bool IsHeroSkillAwaken(int skillId) const;
    // The skill that the hero uses in place of another one.
    int GetExclusiveSkillId(int skillId) const;
    bool IsExclusiveSkill(int skillId) const;

    int MaxStarLevel() const;
    int MaxStarStep() const;
    const HeroStarEntity* GetStarConfig() const;

    bool IsFate(int fateId) const;
    // Whether the player owns the heroes that a fate asks for, and has developed them far enough.
    bool CanActivate(const HeroFateEntity& fate) const;

    int GetHeraldrys(int slot) const;
    // The heraldries for the slots of the present grade and step.
    std::vector<int> GetCurrGradeHeraldry() const;
    // Whether the hero has gone beyond the last step. Its slots then show the heraldries of that step.
    bool HasAllRanks() const;
    bool HasNextRank() const;
    std::vector<int> GetShownHeraldry() const;

    // In turn: the piece that the hero wears on a part (see EquipPartType); a better piece that no hero wears
    // or, with isAddMyEquip, the worn piece if there is no better one; and the better pieces for all parts,
    // as far as the hero can carry them.
    EquipInfo* GetEquipInfoByPos(int part) const;
    EquipInfo* GetEquipByPartType(int part, bool isAddMyEquip) const;
    std::vector<EquipInfo*> GetBestEquipByPartTypesAll(bool isAddMyEquip, bool isTip) const;
    // The hero's battle power if it wore these pieces in place of those on the same parts.
    int PowerWith(const std::vector<EquipInfo*>& pieces) const;
    // The weight of equipment that the hero can carry, and what is left of it.
    int weightNegative() const;
    int disWeightNegative() const;
    // Call this when the hero's talents have changed.
    void UpdateEquipInfo() const;

    // The hero's talents for equipment, each with the rank that brings it.
    struct MasterTalent {
        int stage = 0;
        const SkillLevelEntity* row = nullptr;
    };
    std::vector<MasterTalent> GetMasterTalents() const;
    // The talent for a material, learnt or not; and the learnt talent that strengthens a piece, and its
    // bonus.
    const SkillLevelEntity* GetMasterInfo(GameUtil::EquipMaterial material) const;
    const SkillLevelEntity* GetMasterSkill(const EquipEntity& piece) const;
    const BaseEntity_AddBattleProp* GetMasterOf(const EquipEntity& piece) const;
    bool IsMaster(GameUtil::EquipMaterial material) const { return masterList_.contains(material); }
    bool IsMasterStady(GameUtil::EquipMaterial material) const;
    // Whether the hero has learnt the equipment talent that a grade unlocks.
    bool IsLockGradSkill(int unlockGrade) const;

    // The artifact that the hero wears, or none. It has a red dot when a better one is free, or when it can
    // be improved.
    const ArtifactInfo* mArtifactInfo() const;
    bool isRedArtifact() const;
    bool IsShowRed() const;

    // Reasons for a red dot on the hero.
    bool IsRed() const;
    bool HeroUpgrade() const;
    bool isRedStar() const;
    bool isRedEquip() const;
    bool IsEquipDevourNextLevel() const;
    bool IsRedGrade() const;
    bool IsRedFate() const;
    // Whether a talent that a grade lists can be learnt, raised or awakened now.
    bool GetRedStatus(int skillId, int unlockSkillId, int listGrade) const;
    // Whether the items that are missing for a talent can be found in an open stage; for one talent, and for
    // any of them.
    bool GetMaybeUpStatus(int skillId, int unlockSkillId, int listGrade) const;
    bool IsGradeMaybeUp() const;

  private:
    void Init(const JsonValue& json);
    void InitSkillMap(const JsonValue& skills);
    void InitBattleProp(const JsonValue& list);
    bool CanInlay(int heraldryId) const;
    // The next level of a talent, if only its cost is still missing.
    const SkillLevelEntity* NextStudy(int skillId, int unlockSkillId, int listGrade) const;
    using TalentStatus = bool (HeroInfo::*)(int skillId, int unlockSkillId, int listGrade) const;
    bool HasTalent(TalentStatus status) const;

    std::map<int, float> heroAttrDict_;  // by BaseEntity::AttributeType
    std::map<int, HeroSkillInfo> skillMap_;
    std::map<GameUtil::EquipMaterial, const BaseEntity_AddBattleProp*> masterList_;
};

}  // namespace lordward
