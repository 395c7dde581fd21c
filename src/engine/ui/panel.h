// Holds widgets together: they share its depth, fade with it, show only inside its window when it clips, and
// not at all while it is switched off.
#pragma once

#include <array>

#include "engine/core/component.h"
#include "engine/core/signal.h"
#include "engine/graphics/rect.h"

namespace lordward {

class Panel : public Component {
  public:
    int Depth() const { return depth_; }
    void SetDepth(int depth);
    // Panels of a higher order lie above all others, whatever their depth.
    int SortingOrder() const { return sortingOrder_; }
    void SetSortingOrder(int order);

    float Alpha() const { return alpha_; }
    void SetAlpha(float alpha) { alpha_ = alpha; }

    // Without touch nothing below the panel is hit, whatever the colliders there say.
    bool HasTouch() const { return touch_; }
    void SetTouch(bool on) { touch_ = on; }

    // The window: a region in the panel's own space, moved by an offset. A scroll view moves its object one
    // way and the offset the other, so that the window stays.
    bool Clips() const { return clips_; }
    void SetClips(bool clips) { clips_ = clips; }
    Vector2 ClipCenter() const { return clipCenter_; }
    Vector2 ClipSize() const { return clipSize_; }
    void SetClipRegion(Vector2 center, Vector2 size);
    Vector2 ClipOffset() const { return clipOffset_; }
    void SetClipOffset(Vector2 offset);
    // How far from the window's edges things fade out.
    Vector2 ClipSoftness() const { return clipSoftness_; }
    // Called when region or offset have changed.
    Signal<Panel*> onClipMoved;

    // The window in the panel's own space; the whole screen for a panel that doesn't clip.
    Rect Window() const;
    // The window's corners in the world: lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> WorldCorners() const;
    float Width() const { return Window().Width(); }
    float Height() const { return Window().Height(); }

    // The object that was clicked to open the panel, or none.
    SceneObject* OpenedBy() const { return openedBy_.Get(); }

    // The drawing number of the panel's lowest widget (see Widget::Queue); 0 before any was drawn.
    int FirstQueue() const { return firstQueue_; }

    void OnCreate() override;

    FIELDS(Component, depth_, sortingOrder_, alpha_, touch_, clips_, clipCenter_, clipSize_, clipOffset_,
           clipSoftness_)

  private:
    friend class Interface;
    int depth_ = 0;
    int sortingOrder_ = 0;
    float alpha_ = 1;
    bool touch_ = true;
    bool clips_ = false;
    Vector2 clipCenter_{0, 0}, clipSize_{0, 0}, clipOffset_{0, 0}, clipSoftness_{0, 0};
    int firstQueue_ = 0;
    Ref<SceneObject> openedBy_;
};

}  // namespace lordward
