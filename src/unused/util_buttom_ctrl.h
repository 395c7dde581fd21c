#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// A button with its label. Click handlers hang on GetBtnObj().
class UtilButtomCtrl : public Component {
  public:
    OptionalRef<Label> btnLab;
    Ref<SceneObject> btnObj;
    FIELDS(Component, btnLab, btnObj)

    // The text of a key; with isValue the key is looked up as it is written, else in lower case.
    void SetBtnLab(const std::string& labKey, bool isValue = false);
    void SetLabColor(const Color& color);
    SceneObject* GetBtnObj() const { return btnObj.Get(); }
};

}  // namespace lordward
