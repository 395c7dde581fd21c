#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// A tab with an icon and a red dot that can be locked. The panel knows which tab is chosen.
class TabItem : public Component {
  public:
    Ref<Label> tabLab;
    OptionalRef<Label> selectTabLab, lockLab;
    OptionalRef<Sprite> activeIcon, DeactiveIcon, lockIcon;
    Ref<SceneObject> redPoint, selectObj, unSelectObj;
    OptionalRef<SceneObject> lockObj, lockChosenObj;
    FIELDS(Component, tabLab, selectTabLab, lockLab, activeIcon, DeactiveIcon, lockIcon, redPoint, selectObj,
           unSelectObj, lockObj, lockChosenObj)

    // The callback gets the tab's id at every tap.
    void Init(const std::string& tabName, int tabId, SystemDelegate::IntDelegate callback,
              const std::string& iconName, bool isOpen = true);
    // A locked tab looks neither chosen nor unchosen; if it can be chosen all the same, it has a frame then.
    void SetSelect(bool isSelected);
    void SetRed(bool isShown) { redPoint->SetActive(isShown); }
    // The change shows with the next SetSelect.
    void SetOpen(bool isOpen) { isOpen_ = isOpen; }
    bool IsOpen() const { return isOpen_; }
    int TabId() const { return tabId_; }

    void OnStart() override;

  private:
    void OnClick() { callback_(tabId_); }

    SystemDelegate::IntDelegate callback_;
    int tabId_ = 0;
    bool isOpen_ = true;
};

}  // namespace lordward
