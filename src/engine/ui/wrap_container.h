// A few children that stand for a list of any length: while the scroll view moves, a child that leaves the
// window at one end comes back at the other, and the owner fills it again.
//
// Places count from 0; in a vertical list they run downwards and their numbers are negative (see minIndex).
#pragma once

#include "engine/core/component.h"

namespace lordward {

class Panel;
class ScrollView;

class WrapContainer : public Component {
  public:
    // The distance from one child to the next.
    int itemSize = 100;
    // Children outside the window are switched off.
    bool cullContent = true;
    // The first and the last place of the list; for a vertical list those are 1 - count and 0. Equal numbers
    // set no limits.
    int minIndex = 0, maxIndex = 0;
    bool hideInactive = false;

    // Called to fill a child: with the child, its number among the children, its place in the list.
    Callback<void(SceneObject*, int, int)> onInitializeItem;

    // Takes the children in the order of their positions, or of their names, and lays them out from the
    // start.
    virtual void SortBasedOnScrollMovement();
    virtual void SortAlphabetically();
    // Moves children that have left the window to the other end.
    virtual void WrapContent();

    void OnStart() override;

    FIELDS(Component, itemSize, cullContent, minIndex, maxIndex, hideInactive)

  protected:
    // Called when the window of the scroll view has moved over the content.
    virtual void OnMove(Panel* panel);
    virtual void ResetChildPositions();
    virtual void UpdateItem(SceneObject* item, int index);

    // Finds the panel and the scroll view above; false when there is none, or when the view moves on both
    // axes.
    bool CacheScrollView();
    void CollectChildren();
    // Whether the list has an item for a position on its axis.
    bool HasPlace(float position) const;

    Ref<Panel> mPanel;
    Ref<ScrollView> mScroll;
    bool mHorizontal = false;
    // True until the container has started: the first pass fills every child in its place.
    bool mFirstTime = true;
    std::vector<Ref<SceneObject>> mChildren;
};

}  // namespace lordward
