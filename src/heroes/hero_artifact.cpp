// The effects of the artifact that a hero wears.
#include <algorithm>

#include "hero_entity.pb.h"
#include "heroes/hero_info.h"
#include "powers/artifacts/artifact_manager.h"

namespace lordward {

const ArtifactInfo* HeroInfo::mArtifactInfo() const {
    return ArtifactManager::Instance().GetArtifactByHeroId(heroId);
}

bool HeroInfo::isRedArtifact() const {
    const ArtifactManager& artifacts = ArtifactManager::Instance();
    if (mArtifactInfo()) return artifacts.GetArtifactHasBetter(heroId);
    return std::ranges::any_of(artifacts.GetArtifactIdleList(true),
                               [this](const ArtifactInfo* idle) { return idle->FitsHero(heroId); });
}

bool HeroInfo::IsShowRed() const {
    const ArtifactInfo* artifact = mArtifactInfo();
    return artifact && artifact->IsArtifactShowRed();
}

// The skills of an artifact that was made for the hero replace the hero's own, once the artifact has the
// level for them. Without the artifact, the hero has its own skills again.
int HeroInfo::GetExclusiveSkillId(int skillId) const {
    if (!config) return skillId;
    const ArtifactInfo* artifact = mArtifactInfo();
    if (artifact && artifact->isExclusive()) {
        const auto place = std::ranges::find(config->SkillIds(), skillId) - config->SkillIds().begin();
        if (place == config->SkillIds().size()) return skillId;
        const auto* own = artifact->GetExclusiveSkill(static_cast<int>(place));
        return own && artifact->level >= own->level && skillMap_.contains(own->skillId) ? own->skillId
                                                                                        : skillId;
    }
    const auto& ofArtifact = config->ArtifactSkillIds();
    const auto place = std::ranges::find(ofArtifact, skillId) - ofArtifact.begin();
    return place < ofArtifact.size() && place < config->SkillIds().size()
               ? config->SkillIds()[static_cast<int>(place)]
               : skillId;
}

}  // namespace lordward
