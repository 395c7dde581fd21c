// An artifact that the player owns, as the server last described it. A hero can wear one artifact.
//
// An update changes the object itself: panels that keep it see its new values.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/value_lists.h"
#include "heroes/hero_manager.h"
#include "items/item_base.h"
#include "tables/combat/artifact_values.h"
#include "ui/items/reward.h"

class ArtifactTalentEntity;
class ItemEntity;

namespace lordward {

// A talent: an attribute, or a raised skill. A talent awakes at a level of its artifact.
struct ArtifactTalenInfo {
    ArtifactTalenInfo(int talentId, bool isActivate, int place);

    int talentId = 0;
    bool isActivate = false;
    int unLockLevel = 0;
    const BaseEntity_AddBattleProp* prop = nullptr;
    std::string skillType;  // the skills that the talent raises

    // The talent's text: green once it is awake, before that with the level at which it awakes.
    std::string GetAttrName(int curLevel) const;
};

struct ArtifactInfo : ItemBase {
    using SkillInfo = HeroArtifacExclusiveSkillInfo;

    std::string uuId;
    int grade = 0;
    int heroId = 0;  // the hero who wears the artifact, or 0
    int level = 0;
    int maxLevel = 0;  // 0: no highest level
    int starLevel = 0;
    // The artifact's table rows; none for rows that the tables lack.
    const ArtifactEntity* a_config = nullptr;
    const ArtifactLevelEntity* lv_config = nullptr;
    const ArtifactQualityEntity* q_config = nullptr;
    const ArtifactGradeEntity* g_config = nullptr;
    const ArtifactStarEntity* s_config = nullptr;
    std::vector<ArtifactTalenInfo> talentList;
    // Newly drawn talents, which the player has neither kept nor discarded yet.
    std::vector<ArtifactTalenInfo> tempTalentsList;
    BattlePropList curAttrList;

    void SetInfo(const JsonValue& json);

    int GetQuality() const override;
    int GetBagType() const override;
    std::string GetUuid() const override { return uuId; }
    int GetUserId() const override { return heroId; }

    // Whether only one hero can wear the artifact.
    bool isExclusive() const { return GetExclusiveHero() > 0; }
    int GetExclusiveHero() const;
    bool FitsHero(int id) const { return !isExclusive() || GetExclusiveHero() == id; }
    const std::vector<SkillInfo>& GetExclusiveSkill() const;
    const SkillInfo* GetExclusiveSkill(int sort) const;

    const ArtifactLevelEntity* GetNextConfig() const;
    int GetNextLevel() const;
    bool IsMaxLevel() const { return maxLevel >= 1 && level >= maxLevel; }
    // Whether no break-through can raise the highest level any further.
    bool IsMaxLevelFull() const;
    int GetStrengthSuccessRate() const;  // in per cent

    // The attributes at another level, which is limited by the artifact's highest one.
    BattlePropList GetAttrListWithLevel(int level) const;
    BattlePropList GetNextAttrList() const { return GetAttrListWithLevel(level + 1); }

    // The next talent to awake, and the one that a level has just awakened; none if there is none.
    const ArtifactTalenInfo* GetNextUnlockAttr() const;
    const ArtifactTalenInfo* GetUnlockAttrByLevel(int level) const;
    const SkillInfo* GetNextUnlockExclusiveSkill() const;
    const SkillInfo* GetUnlockExclusiveSkill(int level) const;

    int GetNextQualityId() const;  // 0: there is none
    bool IsMaxQuality() const { return GetNextQualityId() < 1; }
    bool IsLimiQuality() const;  // the quality is too high for merging
    int GetArtifactSynthesisMaxCount() const;

    // The present cost of strengthening, and the items that decomposing would give back.
    std::vector<Reward> GetStrengthCost() const;
    std::map<int, int> GetTotalStarCostInfoByArtifactInfo() const;

    bool CanHaveStars() const { return s_config && isExclusive(); }
    bool IsStarOpen() const;
    const ArtifactStarEntity* GetNextStar() const;

    bool IsArtifactChange() const;
    bool IsArtifactStrength() const;
    bool IsArtifactStar() const;
    bool IsArtifactShowRed() const;

    std::string GetName() const;
    std::string GetQualityNameAndLevel(bool showMaxLevel) const;
    std::string GetGradeText() const;
    std::string GetEquipStatus() const;
    std::string GetGetExclusiveHeroName(bool showExclusive) const;
};

}  // namespace lordward
