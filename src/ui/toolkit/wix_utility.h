// Small operations on the objects and widgets of panels. Setting the text, colour or picture of a widget is
// the widget's own business.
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
    // Keeps position and scale below the new parent, and turns the object straight.
    static void SetParent(Target target, Target parent);
    // At the parent's own place. Nothing when either is missing.
    static void SetParentToIdentity(SceneObject* item, SceneObject* parent);
    static void ResetObj(Target object);

    static Sprite* SetAtlas(const std::string& atlas, Target parent, const std::string& spriteName,
                            bool isMakePerfect = false);
    // Takes the sprite's variant for the player's language, if its atlas has one.
    static void RefreshSprite(Sprite* sprite);
    // "[ffd98a]text[-]"
    static std::string GetTextWithColor(const Color& color, std::string_view text);
    static void RemoveBoxCollider(Target target);

    // Rows of a grid, of a wrapped list, and of whichever an object has.
    static int GetGridRowCount(const Grid& grid);
    static int GetWrapContentRowCount(const WrapContainer& list);
    static int GetListRowCount(Target container);
    // From one row to the next; 0 for an object that is no list.
    static float GetItemSize(Target container);

    // Moves all panels of an object in depth.
    static void AdjustPanelDepth(SceneObject* object, int adjustment, bool isExceptSelf = false);
    // Ends all children but the first ones. Nothing for a negative count.
    static void ClearChildren(Target parent, int count);
};

}  // namespace lordward
