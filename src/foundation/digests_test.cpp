#include "foundation/digests.h"

#include <gtest/gtest.h>

#include "foundation/hooks.h"

namespace lordward {
namespace {

TEST(Digests, MatchThePublishedValues) {
    EXPECT_EQ(Md5Sum::Encode(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Md5Sum::Encode("abc"), "900150983cd24fb0d6963f7d28e17f72");
}

TEST(Digests, Base64RefusesWhatIsNone) {
    for (std::string text : {"", "a", "ab", "abc", "中文"}) EXPECT_EQ(DecodeBase64(EncodeBase64(text)), text);
    EXPECT_EQ(EncodeBase64("ab"), "YWI=");
    for (const char* text : {"YWI", "Y=I=", "hello!!!", " YWI=", "===="})
        EXPECT_FALSE(DecodeBase64(text)) << text;
}

TEST(Ciphers, DesMatchesAnotherImplementation) {
    // openssl enc -des-cbc -K 3132333435363738 -iv 3837363534333231, with the legacy provider.
    EXPECT_EQ(CryptUtility::DESEncrypt("Lordward 1", "12345678", "87654321"), "Kg8Vo0UuxsAkMoJh0YbI+w==");
    EXPECT_EQ(CryptUtility::DESDecrypt("Kg8Vo0UuxsAkMoJh0YbI+w==", "12345678", "87654321"), "Lordward 1");
    EXPECT_EQ(CryptUtility::DESEncrypt("", "12345678", "87654321").size(), 12u);
    EXPECT_THROW(CryptUtility::DESEncrypt("a", "short", "87654321"), std::runtime_error);
    EXPECT_THROW(CryptUtility::DESDecrypt("AAAAAAAAAAA=", "12345678", "87654321"), std::runtime_error);
}

TEST(Ciphers, AesTakesTheKeyOfTheBuild) {
    EXPECT_THROW(AESHelper::AESEncrypt("a"), std::runtime_error);
    hooks.encryptKey = [] { return std::string("0123456789abcdef"); };
    EXPECT_EQ(AESHelper::AESDecrypt(AESHelper::AESEncrypt("some text")), "some text");
}

}  // namespace
}  // namespace lordward
