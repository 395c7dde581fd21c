/*
 * Looks a thing up, brings the view that fits it and has that view fill itself. Except for
 * ShowEquipDressTips, the lookup comes first, so an unknown id leaves the present tips alone.
 * Bring takes the view from views_, or makes it once for each template name, and then either turns
 * it in or puts it on the front at once. Turn and Bring share isAtSide_, which tells the face in
 * view and so the one that is free for the next tips.
 */
#include "items/tips/tips_controller.h"

#include "engine/core/tween.h"
#include "engine/ui/widget_tween.h"
#include "item_entity.pb.h"
#include "items/bag/knapsack_item_desc_ctrl.h"
#include "items/equipment/equip_manager.h"
#include "items/equipment/ui/equip_dress_ctrl.h"
#include "items/equipment/ui/equip_info_ctrl.h"
#include "items/knapsack_manager.h"
#include "items/tips/item_choose_tips.h"
#include "items/tips/item_synthesis_tips.h"
#include "powers/artifacts/artifact_info_tips.h"
#include "powers/artifacts/artifact_manager.h"
#include "ui/toolkit/wix_utility.h"

namespace lordward {

REGISTER_COMPONENT(TipsController);

namespace {

constexpr float turnSeconds = 0.3f;

// Tips that fade out take no more taps, and are hidden at the end.
void Fade(SceneObject* view, float alpha, float seconds) {
    const bool isShown = alpha > 0;
    if (isShown) view->SetActive(true);
    view->Get<Panel>()->SetTouch(isShown);
    TweenAlpha& fading = TweenAlpha::Begin(view, seconds, alpha);
    // This replaces the callback of an earlier fade. Otherwise tips that are shown again while
    // they fade out would be hidden when the old fade ends.
    fading.onFinished.Set([view, isShown] { view->SetActive(isShown); });
    // A fade without duration is put at its end here, not a frame later.
    if (seconds == 0) fading.Sample(1);
}

// One class serves two templates, and each path gets its own view in views_.
const char* PathFor(OpenType from) {
    return from == OpenType::HeroOpen ? EquipInfoCtrl::PATH : EquipInfoCtrl::BAG_PATH;
}

}  // namespace

void TipsController::ShowItem(int id, std::int64_t num, bool isShowBtn) {
    const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(id);
    if (!row) return;
    // The highest heraldry can't be made into another one.
    const bool isLast = row->SpecialParam() == 0 || row->SpecialParam() == id;
    switch (static_cast<BagType>(row->Type())) {
        case BagType::Box:
            return Show<ItemChooseTips>(ItemChooseTips::PATH).SetInfo(id, num, true);
        case BagType::Rune:
            // A rune with id 5 and SpecialParam 0 or 5 gets the plain description with the button
            // flag off; with SpecialParam 6 it goes on to the synthesis tips.
            if (isLast) return ShowItemDescription(id, num, false);
            [[fallthrough]];
        case BagType::EquipFragment:
        case BagType::RuneFragment:
        case BagType::ArtifactFragment:
            return Show<ItemSynthesisTips>(ItemSynthesisTips::PATH).SetInfo(id, num, true);
        default:
            return ShowItemDescription(id, num, isShowBtn);
    }
}

void TipsController::ShowItemDescription(int id, std::int64_t num, bool isShowBtn) {
    if (!KnapsackManager::Instance().GetItem_tab(id)) return;
    Show<KnapsackItemDescCtrl>(KnapsackItemDescCtrl::PATH).SetInfo(id, num, isShowBtn);
}

void TipsController::ShowPiece(const std::string& uuid, OpenType from, PieceDelegate onButton) {
    const EquipInfo* piece = EquipManager::Instance().GetEquipInfoOfUUid(uuid);
    if (piece) Show<EquipInfoCtrl>(PathFor(from)).ShowPiece(from, uuid, std::move(onButton));
}

void TipsController::ShowEquip(int equipId, OpenType from, PieceDelegate onButton) {
    if (!EquipManager::Instance().GetEquipConfigOfId(equipId)) return;
    Show<EquipInfoCtrl>(PathFor(from)).ShowKind(from, equipId, std::move(onButton));
}

void TipsController::ShowArtifact(const std::string& uuid, bool isShowBtn) {
    const ArtifactInfo* artifact = ArtifactManager::Instance().GetArtifact(uuid);
    if (artifact) Show<ArtifactInfoTips>(ArtifactInfoTips::PATH).Init(*artifact, isShowBtn);
}

void TipsController::ShowEquipDressTips(int heroId, int part, PieceDelegate onButton) {
    Show<EquipDressCtrl>(EquipDressCtrl::PATH).UpdateInfo(heroId, part, std::move(onButton));
}

SceneObject* TipsController::Make(const char* name) const {
    SceneObject* view = ResourceManager::Instance().Create(name, tipsParent.Get());
    view->Add<Panel>();
    // Needs a Panel from the owner upwards, because the view's depth is set relative to it.
    WixUtility::AdjustPanelDepth(view, Owner()->GetAbove<Panel>()->Depth());
    return view;
}

SceneObject* TipsController::Bring(const char* name) {
    // A reference into the map, so that the view made in the next line is stored under its name.
    Ref<SceneObject>& view = views_[name];
    if (!view) view = Make(name);
    // Tips that are fading out after HideTips don't count as old, so what follows them appears at
    // once, without a turn.
    SceneObject* old = IsShown() ? current_.Get() : nullptr;
    // The same template is in view already: the caller only fills it again.
    if (old == view.Get()) return old;
    current_ = view;
    if (ground) ground->SetActive(true);
    if (old && isShowAni) {
        Turn(old, view.Get());
        return view.Get();
    }
    if (old) old->SetActive(false);
    // The cube goes back to its front, whichever side was seen last.
    isAtSide_ = false;
    TweenRotation::Begin(tipsParent.Get(), 0, {0, 0, 0}).Sample(1);
    PutOnFace(view.Get(), false);
    Fade(view.Get(), 1, 0);
    return view.Get();
}

void TipsController::Turn(SceneObject* old, SceneObject* next) {
    // Flipped first, since both the place of the new view and the turn depend on it. From the
    // front, the new view stands at -90 degrees and the parent turns to 90, which adds up to 0;
    // the next turn leads back to the front.
    isAtSide_ = !isAtSide_;
    PutOnFace(next, isAtSide_);
    TweenRotation::Begin(tipsParent.Get(), turnSeconds, {0, isAtSide_ ? 90 : 0, 0});
    // The fade has to start from nothing, whatever alpha the view was left with.
    next->Get<Panel>()->SetAlpha(0);
    Fade(next, 1, turnSeconds);
    Fade(old, 0, turnSeconds);
    // A pulse that still runs is stopped, or two of them would pull at the same scale. The new one
    // ends at 1 wherever it starts.
    Tween::StopAllOf(Owner());
    Tween::Sequence()
        .Then(Tween::ScaleTo(Owner(), 0.9f, turnSeconds / 2))
        .Then(Tween::ScaleTo(Owner(), 1, turnSeconds / 2))
        .RealTime();
    if (moveTarget) StepAside();
}

void TipsController::StepAside() {
    constexpr Vector3 room{-110, 0, 0};
    // Taken only once: during a move the target is somewhere on its way, and quick turns would
    // make it drift off.
    if (!restPlace_) restPlace_ = moveTarget->LocalPosition();
    Tween::StopAllOf(moveTarget.Get());
    Tween::Sequence()
        .Then(Tween::MoveLocalTo(moveTarget.Get(), *restPlace_ + room, turnSeconds / 2))
        .Then(Tween::MoveLocalTo(moveTarget.Get(), *restPlace_, turnSeconds / 2))
        .RealTime();
}

// Puts the tips on one of two sides of a cube: the front, or the side that comes to the front with a quarter
// turn.
void TipsController::PutOnFace(SceneObject* view, bool isAtSide) const {
    constexpr float halfEdge = 217;
    view->SetLocalPosition(isAtSide ? Vector3(halfEdge, 0, 0) : Vector3(0, 0, -halfEdge));
    view->SetLocalEuler({0, isAtSide ? -90.0f : 0.0f, 0});
}

void TipsController::HideTips() {
    if (current_) Fade(current_.Get(), 0, turnSeconds);
    // Emptied now and not when the fade ends, so IsShown is false from here on.
    current_ = nullptr;
    if (ground) ground->SetActive(false);
}

}  // namespace lordward
