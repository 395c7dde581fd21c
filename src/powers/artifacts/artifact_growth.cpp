#include "powers/artifacts/artifact_growth.h"

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "powers/artifacts/artifact_info.h"

namespace lordward {

void ShowArtifactGrowth(const char* titleKey, const ArtifactInfo& old, const ArtifactInfo& now) {
    const ArtifactInfo::SkillInfo* skill =
        now.level > old.level ? now.GetUnlockExclusiveSkill(now.level) : nullptr;
    if (skill && now.heroId == now.GetExclusiveHero()) {
        GrowShowTipsCtr::CreateBySkillUnlock(skill->skillId);
        return;
    }
    std::vector<AttributeChange> changes;
    for (int i = 0; i < now.curAttrList.size(); ++i) {
        const float before = i < old.curAttrList.size() ? old.curAttrList[i].Value() : 0;
        changes.push_back({now.curAttrList[i].Attr(), now.curAttrList[i].Value() - before});
    }
    const ArtifactTalenInfo* talent = now.level > old.level ? now.GetUnlockAttrByLevel(now.level) : nullptr;
    if (talent && talent->prop) changes.push_back({talent->prop->Attr(), talent->prop->Value()});
    GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText(titleKey), changes);
}

}  // namespace lordward
