/*
 * Turns the declaration of a setting into a stored function that can later read it from a values
 * table. Setting and SettingList append such a reader to readers_ while the object is being built,
 * and ReadSettings runs them in that order. Each reader calls the Read overload for the member's
 * type, which picks the fitting function of SettingValues. A new type needs an overload above the
 * templates and an instantiation at the end.
 */
#include "config/settings/setting_group.h"

#include <cstdint>
#include <string>

#include "base_entity.pb.h"
#include "config/settings/setting_values.h"

namespace lordward {
namespace {

using Values = SettingValues;

// The member is taken by non-const reference, so an overload fits only its exact type and a bool
// can't slip into the int version. A member function named Read in SettingGroup would hide these
// overloads from the templates below.
void Read(const Values& values, const char* key, int& member) { member = values.GetGameIntByKey(key); }
void Read(const Values& values, const char* key, std::int64_t& member) {
    member = values.GetGameIntByKey(key);
}
void Read(const Values& values, const char* key, bool& member) { member = values.GetGameIntByKey(key) > 0; }
void Read(const Values& values, const char* key, float& member) { member = values.GetGameFloatByKey(key); }
void Read(const Values& values, const char* key, std::string& member) {
    member = values.GetGameStringByKey(key);
}
void Read(const Values& values, const char* key, std::vector<int>& member) {
    member = values.GetGameIntArrayByKey(key);
}
void Read(const Values& values, const char* key, std::vector<std::string>& member) {
    member = values.GetGameStringArrayByKey(key);
}
void Read(const Values& values, const char* key, std::vector<std::vector<int>>& member) {
    member = values.GetGameListArrayByKey(key);
}
// Reads a JSON object that stands alone, or the first one of a list.
void Read(const Values& values, const char* key, JsonValue& member) {
    const std::vector<JsonValue> list = values.GetListDicByKey(key);
    // Of a list with several elements only the first counts. An empty list goes on to GetDicByKey,
    // isn't an object there, and so gives no value.
    member = list.empty() ? values.GetDicByKey(key) : list[0];
}
void Read(const Values& values, const char* key, std::vector<JsonValue>& member) {
    member = values.GetListDicByKey(key);
}
void Read(const Values& values, const char* key, CostList& member) { member = values.GetGameCostList(key); }
void Read(const Values& values, const char* key, RewardList& member) {
    member = values.GetGameRewardList(key);
}
void Read(const Values& values, const char* key, BattlePropList& member) {
    member = values.GetGameAttrParamList(key);
}
void Read(const Values& values, const char* key, CoordinateList& member) {
    member = values.GetGamePosList(key);
}

}  // namespace

template <class Value>
Value SettingGroup::Setting(const char* key, Value* member, Value missing, Value atFirst) {
    // The reader keeps the key as a bare pointer, so the key has to be a string literal or live as
    // long. The default is set before the key is looked for, so an old value doesn't linger:
    // heartRate is 45 after a table with "45" and 30 again after one without the key.
    readers_.push_back([=](const SettingValues& values) {
        *member = missing;
        if (values.Has(key)) Read(values, key, *member);
    });
    // This result initializes the member and plays no part in later readings. With a default of 0
    // and a first value of 2, the member is 2 at the start and 0 after a table without the key.
    return atFirst;
}

template <class List>
List& SettingGroup::SettingList(const char* key) {
    List& list = NewList<List>();
    // The capture refers to the list itself and not to the local name, so it still holds after the
    // return. No test for the key is needed, as a missing one reads as an empty list.
    readers_.push_back([key, &list](const SettingValues& values) { Read(values, key, list); });
    return list;
}

void SettingGroup::ReadSettings(const SettingValues& values) const {
    for (const auto& read : readers_) read(values);
}

// The bodies of the templates stand in this file, so other files can link only with the types that
// are instantiated here.
template int SettingGroup::Setting(const char*, int*, int, int);
template std::int64_t SettingGroup::Setting(const char*, std::int64_t*, std::int64_t, std::int64_t);
template bool SettingGroup::Setting(const char*, bool*, bool, bool);
template float SettingGroup::Setting(const char*, float*, float, float);
template std::string SettingGroup::Setting(const char*, std::string*, std::string, std::string);
template JsonValue SettingGroup::Setting(const char*, JsonValue*, JsonValue, JsonValue);
#define LIST_SETTING(Element)                                                               \
    template std::vector<Element> SettingGroup::Setting(const char*, std::vector<Element>*, \
                                                        std::vector<Element>, std::vector<Element>)
LIST_SETTING(int);
LIST_SETTING(std::string);
LIST_SETTING(std::vector<int>);
LIST_SETTING(JsonValue);
template CostList& SettingGroup::SettingList(const char*);
template RewardList& SettingGroup::SettingList(const char*);
template BattlePropList& SettingGroup::SettingList(const char*);
template CoordinateList& SettingGroup::SettingList(const char*);

}  // namespace lordward
