/*
 * Puts a chosen wave, monster or boss into the singleton managers of several features, so that
 * tests can begin those battles right away. The ids and ratios turn up again in the requests that
 * the tests expect, so both have to change together. The managers outlive a test, but the
 * constructor sets these fields anew for each.
 */
#pragma once

#include "battle/battle_test.h"
#include "bosses/wild/wild_boss_manager.h"
#include "campaign/chaos/chaos_story_manager.h"
#include "campaign/purgatory/purgatory_manager.h"
#include "campaign/star_battlefield/star_battlefield_mgr.h"
#include "campaign/story/story_manager.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "chaotic_realm_wave_entity.pb.h"
#include "foundation/json_utility.h"
#include "purgatory_monster_entity.pb.h"
#include "star_chapter_wave_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "trial_story_entity.pb.h"
#include "trial_story_wave_entity.pb.h"

namespace lordward {

// Each feature has chosen a battle.
struct FoughtBattles : Arena {
    FoughtBattles() {
        StoryManager::Instance().battleStoryChapterWaveEntity =
            TestRow<StoryChapterWaveEntity>("id: 3 parentId: 1101");
        ChaosStoryManager::Instance().BatttleChaoticRealmWaveEntity =
            TestRow<ChaoticRealmWaveEntity>("id: 3 parentId: 1101");
        StarBattlefieldMgr::Instance().battleStarChapterWaveEntity =
            TestRow<StarChapterWaveEntity>("id: 3 chapterId: 7");
        TrialLandManager& trials = TrialLandManager::Instance();
        // Both trial rows are of type 2; keep them alike when changing one.
        trials.battleEntity = TestRow<TrialStoryWaveEntity>("type: 2 level: 5");
        trials.trialStoryList = {TestRow<TrialStoryEntity>("type: 2 hpAmplification: 1000")};
        PurgatoryManager::Instance().battlePurgatoryEntity = TestRow<PurgatoryMonsterEntity>("id: 12");
        PurgatoryManager::Instance().purgatoryRatio = 3;
        // This id is a string, unlike the numeric ones above.
        WildBossManager::Instance().SetCurBattleBossInfo(
            WildBossListConfig(JsonUtility::ToObject(R"({"id":"b-1"})")));
    }
};

}  // namespace lordward
