/*
 * Converts the texts of the values table into numbers, lists and JSON on request. Nothing is
 * cached: each call looks its key up and parses the text again. The getters for single numbers and
 * texts work on the stored text directly, while those for lists and objects go through Json, which
 * answers a missing, empty or malformed text with no value. They then build their result from
 * whatever elements there are, so such a text ends as an empty list.
 */
#include "config/settings/setting_values.h"

#include <sstream>

#include "base_entity.pb.h"
#include "engine/core/checked.h"
#include "foundation/json_utility.h"
#include "foundation/number_text.h"
#include "foundation/qz_debug.h"

namespace lordward {
namespace {

std::vector<int> Integers(const JsonValue& json) {
    std::vector<int> numbers;
    for (const JsonValue& number : json.GetElements()) numbers.push_back(number.GetInt());
    return numbers;
}

// Costs and rewards: an item type and a count.
template <class List>
List ItemList(const JsonValue& json) {
    List items;
    // The items keep the order of the JSON: [{"type":2,"num":100}] gives one item of type 2 with a
    // count of 100.
    for (const JsonValue& element : json.GetElements()) {
        auto* item = items.Add();
        item->set_type(element.Get("type").GetInt());
        item->set_num(element.Get("num").GetInt());
    }
    return items;
}

}  // namespace

JsonValue SettingValues::Json(const std::string& key) const {
    const std::string* text = Find(values_, key);
    // A missing key and an empty text count as ordinary and leave no log entry.
    if (!text || text->empty()) return nullptr;
    try {
        return JsonUtility::ToObjectFromJS(*text);
    } catch (const std::exception& error) {
        // A malformed text is logged with its key and then treated like a missing one, so that one
        // bad setting doesn't break off the reading of the others.
        QZDebug::LogCR("The setting " + key + " is no JSON: " + error.what());
        return nullptr;
    }
}

int SettingValues::GetGameIntByKey(const std::string& key, int defalt) const {
    const std::string* text = Find(values_, key);
    // There are two fallbacks: with a defalt of 30, a missing key gives 30, but the text "abc"
    // gives 0.
    return text ? ParseInteger<int>(*text).value_or(0) : defalt;
}

float SettingValues::GetGameFloatByKey(const std::string& key, float defalt) const {
    const std::string* text = Find(values_, key);
    return text ? static_cast<float>(ParseNumber(*text).value_or(0)) : defalt;
}

std::string SettingValues::GetGameStringByKey(const std::string& key, const std::string& defalt) const {
    const std::string* text = Find(values_, key);
    // An empty text under an existing key is returned as it is; it doesn't bring in the default.
    return text ? *text : defalt;
}

std::vector<int> SettingValues::GetGameIntArrayByKey(const std::string& key) const {
    return Integers(Json(key));
}

std::vector<std::string> SettingValues::GetGameStringArrayByKey(const std::string& key) const {
    std::vector<std::string> texts;
    for (const JsonValue& text : Json(key).GetElements()) texts.push_back(text.GetString());
    return texts;
}

std::vector<std::vector<int>> SettingValues::GetGameListArrayByKey(const std::string& key) const {
    std::vector<std::vector<int>> lists;
    for (const JsonValue& list : Json(key).GetElements()) lists.push_back(Integers(list));
    return lists;
}

CostList SettingValues::GetGameCostList(const std::string& key) const {
    return ItemList<CostList>(Json(key));
}

RewardList SettingValues::GetGameRewardList(const std::string& key) const {
    return ItemList<RewardList>(Json(key));
}

BattlePropList SettingValues::GetGameAttrParamList(const std::string& key) const {
    BattlePropList props;
    for (const JsonValue& element : Json(key).GetElements()) {
        auto* prop = props.Add();
        prop->set_attr(static_cast<BaseEntity::AttributeType>(element.Get("attr").GetInt()));
        // The JSON calls this field ratio, although it fills the value of the prop.
        prop->set_value(element.Get("ratio").GetFloat());
    }
    return props;
}

CoordinateList SettingValues::GetGamePosList(const std::string& key) const {
    CoordinateList positions;
    for (const JsonValue& element : Json(key).GetElements()) {
        auto* position = positions.Add();
        position->set_x(element.Get("x").GetFloat());
        position->set_y(element.Get("y").GetFloat());
        position->set_z(element.Get("z").GetFloat());
    }
    return positions;
}

std::vector<JsonValue> SettingValues::GetListDicByKey(const std::string& key) const {
    // The elements are held in a local, so that both iterators below come from one container that
    // lives until the copy is done.
    const auto elements = Json(key).GetElements();
    return std::vector<JsonValue>(elements.begin(), elements.end());
}

JsonValue SettingValues::GetDicForListByKey(const std::string& key) const {
    const std::vector<JsonValue> list = GetListDicByKey(key);
    return list.empty() ? JsonValue() : list[0];
}

JsonValue SettingValues::GetDicByKey(const std::string& key) const {
    const JsonValue json = Json(key);
    // A list or a bare number is valid JSON too, so the check makes sure that callers get an
    // object or no value.
    return json.IsObject() ? json : JsonValue();
}

std::vector<int> SettingValues::GetGameIntArrayByServerTime(const std::string& key) const {
    std::vector<int> numbers;
    for (const JsonValue& times : Json(key).GetElements()) {
        for (const JsonValue& time : times.GetElements()) {
            std::istringstream parts(time.GetString());
            // Each text is cut at its colons, and at most the first two characters of a part
            // count. "18:30:15" adds three numbers, 18, 30 and 15, so a caller that takes the
            // result in pairs needs texts of two parts.
            for (std::string part; std::getline(parts, part, ':');) {
                numbers.push_back(ParseInteger<int>(part.substr(0, 2)).value_or(0));
            }
        }
    }
    // The borders between the inner lists are gone here: [["18:30"],["20:15"]] gives 18, 30, 20,
    // 15.
    return numbers;
}

}  // namespace lordward
