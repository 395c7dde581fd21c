#pragma once

#include <cstdint>
#include <string>

#include "engine/ui/widgets.h"
#include "ui/controls/countdown.h"

namespace lordward {

// The picture above an activity, with its subject, its time, and the player's progress.
class ActivityHead : public Component {
  public:
    Ref<Sprite> titleTexture;
    Ref<Label> titleLab1, descLab, timeLab, curValueLab;
    Ref<Countdown> remainLab;
    Ref<SceneObject> remainObj, curValueObj;
    FIELDS(Component, titleTexture, titleLab1, descLab, timeLab, curValueLab, remainLab, remainObj,
           curValueObj)

    // Shows the texts and the picture of an event.
    void Init(int eventId);
    // Shows the picture of an event, with other texts.
    void Init(int eventId, const std::string& title, const std::string& desc);
    void SetTexts(const std::string& title, const std::string& desc);
    // Without an end, the activity is shown as a lasting one.
    void SetTimes(std::int64_t begin, std::int64_t end);
    void SetValue(const std::string& text);
};

}  // namespace lordward
