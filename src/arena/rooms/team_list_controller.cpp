/*
 * Shows the open rooms of one team play at a time and loads them page by page. Choosing a tab
 * starts at page 1, and filling the cell of the last known room asks for the next page while the
 * server has more. While a further page is on its way, askedPage_ is ahead of currPage_, which
 * keeps that page from being asked for twice and lets unwanted replies be dropped. Coming back to
 * the window or a change of the war points starts again at page 1.
 */
#include "arena/rooms/team_list_controller.h"

#include <algorithm>

#include "arena/team/team_chapter_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "guild/society_manager.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"
#include "pvp_battle_function_entity.pb.h"
#include "team_chapter_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(TeamListItem);
REGISTER_COMPONENT(TeamListController);

namespace {

std::string Text(std::string_view key) { return LanguageTool::GetText(key); }

}  // namespace

TeamListItemInfo::TeamListItemInfo(const JsonValue& json)
    : roomId(json.Get("roomId").GetString()),
      captainName(PlayerText(json.Get("captainName"))),
      instanceId(json.Get("instanceId").GetInt()),
      level(json.Get("level").GetInt()),
      gamerCountlimit(json.Get("gamerCountLimit").GetInt()),
      currentGameCount(json.Get("currentGamerCount").GetInt()),
      WarPointId(json.Get("warPointId").GetInt()),
      IsAttack(json.HasKey("isAttack") && json.Get("isAttack").GetBoolean()) {}

void TeamListItem::SetInfo(int playId, const TeamListItemInfo& room) {
    memberNum->SetText(FormatText("{0}/{1}", room.currentGameCount, room.gamerCountlimit));
    captainName->SetText(room.captainName);
    // Emptied first, as the branches below return early and a reused cell would keep the texts of
    // another room.
    recommendTip->SetText("");
    recommendLevel->SetText("");
    difficulty->SetText("");
    // In the arenas there is no second line below the name.
    const bool isAlone = playId != PvpPlayId::TeamStory && playId != PvpPlayId::SocietyWar;
    chapterName->Owner()->SetLocalPosition(
        {chapterName->Owner()->LocalPosition().x, isAlone ? 0.0f : 14.0f, 0});
    if (playId == PvpPlayId::SocietyWar) {
        chapterName->SetText(SocietyManager::Instance().GetWarPointName(room.WarPointId));
        return difficulty->SetTextKey(room.IsAttack ? "war_attack" : "war_def");
    }
    if (playId != PvpPlayId::TeamStory) return chapterName->SetTextKey(FormatText("pvp_{0}", playId));
    const TeamChapterEntity* chapter =
        TeamChapterManager::Instance().GetTeamChapterEntityByDifficulty(room.instanceId, room.level);
    // An unknown chapter gets an empty name, and the labels emptied above stay empty.
    chapterName->SetText(chapter ? Text(chapter->Name()) : "");
    if (!chapter) return;
    difficulty->SetText(FormatText("({0})", Text(FormatText("team_copy_difficulty_{0}", room.level))));
    recommendTip->SetTextKey("team_list_recommend_level");
    recommendLevel->SetText(std::to_string(chapter->OpenLevel()));
}

void TeamListController::Create(int playId) {
    auto* panel = UIComponent::Create<TeamListController>(PATH);
    // The tab's number is the play's place in plays_. A play that isn't in the list leaves no tab
    // chosen.
    const auto place = std::ranges::find(panel->plays_, playId, [](auto* play) { return play->Id(); });
    if (place != panel->plays_.end()) panel->tabs->Choose(static_cast<int>(place - panel->plays_.begin()));
}

void TeamListController::OnCreate() {
    UIComponent::OnCreate();
    plays_ = PvpBattleLogManager::Instance().GetTeamPageList();
    std::vector<TabStrip::Tab> names;
    for (const auto* play : plays_) names.push_back({.text = FormatText("pvp_{0}", play->Id())});
    // With no tab chosen, PlayId() gives 0, and LoadAnew, which OnResume also calls, sends
    // nothing.
    tabs->Init(names, Bind<&TeamListController::OnTab>(this), TabStrip::none);
    noneObj->SetActive(true);
    fastJoinBtn->SetUsable(false);  // until a play is chosen
    BindClick(closeBtn, Bind<&TeamListController::End>(this));
    BindClick(fastJoinBtn, Bind(this, [this] { TeamRooms::FastJoinRoom(PlayId()); }));
    QZMsgDispatcher::RegisterMsg(SceneEvent::SOCIETY_WAR_POINT_REFRESH,
                                 Bind<&TeamListController::LoadAnew>(this));
}

void TeamListController::OnResume() {
    UIComponent::OnResume();
    LoadAnew();
}

void TeamListController::RecoveryUI() {
    UIComponent::RecoveryUI();
    LoadAnew();
}

// Rooms come and go while the player is in one of them.
void TeamListController::LoadAnew() {
    if (PlayId() != 0) LoadPage(1);
}

int TeamListController::PlayId() const {
    return tabs->Chosen() == TabStrip::none ? 0 : At(plays_, tabs->Chosen())->Id();
}

void TeamListController::OnTab(int) {
    fastJoinBtn->SetUsable(true);
    // The rooms of the last play go before the new ones are asked for, so they can't be joined
    // under the wrong tab.
    teamInfoList_.clear();
    currPage_ = 0;
    list->Init(Bind<&TeamListController::FillRoom>(this), 0);
    noneObj->SetActive(false);
    LoadPage(1);
}

void TeamListController::LoadPage(int page) {
    askedPage_ = page;
    // Both handlers hold the playId and page of this request, to compare them with the window's
    // state when the answer comes.
    Ask(NetProtocol::TEAM_SEARCH, {{"playId", PlayId()}, {"pageNo", page}},
        Bind(this,
             [this, playId = PlayId(), page](const JsonValue& reply) { ShowPage(playId, page, reply); }),
        Bind(this, [this, playId = PlayId(), page] {
            if (playId != PlayId() || page != askedPage_) return;
            // Gives up the failed page. LoadNextPage needs both numbers to be equal and would
            // otherwise stay blocked.
            askedPage_ = currPage_;
            noneObj->SetActive(teamInfoList_.empty());
        }));
}

void TeamListController::ShowPage(int playId, int page, const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_TEAM_SEARCH);
    // A reply is dropped if another play was chosen, or if page 1 was asked for anew while a later
    // page was on its way.
    if (data.IsNull() || playId != PlayId() || page != askedPage_) return;
    currPage_ = page;
    if (page == 1) teamInfoList_.clear();
    // Taken after the clearing, so it is 0 for page 1. With 40 known rooms and an empty page 3,
    // totalNum_ becomes 40 even if the server says 45, and FillRoom stops asking.
    const std::size_t known = teamInfoList_.size();
    ForEachEntry(data.Get("rooms"), [this](const JsonValue& room) { teamInfoList_.emplace_back(room); });
    noneObj->SetActive(teamInfoList_.empty());
    const int count = static_cast<int>(teamInfoList_.size());
    // Without new rooms, the list has come to its end: some rooms have gone since the server counted them.
    totalNum_ = teamInfoList_.size() == known ? count : data.Get("totalNum").GetInt();
    list->Show(Bind<&TeamListController::FillRoom>(this), count);
}

// When the last known room is shown, the next page is loaded.
void TeamListController::FillRoom(SceneObject* cell, int index) {
    const TeamListItemInfo& room = At(teamInfoList_, index);
    auto* item = cell->Get<TeamListItem>();
    item->SetInfo(PlayId(), room);
    // Holds a copy of the id, since room refers into teamInfoList_, which a new page 1 clears.
    BindClick(item->joinBtn, Bind(this, [this, id = room.roomId] { Join(id); }));
    const int known = static_cast<int>(teamInfoList_.size());
    // With 20 rooms known out of 45, index 19 asks for more. CallLater keeps the request out of
    // the filling of the cells.
    if (index + 1 == known && known < totalNum_) CallLater(Bind<&TeamListController::LoadNextPage>(this), 0);
}

void TeamListController::LoadNextPage() {
    // The last cell may be filled several times while a reply is on its way; the calls after the
    // first stop here.
    if (askedPage_ == currPage_) LoadPage(currPage_ + 1);
}

void TeamListController::Join(const std::string& roomId) {
    // LoadAnew stands where LoadPage passes its failure handler: a failed join hints that the list
    // is out of date.
    AskWithMask(NetProtocol::TEAM_ROOM_JOIN, {{"roomId", roomId}}, nullptr,
                Bind<&TeamListController::LoadAnew>(this));
}

}  // namespace lordward
