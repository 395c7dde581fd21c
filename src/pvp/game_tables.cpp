/*
 * Answers the lookups of PvpTables from the game's singletons. Each call is passed on to the
 * manager that holds the data, and nothing is kept here, so an answer reflects what that manager
 * holds at the time of the call.
 */
#include "pvp/game_tables.h"

#include "config/global_config.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "model_entity.pb.h"
#include "player/player_manager.h"
#include "ui/models/model_animator_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

const BattleSettings& GameTables::Settings() const { return GlobalConfig::Instance(); }
const SkillEntity* GameTables::Skill(int id) const { return SkillManager::Instance().GetSkillConfigById(id); }
const SkillLevelEntity* GameTables::SkillLevel(int id, int level) const {
    return SkillManager::Instance().GetSkillLevelConfig(id, level);
}
const BuffEntity* GameTables::Buff(int id) const { return HeroManager::Instance().GetBuffConfigById(id); }
const PlayerMainTalentLevelEntity* GameTables::Talent(int id, int level) const {
    return PlayerManager::Instance().GetPlayerTalentConfig(id, level);
}
const EffectEntity* GameTables::Effect(int id) const {
    return ViewManager::Instance().GetEffectEntityById(id);
}

int GameTables::HeroType(int modelId) const {
    const ModelEntity* model = ViewManager::Instance().GetModelConfigById(modelId);
    // An unknown model and a row whose type is 0 look the same to the caller.
    return model ? model->HeroType() : 0;
}
float GameTables::AnimatorLength(int modelId, const std::string& state) const {
    return ModelAnimatorManager::Instance().GetAnimatorLength(modelId, state);
}

}  // namespace lordward
