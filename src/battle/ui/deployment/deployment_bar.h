#pragma once

#include <memory>
#include <vector>

#include "battle/ui/deployment/fight_creat_hero_control.h"
#include "engine/ui/widgets.h"
#include "ui/lists/object_pool.h"

namespace lordward {

class AgentHeroController;
struct HeroInfo;
class JsonValue;

// The heroes that aren't on the field, to be dragged there before the fight; and the place that takes one
// back.
class DeploymentBar : public Component {
  public:
    Ref<SceneObject> bar;   // slides in and out
    Ref<Sprite> barGround;  // as long as its heroes need
    Ref<Grid> grid;
    Ref<SceneObject> preIconObj;  // the cell
    Ref<ScrollView> scrollView;
    Ref<SceneObject> moveBackIcon, moveBackTip;
    Ref<Label> countLab;  // heroes on the field, and how many may be there
    FIELDS(Component, bar, barGround, grid, preIconObj, scrollView, moveBackIcon, moveBackTip, countLab)

    void Open();
    void Close();
    // Ends its cells, whose heroes go with their battle.
    void Clear();
    void ShowCount(int heroes, int most);

    // The pointer has a hero until it lets go: one of the bar's cells, or one who stood on a base.
    void OnSelected(SceneObject* item);
    void PickUp(AgentHeroController& hero);
    // Shows the place that takes heroes back, and whether the pointer is over it.
    void MoveBack(bool open, bool moveBack);

    // The heroes on the tower bases in the server's form.
    static JsonValue LineUp();
    // Whether one hero comes before another.
    static bool CompareTo(const HeroInfo& a, const HeroInfo& b);

    void OnFrame() override;

  private:
    void InitHeros();
    void FillCells(const std::vector<const HeroInfo*>& heroes);
    void RaiseField();
    void Lift(SceneObject* item, TowerBottom* from);
    void FitGround(int heroes);

    std::unique_ptr<ObjectPool> cells_;
    FightCreatHeroControl drag_;
    Vector2 screen_{0, 0};  // for which the field stands
};

}  // namespace lordward
