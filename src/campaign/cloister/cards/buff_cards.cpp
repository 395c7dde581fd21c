/*
 * Looks up buff cards and carries out their use. Use gives the buff to each agent listed for the
 * card's camp, then shows the card's effect for a short time: once on the screen for the monsters'
 * side, or at the place of each hero otherwise.
 */
#include "campaign/cloister/cards/buff_cards.h"

#include "battle/battle_manager.h"
#include "battle/calculate/calculate_manager.h"
#include "battle/resources/effect_life_time.h"
#include "battle/skills/held_effects.h"
#include "config/load_table.h"
#include "endless_buff_card_entity.pb.h"
#include "game_config_endless_buff_card.pb.h"

namespace lordward::BuffCards {
namespace {

// Limits the effect to two seconds; an effect that failed to load is passed over.
void ShowFor(SceneObject* effect) {
    constexpr float seconds = 2;
    if (effect) effect->GetOrAdd<EffectLifeTime>()->Init(seconds);
}

}  // namespace

// Points into the loaded table, so the caller doesn't own the row.
const EndlessBuffCardEntity* Find(int id) {
    const EndlessBuffCardEntity* found = nullptr;
    for (const EndlessBuffCardEntity& card : LoadTable<GameConfigEndlessBuffCard>().root()) {
        if (card.Id() == id) found = &card;  // of two cards with the same id, the later one counts
    }
    return found;
}

void Use(const EndlessBuffCardEntity& card) {
    BattleManager& battle = BattleManager::Instance();
    const int side = CalculateManager::GetCampType(card.CampType());
    for (const std::string& gpid : CalculateManager::GetAllEnemyGpid(side)) {
        // The card's own id serves as the id of the buff.
        battle.bufferManager->AddBuff(gpid, "", card.Id(), nullptr);
    }
    if (side == AgentType::MONSTER) return ShowFor(LoadScreenEffect(card.EffectPath()));
    for (const auto& hero : battle.agentManager->GetAgentList(AgentType::HERO)) {
        ShowFor(CalculateManager::LoadEntity(card.EffectPath(), hero->obj->Position()));
    }
}

}  // namespace lordward::BuffCards
