/*
 * Shows a price and colours it by whether the player has enough. Both public binding calls lead to
 * Bind, which keeps one counter per owner object and passes the price to SetTargetNum. From then
 * on, the inventory event of that item type runs CheckColor again.
 */
#include "ui/controls/resource_ctrl.h"

#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "ui/display/item_texts.h"
#include "ui/hooks.h"

namespace lordward {

REGISTER_COMPONENT(ResourceCtrl);

ResourceCtrl* ResourceCtrl::BindResourceController(SceneObject* parent, int type, std::int64_t targetNum) {
    if (!parent) return nullptr;
    Label* label = parent->GetBelow<Label>(true);
    Sprite* sprite = parent->GetBelow<Sprite>(true);
    if (!label || !sprite) return nullptr;
    return Bind(*parent, *label, *sprite, type, targetNum);
}

ResourceCtrl* ResourceCtrl::BindResourceController(Label& label, Sprite& sprite, int type,
                                                   std::int64_t targetNum) {
    return Bind(*label.Owner(), label, sprite, type, targetNum);
}

void ResourceCtrl::ShowInFull(Label& label, Sprite& sprite, int type, std::int64_t targetNum) {
    // Binding writes the short price, so the full one has to follow it. The colour still follows
    // the inventory.
    BindResourceController(label, sprite, type, targetNum);
    label.SetText(GameUtil::GetPrice(targetNum));
}

void ResourceCtrl::ShowOwnedAndNeeded(SceneObject* parent, int type, std::int64_t targetNum) {
    ResourceCtrl* price = BindResourceController(parent, type, targetNum);
    if (!price) return;
    // From here neither the number nor the colour follows the inventory, until the price is bound
    // or set again.
    price->Listen(false);
    price->label_->SetText(FormatText("{0}/{1}", GameUtil::GetCustomUnit(uiHooks.itemCount(type)),
                                      GameUtil::GetShortPrice(targetNum)));
}

ResourceCtrl* ResourceCtrl::Bind(SceneObject& owner, Label& label, Sprite& sprite, int type,
                                 std::int64_t targetNum) {
    auto* counter = owner.Get<ResourceCtrl>();
    if (!counter) {
        counter = owner.Add<ResourceCtrl>();
        // Taken only when the counter is first added: on a later binding the label may already be
        // red, and red would then become the normal colour.
        counter->normalCol_ = label.GetColor();
    }
    counter->label_ = &label;
    counter->sprite_ = &sprite;
    counter->SetTargetNum(type, targetNum);
    return counter;
}

void ResourceCtrl::SetTargetNum(int type, std::int64_t targetNum) {
    // Must come before type_ changes, because the event's name is built from it; otherwise the
    // listener for the old type would stay registered.
    Listen(false);
    type_ = type;
    targetNum_ = targetNum;
    SetPrice(FormatText("{0} {1}", type, targetNum));
    label_->SetText(GameUtil::GetShortPrice(targetNum));
    sprite_->SetSprite(type < 1 ? "null" : GameUtil::GetItemIconOfId(type));
    Listen(true);
    CheckColor();
}

void ResourceCtrl::SetNormalColor(const Color& color) {
    normalCol_ = color;
    CheckColor();
}

void ResourceCtrl::Listen(bool on) {
    std::string event = FormatText("{0}_{1}", SceneEvent::ON_KNAPSACK_CHANGE, type_);
    if (on) {
        QZMsgDispatcher::RegisterMsg(event, Bind<&ResourceCtrl::CheckColor>(this));
    } else {
        QZMsgDispatcher::RemoveMsg(event, Bind<&ResourceCtrl::CheckColor>(this));
    }
}

void ResourceCtrl::CheckColor() {
    if (uiHooks.itemCount(type_) >= targetNum_) return label_->SetColor(normalCol_);
    // Components of 0.2, 0.2 and 0.3 add up to 0.7, below half of the full 3, so such dark text
    // turns a deeper red than light text.
    const bool isDarkInk = normalCol_.r + normalCol_.g + normalCol_.b < 1.5f;
    label_->SetColor(isDarkInk ? Rgb(0xc00020) : Rgb(0xff0000));
}

}  // namespace lordward
