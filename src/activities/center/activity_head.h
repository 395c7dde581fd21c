#pragma once

#include <cstdint>
#include <string>

#include "engine/ui/widgets.h"
#include "ui/controls/countdown.h"

namespace lordward {

// The picture above an activity: what it is about, how long it lasts, and how far the player is.
class ActivityHead : public Component {
  public:
    Ref<Sprite> titleTexture;
    Ref<Label> titleLab1, descLab, timeLab, curValueLab;
    Ref<Countdown> remainLab;
    Ref<SceneObject> remainObj, curValueObj;
    FIELDS(Component, titleTexture, titleLab1, descLab, timeLab, curValueLab, remainLab, remainObj,
           curValueObj)

    // The texts and the picture of an event.
    void Init(int eventId);
    // Its picture, with other texts.
    void Init(int eventId, const std::string& title, const std::string& desc);
    void SetTexts(const std::string& title, const std::string& desc);
    // Without an end it lasts.
    void SetTimes(std::int64_t begin, std::int64_t end);
    void SetValue(const std::string& text);
};

}  // namespace lordward
