// Effects and models in panels that keep their place in the drawing order beside a widget, wherever its panel
// goes:
//
//     WidgetRenderQueueModifier::AddIfNull(effect, frame.Get(), 1);   // right above the frame
#pragma once

#include "engine/core/scene_object.h"
#include "engine/ui/widget.h"

namespace lordward {

// Follows at every fixed step.
class WidgetRenderQueueModifier : public Component {
  public:
    OptionalRef<Widget> widget;
    int offsetPanelDepth = 0;
    FIELDS(Component, widget, offsetPanelDepth)

    // The modifier that the object has, or a new one.
    static WidgetRenderQueueModifier* AddIfNull(SceneObject* object, Widget* widget, int offset);

    // At once, without waiting for the next step.
    void SetRenderQ();
    void SetRenderQueue(int queue);

    void OnFixedStep() override { SetRenderQ(); }
};

// Follows only when the widget's place has changed. The parts of the object keep their distances, or with
// mIsDivide all come to the same place.
class WidgetRenderQueueModifierChange : public Component {
  public:
    bool initRQ = true;  // off: changes nothing
    OptionalRef<Widget> widget;
    int offsetPanelDepth = 0;
    bool mIsDivide = false;
    FIELDS(Component, initRQ, widget, offsetPanelDepth, mIsDivide)

    // None without an object or a widget.
    static WidgetRenderQueueModifierChange* AddIfNull(SceneObject* object, Widget* widget, int offset,
                                                      bool isDivide = false);

    void SetRenderQueue(int queue);
    // The object has new parts: looks at them again in a second.
    void RefRenderQueue();

    void OnFixedStep() override;

  private:
    int renderqueue_ = 0;
};

// Keeps a fixed place.
class WidgetRenderQueueModifierScene : public Component {
  public:
    int offsetRenderqueue = 0;
    FIELDS(Component, offsetRenderqueue)

    void SetRenderQueue(int queue);
    void RefRenderQueue();

    void OnFixedStep() override;

  private:
    int renderqueue_ = 0;
};

}  // namespace lordward
