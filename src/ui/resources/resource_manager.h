// Loads packaged resources by their short names (see ResBinderManage):
//
//     SceneObject* cell = ResourceManager::Instance().Create("RewardItem", grid);
//     const Picture* picture = ResourceManager::Instance().Load<const Picture>("loading_3");
#pragma once

#include <string>
#include <string_view>

#include "ui/resources/res_binder_manage.h"

namespace lordward {

class SceneObject;
struct Picture;

// Finds a resource of a type by its path, without extension. Other types add their own functions.
template <class T>
struct PackagedType;
template <>
struct PackagedType<SceneObject> {
    static SceneObject* Find(const std::string& path);
};
template <>
struct PackagedType<const Picture> {
    static const Picture* Find(const std::string& path);
};

class ResourceManager {
  public:
    static ResourceManager& Instance();

    // Loads a resource. None for an unknown name; none, with a log line, when the resource itself is missing.
    template <class T>
    T* Load(std::string_view name) const {
        const std::string& path = ResBinderManage::GetResBinderManage(name);
        return path.empty() ? nullptr : Checked(PackagedType<T>::Find(path), name, path);
    }
    template <class T>
    T* LoadWithPath(const std::string& path) const {
        return path.empty() ? nullptr : Checked(PackagedType<T>::Find(path), {}, path);
    }

    // The original of a template, to be copied.
    SceneObject* Load(std::string_view name) const { return Load<SceneObject>(name); }
    // An active copy that bears the template's name, or none.
    SceneObject* Create(std::string_view name, SceneObject* parent = nullptr) const;

  private:
    template <class T>
    static T* Checked(T* resource, std::string_view name, const std::string& path) {
        if (!resource) LogMissing(name, path);
        return resource;
    }
    static void LogMissing(std::string_view name, const std::string& path);
};

}  // namespace lordward
