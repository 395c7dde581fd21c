#pragma once

#include <cstdint>
#include <string>

#include "ui/dialogs/com_buy_count_controller.h"

namespace lordward {

// A video that the player may watch instead of paying. Whoever opens the dialog offers it.
class VideoOffer {
  public:
    virtual ~VideoOffer() = default;
    virtual std::string ButtonText() const = 0;
    virtual bool IsUsedUp() const = 0;
    // What it speeds up is over.
    virtual bool IsPointless() const = 0;
    // Until the next one, in seconds; below 0 it can be watched.
    virtual std::int64_t SecondsToWait() const = 0;
    // Shows the video, or skips it for those who may.
    virtual void Watch(SystemDelegate::VoidDelegate onRewarded) = 0;
};

// Asks for a number, up to a total that may change meanwhile.
class ConfirmNumDlg : public ComBuyCountController {
  public:
    using VoidIntDelegate = SystemDelegate::VoidIntDelegate;

    Ref<SceneObject> minBtn, maxBtn;
    Ref<Label> contentLab, descLab;
    Ref<SceneObject> closeBtn, adObj;
    Ref<Label> adCoolTimeLab, adBtnLab, hadGetAdBtnLab;
    Ref<SceneObject> adBtn, hadGetAdBtn;
    OptionalRef<Grid> buttons;
    FIELDS(ComBuyCountController, buttons, minBtn, maxBtn, contentLab, descLab, closeBtn, adObj,
           adCoolTimeLab, adBtnLab, hadGetAdBtnLab, adBtn, hadGetAdBtn)

    static ConfirmNumDlg* CreateNumPanel(int total, VoidIntDelegate getTotal, IntDelegate callback);

    void RefreshUI(const std::string& title, const std::string& content, const std::string& description,
                   const std::string& cancel, const std::string& sure);
    // Without an offer there is no video to watch.
    void InitAD(std::shared_ptr<VideoOffer> offer);
    // Asks for the total anew every 5 seconds.
    void SetUpdateData(bool on) { isUpdateTotalNum_ = on; }

    void OnFrame() override;

  protected:
    void InitFixed() override;
    void RefreshCount() override;
    void OnSure() override;

  private:
    void ShowOffer();
    void OnVideo();

    VoidIntDelegate getTotal_;
    std::shared_ptr<VideoOffer> offer_;
    bool isUpdateTotalNum_ = false;
    float updateTime_ = 0;
};

}  // namespace lordward
