// The gifts on offer, as the server has last sent them.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "shop/privilege/privilege_gift_info.h"

namespace lordward {

class PrivilegeGiftMgr : public ISingletonManager<PrivilegeGiftMgr>, public IBaseManager {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;
    using Gifts = std::vector<PrivilegeGiftInfo>;

    void Init() override;
    void Clear() override;

    void LoadPrivilegeGiftInfo(NetDelegate success = nullptr) const;

    bool HaveGift() const;
    // Whether a tab with a single gift has it on offer.
    bool HaveLevelGift() const;
    const std::vector<PrivilegeTabInfo>& GetTabList() const { return tabs_; }
    const PrivilegeTabInfo* GetTabInfo(int tabId) const;
    const Gifts& GetGiftInfoList(int tabId) const;
    const PrivilegeGiftInfo* GetGiftInfoById(int tabId, const std::string& giftId) const;
    // The running gift for the player's level that ends first.
    const PrivilegeGiftInfo* GetLevelMinGiftInfo() const;
    // Some time has passed: looks which tabs still have gifts on offer.
    void UpdateGiftState();

    // Some editions want a pause between two orders of the same gift.
    void SetGiftBuyTime(const std::string& giftId);
    std::int64_t GetGiftBuyTime(const std::string& giftId) const;

    // The player has just reached the level of a gift on this tab.
    SystemDelegate::IntDelegate onLevelGift;

  private:
    void Reload() { LoadPrivilegeGiftInfo(); }
    void Load(const JsonValue& push);
    void LoadGifts(const JsonValue& all);
    void UpdateSingleGift(const JsonValue& push);
    bool IsOnOffer(const PrivilegeTabInfo& tab) const;
    // The first gifts of all tabs, as far as they are for a level and still run.
    std::vector<const PrivilegeGiftInfo*> RunningLevelGifts() const;

    std::vector<PrivilegeTabInfo> tabs_;
    std::map<int, Gifts> gifts_;
    std::map<std::string, std::int64_t> buyTimes_;
};

}  // namespace lordward
