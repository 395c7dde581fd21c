#include "pvp/pvp_battle_log_manager.h"

#include "net/net_call.h"
#include "net/net_cmd_manager.h"

namespace lordward {

void PvpBattleLogManager::Init() {
    LoadPlays();
    NetCmdManager::Register(NetCall::ON_UPDATE_BATTLE_TEAM_INFO,
                            Bind<&PvpBattleLogManager::UpdateTeamInfo>(this));
}

void PvpBattleLogManager::Clear() { ClearLineUps(); }

}  // namespace lordward
