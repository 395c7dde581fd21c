/*
 * Keeps the fields of one thing and its object on the map in step, in both directions. Typed
 * numbers move or turn the object, and ShowPlace writes the object's place and angle back into the
 * fields. isShowing_ keeps those writes from being taken for typing. mapObj must be set before
 * Init, which hooks the object's onMove to the fields and to the row's own onMove.
 */
#include "tools/map/map_set_item.h"

#include <cmath>

#include "foundation/number_text.h"

namespace lordward {

REGISTER_COMPONENT(MapSetItem);

void MapSetItem::OnCreate() {
    for (const Ref<Input>& input : {xInput, yInput, zInput}) {
        input->onChange.Add(Bind<&MapSetItem::OnInputChange>(this));
        // A text that is no number stays in the field, for the designer to correct.
        input->onLeave.Add(Bind(this, [this] {
            if (GetPos()) ShowPlace();
        }));
    }
    if (yRotateInput) yRotateInput->onChange.Add(Bind<&MapSetItem::OnRotateChange>(this));
    if (ySlider) ySlider->onChange.Add(Bind<&MapSetItem::OnYSliderChange>(this));
    BindClick(saveBtn, Bind(this, [this] { onSave(); }));
    if (deleteBtn) BindClick(deleteBtn.Get(), Bind(this, [this] { onDelete(); }));
}

void MapSetItem::Init(const std::string& name) {
    if (nameLabel) nameLabel->SetText(name);
    mapObj->textMesh->text = name;
    mapObj->onMove = Bind(this, [this] {
        ShowPlace();
        onMove();
    });
    ShowPlace();
}

void MapSetItem::SetActive(bool isActive) {
    Owner()->SetActive(isActive);
    if (mapObj) mapObj->Owner()->SetActive(isActive);
}

void MapSetItem::ShowPlace() {
    if (!mapObj) return;
    isShowing_ = true;
    const Vector3 position = mapObj->Owner()->LocalPosition();
    Show(*xInput, position.x);
    Show(*yInput, position.y);
    Show(*zInput, position.z);
    const float angle = mapObj->Direction().y;
    if (yRotateInput) Show(*yRotateInput, angle);
    if (ySlider) ySlider->SetValue(angle / 360);
    isShowing_ = false;
}

// A field in which the designer is typing isn't changed.
void MapSetItem::Show(Input& input, float number) const {
    if (input.IsSelected()) return;
    // Rounds to hundredths. Adding 0.0 turns a negative zero into a plain one: -0.004 rounds to
    // -0.0 and is shown without a minus sign.
    const double rounded = std::round(double(number) * 100) / 100 + 0.0;
    input.SetText(isShort ? NumberText(rounded) : FixedText(rounded, 2));
}

std::optional<Vector3> MapSetItem::GetPos() const {
    // The height must be a number even if isOnGround then replaces it with 0.
    const auto x = ParseNumber(xInput->Text()), y = ParseNumber(yInput->Text()),
               z = ParseNumber(zInput->Text());
    if (!x || !y || !z) return std::nullopt;
    return Vector3(*x, isOnGround ? 0 : *y, *z);
}

void MapSetItem::OnInputChange() {
    const auto position = GetPos();
    if (isShowing_ || !mapObj || !position) return;
    mapObj->MoveTo(*position);
    // Runs the handler from Init, so a typed move also refreshes the fields and reaches the row's
    // onMove.
    mapObj->onMove();
}

void MapSetItem::OnRotateChange() {
    const auto angle = ParseNumber(yRotateInput->Text());
    if (isShowing_ || !mapObj || !angle) return;
    mapObj->TurnTo({0, float(*angle), 0});
    ShowPlace();
}

void MapSetItem::OnYSliderChange() {
    if (isShowing_ || !mapObj) return;
    constexpr float wholeTurn = 360;
    // The slider's share of a turn becomes degrees, in hundredths: 0.25 gives 90, and 0.3333 gives
    // 119.99 instead of 119.988.
    mapObj->TurnTo({0, std::round(ySlider->Value() * wholeTurn * 100) / 100, 0});
    ShowPlace();
}

}  // namespace lordward
