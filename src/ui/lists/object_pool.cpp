/*
 * Hands out cells again and makes a copy only when no free one is left. A cell moves between a
 * queue of free cells and a list of those in use: it is taken from the queue's front and comes
 * back at its end, so the one that has been free longest goes first. GetItem resets the cell's
 * look last, so the caller must fill it afterwards.
 */
#include "ui/lists/object_pool.h"

#include <algorithm>

#include "ui/lists/fresh_cell.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

std::unique_ptr<ObjectPool> ObjectPool::Create(const std::string& prefabPath) {
    if (prefabPath.empty()) return nullptr;
    auto pool = std::make_unique<ObjectPool>();
    pool->prefabPath_ = prefabPath;
    return pool;
}

std::unique_ptr<ObjectPool> ObjectPool::Create(SceneObject* prefabGo) {
    if (!prefabGo) return nullptr;
    auto pool = std::make_unique<ObjectPool>();
    pool->prefabGo_ = prefabGo;
    return pool;
}

SceneObject* ObjectPool::MakeItem() const {
    const SceneObject* original =
        prefabPath_.empty() ? prefabGo_.Get() : ResourceManager::Instance().Load(prefabPath_);
    return original ? const_cast<SceneObject*>(original)->Copy() : nullptr;
}

SceneObject* ObjectPool::GetItem(Target parent, bool isActive) {
    SceneObject* item = nullptr;
    // A cell destroyed while it was free gives null here and is dropped.
    while (!item && !itemFreezeQue_.empty()) {
        item = itemFreezeQue_.front().Get();
        itemFreezeQue_.pop_front();
    }
    if (!item) item = MakeItem();
    if (!item) return nullptr;
    itemActiveList_.emplace_back(item);
    item->SetParent(parent);
    // A grid shows its cells in the order of the tree.
    item->SetSiblingIndex(static_cast<int>(item->Parent()->Children().size()));
    // These values count from the parent, so they are set after it.
    item->SetLocalPosition({0, 0, 0});
    item->SetLocalEuler({0, 0, 0});
    item->SetLocalScale({1, 1, 1});
    item->SetActive(isActive);
    StartFresh(item);
    return item;
}

void ObjectPool::RecycleItems(SceneObject* parent) {
    // The list is emptied before the loop starts.
    for (const auto& item : std::exchange(itemActiveList_, {})) {
        if (!item) continue;
        itemFreezeQue_.push_back(item);
        item->SetActive(false);
        if (parent) item->SetParent(parent);
    }
}

void ObjectPool::RecycleItem(SceneObject* item) {
    auto found = std::find(itemActiveList_.begin(), itemActiveList_.end(), item);
    // A cell that is already free isn't found, so it can't be queued twice.
    if (!item || found == itemActiveList_.end()) return;
    itemFreezeQue_.push_back(*found);
    itemActiveList_.erase(found);
    item->SetActive(false);
}

}  // namespace lordward
