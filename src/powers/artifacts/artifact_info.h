// An artifact that the player owns, as the server last told of it. A hero can wear one.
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

// A talent: an attribute, or a raised skill. It wakes at a level of its artifact.
struct ArtifactTalenInfo {
    ArtifactTalenInfo(int talentId, bool isActivate, int place);

    int talentId = 0;
    bool isActivate = false;
    int unLockLevel = 0;
    const BaseEntity_AddBattleProp* prop = nullptr;
    std::string skillType;  // which skills it raises

    // In green once it is awake; before that with the level that wakes it.
    std::string GetAttrName(int curLevel) const;
};

struct ArtifactInfo : ItemBase {
    using SkillInfo = HeroArtifacExclusiveSkillInfo;

    std::string uuId;
    int grade = 0;
    int heroId = 0;  // who wears it, or 0
    int level = 0;
    int maxLevel = 0;  // 0: there is none
    int starLevel = 0;
    // Its rows; none for what the tables lack.
    const ArtifactEntity* a_config = nullptr;
    const ArtifactLevelEntity* lv_config = nullptr;
    const ArtifactQualityEntity* q_config = nullptr;
    const ArtifactGradeEntity* g_config = nullptr;
    const ArtifactStarEntity* s_config = nullptr;
    std::vector<ArtifactTalenInfo> talentList;
    std::vector<ArtifactTalenInfo> tempTalentsList;  // drawn anew, and neither kept nor discarded yet
    BattlePropList curAttrList;

    void SetInfo(const JsonValue& json);

    int GetQuality() const override;
    int GetBagType() const override;
    std::string GetUuid() const override { return uuId; }
    int GetUserId() const override { return heroId; }

    // Only one hero can wear it.
    bool isExclusive() const { return GetExclusiveHero() > 0; }
    int GetExclusiveHero() const;
    bool FitsHero(int id) const { return !isExclusive() || GetExclusiveHero() == id; }
    const std::vector<SkillInfo>& GetExclusiveSkill() const;
    const SkillInfo* GetExclusiveSkill(int sort) const;

    const ArtifactLevelEntity* GetNextConfig() const;
    int GetNextLevel() const;
    bool IsMaxLevel() const { return maxLevel >= 1 && level >= maxLevel; }
    // No break-through can lift the limit any further.
    bool IsMaxLevelFull() const;
    int GetStrengthSuccessRate() const;  // in per cent

    // At another level, as far as the limit lets it get there.
    BattlePropList GetAttrListWithLevel(int level) const;
    BattlePropList GetNextAttrList() const { return GetAttrListWithLevel(level + 1); }

    // What the next levels bring, and what a level has just brought; none for nothing.
    const ArtifactTalenInfo* GetNextUnlockAttr() const;
    const ArtifactTalenInfo* GetUnlockAttrByLevel(int level) const;
    const SkillInfo* GetNextUnlockExclusiveSkill() const;
    const SkillInfo* GetUnlockExclusiveSkill(int level) const;

    int GetNextQualityId() const;  // 0 for none
    bool IsMaxQuality() const { return GetNextQualityId() < 1; }
    bool IsLimiQuality() const;  // too good to be merged
    int GetArtifactSynthesisMaxCount() const;

    // What strengthening costs now, and what decomposing would bring: items and how many.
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
