// The game master's panel: with it, testers change their account, and the rules of the battles on this
// device. Only debug builds have a button for it, and the server accepts its commands only from testers.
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

    // Sends a tester's command. A command without effect isn't sent.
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
    // Plays a battle between players again, from its log.
    void OnBattleLog(const std::string& name);
    void OnBattleLogFile();
    // Ends the tutorial of the first stages: they count as won, and a hero is drawn for free.
    void OnPass8Guide();

    // The buttons for the tutorial (cheat_guide.cpp).
    void OnPassGuide();
    void OnGoToGuide();
    void OnResetGuide();

  private:
    static void FinishGuidesUpTo(int lastId);
};

}  // namespace lordward
