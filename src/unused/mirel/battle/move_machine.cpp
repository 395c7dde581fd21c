/*
 * Moves a target by one offset per ActionUpdate: the special mode gives it, or the default one
 * when there is none, limitations may change it, and the target applies it. A special mode stays
 * until it is replaced, cleared or says that it has ended.
 */
#include "unused/mirel/battle/move_machine.h"

namespace lordward::Mirel::Battle {

MoveMachine::MoveMachine(IMovable& target, std::unique_ptr<BaseMoveMode> defaultMode)
    : mover_(target), default_(defaultMode ? std::move(defaultMode) : std::make_unique<BaseMoveMode>()) {}

void MoveMachine::RegistSpecialMoveMode(std::unique_ptr<BaseMoveMode> special, EndCallback onMoveEnd) {
    if (!special) return;
    // The new mode is reset before the old one exits, and the old one's end callback is replaced
    // without being called.
    special->Reset(mover_);
    if (special_) special_->OnExit(mover_);
    special_ = std::move(special);
    onSpecialMoveEnd_ = std::move(onMoveEnd);
}

void MoveMachine::ClearSpecialMoveMode(bool isDoEndFunc) {
    if (isDoEndFunc) std::exchange(onSpecialMoveEnd_, {})(mover_);
    if (special_) special_->OnExit(mover_);
    special_.reset();
}

void MoveMachine::ActionUpdate(float deltaTime) {
    BaseMoveMode& mode = special_ ? *special_ : *default_;
    Vector3 offset(mode.OnUpdate(state_, mover_, deltaTime), 0);
    if (type_ == MoveType::Normal && mode.GetMoveType() == MoveType::Normal && !limitations_.empty()) {
        // All are asked, and the last one decides.
        Vector3 allowed = offset;
        for (const Limitation& limitation : limitations_) allowed = limitation(mover_.CurrentPos(), offset);
        offset = {allowed.x, allowed.y, 0};
    }
    mover_.OnMove(offset);
    // Asked after the move, so a mode that ends at once still moves the target one time.
    if (mode.CheckIsMoveEnd(mover_)) ClearSpecialMoveMode(true);
}

}  // namespace lordward::Mirel::Battle
