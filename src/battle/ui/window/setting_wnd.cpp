#include "battle/ui/window/setting_wnd.h"

#include "battle/battle_manager.h"
#include "battle/modes/mode_hooks.h"
#include "battle/ui/window/fight_wnd.h"
#include "engine/core/handlers.h"
#include "engine/core/time.h"
#include "net/net_protocol.h"
#include "net/socket_io_command.h"
#include "net/socket_io_manager.h"
#include "story_chapter_wave_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(SettingWnd);
REGISTER_HANDLER(SettingWnd, OnStopGame);
REGISTER_HANDLER(SettingWnd, OnResetGame);
REGISTER_HANDLER(SettingWnd, OnQuitBattleGame);
REGISTER_HANDLER(SettingWnd, OnMonseter);
REGISTER_HANDLER(SettingWnd, OnVictory);
REGISTER_HANDLER(SettingWnd, OnDefeated);

void SettingWnd::OnStart() {
    resetBtn->SetActive(BattleManager::Instance().battleType != BattleType::PveWorldBoss);
}

void SettingWnd::OnStopGame() {
    if (IsClosed()) return;
    Time::SetScale(BattleManager::Instance().GetBattleTimeScale());
    End();
}

void SettingWnd::OnResetGame() {
    if (IsClosed()) return;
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
    SocketIOCommand command(NetProtocol::ON_SERVER_BATTLE_CHECK,
                            Bind<&AgentManager::OnFightOver>(BattleManager::Instance().agentManager.get()));
    command.AddField("id", wave->Id())
        .AddField("parentId", wave->ParentId())
        .AddField("remainHp", win ? 100 : 0);
    SocketIOManager::Instance().Send(std::move(command));
    End();
}

}  // namespace lordward
