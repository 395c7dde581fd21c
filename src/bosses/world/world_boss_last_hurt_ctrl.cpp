/*
 * Shows a ranking of damage beside a text that counts down. The text is set when the panel is
 * created and then refreshed by a repeating timer, while one request fetches the first page of the
 * ranking, whose length comes from the global settings.
 */
#include "bosses/world/world_boss_last_hurt_ctrl.h"

#include "bosses/world/world_boss_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/time_utility.h"
#include "net/ask.h"
#include "net/codes/bosses.h"

namespace lordward {

REGISTER_COMPONENT(WorldBossLastHurtCtrl);

void WorldBossLastHurtCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&WorldBossLastHurtCtrl::End>(this));
    ShowTime();
    CallLater(Bind<&WorldBossLastHurtCtrl::ShowTime>(this), 1, 1);
    Ask(NetProtocol::WORLD_BOSS_LAST_HURT,
        {{"page", 1}, {"pageNum", GlobalConfig::Instance().worldBossLastHurt}},
        Bind<&WorldBossLastHurtCtrl::OnRanking>(this));
}

// Below 1 there is no time left to show, so a fixed text is used. Otherwise one number serves both
// cases, and the text key tells whether it runs while the boss is open or before it opens.
std::string WorldBossLastHurtCtrl::TimeText() {
    const WorldBossManager& boss = WorldBossManager::Instance();
    const std::int64_t left = boss.GetOpenTime();
    if (left < 1) return LanguageTool::GetText("world_boss_time_out");
    return LanguageTool::GetText(boss.IsOpenTime() ? "world_boss_dis_time" : "world_boss_dis_time_open",
                                 TimeUtility::ConvertTimeFromTimeSpan(left));
}

void WorldBossLastHurtCtrl::OnRanking(const JsonValue& reply) {
    ranking->Init(GameUtil::GetServerJsonToData(reply, NetCall::WORLD_BOSS_ALL_HURT));
}

}  // namespace lordward
