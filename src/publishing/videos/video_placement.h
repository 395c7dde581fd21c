#pragma once

#include "foundation/system_delegate.h"
#include "ui/controls/video_button.h"

namespace lordward {

// One of the places where films bring something:
//
//     videoBtn->Init(VideoPlacement::Offer({.kind = GGType::PandoraBox, .isPointless = ...}));
class VideoPlacement : public VideoOffer, public std::enable_shared_from_this<VideoPlacement> {
  public:
    struct Terms {
        int kind = 0;           // GGType
        int id = 0;             // of the good or task
        bool isLimited = true;  // by the settings; a good has its own limit
        SystemDelegate::VoidBoolDelegate isPointless = nullptr;
    };

    // None while there are no films.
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
