#pragma once

#include <string>
#include <vector>

#include "campaign/line_up/line_up_pit.h"
#include "foundation/system_delegate.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Puts heroes on the nine places of a line-up for battles between players.
class EmbattlePanel : public UIComponent {
  public:
    static constexpr const char* PATH = "MTEmbattlePanel";

    std::vector<Ref<LineUpPit>> upItems;
    Ref<Grid> heroGrid;
    Ref<SceneObject> heroCell, modelPos, button, closeBtn;
    Ref<Label> battleCombat, countLab, buttonLab;
    FIELDS(UIComponent, upItems, heroGrid, heroCell, modelPos, button, closeBtn, battleCombat, countLab,
           buttonLab)

    // By the line-up's type (BattleTeamType). The button saves it, and closes the panel once that is done.
    static void Create(int teamType, const char* buttonText, SystemDelegate::VoidDelegate onSaved = nullptr);

    void OnCreate() override;

  private:
    void Init(int teamType);
    void Show();
    void ShowHeroes();
    void ShowPower();
    void OnDrop(const LineUpHero& hero, int target);
    bool CheckCanUp(int target) const;
    void OnSave();

    int teamType_ = 0;
    std::vector<int> team_;  // by place, 0 for none
    SystemDelegate::VoidDelegate onSaved_;
};

}  // namespace lordward
