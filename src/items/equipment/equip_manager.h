// The player's equipment: who wears it, what it costs to improve, and what decomposing brings.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/records.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "items/equipment/equip_info.h"
#include "items/equipment/equip_tables.h"
#include "tables/combat/equip_refund.h"

namespace lordward {

class EquipManager : public ISingletonManager<EquipManager>, public IBaseManager, public EquipTables {
  public:
    using List = std::vector<EquipInfo*>;

    void Init() override;
    void Clear() override;

    void InitEquipInfos(const JsonValue& list);
    void WearEquip(int heroId, const std::string& uuid, SystemDelegate::NetDelegate onReply = nullptr);
    void TakeOff(const EquipInfo& piece);

    // None for unknown ones.
    EquipInfo* GetEquipInfoOfUUid(const std::string& uuid) const;
    // Of the first piece of a kind that a hero wears, or nobody; empty if there is none.
    std::string GetEquipUuidOfEquipId(int equipId, int userId) const;

    // In the order in which the server told of them.
    List GetAllEquipInfo() const;
    List GetUndressEquipInfoList() const;
    List GetEquipInfoListByHeroId(int heroId) const;
    // What a hero could put on a part, also from other heroes; and what nobody wears of it.
    List GetEquipInfoListOfPartType(int part, int heroId) const;
    List GetEquipInfoListOfPartTypeByUnEquip(int part, int heroId) const;
    EquipInfo* GetBestEquipByPartType(int heroId, int part) const;
    // What has stars or can get some, and what can devour.
    List GetUpStarEquipInfoList() const;
    List GetDevourEquipInfoList() const;
    // How many pieces of the same suit its wearer wears.
    int GetSuitCounts(const EquipInfo& piece) const;

    // How far a piece can be strengthened with so many coins.
    struct StrengthenPlan {
        std::int64_t next = 0;   // coins for the next level
        int levels = 0;          // in one go
        std::int64_t total = 0;  // coins for them
    };
    StrengthenPlan GetCostAndCountForCurStrengthenEquip(const EquipInfo& piece, std::int64_t coins) const;
    StrengthenPlan GetCostAndCountForCurStrengthenEquip(const EquipInfo& piece) const;
    // What decomposing brings, by item.
    Refund GetTotalStarCostInfoByEquipInfo(const EquipInfo& piece) const;
    // There are fragments enough to make one.
    bool IsCostInfoEnough(int equipId) const;
    // Fragments that a piece could devour for a stage.
    std::vector<int> GetDevourFragments(const EquipInfo& piece, const EquipDevourEntity& stage) const;

    // What has a red dot: a piece that somebody wears and that can be improved now.
    bool CanStrength(const EquipInfo& piece) const;
    bool CanUpgrade(const EquipInfo& piece) const;
    bool CanDevourNextLevel(const EquipInfo& piece) const;
    bool ShowRed() const;

  private:
    void AddEquipInfo(const JsonValue& json);
    void UpdateEquipInfo(const JsonValue& push);
    void ReduceEquipInfo(const JsonValue& uuids);
    List Select(auto isWanted) const;

    Records<EquipInfo> pieces_;
};

}  // namespace lordward
