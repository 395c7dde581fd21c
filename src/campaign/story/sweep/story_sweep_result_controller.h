#pragma once

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class DropEntity;

namespace lordward {

class JsonValue;

// The rewards of a sweep, and how many the player has of the items that he collects.
class StorySweepResultController : public UIComponent {
  public:
    static constexpr const char* PATH = "StorySweepResultPanel";

    Ref<SceneObject> closeBtn, bgMask, knapsackBg;
    Ref<Grid> rewardGrid, knapsackGrid;
    FIELDS(UIComponent, closeBtn, bgMask, knapsackBg, rewardGrid, knapsackGrid)

    // Whether the collected items are shown: only for players who came here to find them.
    static inline bool ShowHasItems = false;

    static StorySweepResultController* Create(const JsonValue& reply, const DropEntity* drop);
    static StorySweepResultController* CreateWithChaos(const JsonValue& rewards, const DropEntity* drop);

    void OnCreate() override;

  private:
    void RefreshUI(const JsonValue& rewards, const DropEntity* drop);
    // Shows the collected items that the wave drops, and returns whether there are any.
    bool ShowCollected(const DropEntity& drop);
    void OnClose();
};

}  // namespace lordward
