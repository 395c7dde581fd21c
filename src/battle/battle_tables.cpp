/*
 * Calls Init on the model animators and then on seven managers through their common base, in the
 * order of the array.
 */
#include "battle/battle_tables.h"

#include "battle/waves/assist_tower_manager.h"
#include "battle/waves/monster_manager.h"
#include "config/global_config.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "player/player_manager.h"
#include "ui/models/model_animator_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

void LoadBattleTables() {
    ModelAnimatorManager::Instance().Init();
    IBaseManager* const managers[] = {
        &GlobalConfig::Instance(),       &ViewManager::Instance(), &PlayerManager::Instance(),
        &SkillManager::Instance(),       &HeroManager::Instance(), &MonsterManager::Instance(),
        &AssistTowerManager::Instance(),
    };
    // A manager whose Init reads what another one loaded has to stand after it in the array.
    for (IBaseManager* manager : managers) manager->Init();
}

}  // namespace lordward
