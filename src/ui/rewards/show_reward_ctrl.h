/*
 * Declares a dialog that lists rewards under a title with two tips and at most one confirm button,
 * and a variant with a second list and a tip of its own. Both are opened through their static
 * Create, which sets the texts and starts filling the grids. The variant reuses Init and
 * ShowReward, which are protected for that reason, while the handling of the confirm click stays
 * private to the base class.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/items/reward.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Shows rewards that can be earned: the contents of a chest, or those of a rank.
class ShowRewardCtrl : public UIComponent {
  public:
    // The name under which Create makes the panel; the derived class hides it with its own.
    static constexpr const char* PATH = "ShowRewardPanel";
    using VoidDelegate = SystemDelegate::VoidDelegate;

    // Which confirm button is shown.
    enum ShownButton { NoButton = 0, FirstButton = 1, SecondButton = 2 };

    Ref<Label> titleLab, upTipLab, downTipLab;
    Ref<ScrollView> scrollView;
    Ref<Grid> uIGrid;
    // A panel may lack these, so they are tested before each use. The plain Refs around them are
    // used without a test and have to be present.
    OptionalRef<SceneObject> button1, button2;
    OptionalRef<Label> button1Lab, button2Lab;
    Ref<SceneObject> closeZone;  // the area beside the dialog
    FIELDS(UIComponent, titleLab, upTipLab, downTipLab, scrollView, uIGrid, button1, button2, button1Lab,
           button2Lab, closeZone)

    static ShowRewardCtrl* Create(const std::vector<Reward>& rewards, const std::string& title,
                                  const std::string& upTip, const std::string& downTip, int shownButton,
                                  VoidDelegate confirm = nullptr);

    // Replaces the text on both buttons, whichever is shown. OnCreate sets a default through it.
    void SetButtonLab(const std::string& text);

    void OnCreate() override;

  protected:
    void Init(const std::vector<Reward>& rewards, const std::string& title, const std::string& upTip,
              const std::string& downTip, int shownButton, VoidDelegate confirm);
    // Adds cells without removing earlier ones, so a grid should be filled only once.
    Routine ShowReward(std::vector<Reward> rewards, Ref<Grid> grid, Ref<ScrollView> view);

  private:
    void OnConfirm();

    // Run by a confirm button, not by a click on closeZone.
    VoidDelegate confirmFun_;
};

// The same panel with a second list: the rewards of a first victory.
class ShowRewardCtrl_1 : public ShowRewardCtrl {
  public:
    static constexpr const char* PATH = "ShowRewardPanel_1";

    // Shows a default text when Create gets an empty firstTip.
    Ref<Label> f_tip_lab;
    Ref<Grid> f_grid;
    Ref<ScrollView> f_scrollView;
    FIELDS(ShowRewardCtrl, f_tip_lab, f_grid, f_scrollView)

    static ShowRewardCtrl_1* Create(const std::vector<Reward>& rewards,
                                    const std::vector<Reward>& firstRewards, const std::string& title,
                                    const std::string& upTip, const std::string& firstTip,
                                    const std::string& downTip, int shownButton,
                                    VoidDelegate confirm = nullptr);
};

}  // namespace lordward
