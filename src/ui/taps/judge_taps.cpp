// Which taps are heard:
//
// 1. What has just appeared hears the player once he can have seen it.
// 2. What he has tapped at the same place before hears him at once, however quickly he goes on.
// 3. What costs something or is final, and has come to where he taps, hears him once he can have read it and
//    his finger has rested.
#include <algorithm>
#include <cmath>

#include "engine/stage/box_collider.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"
#include "ui/taps/stake.h"

namespace lordward {
namespace {

// What other buttons in the object cost is their own matter.
std::vector<const Stake*> StakesOf(const SceneObject* object) {
    std::vector<const Stake*> stakes;
    for (const Stake* stake : object->GetAllBelow<Stake>()) {
        if (stake->IsEnabled() && stake->Owner()->GetAbove<BoxCollider>() == object->Get<BoxCollider>())
            stakes.push_back(stake);
    }
    if (const Stake* row = object->GetAbove<Stake>(); row && row->IsEnabled()) stakes.push_back(row);
    return stakes;
}

bool IsMeant(const Tap& tap) {
    constexpr double timeToSee = 0.4, timeToRead = 0.6;
    if (!tap.object->GetAbove<Panel>()) return true;
    const std::vector<const Stake*> stakes = StakesOf(tap.object);
    if (tap.isKnown && stakes.empty()) return true;
    double since = tap.since;
    if (const auto* window = tap.object->GetAbove<UIComponent>()) since = std::max(since, window->OpenedAt());
    for (const Stake* stake : stakes) since = std::max(since, stake->ChangedAt());
    const bool hasCome = !std::isinf(tap.since);  // to where he taps
    if (!hasCome || stakes.empty()) return tap.at - since >= timeToSee;
    const bool isPrice = std::ranges::all_of(stakes, [](auto* stake) { return stake->Whom().empty(); });
    return tap.at - tap.before >= timeToSee &&
           tap.at - since >= (isPrice && !tap.isKnown ? timeToRead : timeToSee);
}

// What a button says, without numbers: amounts may change while the player taps on.
std::string MeaningOf(const SceneObject* button) {
    std::string words, pictures;
    if (!button->Get<Button>()) return words;
    for (const Label* label : button->GetAllBelow<Label>()) words += label->Text();
    std::erase_if(words, [](char c) { return c >= ' ' && c <= '@'; });
    for (const Sprite* sprite : button->GetAllBelow<Sprite>()) pictures += sprite->SpriteName() + " ";
    return words + pictures;
}

// Lists make their buttons anew, and one reward follows another. A button belongs to its window, too: the
// "OK" of another one may mean anything. Who pays on and on means "Activate" and the "Upgrade" after it.
std::string LookOf(const SceneObject* object) {
    std::string look = object->Name();
    const Panel* panel = object->GetAbove<Panel>();
    if (panel && object->Get<Button>()) look += std::to_string(panel->InstanceId());
    const std::vector<const Stake*> stakes = StakesOf(object);
    look += stakes.empty() ? MeaningOf(object) : " at stake";
    for (const Stake* stake : stakes) look += " " + stake->Whom();
    for (; object; object = object->Parent()) {
        if (object->Get<Panel>()) look += "<" + object->Name();
    }
    return look;
}

[[maybe_unused]] const bool isJudging = [] {
    Touch::isMeant = &IsMeant;
    Touch::lookOf = &LookOf;
    return true;
}();

}  // namespace
}  // namespace lordward
