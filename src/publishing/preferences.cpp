#include "publishing/preferences.h"

#include "config/vorn_data_manager.h"
#include "foundation/json_value.h"

namespace lordward {
namespace {

constexpr char file[] = "Preferences";

JsonValue Load() { return VornDataManager::LoadJson(file, VornDataManager::DATA_LOG_FORMAT); }

}  // namespace

std::string Preferences::Get(const std::string& key) { return Load().Get(key).GetString(); }

void Preferences::Set(const std::string& key, const std::string& value) {
    JsonValue all = Load();
    if (all.IsNull()) all = JsonValue();
    VornDataManager::WriteData(file, all.Add(key, value), VornDataManager::DATA_LOG_FORMAT);
}

}  // namespace lordward
