/*
 * Holds the scene roots, the current scene's name and a queue of loads. Load only queues; RunLoads
 * later ends the old roots, sets the name and calls the builder.
 */
#include "engine/core/scenes.h"

#include <deque>

#include "engine/core/guard.h"
#include "engine/core/scene_roots.h"

namespace lordward {
namespace {

std::string& CurrentName() {
    static std::string name;
    return name;
}

std::function<void(const std::string&)>& Builder() {
    static std::function<void(const std::string&)> builder;
    return builder;
}

std::deque<std::shared_ptr<SceneLoad>>& Queue() {
    static std::deque<std::shared_ptr<SceneLoad>> queue;
    return queue;
}

SceneObject* FindActive(const std::vector<SceneObject*>& objects, std::string_view path) {
    auto slash = path.find('/');
    for (SceneObject* object : objects) {
        if (!object->IsActive()) continue;
        if (object->Name() == path.substr(0, slash)) {
            // Child also finds hidden objects, so the result is checked once more. If it fails,
            // the search goes on deeper.
            SceneObject* found = slash == path.npos ? object : object->Child(path.substr(slash + 1));
            if (found && found->IsActive()) return found;
        }
        if (SceneObject* found = FindActive(object->Children(), path)) return found;
    }
    return nullptr;
}

}  // namespace

std::vector<SceneObject*>& SceneRoots() {
    static std::vector<SceneObject*> roots;
    return roots;
}

const std::string& Scenes::Current() { return CurrentName(); }

std::shared_ptr<const SceneLoad> Scenes::Load(const std::string& name) {
    auto load = std::make_shared<SceneLoad>();
    load->name_ = name;
    Queue().push_back(load);
    return load;
}

void Scenes::SetBuilder(std::function<void(const std::string&)> builder) { Builder() = std::move(builder); }

const std::vector<SceneObject*>& Scenes::Roots() { return SceneRoots(); }

SceneObject* Scenes::Find(std::string_view path) { return FindActive(SceneRoots(), path); }

void Scenes::RunLoads() {
    if (Queue().empty()) return;
    auto load = Queue().front();
    // Only the front load counts down. Starting from 2, two calls return here and the third loads.
    if (load->framesToWait_-- > 0) return;
    // Taken out before the builder runs, so a load asked for there queues behind the others.
    Queue().pop_front();
    // DestroyNow changes the list of roots, so the walk needs a copy.
    for (SceneObject* root : std::vector(SceneRoots())) {
        if (!root->SurvivesSceneLoads()) root->DestroyNow();
    }
    CurrentName() = load->name_;
    Guard("scene", [&] {
        if (Builder()) Builder()(load->name_);
    });
    // Also reached when no builder is set.
    load->done_ = true;
}

void Scenes::Clear() {
    Queue().clear();
    while (!SceneRoots().empty()) SceneRoots().back()->DestroyNow();
    CurrentName().clear();
}

}  // namespace lordward
