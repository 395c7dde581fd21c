// The battles of the trial story.
#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/waves/monster_manager.h"
#include "buff_Entity.pb.h"
#include "campaign/story/story_manager.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "config/global_config.h"
#include "drop_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "monster_entity.pb.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/net_receive_manager.h"
#include "skill_level_entity.pb.h"
#include "trial_story_wave_entity.pb.h"

namespace lordward {

namespace {

// Starts the battles of a trial difficulty and works out how much monster health is worth one
// coin. Fight asks the server, and the reply leads to OnFight, which keeps the difficulty in
// battleEntity, computes MeanHp and MeanGold from it and only then enters the battle, since the
// battle's mode reads all three. Sweep asks for the rewards without entering a battle and counts
// the run for the type.
float FullHp(int monsterId, int level, float hpRatio) {
    const MonsterEntity* monster = MonsterManager::Instance().GetMonsterConfigById(monsterId);
    if (!monster) return 0;
    // The first MaxHp attribute decides. A monster without one gives 0 and so adds nothing to the
    // sum.
    for (const auto& attribute : monster->BaseBattleProp()) {
        if (attribute.Attr() != BaseEntity::MaxHp) continue;
        return BattleManager::GetMonsterHp(attribute.Value(), level, hpRatio);
    }
    return 0;
}

// The health of all monsters that a monster summons.
float SummonedHp(int monsterId, int level, float hpRatio) {
    constexpr int summon = 75;
    const MonsterEntity* monster = MonsterManager::Instance().GetMonsterConfigById(monsterId);
    if (!monster) return 0;
    float sum = 0;
    for (int skillId : monster->SkillIds()) {
        const SkillLevelEntity* skill = SkillManager::Instance().GetSkillLevelConfig(skillId, 1);
        if (!skill) continue;
        for (int buffId : skill->BuffId()) {
            const BuffEntity* buff = HeroManager::Instance().GetBuffConfigById(buffId);
            // The second hurt value is read below as the id of the summoned monster, so shorter
            // lists are passed over.
            if (!buff || buff->Type() != summon || buff->HurtValue().size() < 2) continue;
            if (buff->HurtInterval() <= 0) continue;
            // A broken interval doesn't count: a duration of 10 with an interval of 3 gives 3
            // summons.
            const int times = int(buff->Duration() / buff->HurtInterval());
            // This goes one step deep: what a summoned monster summons itself isn't counted.
            sum += FullHp(int(buff->HurtValue()[1]), level, hpRatio) * float(times);
        }
    }
    return sum;
}

}  // namespace

// The row is held by reference until the reply and through battleEntity after it, so it must
// outlive the battle.
void TrialLandManager::Fight(const TrialStoryWaveEntity& level) {
    AskWithMask(NetProtocol::TRIAL_STORY_BATTLE_INFO, {{"type", level.Type()}, {"level", level.Level()}},
                Bind(this, [this, &level](const JsonValue& reply) { OnFight(level, reply); }));
}

void TrialLandManager::OnFight(const TrialStoryWaveEntity& level, const JsonValue& reply) {
    battleEntity = &level;
    CalculateMonsterMeanHp();
    BattleManager::Instance().Enter(
        BattleType::TrialStory, NetReceiveManager::ExtractCommand(NetCall::LOAD_TRIAL_STORY_EMBATTLE, reply));
}

void TrialLandManager::Sweep(const TrialStoryWaveEntity& level) {
    Ask(NetProtocol::TRIAL_STORY_SWEEP, {{"type", level.Type()}, {"level", level.Level()}},
        Bind(this, [this, type = level.Type()] { AddTrialStoryCount(type); }));
}

// Divides the health of all monsters, and the gold for it, into as many parts as there are coins.
void TrialLandManager::CalculateMonsterMeanHp() {
    const int coins = GlobalConfig::Instance().trialLandMeanRatio;
    const DropEntity* drop = StoryManager::Instance().GetDropEntityById(battleEntity->RewardDropId());
    DropRewardNum = drop && !drop->DropInfo().empty() ? float(drop->DropInfo()[0].Max()) : 0;
    float sum = 0;
    for (const auto& round : battleEntity->Waves()) {
        const int level = battleEntity->OpenLevel();
        sum += FullHp(round.MonsterId(), level, round.HpRatio()) * float(round.MonsterNum()) +
               SummonedHp(round.MonsterId(), level, round.HpRatio());
    }
    // With 1000 health, 200 gold and 50 coins, each coin stands for 20 health and 4 gold. Without
    // coins both are 0, which avoids a division by zero.
    MeanHp = coins > 0 ? sum / float(coins) : 0;
    MeanGold = coins > 0 ? DropRewardNum / float(coins) : 0;
}

}  // namespace lordward
