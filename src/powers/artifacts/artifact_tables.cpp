// The tables of artifacts, and questions that combine them with the player's artifacts.
#include <algorithm>
#include <cmath>

#include "artifact_amulet_entity.pb.h"
#include "artifact_talent_entity.pb.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "items/knapsack_manager.h"
#include "powers/artifacts/artifact_manager.h"

namespace lordward {

namespace {

// Looks at each key, so the result doesn't depend on the order of the rows. An empty table gives
// 0.
template <class Rows>
int HighestOf(const Rows& rows) {
    int highest = 0;
    for (const auto& [key, row] : rows) highest = std::max(highest, key);
    return highest;
}

}  // namespace

const ArtifactEntity* ArtifactManager::GetArtifactConfig(int id) const { return artifacts_.Get(id); }
const ArtifactGradeEntity* ArtifactManager::GetArtifactGradeConfig(int grade) const {
    return grades_.Get(grade);
}
const ArtifactLevelEntity* ArtifactManager::GetArtifactLevelConfig(int level) const {
    return levels_.Get(level);
}
const ArtifactQualityEntity* ArtifactManager::GetArtifactQualityConfig(int quality) const {
    return qualities_.Get(quality);
}
const ArtifactTalentEntity* ArtifactManager::GetArtifactTalentConfig(int talent) const {
    return talents_.Get(talent);
}

// The amulets are kept as a plain list, so this searches them one by one. An item that isn't an
// amulet gives null.
const ArtifactAmuletEntity* ArtifactManager::GetArtifactAmulet(int itemId) const {
    const auto amulet = std::ranges::find(amulets_, itemId, &ArtifactAmuletEntity::Id);
    return amulet == amulets_.end() ? nullptr : *amulet;
}

const ArtifactStarEntity* ArtifactManager::GetArtifactStarEntity(int id, int star) const {
    // Looks the artifact up without adding an empty entry for an unknown id. Null means that
    // either the artifact or the star has no row.
    const Stars* stars = Find(stars_, id);
    return stars ? stars->Get(star) : nullptr;
}

std::vector<const ArtifactStarEntity*> ArtifactManager::GetArtifactStarActiveList(int id) const {
    std::vector<const ArtifactStarEntity*> list;
    if (const Stars* stars = Find(stars_, id)) {
        for (const auto& [star, row] : *stars) {
            // Stars without an extra property are left out, so a position in the result is not a
            // star number.
            if (!row->ExtraBattleProp().empty()) list.push_back(row);
        }
    }
    return list;
}

int ArtifactManager::maxLevel() const { return HighestOf(levels_); }
int ArtifactManager::MaxGrade() const { return HighestOf(grades_); }

int ArtifactManager::GetUnlockLevel(int place) const {
    // Places count from 0. A negative place becomes a huge unsigned number and fails the range
    // check, so it gives 0 like a place past the end. With unlock levels 5 and 10, place 1 gives
    // 10 and place 2 gives 0.
    const auto index = static_cast<std::size_t>(place);
    return index < unlockLevels_.size() ? unlockLevels_[index] : 0;
}

bool ArtifactManager::IsCostInfoEnough(int id) const {
    const ArtifactEntity* row = GetArtifactConfig(id);
    // An artifact without a listed cost can't be made, so an empty cost counts as not enough
    // rather than as free.
    return row && !row->CostInfo().empty() &&
           KnapsackManager::Instance().IsCostEnough(row->CostInfo(), false);
}

std::pair<int, int> ArtifactManager::GetGradeCost(const ArtifactInfo& artifact) const {
    // A count of 0 means that there is no price to pay; IsShowRed relies on this and shows no red
    // point then.
    if (!artifact.a_config || artifact.a_config->CostInfo().empty()) return {0, 0};
    const auto& cost = artifact.a_config->CostInfo()[0];
    const float amount = GlobalConfig::Instance().artifactGradeForgeRate * static_cast<float>(cost.Num());
    // Just the first entry of the cost counts, scaled by a global rate and rounded up: with a rate
    // of 0.5 and 3 fragments, 1.5 becomes 2.
    return {cost.Type(), static_cast<int>(std::ceil(amount))};
}

ArtifactManager::Amulets ArtifactManager::GetArtifactAmuleByType(int amuletType, int level) const {
    const auto works = [&](const ArtifactAmuletEntity& amulet) {
        switch (amuletType) {
            case ArtifactAmuletType::StrengthLev:
                // An amulet that leads to the present level or a lower one would bring nothing, so
                // it is left out.
                return level < amulet.UpLevel();
            case ArtifactAmuletType::StrengthRand:
                // The lower bound belongs to the range and the upper one doesn't: with 5 and 10,
                // levels 5 to 9 fit.
                return amulet.LevelMin() <= level && level < amulet.LevelMax();
            case ArtifactAmuletType::StrengthMin:
                // Here LevelMin is the highest level at which the amulet still works: with 8,
                // level 8 fits and level 9 doesn't.
                return amulet.LevelMin() >= level;
            default:
                return false;
        }
    };
    Amulets list;
    std::ranges::copy_if(amulets_, std::back_inserter(list), [&](const ArtifactAmuletEntity* amulet) {
        // The type is compared first, because works reads the fields by the meaning they have for
        // the requested type.
        return amulet->Type() == amuletType && works(*amulet) &&
               KnapsackManager::Instance().IsItemEnough(amulet->Id(), 1);
    });
    // The strength is the target level for the first type and LevelMin for the others. Equal
    // amulets keep the order of the table.
    std::ranges::stable_sort(list, std::greater(), [&](const ArtifactAmuletEntity* amulet) {
        return amuletType == ArtifactAmuletType::StrengthLev ? amulet->UpLevel() : amulet->LevelMin();
    });
    return list;
}

// Says whether the player could do something on a page now. Strength and Change fall under the
// default here, as the window asks the artifact about them.
bool ArtifactManager::IsShowRed(ArtifactTab page, const ArtifactInfo& artifact) const {
    switch (page) {
        case ArtifactTab::StrengthLev:
            return !artifact.IsMaxLevel() &&
                   !GetArtifactAmuleByType(ArtifactAmuletType::StrengthLev, artifact.level).empty();
        case ArtifactTab::StrengthRand:
            return !artifact.IsMaxLevel() &&
                   !GetArtifactAmuleByType(ArtifactAmuletType::StrengthRand, artifact.level).empty();
        case ArtifactTab::Grade: {
            const auto [item, count] = GetGradeCost(artifact);
            // The check of count keeps an artifact without a price from passing, and the one of
            // grade stops at the highest row of the table.
            return artifact.isExclusive() && artifact.grade < MaxGrade() && count > 0 &&
                   KnapsackManager::Instance().IsItemEnough(item, count);
        }
        case ArtifactTab::Star:
            return artifact.IsArtifactStar();
        default:
            return false;
    }
}

}  // namespace lordward
