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

// The heroes that aren't on the field. Before the fight the player drags them there, or back to a place
// beside the bar.
class DeploymentBar : public Component {
  public:
    Ref<SceneObject> bar;   // slides in and out
    Ref<Sprite> barGround;  // as wide as its heroes need
    Ref<Grid> grid;
    Ref<SceneObject> preIconObj;  // the original of all cells
    Ref<ScrollView> scrollView;
    Ref<SceneObject> moveBackIcon, moveBackTip;
    Ref<Label> countLab;  // number of heroes on the field, and the limit
    FIELDS(Component, bar, barGround, grid, preIconObj, scrollView, moveBackIcon, moveBackTip, countLab)

    void Open();
    void Close();
    // Removes all cells. Their heroes belong to the battle that has ended.
    void Clear();
    void ShowCount(int heroes, int most);

    // The player drags a hero: one of the bar's cells, or a hero who stood on a base.
    void OnSelected(SceneObject* item);
    void PickUp(AgentHeroController& hero);
    // Shows the place that takes heroes back; `moveBack`: the pointer is over it.
    void MoveBack(bool open, bool moveBack);

    // The heroes on the tower bases, in the form that the server reads.
    static JsonValue LineUp();
    // Whether hero `a` comes before hero `b`.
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
    Vector2 screen_{0, 0};  // size of the screen to which the field was fitted
};

}  // namespace lordward
