// Steps of a battle hold it while they explain. Whoever holds it lets it go again here: at the speed that the
// player has chosen, and only if the tutorial was who held it.
#pragma once

namespace lordward {

class GuideClock {
  public:
    static void Hold();
    static void Release();
    static bool IsHeld() { return isHeld_; }

  private:
    static inline bool isHeld_ = false;
};

}  // namespace lordward
