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
    static NewCombatWnd* Create(std::int64_t curValue, std::int64_t preValue);
    // Before its time: something else is shown now.
    static void Close();
    // It waits while something is revealed that it would give away.
    static void SetWaiting(bool isWaiting);
    // How far the value goes in a frame.
    static std::int64_t GetIncrementValue(std::int64_t difference);

    void OnShow() override;
    void OnFrame() override;

  private:
    Routine Play();
    void ShowDifference();
    Routine End();

    static inline Ref<NewCombatWnd> wnd_;

    std::int64_t curValue_ = 0;
    std::int64_t shownValue_ = 0;
    std::int64_t difference_ = 0;
    bool isCounting_ = false;
};

// Opens a window above all panels that is none itself: banners, changes of power.
SceneObject* CreateAbovePanels(std::string_view templateName);

}  // namespace lordward
