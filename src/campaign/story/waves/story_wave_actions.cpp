// What the buttons of a wave do.
#include "base_entity.pb.h"
#include "battle/battle_manager.h"
#include "battle/map/map_manger.h"
#include "campaign/story/story_manager.h"
#include "campaign/story/sweep/story_sweep_result_controller.h"
#include "campaign/story/waves/story_wave_choose_controller.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/net_protocol.h"
#include "net/socket_io_command.h"
#include "net/socket_io_manager.h"
#include "player/player_info.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

StoryManager& Story() { return StoryManager::Instance(); }

void StopDelay(const JsonValue&) { PlayerInfo::Instance().IsDelay = false; }

void AddWave(SocketIOCommand& command, const StoryChapterWaveEntity& wave) {
    command.AddField("id", wave.Id()).AddField("parentId", wave.ParentId());
}

}  // namespace

// Whether the wave can't be fought now; the player is told why, and offered more fights.
bool StoryWaveChooseController::IsChanllgeLimit() {
    const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(Wave().ParentId());
    if (chapter && PlayerInfo::Instance().Level < chapter->LevelLimit()) {
        WeakTipCtrl::Create(LanguageTool::GetText("story_chapter_level_limit", chapter->LevelLimit()));
        return true;
    }
    if (FightsLeft() > 0) return false;
    if (Story().GetElitesResetCount(Wave().ParentId(), Wave().Id()) < 1) {
        WeakTipCtrl::CreateTip("server_error_message_8808");
    } else {
        Story().OnResetFightCount(Wave().ParentId(), Wave().Id(),
                                  Bind<&StoryWaveChooseController::RefreshWave>(this));
    }
    return true;
}

void StoryWaveChooseController::OnFight() {
    if (!selected_ || IsChanllgeLimit()) return;
    if (Story().IsCost(Wave()) && !KnapsackManager::Instance().IsCostEnough(Wave().CostInfo(), true)) {
        const int type = Wave().CostInfo()[0].Type();
        if (type == KnapsackType::Sweep) {
            WeakTipCtrl::Create(LanguageTool::GetText("item_not_enough", GameUtil::GetItemNameById(type)));
        }
        return;
    }
    if (!std::exchange(canFight_, false)) return;
    Story().battleStoryChapterWaveEntity = Story().curStoryChapterWaveConfig = &Wave();
    SocketIOCommand command(NetProtocol::ON_LOAD_EMBATTLE_INFO,
                            Bind<&StoryWaveChooseController::OnFightOver>(this),
                            Bind<&StoryWaveChooseController::OnFightFail>(this));
    AddWave(command, Wave());
    command.SetBlockAndMask();
    SocketIOManager::Instance().Send(command);
}

void StoryWaveChooseController::OnFightOver(const JsonValue& reply) {
    BattleManager::Instance().battleType = BattleType::PveInstance;
    BattleManager::Instance().Init(reply);
    MapManger::OnLoadPveScene(Story().battleStoryChapterWaveEntity->MapName());
}

void StoryWaveChooseController::OnFightFail() { canFight_ = true; }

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
    PlayerInfo::Instance().IsDelay = true;
    SocketIOCommand command(this, NetProtocol::ON_STORY_SWEEP,
                            Bind<&StoryWaveChooseController::OnSweepOver>(this), &StopDelay);
    AddWave(command, Wave());
    command.AddField("sweepCount", count);
    SocketIOManager::Instance().Send(command);
}

void StoryWaveChooseController::OnSweepOver(const JsonValue& reply) {
    StorySweepResultController::Create(reply, Story().GetDropEntityById(Wave().RewardDropId()));
    RefreshWave();
}

// Once the fights are used up there is a reward for it, and then they can be bought back.
void StoryWaveChooseController::OnGetChapterReward() {
    if (FightsLeft() > 0 || Story().IsRevChapterReward(Wave().ParentId(), Wave().Id())) {
        IsChanllgeLimit();
        return;
    }
    PlayerInfo::Instance().IsDelay = true;
    SocketIOCommand command(this, NetProtocol::ON_GET_CHAPTER_WAVE_REWARD,
                            Bind<&StoryWaveChooseController::RefreshWave>(this), &StopDelay);
    AddWave(command, Wave());
    SocketIOManager::Instance().Send(command);
}

}  // namespace lordward
