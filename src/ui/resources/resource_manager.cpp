/*
 * Finds templates and pictures by the last part of their path, and copies templates into the
 * scene. ResourceManager::Load gets the path from ResBinderManage and passes it to the Find of the
 * requested type. Find asks Has first and answers null for a missing resource, which Load logs.
 */
#include "ui/resources/resource_manager.h"

#include "engine/graphics/picture_table.h"
#include "engine/templates/templates.h"
#include "foundation/qz_debug.h"

namespace lordward {

namespace {

// Without a slash, rfind gives npos, and adding 1 wraps to 0, so the whole path is kept.
std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

}  // namespace

SceneObject* PackagedType<SceneObject>::Find(const std::string& path) {
    std::string name = LastPart(path);
    return Templates::Has(name) ? Templates::Find(name) : nullptr;
}

const Picture* PackagedType<const Picture>::Find(const std::string& path) {
    std::string name = LastPart(path);
    return Pictures().Has(name) ? &Pictures().Find(name) : nullptr;
}

ResourceManager& ResourceManager::Instance() {
    static ResourceManager instance;
    return instance;
}

SceneObject* ResourceManager::Create(std::string_view name, SceneObject* parent) const {
    SceneObject* original = Load(name);
    // The copy is requested by the original's own name, because the caller's may differ in case.
    return original ? Templates::Create(original->Name(), parent) : nullptr;
}

void ResourceManager::LogMissing(std::string_view name, const std::string& path) {
    QZDebug::Log(name.empty() ? "【assetName path】:" + path
                              : "【assetName】:" + std::string(name) + ",【t】:" + path);
}

}  // namespace lordward
