/*
 * Keeps the list of table files in a vector, in the order of their arrival, and a map from each
 * name to its index there. Init fills both from one registry and then adds the default tables; a
 * separate map holds the packaged digests for comparison. Entries are replaced in place and never
 * removed singly, so the indexes stay right until the next Init. Save writes the vector as a
 * protobuf record or as JSON.
 */
#include "config/vorn_data_config_manager.h"

#include <algorithm>

#include "config/hooks.h"
#include "config/language_manager.h"
#include "config/vorn_data_manager.h"
#include "engine/core/checked.h"
#include "foundation/qz_debug.h"
#include "game_config_config_file.pb.h"

namespace lordward {
namespace {

// Tables that the server may announce although they are in no registry yet.
constexpr const char* defaultTables[] = {
    "GameConfigValues",
    "GameConfigMainlineTask",
    "GameConfigDailyTask",
    "GameConfigTaskScoreBox",
    "GameConfigAchieveTask",
    "GameConfigFunction",
    "GameConfigMainHero",
    "GameConfigPlayerLevel",
    "GameConfigMainHeroLevel",
    "GameConfigTalentLevel",
    "GameConfigVipLevel",
    "GameConfigPayEvent",
    "GameConfigBarTask",
    "GameConfigVipItem",
    "GameConfigHero",
    "GameConfigHeroStar",
    "GameConfigHeroLevel",
    "GameConfigHeroFate",
    "GameConfigGrade",
    "GameConfigBuff",
    "GameConfigHolyDevice",
    "GameConfigHolyDeviceLevel",
    "GameConfigEquip",
    "GameConfigEquipStrength",
    "GameConfigEquipSuitInfo",
    "GameConfigEquipStar",
    "GameConfigChapter",
    "GameConfigChapterWave",
    "GameConfigDrop",
    "GameConfigPurgatoryMonster",
    "GameConfigItem",
    "GameConfigBoxExchange",
    "GameConfigSkill",
    "GameConfigSkillLevel",
    "GameConfigDrawInfo",
    "GameConfigDrawReward",
    "GameConfigMonster",
    "GameConfigMapPath",
    "GameConfigStoreGood",
    "GameConfigStore",
    "GameConfigModel",
    "GameConfigSocietyLogo",
    "GameConfigSocietyLevel",
    "GameConfigTechnology",
    "GameConfigTechnologyLevel",
    "GameConfigTechnologySpeedUp",
    "GameConfigSocietySignIn",
    "GameConfigSocietyWarPoint",
    "GameConfigMine",
    "GameConfigMineMap",
    "GameConfigTrialStory",
    "GameConfigTrialStoryWave",
    "GameConfigRankReward",
    "GameConfigStarBuff",
    "GameConfigGuideStep",
    "GameConfigGuideTask",
    "GameConfigSignIn",
    "GameConfigAchieveWeek",
    "GameConfigLimitTimeExchange",
    "GameConfigPermanentActivity",
    "GameConfigRechargeBonus",
    "GameConfigSingleRecharge",
};

std::unique_ptr<GameConfigConfigFile> LoadStored() {
    return VornDataManager::LoadExteralData<GameConfigConfigFile>(VornDataConfigManager::CONFIG_FILE_NAME,
                                                                  VornDataManager::CONFIG_FILE_FORMAT);
}

std::unique_ptr<GameConfigConfigFile> LoadPackaged() {
    return VornDataManager::LoadAssetsData<GameConfigConfigFile>(
        VornDataConfigManager::CONFIG_FILE_NAME, configHooks.isUseByteConfig()
                                                     ? VornDataManager::CONFIG_FILE_FORMAT
                                                     : VornDataManager::DEBUG_CONFIG_FILE_FORMAT);
}

}  // namespace

// The instance is made by the first call and knows no tables until Init has run.
VornDataConfigManager& VornDataConfigManager::GetInstance() {
    static VornDataConfigManager instance;
    return instance;
}

// Can be called again, as RemoveConfigs does, so it first forgets everything. Pointers from
// GetConfig are invalid afterwards.
void VornDataConfigManager::Init() {
    files_.clear();
    places_.clear();
    packaged_.clear();
    const auto stored = LoadStored();
    const auto packaged = LoadPackaged();
    if (packaged) {
        // The packaged digests are kept even when the stored registry wins, because IsPackaged
        // needs them.
        for (const ConfigFileEntity& file : packaged->root()) packaged_[file.ConfigId()] = file.ConfigMD5();
    }
    // One registry is taken whole; they aren't merged. A table that only the packaged one lists
    // gets no entry from it while a stored one exists.
    if (const auto& registry = stored ? stored : packaged) {
        for (const ConfigFileEntity& file : registry->root()) AddConfig({file.ConfigId(), file.ConfigMD5()});
    }
    for (const char* name : defaultTables) {
        // Runs last, so that a default never overwrites a known digest. A table that is still
        // missing gets an empty digest, which marks it as never downloaded.
        if (!HasConfig(name)) AddConfig({name, ""});
    }
}

// The rows are turned into bytes or text before this returns, so later changes to the registry
// don't affect a write that is still waiting.
Executors::Future<bool> VornDataConfigManager::Save() const {
    if (configHooks.isUseByteConfig()) {
        GameConfigConfigFile registry;
        for (const ConfigFileItem& file : files_) {
            ConfigFileEntity* row = registry.add_root();
            row->set_configid(file.configId);
            row->set_configmd5(file.configMD5);
        }
        return VornDataManager::WriteData(CONFIG_FILE_NAME, registry, VornDataManager::CONFIG_FILE_FORMAT);
    }
    // Gives {"root": [{"configId": ..., "configMD5": ...}]}, with the same names as in the
    // protobuf record.
    JsonValue rows = JsonValue::Array();
    for (const ConfigFileItem& file : files_) {
        rows.Add(JsonValue::Object().Add("configId", file.configId).Add("configMD5", file.configMD5));
    }
    return VornDataManager::WriteData(CONFIG_FILE_NAME, JsonValue::Object().Add("root", rows),
                                      VornDataManager::DEBUG_CONFIG_FILE_FORMAT);
}

// Gives null for an unknown name. The pointer leads into the vector: adding a new table can move
// the entries and make it invalid, while UpdateConfigMD5 changes the entry it points to.
const ConfigFileItem* VornDataConfigManager::GetConfig(const std::string& configName) const {
    const std::size_t* place = Find(places_, configName);
    return place ? &files_[*place] : nullptr;
}

// False for a table that the packaged registry doesn't list. The digests must match exactly, so an
// entry with an empty digest doesn't match a packaged table that has one.
bool VornDataConfigManager::IsPackaged(const ConfigFileItem& table) const {
    const std::string* digest = Find(packaged_, table.configId);
    return digest && *digest == table.configMD5;
}

void VornDataConfigManager::AddConfig(const ConfigFileItem& configFile) {
    // The size is read before the entry is appended, so it is the index the entry will get: with
    // three files, a new name is given place 3 and lands at files_[3]. For a known name
    // try_emplace changes nothing and returns the old place.
    const auto [place, isNew] = places_.try_emplace(configFile.configId, files_.size());
    if (isNew) {
        files_.push_back(configFile);
    } else {
        files_[place->second] = configFile;
    }
}

void VornDataConfigManager::UpdateConfigMD5(const std::string& configName, const std::string& md5) {
    // An unknown name is ignored; only AddConfig makes new entries.
    if (const std::size_t* place = Find(places_, configName)) files_[*place].configMD5 = md5;
}

int VornDataConfigManager::GetLanguageLength() const {
    // The underscore closes the suffix, so that a language "En" wouldn't count the tables of one
    // called "EnGb".
    const std::string name =
        LanguageManager::CONFIG_FILE_NAME_PREFIX + LanguageManager::GetInstance().GetLanguageSuffix() + "_";
    // Counts registry entries, whether or not their files were downloaded. The name may stand
    // anywhere in the entry's name, not just at its start.
    const auto count = std::count_if(files_.begin(), files_.end(), [&](const ConfigFileItem& file) {
        return file.configId.find(name) != std::string::npos;
    });
    QZDebug::LogCG("[VornDataConfigManager] GetLanguageLength: " + std::to_string(count));
    return static_cast<int>(count);
}

}  // namespace lordward
