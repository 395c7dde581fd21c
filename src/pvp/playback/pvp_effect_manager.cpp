/*
 * Makes the pictures of skills and buffs from effect rows, and places them on the screen, at a
 * fighter's hang point or at an offset from its foot. Effects of skills get the life time of their
 * row, and flying ones call back on arrival. Buff effects are shared: buffEffects_ keeps one
 * object per fighter and effect, with the numbers of the buffs that need it, and the last buff to
 * leave starts its removal through the battle's delayed actions.
 */
#include "pvp/playback/pvp_effect_manager.h"

#include <glm/geometric.hpp>

#include "battle/calculate/calculate_manager.h"
#include "battle/resources/effect_life_time.h"
#include "battle/skills/held_effects.h"
#include "config/language_tool.h"
#include "effect_entity.pb.h"
#include "engine/core/checked.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/core/tween.h"
#include "engine/stage/lines.h"
#include "net/platform_meta_data.h"
#include "pvp/playback/pvp_action_player.h"
#include "pvp/playback/pvp_scheduler.h"
#include "pvp/playback/pvp_view_battle_manager.h"
#include "tables/number_list.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

const EffectEntity* RowOf(int effectId) { return ViewManager::Instance().GetEffectEntityById(effectId); }
bool IsOnScreen(const EffectEntity& row) { return row.HangPoint() == "Camera"; }

// Where an effect sits on a fighter, above its foot.
Vector3 PlaceOn(const PvpActionPlayer& player, const EffectEntity& row) {
    return player.Position() + CalculateManager::SetEffectPos(player.ModelRow(), row.EffectOffset());
}

// Tells the makers of effects which of them can't be loaded.
SceneObject* Checked(const EffectEntity& row, SceneObject* effect) {
    if (!effect && PlatformMetaData::Instance().isDebugMode) {
        WeakTipCtrl::Create(LanguageTool::GetText("pvp_no_effect", row.Id()));
    }
    // Null is passed on, so callers still have to check the result.
    return effect;
}

}  // namespace

SceneObject* PvpEffectManager::Make(const EffectEntity& row, Vector3 place, const SceneObject* rotation,
                                    SceneObject* parent) const {
    // Without a parent the effect belongs to the battle's field and doesn't move along with a
    // fighter.
    return Checked(
        row, CalculateManager::LoadEntity(row.Path(), place, rotation, parent ? parent : battle_.Field()));
}

// Returns null if the row names no point, the effect belongs to the screen or the model lacks the
// point; callers then use PlaceOn or the model instead. The fighter must have a model, which
// callers check first.
SceneObject* PvpEffectManager::HangPoint(const PvpActionPlayer& player, const EffectEntity& row) {
    if (row.HangPoint().empty() || IsOnScreen(row)) return nullptr;
    SceneObject* point = player.Model()->Descendant(row.HangPoint());
    const auto& scheduler = PvpScheduler::Instance();
    if (!point && scheduler && scheduler->isEditor) {
        WeakTipCtrl::Create(LanguageTool::GetText("pvp_editor_no_hang_point", row.Id()));
    }
    return point;
}

void PvpEffectManager::ShowOn(const PvpActionPlayer& player, int effectId, float speed) {
    const EffectEntity* row = RowOf(effectId);
    if (!row || !player.Model()) return;
    const SceneObject* hang = HangPoint(player, *row);
    // The hang point only gives the place. The parent is the model itself, so the effect goes
    // along with a walking fighter.
    SceneObject* effect = IsOnScreen(*row) ? Checked(*row, LoadScreenEffect(row->Path()))
                                           : Make(*row, hang ? hang->Position() : PlaceOn(player, *row),
                                                  player.Model(), player.Model());
    if (!effect) return;
    effect->GetOrAdd<EffectLifeTime>()->Init(row->LifeTime());
    CalculateManager::ChangeEffectPlaySpeed(effect, speed);
}

void PvpEffectManager::ShowAt(const PvpActionPlayer& place, const PvpActionPlayer& caster, int effectId) {
    const EffectEntity* row = RowOf(effectId);
    if (!row || !place.Model()) return;
    // No parent is given, so the effect stays behind when the fighter walks on.
    SceneObject* effect = Make(*row, PlaceOn(place, *row), caster.Model());
    if (effect) effect->GetOrAdd<EffectLifeTime>()->Init(row->LifeTime());
}

void PvpEffectManager::ShowLine(const PvpActionPlayer& from, const PvpActionPlayer& to, int effectId) {
    const EffectEntity* row = RowOf(effectId);
    if (!row || !from.Model() || !to.Model()) return;
    const SceneObject* hang = HangPoint(from, *row);
    // Its own place doesn't matter, since both ends of each line are set below from the fighters'
    // positions.
    SceneObject* effect = Make(*row, Vector3(0), nullptr);
    if (!effect) return;
    for (LineRenderer* line : effect->GetAllBelow<LineRenderer>(true)) {
        line->points = {hang ? hang->Position() : PlaceOn(from, *row), PlaceOn(to, *row)};
    }
    effect->GetOrAdd<EffectLifeTime>()->Init(row->LifeTime());
}

void PvpEffectManager::Launch(const PvpActionPlayer& from, const PvpActionPlayer& to, int effectId,
                              bool isArc, std::function<void()> onArrived) {
    const EffectEntity* row = RowOf(effectId);
    SceneObject* bullet = nullptr;
    if (row && from.Model() && to.Model()) {
        const SceneObject* hang = HangPoint(from, *row);
        bullet = Make(*row, hang ? hang->Position() : PlaceOn(from, *row), from.Model());
    }
    // The callback still has to run without a bullet, or whatever waits for the arrival would
    // never happen.
    if (!bullet) return onArrived();

    constexpr float normalSpeed = 15;
    // MoveSpeed is a list: first the speed, then the gravity for an arc, then a height added to
    // the target. An empty list gives the normal speed.
    const float speed = row->MoveSpeed().empty() ? normalSpeed : row->MoveSpeed()[0];
    const Vector3 target = PlaceOn(to, *row) + Vector3(0, NumberAt(row->MoveSpeed(), 2), 0);
    // A distance of 30 at speed 15 takes 2 seconds; with a gravity of 10, an arc then rises 10 * 2
    // * 2 / 8 = 5. A speed of 0 or less gives 0 seconds instead of a division by zero.
    const float seconds = speed > 0 ? glm::distance(bullet->Position(), target) / speed : 0;
    bullet->LookAt(target);
    // As high as gravity lets the bullet fly in this time.
    const float height = NumberAt(row->MoveSpeed(), 1) * seconds * seconds / 8;
    (isArc ? Tween::Jump(bullet, target, height, 1, seconds)
           : Tween::MoveTo(bullet, target, seconds / std::max(Time::Scale(), 1.0f)))
        .OnDone(Bind(bullet, [this, bullet, round = battle_.Round(), onArrived = std::move(onArrived)] {
            // The bullet goes back to the pool in any case, but an arrival from an earlier round
            // is dropped, so that it can't act on the fighters of the next one.
            EntityMgr::ReclaimObject(bullet->Name(), bullet);
            if (battle_.Round() == round) onArrived();
        }));
}

void PvpEffectManager::AddBuff(const PvpActionPlayer& player, int effectId, int buffNumber) {
    const EffectEntity* row = RowOf(effectId);
    if (!row || !player.Model()) return;
    BuffEffect& effect = buffEffects_[{player.Number(), effectId}];
    effect.buffs.insert(buffNumber);
    // The effect is already shown, so the buff was only added to its set. If loading failed
    // before, the object is null and is tried again.
    if (effect.object) return;
    SceneObject* hang = HangPoint(player, *row);
    effect.object = IsOnScreen(*row) ? LoadScreenEffect(row->Path())
                                     : Make(*row, hang ? hang->Position() : PlaceOn(player, *row), nullptr,
                                            hang ? hang : player.Model());
}

void PvpEffectManager::RemoveBuff(const PvpActionPlayer& player, int effectId, int buffNumber) {
    const std::pair key(player.Number(), effectId);
    BuffEffect* effect = Find(buffEffects_, key);
    // If buffs 4 and 7 share an effect, removing 4 ends here and removing 7 goes on. Removing a
    // buff twice ends here too, so no second removal is planned.
    if (!effect || effect->buffs.erase(buffNumber) == 0 || !effect->buffs.empty()) return;
    const EffectEntity* row = RowOf(effectId);
    battle_.hurts.Add(row ? row->LifeTime() : 0, [this, key] {
        // The entry is looked up again because things may change during the wait: RemoveBuffs may
        // have erased it, or a new buff may have joined, which keeps the effect alive.
        BuffEffect* ended = Find(buffEffects_, key);
        if (!ended || !ended->buffs.empty()) return;
        if (ended->object) EntityMgr::ReclaimObject(ended->object->Name(), ended->object.Get());
        buffEffects_.erase(key);
    });
}

// Takes the effects away at once, without their life time. A delayed removal that is still waiting
// then finds no entry and does nothing.
void PvpEffectManager::RemoveBuffs(const PvpActionPlayer& player) {
    std::erase_if(buffEffects_, [&](const auto& entry) {
        if (entry.first.first != player.Number()) return false;
        const Ref<SceneObject>& object = entry.second.object;
        // The object must go back to the pool before the entry, which holds the reference to it,
        // is erased.
        if (object) EntityMgr::ReclaimObject(object->Name(), object.Get());
        return true;
    });
}

}  // namespace lordward
