// A code as the server describes it: how far its attributes and skills have been raised.
#pragma once

#include <cstdint>
#include <map>

namespace lordward {

class AttributeSum;
class JsonValue;

struct AvalonCodeSkillInfo {
    int star = 0;
    std::int64_t resetCdTime = 0;  // until then the code can't be reset again
};

struct AvalonCodeInfo {
    // The star of an attribute or skill that isn't activated; star 0 is its activation.
    static constexpr int notActive = -1;

    AvalonCodeInfo() = default;
    explicit AvalonCodeInfo(const JsonValue& json);

    int id = 0;
    std::map<int, AvalonCodeSkillInfo> skills;  // by skill
    std::map<int, int> activatedAttrs;          // stars by attribute
    std::int64_t resetCdTime = 0;
    int codePoint = 0;

    const AvalonCodeSkillInfo* GetSkillInfo(int skillId) const;
    int SkillStar(int skillId) const;
    int AttrStar(int attrId) const;

    // Adds the attributes that the code gives to all heroes.
    void GetTotalProp(AttributeSum& sum) const;
};

}  // namespace lordward
