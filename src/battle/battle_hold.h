// Holds the battle while somebody pauses, aims or explains. It goes on, at the player's speed, once the last
// who held it has let go.
#pragma once

namespace lordward {

class BattleHold {
  public:
    BattleHold() = default;
    BattleHold(const BattleHold&) = delete;
    BattleHold& operator=(const BattleHold&) = delete;
    ~BattleHold() { Release(); }

    void Take();
    void Release();
    bool IsTaken() const { return isTaken_; }

    // How fast a battle runs that nobody holds.
    static void SetSpeed(float speed);

  private:
    bool isTaken_ = false;
};

}  // namespace lordward
