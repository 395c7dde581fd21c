#include "battle/ui/results/battle_lose_wnd.h"

#include <ranges>

#include "battle/battle_manager.h"
#include "battle/modes/mode_hooks.h"
#include "battle/ui/results/battle_end_wnd.h"
#include "battle/ui/view_hooks.h"
#include "engine/core/handlers.h"
#include "foundation/json_value.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "items/knapsack_type.h"
#include "player/player_info.h"
#include "player/player_manager.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/items/item_cell.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(BattleLoseWnd);
REGISTER_HANDLER(BattleLoseWnd, OnQuitGame);
REGISTER_HANDLER(BattleLoseWnd, OnRecruitFriend);
REGISTER_HANDLER(BattleLoseWnd, OnIntensifyEquip);
REGISTER_HANDLER(BattleLoseWnd, OnIntensifyTalent);
REGISTER_HANDLER(BattleLoseWnd, OnRolePromote);

namespace {

// The tutorial's first battles have to be won, by whoever can pay for another try.
bool IsFirstBattles() {
    constexpr int lastLevel = 9, firstFreeWave = 110301;
    const StoryChapterWaveEntity* wave = modeHooks.story.wave();
    return BattleManager::Instance().battleType == BattleType::PveInstance && wave &&
           wave->ParentId() % 1000 / 100 == 1 && PlayerInfo::Instance().Level <= lastLevel &&
           battleViewHooks.isGuideOn() && !battleViewHooks.story.isOpen(firstFreeWave) &&
           (!modeHooks.story.isCost(*wave) ||
            KnapsackManager::Instance().IsCostEnough(wave->CostInfo(), false));
}

}  // namespace

void BattleLoseWnd::Init(const JsonValue& data) {
    quitLab->SetTextKey(IsFirstBattles() ? "restart" : "quit_battle");
    intensifyTalentBtn->SetActive(PlayerManager::Instance().MainHeroHaveRed());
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
void BattleLoseWnd::QuitFor(int function, const std::vector<int>& values) {
    Owner()->GetAbove<BattleEndWnd>()->QuitGame();
    GoTo(function, values);
}

// The main screen may still have to be loaded.
void BattleLoseWnd::GoTo(int function, const std::vector<int>& values) {
    GotoFucManager& ways = GotoFucManager::Instance();
    if (KXSceneManager::GetInstance().IsLoadingScene()) return ways.SetOpenPanel({{function, values}});
    ways.GotoFunctionOfId(function, values);
}

// A good blade that nobody wears helps more than one that is sharpened.
GotoPageInfo BattleLoseWnd::WayToEquipment() {
    constexpr int fighters = 6, equipmentPage = 3;
    for (const HeroInfo* hero : HeroManager::Instance().GetHeroInfoList() | std::views::take(fighters)) {
        if (hero->GetBestEquipByPartTypesAll(false, false).empty()) continue;
        return {WndType::Hero, {hero->heroId, equipmentPage}};
    }
    return {WndType::Smithy};
}

void BattleLoseWnd::OnIntensifyEquip() {
    const GotoPageInfo way = WayToEquipment();
    QuitFor(way.Id, way.values);
}

void BattleLoseWnd::OnRecruitFriend() { QuitFor(WndType::SummonAltar); }
void BattleLoseWnd::OnIntensifyTalent() { QuitFor(WndType::Suzerain); }
void BattleLoseWnd::OnRolePromote() { QuitFor(WndType::HeroList); }

}  // namespace lordward
