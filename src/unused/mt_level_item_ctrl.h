#pragma once

#include "config/row_ref.h"
#include "engine/ui/widgets.h"

class MagicTowerEntity;

namespace lordward {

// A difficulty of a storey in the magic tower. It comes forward when it is chosen, and leads to a line-up.
class MTLevelItemCtrl : public Component {
  public:
    using OnChoice = Callback<void(const MagicTowerEntity&)>;

    int levelType = 1;  // the difficulty that the labels name
    Ref<Label> costLab, starChallengeLab, levelLab;
    Ref<SceneObject> challengeButton, selectGo;
    FIELDS(Component, levelType, costLab, starChallengeLab, levelLab, challengeButton, selectGo)

    void SetData(const MagicTowerEntity& row, OnChoice onChoice);
    const MagicTowerEntity& GetData() const { return *row_; }
    void SetSelected(bool isSelected);
    // Tells the server how the fight ended.
    void SendResult(bool isWin) const;

    void OnCreate() override;

  private:
    void OnChallenge();

    RowRef<MagicTowerEntity> row_;
    OnChoice onChoice_;
    bool isSelected_ = false;
};

}  // namespace lordward
