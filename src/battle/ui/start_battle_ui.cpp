/*
 * Connects the battle to its user interface by assigning functions to the fields of battleHooks.
 * The hooks of the fight window look up the present instance at each call and, but for
 * openHeroContainer, do nothing while there is none. The others reach the managers for harm
 * numbers and gold, or create bars, warnings and result windows when the battle asks for them.
 */
#include "battle/ui/start_battle_ui.h"

#include "battle/hooks.h"
#include "battle/ui/bars/boss_attack_tip.h"
#include "battle/ui/bars/boss_hp_bar.h"
#include "battle/ui/bars/camera_shake.h"
#include "battle/ui/bars/count_down_wnd.h"
#include "battle/ui/drops/show_gold_manager.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/monsters/monster_info_ctrl.h"
#include "battle/ui/numbers/harm_wnd_manager.h"
#include "battle/ui/results/battle_end_wnd.h"
#include "battle/ui/view_hooks.h"
#include "battle/ui/window/fight_wnd.h"
#include "engine/stage/camera.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

// Asked anew in each hook, because windows come and go while the hooks stay assigned from the
// start-up on.
const Ref<FightWnd>& Window() { return FightWnd::Instance(); }

void FillWindowHooks(FightWndHooks& hooks) {
    // OpenBar loads the window if there is none, so this hook needs no check of its own.
    hooks.openHeroContainer = &FightWnd::OpenBar;
    // Lifts the block that FightWnd::OpenHeroContainer tests, but doesn't open the bar; that takes
    // a call of openHeroContainer afterwards.
    hooks.allowHeroes = [] {
        if (Window()) Window()->canUpHero = true;
    };
    hooks.setBattleStat = [] {
        if (Window()) Window()->SetBattleStat();
    };
    hooks.setMonsterCount = [](int count) {
        if (Window()) Window()->endlessWaveContainer->SetEndlessCurWaveIndex(count);
    };
    hooks.setCurSkillId = [](int skillId) {
        if (Window()) Window()->totalContainer->SetCurSkillId(skillId);
    };
    hooks.totalDamageTip = [](int skillId, int damage) {
        if (Window()) Window()->totalContainer->TotalDamageTip(skillId, damage);
    };
    hooks.changeSkill = [](bool show) {
        if (Window()) Window()->ChangeSkill(show);
    };
    hooks.showChangeSkillTip = [](bool open, const std::string& name) {
        if (Window()) Window()->changeSkillContainer->ShowChangeSkillTip(open, name);
    };
    hooks.setEnemyCount = [](int skillId, int count, bool selectEnd) {
        if (Window()) Window()->totalContainer->SetEnemyCount(skillId, count, selectEnd);
    };
    hooks.closeSettingWnd = [] {
        if (Window()) Window()->CloseSettingWnd();
    };
    hooks.hideState = [] {
        if (!Window()) return;
        Window()->stateContainer->Owner()->SetActive(false);
        Window()->titleLab->Owner()->SetActive(false);
    };
    hooks.clear = [] {
        if (Window()) Window()->heroContainer->Clear();
    };
    // Close tests for the instance itself, so it can be assigned directly.
    hooks.end = &FightWnd::Close;
}

// GetOrAdd takes a shake component that is already on the camera, so repeated shakes don't pile up
// components. Without a main camera nothing happens.
void ShakeCamera(float decay, float intensity) {
    const Camera* camera = Camera::Main();
    if (camera) camera->Owner()->GetOrAdd<CameraShake>()->Execute(decay, intensity, true);
}

}  // namespace

void NotOpenYet() { WeakTipCtrl::CreateTip("not_open_for_now"); }

void StartBattleUi() {
    FillWindowHooks(battleHooks.fightWnd);
    battleHooks.addHarm = [](const HarmEntity& harm) { HarmWndManager::Instance().AddHarm(harm); };
    battleHooks.clearHarm = [] { HarmWndManager::Instance().Clear(); };

    battleHooks.collectGold = [](float damage, Vector3 from) {
        ShowGoldManager::Instance().CalculateTrialHurtGold(damage, from);
    };
    battleHooks.clearCollected = [] { ShowGoldManager::Instance().Clear(); };

    // The return type is spelled out so that the lambda yields the base pointer rather than the
    // type that Create returns.
    battleHooks.createBossHpBar = [](Agents& boss) -> HpBarBase* { return BossHpBar::Create(boss); };
    battleHooks.warnOfBoss = &BossAttackTip::Create;
    battleHooks.shakeCamera = &ShakeCamera;
    // The object must already carry a CountDownWnd, as none is added here. The same holds for
    // ContentWnd in setContent.
    battleHooks.countDown = [](SceneObject* object, int seconds, SystemDelegate::VoidDelegate done) {
        object->Get<CountDownWnd>()->Init(seconds, std::move(done));
    };
    battleHooks.setContent = [](SceneObject* object, const std::string& text) {
        object->Get<ContentWnd>()->Init(text);
    };

    // The mode is asked when the hook is called, not at the start-up, so the monsters are those of
    // the battle that is current then.
    battleHooks.showMonsters = [] { MonsterInfoCtrl::Create(ModeView::Current().Monsters()); };
    battleHooks.showResult = &BattleEndWnd::Show;
}

}  // namespace lordward
