#include "battle/ui/window/setting_wnd.h"

#include "battle/battle_manager.h"
#include "battle/modes/battle_mode.h"
#include "battle/modes/mode_hooks.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/view_hooks.h"
#include "battle/ui/window/fight_wnd.h"
#include "config/language_tool.h"
#include "engine/core/handlers.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/display/item_texts.h"

namespace lordward {

REGISTER_COMPONENT(SettingWnd);
REGISTER_HANDLER(SettingWnd, OnStopGame);
REGISTER_HANDLER(SettingWnd, OnResetGame);
REGISTER_HANDLER(SettingWnd, OnQuitBattleGame);
REGISTER_HANDLER(SettingWnd, OnMonseter);
REGISTER_HANDLER(SettingWnd, OnVictory);
REGISTER_HANDLER(SettingWnd, OnDefeated);

void SettingWnd::OnCreate() {
    UIComponent::OnCreate();
    hold_.Take();
}

void SettingWnd::OnStart() {
    const int type = BattleManager::Instance().battleType;
    // A fight against a boss is counted when it begins. But for the guild's one, the heroes rest after it.
    const bool isCounted = type == BattleType::PveWorldBoss || BattleMode::Current().HasStandingBoss();
    const bool hasMore = type == BattleType::PveGuildInstance && battleViewHooks.hasGuildBossFights();
    resetBtn->SetActive(!isCounted || hasMore);
    if (isCounted) paidLab->SetTextKey("battle_counted_tip");
    monseterBtn->SetActive(type != BattleType::PveHeroTrail);  // they come by chance
    grid->Reposition();
}

void SettingWnd::ShowPaid(const Reward& cost) {
    const std::string item = GameUtil::GetItemNameById(cost.type);
    const bool isCounted = BattleManager::Instance().battleType == BattleType::PveChaosInstance;
    const char* key = isCounted ? "battle_paid_fight_tip" : "battle_paid_tip";
    paidLab->SetText(LanguageTool::GetText(key, GameUtil::GetPrice(cost.num), item));
}

void SettingWnd::OnStopGame() {
    if (!IsClosed()) End();
}

void SettingWnd::OnResetGame() {
    if (IsClosed() || !ModeView::Current().MayRepeat()) return;
    CloseImmediately();
    FightWnd::Close();
    BattleManager::Instance().OnResetGame();
}

void SettingWnd::OnQuitBattleGame() {
    if (IsClosed()) return;
    CloseImmediately();
    if (const auto& window = FightWnd::Instance()) window->OnBack();
}

void SettingWnd::OnMonseter() { BattleManager::Instance().ShowMonster(); }

void SettingWnd::SetBattleEnd(bool win) {
    const StoryChapterWaveEntity* wave = modeHooks.story.wave();
    if (IsClosed() || !wave) return;
    Ask(NetProtocol::ON_SERVER_BATTLE_CHECK,
        {{"id", wave->Id()}, {"parentId", wave->ParentId()}, {"remainHp", win ? 100 : 0}},
        Bind<&AgentManager::OnFightOver>(BattleManager::Instance().agentManager.get()));
    End();
}

}  // namespace lordward
