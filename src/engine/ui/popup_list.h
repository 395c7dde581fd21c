// A choice of texts that opens below its object, or above it at the foot of the screen. A list that is too
// long for the screen stands in several columns.
#pragma once

#include "engine/core/signal.h"
#include "engine/ui/control.h"
#include "engine/ui/label.h"

namespace lordward {

class PopupList : public Control {
  public:
    std::vector<std::string> items;

    // Called when the value has changed, by a choice or by code.
    Signal<PopupList*> onChange;
    // The method to call, by name (see Handlers).
    std::string change;

    const std::string& Value() const { return value_; }
    // The text may be one that isn't among the items.
    void SetValue(std::string value);
    // The place of the chosen item, since two items may have the same text; -1 for a text that isn't among
    // them.
    int Place() const { return place_; }
    // Replaces the items. The value stays on the screen; the next choice counts as a change whatever it is.
    void SetItems(std::vector<std::string> newItems);

    // Shows the value.
    OptionalRef<Label> label;

    bool IsOpen() const { return list_ != nullptr; }
    void Open();
    void Close();

    void OnCreate() override;
    void OnClick() override;
    void OnHide() override;

    FIELDS(Control, items, change, value_, label)

  private:
    void AddEntry(int place, Vector2 position, Vector2 size);
    void Choose(int place, std::string value);

    std::string value_;
    int place_ = -1;
    bool isNewChoice_ = false;
    Ref<SceneObject> list_;
};

}  // namespace lordward
