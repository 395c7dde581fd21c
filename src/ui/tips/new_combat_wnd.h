// How the player's battle power has changed: the value counts from the old to the new one, and goes by
// itself.
#pragma once

#include <string_view>

#include "engine/ui/widgets.h"

namespace lordward {

class NewCombatWnd : public Component {
  public:
    static constexpr const char* combatPathName = "NewCombatWnd";

    Ref<Sprite> battleIcon, valueBg, battleTip;
    Ref<Label> battleValueLab, incrementValueLab;
    FIELDS(Component, battleIcon, valueBg, battleTip, battleValueLab, incrementValueLab)

    // Takes the place of one that is still there.
    static NewCombatWnd* Create(int curValue, int preValue);
    // How far the value goes in a frame.
    static int GetIncrementValue(int difference);

    void OnFrame() override;

  private:
    Routine Play();
    void ShowDifference();
    Routine End();

    static inline Ref<NewCombatWnd> wnd_;

    int curValue_ = 0;
    int shownValue_ = 0;
    int difference_ = 0;
    bool isCounting_ = false;
};

// Opens a window above all panels that is none itself: banners, changes of power.
SceneObject* CreateAbovePanels(std::string_view templateName);

}  // namespace lordward
