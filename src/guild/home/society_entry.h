#pragma once

#include "engine/ui/widgets.h"

namespace lordward {

// A building of the guild's yard. It stays grey until the guild has reached the building's level.
class SocietyEntry : public Component {
  public:
    Ref<SceneObject> lock;
    Ref<Label> lockLab;
    FIELDS(Component, lock, lockLab)

    void SetOpenLevel(int level);
};

}  // namespace lordward
