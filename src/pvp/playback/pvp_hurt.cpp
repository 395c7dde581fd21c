/*
 * Shows the numbers and words that rise from a fighter when it is hit, healed or spared.
 * ShowPvpHurt picks a look by type from a fixed table, loads a pooled object, keeps it below the
 * top of the window and moves it off numbers that are already there.
 */
#include "pvp/playback/pvp_hurt.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>

#include "battle/battle_constants.h"
#include "battle/map/map_manger.h"
#include "battle/ui/numbers/harm_value_wnd.h"
#include "engine/ui/interface.h"
#include "foundation/number_text.h"
#include "model_entity.pb.h"
#include "pvp/playback/pvp_action_player.h"
#include "tables/number_list.h"
#include "ui/pools/entity_mgr.h"

namespace lordward {
namespace {

using Type = PvpSkillActionType;

constexpr Color wordColor = Rgb(0xeba642), wordRim = Rgb(0x963703);

// Without hasNumber, the value is ignored and only the word of the style is shown.
struct HurtLook {
    Type type;
    bool hasNumber;
    HarmValueWnd::Style style;
};

// A type without a row here shows nothing at all.
const HurtLook looks[] = {
    {Type::None, true, {kWhite, Rgb(0xdadada), Rgb(0x383838)}},
    {Type::Dodge, false, {wordColor, wordColor, wordRim, 32, "", "battle_hurt_dodge"}},
    {Type::Crit, true, {Rgb(0xffc24a), Rgb(0xff950b), Rgb(0x963703), 34, "", "battle_hurt_crit"}},
    {Type::ResistSkillHarm, false, {wordColor, wordColor, wordRim, 32, "", "battle_hurt_resist"}},
    {Type::CureHp, true, {Rgb(0x6aff7a), Rgb(0x00d719), Rgb(0x0c571a)}},
    {Type::DecHp, true, {Rgb(0xff7a5a), Rgb(0xff3000), Rgb(0x572121)}},
    {Type::AbsorbHarm, true, {wordColor, wordColor, wordRim, 24, "", "battle_hurt_absorb"}},
    {Type::Miss, false, {wordColor, wordColor, wordRim, 32, "", "battle_hurt_miss"}},
};

// Numbers of one fighter start like steps, so that each of them can be read: upwards, where there is room.
void StepAside(SceneObject& number, bool isUpwards) {
    constexpr float height = 26;
    constexpr int most = 5;
    // If the first place is taken, the next tries lie 18 and 26 away, then 36 and 52. After four
    // shifts the number stays where it is, even if it covers another.
    const Vector3 step(18, isUpwards ? height : -height, 0);
    const Vector3 first = number.LocalPosition();
    const auto isTaken = [&](const SceneObject* other) {
        // Local positions can be compared because all these numbers have the same parent.
        const Vector3 away = glm::abs(other->LocalPosition() - number.LocalPosition());
        return other != &number && away.x < step.x && away.y < height && other->IsActive() &&
               other->Get<HarmValueWnd>();
    };
    for (int i = 1; i < most && std::ranges::any_of(number.Parent()->Children(), isTaken); ++i) {
        number.SetLocalPosition(first + step * float(i));
    }
}

}  // namespace

Vector3 PvpHurtPlace(const PvpActionPlayer& player) {
    const float aboveBar = player.Fighter().isLord ? 1.8f : 1.0f;  // a lord's bar has a number, too
    const ModelEntity* row = player.ModelRow();
    return player.Position() + (row ? ToVector3(row->HpOffset()) : Vector3(0)) + Vector3(0, aboveBar, 0);
}

void ShowPvpHurt(Vector3 place, Type type, std::int64_t value, SceneObject* parent) {
    const auto look = std::ranges::find(looks, type, &HurtLook::type);
    // A Dodge with value 0 still shows its word, while AbsorbHarm with 0 shows nothing.
    if (look == std::end(looks) || (value == 0 && look->hasNumber)) return;
    SceneObject* object = EntityMgr::LoadEntity(ConstantPrefab::HarmValueWnd);
    if (!object) return;
    object->SetName(ConstantPrefab::HarmValueWnd);
    object->SetParent(parent);
    // Below the window's cards and its clock.
    constexpr float head = 115;
    const float top = Interface::Area().max.y - head;
    Vector3 point = MapManger::RefreshHpPos(place);
    // Must be asked before the cut below. A number that is cut to the top has no room above, so
    // its steps lead downwards.
    const bool isBelowTop = point.y < top;
    point.y = std::min(point.y, top);
    object->SetPosition(point);
    // Needs parent and position to be set, since it compares the number with its siblings.
    StepAside(*object, isBelowTop);
    const std::string number = look->hasNumber ? NumberText(float(std::abs(value))) : "";
    object->Get<HarmValueWnd>()->Show(look->style, number, type == Type::Crit);
}

}  // namespace lordward
