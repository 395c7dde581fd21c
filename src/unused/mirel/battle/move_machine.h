/*
 * Defines what can be moved, how it moves and the machine that joins the two. A mode turns state,
 * speed and elapsed time into an offset; the machine filters that offset and passes it to
 * IMovable::OnMove. The machine owns its modes but not its target.
 */
#pragma once

#include <memory>
#include <vector>

#include "unused/mirel/tools/mirel_utility.h"

namespace lordward::Mirel::Battle {

class IMovable {
  public:
    virtual ~IMovable() = default;
    virtual Vector3 CurrentPos() const = 0;
    virtual float Speed() const = 0;
    virtual void OnMove(Vector3 offset) = 0;
};

// The values serve as factors for the speed: with Speed 2, Left and 0.25 seconds the offset is 2 *
// -1 * 0.25 = -0.5.
enum class MoveState { Left = -1, Standby = 0, Right = 1 };
// Limitations apply only while the machine's type and its mode's type are both Normal; the machine
// treats the other values alike.
enum class MoveType { Normal, IgnoreLimitation, IgnoreBlocker, IgnoreEverthing };

// How an object moves; this one walks with its speed.
class BaseMoveMode {
  public:
    virtual ~BaseMoveMode() = default;
    virtual MoveType GetMoveType() const { return MoveType::Normal; }
    virtual void Reset(IMovable&) {}
    virtual Vector2 OnUpdate(MoveState state, IMovable& mover, float deltaTime) {
        return {mover.Speed() * static_cast<float>(state) * deltaTime, 0};
    }
    virtual void OnExit(IMovable&) {}
    virtual bool CheckIsMoveEnd(IMovable&) { return false; }
};

// Moves an object in its default mode or, until that ends, in a special one.
class MoveMachine {
  public:
    // Takes the position and the offset, and gives the allowed offset.
    using Limitation = MirelUtility::Vector3Delegate<Vector3, Vector3>;
    using EndCallback = MirelUtility::VoidDelegate<IMovable&>;

    explicit MoveMachine(IMovable& target, std::unique_ptr<BaseMoveMode> defaultMode = {});

    void ChangeMoveState(MoveState state) { state_ = state; }
    void ChangeMoveType(MoveType type) { type_ = type; }
    void RegistMoveLimitation(Limitation limitation) { limitations_.push_back(std::move(limitation)); }
    void RemoveMoveLimitation(const Limitation& limitation) { std::erase(limitations_, limitation); }

    // Null in the default mode. The machine keeps ownership, so the pointer dies when the mode is
    // replaced or cleared.
    BaseMoveMode* GetCurrentSpecialMoveMode() const { return special_.get(); }
    void RegistSpecialMoveMode(std::unique_ptr<BaseMoveMode> special, EndCallback onMoveEnd = {});
    void ClearSpecialMoveMode(bool isDoEndFunc = false);

    void ActionUpdate(float deltaTime);

  private:
    // Held by reference, so the target must outlive the machine.
    IMovable& mover_;
    std::unique_ptr<BaseMoveMode> default_;
    std::unique_ptr<BaseMoveMode> special_;
    EndCallback onSpecialMoveEnd_;
    MoveState state_ = MoveState::Standby;
    MoveType type_ = MoveType::Normal;
    std::vector<Limitation> limitations_;
};

}  // namespace lordward::Mirel::Battle
