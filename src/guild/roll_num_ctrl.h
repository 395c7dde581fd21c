#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "guild/guild_panel.h"

namespace lordward {

// A wheel of digits that runs until it shows the digit of the answer.
class RollBox : public Component {
  public:
    std::vector<Ref<Label>> rollItems;  // from the top
    int lastSort = 0;                   // the digit that comes next
    int nowSort = 0;                    // the digit that is shown
    FIELDS(Component, rollItems, lastSort, nowSort)

    void Begin(SystemDelegate::VoidDelegate stopped);
    void RollEnd(int answer);

    void OnCreate() override;

  private:
    void Tick();
    void Place();

    SystemDelegate::VoidDelegate stopped_;
    int answer_ = -1;  // -1: not known yet
    bool isRolling_ = false;
};

// The number that a member has rolled, with a wheel for each digit. The wheels stop one after the other.
class RollNumCtrl : public GuildPanel {
  public:
    static constexpr const char* PATH = "RollNumCtrl";

    Ref<SceneObject> maskObj;
    std::vector<Ref<RollBox>> rollBoxs;  // from the hundreds
    float rollTime = 0.5f;               // until the first wheel may stop
    FIELDS(GuildPanel, maskObj, rollBoxs, rollTime)

    static RollNumCtrl* Create(int rollResult);

    void OnCreate() override;

  private:
    void Init(int rollResult);
    void RollEnd(std::size_t wheel);

    std::vector<int> resultList_;
    bool isAnim_ = true;
};

}  // namespace lordward
