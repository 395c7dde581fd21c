#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"
#include "ui/controls/countdown.h"

class StarChapterEntity;

namespace lordward {

struct StarChapterWaveInfo;

// A chapter of the star battlefield: passed, in progress, waiting or locked, and its chest.
class StarBattlefieldItem : public Component {
  public:
    Ref<Sprite> ground;
    Ref<Label> nameLab, stateLab, afterLab;
    Ref<Countdown> timeLab;
    Ref<SceneObject> timeObj, lockObj, rewardObj, effectObj;
    FIELDS(Component, ground, nameLab, stateLab, afterLab, timeLab, timeObj, lockObj, rewardObj, effectObj)

    // `onTimeOver` is called when the time on the item is over; the panel then loads everything anew.
    void Init(const StarChapterEntity& chapter, Callback<void()> onTimeOver);

    void OnCreate() override;

  private:
    void ShowState(const char* ground, const std::string& state, const char* after);
    void ShowChest(const StarChapterWaveInfo* info);
    void OnChest();

    RowRef<StarChapterEntity> chapter_;
    Callback<void()> onTimeOver_;
};

}  // namespace lordward
