#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "ui/display/attribute_sum.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A list of attributes and their values.
class AttributeCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "AttributePanel";

    Ref<Label> titleLab, confirmBtnLab;
    Ref<SceneObject> closeBtn, confirmBtn, attributeItem, noneObj;
    Ref<Grid> attrGrid;
    FIELDS(UIComponent, titleLab, confirmBtnLab, closeBtn, confirmBtn, attributeItem, noneObj, attrGrid)

    // Kinds of attributes with their values, and the decimals to show.
    static AttributeCtrl* Create(const std::string& title, const AttributeSum& attributes, int decimals);

    void Init(const std::string& title, const AttributeSum& attributes, int decimals);

    void OnStart() override;
};

}  // namespace lordward
