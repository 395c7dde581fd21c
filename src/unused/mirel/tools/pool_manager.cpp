/*
 * Keeps returned objects in one list per exact type. Recycle clears an object and puts it at the
 * end, Take hands out from there, and OnFrame lets Collect delete what has waited too long.
 */
#include "unused/mirel/tools/pool_manager.h"

#include <algorithm>

#include "engine/core/scene_object.h"
#include "engine/core/time.h"

namespace lordward::Mirel::Tools {
namespace {

Ref<PoolManager> instance;

// For a polymorphic object typeid gives the type it was made as, the key under which Take looks
// for T.
std::type_index TypeOf(const IBaseSoluble& object) { return typeid(object); }

}  // namespace

PoolManager* PoolManager::Instance() { return instance.Get(); }

void PoolManager::OnCreate() {
    // The older manager drops its objects without ClearData or DeleteData.
    if (instance) instance->ClearAll();
    instance = this;
}

void PoolManager::OnStart() {
    if (dontDestroyOnLoad) Owner()->SurviveSceneLoads();
    // The schedule runs on real time, while the age of an object counts in game time.
    nextCollection_ = Time::Real() + collectFrequncyInMilliseconds / 1000.0;
}

void PoolManager::OnFrame() {
    if (Time::Real() < nextCollection_) return;
    nextCollection_ = Time::Real() + collectFrequncyInMilliseconds / 1000.0;
    Collect();
}

void PoolManager::Recycle(std::shared_ptr<IBaseSoluble> object) {
    auto& pool = pools_[TypeOf(*object)];
    // Compared by pointer; a second return would otherwise hand one object to two users.
    if (std::ranges::find(pool, object, &PooledObj::object) != pool.end()) return;
    object->ClearData();
    pool.push_back({std::move(object), Time::Game()});
}

std::shared_ptr<IBaseSoluble> PoolManager::Take(std::type_index type) {
    auto found = pools_.find(type);
    if (found == pools_.end() || found->second.empty()) return nullptr;
    auto object = std::move(found->second.back().object);
    found->second.pop_back();
    return object;
}

void PoolManager::Clear(std::type_index type, bool isDoClearFunc) {
    auto found = pools_.find(type);
    if (found == pools_.end()) return;
    // Taken out of the map first, so ClearData can use the pools without disturbing the loop.
    auto pool = std::move(found->second);
    pools_.erase(found);
    for (const PooledObj& pooled : pool) {
        if (isDoClearFunc) pooled.object->ClearData();
    }
}

void PoolManager::Remove(const std::shared_ptr<IBaseSoluble>& object, bool isDoClearFunc) {
    auto found = pools_.find(TypeOf(*object));
    if (found == pools_.end()) return;
    auto& pool = found->second;
    auto pooled = std::ranges::find(pool, object, &PooledObj::object);
    if (pooled == pool.end()) return;
    pool.erase(pooled);
    if (pool.empty()) pools_.erase(found);
    if (isDoClearFunc) object->ClearData();
}

void PoolManager::Collect() {
    for (auto& [type, pool] : pools_) {
        std::erase_if(pool, [&](const PooledObj& pooled) {
            // With a limit of 60, an object returned at 10 goes in the first collection from 70
            // on.
            if (Time::Game() - pooled.useTime < collectCheckInSeconds) return false;
            pooled.object->DeleteData();
            return true;
        });
    }
}

}  // namespace lordward::Mirel::Tools
