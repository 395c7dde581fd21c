// Shows one template by itself, and anew whenever its files change.
#pragma once

#include <string>

namespace lordward {

class SceneObject;

class Showcase {
  public:
    // Gives the page that it stands on. Throws std::runtime_error when there is no such template.
    static SceneObject* Open(const std::string& name);
};

}  // namespace lordward
