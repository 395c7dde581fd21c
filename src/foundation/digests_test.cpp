/*
 * Checks MD5 against known values, and Base64 by round trips and by texts that must be refused.
 */
#include "foundation/digests.h"

#include <gtest/gtest.h>

namespace lordward {
namespace {

TEST(Digests, MatchThePublishedValues) {
    EXPECT_EQ(Md5Sum::Encode(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Md5Sum::Encode("abc"), "900150983cd24fb0d6963f7d28e17f72");
}

TEST(Digests, Base64RefusesWhatIsNone) {
    // Lengths 0 to 3 meet each amount of padding: none, two marks, one, and none again.
    for (std::string text : {"", "a", "ab", "abc", "中文"}) EXPECT_EQ(DecodeBase64(EncodeBase64(text)), text);
    EXPECT_EQ(EncodeBase64("ab"), "YWI=");
    for (const char* text : {"YWI", "Y=I=", "hello!!!", " YWI=", "===="})
        EXPECT_FALSE(DecodeBase64(text)) << text;
}

}  // namespace
}  // namespace lordward
