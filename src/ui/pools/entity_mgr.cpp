/*
 * Hands out scene objects by resource path and loads a new one only when no returned one is still
 * alive. Each path has a queue in one static map: ReclaimObject puts inactive objects at its back,
 * and LoadEntity takes from its front. The queues hold Refs, so an object that ended with its
 * scene turns empty and is dropped when its turn comes.
 */
#include "ui/pools/entity_mgr.h"

#include <algorithm>
#include <deque>
#include <unordered_map>

#include "engine/core/log.h"
#include "engine/core/scene_object.h"
#include "engine/stage/drawable.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

namespace {

constexpr std::size_t mostOfOnePath = 20;

using Pool = std::deque<Ref<SceneObject>>;

std::unordered_map<std::string, Pool>& Pools() {
    static std::unordered_map<std::string, Pool> pools;
    return pools;
}

// The object that has waited longest. Objects in the pool may have ended with their scene.
SceneObject* TakeFromPool(const std::string& path) {
    Pool& pool = Pools()[path];
    while (!pool.empty()) {
        Ref<SceneObject> object = pool.front();
        pool.pop_front();
        if (object) return object.Get();
    }
    return nullptr;
}

class EndLater : public Component {
  public:
    void End() { Owner()->Destroy(); }
};

}  // namespace

SceneObject* EntityMgr::LoadObj(const std::string& path) {
    if (loadObject) return loadObject(path);
    return ResourceManager::Instance().Create(path.substr(path.rfind('/') + 1));
}

SceneObject* EntityMgr::LoadEntity(const std::string& path, const Builder& builder) {
    // The builder runs for newly loaded objects only; a pooled one comes back as it was left, but
    // active.
    if (SceneObject* object = TakeFromPool(path)) {
        object->SetActive(true);
        return object;
    }
    SceneObject* object = LoadObj(path);
    if (!object) {
        Log::Error("加载模型" + path + "失败");
    } else if (builder) {
        builder(object);
    }
    return object;
}

SceneObject* EntityMgr::LoadEffect(const std::string& path, SceneObject* parent, int queue, bool isShow) {
    SceneObject* object = LoadEntity(path);
    if (!object) return nullptr;
    // The number rises before it is assigned: with queue 10, three drawables get 11, 12 and 13.
    for (Drawable* drawable : object->GetAllBelow<Drawable>(true)) drawable->queue = ++queue;
    object->SetParent(parent);
    object->SetLocalPosition({0, 0, 0});
    object->SetActive(isShow);
    return object;
}

void EntityMgr::ReclaimObject(const std::string& path, SceneObject* object, int id) {
    if (!object) return;
    object->SetActive(false);
    Pool& pool = Pools()[path];
    // An object listed twice could be given to two users at once. The check stands before the
    // limit, or a second return to a full pool would destroy an object that is still listed.
    if (std::find(pool.begin(), pool.end(), object) != pool.end()) return;
    // With id 0 the 21st object is destroyed; any other id passes the limit.
    if (id == 0 && pool.size() >= mostOfOnePath) {
        destroyInTurn ? destroyInTurn(object) : object->Destroy();
        return;
    }
    pool.push_back(object);
}

void EntityMgr::ClearCacheEntities() {
    // The map is emptied before the objects end, so one handed back during the loop can't change
    // the map being walked.
    for (auto& [path, pool] : std::exchange(Pools(), {})) {
        for (auto& object : pool) {
            if (object) object->DestroyNow();
        }
    }
}

void EntityMgr::DestroyEntity(SceneObject* object, float seconds) {
    if (!object) return;
    auto* end = object->Add<EndLater>();
    end->CallLater(Bind<&EndLater::End>(end), seconds);
}

}  // namespace lordward
