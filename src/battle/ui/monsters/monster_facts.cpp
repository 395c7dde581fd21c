/*
 * Turns rows of the monster table into what the player is shown: model, name, armour and harm. The
 * overload for rounds walks through a battle's rounds and looks up each monster with the overload
 * for an id, which passes the row and its attack text on to OfRow. Make fills in the armour from
 * the two reductions.
 */
#include "battle/ui/monsters/monster_facts.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "battle/waves/monster_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "monster_entity.pb.h"
#include "story_chapter_wave_round_entity.pb.h"

namespace lordward {

MonsterFacts MonsterFacts::Make(int modelId, std::string nameKey, float physicalNeut, float magicNeut,
                                std::string harm) {
    MonsterFacts facts{.modelId = modelId, .nameKey = std::move(nameKey), .harm = std::move(harm)};
    // One armour is shown at most, and the physical one wins: 0.2 physical and 0.5 magic give
    // ty_wufang. If neither is above 0, both armour fields keep their defaults.
    if (physicalNeut > 0) {
        facts.armour = "ty_wufang";
        facts.armourName = LanguageTool::GetText("physical_damage_reduce");
    } else if (magicNeut > 0) {
        facts.armour = "ty_mofang";
        facts.armourName = LanguageTool::GetText("magic_damage_reduce");
    }
    return facts;
}

std::optional<MonsterFacts> MonsterFacts::Of(int monsterId) {
    const MonsterEntity* row = MonsterManager::Instance().GetMonsterConfigById(monsterId);
    if (!row) return std::nullopt;
    const auto& props = row->BaseBattleProp();
    const auto attack =
        std::ranges::find(props, BaseEntity::Attack, [](const auto& prop) { return prop.Attr(); });
    // A monster without an attack property still gets its facts, with an empty harm text.
    return OfRow(*row, attack == props.end() ? "" : LanguageTool::GetText("to_hurt", attack->Value()));
}

std::vector<MonsterFacts> MonsterFacts::Of(const BattleLayout::Rounds& rounds) {
    std::vector<MonsterFacts> monsters;
    for (const StoryChapterWaveRoundEntity* round : rounds) {
        const auto facts = Of(round->MonsterId());
        // Monsters count as the same if they share a model, even with different ids. Models 5, 7,
        // 5 give 5 and 7, with the harm of the first 5. Ids without a row are skipped, and that
        // test has to come first because the search reads facts.
        const bool isNew =
            facts && std::ranges::find(monsters, facts->modelId, &MonsterFacts::modelId) == monsters.end();
        if (isNew) monsters.push_back(*facts);
    }
    return monsters;
}

std::string MonsterFacts::Picture() const { return FormatText("monster_{0}", modelId); }
std::string MonsterFacts::Description() const {
    return LanguageTool::GetText(FormatText("model_des_{0}", modelId));
}

}  // namespace lordward
