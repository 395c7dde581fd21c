// The texts of the chosen language, and the parts that random player names are made of. Panels ask
// LanguageTool. Main thread only.
#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "foundation/base_manager.h"

namespace lordward {

// The two lords that a player can be.
enum class SuzerainType { BoySuzerain = 1000, GirlSuzerain = 2000 };

class LanguageManager : public IBaseManager {
  public:
    static constexpr char CONFIG_FILE_NAME_PREFIX[] = "GameConfigLanguage";
    static constexpr char LANGUAGE_SUFFIX_ZH_CN[] = "_zh";
    static constexpr char LANGUAGE_SUFFIX_TW[] = "_tw";
    static constexpr char LANGUAGE_SUFFIX_EN[] = "_en";

    static LanguageManager& GetInstance();

    // Chooses the language at start-up: the one that the player chose before, the one that the build fixes,
    // or the device's.
    void FetchLanguage();
    // Chooses and remembers a language by its suffix. Init loads its texts.
    void SetLanguage(const std::string& suffix);

    void Init() override;
    void Clear() override;

    const std::string& GetLanguageSuffix() const { return languageSuffix_; }
    // "zh", "tw" or "en".
    std::string GetLanguage() const { return languageSuffix_.substr(1); }
    // Traditional Chinese counts as foreign.
    bool IsForeignLanguages() const { return !IsChinese(); }
    bool IsChinese() const { return languageSuffix_ == LANGUAGE_SUFFIX_ZH_CN; }
    bool IsEnglish() const { return languageSuffix_ == LANGUAGE_SUFFIX_EN; }

    // The key itself when it has no text.
    std::string GetText(std::string_view key) const;
    std::string GetText(std::string_view key, std::string_view defaultText) const;

    // UsePreData keeps the present texts: GetText(key) answers with them until StopPreData.
    void UsePreData() { preData_ = texts_; }
    void StopPreData() { preData_.reset(); }

    std::string GetRandomName(SuzerainType type) const;
    std::string GetRandomLastName(SuzerainType type) const;
    // Gives a text key, not a text.
    std::string GetRandomSingleName() const { return GetRandomNameKey(namesList_); }
    static std::string GetRandomNameKey(const std::vector<std::string>& nameList);

    // Writes the digits of a text in the language's own signs.
    std::string GetNums(const std::string& nums) const;

  private:
    using Texts = std::unordered_map<std::string, std::string>;

    void AddName(int type, const std::string& key);

    std::string languageSuffix_ = LANGUAGE_SUFFIX_ZH_CN;
    std::shared_ptr<const Texts> texts_ = std::make_shared<Texts>();
    std::shared_ptr<const Texts> preData_;

    std::vector<std::string> namesList_;
    std::vector<std::string> familyNameList_;
    std::map<SuzerainType, std::vector<std::string>> firstNameDic_;
    std::array<std::string, 10> nums_ = {"0", "1", "2", "3", "4", "5", "6", "7", "8", "9"};
};

}  // namespace lordward
