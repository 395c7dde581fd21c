// An endless list with several cells in a row, side by side. A row is a copy of a grid; the owner fills cell
// by cell:
//
//     heroes_ = std::make_unique<UIMultiEndlessList>(list.Get(), rowGrid.Get(), 5);
//     heroes_->Init(Bind<&HeroListPanel::FillHero>(this), heroCount, heroCell.Get());
#pragma once

#include "engine/core/object.h"
#include "foundation/system_delegate.h"

namespace lordward {

class Grid;
class UIEndlessList;

class UIMultiEndlessList : public Object {
  public:
    using InitItemDelegate = SystemDelegate::InitItemDelegate;

    UIMultiEndlessList(UIEndlessList* list, Grid* rowGrid, int rowCount);

    void Init(InitItemDelegate onInitItem, int totalCount, SceneObject* preBuildObj);
    // The entries have changed; to the start of the list if asked for.
    void Refresh(bool isTurnToStartPos);
    // Another number of entries, from the start.
    void RefreshTotalCount(int newValue);

    // The rows that entries fill, and one more for the rest, which may be empty.
    static int GetNeedRowCount(int subCount, int totalCount);
    int GetRealCount(int buildinIndex, int row) const { return buildinIndex + row * mSubItemCount; }

    UIEndlessList* endlessList() const { return mEndlessList.Get(); }
    Grid* subItemGrid() const { return mMultiEndlessPreGrid.Get(); }
    SceneObject* gameObject() const;
    bool isInited() const { return mIsEndlessListInited; }

  private:
    bool HasRows() const { return mSubItemCount > 1; }
    void FillRow(SceneObject* row, int index);
    SceneObject* GetCell(SceneObject* row, int slot, int index);

    Ref<UIEndlessList> mEndlessList;
    Ref<Grid> mMultiEndlessPreGrid;
    int mSubItemCount;
    int mTotalBuildinCount = 0;
    int mTotalCount = 0;
    InitItemDelegate mInitSingleItem;
    Ref<SceneObject> mPreItem;
    bool mIsEndlessListInited = false;
};

}  // namespace lordward
