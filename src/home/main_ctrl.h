// The main screen: the lord's card, the buttons of all features (see main_buttons.cpp) and the buildings of
// the lord's land. It stays open below all other panels while the main scene lives.
#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "home/menu_group.h"
#include "ui/panels/ui_component.h"

namespace lordward {

struct MainButton;

class MainCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "MainMenuPanel";

    Ref<MenuGroup> moreBtn, growupBtn;
    Ref<Sprite> commentsIcon;  // whether comments fly over the screen
    // These play each time that the screen is on top again. The tutorial waits for the end of the last one.
    std::vector<OptionalRef<TweenAlpha>> alphaList;
    std::vector<OptionalRef<TweenPosition>> positionList;
    FIELDS(UIComponent, moreBtn, growupBtn, commentsIcon, alphaList, positionList)

    // Updates which buttons are shown, which are locked, and which have a red dot.
    void SetFunctionStatus();
    void RefreshRed();

    void OnCreate() override;
    void OnStart() override;
    void OnResume() override;
    void ShowData() override;

  private:
    void BindButtons();
    void Listen();
    void LoadNews();
    void Update();
    void OnButton(SceneObject* button);
    void CollapseGroups();
    void PlayAnim();
    void OnAnimFinish();
    void ShowGreetings();
    void SetReady(bool ready);

    struct BoundButton {
        const MainButton* row;
        Ref<SceneObject> object;
    };
    void ShowStatus(const BoundButton& button);
    static void ShowRed(const BoundButton& button);
    void Refresh(const BoundButton& button);

    std::vector<BoundButton> buttons_;
};

}  // namespace lordward
