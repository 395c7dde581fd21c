// The designers' changes to skills and their effects. Each record can be made from a row of the tables, and
// written into one. The editors of effects and of battles between players share two files.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base_entity.pb.h"
#include "config/row_index.h"
#include "foundation/json_value.h"

class EffectEntity;
class SkillLevelEntity;

namespace lordward {

struct BattleEditorSkillLevelConfig {
    int skillId = 0, level = 0;
    float skillReleaseTime = 0;      // seconds
    std::vector<float> damageCount;  // seconds until each hit
    std::vector<int> skillEffect;
    // Names of the effects, whose numbers are in the fields below.
    std::vector<std::string> skillEffectString;
    int beAttackerEffect = 0;
    std::string beAttackerEffectString;
    std::vector<int> prepareEffect;
    std::vector<std::string> prepareEffectString;
    std::vector<int> attackPrepareEffect;
    std::vector<std::string> attackPrepareEffectString;
    std::vector<BaseEntity::ShakeCoef> shakeCoefCount;
    std::optional<BaseEntity::SkillSound> skillSound;

    BattleEditorSkillLevelConfig() = default;
    explicit BattleEditorSkillLevelConfig(const JsonValue& json);
    JsonValue GetJson() const;

    // Reads the values of a row, and writes them into one. Names aren't changed, and neither are values that
    // the record doesn't have.
    void SetConfig(const SkillLevelEntity& row);
    void GetSkillLevelEntity(SkillLevelEntity& row) const;

    // Gives numbers to the effects that have names.
    void Calculate();
    // The number of a skill's effect: made of its kind (1 skill, 2 on the struck unit, 3 preparation, 4
    // release), and by its place from 1 on. -1 for another kind. Skills of one hero may share numbers, and
    // files rely on it.
    static int GetId(int skillId, int type, int index);
};

struct BattleEditorEffectConfig {
    int id = 0;
    std::string effectName;  // the last part of the path
    std::string path, hangPoint;
    float lifeTime = 0;
    int effectOffset = 0;
    std::vector<float> moveSpeed;

    BattleEditorEffectConfig() = default;
    explicit BattleEditorEffectConfig(const JsonValue& json);
    JsonValue GetJson() const;

    void SetConfig(const EffectEntity& row);
    EffectEntity GetEffectEntity() const;
};

// The name of an effect: "slash" for the path "Effect/hero/slash".
std::string EffectNameOf(const std::string& path);

struct BattleEditorRecords {
    using Levels = RowIndex<int, BattleEditorSkillLevelConfig>;
    RowIndex<int, Levels> skillLevelDic;
    RowIndex<int, BattleEditorEffectConfig> effectDic;

    // None when there is no record.
    const BattleEditorSkillLevelConfig* GetSkillLevel(int skillId, int level) const;
    const BattleEditorEffectConfig* GetEffect(int id) const;

    // Adds the records in the files; they replace those that are here already.
    void Load();
    // Writes both files, and tells whether both could be written.
    bool Save() const;
};

}  // namespace lordward
