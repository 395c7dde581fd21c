#include "campaign/start_challenges.h"

#include "battle/modes/mode_hooks.h"
#include "battle/skills/cards/buff_cards.h"
#include "battle/ui/view_hooks.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "campaign/cloister/new_buff_card_tip_panel.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "endless_cloister_drop_entity.pb.h"
#include "trial_story_entity.pb.h"
#include "trial_story_wave_entity.pb.h"

namespace lordward {

namespace {

LostCloisterManager& Cloister() { return LostCloisterManager::Instance(); }
TrialLandManager& Trials() { return TrialLandManager::Instance(); }

// The run through the cloister; an empty one before the server has told it.
const LostCloisterData& Run() {
    static const LostCloisterData none;
    return Cloister().lostCloisterData ? *Cloister().lostCloisterData : none;
}

void StartCloister() {
    EndlessHooks& hooks = modeHooks.endless;
    hooks.wave = [] { return Cloister().GetCurWaveEntity(); };
    hooks.waveNumber = [] { return Run().battleWave; };
    hooks.json = [] { return Cloister().cloisterJson; };
    hooks.heroes = [] { return Run().battleArray; };
    hooks.angers = [] { return Run().energyArray; };
    hooks.isFirstToday = [] { return Run().TadayFirstOpen(); };
    hooks.monsters = [] { return Run().monsterInfoList; };
    hooks.cardIds = [] { return Cloister().GetEndlessBuffCardIdList(); };
    hooks.heldCards = [] { return Run().buffInfo; };
    hooks.showNewCard = [](int cardId) {
        if (const auto* card = BuffCards::Find(cardId)) NewBuffCardTipPanel::Create(*card);
    };
    hooks.setCloisterInfo = [](const JsonValue& info) {
        if (Cloister().lostCloisterData) Cloister().lostCloisterData->SetCloisterInfo(info);
    };
    battleViewHooks.endless.setLineUp = [](const std::vector<int>& heroes) {
        if (Cloister().lostCloisterData) Cloister().lostCloisterData->battleArray = heroes;
    };
    battleViewHooks.endless.lastFloor = [] {
        const auto* last = Cloister().GetLastCloisterDropEntity();
        return last ? last->MaxWave() : 0;
    };
    battleViewHooks.endless.isOpenTime = [] { return Cloister().IsOpenTime(true); };
}

// The kind of the trial story that is fought.
const TrialStoryEntity& Kind() {
    const auto* level = Trials().battleEntity;
    const TrialStoryEntity* kind = level ? Trials().GetTrialStoryEntity(level->Type()) : nullptr;
    return kind ? *kind : TrialStoryEntity::default_instance();
}

void StartTrialStory() {
    TrialStoryHooks& hooks = modeHooks.trialStory;
    hooks.wave = [] { return Trials().battleEntity; };
    hooks.music = [](int) { return Kind().SceneMusic(); };
    hooks.lordHpFactor = [] { return Kind().HpAmplification() / 1000; };
    hooks.dropRewardNum = [] { return Trials().DropRewardNum; };
    hooks.updateStar = [](int type, int level, int star) { Trials().UpdateStoryStar(type, level, star); };
    hooks.countFight = [](int type) { Trials().AddTrialStoryCount(type); };
    battleViewHooks.trialStory.nameKey = [](int) { return Kind().Name(); };
    battleViewHooks.trialStory.heroCount = [] { return Trials().HeroCount(); };
    battleViewHooks.trialStory.meanHp = [] { return Trials().MeanHp; };
    battleViewHooks.trialStory.meanGold = [] { return Trials().MeanGold; };
}

}  // namespace

void StartChallenges() {
    StartCloister();
    StartTrialStory();
}

}  // namespace lordward
