// How the player's battle power has changed: the value counts from the old to the new one, and then the
// window closes by itself.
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

    // Replaces an older window that is still there.
    static NewCombatWnd* Create(std::int64_t curValue, std::int64_t preValue);
    // Closes the window early, when something else is to be shown.
    static void Close();
    // Makes the window wait, for example while a draw is being revealed, whose result the new power would
    // give away.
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

// Opens something above all panels that is no panel itself: banners, changes of power.
SceneObject* CreateAbovePanels(std::string_view templateName);

}  // namespace lordward
