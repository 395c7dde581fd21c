/*
 * Runs the buttons of the main screen from the table that MainButtons() returns. BindButtons pairs
 * the rows with their objects in buttons_, and the later steps work on these pairs: ShowStatus
 * sets visibility, name, countdown and lock, ShowRed the dots, pictures and counts. Status has to
 * come before red, since ShowRed reads whether the object is active. Refreshes come from chat
 * callbacks, ended countdowns, taps and a repeated Update, which also finds events that begin or
 * end without a message.
 */
#include "home/main_ctrl.h"

#include <algorithm>

#include "activities/activity_manager.h"
#include "activities/hunt/hunt_treasure_mgr.h"
#include "arena/team/team_chapter_manager.h"
#include "bosses/world/world_boss_manager.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/clock_timer.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/time_utility.h"
#include "function_entity.pb.h"
#include "home/main_buttons.h"
#include "net/game_manager.h"
#include "powers/artifacts/artifact_manager.h"
#include "social/chat_manager.h"
#include "social/friend_manager.h"
#include "social/mail_manager.h"
#include "ui/audio/tap_sound.h"
#include "ui/controls/countdown.h"
#include "ui/controls/red_point.h"
#include "ui/hooks.h"
#include "ui/navigation/goto_fuc_manager.h"
#include "ui/panels/ui_manager.h"
#include "ui/panels/wnd_panel.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(MainCtrl);

namespace {

constexpr int framesToSettle = 10;

// The text with the level that a locked button needs.
std::string LockText(int function) {
    const FunctionEntity* row = GotoFucManager::Instance().GetFunctionConfigOfId(function);
    return row ? LanguageTool::GetText("main_function_level_full", row->OpenLevel()) : "";
}

bool IsLocked(const MainButton& button) {
    return button.lock != 0 && !GotoFucManager::Instance().IsLevelFull(button.lock, false);
}

// Whether a button shows: new players only see what they can use, and the other buttons come with the levels.
bool IsThere(const MainButton& button) {
    // The level counts first, so isShown isn't asked before `from` is reached. A row with neither
    // is there from the beginning.
    if (button.from != 0 && !GotoFucManager::Instance().IsLevelFull(button.from, false)) return false;
    return !button.isShown || button.isShown();
}

// 99 shows as "99", 100 and more as "99+", and 0 hides the dot. A button without the object
// "count" is left alone.
void ShowCount(const SceneObject* button, int count) {
    constexpr int most = 99;
    SceneObject* dot = button->Descendant("count");
    if (!dot) return;
    dot->SetActive(count > 0);
    dot->GetBelow<Label>(true)->SetText(count > most ? "99+" : std::to_string(count));
}

}  // namespace

void MainCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindButtons();
}

void MainCtrl::BindButtons() {
    for (const MainButton& row : MainButtons()) {
        SceneObject* object = Owner()->Descendant(row.name);
        // A row without an object in the template never gets into buttons_, so the later steps
        // needn't check for it.
        if (!object) continue;
        BindClick(object, Bind<&MainCtrl::OnButton>(this));
        object->GetOrAdd<TapSound>()->sound = "main_btn";
        // The countdown callbacks in ShowStatus hold references to these elements. Nothing may be
        // added or removed once ShowStatus has run, or the references would dangle.
        buttons_.push_back({&row, object});
    }
}

void MainCtrl::OnStart() {
    SetReady(false);
    Listen();
    SetFunctionStatus();
    RefreshRed();
    CallLater(Bind<&MainCtrl::Update>(this), 5, 5);
    SetReady(true);
    FrameTimer::Add(Owner(), Bind<&MainCtrl::ShowGreetings>(this), framesToSettle, 1);
    CollapseGroups();
    LoadNews();
}

// Asks the server for news. The features handle the answers.
void MainCtrl::LoadNews() {
    MailManager::Instance().LoadMail();
    FriendManager::Instance().onLoadFriend();
    TeamChapterManager::Instance().LoadTeamInfo();
    ChatManager::Instance().GetOtherMarquee();
    ChatManager::Instance().LoadDMMsg();
    LostCloisterManager::Instance().LoadInfo();
    WorldBossManager::Instance().LoadRedBag();
    // Since this runs at the start and again on each new day, it is asked anew each time whether
    // an event is open.
    if (ActivityManager::Instance().IsOpenSevenRankAct()) ActivityManager::Instance().LoadSevenRank();
    for (int hunt : {HuntTreasureMgr::First, HuntTreasureMgr::Second}) {
        if (HuntTreasureMgr::Of(hunt).IsOpen()) HuntTreasureMgr::Of(hunt).Load(nullptr);
    }
}

void MainCtrl::Listen() {
    QZMsgDispatcher::RegisterMsg(SceneEvent::NEW_DAY_UPDATE, Bind<&MainCtrl::LoadNews>(this));
    ChatManager::Instance().ChatInfoRedCallback.Add(Bind<&MainCtrl::ShowDataSoon>(this));
}

void MainCtrl::ShowData() {
    SetFunctionStatus();
    RefreshRed();
}

void MainCtrl::OnResume() {
    UIComponent::OnResume();
    CollapseGroups();
    FrameTimer::Add(Owner(), Bind<&MainCtrl::ShowGreetings>(this), framesToSettle, 1);
    PlayAnim();
}

void MainCtrl::CollapseGroups() {
    for (MenuGroup* group : Owner()->GetAllBelow<MenuGroup>(true)) group->SetExpanded(false);
}

// The windows that greet the player open one at a time, each time that he is back on this screen.
void MainCtrl::ShowGreetings() {
    GotoFucManager& navigation = GotoFucManager::Instance();
    if (uiHooks.isGuiding()) return navigation.OverQueue();
    // The next window waits while any other panel is open.
    if (!UIManager::GetInstance().IsBasePanel()) return;
    navigation.DoTempQueue();
    navigation.DequeueFunc();
}

void MainCtrl::SetReady(bool ready) { uiHooks.setGuideReady(Owner(), ready); }

// The screen isn't ready from here until OnAnimFinish, so the tutorial doesn't point at buttons
// that still move.
void MainCtrl::PlayAnim() {
    SetReady(false);
    if (GetWndPanel()) GetWndPanel()->PlayAnim();
    const auto play = [](auto& tween) {
        if (!tween) return;
        tween->ResetToBeginning();
        tween->PlayForward();
    };
    std::ranges::for_each(alphaList, play);
    std::ranges::for_each(positionList, play);
    // The last entry of positionList stands for the whole animation: its end makes the screen
    // ready again, so the order of that list matters.
    if (!positionList.empty() && positionList.back()) {
        positionList.back()->onFinished.Set(Bind<&MainCtrl::OnAnimFinish>(this));
    }
}

void MainCtrl::OnAnimFinish() { SetReady(true); }

// The object's name leads back to its row, because BindButtons found the object by that very name;
// renaming it at runtime would break this. The lock is checked first, then whether the button
// should still be there, and only then comes `open`, which wins over `function`.
void MainCtrl::OnButton(SceneObject* button) {
    const MainButton& row = *FindMainButton(button->Name());
    GotoFucManager& navigation = GotoFucManager::Instance();
    if (row.lock != 0 && !navigation.IsLevelFull(row.lock, true)) return;
    if (!IsThere(row)) {
        // The event has ended since the buttons were last refreshed.
        WeakTipCtrl::CreateTip("turntable_505_not_in_time");
        return SetFunctionStatus();
    }
    if (row.open) {
        row.open();
    } else if (row.function != 0) {
        navigation.GotoFunctionOfId(row.function);
    } else {
        WeakTipCtrl::CreateTip("not_open_for_now");
    }
    RefreshRed();
}

// Buttons come first, because a group only shows if one of its buttons is active and unlocked. The
// grids come last, when it is settled which objects take up room.
void MainCtrl::SetFunctionStatus() {
    for (const BoundButton& button : buttons_) ShowStatus(button);
    for (MenuGroup* group : Owner()->GetAllBelow<MenuGroup>(true)) group->ShowIfOpen();
    commentsIcon->SetSprite(ChatManager::Instance().IsOpenMsgDM() ? "danmu" : "danmu_guan");
    for (Grid* grid : Owner()->GetAllBelow<Grid>(true)) grid->Reposition();
}

void MainCtrl::ShowStatus(const BoundButton& button) {
    const MainButton& row = *button.row;
    button.object->SetActive(IsThere(row));
    if (row.text) button.object->Child("label")->Get<Label>()->SetText(row.text());
    Countdown* time = row.endTime ? button.object->GetBelow<Countdown>(true) : nullptr;
    // A locked button gets 0 instead of its real end time. The callback at the end refreshes just
    // this button.
    if (time)
        time->Begin(IsLocked(row) ? 0 : row.endTime(), Bind(this, [this, &button] { Refresh(button); }));
    SceneObject* lock = button.object->Child("lock");
    if (!lock) return;
    lock->SetActive(IsLocked(row));
    SceneObject* level = lock->Child("lockLab");
    if (level) level->Get<Label>()->SetText(LockText(row.lock));
}

void MainCtrl::Update() {
    // Events begin and end while the player is here.
    for (const BoundButton& button : buttons_) {
        // IsActiveSelf ignores the parents. A button in a folded group isn't active as a whole,
        // and with IsActive it would be refreshed at each pass.
        if (IsThere(*button.row) != button.object->IsActiveSelf()) Refresh(button);
    }
    RefreshRed();
    const ArtifactManager& artifacts = ArtifactManager::Instance();
    const auto& settings = GlobalConfig::Instance();
    // With all points there, none is left to grow, and the server needn't be asked.
    if (artifacts.mStrengthPoint >= settings.maxArtifactStrengthenPoint) return;
    // At this time the next strengthening point for artifacts will have grown.
    const std::int64_t next =
        TimeUtility::Later(artifacts.mStrengthRecoveryTime, settings.autoRecoverSpeedInfo_10046);
    if (next <= GameManager::Instance().GetCurrentTime()) {
        ArtifactManager::Instance().LoadArtifaceStrengthPoint(Bind<&MainCtrl::RefreshRed>(this));
    }
}

// Buttons come before groups, since a group's dot is made up from the dots of its buttons.
void MainCtrl::RefreshRed() {
    for (const BoundButton& button : buttons_) ShowRed(button);
    for (MenuGroup* group : Owner()->GetAllBelow<MenuGroup>(true)) group->RefreshRed();
}

void MainCtrl::ShowRed(const BoundButton& button) {
    const MainButton& row = *button.row;
    const bool isOpen = !IsLocked(row);
    const bool isRed = isOpen && button.object->IsActiveSelf() && row.isRed && row.isRed();
    // News only changes the kind of dot; whether one shows at all is up to isRed.
    const int dot = row.isNews && row.isNews() ? RedPoint::news : RedPoint::size_21;
    if (row.isRed) GameUtil::SetRedPoint(button.object.Get(), isRed, false, dot);
    if (row.icon) button.object->Child("icon")->Get<Sprite>()->SetSprite(row.icon());
    // The glow lies beside the button, so hiding the button doesn't hide it. For a hidden or
    // locked button isRed is false, which turns the glow off.
    if (row.glow) button.object->Parent()->Child(row.glow)->SetActive(isRed);
    if (row.count) ShowCount(button.object.Get(), isOpen ? row.count() : 0);
}

// Does for one button what ShowData does for the screen. Only the grid around the button is laid
// out again, but the dots of all groups are collected anew, as the button may lie in one of them.
void MainCtrl::Refresh(const BoundButton& button) {
    ShowStatus(button);
    ShowRed(button);
    if (auto* grid = button.object->Parent()->Get<Grid>()) grid->Reposition();
    for (MenuGroup* group : Owner()->GetAllBelow<MenuGroup>(true)) group->RefreshRed();
}

}  // namespace lordward
