// The player's own window: his data, the switches of the game, the notices of the server, and the reward for
// a review. Each page is a component of its own, which is filled when it is shown.
#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// One tab of the window.
class PlayerInfoPageCtrl : public Component {
  public:
    Ref<SceneObject> selectFrame;
    Ref<Label> nameLab;
    int pageType = 0;
    FIELDS(Component, selectFrame, nameLab, pageType)

    void SetSelect(bool on);
    void OnStart() override;
};

class PlayerInfoSetPanelCtrl : public UIComponent {
  public:
    static constexpr const char* PATH = "PlayerInfoSetPanel";
    struct PageType {
        enum Id { None = -1, PersonInfo = 0, GameSet = 1, Notice = 2, Review = 3 };
    };

    std::vector<Ref<PlayerInfoPageCtrl>> pageCtrl;
    Ref<SceneObject> personInfoPart, changeHeadPart, gameSetPart, gameNoticePart, gameReviewPart;
    Ref<SceneObject> closeBtn;
    FIELDS(UIComponent, pageCtrl, personInfoPart, changeHeadPart, gameSetPart, gameNoticePart, gameReviewPart,
           closeBtn)

    static PlayerInfoSetPanelCtrl* Create(int type);
    void SwitchPage(int type);
    // Switches the player's own page between his data and the choice of heads.
    void SwitchPersonInfoPage(bool isHeads);

    // Whether the publisher's social offers are shown: the review and the account centre.
    static bool HasSocialOffers();

    void OnStart() override;

  private:
    void OnClose();

    int curPageType = PageType::None;
};

}  // namespace lordward
