#include "battle/ui/monsters/monster_facts.h"

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/modes/mode_hooks.h"
#include "battle/waves/monster_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "monster_entity.pb.h"
#include "society_boss_entity.pb.h"
#include "wild_boss_entity.pb.h"
#include "world_boss_entity.pb.h"

namespace lordward {
namespace {

template <class Row>
MonsterFacts FactsOf(const Row& row) {
    MonsterFacts facts{.modelId = row.ModelId(), .nameKey = row.Name()};
    if (row.PhysicalNeutValue() > 0) {
        facts.armour = "ty_wufang";
        facts.armourName = LanguageTool::GetText("physical_damage_reduce");
    } else if (row.MagicNeutValue() > 0) {
        facts.armour = "ty_mofang";
        facts.armourName = LanguageTool::GetText("magic_damage_reduce");
    }
    return facts;
}

}  // namespace

std::optional<MonsterFacts> MonsterFacts::Of(int monsterId) {
    if (const MonsterEntity* row = MonsterManager::Instance().GetMonsterConfigById(monsterId)) {
        MonsterFacts facts = FactsOf(*row);
        for (const auto& prop : row->BaseBattleProp()) {
            if (prop.Attr() != BaseEntity::Attack) continue;
            facts.harm = LanguageTool::GetText("to_hurt", prop.Value());
            break;
        }
        return facts;
    }
    const WorldBossEntity* boss = modeHooks.worldBoss.boss();
    if (!boss || boss->Id() != monsterId) return std::nullopt;
    MonsterFacts facts = FactsOf(*boss);
    facts.harm = LanguageTool::GetText("to_hurt", boss->Attack());
    return facts;
}

MonsterFacts MonsterFacts::OfBoss() {
    MonsterFacts facts;
    const int type = BattleManager::Instance().battleType;
    const SocietyBossEntity* guildBoss = modeHooks.guildBoss.boss();
    const WildBossEntity* wildBoss = modeHooks.wildBoss.boss();
    if (type == BattleType::PveGuildInstance && guildBoss) facts = FactsOf(*guildBoss);
    if (type == BattleType::PveWildBoss && wildBoss) facts = FactsOf(*wildBoss);
    facts.harm = LanguageTool::GetText("boss_harm_tip");
    return facts;
}

std::string MonsterFacts::Picture() const { return FormatText("monster_{0}", modelId); }
std::string MonsterFacts::Description() const {
    return LanguageTool::GetText(FormatText("model_des_{0}", modelId));
}

}  // namespace lordward
