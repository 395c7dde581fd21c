#include "campaign/start_campaign.h"

#include "battle/modes/mode_hooks.h"
#include "battle/ui/view_hooks.h"
#include "campaign/chaos/chaos_story_manager.h"
#include "campaign/chaos/chaos_story_panel.h"
#include "campaign/start_challenges.h"
#include "campaign/story/line_ups/story_embattle_recommend_ctrl.h"
#include "campaign/story/line_ups/story_embattle_recommend_mgr.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/story_ways.h"
#include "chaotic_realm_wave_entity.pb.h"
#include "items/hooks.h"
#include "net/codes/campaign.h"
#include "net/net_cmd_manager.h"
#include "story_chapter_entity.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

StoryManager& Story() { return StoryManager::Instance(); }
ChaosStoryManager& Chaos() { return ChaosStoryManager::Instance(); }

void StartChaos() {
    GotoFucManager::Register(WndType::ChaosStory,
                             [](const GotoFucManager::Values&) { ChaosStoryPanel::Open(); });
    modeHooks.chaos.wave = [] { return Chaos().BatttleChaoticRealmWaveEntity; };
    modeHooks.chaos.setWave = [](const ChaoticRealmWaveEntity& wave) {
        Chaos().BatttleChaoticRealmWaveEntity = &wave;
    };
    modeHooks.chaos.findWave = [](int chapterId, int waveId) {
        return Chaos().GetChaosWave(chapterId, waveId);
    };
    modeHooks.chaos.enter = [](int waveId, int chapterId) { Chaos().StartChaosBattle(waveId, chapterId); };
    battleViewHooks.mayFightChaos = [](const ChaoticRealmWaveEntity& wave) {
        if (!Chaos().IsWaveOpen(wave)) {
            WeakTipCtrl::CreateTip("story_not_open");
            return false;
        }
        const bool hasFights = Chaos().GetChaosStoryFightCount(wave.ParentId(), wave.Id()) > 0;
        if (!hasFights) WeakTipCtrl::CreateTip("server_error_message_8805");
        return hasFights;
    };
}

void StartStory() {
    GotoFucManager::Register(WndType::Copy, &OpenStory);
    GotoFucManager::RegisterCheck(WndType::Copy, &IsOpenStory);
    itemHooks.fightsLeft = &FightsLeft;
    itemHooks.beforeWay = &PrepareWay;

    modeHooks.story.wave = [] { return Story().battleStoryChapterWaveEntity; };
    modeHooks.story.setWave = [](const StoryChapterWaveEntity& wave) {
        Story().battleStoryChapterWaveEntity = Story().curStoryChapterWaveConfig = &wave;
    };
    modeHooks.story.isCost = [](const StoryChapterWaveEntity& wave) { return Story().IsCost(wave); };
    modeHooks.story.music = [](int parentId) {
        const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(parentId);
        return chapter ? chapter->SceneMusic() : "";
    };
    modeHooks.story.updateChapterInfo = [](const JsonValue& data) { Story().UpdateChapterInfo(data); };

    battleViewHooks.story.bannedCamps = [](int parentId) {
        const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(parentId);
        return chapter ? std::vector<int>(chapter->RequireCamps().begin(), chapter->RequireCamps().end())
                       : std::vector<int>();
    };
    battleViewHooks.story.isOpen = [](int storyId) { return Story().IsOpen(storyId); };
    battleViewHooks.story.isPassed = [](int storyId) { return Story().IsPassId(storyId); };
    battleViewHooks.story.hasFights = [](const StoryChapterWaveEntity& wave) {
        const bool hasFights = Story().GetElitesStoryCount(wave) > 0;
        if (!hasFights) Story().OfferFights(wave);
        return hasFights;
    };
    NetCmdManager::Register(NetCall::ON_LOAD_RECOMMEND_EMBATTLE, [](const JsonValue& push) {
        StoryEmbattleRecommendMgr::Instance().LoadRecommendSuccess(push);
    });
    battleViewHooks.openLineUpAdvice = [] { StoryEmbattleRecommendCtrl::Open(false); };
}

}  // namespace

void StartCampaign() {
    StartStory();
    StartChaos();
    StartChallenges();
}

}  // namespace lordward
