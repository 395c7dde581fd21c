// The icon of an item, wherever one is shown: in rewards, prices, shops, the bag and every tip.
//
//     KnapsackItemCtr::Create(parent, KnapsackType::Coin, 500);
//     cell->Init(*piece, 0.9f, Bind<&BagPanel::OnItem>(this));  // a piece of equipment, with its level
//
// A tap tells all about the item, then calls back the owner. Filling a cell again keeps its switches, stars,
// red dot, mask and grey look as the owner last set them.
#pragma once

#include <string>

#include "foundation/system_delegate.h"
#include "items/item_base.h"
#include "ui/items/item_cell.h"
#include "ui/tips/float_tips_ctr.h"

class BaseEntity_CostInfo;
class ItemEntity;

namespace lordward {

// The window from which the details of equipment are opened; it decides which buttons they have.
enum class OpenType { None, KnapsackOpen, HeroOpen, SeeOpen };

class KnapsackItemCtr : public ItemCell {
  public:
    using TapDelegate = SystemDelegate::Callback<KnapsackItemCtr*>;

    OptionalRef<Sprite> campIcon;
    OptionalRef<Label> limitLab, starLab;
    OptionalRef<SceneObject> debrisObj, limitObj, qualityEffect, maybeUpObj;
    FIELDS(ItemCell, campIcon, limitLab, starLab, debrisObj, limitObj, qualityEffect, maybeUpObj)

    std::string ItemUuid;  // of equipment and artifacts, else empty
    OpenType openType = OpenType::None;

    static KnapsackItemCtr& Create(SceneObject* parent, int type = 0, std::int64_t num = 0, float scale = 1);

    void Init(int type, std::int64_t num, float scale) override { Init(type, num, scale, nullptr); }
    void Init(int type, std::int64_t num, float scale, TapDelegate onTap);
    void Init(const ItemBase& item, float scale, TapDelegate onTap = nullptr);
    // Shows a price, with the number that the player has beside it, or in red when that is too small.
    void Init(const BaseEntity_CostInfo& cost, bool showIsEnough, bool isShowOwnNum, float scale);
    void InitWithFormat(int type, int num, bool showIsEnough, bool isShowOwnNum, float scale);
    // Shows a piece of equipment of another player.
    void SetEquip(int id, int star, int level);

    using ItemCell::SetNumLab;
    void SetNumLab(const std::string& text, std::int64_t owned, std::int64_t needed);

    using ItemCell::SetRed;
    // Shows the red dot when the item can be used for something.
    void SetRed();
    void SetQualityEffect(bool isShow);
    void SetMaybeEff(bool isShow);
    void SetGray(bool isGray);
    void SetStar(int star);
    // Lets taps through to the objects below.
    void HideCollider();

    // Whether a tap calls back, and whether a long press shows the name.
    void SetClickStatus(bool canClick, bool canPress);
    // Whether a tap tells about the item, and whether it tells where to get it.
    void SetClickShowDes(bool showDetail, bool isShowGetPath);
    void ShowDetailPanel();
    void onClick();

    void OnCreate() override;
    void OnHide() override { CloseFloatTips(); }

  private:
    void ShowLook(const ItemEntity* row);
    void OnPress(bool isPress);
    void ShowFloatTips();
    void CloseFloatTips();

    TapDelegate clickBackCall_;
    Ref<FloatTipsCtr> floatTips_;
    bool canClick_ = true;
    bool canPress_ = false;
    bool hasShownTips_ = false;  // in the present press
    bool showDetail_ = true;
    bool showGetPath_ = false;
};

}  // namespace lordward
