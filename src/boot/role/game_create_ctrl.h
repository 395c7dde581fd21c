/*
 * Holds the widgets of the window and the player's current choice, which lasts from a click on a
 * head until the enter button sends it.
 */
#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

class PlayerMainHeroEntity;

namespace lordward {

class GCHeadCtrl;
class JsonValue;

// The window in which a new player chooses a lord.
class GameCreateCtrl : public UIComponent {
  public:
    Ref<Label> nameLabel, descLabel;
    Ref<SceneObject> enterGameBtn, closeBtn;
    Ref<Grid> heroIconGrid;
    Ref<SceneObject> mainHeroIconPrefab;
    Ref<SceneObject> NpcBoy, NpcGirl;
    FIELDS(UIComponent, nameLabel, descLabel, enterGameBtn, closeBtn, heroIconGrid, mainHeroIconPrefab,
           NpcBoy, NpcGirl)

    static GameCreateCtrl* Create();

    void OnStart() override;
    // Going back does the same as the close button, so the managers are emptied on either way out.
    void BackEnd() override { OnClose(); }

  private:
    void ShowHeads();
    void Choose(const PlayerMainHeroEntity* lord);
    void OnEnterGame();
    void OnSuccess(const JsonValue& reply);
    void OnClose();

    // Points to a row of the loaded table and doesn't own it. It is null until the first Choose.
    const PlayerMainHeroEntity* curConfig = nullptr;
    std::vector<Ref<GCHeadCtrl>> headCtrlList;
};

}  // namespace lordward
