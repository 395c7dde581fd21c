// The player's equipment: its wearers, the costs of improving it, and the items that decomposing gives back.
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

    // None for an unknown id.
    EquipInfo* GetEquipInfoOfUUid(const std::string& uuid) const;
    // The id of the first piece of a kind that a hero wears, or that no hero wears for userId 0; empty if
    // there is none.
    std::string GetEquipUuidOfEquipId(int equipId, int userId) const;

    // All pieces, in the order in which the server has sent them.
    List GetAllEquipInfo() const;
    List GetUndressEquipInfoList() const;
    List GetEquipInfoListByHeroId(int heroId) const;
    // The pieces that a hero could wear on a part, those of other heroes included; and only those that no
    // hero wears.
    List GetEquipInfoListOfPartType(int part, int heroId) const;
    List GetEquipInfoListOfPartTypeByUnEquip(int part, int heroId) const;
    EquipInfo* GetBestEquipByPartType(int heroId, int part) const;
    // The pieces that have stars or can get some, and those that can devour.
    List GetUpStarEquipInfoList() const;
    List GetDevourEquipInfoList() const;
    // How many pieces of the same suit its wearer wears.
    int GetSuitCounts(const EquipInfo& piece) const;

    // How far a piece can be strengthened with a number of coins.
    struct StrengthenPlan {
        std::int64_t next = 0;   // coins for the next level
        int levels = 0;          // levels that the coins are enough for
        std::int64_t total = 0;  // coins for all these levels
    };
    StrengthenPlan GetCostAndCountForCurStrengthenEquip(const EquipInfo& piece, std::int64_t coins) const;
    StrengthenPlan GetCostAndCountForCurStrengthenEquip(const EquipInfo& piece) const;
    // The items that decomposing gives back, and how many.
    Refund GetTotalStarCostInfoByEquipInfo(const EquipInfo& piece) const;
    // Whether the player has enough fragments to make a piece.
    bool IsCostInfoEnough(int equipId) const;
    // The fragments that a piece could devour for a stage.
    std::vector<int> GetDevourFragments(const EquipInfo& piece, const EquipDevourEntity& stage) const;

    // Reasons for a red dot: a piece that a hero wears can be improved now.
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
