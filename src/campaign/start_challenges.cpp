/*
 * Answers the questions of the battle modes and their windows by filling the hook tables with
 * small functions, one group for each challenge. The functions capture nothing and go to the
 * manager's singleton on each call, so they report the state of that moment and not that of the
 * start. Some of them also write back, such as a new line-up or the step to the next wave, and
 * later questions then see the change. StartChallenges has to run before a battle of these modes
 * begins.
 */
#include "campaign/start_challenges.h"

#include "battle/modes/mode_hooks.h"
#include "battle/skills/cards/buff_cards.h"
#include "battle/ui/view_hooks.h"
#include "campaign/checkpoint/random_checkpoint_manager.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "campaign/cloister/new_buff_card_tip_panel.h"
#include "campaign/hero_trial/hero_trial_manager.h"
#include "campaign/purgatory/purgatory_manager.h"
#include "campaign/star_battlefield/star_battlefield_mgr.h"
#include "campaign/time_temple/camp_trial_mgr.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "endless_cloister_drop_entity.pb.h"
#include "heroes/hero_manager.h"
#include "purgatory_monster_entity.pb.h"
#include "pvp/hooks.h"
#include "star_chapter_entity.pb.h"
#include "trial_land_entity.pb.h"
#include "trial_story_entity.pb.h"
#include "trial_story_wave_entity.pb.h"

namespace lordward {

namespace {

LostCloisterManager& Cloister() { return LostCloisterManager::Instance(); }
TrialLandManager& Trials() { return TrialLandManager::Instance(); }

// The run through the cloister; an empty one before the server has told it.
const LostCloisterData& Run() {
    // Static because a reference to it is returned: it must outlive the call. It is const and
    // shared, so code that changes the run can't go through here and tests the manager's pointer
    // itself.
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
        // A card id without an entry opens no panel.
        if (const auto* card = BuffCards::Find(cardId)) NewBuffCardTipPanel::Create(*card);
    };
    hooks.asksBeforeCard = [] { return false; };  // a tap is enough
    hooks.setCloisterInfo = [](const JsonValue& info) {
        // Before the run is loaded there is nothing to write to, and the info is dropped.
        if (Cloister().lostCloisterData) Cloister().lostCloisterData->SetCloisterInfo(info);
    };
    battleViewHooks.endless.setLineUp = [](const std::vector<int>& heroes) {
        // Writes the list that hooks.heroes reads, so the next question for the cloister's heroes
        // gets this line-up.
        if (Cloister().lostCloisterData) Cloister().lostCloisterData->battleArray = heroes;
    };
    battleViewHooks.endless.lastFloor = [] {
        const auto* last = Cloister().GetLastCloisterDropEntity();
        // The last row's upper wave stands for the last floor; 0 if there is no such row.
        return last ? last->MaxWave() : 0;
    };
    battleViewHooks.endless.isOpenTime = [] { return Cloister().IsOpenTime(true); };
}

// The kind of the trial story that is fought.
const TrialStoryEntity& Kind() {
    // Two steps, each of which may fail: the fought level names its type, and the type finds the
    // row. If either is missing, the message's default instance is returned, which lives as long
    // as the program, so the reference stays valid and callers read default values.
    const auto* level = Trials().battleEntity;
    const TrialStoryEntity* kind = level ? Trials().GetTrialStoryEntity(level->Type()) : nullptr;
    return kind ? *kind : TrialStoryEntity::default_instance();
}

// The rows of the trial land go by the number of the film.
std::vector<Reward> FilmRewards(int kind) {
    const TrialLandEntity* row = Trials().GetTrialLandEntity(kind);
    return row ? RewardsOf(row->adsextrareward()) : std::vector<Reward>();
}

void StartTrialStory() {
    TrialStoryHooks& hooks = modeHooks.trialStory;
    hooks.wave = [] { return Trials().battleEntity; };
    // The number passed in is ignored; the music is that of the level being fought. nameKey below
    // does the same.
    hooks.music = [](int) { return Kind().SceneMusic(); };
    // The row counts in thousandths: 2000 becomes a factor of 2. With no level chosen the factor
    // comes from the default row.
    hooks.lordHpFactor = [] { return Kind().HpAmplification() / 1000; };
    hooks.dropRewardNum = [] { return Trials().DropRewardNum; };
    hooks.updateStar = [](int type, int level, int star) { Trials().UpdateStoryStar(type, level, star); };
    hooks.countFight = [](int type) { Trials().AddTrialStoryCount(type); };
    battleViewHooks.trialStory.nameKey = [](int) { return Kind().Name(); };
    battleViewHooks.trialStory.heroCount = [] { return Trials().HeroCount(); };
    battleViewHooks.trialStory.meanHp = [] { return Trials().MeanHp; };
    battleViewHooks.trialStory.meanGold = [] { return Trials().MeanGold; };
    // The table has a single filmRewards hook for all modes, so an assignment here replaces an
    // earlier one.
    battleViewHooks.filmRewards = &FilmRewards;
}

RandomCheckpointManager& Roads() { return RandomCheckpointManager::Instance(); }

// These hooks hand the manager's answers on unchanged, with no substitute for a missing wave; the
// mode has to deal with what GetCurWaveEntity gives. drawMonsters, countKill and enter report
// nothing back, so their effect is seen through the other hooks.
void StartCheckpoint() {
    RandomCheckpointHooks& hooks = modeHooks.randomCheckpoint;
    hooks.wave = [] { return Roads().GetCurWaveEntity(); };
    hooks.rounds = [](int pathId) { return Roads().GetWavePathMonsterByPathId(pathId); };
    hooks.allRounds = [] { return Roads().GetMonsterInfo(); };
    hooks.monsterLevel = [] { return Roads().MonsterDeltaLevel(); };
    hooks.drawMonsters = [] { Roads().SetWavePathMonster(); };
    hooks.countKill = [] { Roads().SetKillMonsterNum(); };
    hooks.killPercent = [] { return Roads().GetKillPercent(); };
    hooks.enter = [] { Roads().OnBattle(); };
    battleViewHooks.randomCheckpointCost = [] { return Roads().BattleCostNum; };
}

HeroTrialManager& HeroTrial() { return HeroTrialManager::Instance(); }

void StartHeroTrial() {
    HeroTrialHooks& hooks = modeHooks.heroTrial;
    hooks.wave = [] { return HeroTrial().GetCurWaveEntity(); };
    hooks.draw = [](bool jumps) { return HeroTrial().DrawMonster(jumps); };
    // The cast gives the hook a plain int whatever type the field has; a fraction would be cut
    // off, 12.7 to 12.
    hooks.restTime = [](int heroId) { return int(HeroTrial().GetHeroTrialActivationInfo(heroId).restTime); };
    hooks.enter = [] { HeroTrial().OnBattle(); };
    hooks.sendBattleEnd = [] { HeroTrial().SendBattleEnd(); };
    battleViewHooks.heroTrial.activeHeroes = [] { return HeroTrial().GetHadActivateHeroNum(); };
    battleViewHooks.heroTrial.isActive = [](int heroId) { return HeroTrial().IsHeroActivation(heroId); };
}

StarBattlefieldMgr& Stars() { return StarBattlefieldMgr::Instance(); }

void StartStarBattlefield() {
    StarBattlefieldHooks& hooks = modeHooks.starBattlefield;
    hooks.wave = [] { return Stars().battleStarChapterWaveEntity; };
    // Moves the pointer that hooks.wave returns, so a row fetched before this call is no longer
    // the present one.
    hooks.toCurrentWave = [] { Stars().battleStarChapterWaveEntity = Stars().GetCurrentWave(); };
    hooks.music = [](int chapterId) {
        const StarChapterEntity* chapter = Stars().GetStarChapterDic().Get(chapterId);
        // Both branches end as a std::string of their own, so the result doesn't point into the
        // chapter's row.
        return chapter ? std::string(chapter->SceneMusic()) : "";
    };
    hooks.heroTip = [](int heroId) {
        const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(heroId);
        // The hero's row and the condition are both needed, and the condition is tested before it
        // is used. Without either the tip is empty.
        return hero && Stars().Condition() ? Stars().Condition()->TraitOf(*hero) : "";
    };
    battleViewHooks.starBattlefield.condition = [] {
        return Stars().Condition() ? Stars().Condition()->Text() : "";
    };
    battleViewHooks.starBattlefield.wrongLineUp = [] { return Stars().Obstacle(); };
    battleViewHooks.starBattlefield.bannedHeroes = [] { return Stars().GetLimitHeroList(); };
    battleViewHooks.starBattlefield.mayPlace = [](int heroId, int replacedId) {
        return Stars().IsCanUpHero(heroId, replacedId);
    };
    battleViewHooks.starBattlefield.leftWaves = [](int chapterId) {
        const StarChapterWaveInfo* chapter = Stars().GetChapterWaveInfo(chapterId);
        // An unknown chapter answers 0, the same as a finished one.
        return chapter ? chapter->leftWave : 0;
    };
}

PurgatoryManager& Purgatory() { return PurgatoryManager::Instance(); }

void StartPurgatory() {
    // Static so that the hooks below can call it without a capture, and so that it still exists
    // when they run, long after this function has returned.
    static const auto bossId = [] {
        return Purgatory().battlePurgatoryEntity ? Purgatory().battlePurgatoryEntity->Id() : 0;
    };
    PurgatoryHooks& hooks = modeHooks.purgatory;
    hooks.monster = [] { return Purgatory().battlePurgatoryEntity; };
    hooks.parentId = [] { return bossId(); };
    hooks.team = [] {
        // With no monster chosen the search is for id 0. If nothing is found, the team is empty.
        const PurgatoryMonsterInfo* info = Purgatory().GetPurgatoryInfo(bossId());
        return info ? info->team : std::vector<int>();
    };
    hooks.ratio = [] { return Purgatory().purgatoryRatio; };
}

}  // namespace

// Each step fills hooks that the other steps leave alone and reads none of them, so their order is
// free. A second call would just assign the same functions again.
void StartChallenges() {
    StartCloister();
    StartTrialStory();
    StartCheckpoint();
    StartHeroTrial();
    StartStarBattlefield();
    StartPurgatory();
    // Over means exactly 0 waves left today, asked anew on each call.
    pvpHooks.isCampTrialOver = [] { return CampTrialMgr::Instance().WavesLeftToday() == 0; };
}

}  // namespace lordward
