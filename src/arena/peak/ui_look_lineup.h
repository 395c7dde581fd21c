/*
 * Declares the window that shows an opponent's line-up, filled once by Create.
 */
#pragma once

#include <vector>

#include "arena/opponents/team_view.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// An opponent's teams, except for the hidden one.
class UILookLineup : public UIComponent {
  public:
    static constexpr const char* PATH = "LookLineupPanel";

    // Its length sets how many teams Create goes through; hideIndex counts from 0 in it.
    std::vector<Ref<TeamView>> mHeroList;
    Ref<SceneObject> mClose;
    FIELDS(UIComponent, mHeroList, mClose)

    static void Create(const std::vector<int>& lineUp, const OpponentHeroes& heroes, int hideIndex);

    void OnCreate() override;
};

}  // namespace lordward
