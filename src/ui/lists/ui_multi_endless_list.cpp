/*
 * Turns a flat list of entries into rows for an endless list that scrolls line by line. With more
 * than one cell in a row, the list gets a row count and FillRow as its callback, and FillRow hands
 * the owner single cells with flat indices. With one cell in a row the owner's callback goes
 * straight to the list. Init comes first, as it stores the callback and the cell template that
 * later fills use.
 */
#include "ui/lists/ui_multi_endless_list.h"

#include "engine/core/scene_object.h"
#include "engine/ui/grid.h"
#include "engine/ui/scroll_view.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

UIMultiEndlessList::UIMultiEndlessList(UIEndlessList* list, Grid* rowGrid, int rowCount)
    : mEndlessList(list), mMultiEndlessPreGrid(rowGrid), mSubItemCount(rowCount) {
    mMultiEndlessPreGrid->Owner()->SetActive(false);
}

void UIMultiEndlessList::Init(InitItemDelegate onInitItem, int totalCount, SceneObject* preBuildObj) {
    mInitSingleItem = std::move(onInitItem);
    mTotalCount = totalCount;
    bool isHorizontal = mEndlessList->scrollView->movement == Movement::Horizontal;
    if (HasRows()) {
        // The template stays hidden, and so may its copies be, which is why FillRow switches each
        // used cell on.
        mPreItem = preBuildObj;
        mPreItem->SetActive(false);
        mTotalBuildinCount = GetNeedRowCount(mSubItemCount, totalCount);
        // Across the way that the list scrolls.
        mMultiEndlessPreGrid->arrangement = isHorizontal ? Arrangement::Vertical : Arrangement::Horizontal;
        mEndlessList->Init(Bind<&UIMultiEndlessList::FillRow>(this), mTotalBuildinCount,
                           mMultiEndlessPreGrid->Owner());
    } else {
        mEndlessList->Init(mInitSingleItem, totalCount, preBuildObj);
    }
    mIsEndlessListInited = true;
}

// The last row takes the remainder: 12 entries at 5 a row make 3 rows, the last with 2 cells,
// while 10 entries also make 3 rows, the last with none.
void UIMultiEndlessList::FillRow(SceneObject* row, int index) {
    bool isLast = index == mTotalBuildinCount - 1;
    int cells = isLast ? mTotalCount % mSubItemCount : mSubItemCount;
    for (int slot = 0; slot < cells; ++slot) {
        SceneObject* cell = GetCell(row, slot, index);
        cell->SetActive(true);
        mInitSingleItem(cell, GetRealCount(slot, index));
    }
    // A row that comes back from another place may hold more cells than it needs now. The surplus
    // is hidden, not destroyed, so that GetCell can use it again.
    std::vector<SceneObject*> all = row->Children();
    for (std::size_t i = static_cast<std::size_t>(cells); i < all.size(); ++i) all[i]->SetActive(false);
    if (auto* grid = row->Get<Grid>()) grid->Reposition();
}

SceneObject* UIMultiEndlessList::GetCell(SceneObject* row, int slot, int index) {
    auto place = static_cast<std::size_t>(slot);
    if (place < row->Children().size()) return row->Children()[place];
    SceneObject* cell = mPreItem->Copy(row);
    cell->SetName(mPreItem->Name() + std::to_string(index));
    return cell;
}

void UIMultiEndlessList::Refresh(bool isTurnToStartPos) {
    if (!mIsEndlessListInited) return;
    if (isTurnToStartPos && !mEndlessList->IsGrid()) {
        mEndlessList->Reposition(mEndlessList->RealCount());
    } else {
        mEndlessList->UpdateItem();
    }
}

void UIMultiEndlessList::RefreshTotalCount(int newValue) {
    // FillRow reads both counts, so they are set before the list moves and fills its rows.
    mTotalCount = newValue;
    mTotalBuildinCount = HasRows() ? GetNeedRowCount(mSubItemCount, newValue) : newValue;
    mEndlessList->Reposition(mTotalBuildinCount);
}

int UIMultiEndlessList::GetNeedRowCount(int subCount, int totalCount) {
    return subCount == 0 ? 1 : totalCount / subCount + 1;
}

SceneObject* UIMultiEndlessList::gameObject() const { return mEndlessList->Owner(); }

}  // namespace lordward
