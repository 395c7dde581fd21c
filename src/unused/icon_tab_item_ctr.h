/*
 * Declares a tab that reports clicks and leaves the choice to its owner. The owner sets the
 * callbacks after Create, receives the clicked tab, and calls SetSelect on it and on the tab
 * chosen before.
 */
#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// A tab with an icon, a title and a red dot.
class IconTabItemCtr : public Component {
  public:
    using SelectItemDel = Callback<void(IconTabItemCtr*)>;
    using IsCanSelectDel = Callback<bool(int)>;

    Ref<SceneObject> selectObj, unSelectObj;
    Ref<Sprite> sIcon, uIcon;
    Ref<Label> itemTitle;
    // May be left unset in a template, so test it before use.
    OptionalRef<Label> itemTitle2;
    FIELDS(Component, selectObj, unSelectObj, sIcon, uIcon, itemTitle, itemTitle2)

    // A copy of a template tab.
    static IconTabItemCtr* Create(SceneObject* preItem, SceneObject* parent, int id, const std::string& title,
                                  const std::string& iconName, bool isTip);

    void Refresh(int id, const std::string& title, const std::string& iconName, bool isTip);
    void SetTip(bool isTip);
    void SetSelect(bool isSelect);
    void SetSelectDel(SelectItemDel onSelect) { selectItemDel_ = std::move(onSelect); }
    void SetCanSelDel(IsCanSelectDel mayBeSelected) { isCanSelectDel_ = std::move(mayBeSelected); }
    int GetTabId() const { return tabId_; }

    void OnCreate() override;

  private:
    void OnClick();

    // Clicks are ignored until this is set.
    SelectItemDel selectItemDel_;
    // Receives the tab's id; when unset, no click is refused.
    IsCanSelectDel isCanSelectDel_;
    int tabId_ = 0;
};

}  // namespace lordward
