/*
 * Fills an item's icon and handles taps and long presses on it. The Init overloads all end in the
 * one with type, number, scale and onTap, which resets uuid, callback and frame and draws the look
 * from the item's table row. Levels, stars and price colours are set after it. A press starts a
 * timer for the floating tips; a tap shows details, frames the cell and calls the owner, each as
 * far as the switches allow.
 */
#include "items/cells/knapsack_item_ctr.h"

#include <utility>

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "icon_frame_entity.pb.h"
#include "item_entity.pb.h"
#include "items/equipment/equip_info.h"
#include "items/hooks.h"
#include "items/knapsack_manager.h"
#include "items/tips/get_path_tips.h"
#include "items/tips/item_tip_ctrl.h"
#include "player/player_manager.h"
#include "powers/artifacts/artifact_info.h"
#include "ui/controls/quality_ground.h"
#include "ui/display/game_util.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

REGISTER_COMPONENT(KnapsackItemCtr);

namespace {

// Not every cell layout has these parts, so a missing one is passed over.
void Show(const OptionalRef<SceneObject>& object, bool isShown) {
    if (object) object->SetActive(isShown);
}

}  // namespace

KnapsackItemCtr& KnapsackItemCtr::Create(SceneObject* parent, int type, std::int64_t num, float scale) {
    auto* cell = ResourceManager::Instance().Create(PATH, parent)->Get<KnapsackItemCtr>();
    // Type 0 leaves the cell unfilled, for the caller to Init later.
    if (type != 0) cell->Init(type, num, scale);
    return *cell;
}

void KnapsackItemCtr::OnCreate() {
    BindClick(this, Bind<&KnapsackItemCtr::onClick>(this));
    TouchListener::Of(this).onPress = Bind(this, [this](SceneObject*, bool isPress) { OnPress(isPress); });
    SetSelectState(false);
}

void KnapsackItemCtr::Init(int type, std::int64_t num, float scale, TapDelegate onTap) {
    // The base class is named because the virtual Init with three arguments leads back to this
    // method.
    ItemCell::Init(type, num, scale);
    ItemUuid.clear();
    clickBackCall_ = std::move(onTap);
    ShowLook(KnapsackManager::Instance().GetItem_tab(type));
    SetSelectState(false);
}

void KnapsackItemCtr::ShowLook(const ItemEntity* row) {
    // An id without a table row is drawn with quality 1 and no special marks.
    const int quality = row ? row->Quality() : 1;
    const auto type = row ? static_cast<BagType>(row->Type()) : BagType::Null;
    itemQuality->SetColor(QualityGround::ColorOf(quality));
    Show(debrisObj, GameUtil::IsDebris(row));
    // SpecialParam is the camp here: 3 shows the sprite camp_3, and 0 means no camp.
    const bool isOfCamp = (type == BagType::Package || type == BagType::Box) && row->SpecialParam() != 0;
    if (campIcon) campIcon->Owner()->SetActive(isOfCamp);
    if (campIcon && isOfCamp) campIcon->SetSprite(FormatText("camp_{0}", row->SpecialParam()));
    const auto* frame =
        type == BagType::IconFrame ? PlayerManager::Instance().GetIconFrameEntity(ItemType()) : nullptr;
    Show(limitObj, frame && frame->ExpireTime() > 0);
    if (limitLab) limitLab->SetText(LanguageTool::GetText("limit_lab"));
    // Several pieces show their number, a single one its level.
    if (type == BagType::Equip && ItemNum() <= 1) SetNumLab(GameUtil::GetEquipIntensifyLv(1));
}

void KnapsackItemCtr::Init(const ItemBase& item, float scale, TapDelegate onTap) {
    const bool isOne = item.isEquip || item.isArtifact;
    Init(item.id, isOne ? 1 : item.num, scale, std::move(onTap));
    // Set after Init, which empties it.
    ItemUuid = item.GetUuid();
    if (item.isEquip) {
        const auto& piece = static_cast<const EquipInfo&>(item);
        SetNumLab(GameUtil::GetEquipIntensifyLv(piece.intensifyLv));
        SetStar(piece.starLv);
    } else if (item.isArtifact) {
        SetNumLab(GameUtil::GetEquipIntensifyLv(static_cast<const ArtifactInfo&>(item).level));
    }
}

void KnapsackItemCtr::Init(const BaseEntity_CostInfo& cost, bool showIsEnough, bool isShowOwnNum,
                           float scale) {
    InitWithFormat(cost.Type(), cost.Num(), showIsEnough, isShowOwnNum, scale);
}

void KnapsackItemCtr::InitWithFormat(int type, int num, bool showIsEnough, bool isShowOwnNum, float scale) {
    Init(type, num, scale);
    const std::int64_t owned = KnapsackManager::Instance().GetItemNum(type);
    if (isShowOwnNum) {
        ShowEnough();
        SetRed(false);
    }
    // With 3 owned and a price of 5 the number is red; 5 of 5 is enough. White is set explicitly
    // because a reused cell may still be red.
    numLab->SetColor(showIsEnough && owned < num ? Rgb(0xff0000) : kWhite);
}

void KnapsackItemCtr::SetNumLab(const std::string& text, std::int64_t owned, std::int64_t needed) {
    SetNumLab(text);
    numLab->SetColor(owned < needed ? Rgb(0xff0000) : kWhite);
    SetRed(false);
}

void KnapsackItemCtr::SetEquip(int id, int star, int level) {
    Init(id, 1, 1);
    // Has to follow Init, which writes level 1 on a single piece of equipment.
    SetNumLab(GameUtil::GetEquipIntensifyLv(level));
    SetStar(star);
}

void KnapsackItemCtr::SetStar(int star) {
    if (starLab) starLab->SetText(GameUtil::GetStarString(star));
}

void KnapsackItemCtr::SetRed() { SetRed(KnapsackManager::Instance().IsBagRed(ItemType())); }
void KnapsackItemCtr::SetQualityEffect(bool isShow) { Show(qualityEffect, isShow); }
void KnapsackItemCtr::SetMaybeEff(bool isShow) { Show(maybeUpObj, isShow); }

void KnapsackItemCtr::SetGray(bool isGray) {
    for (const auto& sprite : {iconSp, itemQuality}) sprite->SetLook(isGray ? Look::Grey : Look::Normal);
}

void KnapsackItemCtr::HideCollider() { SetTouchable(this, false); }

// canClick stops only the callback and the frame. The details still open on a tap unless
// SetClickShowDes turns them off.
void KnapsackItemCtr::SetClickStatus(bool canClick, bool canPress) {
    canClick_ = canClick;
    canPress_ = canPress;
}

void KnapsackItemCtr::SetClickShowDes(bool showDetail, bool isShowGetPath) {
    showDetail_ = showDetail;
    showGetPath_ = isShowGetPath;
}

void KnapsackItemCtr::ShowDetailPanel() {
    const ItemEntity* row = KnapsackManager::Instance().GetItem_tab(ItemType());
    if (!row) return;
    const auto type = static_cast<BagType>(row->Type());
    // Equipment is tested first, so it opens its own tips even when showGetPath_ is on. The uuid
    // tells which piece is meant.
    if (type == BagType::Equip) {
        ItemTipCtrl::CreateEquip(ItemType(), openType, ItemUuid);
    } else if (showGetPath_) {
        GetPathTips::CreateWanting(ItemType(), static_cast<int>(ItemNum()));
    } else if (type == BagType::Hero) {
        itemHooks.previewHero(ItemType());
    } else {
        ItemTipCtrl::Create(ItemType());
    }
}

void KnapsackItemCtr::onClick() {
    // After a long press, which has shown the tips, the release isn't a tap.
    if (std::exchange(hasShownTips_, false)) return;
    if (showDetail_) ShowDetailPanel();
    if (!clickBackCall_ || !canClick_) return;
    // Framed before the call, so the owner can still take the frame off in its callback.
    SetSelectState(true);
    clickBackCall_(this);
}

void KnapsackItemCtr::OnPress(bool isPress) {
    constexpr float holdSeconds = 0.5f;
    if (!isPress) return CloseFloatTips();
    // Reset at the next press, not at the release, because onClick still needs the flag to ignore
    // the tap that ends a long press.
    hasShownTips_ = false;
    if (canPress_) CallLater(Bind<&KnapsackItemCtr::ShowFloatTips>(this), holdSeconds);
}

void KnapsackItemCtr::ShowFloatTips() {
    hasShownTips_ = true;
    floatTips_ = FloatTipsCtr::Create(ItemType(), Owner());
}

void KnapsackItemCtr::CloseFloatTips() {
    // A release before the half second is over cancels the waiting call. OnHide comes here too, so
    // a hidden cell opens no tips later. The delegate must match the one given to CallLater.
    CancelCall(Bind<&KnapsackItemCtr::ShowFloatTips>(this));
    if (floatTips_) floatTips_->End();
    floatTips_ = nullptr;
}

}  // namespace lordward
