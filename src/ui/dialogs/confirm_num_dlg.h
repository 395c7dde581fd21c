#pragma once

#include <string>
#include <vector>

#include "ui/controls/price_unit.h"
#include "ui/controls/video_button.h"
#include "ui/dialogs/com_buy_count_controller.h"
#include "ui/items/reward.h"

namespace lordward {

// Asks for a number, up to a total that may change meanwhile.
class ConfirmNumDlg : public ComBuyCountController {
  public:
    using VoidIntDelegate = SystemDelegate::VoidIntDelegate;

    Ref<SceneObject> minBtn, maxBtn;
    Ref<Label> contentLab, descLab;
    Ref<SceneObject> closeBtn;
    Ref<VideoButton> adObj;
    OptionalRef<Grid> buttons;
    std::vector<Ref<PriceUnit>> prices;
    FIELDS(ComBuyCountController, buttons, minBtn, maxBtn, contentLab, descLab, closeBtn, adObj, prices)

    static ConfirmNumDlg* CreateNumPanel(int total, VoidIntDelegate getTotal, IntDelegate callback);

    void RefreshUI(const std::string& title, const std::string& content, const std::string& description,
                   const std::string& cancel, const std::string& sure);
    // Shows an item in place of content and description: the player chooses how many of it, and sees how many
    // there are.
    void ShowItem(int item);
    // Sets the price of one item: the dialog shows the price of all chosen ones.
    void SetPrice(std::vector<Reward> each);
    // Offers a film in place of the price. The dialog closes when the film becomes pointless.
    void InitAD(std::shared_ptr<VideoOffer> offer);
    // Asks for the total anew every 5 seconds.
    void SetUpdateData(bool on) { isUpdateTotalNum_ = on; }

    void OnFrame() override;

  protected:
    void InitFixed() override;
    void RefreshCount() override;
    void OnSure() override;

  private:
    void ReadTotal();

    VoidIntDelegate getTotal_;
    std::vector<Reward> priceOfOne_;
    bool isUpdateTotalNum_ = false;
    float updateTime_ = 0;
};

}  // namespace lordward
