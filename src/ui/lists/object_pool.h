// The cells of a list that is filled anew again and again. A panel has one pool for each kind of cell:
//
//     pool_ = ObjectPool::Create(cell.Get());    // when it opens
//     ...
//     pool_->RecycleItems();                     // at each refresh
//     for (const Mail& mail : mails) Fill(pool_->GetItem(grid), mail);
//     grid->Reposition();
//
// A reused cell starts fresh (see StartFresh). Cells end with the panel that they lie in.
#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "engine/ui/target.h"

namespace lordward {

class ObjectPool {
  public:
    // Makes copies of a template by its name, or of an object. None when that is missing.
    static std::unique_ptr<ObjectPool> Create(const std::string& prefabPath);
    static std::unique_ptr<ObjectPool> Create(SceneObject* prefabGo);

    // The cell that has been free for the longest time, or a new one. None when the template is missing.
    SceneObject* GetItem(Target parent, bool isActive = true);
    // Frees all cells, and moves them to a parent if there is one.
    void RecycleItems(SceneObject* parent = nullptr);
    // Frees a cell; does nothing for an object that isn't in use.
    void RecycleItem(SceneObject* item);
    int ActiveCount() const { return static_cast<int>(itemActiveList_.size()); }

  private:
    SceneObject* MakeItem() const;

    std::string prefabPath_;
    Ref<SceneObject> prefabGo_;
    std::deque<Ref<SceneObject>> itemFreezeQue_;
    std::vector<Ref<SceneObject>> itemActiveList_;
};

}  // namespace lordward
