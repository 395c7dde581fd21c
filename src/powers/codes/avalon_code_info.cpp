/*
 * Reads the state of one code from the server's JSON and answers how far its attributes and skills
 * are raised. The lookups turn an absent entry into notActive, so callers can add 1 to get the
 * next star. GetTotalProp joins the stars with the table rows of AvalonCodeMgr, so the tables must
 * be loaded before it is called.
 */
#include "powers/codes/avalon_code_info.h"

#include "avalon_code_attr_entity.pb.h"
#include "avalon_code_skill_entity.pb.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "powers/codes/avalon_code_mgr.h"

namespace lordward {

AvalonCodeInfo::AvalonCodeInfo(const JsonValue& json)
    : id(json.Get("id").GetInt()),
      resetCdTime(json.Get("resetCdTime").GetLong()),
      codePoint(json.Get("codePoint").GetInt()) {
    for (const JsonValue& skill : json.Get("skillInfo").GetElements()) {
        // Keyed by skill, so if an id came twice, the later entry would win.
        skills[skill.Get("skillId").GetInt()] = {skill.Get("star").GetInt(),
                                                 skill.Get("resetCdTime").GetLong()};
    }
    for (const JsonValue& attribute : json.Get("activatedAttrs").GetElements()) {
        activatedAttrs[attribute.Get("id").GetInt()] = attribute.Get("star").GetInt();
    }
}

const AvalonCodeSkillInfo* AvalonCodeInfo::GetSkillInfo(int skillId) const { return Find(skills, skillId); }

int AvalonCodeInfo::SkillStar(int skillId) const {
    const AvalonCodeSkillInfo* skill = GetSkillInfo(skillId);
    return skill ? skill->star : notActive;
}

int AvalonCodeInfo::AttrStar(int attrId) const {
    const int* star = Find(activatedAttrs, attrId);
    return star ? *star : notActive;
}

void AvalonCodeInfo::GetTotalProp(AttributeSum& sum) const {
    const AvalonCodeMgr& codes = AvalonCodeMgr::Instance();
    // Only the row of the present star counts, not those below it: an attribute at star 3 adds row
    // 3 alone. A star without a row adds nothing.
    for (const auto& [attrId, star] : activatedAttrs) {
        if (const auto* row = codes.GetAttrEntity(attrId, star)) sum.Add(row->AddBattleProp());
    }
    for (const auto& [skillId, skill] : skills) {
        if (const auto* row = codes.GetSkillEntity(skillId, skill.star)) sum.Add(row->AddBattleProp());
    }
}

}  // namespace lordward
