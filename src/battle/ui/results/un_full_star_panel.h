/*
 * Declares a panel that is made and filled through Create, and the item that it copies once for
 * each table row.
 */
#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

// The row class lives in the global namespace, so it has to be declared before lordward opens.
class FullStarStrategyEntity;

namespace lordward {

// Advice on how to win with all stars: ways to grow stronger.
class UnFullstarPanel : public UIComponent {
  public:
    static constexpr const char* PATH = "UnFullstarPanel";

    std::vector<Ref<Sprite>> stars;
    Ref<Grid> grid;
    Ref<SceneObject> preStarItem;
    FIELDS(UIComponent, stars, grid, preStarItem)

    static UnFullstarPanel* Create(int starNum);

  private:
    void Init(int starNum);
};

class FullStarItem : public Component {
  public:
    Ref<Sprite> icon;
    Ref<Label> nameLab, descLab;
    Ref<SceneObject> arrow;
    FIELDS(Component, icon, nameLab, descLab, arrow)

    void Init(const FullStarStrategyEntity& row);
    void OnGoto();

  private:
    // Set by Init; stays 0 for a row without a target.
    int functionId_ = 0;
};

}  // namespace lordward
