#pragma once

#include <memory>
#include <string>

#include "engine/ui/widgets.h"
#include "ui/controls/property_ctr.h"
#include "ui/lists/object_pool.h"

namespace lordward {

// Lines with names and values below one another, in groups with titles. It can be pulled up and down.
class AttributeLines : public Component {
  public:
    Ref<ScrollView> scrollView;
    Ref<Grid> grid;
    Ref<SceneObject> titleLine, line;
    FIELDS(Component, scrollView, grid, titleLine, line)

    void Clear();
    void AddTitle(const std::string& title);
    // One that isn't in force is quiet.
    PropertyCtr& Add(bool isActive = true);
    // To be called when all are there. The player reads on where he was.
    void LayOut();

  private:
    std::unique_ptr<ObjectPool> titles_, lines_;
};

}  // namespace lordward
