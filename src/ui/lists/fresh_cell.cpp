/*
 * Gives a reused cell its first look back. The first call for a cell walks its tree and stores,
 * for the parts it knows, closures that hold a part's present value and set it again; later calls
 * run these closures in the order they were stored. The store lies in a component on the cell, so
 * it lives as long as the cell does. The first call must come before the caller fills the cell, or
 * the filled look would be the one that is kept.
 */
#include "ui/lists/fresh_cell.h"

#include <functional>
#include <vector>

#include "engine/core/scene_object.h"
#include "engine/stage/box_collider.h"
#include "engine/ui/widgets.h"

namespace lordward {
namespace {

// Remembers how a cell looked before its first filling. The component is on the cell itself.
class FirstLook : public Component {
  public:
    bool IsKept() const { return !parts_.empty(); }
    void Keep(SceneObject* object);
    void Restore() const;

  private:
    void KeepComponent(Component* component);
    void KeepWidget(Widget* widget);
    template <class T>
    void Add(T* part, std::function<void(T&)> restore) {
        // The part is looked up at each run, so one that has been destroyed since is passed over.
        parts_.push_back([part = Ref<T>(part), restore = std::move(restore)] {
            if (T* kept = part.Get()) restore(*kept);
        });
    }

    std::vector<std::function<void()>> parts_;
};

void FirstLook::Restore() const {
    for (const auto& restore : parts_) restore();
}

void FirstLook::Keep(SceneObject* object) {
    for (Component* component : object->Components()) KeepComponent(component);
    // The parts of a text field aren't reset: they show what was typed.
    if (object->Get<Input>()) return;
    for (SceneObject* child : object->Children()) {
        // Only the children's own switches are kept. Whether the cell itself is shown is left to
        // the list.
        Add<SceneObject>(child, [on = child->IsActiveSelf()](SceneObject& part) { part.SetActive(on); });
        Keep(child);
    }
    if (auto* toggle = object->Get<Toggle>()) {
        // Stored after the children's closures and so run after them: the toggle's present value
        // is set once more when its parts have their first look back.
        Add<Toggle>(toggle, [](Toggle& part) { part.SetSilently(part.Value()); });
    }
}

void FirstLook::KeepComponent(Component* component) {
    if (auto* widget = dynamic_cast<Widget*>(component)) KeepWidget(widget);
    if (auto* collider = dynamic_cast<BoxCollider*>(component)) {
        Add<BoxCollider>(collider, [on = collider->IsEnabled()](BoxCollider& part) { part.SetEnabled(on); });
    }
    if (auto* button = dynamic_cast<Button*>(component)) {
        Add<Button>(button, [usable = button->IsUsable()](Button& part) {
            if (part.IsUsable() != usable) part.SetUsable(usable);
        });
    }
}

void FirstLook::KeepWidget(Widget* widget) {
    Add<Widget>(widget, [color = widget->GetColor()](Widget& part) {
        const SceneObject* owner = part.Owner();
        // While a TweenAlpha is on the object, the colour is left alone.
        if (part.GetColor() != color && !owner->Get<TweenAlpha>()) {
            part.SetColor(color);
        }
    });
    if (auto* label = dynamic_cast<Label*>(widget)) {
        Add<Label>(label, [key = label->Key(), text = label->Text()](Label& part) {
            // A label with a key gets the key back, not the text that was read from it.
            key.empty() ? part.SetText(text) : part.SetTextKey(key);
        });
    }
    if (auto* picture = dynamic_cast<PictureView*>(widget)) {
        Add<PictureView>(picture, [look = picture->GetLook()](PictureView& part) { part.SetLook(look); });
    }
    if (auto* sprite = dynamic_cast<Sprite*>(widget)) {
        Add<Sprite>(sprite, [atlas = sprite->Atlas(), name = sprite->SpriteName()](Sprite& part) {
            part.SetSprite(atlas, name);
        });
    }
    if (auto* texture = dynamic_cast<TextureView*>(widget)) {
        Add<TextureView>(texture, [name = texture->TextureName()](TextureView& part) {
            if (part.TextureName() != name) part.SetTexture(name.empty() ? "null" : name);
        });
    }
}

}  // namespace

void StartFresh(SceneObject* cell) {
    auto* first = cell->GetOrAdd<FirstLook>();
    first->IsKept() ? first->Restore() : first->Keep(cell);
}

}  // namespace lordward
