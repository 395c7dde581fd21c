#include "battle/ui/results/battle_lose_wnd.h"

#include <ranges>

#include "battle/ui/modes/mode_view.h"
#include "battle/ui/results/battle_end_wnd.h"
#include "engine/core/handlers.h"
#include "foundation/json_value.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_type.h"
#include "player/player_manager.h"
#include "ui/items/item_cell.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(BattleLoseWnd);
REGISTER_HANDLER(BattleLoseWnd, OnQuitGame);
REGISTER_HANDLER(BattleLoseWnd, OnRecruitFriend);
REGISTER_HANDLER(BattleLoseWnd, OnIntensifyEquip);
REGISTER_HANDLER(BattleLoseWnd, OnIntensifyTalent);
REGISTER_HANDLER(BattleLoseWnd, OnRolePromote);

void BattleLoseWnd::Init(const JsonValue& data) {
    const ModeView& mode = ModeView::Current();
    quitLab->SetTextKey(mode.MustRepeat() ? "restart" : "quit_battle");
    intensifyTalentBtn->SetActive(PlayerManager::Instance().MainHeroHaveRed());
    const bool hasGold = data.HasKey("coin") && mode.CollectedTotal(data);
    trialGoldContainer->SetActive(hasGold);
    if (hasGold)
        ItemCell::Create(trialGoldContainer.Get(), KnapsackType::Coin, data.Get("coin").GetInt(), 0.75f);
}

void BattleLoseWnd::OnQuitGame() {
    auto* host = Owner()->GetAbove<BattleEndWnd>();
    ModeView::Current().MustRepeat() ? host->RestartGame() : host->QuitGame();
}

// The advice leaves the battle instead of starting it again: a new battle would close the window to which the
// advice leads.
void BattleLoseWnd::QuitFor(int function, const std::vector<int>& values) {
    if (!GotoFucManager::Instance().OpenFunction(function, true)) return;
    Owner()->GetAbove<BattleEndWnd>()->QuitGame();
    GoTo(function, values);
}

// While the main screen still loads, the function waits for it.
void BattleLoseWnd::GoTo(int function, const std::vector<int>& values) {
    GotoFucManager& ways = GotoFucManager::Instance();
    if (KXSceneManager::GetInstance().IsLoadingScene()) return ways.SetOpenPanel({{function, values}});
    ways.GotoFunctionOfId(function, values);
}

// Leads to a hero for whom the player has a better piece of equipment. That helps more than to improve a worn
// piece.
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
