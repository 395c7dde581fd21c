#include "items/smithy/smithy_prop_item.h"

#include "base_entity.pb.h"
#include "ui/display/game_util.h"

namespace lordward {

REGISTER_COMPONENT(SmithyPropItem);

void SmithyPropItem::Init(const Step& step, int decimals) {
    const auto text = [&](float value) {
        return GameUtil::GetAttributeValue(step.attribute, value, decimals);
    };
    const float gain = step.isLast ? 0 : step.next - step.now;
    propTxt->SetText(step.name.empty() ? GameUtil::GetAttributeText(step.attribute) : step.name);
    preProp->SetText(text(step.now));
    arrow->Owner()->SetActive(!step.isLast);
    afterProp->SetText(step.isLast ? "" : text(step.next));
    disProp->SetText(gain > 0 ? "+" + text(gain) : "");
    if (icon) icon->SetSprite(GameUtil::GetAttributeImgName(step.attribute));
}

void SmithyPropItem::Init(const BaseEntity_AddBattleProp* now, const BaseEntity_AddBattleProp* next,
                          bool isLast, int decimals) {
    Init({now ? now->Attr() : next->Attr(), now ? now->Value() : 0, next ? next->Value() : 0, isLast, ""},
         decimals);
}

void SmithyPropItem::Show(const std::string& name, const std::string& now, const std::string& next) {
    propTxt->SetText(name);
    preProp->SetText(now);
    afterProp->SetText(next);
    arrow->Owner()->SetActive(!next.empty());
    disProp->SetText("");
}

void ShowSteps(const std::vector<Ref<SmithyPropItem>>& lines,
               const std::vector<SmithyPropItem::Step>& steps) {
    for (std::size_t i = 0; i < lines.size(); ++i) {
        lines[i]->Owner()->SetActive(i < steps.size());
        if (i < steps.size()) lines[i]->Init(steps[i]);
    }
}

}  // namespace lordward
