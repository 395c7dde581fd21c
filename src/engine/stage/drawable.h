#pragma once

#include <vector>

#include "engine/core/component.h"

namespace lordward {

class Canvas;
class View;

// Something of the scene that can be seen: a model, an effect, a line. Cameras draw the active ones; a panel
// draws those below it among its widgets.
//
// Lower queues are drawn first; within one queue, the farthest first.
class Drawable : public Component {
  public:
    enum Queue { Below = 1000, Lying = 2000, Standing = 3000, InFront = 4000 };
    int queue = Standing;
    float nearer = 0;  // comes in the order as if it stood this much nearer
    FIELDS(Component, queue, nearer)

    virtual void Draw(Canvas& canvas, const View& view) = 0;

    void OnShow() override;
    void OnHide() override;

    // The active drawables, in the order in which they were shown.
    static const std::vector<Drawable*>& All();
};

}  // namespace lordward
