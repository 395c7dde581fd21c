#include "battle/ui/numbers/harm_wnd_manager.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

#include "battle/battle_manager.h"
#include "battle/map/map_manger.h"
#include "battle/ui/numbers/harm_value_wnd.h"
#include "engine/core/scene_object.h"
#include "engine/stage/screen.h"
#include "foundation/clock_timer.h"
#include "foundation/make_manager.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {

template class ISingletonManager<HarmWndManager>;

namespace {

// Whether a number at this place would cover another one, or stand in the way of one that rises.
bool Covers(Vector3 place, Vector2 size, const SceneObject& object) {
    constexpr float gap = 24, rise = 24;  // how far a number rises before it fades
    const auto* other = object.IsActive() ? object.Get<HarmValueWnd>() : nullptr;
    if (!other) return false;
    const Vector3 way = place - object.LocalPosition();
    const Vector2 both = (size + other->Size()) / 2.0f;
    return std::abs(way.x) < both.x + gap && way.y > -both.y && way.y < both.y + rise;
}

// The numbers of many hits at once spread around their place: upwards, and to both sides. Without room, a
// number goes where it covers the fewest others. No number leaves the screen, or goes behind the title or a
// boss's health.
void KeepReadable(const HarmValueWnd& number) {
    constexpr float head = 130, gap = 24;
    constexpr int lines = 5;
    SceneObject& object = *number.Owner();
    const Vector2 size = number.Size(), corner = Screen::ToCanvas(Screen::Size());
    const float side = corner.x - size.x * 0.6f, top = corner.y - head;
    Vector3 place = object.LocalPosition();
    place.y = std::min(place.y, top);
    const float line = place.y + size.y * lines > top ? -size.y : size.y;
    auto fewest = std::numeric_limits<std::ptrdiff_t>::max();
    for (int i = 0; i < 3 * lines && fewest > 0; ++i) {
        const float aside = std::array{0.0f, -1.0f, 1.0f}[std::size_t(i % 3)] * (size.x + gap);
        const Vector3 next(std::clamp(place.x + aside, -side, side), place.y + line * float(i / 3), 0);
        const auto count = std::ranges::count_if(object.Parent()->Children(), [&](const SceneObject* child) {
            return child != &object && Covers(next, size, *child);
        });
        if (count >= fewest) continue;
        fewest = count;
        object.SetLocalPosition(next);
    }
}

}  // namespace

void HarmWndManager::AddHarm(const HarmEntity& harm) {
    harm_Q_.push_back(harm);
    if (!std::exchange(isDone_, false)) return;
    count_ = 0;
    if (!harmTimerObj_) harmTimerObj_ = SceneObject::Create("timerObj");
    FrameTimer::Add(harmTimerObj_.Get(), Bind<&HarmWndManager::CreateHarm>(this), 1, -1);
}

void HarmWndManager::Clear() {
    harm_Q_.clear();
    Finish();
}

void HarmWndManager::Finish() {
    isDone_ = true;
    if (harmTimerObj_) FrameTimer::Remove(harmTimerObj_.Get(), Bind<&HarmWndManager::CreateHarm>(this));
}

void HarmWndManager::CreateHarm() {
    if (count_ <= HARM_CACHE_SOFT_LIMIT) {
        while (!harm_Q_.empty() && count_ <= HARM_CACHE_SOFT_LIMIT) InstantiateHarm();
    } else if (count_ < HARM_CACHE_HARD_LIMIT) {
        InstantiateHarm();
    } else {
        harm_Q_.clear();
    }
    if (harm_Q_.empty()) Finish();
}

void HarmWndManager::InstantiateHarm() {
    const HarmEntity harm = harm_Q_.front();
    harm_Q_.pop_front();
    ++count_;
    SceneObject* number = EntityMgr::LoadEntity(ConstantPrefab::HarmValueWnd);
    if (!number) return;
    number->SetName(ConstantPrefab::HarmValueWnd);
    number->SetParent(BattleManager::Instance().HpParent());
    number->SetPosition(MapManger::RefreshHpPos(harm.harmPosition + harm.offset + Vector3(0, 0.5f, 0)));
    auto* view = number->Get<HarmValueWnd>();
    view->Init(harm.harmValue, harm.isCrit, harm.damageShowType);
    KeepReadable(*view);
}

}  // namespace lordward
