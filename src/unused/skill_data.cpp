/*
 * Fills a SkillData from a JSON object, one key per member, each key spelled exactly like its
 * member.
 */
#include "unused/skill_data.h"

#include "foundation/json_value.h"

namespace lordward {

// The kinds stay plain ints: a skillDisType of 2 is kept as 2, which equals
// SkillDisType::LONGCOMBAT. Members are initialised in the order of the header, so keep both lists
// in step.
SkillData::SkillData(const JsonValue& json)
    : skillId(json.Get("skillId").GetInt()),
      skillName(json.Get("skillName").ToString()),
      skillEffectName(json.Get("skillEffectName").ToString()),
      beEffectName(json.Get("beEffectName").ToString()),
      skillLv(json.Get("skillLv").GetInt()),
      cdTime(json.Get("cdTime").GetFloat()),
      liveTime(json.Get("liveTime").GetFloat()),
      attackWaitTime(json.Get("attackWaitTime").GetFloat()),
      skillDisType(json.Get("skillDisType").GetInt()),
      skillHurt(json.Get("skillHurt").GetInt()),
      skillType(json.Get("skillType").GetInt()),
      skillAttackType(json.Get("skillAttackType").GetInt()),
      skillAttackRange(json.Get("skillAttackRange").GetInt()),
      skillDamageType(json.Get("skillDamageType").GetInt()),
      damageRange(json.Get("damageRange").GetFloat()) {}

}  // namespace lordward
