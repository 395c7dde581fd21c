/*
 * Gathers stateless helpers that change the transform, sprite, depth or children of scene objects,
 * and that measure lists. The two list functions for a general object look for a WrapContainer
 * first and for a Grid second, so the row count and the row size describe the same component.
 * Nothing is kept between calls.
 */
#include "ui/toolkit/wix_utility.h"

#include "config/language_manager.h"
#include "engine/stage/box_collider.h"
#include "engine/ui/widgets.h"
#include "engine/ui/wrap_container.h"
#include "foundation/qz_utility.h"

namespace lordward {

void WixUtility::SetParent(Target target, Target parent) {
    target->SetParent(parent);
    target->SetLocalEuler({0, 0, 0});
}

void WixUtility::SetParentToIdentity(SceneObject* item, SceneObject* parent) {
    if (!item || !parent) return;
    item->SetParent(parent);
    ResetObj(item);
}

void WixUtility::ResetObj(Target object) {
    object->SetLocalPosition({0, 0, 0});
    object->SetLocalEuler({0, 0, 0});
    object->SetLocalScale({1, 1, 1});
}

Sprite* WixUtility::SetAtlas(const std::string& atlas, Target parent, const std::string& spriteName,
                             bool isMakePerfect) {
    auto* sprite = parent->Get<Sprite>();
    sprite->SetSprite(atlas, spriteName);
    // The size is taken after the new sprite is set, since it depends on the picture.
    if (isMakePerfect) sprite->TakeNaturalSize();
    return sprite;
}

void WixUtility::RefreshSprite(Sprite* sprite) {
    if (!sprite) return;
    std::string variant = sprite->SpriteName() + LanguageManager::GetInstance().GetLanguageSuffix();
    if (sprite->HasSprite(variant)) sprite->SetSprite(variant);
}

std::string WixUtility::GetTextWithColor(const Color& color, std::string_view text) {
    // Only the first six hex digits go into the tag; whatever ColorToHex gives after them is
    // dropped.
    return "[" + QZUtility::ColorToHex(color).substr(0, 6) + "]" + std::string(text) + "[-]";
}

void WixUtility::RemoveBoxCollider(Target target) {
    for (BoxCollider* collider : target->GetAllBelow<BoxCollider>()) collider->Owner()->Remove(collider);
}

int WixUtility::GetGridRowCount(const Grid& grid) {
    int count = static_cast<int>(grid.Owner()->Children().size());
    // A last line that is only partly filled counts as a row: 7 children at 3 a line give (7 + 2)
    // / 3 = 3. A maxPerLine below 1 means no limit, and then each child counts as one.
    return grid.maxPerLine < 1 ? count : (count + grid.maxPerLine - 1) / grid.maxPerLine;
}

int WixUtility::GetWrapContentRowCount(const WrapContainer& list) {
    // Both ends belong to the list, so indices from -4 to 0 make 5 rows.
    return list.maxIndex - list.minIndex + 1;
}

int WixUtility::GetListRowCount(Target container) {
    if (const auto* list = container->Get<WrapContainer>()) return GetWrapContentRowCount(*list);
    const auto* grid = container->Get<Grid>();
    return grid ? GetGridRowCount(*grid) : 0;
}

float WixUtility::GetItemSize(Target container) {
    // Must ask in the same order as GetListRowCount, or an object with both components would mix
    // the size of one with the count of the other.
    if (const auto* list = container->Get<WrapContainer>()) return static_cast<float>(list->itemSize);
    const auto* grid = container->Get<Grid>();
    if (!grid) return 0;
    return grid->arrangement == Arrangement::Horizontal ? grid->cellWidth : grid->cellHeight;
}

void WixUtility::AdjustPanelDepth(SceneObject* object, int adjustment, bool isExceptSelf) {
    if (!object) return;
    for (Panel* panel : object->GetAllBelow<Panel>(true)) {
        if (isExceptSelf && panel->Owner() == object) continue;
        // The shift is relative, so the order among the moved panels stays: depths 3 and 5 moved
        // by 10 become 13 and 15.
        panel->SetDepth(panel->Depth() + adjustment);
    }
}

void WixUtility::ClearChildren(Target parent, int count) {
    if (count < 0) return;
    // The count is read again in each round, so the loop relies on DestroyNow taking the child off
    // the list at once. Working from the back leaves the first children and their order alone.
    while (parent->Children().size() > static_cast<std::size_t>(count))
        parent->Children().back()->DestroyNow();
}

}  // namespace lordward
