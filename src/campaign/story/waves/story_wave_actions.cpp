// The actions of a wave's buttons.
#include "base_entity.pb.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/story_requests.h"
#include "campaign/story/waves/story_wave_choose_controller.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "player/player_info.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {
StoryManager& Story() { return StoryManager::Instance(); }
}  // namespace

// Whether the wave can't be fought now; the player is told why, and offered more fights.
bool StoryWaveChooseController::IsChanllgeLimit() {
    if (!HasLevelForStory(Wave())) return true;
    if (FightsLeft() > 0) return false;
    Story().OfferFights(Wave());
    return true;
}

void StoryWaveChooseController::OnFight() {
    if (!selected_ || IsChanllgeLimit() || !CanPayStoryFight(Wave())) return;
    FightStoryWave(Wave());
}

void StoryWaveChooseController::OnSweep() { Sweep(1); }
void StoryWaveChooseController::OnAllSweep() {
    if (selected_) Sweep(FightsLeft());
}

void StoryWaveChooseController::Sweep(int count) {
    if (!selected_) return;
    if (!CanSweep()) {
        WeakTipCtrl::CreateTip("story_un_sweep");
        return;
    }
    if (count < 1 || IsChanllgeLimit()) return;
    if (!Wave().CostInfo().empty()) {
        const auto& cost = Wave().CostInfo()[0];
        if (!KnapsackManager::Instance().IsItemEnoughWithTip(cost.Type(), cost.Num() * count, true)) return;
    }
    SweepStoryWave(this, Wave(), count);
}

// When the fights are used up, the player first gets a reward for it; then he can buy new ones.
void StoryWaveChooseController::OnGetChapterReward() {
    if (FightsLeft() > 0 || Story().IsRevChapterReward(Wave().ParentId(), Wave().Id())) {
        IsChanllgeLimit();
        return;
    }
    PlayerInfo::Instance().IsDelay = true;
    Ask(NetProtocol::ON_GET_CHAPTER_WAVE_REWARD, {{"id", Wave().Id()}, {"parentId", Wave().ParentId()}},
        nullptr, [] { PlayerInfo::Instance().IsDelay = false; });
}

}  // namespace lordward
