// An object that the player drags onto a surface. Each step may be overridden; call the base step from it.
#pragma once

#include "engine/ui/touch.h"

namespace lordward {

// Which way a drag must start to lift the item; other drags scroll the list that it lies in.
enum class Restriction { None, Horizontal, Vertical, PressAndHold };
inline constexpr std::string_view restrictionNames[] = {"none", "horizontal", "vertical", "press-and-hold"};
constexpr std::span<const std::string_view> NamesOf(Restriction) { return restrictionNames; }

class DragItem : public Touchable {
  public:
    Restriction restriction = Restriction::None;
    // For vertical items in a list that can scroll: only a pull upwards lifts the item.
    bool isForEmbattle = false;
    bool interactable = true;
    float pressAndHoldDelay = 1;

    // The item that the player is dragging, or none. Meanwhile the list that the item came from must stay as
    // it is.
    static DragItem* Current();

    void OnPress(bool down) override;
    // Whether the pull lifts the item, which depends on its restriction.
    bool OnDragStart() override;
    void OnDrag(Vector2 delta) override;
    void OnDragEnd() override;
    void OnFrame() override;
    void OnHide() override;

    // Lifts the item now, whatever the restriction.
    virtual void StartDragging();
    void StopDragging();

    FIELDS(Touchable, restriction, isForEmbattle, interactable, pressAndHoldDelay)

  protected:
    virtual bool MayStart(Vector2 total) const;
    // Called to take the item out of its list, above everything else.
    virtual void OnDragDropStart();
    virtual void OnDragDropMove();
    // Called with the topmost object below the item, or none. The item goes back to its parent; when that is
    // gone, the item ends, too.
    virtual void OnDragDropRelease(SceneObject* surface);
    virtual void OnDragDropEnd();

  private:
    void MoveTo(SceneObject* parent);

    static inline Ref<DragItem> current_;

    Ref<SceneObject> parent_;
    int place_ = 0;
    Vector3 grip_{0};  // from the pointer to the item
    bool isDragged_ = false;
    double pressedAt_ = 0;
    bool isPressed_ = false;
};

}  // namespace lordward
