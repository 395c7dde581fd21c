/*
 * Fills one grid with titles and lines from two pools of reusable objects; Clear comes first, then
 * AddTitle and Add in reading order, and LayOut last.
 */
#include "items/cells/attribute_lines.h"

namespace lordward {

REGISTER_COMPONENT(AttributeLines);

namespace {

SceneObject* Next(std::unique_ptr<ObjectPool>& pool, SceneObject* cell, Grid* grid) {
    if (!pool) pool = ObjectPool::Create(cell);
    SceneObject* object = pool->GetItem(grid);
    // A reused object keeps its old place among the children. Moved to the last index, 4 of 5
    // children, it follows what was added before it.
    object->SetSiblingIndex(static_cast<int>(grid->Owner()->Children().size()) - 1);
    return object;
}

}  // namespace

void AttributeLines::Clear() {
    if (titles_) titles_->RecycleItems();
    if (lines_) lines_->RecycleItems();
}

void AttributeLines::AddTitle(const std::string& title) {
    Next(titles_, titleLine.Get(), grid.Get())->Get<PropertyCtr>()->SetData(title, "");
}

PropertyCtr& AttributeLines::Add(bool isActive) {
    auto* row = Next(lines_, line.Get(), grid.Get())->Get<PropertyCtr>();
    row->propertyNameLab->SetColor(isActive ? Rgb(0xf4f1e6) : Rgb(0x88c7ff));
    row->propertyValueLab->SetColor(isActive ? Rgb(0xffd98a) : Rgb(0x88c7ff));
    // A reused line may still hold this text from its last use.
    row->intensifyValueLab->SetText("");
    return *row;
}

void AttributeLines::LayOut() {
    grid->Reposition();
    scrollView->RestrictWithinBounds(true);
}

}  // namespace lordward
