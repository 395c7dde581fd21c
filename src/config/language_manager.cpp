#include "config/language_manager.h"

#include <algorithm>
#include <cstdlib>
#include <set>

#include "config/hooks.h"
#include "config/language_tool.h"
#include "config/vorn_data_config_manager.h"
#include "config/vorn_data_manager.h"
#include "engine/core/checked.h"
#include "engine/core/guard.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "foundation/hooks.h"
#include "foundation/json_utility.h"
#include "game_config_language.pb.h"

namespace lordward {
namespace {

// Rows of these types are parts of names; their texts are texts like any other.
enum NameType { FamilyName = 0, BoyName = 1, GirlName = 2 };

constexpr const char* digitKeys[] = {"zero_num", "one_num", "two_num",   "three_num", "four_num",
                                     "five_num", "six_num", "seven_num", "eight_num", "nine_num"};

// The system's languages that matter, as builds number them.
enum SystemLanguage { English = 10, Chinese = 6, ChineseSimplified = 40, ChineseTraditional = 41 };

SystemLanguage DeviceLanguage() {
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        if (!value || !*value) continue;
        const std::string_view locale = value;
        if (!locale.starts_with("zh")) return English;
        return locale.starts_with("zh_TW") || locale.starts_with("zh_HK") ? ChineseTraditional
                                                                          : ChineseSimplified;
    }
    return English;
}

const char* SuffixOf(int systemLanguage) {
    switch (systemLanguage) {
        case Chinese:
            return configHooks.isSimpleChinese() ? LanguageManager::LANGUAGE_SUFFIX_ZH_CN
                                                 : LanguageManager::LANGUAGE_SUFFIX_TW;
        case ChineseSimplified:
            return LanguageManager::LANGUAGE_SUFFIX_ZH_CN;
        case ChineseTraditional:
            return LanguageManager::LANGUAGE_SUFFIX_TW;
        default:
            return LanguageManager::LANGUAGE_SUFFIX_EN;
    }
}

// In a debug build, a key without a text is shown to the player: once, as the key may be asked for in every
// frame.
std::set<std::string, std::less<>> told;

void TellMissing([[maybe_unused]] std::string_view key) {
#ifndef NDEBUG
    if (!key.empty() && told.emplace(key).second)
        Log::Error("There is no text of the key " + std::string(key));
#endif
}

}  // namespace

LanguageManager& LanguageManager::GetInstance() {
    static LanguageManager instance;
    return instance;
}

void LanguageManager::FetchLanguage() {
    languageSuffix_ = configHooks.savedLanguage();
    if (languageSuffix_.empty())
        languageSuffix_ = SuffixOf(configHooks.fixedLanguage().value_or(DeviceLanguage()));
}

void LanguageManager::SetLanguage(const std::string& suffix) {
    languageSuffix_ = suffix;
    configHooks.saveLanguage(suffix);
}

void LanguageManager::Init() {
    Clear();
    hooks.languageText = [](const std::string& key) { return LanguageTool::GetText(key); };

    auto texts = std::make_shared<Texts>();
    const int count = VornDataConfigManager::GetInstance().GetLanguageLength();
    for (int i = 1; i <= count; ++i) {
        const std::string name = CONFIG_FILE_NAME_PREFIX + languageSuffix_ + "_" + std::to_string(i);
        const auto table =
            VornDataManager::LoadData<GameConfigLanguage>(name, VornDataManager::CONFIG_FILE_FORMAT);
        if (!table) continue;
        for (const LanguageEntity& row : table->root()) {
            if (row.Key().empty() || texts->contains(row.Key())) continue;
            AddName(row.Type(), row.Key());
            std::string text = row.Name();
            Guard(row.Key().c_str(), [&] { text = JsonUtility::UnEscapeJavascriptString(text); });
            texts->emplace(row.Key(), std::move(text));
        }
    }
    texts_ = std::move(texts);
    for (std::size_t digit = 0; digit < nums_.size(); ++digit) {
        nums_[digit] = GetText(digitKeys[digit], nums_[digit]);
    }
}

void LanguageManager::Clear() {
    texts_ = std::make_shared<Texts>();
    told.clear();
    namesList_.clear();
    familyNameList_.clear();
    firstNameDic_.clear();
}

void LanguageManager::AddName(int type, const std::string& key) {
    if (type < FamilyName || type > GirlName) return;
    namesList_.push_back(key);
    if (type == FamilyName) {
        familyNameList_.push_back(key);
    } else {
        firstNameDic_[type == BoyName ? SuzerainType::BoySuzerain : SuzerainType::GirlSuzerain].push_back(
            key);
    }
}

std::string LanguageManager::GetText(std::string_view key) const {
    const Texts& texts = preData_ ? *preData_ : *texts_;
    const std::string* text = Find(texts, std::string(key));
    if (!text && !texts.empty()) TellMissing(key);
    return text ? *text : std::string(key);
}

std::string LanguageManager::GetText(std::string_view key, std::string_view defaultText) const {
    const std::string* text = Find(*texts_, std::string(key));
    return text ? *text : std::string(defaultText);
}

std::string LanguageManager::GetRandomName(SuzerainType type) const {
    return GetText(GetRandomNameKey(familyNameList_)) + GetRandomLastName(type);
}

std::string LanguageManager::GetRandomLastName(SuzerainType type) const {
    const bool isBoy = type == SuzerainType::BoySuzerain;
    const auto* names = Find(firstNameDic_, isBoy ? SuzerainType::BoySuzerain : SuzerainType::GirlSuzerain);
    return names ? GetText(GetRandomNameKey(*names)) : std::string();
}

std::string LanguageManager::GetRandomNameKey(const std::vector<std::string>& nameList) {
    if (nameList.empty()) return {};
    return nameList[static_cast<std::size_t>(Random::Range(0, static_cast<int>(nameList.size())))];
}

std::string LanguageManager::GetNums(const std::string& nums) const {
    std::string text = nums;
    for (std::size_t digit = 0; digit < nums_.size(); ++digit) {
        const char sign = static_cast<char>('0' + digit);
        for (std::size_t at = text.find(sign); at != std::string::npos;
             at = text.find(sign, at + nums_[digit].size())) {
            text.replace(at, 1, nums_[digit]);
        }
    }
    return text;
}

}  // namespace lordward
