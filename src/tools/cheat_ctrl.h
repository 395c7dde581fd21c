// The game master's panel: testers steer their account with it, and the rules of the battles on this device.
// Only debug builds have a button for it, and the server listens to testers alone.
#pragma once

#include <cstdint>
#include <string_view>

#include "engine/ui/input.h"
#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class CheatCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "CheatPanel";

    Ref<Input> idInput, numInput, mainHeroExpInput, dropInput, storyLevelInput, heroExperimentInput;
    Ref<Input> storyInput, mainLineInput, endlessLvInput, timeTempleLvInput, maxSQInput;
    Ref<Input> jumpStarBattlefieldInput, battleLogInput, betStateInput;
    Ref<Input> passGuideInput, gotoGuideInput, resetGuideInput;
    Ref<Sprite> angerTip;
    FIELDS(UIComponent, idInput, numInput, mainHeroExpInput, dropInput, storyLevelInput, heroExperimentInput,
           storyInput, mainLineInput, endlessLvInput, timeTempleLvInput, maxSQInput, jumpStarBattlefieldInput,
           battleLogInput, betStateInput, passGuideInput, gotoGuideInput, resetGuideInput, angerTip)

    static CheatCtrl* Create() { return UIComponent::Create<CheatCtrl>(PATH); }

    void OnStart() override;

    // A tester's command. What would give nothing isn't sent.
    static void OnNet(std::string_view module, int type = 0, std::int64_t num = 0);

    void OnAddExp();
    void OnAddItem();
    void OnAddMainHeroExp();
    void OnDrop();
    void OnStoryLevel();
    void OnArtifact();
    void OnTimeTemple();
    void OnMainLine();
    void OnOpenStory();
    void OnJumpStarBattlefield();
    void OnPeakGame();
    void OnExperiment();
    void OnEndless();
    void OnAnger();
    // A battle between players again, from its log.
    void OnBattleLog(const std::string& name);
    void OnBattleLogFile();
    // The first stages and the tutorial of them are over, and a hero is drawn for nothing.
    void OnPass8Guide();

    // The tutorial (cheat_guide.cpp).
    void OnPassGuide();
    void OnGoToGuide();
    void OnResetGuide();

  private:
    static void FinishGuidesUpTo(int lastId);
};

}  // namespace lordward
