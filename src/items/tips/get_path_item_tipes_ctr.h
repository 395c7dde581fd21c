#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

class GetPathEntity;

namespace lordward {

// A way, with a button that leads there.
class GetPathItemCtr : public Component {
  public:
    Ref<Label> title, desc;
    Ref<SceneObject> button, buttonGray;
    FIELDS(Component, title, desc, button, buttonGray)

    void SetInfo(const GetPathEntity& path);
};

// A short list of ways, only as high as it needs to be.
class GetPathItemTipesCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "GetPathItemTipePanel";

    Ref<Sprite> bg;
    Ref<Label> title;
    Ref<UIEndlessList> endLess;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, bg, title, endLess, closeBtn)

    // Without a title the list has a general one. Unknown ways are left out.
    static GetPathItemTipesCtr* Create(const std::vector<int>& list, const std::string& title = "");

    void OnCreate() override;
    void ShowData() override { endLess->UpdateItem(); }
};

}  // namespace lordward
