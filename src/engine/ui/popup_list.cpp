/*
 * Builds the list out of child objects when it opens and destroys them when it closes. A tap on an
 * entry and a call of SetValue both end in Choose, which updates the label and tells the
 * listeners.
 */
#include "engine/ui/popup_list.h"

#include "engine/core/handlers.h"
#include "engine/ui/interface.h"
#include "engine/ui/panel.h"
#include "engine/ui/sprite.h"
#include "engine/ui/touch_listener.h"

namespace lordward {
namespace {

// An open list lies above every panel of the stack.
constexpr int listOrder = 90;

// Here `half` is half the size of what has to fit. If that is larger than the screen, `free`
// becomes 0 and the object is centred, where a negative one would turn the limits of the clamp
// round.
void KeepOnScreen(SceneObject& object, Vector2 half) {
    const Rect screen = Interface::Area();
    const Vector2 place(object.Position());
    const Vector2 free = glm::max(screen.Size() / 2.0f - half, Vector2(0));
    object.SetPosition(
        {glm::clamp(place, screen.Center() - free, screen.Center() + free), object.Position().z});
}

}  // namespace

REGISTER_COMPONENT(PopupList);

void PopupList::OnCreate() {
    if (label) label->SetText(value_);
}

void PopupList::OnHide() { Close(); }

// Of several items with this text the first one is taken, which counts as a change if a later one
// was chosen.
void PopupList::SetValue(std::string value) {
    const auto item = std::ranges::find(items, value);
    Choose(item == items.end() ? -1 : int(item - items.begin()), std::move(value));
}

void PopupList::Choose(int place, std::string value) {
    // The same text at another place is a change. A text that isn't among the items has no place
    // to compare, so the text alone decides.
    const bool isSame = value == value_ && (place == place_ || place_ < 0) && !isNewChoice_;
    place_ = place;
    if (isSame) return;
    isNewChoice_ = false;
    value_ = std::move(value);
    if (label) label->SetText(value_);
    onChange(this);
    if (!change.empty()) Handlers::CallByName(Owner(), change);
}

void PopupList::SetItems(std::vector<std::string> newItems) {
    // The entries on the screen carry places in the old items, so they go first.
    Close();
    items = std::move(newItems);
    isNewChoice_ = true;
    place_ = -1;
}

void PopupList::OnClick() { IsOpen() ? Close() : Open(); }

void PopupList::Open() {
    const Widget* own = Owner()->Get<Widget>();
    if (IsOpen() || !own) return;
    SceneObject* list = SceneObject::Create("list", Owner());
    list_ = list;
    list->Add<Panel>()->SetSortingOrder(listOrder);
    // A touch anywhere else closes the list.
    SceneObject* outside = SceneObject::Create("outside", list);
    outside->Add<Widget>()->SetSize({10000, 10000});
    BindClick(outside, Bind<&PopupList::Close>(this));

    Vector2 entry = own->Size();
    const Rect screen = Interface::Area();
    // With a screen 640 high and entries of 40, 15 rows fit. Then 32 items need 3 columns, which
    // are evened out to 11 rows each. Without items there are 0 rows, and the loop that divides by
    // them below doesn't run.
    const int mostRows = std::max(int((screen.Size().y - 40) / entry.y), 1), count = int(items.size());
    const int columns = std::max((count + mostRows - 1) / mostRows, 1),
              rows = (count + columns - 1) / columns;
    Vector2 size = entry * Vector2(columns, rows);
    SceneObject* ground = SceneObject::Create("ground", list);
    Rect area = own->Area();
    // Both are heights of the ground's centre, with a gap of 4 to the widget.
    float below = area.min.y - size.y / 2 - 4, above = area.max.y + size.y / 2 + 4;
    bool hasRoom = Owner()->ToWorld({0, below - size.y / 2, 0}).y > screen.min.y;
    ground->SetLocalPosition({area.Center().x, hasRoom ? below : above, 0});
    KeepOnScreen(*ground, size / 2.0f + 10.0f);
    auto* sprite = ground->Add<Sprite>();
    sprite->SetSprite("panel");
    sprite->SetSize(size + 12.0f);
    for (int i = 0; i < count; ++i) {
        // Fills column by column: with 11 rows, item 25 stands in column 2, row 3, both counted
        // from 0.
        const Vector2 cell(i / rows, -(i % rows));
        const Vector2 first = (entry - size) / 2.0f;
        AddEntry(i, Vector2(first.x, -first.y) + cell * entry, entry);
    }
}

void PopupList::AddEntry(int place, Vector2 position, Vector2 size) {
    const std::string& item = items[std::size_t(place)];
    SceneObject* entry = SceneObject::Create(item, list_->Child("ground"));
    entry->SetLocalPosition({position, 0});
    auto* text = entry->Add<Label>();
    text->SetSize(size - 8.0f);
    text->SetText(item);
    if (label) text->SetFontSize(label->FontSize());
    // Without a known place the text decides, so every item with the same text is marked.
    if (place_ < 0 ? item == value_ : place == place_) text->SetColor(Rgb(0xffd98a));
    BindClick(entry, Bind(this, [this, place, item](SceneObject*) {
                  // Closed first, so that listeners called by Choose find the list shut and may
                  // open it again.
                  Close();
                  Choose(place, item);
              }));
}

void PopupList::Close() {
    if (list_) list_->Destroy();
    list_ = nullptr;
}

}  // namespace lordward
