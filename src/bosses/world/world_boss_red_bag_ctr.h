#pragma once

#include <optional>
#include <vector>

#include "bosses/world/world_boss_red_bag_info.h"
#include "ui/controls/price_unit.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class WorldRedBagMemberItem : public Component {
  public:
    Ref<Sprite> headSp;
    Ref<Label> nameLab, timeLab;
    Ref<Grid> rewardGrid;
    FIELDS(Component, headSp, nameLab, timeLab, rewardGrid)

    // `createTime` is the bag's: the row shows how soon after it the player took his share.
    void Init(const WorldBossLookRedBagInfoLog& share, std::int64_t createTime);
};

// Shows the red bags one at a time: an unopened one with the ways to open it, for nothing or for more, and an
// opened one with everybody's share.
class WorldBossRedBagCtr : public UIComponent {
  public:
    static constexpr const char* PATH = "WorldBossRedBag";

    Ref<SceneObject> openedObj, unopenedObj, nextBtn, lastBtn, freeBtn, middleBtn, seniorBtn, refreshBtn,
        closeBtn;
    Ref<Label> countdownLab, ownerLab, myRewardLab, stateLab;
    Ref<Sprite> authorIcon;
    Ref<PriceUnit> middlePrice, seniorPrice;
    Ref<UIEndlessList> memberList;
    FIELDS(UIComponent, openedObj, unopenedObj, nextBtn, lastBtn, freeBtn, middleBtn, seniorBtn, refreshBtn,
           closeBtn, countdownLab, ownerLab, myRewardLab, stateLab, authorIcon, middlePrice, seniorPrice,
           memberList)

    // Opens the panel. If it is open already, it only loads the new bags.
    static void Create();

    void OnCreate() override;

  private:
    void Refresh();
    void LoadBag();
    void GoTo(int position);
    void OnInfo(const std::string& id, const JsonValue& reply);
    void ShowOpened();
    void ShowUnopened();
    void Tick();
    void ShowTime();
    void FillMember(SceneObject* row, int index);
    void OpenWorldBossRedBag(int type);
    void OnOpened();

    static inline Ref<WorldBossRedBagCtr> instance_;

    std::vector<WorldBossRedBagInfo> bags_;
    int position_ = 0;
    std::optional<WorldBossLookRedBagInfo> shown_;
    bool isJustOpened_ = false;
};

}  // namespace lordward
