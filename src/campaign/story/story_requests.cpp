/*
 * Checks whether the player can fight a story wave, and sends the requests for a fight or a sweep.
 * The two checks only answer and tell the player what is missing; the requests don't run them, so
 * callers have to check first.
 */
#include "campaign/story/story_requests.h"

#include <utility>

#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "campaign/hooks.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/sweep/story_sweep_result_controller.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "player/player_info.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {
StoryManager& Story() { return StoryManager::Instance(); }
}  // namespace

bool HasLevelForStory(const StoryChapterWaveEntity& wave) {
    const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(wave.ParentId());
    // A wave without a chapter row has no level limit, so it passes.
    if (!chapter || PlayerInfo::Instance().Level >= chapter->LevelLimit()) return true;
    campaignHooks.showWaysToLevel(chapter->LevelLimit());
    return false;
}

bool CanPayStoryFight(const StoryChapterWaveEntity& wave) {
    if (!Story().IsCost(wave) || KnapsackManager::Instance().IsCostEnough(wave.CostInfo(), true)) return true;
    const int type = wave.CostInfo()[0].Type();
    if (type == KnapsackType::Sweep) {
        WeakTipCtrl::Create(LanguageTool::GetText("item_not_enough", GameUtil::GetItemNameById(type)));
    }
    return false;
}

void FightStoryWave(const StoryChapterWaveEntity& wave) {
    // Set before the request goes out, so that the wave is known when the reply enters the battle.
    Story().battleStoryChapterWaveEntity = Story().curStoryChapterWaveConfig = &wave;
    const auto enter = [](const JsonValue& reply) {
        BattleManager::Instance().Enter(BattleType::PveInstance, reply);
    };
    AskWithMask(NetProtocol::ON_LOAD_EMBATTLE_INFO, {{"id", wave.Id()}, {"parentId", wave.ParentId()}},
                enter);
}

void SweepStoryWave(const Object* owner, const StoryChapterWaveEntity& wave, int count) {
    // A new level is told after the result; also when a second tap is refused meanwhile.
    const bool isDelayed = std::exchange(PlayerInfo::Instance().IsDelay, true);
    // The wave is held by reference until the reply comes, so its row must outlive the request.
    const auto show = [&wave](const JsonValue& reply) {
        StorySweepResultController::Create(reply, Story().GetDropEntityById(wave.RewardDropId()));
    };
    // The callback that restores IsDelay isn't bound to the owner, because the flag is shared and
    // must go back even when the window is gone. It restores the former value, not false: a second
    // call during a sweep saves true and puts back true, so the first call's delay goes on.
    Ask(NetProtocol::ON_STORY_SWEEP,
        {{"id", wave.Id()}, {"parentId", wave.ParentId()}, {"sweepCount", count}}, Bind(owner, show),
        [isDelayed] { PlayerInfo::Instance().IsDelay = isDelayed; });
}

}  // namespace lordward
