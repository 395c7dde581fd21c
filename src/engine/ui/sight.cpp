#include "engine/ui/sight.h"

#include <algorithm>

#include "engine/core/time.h"
#include "engine/stage/box_collider.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/panel.h"
#include "engine/ui/sprite.h"
#include "engine/ui/stake.h"
#include "engine/ui/touch.h"
#include "engine/ui/way_out.h"

namespace lordward {
namespace {

// So long it takes to see that something has changed, and to keep the finger from it.
constexpr double timeToSee = 0.4;
constexpr float fingertip = 60;
// And so long to notice that going on would lead out of the window, or cost something.
constexpr double timeToDecide = 1;

// Who lets less time pass between two taps at one place may be tapping on without a look.
constexpr double pause = 1.2;

// What a button says. Numbers don't count: prices and amounts may change while the player taps on.
std::string MeaningOf(const SceneObject* button) {
    std::string words, pictures;
    for (const Label* label : button->GetAllBelow<Label>()) words += label->Text();
    std::erase_if(words, [](char c) { return c >= ' ' && c <= '@'; });
    for (const Sprite* sprite : button->GetAllBelow<Sprite>()) pictures += sprite->SpriteName() + " ";
    return words + pictures;
}

// What a tap on it costs; what other things in it cost is their own matter.
const PriceTag* PriceOf(const SceneObject* object) {
    for (const PriceTag* price : object->GetAllBelow<PriceTag>()) {
        if (price->IsEnabled() && price->Owner()->GetAbove<BoxCollider>() == object->Get<BoxCollider>())
            return price;
    }
    return nullptr;
}

// Whether a tap on it costs something, or decides about somebody.
bool IsDear(const SceneObject* object) { return PriceOf(object) || object->GetAbove<Stake>(); }

// When it last became something else without the player's doing.
double ChangedByItselfAt(const SceneObject* object) {
    const PriceTag* price = PriceOf(object);
    double at = price ? price->ChangedAt() : -1;
    for (; object; object = object->Parent()) {
        if (const Stake* stake = object->Get<Stake>()) at = std::max(at, stake->ChangedAt());
        if (const Panel* panel = object->Get<Panel>()) at = std::max(at, panel->UnaskedAt());
    }
    return at;
}

}  // namespace

Sight::Look Sight::LookOf(const SceneObject* object) {
    Look look;
    if (!object) return look;
    look.second = object->Name();
    if (object->Get<Button>()) {
        // "Activate" becomes "Upgrade": who pays on and on means both.
        look = {object->GetAbove<Panel>(), look.second + (PriceOf(object) ? "" : MeaningOf(object))};
    }
    if (PriceOf(object)) look.second += " for a price";
    for (; object; object = object->Parent()) {
        if (object->Get<Panel>()) look.second += "<" + object->Name();
    }
    return look;
}

bool Sight::IsAt(Vector2 position) const { return glm::distance(position, place_) <= fingertip; }

bool Sight::IsTappingOn() const { return Time::Real() - pressedAt_ < pause; }

void Sight::Watch() {
    // What covers all while an answer is awaited goes without a trace.
    if (std::isinf(pressedAt_) || Touch::isHeld()) return;
    // Nor does a button that is gone for a moment.
    const SceneObject* object = Touch::At(place_);
    Look look = LookOf(object);
    if (!object || look == look_) return;
    look_ = std::move(look);
    since_ = Time::Real();
}

bool Sight::HasOldPrice(const SceneObject* object) const {
    const PriceTag* price = PriceOf(object);
    return price && (Touch::arePricesOld() || std::max(price->ChangedAt(), since_) > pressedAt_);
}

bool Sight::Has(const SceneObject* object, Vector2 position) const {
    if (!object->GetAbove<Panel>()) return true;
    const double now = Time::Real();
    double since = ChangedByItselfAt(object);
    if (IsAt(position)) {
        const bool isKnown = known_.contains(LookOf(object));
        if (isKnown && IsTappingOn() && !PriceOf(object)) return true;
        const bool isTrap = std::isfinite(since_) && (object->Get<WayOut>() || IsDear(object));
        if (isTrap && (now - pressedAt_ < timeToSee || (!isKnown && now - since_ < timeToDecide)))
            return false;
        since = std::max(since, since_);
    }
    return now - since >= timeToSee;
}

void Sight::NotePress(Vector2 position) {
    const bool isNew = !IsAt(position);
    if (isNew) *this = {};
    place_ = position;
    pressedAt_ = Time::Real();
    if (isNew || !Touch::isHeld()) look_ = LookOf(Touch::At(position));
}

void Sight::NoteTap(const SceneObject* object) {
    known_.insert(look_);
    since_ = -INFINITY;
    if (!object) return;
    look_ = LookOf(object);
    known_.insert(look_);
}

void Sight::NoteClick(const SceneObject* object) { known_.insert(LookOf(object)); }

}  // namespace lordward
