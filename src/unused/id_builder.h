#pragma once

#include <string>

namespace lordward {

// A player's identity until the server gives one.
class IDBuilder {
  public:
    IDBuilder();
    const std::string& GetID() const { return id_; }
    const std::string& GetTempName() const { return name_; }

  private:
    std::string id_;
    std::string name_;
};

}  // namespace lordward
