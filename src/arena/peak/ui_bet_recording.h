/*
 * Declares the window with the player's past bets and the cell that words one of them.
 */
#pragma once

#include <string>

#include "engine/ui/widgets.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

// Declared outside the namespace, where the generated class lives; references to it don't need its
// full definition here.
class PeakBetInfoEntity;

namespace lordward {

// A bet and its result.
class OutGameRecordItem : public Component {
  public:
    Ref<Label> msg, timeLab;
    Ref<SceneObject> button;
    FIELDS(Component, msg, timeLab, button)

    void Init(const PeakBetInfoEntity& bet);
    static std::string Sentence(const PeakBetInfoEntity& bet);
};

// The player's bets on the finals.
class UIBetRecording : public UIComponent {
  public:
    static constexpr const char* PATH = "BetRecordingPanel";

    Ref<UIEndlessList> list;
    // nullObj takes the place of the list when there are no bets.
    Ref<SceneObject> nullObj, mClose;
    FIELDS(UIComponent, list, nullObj, mClose)

    void OnCreate() override;

  private:
    void Show();
};

}  // namespace lordward
