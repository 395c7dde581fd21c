#pragma once

#include "foundation/system_delegate.h"
#include "ui/controls/video_button.h"

namespace lordward {

// An offer of a film for one of the kinds of rewards:
//
//     videoBtn->Init(VideoPlacement::Offer({.kind = GGType::PandoraBox, .isPointless = ...}));
class VideoPlacement : public VideoOffer, public std::enable_shared_from_this<VideoPlacement> {
  public:
    struct Terms {
        int kind = 0;           // a number of GGType
        int id = 0;             // id of the good or task
        bool isLimited = true;  // the settings limit it; a good has a limit of its own
        SystemDelegate::VoidBoolDelegate isPointless = nullptr;
    };

    // None while no films are available.
    static std::shared_ptr<VideoOffer> Offer(Terms terms);

    explicit VideoPlacement(Terms terms) : terms_(std::move(terms)) {}

    std::string ButtonText() const override;
    bool IsUsedUp() const override;
    bool IsPointless() const override { return terms_.isPointless(); }
    std::int64_t SecondsToWait() const override;
    void Watch(SystemDelegate::VoidDelegate onRewarded) override;

  private:
    Terms terms_;
    bool isPaid_ = false;
};

}  // namespace lordward
