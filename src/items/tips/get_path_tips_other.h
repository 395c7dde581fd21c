#pragma once

#include <string>
#include <vector>

#include "items/tips/get_path_item.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// A window with the ways to something. One such window is open at a time.
class GetPathTipsOther : public UIComponent {
  public:
    static constexpr const char* PATH = "GetPathTpisOtherPanel";

    Ref<Label> title;
    Ref<UIEndlessList> endLess;
    Ref<SceneObject> close, maskBg;
    FIELDS(UIComponent, title, endLess, close, maskBg)

    // Unknown ways are left out.
    static GetPathTipsOther* Create(const std::string& title, const std::vector<int>& getPath);

    void OnCreate() override;
    // Shows again which ways are open, and how often they can still be used.
    void ShowData() override { endLess->UpdateItem(); }

  protected:
    // Opens a window in place of the one that is open.
    template <class Window>
    static Window* Open(const char* name) {
        if (lastPanel_ && !lastPanel_->IsClosed()) lastPanel_->CloseImmediately();
        auto* window = UIComponent::Create<Window>(name);
        lastPanel_ = window;
        return window;
    }
    void ShowPaths(const std::vector<int>& ids, GetPathItem::Wanted wanted);

  private:
    static inline Ref<GetPathTipsOther> lastPanel_;
};

}  // namespace lordward
