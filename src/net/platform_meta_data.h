// The build record: which publishing edition this build is, its version, where it finds the balancer, and
// which aids are on. It comes with the program as the resource "PlatformMetaData", a line for each field:
//
//     slbHost = 127.0.0.1
//
// Fields that it leaves out keep the values below. Everyone reads the record; nobody else changes it.
#pragma once

#include <string>
#include <string_view>

namespace lordward {

struct PlatformMetaData {
    static PlatformMetaData& Instance();

    // Raises an error for an unknown field or a value that doesn't fit.
    void Set(std::string_view field, std::string_view value);
    // Sets the fields of a record's text.
    void Read(std::string_view text);

    // A debug build keeps its files readable and shows its aids.
    bool isDebugMode = false;
    // Replaces every login id.
    std::string loginId;
    // A build with the second set of backgrounds.
    bool isCopy = false;
    bool isUseOrdoSplash = true;
    bool isUseStaticLoginBg = false;
    // Tables are downloaded as protobuf files, else as JSON.
    bool isUseByteConfig = true;
    int versionCode = 22;
    // A system language (6 Chinese, 40 simplified, 41 traditional, 10 English), where the build fixes it.
    int language = 6;
    bool isSimpleChinese = true;
    bool isFixedLanguage = true;

    struct BuildConfig {
        std::string channelName = "tolvar";
        // The edition may choose another channel at run time.
        bool isSpecialChannel = false;
    } buildConfig;

    // The number of the publishing edition, whether it has a publishing kit, and which one.
    int platformType = 0;
    bool isThirdSDK = true;
    int SdkType = 0;
    // How the stand-ins for publishing kits answer.
    enum class KitAnswer { now, late, refused, never } kitAnswer = KitAnswer::now;

    // The folder for pictures that the player saves; empty: among the client's other files.
    std::string photoFolder;

    // The game hall on PCs: the addresses of its web services, the names by which the hall knows the game,
    // and the secrets that both share. The secrets never stand in the record that comes with the source.
    // Without an address, a stand-in plays the hall.
    std::string hallUrl, hallReportUrl, hallWebsite;
    std::string hallAppId, hallAppKey, hallReportSecret;

    // New players are led through their first hour.
    bool isOpenGuide = true;

    // Shows errors on the screen of a debug build.
    bool isErrorTip = false;
    bool isEnableLog = true;

    std::string slbHost = "127.0.0.1";
    int slbPort = 2234;
    bool isUseLocalServer = false;
    std::string slbLocalHost = "127.0.0.1";
    int slbLocalPort = 2234;

    // Reads the skill and effect files of the battle editors over the tables.
    bool isUseLocalData = false;
    std::string EncryptKey;

    // The address that players write to for help.
    std::string serviceContact = "service@lordward.example";
    // The web pages of the editions that have their own.
    std::string userAgreementPageA, userAgreementPageB;
    std::string privacyPageA, privacyPageB;
    // Where anybody can look up the publisher's filing number.
    std::string filingPage = "https://filing.lordward.example";

    // The balancer's address.
    std::string Host() const;
    int Port() const { return isUseLocalServer ? slbLocalPort : slbPort; }
    bool IsErrorTip() const { return isDebugMode && isErrorTip; }
    bool IsThirdSDK() const { return isThirdSDK; }
};

}  // namespace lordward
