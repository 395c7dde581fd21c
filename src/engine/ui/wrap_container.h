// A few children that stand for a list of any length: while the scroll view moves, those that leave the
// window at one end come back at the other, and the owner fills them anew.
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
    // The first and last place of the list, 1 - count and 0 for a vertical one. Equal: no limits.
    int minIndex = 0, maxIndex = 0;
    bool hideInactive = false;

    // Fills a child: the child, its number among the children, its place in the list.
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
    // The window of the scroll view has moved over the content.
    virtual void OnMove(Panel* panel);
    virtual void ResetChildPositions();
    virtual void UpdateItem(SceneObject* item, int index);

    // Finds panel and scroll view above; false when there is none or it moves freely.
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
