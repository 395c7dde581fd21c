#pragma once

#include <memory>
#include <string>

#include "engine/ui/widgets.h"
#include "ui/controls/property_ctr.h"
#include "ui/lists/object_pool.h"

namespace lordward {

// Lines with names and values below one another, in groups with titles. The list can be scrolled.
class AttributeLines : public Component {
  public:
    Ref<ScrollView> scrollView;
    Ref<Grid> grid;
    Ref<SceneObject> titleLine, line;
    FIELDS(Component, scrollView, grid, titleLine, line)

    void Clear();
    void AddTitle(const std::string& title);
    // Adds a line. An attribute that isn't in force is dimmed.
    PropertyCtr& Add(bool isActive = true);
    // Call this when all lines are there. The list stays where the player has scrolled it to.
    void LayOut();

  private:
    std::unique_ptr<ObjectPool> titles_, lines_;
};

}  // namespace lordward
