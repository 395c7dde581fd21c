#pragma once

#include "engine/ui/widgets.h"
#include "ui/items/reward.h"
#include "ui/panels/panel_part.h"

namespace lordward {

// A gift for a visit to a page outside the game. The button leads to the page first, and then takes the gift.
class VisitGiftCtrl : public PanelPart {
  public:
    Ref<Grid> grid;
    Ref<SceneObject> getBtn, getedBtn;
    Ref<Label> getBtnLab;
    FIELDS(PanelPart, grid, getBtn, getedBtn, getBtnLab)

    void Init(int);
    void ShowData() override;

  protected:
    struct Gift {
        int type;  // the gift's number among the account's rewards
        std::vector<Reward> rewards;
        const char* goLabel;
        void (*visit)();
    };
    virtual Gift GetGift() const = 0;

  private:
    void OnGet();

    bool wasThere_ = false;
};

// The gift for a visit to the game's fan page.
class FallowFBFansCtrl : public VisitGiftCtrl {
  public:
    static constexpr const char* PATH = "FallowFBFansObj";

  private:
    Gift GetGift() const override;
};

// The gift for a visit to the store's page on which players rate the game.
class AppstoreRateCtrl : public VisitGiftCtrl {
  public:
    static constexpr const char* PATH = "AppStoreRateObj";

  private:
    Gift GetGift() const override;
};

}  // namespace lordward
