/*
 * Spreads the work on battle resources over frames through three queues: loading originals,
 * copying them into the pool and destroying surplus objects. Loading and copying both go through
 * one cache, so an original is searched for once and then shared. Once ServePools has run, the
 * entity pool also gets its new objects and ends its old ones through this code. Clearing empties
 * the queues first, then the cache, and then destroys the originals kept below the hidden handler.
 */
#include "battle/resources/pve_resources.h"

#include <deque>
#include <unordered_map>

#include "engine/core/scene_object.h"
#include "engine/stage/scene_models.h"
#include "engine/templates/templates.h"
#include "foundation/clock_timer.h"
#include "ui/pools/entity_mgr.h"
#include "ui/resources/resource_manager.h"

namespace lordward {
namespace {

// Lasts over scene changes, hidden, with the originals of models below it.
SceneObject* Handler() {
    static Ref<SceneObject> handler;
    if (!handler) {
        handler = SceneObject::Create("__ResourceHandler");
        handler->SurviveSceneLoads();
        handler->SetActive(false);
    }
    return handler.Get();
}

// Things to do one by one, a frame each.
template <class Item>
class FrameQueue {
  public:
    explicit FrameQueue(void (*handle)(const Item&)) : handle_(handle) {}

    void Push(Item item) {
        items_.push_back(std::move(item));
        // The exchange yields the old state, so only a push onto a stopped queue adds the timer.
        // Later pushes just join the end; a second timer would handle two items in a frame.
        if (!std::exchange(isRunning_, true))
            FrameTimer::Add(Handler(), Bind<&FrameQueue::Step>(this), 1, -1);
    }
    void Clear() {
        items_.clear();
        Stop();
    }

  private:
    void Step() {
        // The timer stops one frame after the last item: two items take two steps, and the third
        // finds nothing and stops.
        if (items_.empty()) return Stop();
        // The item is taken out before it is handled, so the handler may push to this queue or
        // clear it without losing what it works on.
        Item item = std::move(items_.front());
        items_.pop_front();
        handle_(item);
    }
    void Stop() {
        isRunning_ = false;
        FrameTimer::Remove(Handler(), Bind<&FrameQueue::Step>(this));
    }

    void (*handle_)(const Item&);
    std::deque<Item> items_;
    bool isRunning_ = false;
};

// Resources without an object are kept as none, and not looked for again.
std::unordered_map<std::string, Ref<SceneObject>>& Cache() {
    static std::unordered_map<std::string, Ref<SceneObject>> cache;
    return cache;
}

SceneObject* Find(const std::string& path) {
    // Without a slash, rfind gives npos, and adding 1 wraps to 0, so the whole path is the name.
    // "Effect/fire/hit" is looked up among the templates as "hit", and made as a model only if no
    // template has that name.
    const std::string name = path.substr(path.rfind('/') + 1);
    if (Templates::Has(name)) return Templates::Find(name);
    const bool isFigure = path.starts_with("ModelPrefabs/") || path.starts_with("Effect/");
    return isFigure ? MakeModel(path, Handler()) : nullptr;
}

// A new one, active and named after its resource.
SceneObject* Make(const std::string& path) {
    SceneObject* original = PveResources::Load(path);
    if (!original) return nullptr;
    SceneObject* object = original->Copy();
    // The full path is the name because the pool files objects under it: EffectLifeTime returns an
    // effect by its object's name.
    object->SetName(path);
    object->SetActive(true);
    return object;
}

FrameQueue<std::string>& Loads() {
    static FrameQueue<std::string> queue([](const std::string& path) { PveResources::Load(path); });
    return queue;
}

FrameQueue<std::string>& Copies() {
    static FrameQueue<std::string> queue(
        [](const std::string& path) { EntityMgr::ReclaimObject(path, Make(path)); });
    return queue;
}

FrameQueue<Ref<SceneObject>>& Surplus() {
    static FrameQueue<Ref<SceneObject>> queue([](const Ref<SceneObject>& object) {
        // The object may have gone while it waited its turn; then there is nothing left to
        // destroy.
        if (object) object->DestroyNow();
    });
    return queue;
}

}  // namespace

void PveResources::Push(const std::string& path) {
    if (!path.empty()) Loads().Push(path);
}

// Also true for a resource that was looked for and not found: it tells that the search is over,
// not that there is an object.
bool PveResources::Contains(const std::string& path) { return Cache().contains(path); }

SceneObject* PveResources::Load(const std::string& path) {
    auto [entry, isNew] = Cache().try_emplace(path);
    if (isNew) entry->second = Find(path);
    return entry->second.Get();
}

void PveResources::AsyncInstantiate(const std::string& path, int count) {
    // Each copy is an entry of its own, so three copies take three frames; a count of zero or less
    // adds nothing.
    for (; count > 0; --count) Copies().Push(path);
}

void PveResources::AsyncOnDestroy(SceneObject* object) { Surplus().Push(object); }

void PveResources::AssetClear() {
    Loads().Clear();
    Copies().Clear();
    Surplus().Clear();
    Cache().clear();
    Handler()->DestroyChildren();
}

void PveResources::ServePools() {
    EntityMgr::loadObject = &Make;
    EntityMgr::destroyInTurn = &AsyncOnDestroy;
}

}  // namespace lordward
