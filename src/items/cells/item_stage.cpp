#include "items/cells/item_stage.h"

#include "items/knapsack_manager.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(ItemStage);

void ItemStage::Show(int itemId) {
    const int quality = GameUtil::GetItemQuality(itemId);
    iconSp->SetSprite(GameUtil::GetItemIconOfId(itemId));
    ground->SetGradient(GameUtil::GetGradienTopColor(quality), GameUtil::GetGradienBottomColor(quality));
    if (debrisObj) debrisObj->SetActive(GameUtil::IsDebris(KnapsackManager::Instance().GetItem_tab(itemId)));
}

void ItemStage::Grow(float height) {
    constexpr float iconScale = 1.25f;
    auto* window = Owner()->Get<Panel>();
    ground->SetHeight(ground->Height() + height);
    window->SetClipRegion({0, height / 2}, {ground->Width(), ground->Height()});
    for (SceneObject* object : {ground->Owner(), rays.Get()}) object->SetLocalPosition({0, height / 2, 0});
    iconSp->SetSize(iconSp->Size() * iconScale);
    iconSp->Owner()->SetLocalPosition({0, height / 4, 0});
    if (debrisObj) debrisObj->SetLocalPosition(debrisObj->LocalPosition() + Vector3(0, height, 0));
}

}  // namespace lordward
