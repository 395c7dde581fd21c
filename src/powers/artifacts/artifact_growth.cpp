/*
 * Compares two states of one artifact and shows what was gained in a single notice. Since
 * ArtifactInfo::SetInfo overwrites an artifact in place, the caller has to copy the old state
 * before the update arrives.
 */
#include "powers/artifacts/artifact_growth.h"

#include "artifact_star_entity.pb.h"
#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "powers/artifacts/artifact_info.h"

namespace lordward {

// An amulet raises the artifact by several levels at once, and each level may awaken a talent.
void ShowArtifactGrowth(const char* titleKey, const ArtifactInfo& old, const ArtifactInfo& now) {
    std::vector<AttributeChange> changes;
    GrowShowTipsCtr::Lines raisedSkills;
    for (int i = 0; i < now.curAttrList.size(); ++i) {
        // Attributes are paired by position. One that the old state lacks counts from 0; one that
        // went from 120 to 150 is shown as 30.
        const float before = i < old.curAttrList.size() ? old.curAttrList[i].Value() : 0;
        changes.push_back({now.curAttrList[i].Attr(), now.curAttrList[i].Value() - before});
    }
    // Going from level 4 to 7 checks 5, 6 and 7; an unchanged level checks none.
    for (int level = old.level + 1; level <= now.level; ++level) {
        const ArtifactInfo::SkillInfo* skill = now.GetUnlockExclusiveSkill(level);
        if (skill && now.heroId == now.GetExclusiveHero()) {
            // The notice of a new skill takes the place of the attribute notice, so the function
            // ends here.
            GrowShowTipsCtr::CreateBySkillUnlock(skill->skillId);
            return;
        }
        const ArtifactTalenInfo* talent = now.GetUnlockAttrByLevel(level);
        if (!talent) continue;
        if (talent->prop) {
            changes.push_back({talent->prop->Attr(), talent->prop->Value()});
        } else {
            raisedSkills.emplace_back(talent->skillType, "+1");
        }
    }
    if (now.starLevel > old.starLevel && now.s_config) {
        for (const auto& bonus : now.s_config->ExtraBattleProp())
            changes.push_back({bonus.Attr(), bonus.Value()});
    }
    GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText(titleKey), changes, raisedSkills);
}

}  // namespace lordward
