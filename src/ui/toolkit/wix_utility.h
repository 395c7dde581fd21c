// Small operations on the objects and widgets of panels. To set the text, colour or picture of a widget, call
// the widget itself.
#pragma once

#include <string>
#include <string_view>

#include "engine/ui/target.h"

namespace lordward {

class Grid;
class Sprite;
class WrapContainer;
struct Color;

class WixUtility {
  public:
    // The object keeps its local position and scale, but not its rotation.
    static void SetParent(Target target, Target parent);
    // Puts an item at its parent's own place. Does nothing when either is missing.
    static void SetParentToIdentity(SceneObject* item, SceneObject* parent);
    static void ResetObj(Target object);

    static Sprite* SetAtlas(const std::string& atlas, Target parent, const std::string& spriteName,
                            bool isMakePerfect = false);
    // Shows the sprite's variant for the player's language, if its atlas has one.
    static void RefreshSprite(Sprite* sprite);
    // "[ffd98a]text[-]"
    static std::string GetTextWithColor(const Color& color, std::string_view text);
    static void RemoveBoxCollider(Target target);

    // The number of rows of a grid, of a wrapped list, and of an object that has either.
    static int GetGridRowCount(const Grid& grid);
    static int GetWrapContentRowCount(const WrapContainer& list);
    static int GetListRowCount(Target container);
    // The distance from one row to the next; 0 for an object that is no list.
    static float GetItemSize(Target container);

    // Moves all panels of an object in depth.
    static void AdjustPanelDepth(SceneObject* object, int adjustment, bool isExceptSelf = false);
    // Ends all children but the first `count`. Does nothing for a negative count.
    static void ClearChildren(Target parent, int count);
};

}  // namespace lordward
