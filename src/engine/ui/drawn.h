// Everything that the interface draws: widgets, and models and effects that stand among them.
//
// What comes later in the tree covers what comes earlier. Depths change that: the panel's sorting order
// counts first, then the panel's depth, then the depth of the thing itself.
#pragma once

#include "engine/core/component.h"
#include "engine/graphics/rect.h"

namespace lordward {

class Canvas;
class Panel;
struct Affine;

class Drawn : public Component {
  public:
    int Depth() const { return depth_; }
    void SetDepth(int depth);

    // The nearest panel above; none outside of any.
    Panel* GetPanel() const;

    // The number in the drawing order of this frame, 0 while it isn't drawn. Neighbours lie ten apart.
    int Queue() const { return drawnQueue_; }
    // Draws it at this number instead of its place in the tree: an effect just above some widget. 0 ends
    // that.
    void SetQueue(int queue);

    // What it covers, in its own space. Nothing outside the window of its panel is drawn.
    virtual Rect Area() const = 0;
    virtual void Draw(Canvas& canvas, const Affine& at, float alpha) = 0;
    // How far it fades and moves everything below it in the tree.
    virtual float AlphaBelow() const { return 1; }
    virtual Vector2 ShiftBelow() const { return {0, 0}; }

    void OnShow() final;
    void OnHide() final;

    FIELDS(Component, depth_)

  private:
    friend class Interface;
    int depth_ = 0;
    int queue_ = 0;
    int drawnQueue_ = 0;
};

}  // namespace lordward
