// The base of each part of the settings. A member is declared with its key and with the value that it has
// when the table lacks the key:
//
//     SETTING(int, heartRate, 30);                              // the key is "heartRate"
//     SETTING(int, starChapterInterval, 0, 2);                  // 2 until a table is loaded
//     int watchCount = Setting("watchAdCount_1", &watchCount);  // one with another name
#pragma once

#include <functional>
#include <vector>

#include "config/value_lists.h"

namespace lordward {

class SettingValues;

class SettingGroup {
  protected:
    template <class Value>
    Value Setting(const char* key, Value* member, Value missing, Value atFirst);
    template <class Value>
    Value Setting(const char* key, Value* member, Value missing = {}) {
        return Setting(key, member, missing, missing);
    }
    template <class List>
    List& SettingList(const char* key);

    void ReadSettings(const SettingValues& values) const;

  private:
    std::vector<std::function<void(const SettingValues&)>> readers_;
};

#define SETTING(Type, name, ...) Type name = Setting<Type>(#name, &name __VA_OPT__(, ) __VA_ARGS__)
#define SETTING_LIST(List, name) List& name = SettingList<List>(#name)

}  // namespace lordward
