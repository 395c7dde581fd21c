/*
 * Fills a line that shows a value before and after a step, from an attribute's numbers or from
 * ready texts. Both ways end in EndHere, which hides the arrow and the second value when no step
 * follows.
 */
#include "items/smithy/smithy_prop_item.h"

#include "base_entity.pb.h"
#include "ui/display/game_util.h"
#include "ui/lists/cells.h"

namespace lordward {

REGISTER_COMPONENT(SmithyPropItem);

void SmithyPropItem::Init(const Step& step) {
    SetInfo(step.attribute, step.now, step.next, step.decimals);
    // Comes after SetInfo, so that the given name replaces the attribute's own.
    if (!step.name.empty()) attrType->SetText(step.name);
    if (icon) icon->SetSprite("attribute_" + std::to_string(step.attribute));
    EndHere(step.isLast);
}

void SmithyPropItem::Init(const BaseEntity_AddBattleProp* now, const BaseEntity_AddBattleProp* next,
                          bool isLast) {
    // At least one of the two must be given, as the attribute is read from it. With next alone, at
    // 5, the line goes from 0 to 5.
    Init({now ? now->Attr() : next->Attr(), now ? now->Value() : 0, next ? next->Value() : 0, isLast});
}

void SmithyPropItem::Show(const std::string& name, const std::string& now, const std::string& next,
                          const std::string& add) {
    attrType->SetText(name);
    attrValue->SetText(now);
    nextAttrValue->SetText(next);
    if (addValue) addValue->SetText(add);
    // An empty next text marks the last step.
    EndHere(next.empty());
}

// Must run after the texts are set, because it empties them again.
void SmithyPropItem::EndHere(bool isLast) {
    if (arrow) arrow->Owner()->SetActive(!isLast);
    if (!isLast) return;
    nextAttrValue->SetText("");
    if (addValue) addValue->SetText("");
}

void ShowSteps(const Ref<Grid>& grid, const Ref<SmithyPropItem>& line,
               const std::vector<SmithyPropItem::Step>& steps) {
    FillCells(grid, line, steps,
              [](SmithyPropItem& item, const SmithyPropItem::Step& step) { item.Init(step); });
}

}  // namespace lordward
