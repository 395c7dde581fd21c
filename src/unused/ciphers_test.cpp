/*
 * Checks DES against a known cipher text and with bad input, and AES by a round trip with a key
 * set in the shared PlatformMetaData.
 */
#include "unused/ciphers.h"

#include <gtest/gtest.h>

#include "net/platform_meta_data.h"

namespace lordward {
namespace {

TEST(Ciphers, DesMatchesAnotherImplementation) {
    // openssl enc -des-cbc -K 3132333435363738 -iv 3837363534333231, with the legacy provider.
    EXPECT_EQ(CryptUtility::DESEncrypt("Lordward 1", "12345678", "87654321"), "Kg8Vo0UuxsAkMoJh0YbI+w==");
    EXPECT_EQ(CryptUtility::DESDecrypt("Kg8Vo0UuxsAkMoJh0YbI+w==", "12345678", "87654321"), "Lordward 1");
    // Even an empty text gets a full block of padding: 8 bytes, or 12 characters in Base64.
    EXPECT_EQ(CryptUtility::DESEncrypt("", "12345678", "87654321").size(), 12u);
    EXPECT_THROW(CryptUtility::DESEncrypt("a", "short", "87654321"), std::runtime_error);
    // This decodes to 8 bytes, a whole block, so it's the padding that is refused.
    EXPECT_THROW(CryptUtility::DESDecrypt("AAAAAAAAAAA=", "12345678", "87654321"), std::runtime_error);
}

TEST(Ciphers, AesTakesTheKeyOfTheBuild) {
    // Must come before the key is set.
    EXPECT_THROW(AESHelper::AESEncrypt("a"), std::runtime_error);
    PlatformMetaData::Instance().EncryptKey = "0123456789abcdef";
    EXPECT_EQ(AESHelper::AESDecrypt(AESHelper::AESEncrypt("some text")), "some text");
}

}  // namespace
}  // namespace lordward
