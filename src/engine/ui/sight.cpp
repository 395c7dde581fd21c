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
constexpr double timeToDecide = 2;

// Whoever taps the same thing for so long has seen it.
constexpr double timeToInsist = 3;

// Who lets less time pass between two taps at one place may be tapping on without a look.
constexpr double pause = 1.2;
// After quick taps this is a pause, too.
constexpr double shortPause = 0.5;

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
    look.second = object->Name() + (PriceOf(object) ? " for a price" : "");
    if (object->Get<Button>()) look = {object->GetAbove<Panel>(), look.second + MeaningOf(object)};
    for (; object; object = object->Parent()) {
        if (object->Get<Panel>()) look.second += "<" + object->Name();
    }
    return look;
}

bool Sight::IsAt(Vector2 position) const { return glm::distance(position, place_) <= fingertip; }

bool Sight::IsTappingOn() const { return taps_ > 0 && Time::Real() - pressedAt_ < pause; }

double Sight::PauseToLook() const { return gap_ < timeToSee ? shortPause : pause; }

void Sight::Watch() {
    // What covers all while an answer is awaited goes without a trace.
    if (taps_ == 0 || Touch::isHeld()) return;
    Look look = LookOf(Touch::At(place_));
    if (look == look_) return;
    look_ = std::move(look);
    since_ = Time::Real();
    blindFor_ = taps_ > 1 && IsTappingOn() ? PauseToLook() : 0;
}

bool Sight::HasOldPrice(const SceneObject* object) { return PriceOf(object) && Touch::arePricesOld(); }

bool Sight::Has(const SceneObject* object, Vector2 position) const {
    if (!object->GetAbove<Panel>()) return true;
    if (HasOldPrice(object)) return false;
    double since = ChangedByItselfAt(object);
    if (IsAt(position)) {
        const bool costs = PriceOf(object);
        const bool isKnown = IsTappingOn() && known_.contains(LookOf(object));
        const bool isTrap = object->Get<WayOut>() || (!hasSpent_ && IsDear(object));
        if (isTrap && Time::Real() - since_ < timeToDecide) return false;
        if (isKnown && !costs) return true;
        const bool isUnseen = !isKnown && Time::Real() - since_ < timeToInsist;
        if (costs && isUnseen && Time::Real() - pressedAt_ < blindFor_) return false;
        since = std::max(since, since_);
    }
    return Time::Real() - since >= timeToSee;
}

void Sight::NotePress(Vector2 position) {
    const bool isNew = !IsAt(position);
    if (isNew) *this = {};
    gap_ = Time::Real() - pressedAt_;
    if (!IsTappingOn()) {
        taps_ = 0;
        known_.clear();
    }
    if (gap_ >= blindFor_) blindFor_ = 0;
    if (taps_ > 0 && Time::Real() - since_ < timeToSee) blindFor_ = PauseToLook();
    place_ = position;
    const SceneObject* object = Touch::At(position);
    isDear_ = object && IsDear(object);
    if (isNew || !Touch::isHeld()) look_ = LookOf(object);
    pressedAt_ = Time::Real();
    ++taps_;
}

void Sight::NoteTap(const SceneObject* object) {
    hasSpent_ |= isDear_;
    known_.insert(look_);
    if (!object) return;
    look_ = LookOf(object);
    known_.insert(look_);
}

void Sight::NoteClick(const SceneObject* object) { known_.insert(LookOf(object)); }

}  // namespace lordward
