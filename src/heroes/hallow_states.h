// The hallows: one for each camp of heroes. A hallow is woken once the player has enough of the camp's
// heroes, grows with their stars, and can be purified for better attributes.
#pragma once

#include <map>
#include <vector>

#include "config/row_index.h"

class HolyDeviceEntity;
class HolyDeviceLevelEntity;

namespace lordward {

class JsonValue;

// A hallow that has been woken.
struct HolyDeviceInfo {
    int Camp = 0;
    int Level = 0;
    int BattleSword = 0;  // battle power of its purified attributes
    int purifyCount = 0;  // purified today, deep purifying not counted
    int success = 0;      // successes in the last purifying of many
    bool isFull = false;  // purifying can't improve the hallow any further

    // Takes the attributes in the JSON object; the others stay.
    void Init(const JsonValue& json);
    const std::map<int, float>& GetAttrDic() const { return attrDic_; }
    float GetAttrVal(int attribute) const;

  private:
    std::map<int, float> attrDic_;
};

class HallowStates {
  public:
    void LoadPyxs(const JsonValue& list);
    void UpdatePyx(const JsonValue& json);
    // Finds out whether a hallow can be woken or raised. Called after every change of heroes and hallows.
    void UpdataPyxRed();

    // The hallows in the order of their table. None for a camp without a hallow.
    const std::vector<const HolyDeviceEntity*>& GetHolyDevices() const { return devices_; }
    const HolyDeviceEntity* GetHolyDeviceEntityByCamp(int camp) const;
    const HolyDeviceLevelEntity* GetHolyDeviceLevelEntity(int camp, int level) const;
    // None while the hallow sleeps.
    const HolyDeviceInfo* GetHolyDeviceInfo(int camp) const;

    // Red dots: whether any hallow has one, and the reasons of a single one.
    bool IsPyxRed() const;
    bool CanUpgradePyx(int camp) const;
    bool CanBaptizePyx() const;
    bool CanBaptizePyx(const HolyDeviceEntity& row) const;
    int PurifiesLeft(const HolyDeviceInfo& hallow) const;

  protected:
    void Init();
    void Clear();

  private:
    std::vector<const HolyDeviceEntity*> devices_;
    RowIndex<int, RowIndex<int, const HolyDeviceLevelEntity*>> levels_;
    std::map<int, HolyDeviceInfo> hallows_;
    std::map<int, bool> canUpgrade_;
};

}  // namespace lordward
