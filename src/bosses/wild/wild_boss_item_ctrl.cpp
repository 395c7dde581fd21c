/*
 * Fills one row of the wild boss list and keeps its countdown running. Init stores the boss, picks
 * the living or dead look, sets the buttons and starts a one-second timer if the state calls for
 * one. Tick redraws the time and calls back to the owner once it has run out. The boss that the
 * player already fights, held by WildBossManager, decides through IsOpen which buttons and colours
 * appear.
 */
#include "bosses/wild/wild_boss_item_ctrl.h"

#include "bosses/wild/wild_boss_battle_ctrl.h"
#include "bosses/wild/wild_boss_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "foundation/time_utility.h"
#include "net/game_manager.h"
#include "ui/display/game_util.h"
#include "ui/tips/weak_tip_ctrl.h"
#include "wild_boss_entity.pb.h"

namespace lordward {

REGISTER_COMPONENT(WildBossItemCtrl);

namespace {
constexpr std::string_view alive = "45C518", dead = "D94140", other = "B6ACC4";
}  // namespace

void WildBossItemCtrl::OnCreate() {
    BindClick(fightBtn, Bind<&WildBossItemCtrl::OnGo>(this));
    BindClick(robBtn, Bind<&WildBossItemCtrl::OnGo>(this));
    BindClick(notFightBtn, [](SceneObject*) { WeakTipCtrl::CreateTip("please_battle_cur_boss"); });
}

std::string WildBossItemCtrl::TimeText(std::int64_t seconds, bool isShort) {
    // The short form applies only below an hour: 300 seconds take this branch, while 3900 seconds
    // go to GetDaysAndClock whatever isShort says.
    if (isShort && seconds < TimeUtility::hour) return TimeUtility::ConvertTimeFromTimeSpan2(seconds);
    return TimeUtility::GetDaysAndClock(seconds);
}

bool WildBossItemCtrl::IsOpen() const {
    const std::string& own = WildBossManager::Instance().GetWildBossInfo().id;
    // An empty id means that the player is bound to no boss, so each row is open to him.
    return own.empty() || own == boss_.id;
}

void WildBossItemCtrl::Init(const WildBossListConfig& boss, Callback<void()> onOver) {
    boss_ = boss;
    onOver_ = std::move(onOver);
    // The row may be filled again, and a timer left from the last boss would go on ticking beside
    // the new one.
    CancelAllCalls();
    const WildBossEntity* row = WildBossManager::Instance().GetWildBossEntityById(boss.configId);
    Owner()->SetActive(row != nullptr);
    // A boss without a configuration row stays hidden; the code below dereferences the row.
    if (!row) return;
    nameLab->SetText(FormatText("[{0}]{1}[-] {2}", GameUtil::GetQualityColorStr(row->Quality()),
                                LanguageTool::GetText(row->Name()),
                                LanguageTool::GetText("level_format", boss.bossLevel)));
    const bool isStable = row->IsStable() > 0;
    // No longer alive and without a killer's name means that the boss got away. Then there is
    // nobody to name, so the caller line is hidden, as it is for stable bosses.
    const bool hasFled = boss.bossStatue != WildBossStatue::Live && boss.killName.empty();
    callerObj->SetActive(!isStable && !hasFled);
    stateObj->SetActive(false);
    boss.bossStatue == WildBossStatue::Live ? ShowLive(*row) : ShowDead(*row);
    ShowButtons(*row);
    // A living stable boss matches none of these branches and shows no state line. A stable boss
    // that has disappeared counts down to its return, while another one that has disappeared gets
    // a fixed text without a timer.
    if (boss.bossStatue == WildBossStatue::Live && !isStable) {
        CountDown("run_countdown", IsOpen() ? alive : other);
    } else if (boss.bossStatue == WildBossStatue::Rob) {
        CountDown("rob_countdown", IsOpen() ? dead : other);
    } else if (boss.bossStatue == WildBossStatue::Disappear && isStable) {
        CountDown("revive_countdown", other);
    } else if (boss.bossStatue == WildBossStatue::Disappear) {
        stateObj->SetActive(true);
        stateLab->SetTextKey("boss_had_runned");
        GameUtil::Dye(stateLab.Get(), other);
    }
}

void WildBossItemCtrl::ShowLive(const WildBossEntity& row) {
    deadObj->SetActive(false);
    // A maximum of 0 shows an empty bar instead of dividing by zero.
    hpBar->SetValue(boss_.maxHp > 0 ? float(double(boss_.hp) / double(boss_.maxHp)) : 0);
    hpLab->SetText(FormatText("{0}%", boss_.maxHp > 0 ? boss_.hp * 100 / boss_.maxHp : 0));
    callerTitle->SetTextKey("caller");
    callerLab->SetText(boss_.callerName);
    qualitySp->SetSprite(FormatText("ty_ywboss_0{0}", row.Quality()));
    bossSp->SetSprite(FormatText("long_{0}", row.Id()));
}

void WildBossItemCtrl::ShowDead(const WildBossEntity& row) {
    deadObj->SetActive(true);
    hpBar->SetValue(0);
    hpLab->SetText("0%");
    // The same pair of labels names the caller while the boss lives and the killer afterwards, so
    // both functions have to set title and name.
    callerTitle->SetTextKey("killer");
    callerLab->SetText(boss_.killName);
    qualitySp->SetSprite("ty_ywboss_death");
    bossSp->SetSprite(FormatText("long_gray_{0}", row.Id()));
}

void WildBossItemCtrl::ShowButtons(const WildBossEntity& row) {
    const bool isLive = boss_.bossStatue == WildBossStatue::Live,
               isRob = boss_.bossStatue == WildBossStatue::Rob;
    fightBtn->SetActive(isLive && IsOpen());
    notFightBtn->SetActive(isLive && !IsOpen());
    robBtn->SetActive(isRob && IsOpen());
    notRobBtn->SetActive(isRob && !IsOpen());
    // Compares the ids directly, since IsOpen is also true for a player who fights no boss yet.
    inBattleObj->SetActive(isLive && boss_.id == WildBossManager::Instance().GetWildBossInfo().id);
    for (Sprite* box : {robBoxSp.Get(), notRobBoxSp.Get()}) {
        box->SetSprite(GameUtil::GetItemIconOfId(row.BoxId()));
    }
}

void WildBossItemCtrl::CountDown(const char* title, std::string_view color) {
    title_ = LanguageTool::GetText(title) + ": ";
    GameUtil::Dye(stateLab.Get(), color);
    stateObj->SetActive(true);
    CallLater(Bind<&WildBossItemCtrl::Tick>(this), 1, 1);
    // The timer first fires after a second; this call fills the label until then.
    ShowTime();
}

std::int64_t WildBossItemCtrl::Left() const {
    return boss_.deadline - GameManager::Instance().GetCurrentTime();
}

// Once the deadline is reached the title goes too, so no "0" or negative time appears.
void WildBossItemCtrl::ShowTime() { stateLab->SetText(Left() > 0 ? title_ + TimeText(Left(), true) : ""); }

// Calls `onOver_` a second after the row was filled at the earliest: the list is loaded anew then, and may
// still hold a boss whose time is over.
void WildBossItemCtrl::Tick() {
    ShowTime();
    if (Left() > 0) return;
    // Stops the timer first, so that the owner is called once for this deadline and not again each
    // second.
    CancelAllCalls();
    onOver_();
}

void WildBossItemCtrl::OnGo() {
    // Asked again on the click, because the player's own boss may have changed since Init set the
    // buttons.
    if (IsOpen()) WildBossBattleCtrl::Create(boss_);
}

}  // namespace lordward
