/*
 * Reads a tutorial step's parameters by key and turns them into texts or numbers. Everything goes
 * through one search of the row's pairs, and the named readers only add the key and the type.
 */
#include "tables/economy/guide_start_data.h"

#include <algorithm>
#include <charconv>

#include "guide_step_entity.pb.h"

namespace lordward {
namespace {

const std::string* Find(const GuideStepEntity& step, std::string_view key) {
    const auto& data = step.StartData();
    // Searching from the back makes the last pair with a key win.
    auto found =
        std::find_if(data.rbegin(), data.rend(), [key](const auto& pair) { return pair.Key() == key; });
    return found == data.rend() ? nullptr : &found->Value();
}

// The whole text has to be a number: "12" gives 12, while "12s", " 12", an empty text and a number
// out of range give 0.
template <typename Number>
Number Parse(const std::string& text) {
    Number number{};
    const char* end = text.data() + text.size();
    const auto result = std::from_chars(text.data(), end, number);
    return result.ec == std::errc() && result.ptr == end ? number : Number{};
}

}  // namespace

std::string GetGameStringByKey(const GuideStepEntity& step, std::string_view key) {
    const std::string* value = Find(step, key);
    return value ? *value : std::string();
}

int GetGameIntByKey(const GuideStepEntity& step, std::string_view key, int fallback) {
    const std::string* value = Find(step, key);
    return value ? Parse<int>(*value) : fallback;
}

std::string TargetKey(const GuideStepEntity& step) { return GetGameStringByKey(step, "key"); }

bool IsWaitUI(const GuideStepEntity& step) { return !TargetKey(step).empty(); }

std::string PassKey(const GuideStepEntity& step) { return GetGameStringByKey(step, "passKey"); }

// Without a "time" the text is empty, which parses to 0: no waiting.
float StartTime(const GuideStepEntity& step) { return Parse<float>(GetGameStringByKey(step, "time")); }

}  // namespace lordward
