// What designers have changed about skills and their effects. The records stand above the rows of the tables,
// and each exchanges with one of them. The editors of effects and of battles between players share two files.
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
    std::vector<std::string> skillEffectString;  // the names of the effects, as those below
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

    // From and into a row. Names stay as they are, as does what the record doesn't know.
    void SetConfig(const SkillLevelEntity& row);
    void GetSkillLevelEntity(SkillLevelEntity& row) const;

    // Numbers the effects that have names.
    void Calculate();
    // The number of a skill's effect: of a kind (1 skill, 2 on who is struck, 3 preparation, 4 release), and
    // by its place from 1 on. -1 for another kind. Skills of one hero may share numbers, and files rely on
    // it.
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

// "Effect/hero/slash" is the effect "slash".
std::string EffectNameOf(const std::string& path);

struct BattleEditorRecords {
    using Levels = RowIndex<int, BattleEditorSkillLevelConfig>;
    RowIndex<int, Levels> skillLevelDic;
    RowIndex<int, BattleEditorEffectConfig> effectDic;

    // None for what has no record.
    const BattleEditorSkillLevelConfig* GetSkillLevel(int skillId, int level) const;
    const BattleEditorEffectConfig* GetEffect(int id) const;

    // Adds what the files hold to what is here; their later records take the place of earlier ones.
    void Load();
    // Writes both files, and tells whether that went well.
    bool Save() const;
};

}  // namespace lordward
