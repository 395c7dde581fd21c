// Wishes of the player that are fulfilled one after the other, as the player's battle power grows.
#pragma once

#include <map>

#include "player/desire_info.h"

class DesireEntity;

namespace lordward {

class JsonValue;

class Wishes {
  public:
    // Takes the server's data. After a fulfilled wish comes the next one.
    void SetDesireInfo(const JsonValue& json);
    const DesireInfo& GetDesireInfo() const { return current_; }
    const DesireEntity* GetDesire(int id) const;

    // Whether there is a wish left, and whether the player can do something about it.
    bool GetDesireOpen();
    bool DesireRed() const;

  protected:
    void Init();
    void Clear() { rows_.clear(); }

  private:
    bool GoOn();

    std::map<int, const DesireEntity*> rows_;
    DesireInfo current_;
};

}  // namespace lordward
