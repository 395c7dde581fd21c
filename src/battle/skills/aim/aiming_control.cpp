/*
 * Turns a held pointer into an aim and its release into a cast. OnFrame drives it: the first held
 * frame calls Start, Move then turns the caster after the pointer, and letting go leads to LetGo
 * and hides the object. Between Start and Finish isDraw_ is set, and Finish takes back the
 * highlights, the hold and the endless effects. InitSomething, Aim and Release are the steps in
 * which one way of aiming differs from another. Init has to come first, as it stores the skill,
 * the caster and the callbacks that the rest uses.
 */
#include "battle/skills/aim/aiming_control.h"

#include <glm/geometric.hpp>

#include "battle/battle_manager.h"
#include "battle/calculate/skill_kinds.h"
#include "battle/hooks.h"
#include "battle/skills/held_effects.h"
#include "effect_entity.pb.h"
#include "engine/core/guard.h"
#include "engine/core/time.h"
#include "engine/stage/animator.h"
#include "engine/stage/model.h"
#include "engine/ui/touch.h"
#include "foundation/qz_msg_dispatcher.h"
#include "heroes/skill_manager.h"
#include "skill_entity.pb.h"
#include "skill_level_entity.pb.h"
#include "tables/number_list.h"
#include "ui/audio/battle_audio_manager.h"
#include "ui/controls/particale_animator.h"
#include "ui/models/view_manager.h"
#include "ui/pools/entity_mgr.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

constexpr Vector2 nowhere{-1e6f, -1e6f};  // so that an aim begins with a movement

// The tutorial may give up before the player has aimed as it wants. Then the wish is gone.
class WishMark : public Component {
  public:
    void OnFrame() override {
        if (!battleHooks.guidedAim().isCast) Owner()->Destroy();
    }
};

}  // namespace

void AimingControl::Init(Animator* animator, Agents& agent, const SkillLevelEntity& skill,
                         SkillCallBack release, ObjCallBack target, SystemDelegate::VoidDelegate start) {
    animator_ = animator;
    attackAgent = &agent;
    // Only the address is kept, so the row has to outlive the aim.
    skillData = &skill;
    skillCallBack_ = std::move(release);
    objCallBack_ = std::move(target);
    skillChange_ = std::move(start);
    layerMask = LayerMask({TagType::TAG_TYPE_MAPGROUND});
    // The wind-up goes on in real time, up to the moment of the release.
    const SkillEntity* row = SkillManager::Instance().GetSkillConfigById(skill.SkillId());
    if (animator && row) animator->AddEvent(row->ActionName(), "AnimStatePause", skill.SkillReleaseTime());
    // Hidden before InitSomething, so that whatever it shows stays visible.
    CloseObj();
    InitSomething();
}

void AimingControl::CloseObj() {
    for (SceneObject* indicator : Owner()->Children()) indicator->SetActive(false);
}

// Scale and place are set anew, because the same child may have served another skill. A name
// without a child throws.
SceneObject* AimingControl::Show(const char* name, Vector3 scale) {
    SceneObject* indicator = Owner()->Child(name);
    if (!indicator) throw MissingObject(typeid(SceneObject));
    indicator->SetLocalScale(scale);
    indicator->SetLocalPosition(Vector3(0));
    indicator->SetActive(true);
    return indicator;
}

float AimingControl::DamageRange(int place) const { return NumberAt(skillData->DamageRange(), place); }

// For kinds that sweep, the second range reaches to either side, so 1 makes a lane 2 wide. For
// others, and for unknown kinds, it is the whole width.
float AimingControl::LaneWidth() const {
    const SkillKind* kind = FindSkillKind(skillData->SkillDamageType());
    return DamageRange(1) * (kind && kind->traits & SkillKind::Sweeps ? 2.0f : 1.0f);
}

// The height is levelled first, so the distance is measured flat. With a reach of 5, a point 10
// away is scaled by 0.5 and lands on the edge; a point within reach keeps its place.
Vector3 AimingControl::InReach(Vector3 point) const {
    const Vector3 middle = Owner()->Position();
    point.y = middle.y;
    const float distance = glm::distance(point, middle), reach = skillData->AttackRange();
    return distance > reach ? middle + (point - middle) * (reach / distance) : point;
}

void AimingControl::OnFrame() {
    // A battle between players may have taken the place of this one just now.
    if (!BattleManager::Instance().agentManager) return;
    const InputState::Pointer& pointer = Touch::Input().pointer;
    // Real time, like that of the animator during the wind-up. The callbacks get this number.
    playTime_ += Time::UnscaledDelta();
    if (pointer.held && !isDraw_) Start();
    if (isDraw_) Move();
    if (!pointer.released) return;
    LetGo();
    // Comes after LetGo, because hiding leads to Finish, which drops the selection.
    Owner()->SetActive(false);
}

void AimingControl::LetGo() {
    // Over the cancel widget letting go calls neither callback, and the flag is cleared for the
    // next aim.
    if (std::exchange(changeSkill_, false)) return Stand();
    if (!isDraw_) HearWish();  // a tap too quick for an aim
    TellTarget(nullptr);
    Guard("aim", [this] { Release(); });
}

// Also ends an aim that is hidden from outside while the pointer is still held. A quick tap never
// began one and has nothing to take back.
void AimingControl::OnHide() {
    if (isDraw_) Finish();
}

void AimingControl::OnDestroy() {
    if (guideMark) guideMark->Destroy();
}

void AimingControl::Start() {
    QZMsgDispatcher::FireMsg(SceneEvent::SHOW_SKILL_POINT, {false});
    skillChange_();
    isDraw_ = true;
    changeSkill_ = false;
    prePosition_ = nowhere;
    hold_.Take();
    SceneObject& caster = *attackAgent->obj;
    // Only the turn about the upright axis is kept, so he stands straight.
    caster.SetLocalEuler({0, caster.LocalEuler().y, 0});
    WindUp();
    Highlight(*attackAgent, true);
    BattleAudioManager::Instance().PlaySound(&caster, BattleSoundType::PrepareSound, skillData, true);
    QZMsgDispatcher::FireMsg(SceneEvent::ON_OPEN_SHADECAMERA, {true});
    battleHooks.fightWnd.changeSkill(true);
    HearWish();
}

void AimingControl::HearWish() {
    guide = battleHooks.guidedAim();
    // The wish is read anew on each call, but a mark that is already there isn't made twice.
    if (!guide.isCast || guideMark) return;
    guideMark = MakeGuide(guide);
    if (guideMark) guideMark->Add<WishMark>();
}

void AimingControl::WindUp() {
    playTime_ = 0;
    CreatEffect();
    const SkillEntity* row = SkillManager::Instance().GetSkillConfigById(skillData->SkillId());
    if (!animator_ || !row) return;
    animator_->speed = BattleManager::GetNormalSpeed();
    animator_->unscaledTime = true;
    animator_->Play(row->ActionName());
}

void AimingControl::CreatEffect() {
    for (int id : skillData->PrepareEffect()) {
        SceneObject* effect = LoadHeldEffect(*attackAgent->obj, id);
        if (!effect) continue;
        const float seconds = ViewManager::Instance().GetEffectEntityById(id)->LifeTime();
        effect->SetLayer(Layers::Number(TagType::TAG_TYPE_SKILL_EFFECT), true);
        effect->GetOrAdd<ParticaleAnimator>()->Init(seconds);
        // Only endless effects are remembered, for Finish to reclaim.
        if (seconds == ParticaleAnimator::forever) loopEffects_.emplace_back(effect);
    }
}

void AimingControl::Move() {
    constexpr float stillness = 5;
    const Vector2 pixels = Touch::Input().pointer.pixels;
    // prePosition_ moves on only when a movement counts, so slow drifting adds up: after two steps
    // of 3 pixels the distance is 6 and the aim follows.
    if (glm::distance(pixels, prePosition_) < stillness) return;
    prePosition_ = pixels;
    const Camera* camera = Camera::Main();
    if (auto hit = camera ? RayCast(camera->ScreenRay(pixels), layerMask) : std::nullopt) {
        hit->point = MeantPlace(*hit, camera->ScreenRay(pixels));
        SceneObject& caster = *attackAgent->obj;
        Vector3 point = Aim(*hit);
        // Brought to the caster's own height, so that he doesn't tilt towards the point.
        point.y = caster.Position().y;
        caster.LookAt(point);
    }
    IsCancelSkill();
}

// Behind a body the pointer meets ground far beyond. The player means the body.
Vector3 AimingControl::MeantPlace(const RayHit& hit, const Ray& pointer) const {
    // If the ray has already met something other than ground, that is the body. Otherwise a second
    // ray looks for monsters alone.
    const bool isGround = hit.object->Tag() == TagType::TAG_TYPE_MAPGROUND;
    const auto body = isGround ? RayCast(pointer, LayerMask({TagType::TAG_TYPE_MONSTER})) : hit;
    if (!body) return hit.point;
    const Vector3 feet = body->object->Position();
    // While a mark is shown, the place nearer to the wished point wins. With the ground 1 away
    // from it and the feet 4 away, the ground is taken.
    const bool isGroundWished =
        guideMark && glm::distance(hit.point, guide.point) < glm::distance(feet, guide.point);
    return isGroundWished ? hit.point : feet;
}

// Over another widget the player may still let go to cancel.
void AimingControl::IsCancelSkill() {
    // A guided aim can't be cancelled, so changeSkill_ stays false.
    if (guide.isGuiding) return;
    const SceneObject* widget = Touch::At(Touch::Position());
    if (widget && widget->Tag() != TagType::TAG_TYPE_CANCELSKILL) return;
    // Over no widget this turns the cancelling off, and over the cancel widget it turns it on. Any
    // other widget has returned above and leaves the choice as it was.
    changeSkill_ = widget != nullptr;
    battleHooks.fightWnd.showChangeSkillTip(changeSkill_, widget ? widget->Name() : "");
}

void AimingControl::Stand() {
    if (animator_) animator_->Play("Stand");
}

void AimingControl::Refuse() {
    // Shows again what Start has hidden. The skill isn't cast, and a mark stays for the next try.
    QZMsgDispatcher::FireMsg(SceneEvent::SHOW_SKILL_POINT, {true});
    Stand();
    WeakTipCtrl::CreateTip(guideMark ? "aim_misses_mark" : "aim_meets_nobody");
}

void AimingControl::TellTarget(SceneObject* target) { objCallBack_(target, target != nullptr, playTime_); }

void AimingControl::Cast(Vector3 point, Agents* target) {
    if (guideMark) guideMark->Destroy();
    skillCallBack_(point, target, playTime_);
}

void AimingControl::Select(const std::vector<Agents*>& agents) {
    // The old ones go dark before the new ones light up, so a unit in both lists ends up lit. The
    // caster is left out, as his highlight lasts for the whole aim and Finish removes it.
    for (const auto& agent : selected_) {
        if (agent && agent->obj && agent != attackAgent) Highlight(*agent, false);
    }
    selected_.assign(agents.begin(), agents.end());
    for (Agents* agent : agents) Highlight(*agent, true);
    battleHooks.fightWnd.setEnemyCount(skillData->SkillId(), int(agents.size()), false);
}

// What is highlighted is drawn above the shade, too, even a unit that hides.
void AimingControl::Highlight(Agents& agent, bool on) const {
    const int layer = Layers::Number(on ? agent.obj->Tag() : TagType::TAG_TYPE_DEFAULT);
    for (Model* model : agent.obj->GetAllBelow<Model>(true)) {
        model->highlighted = on;
        model->Owner()->SetLayer(layer);
    }
}

void AimingControl::Finish() {
    isDraw_ = false;
    Select({});
    battleHooks.fightWnd.setEnemyCount(skillData->SkillId(), 0, true);
    if (animator_) animator_->unscaledTime = false;
    hold_.Release();
    // The caster may have left the field during the aim.
    if (attackAgent && attackAgent->obj) Highlight(*attackAgent, false);
    QZMsgDispatcher::FireMsg(SceneEvent::ON_OPEN_SHADECAMERA, {false});
    battleHooks.fightWnd.changeSkill(false);
    // The list is emptied before the effects go back to the pool, so a second call finds none to
    // reclaim.
    for (const auto& effect : std::exchange(loopEffects_, {})) {
        if (effect && effect->IsActive()) EntityMgr::ReclaimObject(effect->Name(), effect.Get());
    }
}

}  // namespace lordward
