/*
 * Connects the story and its neighbours to the rest of the game by filling hook tables and
 * registering panels, an opening check and a handler for server pushes. Nothing is computed at the
 * start: the functions stored here ask the managers at the moment they are called. StartCampaign
 * therefore has to run before a window or battle uses these hooks.
 */
#include "campaign/start_campaign.h"

#include "battle/ui/view_hooks.h"
#include "campaign/chaos/chaos_story_panel.h"
#include "campaign/story/line_ups/story_embattle_recommend_mgr.h"
#include "campaign/story/map/story_map_controller.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/story_ways.h"
#include "campaign/time_temple/camp_trial_mgr.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "heroes/hooks.h"
#include "items/hooks.h"
#include "net/codes/campaign.h"
#include "net/net_cmd_manager.h"
#include "pvp/hooks.h"
#include "story_chapter_wave_entity.pb.h"
#include "trial_land_entity.pb.h"
#include "ui/navigation/opens.h"

namespace lordward {

namespace {

void StartStory() {
    RegisterPanel<StoryMapController>(WndType::Copy, &OpenStory);
    GotoFucManager::RegisterCheck(WndType::Copy, &IsOpenStory);
    itemHooks.fightsLeft = &FightsLeft;
    itemHooks.beforeWay = &PrepareWay;
    heroHooks.storyWave = [] {
        const StoryChapterWaveEntity* wave = StoryManager::Instance().battleStoryChapterWaveEntity;
        // Packs chapter and wave into one number: parent 1104 with wave 7 gives 110407. Numbers
        // stay distinct while wave ids are below 100; 0 means that no story wave is chosen.
        return wave ? wave->ParentId() * 100 + wave->Id() : 0;
    };
    NetCmdManager::Register(NetCall::ON_LOAD_RECOMMEND_EMBATTLE, [](const JsonValue& push) {
        StoryEmbattleRecommendMgr::Instance().LoadRecommendSuccess(push);
    });
}

// The rewards for watching a film, by its kind. The trial land's rows have the same numbers.
std::vector<Reward> FilmRewards(int kind) {
    const TrialLandEntity* row = TrialLandManager::Instance().GetTrialLandEntity(kind);
    // A kind without a row gives an empty list, so callers need no test for null.
    return row ? RewardsOf(row->adsextrareward()) : std::vector<Reward>();
}

}  // namespace

void StartCampaign() {
    StartStory();
    RegisterPanel<ChaosStoryPanel>(WndType::ChaosStory,
                                   [](const GotoFucManager::Values&) { ChaosStoryPanel::Open(); });
    battleViewHooks.filmRewards = &FilmRewards;
    // StartChallenges fills this hook with the same test; whichever runs later holds.
    pvpHooks.isCampTrialOver = [] { return CampTrialMgr::Instance().WavesLeftToday() == 0; };
}

}  // namespace lordward
