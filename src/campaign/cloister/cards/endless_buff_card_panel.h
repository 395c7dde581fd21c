// The player's buff cards in an endless battle. A dying monster may drop a card, which flies into the tray. A
// card that the player uses flies to the middle of the screen and gives its buff there.
#pragma once

#include <vector>

#include "campaign/cloister/cards/buff_card_item.h"
#include "engine/core/boxed.h"

namespace lordward {

class EndlessBuffCardPanel : public Component {
  public:
    Ref<BuffCardItem> card;  // the original of all cards
    Ref<SceneObject> buffCardTip;
    Ref<Label> buffCardTipName, buffCardTipDesc;
    FIELDS(Component, card, buffCardTip, buffCardTipName, buffCardTipDesc)

    // The panel of the running battle, or none.
    static const Ref<EndlessBuffCardPanel>& Instance() { return instance_; }

    void Init(const std::vector<int>& buffIds);
    // The cards in the tray, the cards that are being used, and those on their way to the tray.
    std::vector<int> BuffList() const;
    int BuffCount() const { return int(buffList_.size() + used_.size() + coming_.size()); }
    void DropCard(int id, Vector3 from);

    void OnStart() override;
    void OnShow() override;
    void OnHide() override;

  private:
    BuffCardItem* MakeCard(int id, Vector3 place);
    Vector3 SlotPosition(int index) const;
    void OnGetBuffCard(const Params& params);
    void RedrawIcon();
    void ShowTipPanel(int index, bool show);
    void UseBuffCard(int index);

    static inline Ref<EndlessBuffCardPanel> instance_;

    std::vector<int> buffList_, used_, coming_;
    std::vector<Ref<BuffCardItem>> slots_;
};

}  // namespace lordward
