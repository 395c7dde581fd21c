#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/stage/camera.h"
#include "tools/map/map_object_ctrl.h"

namespace lordward {

// The field beside the editor's panels: the map of the chosen story wave as the game would show it, with the
// things that the panels place on it.
class MapEditorField : public Component {
  public:
    // The field of the open editor, or none.
    static const Ref<MapEditorField>& Instance() { return instance_; }

    bool IsCamerScale = false;  // the wheel moves the camera nearer or further away

    // Loads the map with its roads, as the records have them now.
    void Load();

    // Makes a new thing on the map, with a text above it. Without a resource it is a mark on the ground.
    MapObjectCtrl& Create(const std::string& resource, float scale, float height);
    MapObjectCtrl& CreateModel(int modelId, float height);

    void OnCreate() override;
    void OnFrame() override;

  private:
    void FitCamera();
    void Furnish() const;

    static inline Ref<MapEditorField> instance_;

    Ref<Camera> camera_;
    std::vector<Ref<SceneObject>> map_;
};

}  // namespace lordward
