#include "battle/ui/results/battle_lose_wnd.h"

#include "battle/battle_manager.h"
#include "battle/modes/mode_hooks.h"
#include "battle/ui/results/battle_end_wnd.h"
#include "battle/ui/view_hooks.h"
#include "engine/core/handlers.h"
#include "foundation/json_value.h"
#include "items/knapsack_type.h"
#include "player/player_info.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/items/item_cell.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(BattleLoseWnd);
REGISTER_HANDLER(BattleLoseWnd, OnQuitGame);
REGISTER_HANDLER(BattleLoseWnd, OnRecruitFriend);
REGISTER_HANDLER(BattleLoseWnd, OnIntensifyEquip);
REGISTER_HANDLER(BattleLoseWnd, OnIntensifyTalent);
REGISTER_HANDLER(BattleLoseWnd, OnRolePromote);

namespace {

// The tutorial's first battles have to be won.
bool IsFirstBattles() {
    constexpr int lastLevel = 9, firstFreeWave = 110301;
    const StoryChapterWaveEntity* wave = modeHooks.story.wave();
    return BattleManager::Instance().battleType == BattleType::PveInstance && wave &&
           wave->ParentId() % 1000 / 100 == 1 && PlayerInfo::Instance().Level <= lastLevel &&
           battleViewHooks.isGuideOn() && !battleViewHooks.story.isOpen(firstFreeWave);
}

}  // namespace

void BattleLoseWnd::Init(const JsonValue& data) {
    quitLab->SetTextKey(IsFirstBattles() ? "restart" : "quit_battle");
    const bool hasGold =
        BattleManager::Instance().battleType == BattleType::TrialStory && data.HasKey("coin");
    trialGoldContainer->SetActive(hasGold);
    if (hasGold)
        ItemCell::Create(trialGoldContainer.Get(), KnapsackType::Coin, data.Get("coin").GetInt(), 0.75f);
}

void BattleLoseWnd::OnQuitGame() {
    auto* host = Owner()->GetAbove<BattleEndWnd>();
    IsFirstBattles() ? host->RestartGame() : host->QuitGame();
}

// Advice leads out of every battle: a new one would close the window that it opens.
void BattleLoseWnd::QuitFor(int function) {
    Owner()->GetAbove<BattleEndWnd>()->QuitGame();
    GoTo(function);
}

// The main screen may still have to be loaded.
void BattleLoseWnd::GoTo(int function) {
    GotoFucManager& ways = GotoFucManager::Instance();
    if (KXSceneManager::GetInstance().IsLoadingScene()) return ways.SetOpenPanel({{function, {}}});
    ways.GotoFunctionOfId(function);
}

void BattleLoseWnd::OnRecruitFriend() { QuitFor(WndType::SummonAltar); }
void BattleLoseWnd::OnIntensifyEquip() { QuitFor(WndType::Smithy); }
void BattleLoseWnd::OnIntensifyTalent() { QuitFor(WndType::Suzerain); }
void BattleLoseWnd::OnRolePromote() { QuitFor(WndType::HeroList); }

}  // namespace lordward
