/*
 * Lets the player pick a partner from those who ask to share his star task. Create opens the
 * window or reloads the open one; Load asks the server, OnList turns the reply into members, and
 * ShowList has FillItem fill the cells. Agreeing or refusing sends a request, and only when that
 * succeeds does UpdateFriend take the player off the local list. Once the task has a partner, the
 * window closes on STARS_UPDATE, and IsTaken stops clicks that come before that.
 */
#include "arena/arena/arena_stars_share_ctrl.h"

#include "arena/arena/arena_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "heroes/hero_item_ctrl.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "ui/display/game_texts.h"
#include "ui/taps/stake.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ArenaStarsShareItem);
REGISTER_COMPONENT(ArenaStarsShareCtrl);

namespace {

// The window opened last. It may have been closed since, so Create checks both that it exists and
// that it is open.
Ref<ArenaStarsShareCtrl> opened;

// Whether the task has found its partner meanwhile; if so, the player is told.
bool IsTaken() {
    if (!ArenaManager::Instance().IsStarsShare()) return false;
    WeakTipCtrl::CreateTip("stars_task_share_finish");
    return true;
}

}  // namespace

StarsApplyMemberInfo::StarsApplyMemberInfo(const JsonValue& json)
    : gpId(json.Get("gpId").GetString()),
      name(PlayerText(json.Get("name"))),
      societyName(PlayerText(json.Get("societyName"))),
      icon(json.Get("icon").GetInt()),
      frame(json.Get("iconFrame").GetInt()),
      level(json.Get("level").GetInt()),
      battleSword(json.Get("battleSword").GetLong()) {
    ForEachEntry(json.Get("battleArray"), [this](const JsonValue& hero) {
        battleArray.push_back(
            {hero.Get("heroId").GetInt(), hero.Get("level").GetInt(), hero.Get("starLevel").GetInt()});
    });
}

void ArenaStarsShareItem::SetInfo(const StarsApplyMemberInfo& member) {
    // A cell can be filled many times; GetOrAdd reuses the component it already has.
    Owner()->GetOrAdd<Stake>()->SetStake(member.gpId);
    headCtrl->Init(member.icon, member.frame, 0, false);
    nameLab->SetText(FormatText("{0}   {1}", LanguageTool::WithoutCodes(member.name),
                                LanguageTool::GetText("society_level_text", member.level)));
    swordLab->SetText(std::to_string(member.battleSword));
    societyLab->SetText(GameUtil::GetSocietyName(member.societyName));
    // Removes the heroes of the member shown before, or they would stay beside the new ones.
    heroGrid->Owner()->DestroyChildren(true);
    for (const auto& hero : member.battleArray) {
        SceneObject* cell = heroCell->Copy(heroGrid->Owner());
        // The copy is switched on explicitly, so the template heroCell can stay hidden.
        cell->SetActive(true);
        cell->Get<HeroItemCtrl>()->SetInfo(hero.heroId, hero.level, 0, hero.starLevel, 1);
    }
    // Only after the loop are all the cells there to be laid out.
    heroGrid->Reposition();
}

void ArenaStarsShareCtrl::Create() {
    if (opened && !opened->IsClosed()) return opened->Load();
    opened = UIComponent::Create<ArenaStarsShareCtrl>(PATH);
}

void ArenaStarsShareCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ArenaStarsShareCtrl::End>(this));
    // A task that has found its partner can't be shared with anybody else.
    QZMsgDispatcher::RegisterMsg(SceneEvent::STARS_UPDATE, Bind(this, [this] {
                                     if (ArenaManager::Instance().IsStarsShare()) End();
                                 }));
    // Hidden until the reply is in, so that the window doesn't say there is nobody while it loads.
    noneObj->SetActive(false);
    Load();
}

void ArenaStarsShareCtrl::Load() {
    Ask(NetProtocol::ON_STARS_TASK_SHARE_APPLY_MEMBER_LOAD, {}, Bind<&ArenaStarsShareCtrl::OnList>(this));
}

void ArenaStarsShareCtrl::OnList(const JsonValue& reply) {
    Refill(starsShareMemberList_, GameUtil::GetServerJsonToData(reply, NetCall::ON_STARS_SHEAR_LOAD_MEMBER),
           [](auto& members, const JsonValue& member) { members.emplace_back(member); });
    ShowList();
}

void ArenaStarsShareCtrl::ShowList() {
    noneObj->SetActive(starsShareMemberList_.empty());
    list->Init(Bind<&ArenaStarsShareCtrl::FillItem>(this), static_cast<int>(starsShareMemberList_.size()));
}

void ArenaStarsShareCtrl::FillItem(SceneObject* cell, int index) {
    const StarsApplyMemberInfo& member = At(starsShareMemberList_, index);
    auto* item = cell->Get<ArenaStarsShareItem>();
    item->SetInfo(member);
    // The handlers copy the id, because member lies in the vector that UpdateFriend erases from
    // and OnList fills again.
    BindClick(item->agreeBtn, Bind(this, [this, gpId = member.gpId] { OnAgree(gpId); }));
    BindClick(item->refuseBtn, Bind(this, [this, gpId = member.gpId] { OnRefuse(gpId); }));
}

void ArenaStarsShareCtrl::OnAgree(const std::string& gpId) {
    if (IsTaken()) return;
    // The id is captured by value again, since the reply comes after this call has returned.
    Ask(NetProtocol::ON_STARS_TASK_SHARE_APPLY_MEMBER, {{"targetGpId", gpId}}, Bind(this, [this, gpId] {
            WeakTipCtrl::CreateTip("stars_task_share_accept");
            UpdateFriend(gpId);
        }));
}

void ArenaStarsShareCtrl::OnRefuse(const std::string& gpId) {
    if (IsTaken()) return;
    // The request takes an array of ids, so the one player is put into a list of his own.
    JsonValue refused = JsonValue::Array();
    refused.Add(gpId);
    Ask(NetProtocol::ON_STARS_TASK_SHARE, {{"friends", refused}}, Bind(this, [this, gpId] {
            WeakTipCtrl::CreateTip("stars_task_share_send");
            UpdateFriend(gpId);
        }));
}

void ArenaStarsShareCtrl::UpdateFriend(const std::string& gpId) {
    // Changes the local list without another request. ShowList then passes the new count and shows
    // noneObj if that was the last player.
    std::erase_if(starsShareMemberList_,
                  [&](const StarsApplyMemberInfo& member) { return member.gpId == gpId; });
    ShowList();
}

}  // namespace lordward
