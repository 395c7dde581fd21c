// A list of any length in a scroll view. The owner gives a template for the cells and fills each when it is
// shown:
//
//     list->Show(Bind<&MailPanel::FillMail>(this), static_cast<int>(mails.size()));
//     void MailPanel::FillMail(SceneObject* cell, int index) { ... }
//
// Up to buildCount entries it makes a cell for each; of a longer list only buildCount cells live, and cells
// that leave the window come back for other entries. With several cells in a line, lines take the place of
// cells. EndlessList in assets/templates/parts.xml is a ready one.
#pragma once

#include "engine/ui/grid.h"
#include "engine/ui/scroll_view.h"
#include "foundation/system_delegate.h"
#include "ui/lists/ui_wrap_content_ex.h"

namespace lordward {

class UIEndlessList : public Component {
  public:
    using InitItemDelegate = SystemDelegate::InitItemDelegate;

    int itemSize = 100;  // from one line to the next
    int buildCount = 10;
    int cellsInLine = 1;
    int cellSize = 100;  // from one cell of a line to the next
    Ref<ScrollView> scrollView;
    Ref<SceneObject> containerObj;  // holds the cells
    OptionalRef<UIWrapContentEx> moreContainer;
    OptionalRef<Grid> fewContainer;
    OptionalRef<SceneObject> preBuildObj;
    FIELDS(Component, itemSize, buildCount, cellsInLine, cellSize, scrollView, containerObj, moreContainer,
           fewContainer, preBuildObj)

    void Init(InitItemDelegate onInitItem, int realCount, SceneObject* preBuildObj);
    void Init(InitItemDelegate onInitItem, int realCount);

    // Shows entries: fills the cells again where the list stands. The first call makes the cells.
    void Show(InitItemDelegate onInitItem, int realCount);

    // Fills all cells again, from the start of the list.
    void RepositionNow();
    // Sets another number of entries: the list begins at its start, or stays where it is as far as there are
    // still entries.
    void Reposition(int realCount);
    void UpdateCount(int count);
    // Scrolls to an entry, unless it is in the first lines.
    void RepositionNow(int targetPos);

    // Call this when the entries have changed: fills the live cells again.
    void UpdateItem();
    // The same, with the cells in the order of their places in the grid.
    void UpdateItemEx();

    // The number of an item's line.
    int GetItemIndex(const SceneObject* item) const;
    int GetItemIndex(Vector3 localPosition) const;

    void CreateWrapItems();
    virtual SceneObject* CreateItem(int sort);

    bool IsGrid() const { return isGrid_; }

  private:
    int LineCount() const { return (realCount_ + cellsInLine - 1) / cellsInLine; }
    SceneObject* CreateLine();
    void PrepareContainers();
    void BuildWrapped();
    void BuildGrid();
    void LayOutFromStart();
    bool CanKeepItems() const;
    bool CanKeepGrid() const;
    void KeepGrid();
    void RebuildWhereItStands();
    float WindowStart() const;
    void SetIndexRange();
    void FillWrapped(SceneObject* item, int place, int realIndex);
    void FillItem(SceneObject* item, int index);
    void FillCell(SceneObject* cell, int index);
    void FillLine(const SceneObject* line, int index);
    void MoveWindow(float way);
    float WayToShow(int index) const;

    InitItemDelegate onInitItemImpl_;
    int realCount_ = 0;
    bool isGrid_ = false;
    bool isHorizontal_ = false;
};

}  // namespace lordward
