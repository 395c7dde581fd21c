/*
 * Reads the build record from text, line by line, into typed fields, and gives the whole program
 * one shared copy. Read splits each line at its first "=" and passes both halves to Set, which
 * finds the field by its name and lets the Parse for its type convert the value. Unknown names and
 * values that don't fit raise an error.
 */
#include "net/platform_meta_data.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "engine/core/fields.h"
#include "engine/core/guard.h"
#include "engine/core/packaged.h"
#include "foundation/number_text.h"
#include "net/hooks.h"

namespace lordward {
namespace {

[[noreturn]] void Refuse(std::string_view value) {
    throw std::invalid_argument("\"" + std::string(value) + "\" doesn't fit");
}

void Parse(std::string_view value, std::string& field) { field = value; }

void Parse(std::string_view value, int& field) {
    const auto number = ParseInteger<int>(value);
    if (!number) Refuse(value);
    field = *number;
}

void Parse(std::string_view value, bool& field) {
    if (value != "true" && value != "false") Refuse(value);
    field = value == "true";
}

void Parse(std::string_view value, PlatformMetaData::KitAnswer& field) {
    // The order must be that of the enum KitAnswer, since the position becomes the value: "late"
    // is at 1 and gives KitAnswer::late.
    constexpr std::array<std::string_view, 4> names = {"now", "late", "refused", "never"};
    const auto name = std::ranges::find(names, value);
    if (name == names.end()) Refuse(value);
    field = static_cast<PlatformMetaData::KitAnswer>(name - names.begin());
}

template <class... Fields>
bool ParseField(std::string_view name, std::string_view value, const std::vector<std::string_view>& names,
                Fields&... fields) {
    std::size_t next = 0;
    // The fold tries the names from left to right and stops at the first match, so one field at
    // most is set. The counter moves on with each comparison and keeps names and fields in step.
    return ((names[next++] == name && (Parse(value, fields), true)) || ...);
}
// Names and fields come from the same argument list, so they can't get out of order. A nested
// field is written in the record as it is here, such as buildConfig.channelName.
#define PARSE_FIELD(name, value, ...) ParseField(name, value, detail::SplitNames(#__VA_ARGS__), __VA_ARGS__)

}  // namespace

PlatformMetaData& PlatformMetaData::Instance() {
    static PlatformMetaData record = [] {
        PlatformMetaData read;
        // An error ends the reading but not the program: fields from earlier lines keep what they
        // were given, the others their defaults.
        Guard("PlatformMetaData", [&] { read.Read(Packaged::Load("PlatformMetaData").value_or("")); });
        return read;
    }();
    return record;
}

void PlatformMetaData::Read(std::string_view text) {
    while (!text.empty()) {
        const std::string_view line = text.substr(0, text.find('\n'));
        // The last line may lack a line break; the smaller number then keeps the cut within the
        // text.
        text.remove_prefix(std::min(line.size() + 1, text.size()));
        const std::size_t equals = line.find('=');
        if (equals == std::string_view::npos) continue;
        Set(TrimSpace(line.substr(0, equals)), TrimSpace(line.substr(equals + 1)));
    }
}

void PlatformMetaData::Set(std::string_view field, std::string_view value) {
    const bool isKnown =
        PARSE_FIELD(field, value, isDebugMode, loginId, isCopy, isUseOrdoSplash, isUseStaticLoginBg,
                    isUseByteConfig, versionCode, language, isSimpleChinese, isFixedLanguage,
                    buildConfig.channelName, buildConfig.isSpecialChannel, platformType, isThirdSDK, SdkType,
                    kitAnswer, photoFolder, hallUrl, hallReportUrl, hallWebsite, hallAppId, hallAppKey,
                    hallReportSecret, serviceContact, isOpenGuide, isErrorTip, isEnableLog, slbHost, slbPort,
                    isUseLocalServer, slbLocalHost, slbLocalPort, isUseLocalData, EncryptKey,
                    userAgreementPageA, userAgreementPageB, privacyPageA, privacyPageB, filingPage);
    if (!isKnown) throw std::invalid_argument("the build record has no field " + std::string(field));
}

std::string PlatformMetaData::Host() const {
    if (isUseLocalServer) return slbLocalHost;
    const std::string found = netHooks.balancerHost();
    return found.empty() ? slbHost : found;
}

}  // namespace lordward
