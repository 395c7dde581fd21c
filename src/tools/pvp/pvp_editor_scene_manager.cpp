/*
 * Stages single skills and buffs between an attacker and a defender. battle_ computes and view_
 * shows: the frames that a skill or the buffs yield go through Show to the action player of the
 * fighter they belong to. A fighter's number is its index in battle_->Players(), and view_ knows
 * it by the same number. Init must run before the other methods, apart from OnFrame, which does
 * nothing as long as there is no view_.
 */
#include "tools/pvp/pvp_editor_scene_manager.h"

#include "battle/map/battle_field.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/stage/ground.h"
#include "heroes/skill_manager.h"
#include "pvp/playback/pvp_action_player.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/playback/pvp_view_battle_manager.h"
#include "tools/pvp/pvp_editor_battle.h"
#include "ui/panels/ui_component.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(PvpEditorSceneManager);

namespace {

// Places in a circle around the defender, and further circles outside of it.
Vector3 PlaceBeside(Vector3 defender, int number) {
    constexpr Vector2 places[] = {{2.1f, 0}, {0, 2.4f}, {2.1f, 2.4f}, {0, -2.2f}, {2.1f, -2.2f}};
    const Vector2 place = places[std::size_t(number) % std::size(places)];
    return defender + Vector3(place.x, 0, place.y);
}

}  // namespace

PvpEditorSceneManager::PvpEditorSceneManager() = default;
PvpEditorSceneManager::~PvpEditorSceneManager() = default;

void PvpEditorSceneManager::Init() {
    SceneObject::Create("Ground")->Add<Ground>();
    BattleField::Complete("");
    // The scheduler comes first, since the roads, the field and the frame time are all taken from
    // it.
    scheduler_ = UIComponent::Create<PvpScheduler>("Scheduler_1");
    scheduler_->isEditor = true;
    roads_ = SceneObject::Create("Roads")->Add<PvpPathTools>();
    roads_->Init(*scheduler_);
    PvpField field = scheduler_->Field();
    // The place where the window's panels don't cover the lords.
    field.attackLordPos = {-5.6f, 0, -6.2f};
    field.defendLordPos = {4.1f, 0, -6.2f};
    // The record is empty because nothing is played from a finished battle here: fighters and
    // frames are handed to the view one at a time.
    view_ = std::make_unique<PvpViewBattleManager>(std::make_shared<PvpBattleRecord>(), field.frameTime);
    battle_ = std::make_unique<PvpEditorBattle>(field);
    for (const auto& lord : battle_->Players()) ShowPlayer(lord->number);
}

void PvpEditorSceneManager::OnDestroy() {
    // Without a view_, OnFrame returns at once and no longer touches battle_.
    view_.reset();
    battle_.reset();
}

void PvpEditorSceneManager::ShowPlayer(int number) {
    const PvpPlayerBase& player = *battle_->Players().at(std::size_t(number));
    fighters_.push_back({player.campType, 0, player.IsLord(), false, player.id, player.info.modelId,
                         player.MaxHp(), player.startPos});
    // The view gets the element inside fighters_, not the temporary it was made from.
    view_->AddPlayer(fighters_.back(), number);
}

PvpLogicPlayer& PvpEditorSceneManager::Player(int number) const {
    // The cast holds only as long as the battle makes its fighters as PvpLogicPlayer.
    return static_cast<PvpLogicPlayer&>(*At(battle_->Players(), number));
}
const PvpLogicPlayer& PvpEditorSceneManager::GetPlayer(int number) const { return Player(number); }

// Returns the new hero's number. The defender stands at x = 3 and the attacker its own range away
// from there: with a range of 2 it stands at 3 - 2 = 1. isOtherDefender has no effect for the
// attacking side.
int PvpEditorSceneManager::SetActionPlayer(PvpCampType camp, int heroId, bool isOtherDefender) {
    constexpr float defenderPlace = 3;
    const bool isAttacker = camp == PvpCampType::Attack;
    const bool isOther = isOtherDefender && !isAttacker;
    // Comes before the removal of the present hero, who therefore stays if this raises an error.
    PvpLogicPlayer& hero = battle_->AddHero(camp, heroId);
    // The heroes stand within reach of each other.
    hero.startPos = {isAttacker ? defenderPlace - hero.attackRange : defenderPlace, 0, 0};
    // The size is read before the hero joins the list, so the first further defender gets place 0
    // and stands at x = 3 + 2.1 = 5.1.
    if (isOther) hero.startPos = PlaceBeside(hero.startPos, int(otherDefenders_.size()));
    // Must follow every change of startPos: ShowPlayer uses the start, but ClearBuffs puts the
    // fighter back to curPos.
    hero.curPos = hero.startPos;
    if (isOther) {
        otherDefenders_.push_back(hero.number);
    } else {
        int& place = isAttacker ? attacker_ : defender_;
        if (place != none) {
            battle_->GetCamp(camp).Remove(Player(place));
            view_->RemovePlayer(place);
        }
        place = hero.number;
    }
    ShowPlayer(hero.number);
    return hero.number;
}

void PvpEditorSceneManager::ClearOtherDefend() {
    // The list is emptied before the loop, and the next further defender begins at place 0 again.
    for (int number : std::exchange(otherDefenders_, {})) {
        battle_->GetCamp(PvpCampType::Defend).Remove(Player(number));
        view_->RemovePlayer(number);
    }
}

void PvpEditorSceneManager::Play(PvpCampType camp, int skillId, int level) {
    // Done before the checks, so even a refused skill clears the buffs. Health is not restored:
    // the fighters keep what earlier skills left them, until Revive.
    ClearBuffs();
    if (!SkillManager::Instance().GetSkillConfigById(skillId)) {
        WeakTipCtrl::Create(LanguageTool::GetText("pvp_editor_wrong_skill", skillId));
        return;
    }
    // Both sides must be filled, whichever of them casts.
    if (attacker_ == none || defender_ == none) return;
    const bool isAttack = camp == PvpCampType::Attack;
    const int caster = isAttack ? attacker_ : defender_, enemy = isAttack ? defender_ : attacker_;
    PvpSkillFrame frame;
    if (battle_->UseSkill(Player(caster), Player(enemy), skillId, level, frame)) Show({caster, frame});
}

void PvpEditorSceneManager::AddBuff(int skillId, int buffId) {
    if (buffId == 0 || attacker_ == none || defender_ == none) return;
    battle_->AddBuff(Player(attacker_), Player(defender_), skillId, buffId);
    // Shows what the buff does on being laid, without waiting for the next step in OnFrame.
    OnBuffAction();
}

void PvpEditorSceneManager::ClearBuffs() {
    battle_->buffs.Clear();
    view_->hurts.Clear();
    for (const auto& fighter : battle_->Players()) {
        // A hero that was replaced has been taken out of the view, so there may be no player for a
        // number.
        PvpActionPlayer* player = view_->GetPlayer(fighter->number);
        // The view takes health and place from the computed fighter, which drops whatever it was
        // still playing towards.
        if (player) player->Reset({fighter->number, fighter->CurHp(), fighter->curPos});
    }
}

void PvpEditorSceneManager::Revive(int number) {
    PvpLogicPlayer& hero = Player(number);
    hero.SetCurHp(hero.MaxHp());
    if (PvpActionPlayer* player = view_->GetPlayer(number)) player->Revive();
}

void PvpEditorSceneManager::OnFrame() {
    if (!view_) return;
    view_->Update(Time::Delta());
    intervalTime_ += Time::Delta();
    if (intervalTime_ < scheduler_->frameTime) return;
    // At most one buff step is made per call, and time beyond frameTime is not carried over: with
    // a frameTime of 0.1, a delay of 0.25 still gives one step.
    intervalTime_ = 0;
    battle_->buffs.OnUpdate(scheduler_->frameTime);
    OnBuffAction();
}

void PvpEditorSceneManager::OnBuffAction() {
    for (const auto& player : battle_->Players()) {
        std::vector<PvpBattleFrame> frames;
        battle_->buffs.TakeBuffFrames(*player, frames);
        for (PvpBattleFrame& frame : frames) Show(std::move(frame));
    }
}

void PvpEditorSceneManager::Show(PvpBattleFrame frame) {
    // Kept for as long as this component lives, because the player goes on using the frame after
    // OnAction. Adding to the end of a deque leaves references to its elements valid.
    const PvpBattleFrame& kept = frames_.emplace_back(std::move(frame));
    if (PvpActionPlayer* player = view_->GetPlayer(kept.player)) player->OnAction(kept);
}

}  // namespace lordward
