#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Something that the player gets for watching a film, as often as this offer allows.
class VideoOffer {
  public:
    virtual ~VideoOffer() = default;
    virtual std::string ButtonText() const = 0;
    virtual bool IsUsedUp() const = 0;
    // Whether the film would gain the player nothing: what it speeds up is over, or the player can afford
    // what it pays for.
    virtual bool IsPointless() const = 0;
    // The seconds until the next film; below 0 it can be watched.
    virtual std::int64_t SecondsToWait() const = 0;
    // Shows the film, or skips it for players who may do that.
    virtual void Watch(SystemDelegate::VoidDelegate onRewarded) = 0;
};

// The button to watch a film. While the next film isn't ready, the button is grey and counts down.
class VideoButton : public Component {
  public:
    Ref<SceneObject> adBtn, hadGetAdBtn;
    Ref<Label> adBtnLab, hadGetAdBtnLab;
    FIELDS(Component, adBtn, hadGetAdBtn, adBtnLab, hadGetAdBtnLab)

    // Without an offer the button is hidden.
    void Init(std::shared_ptr<VideoOffer> offer, SystemDelegate::VoidDelegate onRewarded = nullptr);
    void Refresh();

    // Called when the offer has become pointless and the button has gone.
    SystemDelegate::VoidDelegate onPointless;

    void OnCreate() override;

  private:
    void OnAd();
    void OnRewarded();

    std::shared_ptr<VideoOffer> offer_;
    SystemDelegate::VoidDelegate onRewarded_;
};

}  // namespace lordward
