// The reasons for a hero's red dots: something can be improved, and the player can pay for it.
#include <algorithm>

#include "heraldry_entity.pb.h"
#include "hero_entity.pb.h"
#include "hero_fate_entity.pb.h"
#include "hero_grade_entity.pb.h"
#include "hero_star_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "items/knapsack_manager.h"
#include "player/player_info.h"
#include "skill_level_entity.pb.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

namespace {

// Talents of this grade and above depend on the function FourTalentOpen, those below it on Talent.
constexpr int fourthTalentGrade = 4;

HeroManager& Heroes() { return HeroManager::Instance(); }
bool CanPay(const CostList& costs) { return KnapsackManager::Instance().IsCostEnough(costs, false); }
bool IsOpen(int function) { return GotoFucManager::Instance().IsLevelFull(function, false); }

}  // namespace

// One reason is enough, and the checks stop at the first that holds. The two artifact reasons
// count only once the artifact function is open.
bool HeroInfo::IsRed() const {
    return HeroUpgrade() || isRedStar() || isRedEquip() || IsRedGrade() || IsRedFate() ||
           IsEquipDevourNextLevel() || (IsOpen(WndType::Artifact) && (isRedArtifact() || IsShowRed()));
}

// The costs are read from the row of the next level. A hero of level 29 needs a player of level 30
// or more, and a hero at the end of the table has no next row and gets no dot.
bool HeroInfo::HeroUpgrade() const {
    const CostList* costs = Heroes().GetHeroLevelCostByLevel(level + 1);
    return level < PlayerInfo::Instance().Level && costs && CanPay(*costs);
}

bool HeroInfo::isRedStar() const {
    const HeroStarEntity* row = GetStarConfig();
    return IsOpen(WndType::HeroUpStar) && starLevel < MaxStarLevel() && row && config &&
           KnapsackManager::Instance().IsItemEnough(config->DebrisId(), row->CostDebrisCount());
}

bool HeroInfo::CanInlay(int heraldryId) const {
    return KnapsackManager::Instance().IsItemEnough(heraldryId, 1) ||
           Heroes().IsHeraldryCostInfoEnough(heraldryId);
}

// Looks for a rank that can be reached with all slots filled, then for an empty slot that can be
// filled, and last for a talent to study or awaken.
bool HeroInfo::IsRedGrade() const {
    constexpr std::size_t slots = 4;
    if (!IsOpen(WndType::Talent)) return false;
    if (heraldrys.size() >= slots && HasNextRank()) return true;
    int slot = 0;
    for (int heraldryId : GetCurrGradeHeraldry()) {
        // Slots are numbered from 1 in the order of the list. The counter must move on for filled
        // slots too, or later heraldries would be checked against the wrong slot.
        if (GetHeraldrys(++slot) < 1 && CanInlay(heraldryId)) return true;
    }
    return HasTalent(&HeroInfo::GetRedStatus);
}

bool HeroInfo::IsGradeMaybeUp() const {
    return IsOpen(WndType::Talent) && HasTalent(&HeroInfo::GetMaybeUpStatus);
}

// Asks the given status function about each talent up to the hero's grade. The talents are read
// from the row of step 0 of each grade.
bool HeroInfo::HasTalent(TalentStatus status) const {
    for (int listGrade = 1; listGrade <= grade; ++listGrade) {
        // Later grades need the same function, so the search can end here instead of skipping one
        // grade.
        if (listGrade >= fourthTalentGrade && !IsOpen(WndType::FourTalentOpen)) return false;
        const HeroGradeEntity* row = Heroes().GetHeroGradeConfigByHeroId(heroId, listGrade, 0);
        if (!row) continue;
        for (int talent : row->TalentSkills()) {
            if ((this->*status)(talent, row->UnlockSkillId(), listGrade)) return true;
        }
    }
    return false;
}

bool HeroInfo::GetRedStatus(int skillId, int unlockSkillId, int listGrade) const {
    const bool isTop =
        GetSkillLevel(skillId, false) >= SkillManager::Instance().GetSkillMaxLevelById(skillId);
    // Awakening is tested apart from the costs, because a skill at its top level needs only some
    // awakenValue for the dot.
    if (isTop && !IsHeroSkillAwaken(skillId) && awakenValue > 0) return true;
    const SkillLevelEntity* next = NextStudy(skillId, unlockSkillId, listGrade);
    return next && CanPay(next->CostInfo());
}

// The counterpart of GetRedStatus: the next level could be studied but the bag can't pay for it,
// and a way to get the items is open.
bool HeroInfo::GetMaybeUpStatus(int skillId, int unlockSkillId, int listGrade) const {
    const SkillLevelEntity* next = NextStudy(skillId, unlockSkillId, listGrade);
    return next && !CanPay(next->CostInfo()) &&
           KnapsackManager::Instance().IsOpenGetGetPath(next->CostInfo(), true);
}

const SkillLevelEntity* HeroInfo::NextStudy(int skillId, int unlockSkillId, int listGrade) const {
    const int function = listGrade < fourthTalentGrade ? WndType::Talent : WndType::FourTalentOpen;
    // A talent can be studied only when the hero is past its grade: those of grade 3 need a hero
    // of grade 4.
    if (!IsOpen(function) || grade <= listGrade) return nullptr;
    const SkillManager::Levels rows =
        SkillManager::Instance().GetSkillLevelConfigById(skillId, listGrade, unlockSkillId);
    const int learnt = GetSkillLevel(skillId, false);
    const auto next = rows.upper_bound(learnt);
    // Levels can't be skipped. With 2 learnt and rows for 1, 2 and 4, the next row is 4, which is
    // more than 3, so there is none.
    if (next == rows.end() || next->first > learnt + 1) return nullptr;
    return PlayerInfo::Instance().Level >= next->second->UnlockLevel() ? next->second : nullptr;
}

bool HeroInfo::IsRedFate() const {
    const auto* rows = Heroes().GetHeroFateConfigByHeroId(heroId);
    // A fate without conditions never raises a dot, whatever CanActivate says.
    return rows && std::ranges::any_of(*rows, [&](const auto& entry) {
               const HeroFateEntity& fate = *entry.second;
               return !fate.Condition().empty() && CanActivate(fate);
           });
}

}  // namespace lordward
