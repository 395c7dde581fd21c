/*
 * Plays a coin's way from its place to a target as one tween sequence, then hands over the score
 * and returns the coin to its pool.
 */
#include "ui/controls/obj_move.h"

#include <glm/geometric.hpp>

#include "engine/core/random.h"
#include "engine/core/scene_object.h"
#include "engine/core/tween.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

REGISTER_COMPONENT(ObjMove);

namespace {

constexpr float speed = 20;

}  // namespace

void ObjMove::Move(Vector3 end, int index, int score, SystemDelegate::IntDelegate callBack) {
    callBack_ = std::move(callBack);
    score_ = score;
    SceneObject* coin = &*obj;
    // Only coins after the first scatter, by up to half a unit each way.
    float side = index > 0 ? Random::Range(-0.5f, 0.5f) : 0,
          back = index > 0 ? Random::Range(-0.5f, 0.5f) : 0;
    Vector3 first = coin->Position() + Vector3(side, 0, -0.5f - back);
    Vector3 second = first + Vector3(0, 0, -0.3f), third = second + Vector3(0, 0, -0.2f);
    // The spin takes 1.1 s and the three hops 0.9 s, so it runs on into the flight.
    Tween::TurnTo(coin, {0, 1080, 0}, 1.1f);
    Tween::Sequence()
        .Then(Tween::Jump(coin, first, 1.2f, 1, 0.4f))
        .Then(Tween::Jump(coin, second, 0.7f, 1, 0.3f))
        .Then(Tween::Jump(coin, third, 0.2f, 1, 0.2f))
        .Then(Tween::MoveTo(coin, end, glm::distance(third, end) / speed))
        .OnDone(Bind<&ObjMove::OnArrived>(this));
}

void ObjMove::OnArrived() {
    callBack_(score_);
    // The callback has run by now and may have destroyed the coin, hence the check.
    if (obj) EntityMgr::ReclaimObject(obj->Name(), obj.Get());
}

}  // namespace lordward
