#include "tools/editor/battle_editor_records.h"

#include "effect_entity.pb.h"
#include "engine/core/checked.h"
#include "foundation/player_text.h"
#include "skill_level_entity.pb.h"
#include "tools/editor/editor_file.h"

namespace lordward {
namespace {

constexpr EditorFile skillLevelFile{"GameConfigEditorSkillLevel", "BattleEditorConfig/{0}"};
constexpr EditorFile effectFile{"GameConfigEditorEffect", "BattleEditorConfig/{0}"};

template <class Number>
JsonValue NumbersOf(const std::vector<Number>& list) {
    return ArrayOf(list, [](Number number) { return JsonValue(number); });
}
JsonValue TextsOf(const std::vector<std::string>& list) { return ArrayOf(list, &WireText); }

std::vector<int> WholeNumbers(const JsonValue& json) {
    std::vector<int> list;
    for (const JsonValue& entry : json.GetElements()) list.push_back(entry.GetInt());
    return list;
}
std::vector<float> Numbers(const JsonValue& json) {
    std::vector<float> list;
    for (const JsonValue& entry : json.GetElements()) list.push_back(entry.GetFloat());
    return list;
}
std::vector<std::string> Names(const JsonValue& json) {
    std::vector<std::string> list;
    for (const JsonValue& entry : json.GetElements()) list.push_back(PlayerText(entry));
    return list;
}

JsonValue GetSoundJson(const BaseEntity::Sound& sound) {
    return JsonValue()
        .Add("soundName", WireText(sound.soundname()))
        .Add("delayTime", sound.delaytime())
        .Add("soundVolume", sound.soundvolume());
}

JsonValue GetSoundJson(const std::optional<BaseEntity::SkillSound>& sounds) {
    JsonValue json;
    if (!sounds) return json;
    const auto write = [](const BaseEntity::Sound& sound) { return GetSoundJson(sound); };
    json.Add("prepareSound", ArrayOf(sounds->preparesound(), write));
    json.Add("attackSound", ArrayOf(sounds->attacksound(), write));
    json.Add("beAttackSound",
             sounds->has_beattacksound() ? GetSoundJson(sounds->beattacksound()) : JsonValue());
    return json;
}

void ReadSound(const JsonValue& json, BaseEntity::Sound& sound) {
    sound.set_soundname(PlayerText(json.Get("soundName")));
    sound.set_delaytime(json.Get("delayTime").GetFloat());
    sound.set_soundvolume(json.Get("soundVolume").GetFloat());
}

BaseEntity::SkillSound ReadSounds(const JsonValue& json) {
    BaseEntity::SkillSound sounds;
    for (const JsonValue& entry : json.Get("prepareSound").GetElements())
        ReadSound(entry, *sounds.add_preparesound());
    for (const JsonValue& entry : json.Get("attackSound").GetElements())
        ReadSound(entry, *sounds.add_attacksound());
    const JsonValue beAttack = json.Get("beAttackSound");
    if (beAttack.GetLength() > 0) ReadSound(beAttack, *sounds.mutable_beattacksound());
    return sounds;
}

template <class List>
auto Copied(const List& list) {
    return std::vector<std::remove_cvref_t<decltype(list[0])>>(list.begin(), list.end());
}
template <class List, class Entry>
void Refill(List* list, const std::vector<Entry>& entries) {
    list->Assign(entries.begin(), entries.end());
}

int BaseOf(int skillId) { return skillId / 10000 * 1000 + skillId % 10 * 100; }

void Number(std::vector<int>& effects, const std::vector<std::string>& names, int first) {
    if (names.empty()) return;
    effects.clear();
    for (int i = 0; std::cmp_less(i, names.size()); ++i) effects.push_back(first + 10 * i);
}

}  // namespace

BattleEditorSkillLevelConfig::BattleEditorSkillLevelConfig(const JsonValue& json)
    : skillId(json.Get("skillId").GetInt()),
      level(json.Get("level").GetInt()),
      skillReleaseTime(json.Get("skillReleaseTime").GetFloat()),
      damageCount(Numbers(json.Get("damageCount"))),
      skillEffect(WholeNumbers(json.Get("skillEffect"))),
      skillEffectString(Names(json.Get("skillEffectString"))),
      beAttackerEffect(json.Get("beAttackerEffect").GetInt()),
      beAttackerEffectString(PlayerText(json.Get("beAttackerEffectString"))),
      prepareEffect(WholeNumbers(json.Get("prepareEffect"))),
      prepareEffectString(Names(json.Get("prepareEffectString"))),
      attackPrepareEffect(WholeNumbers(json.Get("attackPrepareEffect"))),
      attackPrepareEffectString(Names(json.Get("attackPrepareEffectString"))) {
    for (const JsonValue& entry : json.Get("shakeCoefCount").GetElements()) {
        BaseEntity::ShakeCoef& shake = shakeCoefCount.emplace_back();
        shake.set_time(entry.Get("time").GetFloat());
        shake.set_decay(entry.Get("decay").GetFloat());
        shake.set_intensity(entry.Get("intensity").GetFloat());
    }
    if (json.HasKey("skillSound")) skillSound = ReadSounds(json.Get("skillSound"));
}

JsonValue BattleEditorSkillLevelConfig::GetJson() const {
    const auto shake = [](const BaseEntity::ShakeCoef& entry) {
        return JsonValue()
            .Add("time", entry.time())
            .Add("decay", entry.decay())
            .Add("intensity", entry.intensity());
    };
    return JsonValue()
        .Add("skillId", skillId)
        .Add("level", level)
        .Add("skillReleaseTime", skillReleaseTime)
        .Add("damageCount", NumbersOf(damageCount))
        .Add("skillEffect", NumbersOf(skillEffect))
        .Add("skillEffectString", TextsOf(skillEffectString))
        .Add("beAttackerEffect", beAttackerEffect)
        .Add("beAttackerEffectString", WireText(beAttackerEffectString))
        .Add("prepareEffect", NumbersOf(prepareEffect))
        .Add("prepareEffectString", TextsOf(prepareEffectString))
        .Add("attackPrepareEffect", NumbersOf(attackPrepareEffect))
        .Add("attackPrepareEffectString", TextsOf(attackPrepareEffectString))
        .Add("shakeCoefCount", ArrayOf(shakeCoefCount, shake))
        .Add("skillSound", GetSoundJson(skillSound));
}

void BattleEditorSkillLevelConfig::SetConfig(const SkillLevelEntity& row) {
    skillId = row.SkillId();
    level = row.Level();
    skillReleaseTime = row.SkillReleaseTime();
    damageCount = Copied(row.DamageCount());
    skillEffect = Copied(row.SkillEffect());
    beAttackerEffect = row.BeAttackerEffect();
    prepareEffect = Copied(row.PrepareEffect());
    attackPrepareEffect = Copied(row.AttackPrepareEffect());
    shakeCoefCount.assign(row.shakecoefcount().begin(), row.shakecoefcount().end());
    skillSound.reset();
    if (row.has_skillsound()) skillSound = row.skillsound();
}

void BattleEditorSkillLevelConfig::GetSkillLevelEntity(SkillLevelEntity& row) const {
    row.set_skillid(skillId);
    row.set_level(level);
    row.set_skillreleasetime(skillReleaseTime);
    Refill(row.mutable_damagecount(), damageCount);
    Refill(row.mutable_skilleffect(), skillEffect);
    row.set_beattackereffect(beAttackerEffect);
    Refill(row.mutable_prepareeffect(), prepareEffect);
    Refill(row.mutable_attackprepareeffect(), attackPrepareEffect);
    Refill(row.mutable_shakecoefcount(), shakeCoefCount);
    row.clear_skillsound();
    if (skillSound) *row.mutable_skillsound() = *skillSound;
}

void BattleEditorSkillLevelConfig::Calculate() {
    const int base = BaseOf(skillId);
    Number(skillEffect, skillEffectString, base + 1);
    if (!beAttackerEffectString.empty()) beAttackerEffect = base + 2;
    Number(prepareEffect, prepareEffectString, base + 3);
    Number(attackPrepareEffect, attackPrepareEffectString, base + 4);
}

int BattleEditorSkillLevelConfig::GetId(int skillId, int type, int index) {
    if (type < 1 || type > 4) return -1;
    return BaseOf(skillId) + type + (type == 2 ? 0 : (index - 1) * 10);
}

BattleEditorEffectConfig::BattleEditorEffectConfig(const JsonValue& json)
    : id(json.Get("id").GetInt()),
      effectName(PlayerText(json.Get("effectName"))),
      path(PlayerText(json.Get("path"))),
      hangPoint(PlayerText(json.Get("hangPoint"))),
      lifeTime(json.Get("lifeTime").GetFloat()),
      effectOffset(json.Get("effectOffset").GetInt()),
      moveSpeed(Numbers(json.Get("moveSpeed"))) {}

JsonValue BattleEditorEffectConfig::GetJson() const {
    return JsonValue()
        .Add("id", id)
        .Add("effectName", WireText(effectName))
        .Add("path", WireText(path))
        .Add("hangPoint", WireText(hangPoint))
        .Add("lifeTime", lifeTime)
        .Add("effectOffset", effectOffset)
        .Add("moveSpeed", NumbersOf(moveSpeed));
}

void BattleEditorEffectConfig::SetConfig(const EffectEntity& row) {
    id = row.Id();
    path = row.Path();
    hangPoint = row.HangPoint();
    lifeTime = row.LifeTime();
    effectOffset = row.EffectOffset();
    moveSpeed = Copied(row.MoveSpeed());
}

EffectEntity BattleEditorEffectConfig::GetEffectEntity() const {
    EffectEntity row;
    row.set_id(id);
    row.set_path(path);
    row.set_hangpoint(hangPoint);
    row.set_lifetime(lifeTime);
    row.set_effectoffset(effectOffset);
    Refill(row.mutable_movespeed(), moveSpeed);
    return row;
}

std::string EffectNameOf(const std::string& path) { return path.substr(path.rfind('/') + 1); }

const BattleEditorSkillLevelConfig* BattleEditorRecords::GetSkillLevel(int skillId, int level) const {
    const auto levels = skillLevelDic.find(skillId);
    if (levels == skillLevelDic.end()) return nullptr;
    const auto record = levels->second.find(level);
    return record == levels->second.end() ? nullptr : &record->second;
}

const BattleEditorEffectConfig* BattleEditorRecords::GetEffect(int id) const {
    const auto record = effectDic.find(id);
    return record == effectDic.end() ? nullptr : &record->second;
}

void BattleEditorRecords::Load() {
    skillLevelFile.Load([this](const JsonValue& json) {
        BattleEditorSkillLevelConfig record(json);
        skillLevelDic[record.skillId][record.level] = record;
    });
    effectFile.Load([this](const JsonValue& json) {
        BattleEditorEffectConfig record(json);
        effectDic[record.id] = record;
    });
}

bool BattleEditorRecords::Save() const {
    JsonValue skillLevels = JsonValue::Array(), effects = JsonValue::Array();
    for (const auto& [skillId, levels] : skillLevelDic) {
        for (const auto& [level, record] : levels) skillLevels.Add(record.GetJson());
    }
    for (const auto& [id, record] : effectDic) effects.Add(record.GetJson());
    return EditorFile::SaveBoth(skillLevelFile, skillLevels, effectFile, effects);
}

}  // namespace lordward
