#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

namespace lordward {

// A film that the player may watch for something, as often as its place allows.
class VideoOffer {
  public:
    virtual ~VideoOffer() = default;
    virtual std::string ButtonText() const = 0;
    virtual bool IsUsedUp() const = 0;
    // There is nothing to gain from it: what it speeds up is over, what it pays for is affordable.
    virtual bool IsPointless() const = 0;
    // Until the next one, in seconds; below 0 it can be watched.
    virtual std::int64_t SecondsToWait() const = 0;
    // Shows the film, or skips it for those who may.
    virtual void Watch(SystemDelegate::VoidDelegate onRewarded) = 0;
};

// The button to watch it. While the next one is awaited it is grey and counts down.
class VideoButton : public Component {
  public:
    Ref<SceneObject> adBtn, hadGetAdBtn;
    Ref<Label> adBtnLab, hadGetAdBtnLab;
    FIELDS(Component, adBtn, hadGetAdBtn, adBtnLab, hadGetAdBtnLab)

    // Hidden without an offer.
    void Init(std::shared_ptr<VideoOffer> offer, SystemDelegate::VoidDelegate onRewarded = nullptr);
    void Refresh();

    // The offer has become pointless, and the button has gone.
    SystemDelegate::VoidDelegate onPointless;

    void OnCreate() override;

  private:
    void OnAd();
    void OnRewarded();

    std::shared_ptr<VideoOffer> offer_;
    SystemDelegate::VoidDelegate onRewarded_;
};

}  // namespace lordward
