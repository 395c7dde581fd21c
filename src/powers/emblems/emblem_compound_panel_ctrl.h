#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "powers/emblems/emblem_box.h"
#include "ui/controls/tab_strip.h"
#include "ui/items/item_cell.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// The lord's emblems: several are made into a better one, and one kind is changed into another.
class EmblemCompoundPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "EmblemCompoundPanel";
    enum TabType { Synthesis = 0, Change = 1 };
    enum PageType { Leader = 0, Tower = 1, Fight = 2 };

    Ref<SceneObject> closeBtn;
    Ref<TabStrip> tabs, pages;
    Ref<Grid> emblemGird;
    Ref<ItemCell> item;
    // One box for each tab.
    std::vector<Ref<EmblemBox>> boxes;
    FIELDS(UIComponent, closeBtn, tabs, pages, emblemGird, item, boxes)

    // The callback runs whenever the emblems may have changed.
    static void Create(SystemDelegate::VoidDelegate callBack, TabType tab = Synthesis,
                       PageType page = Leader);

    void OnCreate() override;

  private:
    bool IsSynthesis() const { return tabs->Chosen() == Synthesis; }
    void OnTab();
    void ShowData() override;
    void SetRed();
    // The reason why an emblem can't be chosen, or none.
    const char* Obstacle(const EmblemEntity& emblem) const;
    void OnSelected(SceneObject* cell);

    SystemDelegate::VoidDelegate callBack_;
    int emblemId_ = 0;
};

}  // namespace lordward
