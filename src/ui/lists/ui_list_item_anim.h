// The entrance of a list: when it is shown first, its cells slide in one after the other.
#pragma once

#include <string>

#include "engine/ui/widget_tween.h"
#include "foundation/system_delegate.h"

namespace lordward {

class Panel;

class UIListItemAnim : public Component {
  public:
    enum class direction { rightToLeft, leftToRight, downToUp, upToDown };  // where the cells go
    friend constexpr std::span<const std::string_view> NamesOf(direction) { return directionNames; }

    // The curve rises a little above its end and comes back.
    static constexpr const char* defaultCurve =
        "0 0 1.337492, 0.6313297 0.8443982 1.032428, 0.9035912 1.042431 0.1436221, 1 1 -0.4401201";

    direction dir = direction::rightToLeft;
    PlayStyle playStyle = PlayStyle::Once;
    std::string animationCurve = defaultCurve, animationAlpha = defaultCurve;
    bool destroyOnEnd = true;  // ends the movements, not the cells
    bool isTweenAlpha = false;
    bool isSetOffset = false;  // slides by `offset` instead of by the whole window
    float offset = 0;
    float duration = 0.4f;
    float delyAdd = 0.05f;  // seconds from one cell to the next
    FIELDS(Component, dir, playStyle, animationCurve, animationAlpha, destroyOnEnd, isTweenAlpha, isSetOffset,
           offset, duration, delyAdd)

    // Called when the last cell has arrived.
    void SetFinishDel(SystemDelegate::VoidDelegate del) { mFinishDel = std::move(del); }
    // Makes the tutorial wait with a panel until the cells have arrived.
    void AwaitGuide(SceneObject& panel);
    void Replay();

    std::vector<SceneObject*> GetChildList() const;

    void OnStart() override { Replay(); }

  private:
    static constexpr std::string_view directionNames[] = {"right-to-left", "left-to-right", "down-to-up",
                                                          "up-to-down"};

    Vector3 JudgeDirPos() const;
    Routine PlayAnim();
    void AddTweenComponent(SceneObject* cell, Vector3 from, Vector3 to, int place);
    void AddTweenAlphaComponent(SceneObject* cell, int place);
    void SetUp(WidgetTween& tween, const std::string& curve, int place);

    SystemDelegate::VoidDelegate mFinishDel;
    RoutineHandle playing_;
};

}  // namespace lordward
