// The popup that shows the rewards that the player has just received:
//
//     RewardTip::Create(reply.Get("reward"));
#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "ui/items/reward.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class JsonValue;

class RewardTip : public UIComponent {
  public:
    Ref<SceneObject> maskBg, sureBtn;
    Ref<Label> titleLab, sureBtnLab;
    Ref<ScrollView> contentSV;
    Ref<Grid> contentGrid;
    FIELDS(UIComponent, maskBg, sureBtn, titleLab, sureBtnLab, contentSV, contentGrid)

    // A list of {"type", "num"}. None, and nothing opens, for anything else and for an empty one.
    static RewardTip* Create(const JsonValue& rewards);
    static RewardTip* Create(const std::vector<Reward>& rewards,
                             SystemDelegate::VoidDelegate onEnd = nullptr);

    // This gain of VIP score is announced when the popup is confirmed.
    void SetVipAddScore(int score) { vipScore_ = score; }

  private:
    void Init(const std::vector<Reward>& rewards);
    void LayOut(int count);
    void OnSure();

    SystemDelegate::VoidDelegate onEnd_;
    int vipScore_ = -1;
};

}  // namespace lordward
