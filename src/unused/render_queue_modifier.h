#pragma once

#include "engine/core/component.h"
#include "engine/core/scene_object.h"
#include "engine/ui/panel.h"

namespace lordward {

// Draws the models and effects of an object at a certain place among the widgets: a fixed one, or that of a
// panel.
class RenderQueueModifier : public Component {
  public:
    bool initRQ = false;  // only the fixed one
    int renderqueue = 0;
    int offsetPanelDepth = 0;
    OptionalRef<Panel> panel;
    bool updateSync = false;  // goes on following the panel
    FIELDS(Component, initRQ, renderqueue, offsetPanelDepth, panel, updateSync)

    // None, and nothing changes, when the object has one.
    static RenderQueueModifier* AddIfNull(SceneObject* object, int renderqueue);
    static RenderQueueModifier* AddIfNullByPanel(SceneObject* object, Panel* panel);

    void OnStart() override;

  private:
    void SetRenderQueue(int queue);
    Routine Follow();
};

}  // namespace lordward
