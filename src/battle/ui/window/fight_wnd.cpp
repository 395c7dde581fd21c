/*
 * Holds the one window of a fight, from placing the heroes to the end. OpenBar loads it when
 * needed, OnCreate records it in instance_, and Close clears that again. OnStart fills the title,
 * buttons and cost from the current ModeView and listens for changes of the line-up, while OnFrame
 * holds the battle when the player can't see it. The steps from the start button to the first wave
 * are in fight_start.cpp.
 */
#include "battle/ui/window/fight_wnd.h"

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/ui/deployment/fight_hero_icon.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/view_hooks.h"
#include "battle/ui/window/setting_wnd.h"
#include "engine/core/handlers.h"
#include "foundation/clock_timer.h"
#include "foundation/qz_msg_dispatcher.h"
#include "ui/controls/resource_ctrl.h"
#include "ui/hooks.h"
#include "ui/items/item_counter.h"
#include "ui/panels/ui_manager.h"
#include "ui/pools/entity_mgr.h"
#include "ui/resources/resource_manager.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {

REGISTER_COMPONENT(FightWnd);
REGISTER_HANDLER(FightWnd, OnGameStart);
REGISTER_HANDLER(FightWnd, OnSetWnd);
REGISTER_HANDLER(FightWnd, OnBack);
REGISTER_HANDLER(FightWnd, OnMonseter);
REGISTER_HANDLER(FightWnd, OnGetHeroInfoList);
REGISTER_HANDLER(FightWnd, OnMsgDM);
REGISTER_HANDLER(FightWnd, OnEmbattleRec);

void FightWnd::OpenBar() {
    if (!instance_) EntityMgr::LoadEntity(PATH);
    // Loading sets instance_ through OnCreate, so it is tested again here; if it is still null,
    // nothing opens.
    if (instance_) instance_->OpenHeroContainer();
}

void FightWnd::Close() {
    if (!instance_) return;
    // The settings window goes first, while instance_ still leads to it.
    if (instance_->settingWnd_) instance_->settingWnd_->CloseImmediately();
    instance_->CloseImmediately();
    // From here on the hooks find no window, and the next OpenBar loads a new one.
    instance_ = nullptr;
}

void FightWnd::OnCreate() {
    UIComponent::OnCreate();
    UIManager::GetInstance().PutBelowNewPanels(this);
    instance_ = this;
}

void FightWnd::OnStart() {
    Owner()->SetName("FightWnd");  // the pool would name it after its path
    uiHooks.setGuideReady(Owner(), false);
    // Only notes the state; OnFrame decides whether the battle has to wait.
    KXSceneManager::GetInstance().onPause.Add(Bind(this, [this](bool isPaused) { isMinimised_ = isPaused; }));
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_HERO_EMBATTLE, Bind<&FightWnd::OnHeroEmbattle>(this));
    QZMsgDispatcher::FireMsg(SceneEvent::BATTLE_STATE_EVENT, {int(GuideBattleType::Embattle), 0});
    ShowBattle();
    ShowComments();
    stateContainer->Init();
}

void FightWnd::OnResume() {
    UIComponent::OnResume();
    ShowComments();
}

// A player who doesn't see the battle can't aim, so the battle waits. In auto battle, heroes aim by
// themselves and fight on.
void FightWnd::OnFrame() {
    const BattleManager& battle = BattleManager::Instance();
    // Another window on top counts only once the fight runs and outside the tutorial. Being
    // minimised counts regardless of both.
    const bool isCovered =
        battle.gameStart && !uiHooks.isGuiding() && UIManager::GetInstance().PeakUIComponent() != this;
    const bool waits = (isMinimised_ || isCovered) && !battle.selfmotionBattle;
    // Runs every frame with the present answer, so hold_ has to bear repeated calls of Take and of
    // Release.
    waits ? hold_.Take() : hold_.Release();
}

void FightWnd::ShowBattle() {
    const ModeView& mode = ModeView::Current();
    titleLab->SetText(mode.Title());
    monseterBtn->SetActive(mode.HasMonsterInfo());
    heroInfoBtn->SetActive(mode.HasHeroInfo());
    embattleRecBtn->SetActive(mode.HasLineUpAdvice());
    // Only decides whether the condition is visible; ShowData writes its text.
    upTipObj->SetActive(!mode.Condition().empty());

    const std::optional<Reward> cost = mode.Cost();
    consumeObj->SetActive(cost.has_value());
    if (cost) ResourceCtrl::BindResourceController(*costNum, *costIcon, cost->type, cost->num);
    // An item of 0 means that this mode counts none.
    if (mode.CountedItem() != 0) {
        SceneObject* counter = ResourceManager::Instance().Create("costItem", powerObj.Get());
        if (counter) counter->Get<ItemCounter>()->SetInfo(mode.CountedItem(), 0);
    }
    ShowBanner();
}

// A new day may bring another condition before the fight.
void FightWnd::ShowData() {
    // BattleStart hides topContainer, so nothing of this is refreshed once the fight is under way.
    if (!topContainer->IsActiveSelf()) return;
    upTipLab->SetText(ModeView::Current().Condition());
    for (FightHeroIcon* hero : heroContainer->grid->Owner()->GetAllBelow<FightHeroIcon>()) hero->ShowBan();
    SetBattleStat();
}

// The title first appears as a banner, and then moves to its place.
void FightWnd::ShowBanner() {
    const auto show = [this](bool isBanner) {
        chapterTip->SetActive(isBanner);
        titleLab->Owner()->SetActive(!isBanner);
    };
    chapteLab->SetText(titleLab->Text());
    show(true);
    // `show` is copied into the callback, because the local is gone when the three seconds are
    // over.
    ClockTimer::AddFixed(chapterTip.Get(), Bind(this, [show] { show(false); }), 3);
}

void FightWnd::ShowComments() {
    msgDMBtn->SetSprite(battleViewHooks.showsComments() ? "danmu" : "danmu_guan");
}

void FightWnd::OpenHeroContainer() {
    // False from the tap on start onwards, so the bar can't come back in a running fight.
    // Cancelling the dialog, a failed request or the allowHeroes hook sets it again.
    if (!canUpHero) return;
    // Undoes what BattleStart and ShowCounters have switched on, as the window can be opened again
    // for another line-up.
    stateContainer->Owner()->SetActive(false);
    goldItem->Owner()->SetActive(false);
    topContainer->SetActive(true);
    heroContainer->Open();
}

// The two containers take turns: showing one hides the other.
void FightWnd::ChangeSkill(bool show) {
    changeSkillContainer->Owner()->SetActive(show);
    stateContainer->Owner()->SetActive(!show);
}

void FightWnd::SetBattleStat() {
    // The look is only a hint; OnGameStart asks for the obstacle again before it starts anything.
    startBtn->SetLook(ModeView::Current().Obstacle().empty() ? Look::Normal : Look::Grey);
}

void FightWnd::OnSetWnd() {
    // There is one settings window at a time, and none before the fight runs.
    if (!BattleManager::Instance().gameStart || settingWnd_) return;
    settingWnd_ = UIComponent::Create<SettingWnd>(SettingWnd::PATH);
}

void FightWnd::CloseSettingWnd() {
    if (settingWnd_) settingWnd_->End();
}

void FightWnd::OnBack() {
    // Listeners hear of the quit while the window is still there. It is then closed before
    // BattleManager leaves the battle, so no member may be used after Close.
    QZMsgDispatcher::FireMsg(SceneEvent::ON_QUIT_BATTLE);
    Close();
    BattleManager::Instance().OnQuitGame();
}

void FightWnd::OnMonseter() { BattleManager::Instance().ShowMonster(); }
void FightWnd::OnGetHeroInfoList() { battleViewHooks.openHeroes(); }
void FightWnd::OnMsgDM() { battleViewHooks.openComments(); }
void FightWnd::OnEmbattleRec() { ModeView::Current().OpenLineUpAdvice(); }

}  // namespace lordward
