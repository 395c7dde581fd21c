/*
 * Draws the shared line-up of a team copy, where the heroes of all teams lie in one set of pits.
 * ShowTeams redraws everything from TeamArrays() and the room's members, while HeroLimit and
 * IsTaken hold the rules for the player's own heroes. The countdown hangs on begin_, the one value
 * this class keeps between calls.
 */
#include "arena/rooms/team_array_copy_ctrl.h"

#include <algorithm>

#include "arena/team/team_chapter_manager.h"
#include "config/global_config.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "pvp_battle_function_entity.pb.h"
#include "team_embattle_entity.pb.h"
#include "ui/panels/ui_manager.h"

namespace lordward {

REGISTER_COMPONENT(TeamArrayCopyCtrl);

void TeamArrayCopyCtrl::Create(int playId) {
    if (UIManager::GetInstance().GetUIComponentByName(PATH)) return;
    UIComponent::Create<TeamArrayCopyCtrl>(PATH)->InitBase(playId);
}

void TeamArrayCopyCtrl::ShowPhase(const MyTeamInfo& room) {
    // A start time from the room wins. Without one, the first call takes the current time and
    // later calls keep it, so showing the phase again doesn't restart the countdown.
    if (room.beginEmbattleTime > 0) begin_ = room.beginEmbattleTime;
    if (begin_ == 0) begin_ = GameManager::Instance().GetCurrentTime();
    StartTime("select_hero", TimeUtility::Later(begin_, GlobalConfig::Instance().teamEmbattleTimeLimit));
}

bool TeamArrayCopyCtrl::IsTaken(int place) const {
    return std::ranges::any_of(TeamArrays(), [&](const TeamArrayInfo& team) {
        // The player's own team is left out, so his own hero doesn't make a pit count as taken.
        return team.gpId != PlayerInfo::Instance().GpId && team.GetHeroInfoByIndex(place);
    });
}

int TeamArrayCopyCtrl::HeroLimit() const {
    constexpr int usual = 5;
    const TeamChapterManager& teams = TeamChapterManager::Instance();
    const MyTeamInfo* room = teams.GetMyTeamInfo();
    const auto members = room ? static_cast<int>(room->memberDict.size()) : 0;
    const TeamEmbattleEntity* row = teams.GetTeamEmbattle(Play().Id(), members);
    // Without a room the row is looked up for 0 members; without a row the limit is 5.
    if (!row) return usual;
    return teams.isTeamCaptain() ? row->CaptainHeroCount() : row->MemberHeroCount();
}

void TeamArrayCopyCtrl::ShowTeams() {
    const MyTeamInfo* room = TeamChapterManager::Instance().GetMyTeamInfo();
    const auto& open = Play().BattleLineupArray();
    std::int64_t power = 0;
    for (std::size_t i = 0; i < teamEmbattlePitList.size(); ++i) {
        TeamArrayHeroItemCtrl& pit = *teamEmbattlePitList[i];
        const int place = static_cast<int>(i) + 1;
        BindPit(pit, place, std::ranges::find(open, place) != open.end());
        // Emptied first, because a pit whose hero has left gets no other call below.
        pit.SetHeroInfo(nullptr, "", false);
        for (const TeamArrayInfo& team : TeamArrays()) {
            const TeamArrayHeroInfo* hero = team.GetHeroInfoByIndex(pit.IndexId);
            if (!hero) continue;
            const MyTeamMemberInfo* owner = room ? room->GetMemberInfo(team.gpId) : nullptr;
            const bool isMine = team.gpId == PlayerInfo::Instance().GpId;
            pit.SetHeroInfo(hero, owner ? owner->name : "", isMine && !team.isReady);
            // Adds up the heroes of all teams, while the count below covers the player's own.
            power += hero->battleSword;
        }
    }
    sword->SetText(std::to_string(power));
    const std::size_t mine = MyTeam() ? MyTeam()->heroInfos.size() : 0;
    allowBattleNum->SetText(FormatText("{0}/{1}", mine, HeroLimit()));
}

}  // namespace lordward
