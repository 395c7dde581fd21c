// The values table: a text for every key, and functions that read it as a number, a list or JSON. A missing
// key gives the default, a number that can't be read 0, and a list that is none an empty one.
#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "config/value_lists.h"
#include "foundation/json_value.h"

namespace lordward {

class SettingValues {
  public:
    void Clear() { values_.clear(); }
    void Set(const std::string& key, const std::string& value) { values_[key] = value; }
    bool Has(const std::string& key) const { return values_.contains(key); }

    int GetGameIntByKey(const std::string& key, int defalt = 0) const;
    float GetGameFloatByKey(const std::string& key, float defalt = 0) const;
    std::string GetGameStringByKey(const std::string& key, const std::string& defalt = {}) const;
    std::vector<int> GetGameIntArrayByKey(const std::string& key) const;
    std::vector<std::string> GetGameStringArrayByKey(const std::string& key) const;
    std::vector<std::vector<int>> GetGameListArrayByKey(const std::string& key) const;

    CostList GetGameCostList(const std::string& key) const;
    RewardList GetGameRewardList(const std::string& key) const;
    BattlePropList GetGameAttrParamList(const std::string& key) const;
    CoordinateList GetGamePosList(const std::string& key) const;

    // The JSON objects of a list, the first one of a list, or one that stands alone.
    std::vector<JsonValue> GetListDicByKey(const std::string& key) const;
    JsonValue GetDicForListByKey(const std::string& key) const;
    JsonValue GetDicByKey(const std::string& key) const;

    // The hours and minutes of clock texts in turn: [["10:00","12:30"]] gives 10, 0, 12, 30.
    std::vector<int> GetGameIntArrayByServerTime(const std::string& key) const;

  private:
    // No value for a missing key and for a text that isn't JSON.
    JsonValue Json(const std::string& key) const;

    std::unordered_map<std::string, std::string> values_;
};

}  // namespace lordward
