/*
 * Adds the ban phase and the list of all members' line-ups to the shared line-up window. The base
 * class calls ShowPhase when the room changes and ShowTeams when line-ups do, and both read the
 * current state instead of keeping a copy. A ban is only requested here; it comes back as the
 * room's bannedHero, which IsBanned compares with each of the player's heroes.
 */
#include "arena/rooms/team_array_arean_ctrl.h"

#include <algorithm>
#include <utility>

#include "arena/team/team_chapter_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/time_utility.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "player/player_info.h"
#include "pvp_battle_function_entity.pb.h"
#include "social/chat_manager.h"
#include "ui/display/game_util.h"
#include "ui/lists/cells.h"
#include "ui/lists/grid_cells.h"
#include "ui/panels/ui_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TeamArrayArenaTeamItem);
REGISTER_COMPONENT(TeamArrayAreanBanListCtrl);
REGISTER_COMPONENT(TeamArrayAreanCtrl);

namespace {

// Given to the clicks that reach other players, the suggestion of a ban and the wish to change
// places.
constexpr float tapPause = 2;

TeamChapterManager& Teams() { return TeamChapterManager::Instance(); }

}  // namespace

// The ids come from the configuration, so the list offers heroes that the player doesn't own too.
// They must be collected before Init, which takes their number, and FillHero uses the cell's index
// as the position in heroes_.
void TeamArrayAreanBanListCtrl::OnStart() {
    for (const auto& [id, row] : HeroManager::Instance().GetHeroConfig()) heroes_.push_back(id);
    BindClick(wantBanBtn, Bind(this, [this] { OnWantBan(); }), tapPause);
    BindClick(banBtn, Bind(this, [this] { OnBan(); }));
    heroList->Init(Bind<&TeamArrayAreanBanListCtrl::FillHero>(this), static_cast<int>(heroes_.size()));
}

// The captain may leave, and another member becomes captain.
void TeamArrayAreanBanListCtrl::ShowData() { banBtn->SetActive(Teams().isTeamCaptain()); }

void TeamArrayAreanBanListCtrl::FillHero(SceneObject* cell, int index) {
    auto* item = cell->Get<HeroItemCtrl>();
    const int heroId = At(heroes_, index);
    item->Init(heroId, 1);
    item->SetSelect(heroId == curSelectHero_);
    // Only the chosen id is kept. Refreshing the list then moves the mark, with no need to
    // remember which cell had it before.
    item->SetBackFun(Bind(this, [this](HeroItemCtrl* chosen) {
        curSelectHero_ = chosen->mHeroId;
        heroList->UpdateItem();
    }));
}

// A suggestion is just a line in the team chat and changes nothing in the room. An id of 0 means
// that nothing is chosen yet.
void TeamArrayAreanBanListCtrl::OnWantBan() const {
    if (curSelectHero_ == 0) return (void)WeakTipCtrl::CreateTip("team_array_arena_ban_select_hero_first");
    ChatManager::Instance().SendChatMsg(
        ChatType::Team,
        LanguageTool::GetText("team_array_arean_want_ban_hero", GameUtil::GetHeroName(curSelectHero_)),
        nullptr, "");
}

void TeamArrayAreanBanListCtrl::OnBan() {
    // Checked again at the tap, because the button is only shown or hidden in ShowData and the
    // captain may have changed since.
    if (!Teams().isTeamCaptain()) return;
    if (curSelectHero_ == 0) return (void)WeakTipCtrl::CreateTip("team_array_arena_ban_select_hero_first");
    Ask(NetProtocol::TEAM_BAN_HERO, {{"heroId", curSelectHero_}});
}

void TeamArrayAreanCtrl::Create(int playId) {
    // With the window already open the call does nothing, and its playId is ignored.
    if (UIManager::GetInstance().GetUIComponentByName(PATH)) return;
    UIComponent::Create<TeamArrayAreanCtrl>(PATH)->InitBase(playId);
}

void TeamArrayAreanCtrl::ShowPhase(const MyTeamInfo& room) {
    const bool isBan = room.roolStatus == RoomStatus::BanHeroes;
    heroSelectObj->SetActive(!isBan);
    banListObj->SetActive(isBan);
    onSureBtn->SetActive(!isBan);
    // Updates also come within a phase, and then the countdown and the scrolling are left alone.
    // The state starts at 0, Gathering, so the first ban or line-up phase counts as a change.
    if (curRoomState_ == room.roolStatus) return;
    curRoomState_ = room.roolStatus;
    const GlobalConfig& settings = GlobalConfig::Instance();
    if (isBan) {
        // The end is worked out from the phase's start on the server's clock, so a window opened
        // late shows the time that is really left.
        StartTime("ban_hero", TimeUtility::Later(room.beginBanHeroTime, settings.teamBanHeroTimeLimit));
    } else if (room.roolStatus == RoomStatus::LineUp) {
        StartTime("select_hero", TimeUtility::Later(room.beginEmbattleTime, settings.teamEmbattleTimeLimit));
        ScrollToCell(*heroArrayTable, ownPlace_);
    }
}

bool TeamArrayAreanCtrl::IsBanned(int heroId) const {
    const MyTeamInfo* room = Teams().GetMyTeamInfo();
    return room && room->bannedHero == heroId;
}

void TeamArrayAreanCtrl::ShowTeams() {
    FillCells(heroArrayTable, heroArrayPreObj, TeamArrays(),
              [this](TeamArrayArenaTeamItem& item, const TeamArrayInfo& team) { ShowTeam(item, team); });
    // MyTeam points into the same vector, so the difference is the index: the third line-up gives
    // 2. Without an own line-up the place is 0.
    const int place = MyTeam() ? int(MyTeam() - TeamArrays().data()) : 0;
    // The exchange stores the new place and returns the old one. The list scrolls only when the
    // own team has moved, so other updates don't pull the view away from what the player is
    // looking at.
    if (std::exchange(ownPlace_, place) != place) ScrollToCell(*heroArrayTable, place);
}

void TeamArrayAreanCtrl::ShowTeam(TeamArrayArenaTeamItem& item, const TeamArrayInfo& team) {
    const MyTeamInfo* room = Teams().GetMyTeamInfo();
    const MyTeamMemberInfo* member = room ? room->GetMemberInfo(team.gpId) : nullptr;
    const bool isMine = team.gpId == PlayerInfo::Instance().GpId;
    const auto& places = Play().BattleLineupArray();
    std::int64_t power = 0;
    // The item has a fixed number of pits, and the play decides how many are open. With five pits
    // and three places, pits 0 to 2 get their places and the last two are hidden.
    for (std::size_t i = 0; i < item.embattleList.size(); ++i) {
        TeamArrayHeroItemCtrl& pit = *item.embattleList[i];
        const bool isOpen = std::cmp_less(i, places.size());
        pit.Owner()->SetActive(isOpen);
        BindPit(pit, isOpen ? places[static_cast<int>(i)] : LineUpHero::nowhere, isOpen);
        // The lookup uses the place that BindPit has just set, so it must come after that call and
        // before the place is cleared for other members' pits.
        const TeamArrayHeroInfo* hero = team.GetHeroInfoByIndex(pit.IndexId);
        pit.SetHeroInfo(hero, "", isMine && !team.isReady);
        if (hero) power += hero->battleSword;
        if (!isMine) pit.IndexId = LineUpHero::nowhere;  // no hero can be dropped into another team
    }
    // The order counts from 0, but players see it from 1.
    item.embattleSort->SetText(std::to_string(team.order + 1));
    item.nameLab->SetText(member ? member->name : "");
    item.swordNum->SetText(std::to_string(power));
    item.ownObj->SetActive(isMine);
    item.readyStatus->SetActive(team.isReady);
    item.changeBtn->SetActive(!isMine);
    // The request names the member and the order that were on show when the cell was filled.
    BindClick(
        item.changeBtn,
        Bind(this,
             [gpId = team.gpId, order = team.order] {
                 Ask(NetProtocol::TEAM_CHANGE_ARRAY_INDEX, {{"targetGp", gpId}, {"targetOrder", order}});
             }),
        tapPause);
}

}  // namespace lordward
