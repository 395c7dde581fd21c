/*
 * Runs the part of a line-up window that doesn't depend on the play. Line-ups arrive as events,
 * are merged into teams_, and are then drawn through ShowSeats and ShowLineUps, the latter calling
 * the derived ShowTeams. A pull ends in OnDrop, which only sends a request; the picture changes
 * when the next event comes. InitBase must run before anything is drawn that uses Play(), because
 * it sets play_.
 */
#include "arena/rooms/team_array_base_ctrl.h"

#include <algorithm>

#include "arena/team/team_chapter_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "engine/core/time.h"
#include "foundation/entries.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "heroes/hero_item_ctrl.h"
#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp_battle_function_entity.pb.h"
#include "social/chat/chat_field.h"
#include "social/chat_info.h"
#include "ui/scenes/kx_scene_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(TeamArrayPlayerCtrl);
REGISTER_COMPONENT(TeamArrayHeroItemCtrl);

namespace {

// Null once the player has no room, so callers fetch it anew and test it.
const MyTeamInfo* Room() { return TeamChapterManager::Instance().GetMyTeamInfo(); }

}  // namespace

// A seat without a member gets an empty gpID, by which ShowSeats later notices that somebody new
// has sat down. The bubble is hidden too, so that a newcomer doesn't appear with the words of the
// member before him.
void TeamArrayPlayerCtrl::Init(const MyTeamMemberInfo* member) {
    Owner()->SetActive(member);
    gpID = member ? member->gpId : "";
    talkObj->SetActive(false);
    readyObj->SetActive(false);
    if (!member) return;
    headCtrl->Init(member->icon, member->frame, 0, false);
    heroName->SetText(member->name);
}

void TeamArrayPlayerCtrl::Talk(const std::string& text) {
    constexpr float seconds = 3;
    talkObj->SetActive(false);  // so that the tween begins anew
    talkObj->SetActive(true);
    talkMsg->SetText(text);
    // Without this, the call of an earlier message would hide the new one too soon: with messages
    // at 0 and 2 seconds, the second would vanish after one second. It cancels each delayed call
    // of this component, so any other added here would be lost as well.
    CancelAllCalls();
    CallLater(Bind(this, [this] { talkObj->SetActive(false); }), seconds);
}

void TeamArrayHeroItemCtrl::SetHeroInfo(const TeamArrayHeroInfo* info, const std::string& owner,
                                        bool canPull) {
    SetIcon(info ? info->heroId : 0);
    if (info) levelLab->SetText(std::to_string(info->level));
    // Pits are reused from one update to the next, so owner and power are blanked when the hero
    // has gone.
    arrayName->SetText(info ? owner : "");
    battleSword->SetText(info ? std::to_string(info->battleSword) : "");
    SetTouchable(hero, canPull);
}

void TeamArrayBaseCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(onSureBtn, Bind(this, [this] {
                  // Where the player may put up heroes, he needs at least one to get ready; a
                  // limit of 0 lets him do so without any. The request carries no state: the same
                  // tap also takes the readiness back.
                  if (HeroLimit() > 0 && (!MyTeam() || MyTeam()->heroInfos.empty())) {
                      return (void)WeakTipCtrl::CreateTip("team_embattle_not_hero");
                  }
                  Ask(NetProtocol::TEAM_ARRAY_READY);
              }));
    BindClick(sendMsgBtn, Bind(this, [this] { SendTyped(chatInput, ChatType::Team); }));
    // The input starts empty, and the button appears only while there is something to send.
    sendMsgBtn->SetActive(false);
    chatInput->onChange.Add(Bind(this, [this] { sendMsgBtn->SetActive(!chatInput->Text().empty()); }));
    chatInput->onSubmit.Set(Bind(this, [this] { SendTyped(chatInput, ChatType::Team); }));
    KeepToOneMessage(*chatInput);
    QZMsgDispatcher::RegisterMsg(SceneEvent::SCENE_LOAD_OVER, Bind<&TeamArrayBaseCtrl::End>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_CHAT_INFO_ADD, Bind<&TeamArrayBaseCtrl::OnChat>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::TEAM_INFO_UPDATE, Bind<&TeamArrayBaseCtrl::UpdatePlayer>(this));
    QZMsgDispatcher::RegisterMsg(SceneEvent::TEAM_BATTLE_ARRAY_UPDATE,
                                 Bind<&TeamArrayBaseCtrl::TeamBattleArrayUpdate>(this));
    KXSceneManager::GetInstance().onPause.Add(Bind<&TeamArrayBaseCtrl::OnPause>(this));
    // The clock starts before a phase has set its end. Until then endReadyTime_ is 0, long past,
    // and the label stays blank.
    CallLater(Bind<&TeamArrayBaseCtrl::TimeTic>(this), 0, 1);
}

// The play is set first because drawing needs it, and an unknown one throws here instead of
// failing later. The seats are drawn from the room at once, while teams_ stays empty until the
// answer to the request arrives.
void TeamArrayBaseCtrl::InitBase(int playId) {
    play_ = PvpBattleLogManager::Instance().GetPvpBattleFunctionEntity(playId);
    if (!play_) throw MissingData(FormatText("no play {0}", playId));
    ShowSeats();
    if (Room()) ShowPhase(*Room());
    ShowLineUps();
    Ask(NetProtocol::TEAM_ARRAY_LOAD_BATTLE_HERO);
}

// Null until the player's line-up has come. The pointer leads into teams_, so it mustn't be kept
// across an update, which may move or remove the entries.
const TeamArrayInfo* TeamArrayBaseCtrl::MyTeam() const {
    const auto team = std::ranges::find(teams_, PlayerInfo::Instance().GpId, &TeamArrayInfo::gpId);
    return team == teams_.end() ? nullptr : &*team;
}

bool TeamArrayBaseCtrl::IsReady() const { return MyTeam() && MyTeam()->isReady; }

void TeamArrayBaseCtrl::UpdatePlayer() {
    if (IsClosed()) return;
    const MyTeamInfo* room = Room();
    if (!room) WeakTipCtrl::CreateTip("team_abnormal_disbandment");
    // A room back in the gathering phase closes the window without a tip. Returning here also
    // guarantees a room to ShowPhase.
    if (!room || room->roolStatus == RoomStatus::Gathering) return End();
    ShowPhase(*room);
    const auto hasLeft = [room](const TeamArrayInfo& team) { return !room->GetMemberInfo(team.gpId); };
    // Changed line-ups have an event of their own, so here the seats and line-ups are redrawn only
    // if somebody's line-up was removed.
    if (std::erase_if(teams_, hasLeft) == 0) return;
    ShowSeats();
    ShowLineUps();
}

// After a pause the window has missed what the others have done, and asks again.
void TeamArrayBaseCtrl::OnPause(bool isPaused) {
    constexpr double aMoment = 1;
    if (isPaused) {
        // Real time is used to measure the pause. A pause from 10.0 to 10.8 is too short to
        // matter, but one from 10.0 to 12.0 leads to a new request.
        pausedAt_ = Time::Real();
    } else if (Time::Real() - pausedAt_ > aMoment) {
        Ask(NetProtocol::TEAM_ARRAY_LOAD_BATTLE_HERO);
    }
}

void TeamArrayBaseCtrl::ShowSeats() {
    const MyTeamInfo* room = Room();
    for (std::size_t i = 0; i < playerListInfos.size(); ++i) {
        TeamArrayPlayerCtrl& seat = *playerListInfos[i];
        const MyTeamMemberInfo* member = room ? room->GetMemberInfo(static_cast<int>(i)) : nullptr;
        // An occupied seat is set up only when its member changes, because Init hides the bubble
        // and would cut off what he is saying. The ready mark follows afterwards, since Init
        // clears that too.
        if (!member || member->gpId != seat.gpID) seat.Init(member);
        const auto team = std::ranges::find(teams_, seat.gpID, &TeamArrayInfo::gpId);
        seat.readyObj->SetActive(team != teams_.end() && team->isReady);
    }
}

// Params: the line-ups, and whether they are only the changed ones.
void TeamArrayBaseCtrl::TeamBattleArrayUpdate(const Params& params) {
    // A full set replaces everything, so members missing from it disappear. A partial one is
    // merged by gpId: a known line-up is loaded in place and keeps its position, a new one goes to
    // the end.
    if (!At(params, 1).As<bool>()) teams_.clear();
    ForEachEntry(At(params, 0).As<JsonValue>(), [this](const JsonValue& json) {
        const std::string gpId = json.Get("gpId").GetString();
        auto team = std::ranges::find(teams_, gpId, &TeamArrayInfo::gpId);
        // The iterator is taken from insert, as growing the vector may invalidate the old one.
        if (team == teams_.end()) team = teams_.insert(teams_.end(), TeamArrayInfo());
        team->Load(json);
    });
    onSureBtnLab->SetTextKey(IsReady() ? "cancel" : "my_team_member_ready");
    ShowSeats();
    ShowLineUps();
}

// While the player drags a hero, the line-ups wait, so that the hero isn't taken out of his hand.
void TeamArrayBaseCtrl::ShowLineUps() {
    // Tries again later until the hero is dropped. Several updates may come during one pull, and
    // the pending check keeps them from queuing a call each; the redraw then shows the latest
    // state.
    if (DragItem::Current()) {
        const auto again = Bind<&TeamArrayBaseCtrl::ShowLineUps>(this);
        if (!IsCallPending(again)) CallLater(again, 0);
        return;
    }
    ShowTeams();
    ShowHeroes();
}

void TeamArrayBaseCtrl::OnChat(const Params& params) {
    // Chat lines of another type give null and are skipped, as are those of other channels.
    const auto line = std::dynamic_pointer_cast<ChatInfo>(At(params, 0).As<ChatLine>());
    if (!line || line->Type != ChatType::Team) return;
    for (const auto& player : playerListInfos) {
        if (player->gpID == line->Gpid) player->Talk(line->GetMessage());
    }
}

// The heroes whom the player hasn't put up, the strongest first.
void TeamArrayBaseCtrl::ShowHeroes() {
    heroList_ = HeroManager::Instance().GetHeroInfoList();
    if (const TeamArrayInfo* team = MyTeam()) {
        // With heroes 3, 5 and 8 and hero 5 in the line-up, 3 and 8 remain in their order. Before
        // the player's line-up has come, all his heroes are listed.
        std::erase_if(heroList_, [&](const HeroInfo* hero) {
            return std::ranges::find(team->heroInfos, hero->heroId, &TeamArrayHeroInfo::heroId) !=
                   team->heroInfos.end();
        });
    }
    myHeroPanel->Show(Bind<&TeamArrayBaseCtrl::FillHero>(this), static_cast<int>(heroList_.size()));
}

void TeamArrayBaseCtrl::FillHero(SceneObject* cell, int index) {
    LineUpHero& hero = *cell->Get<TeamHeroCell>()->hero;
    const HeroInfo& info = *At(heroList_, index);
    hero.heroId = info.heroId;
    hero.onDrop = Bind<&TeamArrayBaseCtrl::OnDrop>(this);
    auto* face = hero.Owner()->Get<HeroItemCtrl>();
    face->Init(info, 1);
    // The ban changes only the face. Whether the hero can be pulled depends on the player's
    // readiness alone.
    if (IsBanned(info.heroId)) face->SetIconState(false);
    SetTouchable(hero.Owner(), !IsReady());
}

void TeamArrayBaseCtrl::BindPit(TeamArrayHeroItemCtrl& pit, int place, bool isOpen) {
    pit.IndexId = place;
    // Assigned, not added, so binding a pit again at each redraw leaves it with one handler.
    pit.hero->onDrop = Bind<&TeamArrayBaseCtrl::OnDrop>(this);
    pit.SetPitStatus(!isOpen);
}

// The server decides whether the hero may stand in the pit, and where the hero goes who stood there.
void TeamArrayBaseCtrl::OnDrop(const LineUpHero& hero, int target) {
    const bool isPlaced = hero.place != LineUpHero::nowhere;
    // Hero 0 on a place asks the server to empty it, which is how a hero goes back to the list.
    if (target == LineUpHero::list && isPlaced) return SetBattleArray(0, hero.place);
    // Pits count from 1. Dropping a hero where he already stands, or on another member's hero,
    // asks for nothing.
    if (target <= 0 || target == hero.place || IsTaken(target)) return;
    const TeamArrayInfo* team = MyTeam();
    // Only a hero from the list on an empty pit raises the number. With a limit of 3 and three
    // heroes up, a fourth on an empty pit gets the tip, but on an occupied one he takes the
    // other's place and the request is sent.
    const bool isOneMore = !isPlaced && team && !team->GetHeroInfoByIndex(target);
    if (isOneMore && std::ssize(team->heroInfos) >= HeroLimit()) {
        return (void)WeakTipCtrl::CreateTip("team_member_max");
    }
    SetBattleArray(hero.heroId, target);
}

int TeamArrayBaseCtrl::HeroLimit() const { return Play().MaxHeroNum(); }

// With a mask: until the answer is there, the hero still stands in the old place, and the player would pull
// it once more.
void TeamArrayBaseCtrl::SetBattleArray(int heroId, int place) {
    AskWithMask(NetProtocol::TEAM_ARRAY_BATTLE_HERO, {{"heroId", heroId}, {"index", place}});
}

void TeamArrayBaseCtrl::StartTime(const char* titleKey, std::int64_t end) {
    timeTitle->SetTextKey(titleKey);
    endReadyTime_ = end;
    // Shown at once, or the new title would stand beside the old phase's time until the next tick.
    TimeTic();
}

void TeamArrayBaseCtrl::TimeTic() {
    // Counted from the end each time, so late or missed ticks don't add up to an error. With an
    // end of 1000, a clock at 990 shows 10, at 1000 shows 0, and after that nothing.
    const std::int64_t left = endReadyTime_ - GameManager::Instance().GetCurrentTime();
    time->SetText(left < 0 ? "" : std::to_string(left));
}

}  // namespace lordward
