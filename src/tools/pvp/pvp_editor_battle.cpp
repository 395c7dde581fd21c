/*
 * Sets up a battle without a server: it writes the description of two equal lords itself and hands
 * it to the usual PvpBattleManager. Heroes, skills and buffs are then added by single calls. The
 * battle reads its tables through rows, where a buff can be replaced by a changed copy while the
 * table keeps its own row.
 */
#include "tools/pvp/pvp_editor_battle.h"

#include "base_entity.pb.h"
#include "engine/core/checked.h"
#include "foundation/hooks.h"
#include "foundation/json_value.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "main_hero_level_entity.pb.h"
#include "player/player_manager.h"
#include "player_main_hero_entity.pb.h"
#include "pvp/pvp_battle_log_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"

namespace lordward {
namespace {

constexpr int play = 20110101, lordId = 1000;
constexpr float health = 200000;
constexpr float critDamage = 1500;  // the server gives this value to every lord

// None stands for a skill type that isn't used in battle here; UseSkill refuses such a skill.
PvpActionType KindOf(const SkillEntity& skill) {
    switch (skill.Type()) {
        case BaseEntity::BattleActiveSkill:
            return PvpActionType::StrokesSkill;
        case BaseEntity::BattlePassiveSkill:
            return PvpActionType::PassiveSkill;
        case BaseEntity::BattleNormalAttack:
            return PvpActionType::NormalSkill;
        default:
            return PvpActionType::None;
    }
}

// A player with a lord and nothing else, as the server would describe him. The lord has its first level, but
// more health.
JsonValue LordAlone() {
    const PlayerMainHeroEntity* row = PlayerManager::Instance().GetMainHeroConfigByID(lordId);
    const MainHeroLevelEntity* level = PlayerManager::Instance().GetMainHeroLevelEntityByLevel(1);
    // The error leaves the constructor of PvpEditorWorld, so there is no battle without this data.
    if (!row || !level) throw MissingData("no lord for the editor");
    JsonValue attributes = JsonValue::Array(), talents = JsonValue::Array();
    for (const auto& entry : level->BattleProp()) {
        attributes.Add(JsonValue().Add("attr", int(entry.Attr())).Add("value", entry.Value()));
    }
    // These two entries follow those of the level, which may name the same attributes.
    attributes.Add(JsonValue().Add("attr", int(BaseEntity::MaxHp)).Add("value", health));
    attributes.Add(JsonValue().Add("attr", int(BaseEntity::CritDamage)).Add("value", critDamage));
    for (int skill : row->SkillIds()) talents.Add(JsonValue().Add("id", skill).Add("level", 1));
    const JsonValue lord = JsonValue()
                               .Add("id", lordId)
                               .Add("modelId", row->ModelId())
                               .Add("level", 1)
                               .Add("battleProp", attributes);
    const JsonValue player = JsonValue().Add("mainHero", lord).Add("talentInfo", talents);
    return JsonValue().Add("playerList", JsonValue::Array().Add(player));
}

JsonValue Description() {
    // Both camps get the same lord. The seed is the server's time, so battles opened at different
    // times can run differently.
    return JsonValue()
        .Add("id", play)
        .Add("battleSeed", hooks.serverTime())
        .Add("attack", LordAlone())
        .Add("defend", LordAlone());
}

}  // namespace

PvpEditorWorld::PvpEditorWorld(const PvpField& battleField)
    : plan(battleField),
      description(Description(), PvpBattleLogManager::Instance().GetPvpBattleFunctionEntity(play)) {}

const BuffEntity* PvpEditorWorld::Tables::Buff(int id) const {
    // The changed copies go before the table. Pointers to them stay valid while more are added, as
    // a map doesn't move its entries.
    const auto* sure = Find(sureBuffs, id);
    return sure ? sure : GameTables::Buff(id);
}

// PvpEditorWorld has to stay the first base: description, plan and rows must exist before
// PvpBattleManager receives them, and must outlive it.
PvpEditorBattle::PvpEditorBattle(const PvpField& battleField)
    : PvpEditorWorld(battleField), PvpBattleManager(description, plan, rows) {
    // Keeps skills from causing buffs of their own, which leaves AddBuff to bring them in.
    laysBuffs = false;
    for (PvpCampType camp : {PvpCampType::Attack, PvpCampType::Defend}) AddLord(camp);
}

PvpLogicPlayer& PvpEditorBattle::AddHero(PvpCampType camp, int heroId) {
    const HeroEntity* row = HeroManager::Instance().GetHeroConfigById(heroId);
    if (!row) throw MissingData(FormatText("no hero {0}", heroId));
    PvpCampHeroInfo hero;
    hero.campType = camp;
    hero.heroId = heroId;
    hero.modelId = row->ModelId();
    hero.level = 1;
    hero.roadIndex = 1;
    hero.camp = row->Camp();
    for (int skill : row->SkillIds()) hero.skillMap.Set(skill, 1);
    for (const auto& entry : row->BaseBattleProp())
        hero.battlePropDic.Set(entry.Attr(), float(entry.Value()));
    // Set after the values of the table, so that this health replaces the hero's own.
    hero.battlePropDic.Set(BaseEntity::MaxHp, health);
    // A deque doesn't move its elements when it grows at the end, so references to heroes added
    // earlier stay valid.
    return PvpBattleManager::AddHero(heroes_.emplace_back(std::move(hero)), camp);
}

bool PvpEditorBattle::UseSkill(PvpLogicPlayer& caster, PvpPlayerBase& enemy, int skillId, int level,
                               PvpSkillFrame& frame) {
    const SkillEntity* kind = rows.Skill(skillId);
    const SkillLevelEntity* row = rows.SkillLevel(skillId, level);
    // An unknown skill, a level without a row and an unsuitable type all end here, and frame stays
    // untouched.
    if (!kind || !row || KindOf(*kind) == PvpActionType::None) return false;
    const PvpSkill skill{KindOf(*kind), skillId, level, row,
                         rows.AnimatorLength(caster.hero.modelId, kind->ActionName())};
    // The targets are picked by the caster's own camp, from the row of this level and with the
    // given enemy as the starting point.
    frame = caster.GetSkillFrame(skill, enemy,
                                 GetCamp(caster.campType).GetSkillEnemyTargets(*row, enemy, caster));
    return true;
}

void PvpEditorBattle::AddBuff(PvpLogicPlayer& caster, PvpPlayerBase& enemy, int skillId, int buffId) {
    constexpr int sure = 1000;
    const BuffEntity* row = rows.Buff(buffId);
    if (!row) return;
    // The copy must be in place before CreateBuff, so that a lookup through rows finds the certain
    // one. On a second call row is already the copy, and try_emplace leaves it there.
    rows.sureBuffs.try_emplace(buffId, *row).first->second.set_buffprobability(sure);
    buffs.CreateBuff(buffId, caster, &enemy, sure, skillId);
}

}  // namespace lordward
