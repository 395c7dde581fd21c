// The warehouse of the items that the guild has won from its boss: officers give them to members, and a log
// tells everybody who got what.
#pragma once

#include <memory>
#include <vector>

#include "config/row_index.h"
#include "engine/ui/widgets.h"
#include "guild/story/boss_damage.h"
#include "items/cells/knapsack_item_ctr.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/panel_part.h"

namespace lordward {

struct KnapsackItem;

// An item of the warehouse, and how many pieces of it are to be given away.
class SocietyStoryWarehouseKnapsackItem : public Component {
  public:
    Ref<KnapsackItemCtr> item;
    Ref<Label> allotNumLab;
    Ref<SceneObject> selectFlagObj;
    FIELDS(Component, item, allotNumLab, selectFlagObj)

    // `onChoose` is null in the log, where a tap shows the item's description.
    void Init(const KnapsackItem& stock, int chosen, SystemDelegate::IntDelegate onChoose);
};

// A line of the log: an item that was given to a member.
class SocietyStoryWarehouseLogItem : public Component {
  public:
    Ref<Label> dateLab, contentLab;
    FIELDS(Component, dateLab, contentLab)
};

class SocietyStoryWarehouseCtrl : public PanelPart {
  public:
    Ref<Grid> itemGrid, logGrid, memberGrid;
    Ref<SocietyStoryWarehouseKnapsackItem> itemCell;
    Ref<SocietyStoryWarehouseLogItem> logCell;
    Ref<SocietyStoryWarehouseMenberItem> memberCell;
    Ref<SceneObject> logObj, memberObj, noItemObj, noLogObj, noMemberObj;
    Ref<SceneObject> switchObj, switchBtn, clearRankBtn, allotBtn;
    Ref<Label> switchLab;
    FIELDS(PanelPart, itemGrid, logGrid, memberGrid, itemCell, logCell, memberCell, logObj, memberObj,
           noItemObj, noLogObj, noMemberObj, switchObj, switchBtn, clearRankBtn, allotBtn, switchLab)

    void OnCreate() override;
    void OnShow() override;
    void ShowData() override;

  private:
    void ShowView(bool isLog);
    void LoadItems();
    void RecvItems(const JsonValue& push);
    void ShowItems();
    void ShowLog();
    void ShowMembers(const JsonValue& push);
    void ChooseMember(const std::string& gpId);
    void ChooseCount(const KnapsackItem& item);
    void OnAllot();
    void OnAllotted(const JsonValue& reply);

    std::vector<std::shared_ptr<KnapsackItem>> items_;
    RowIndex<int, int> chosen_;  // how many pieces of each item are to be given away
    std::vector<BossDamage> members_;
    std::string receiver_;
    bool isInLogPage_ = true;
};

}  // namespace lordward
