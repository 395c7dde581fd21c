// JSON values, their reader and their writer.
#include <gtest/gtest.h>

#include "foundation/json_utility.h"
#include "foundation/player_text.h"

namespace lordward {
namespace {

JsonValue Read(std::string_view text) { return JsonUtility::ToObject(text); }

TEST(JsonValue, MissingMembersAnswerLikeNullAlongTheWholeWay) {
    JsonValue json = Read(R"({"hero":{"level":7},"nothing":null})");
    EXPECT_EQ(json.Get("hero").Get("level").GetInt(), 7);
    // "pet" doesn't exist, so the second Get already works on no value.
    JsonValue missing = json.Get("pet").Get("level");
    EXPECT_TRUE(missing.IsNull());
    EXPECT_EQ(missing.GetInt(), 0);
    EXPECT_EQ(missing.GetString(), "");
    EXPECT_EQ(missing.GetLength(), 0);
    EXPECT_TRUE(json.HasKey("nothing"));
    EXPECT_TRUE(json.Get("nothing").IsNull());
    // The JsonUtility getter puts its default in place of null, where the plain getter would give
    // 0.
    EXPECT_EQ(JsonUtility::GetInt(json, "nothing", 9), 9);
    EXPECT_EQ(JsonUtility::GetInt(nullptr, "level", 9), 9);
    EXPECT_THROW(Read("[1]").Get(1), std::out_of_range);
}

TEST(JsonValue, HandlesShareTheirContent) {
    JsonValue list = JsonValue::Array();
    JsonValue json;
    // Adding the list copies only its handle, so the 5 added to it afterwards still shows up in
    // json. The second "a" replaces the value but keeps the first place.
    json.Add("list", list).Add("a", 1).Add("b", 2).Add("a", 3);
    list.Add(5);
    json.Get("list").Add("six").Add(nullptr);
    // The null element is written as nothing, which leaves the comma after "six".
    EXPECT_EQ(JsonUtility::ToString(json), R"({"list":[5,"six",],"a":3,"b":2})");
    // Add with a single argument is meant for arrays, so on this object it changes nothing.
    EXPECT_EQ(JsonUtility::ToString(json.Remove("list").Add(1)), R"({"a":3,"b":2})");
}

TEST(JsonValue, ConvertsNumbersAndTexts) {
    // Both halves go to the even neighbour: 2.5 down to 2, 3.5 up to 4.
    EXPECT_EQ(JsonValue(2.5).GetInt(), 2);
    EXPECT_EQ(JsonValue(3.5).GetInt(), 4);
    EXPECT_EQ(JsonValue(" 12 ").GetInt(), 12);
    EXPECT_EQ(JsonValue("1e2").GetDouble(), 100);
    EXPECT_EQ(JsonValue(true).GetString(), "True");
    EXPECT_THROW(JsonValue(3000000000L).GetInt(), std::runtime_error);
    // This is 2 to the power of 63, one more than the largest 64-bit integer.
    EXPECT_THROW(JsonValue(9223372036854775808.0).GetLong(), std::runtime_error);
    EXPECT_THROW(JsonValue(-1).GetULong(), std::runtime_error);
    EXPECT_THROW(JsonValue("12a").GetInt(), std::runtime_error);
    EXPECT_THROW(JsonValue(1).GetBoolean(), std::runtime_error);
}

TEST(JsonValue, LargeObjectsKeepOrderAndFindTheirMembers) {
    JsonValue json;
    for (int i = 0; i < 1000; ++i) json.Add(std::to_string(i * 7), i);
    // Removes the even values, so 1, 3, 5 up to 999 remain. Key "14" belonged to the value 2 and
    // must be gone.
    for (int i = 0; i < 1000; i += 2) json.Remove(std::to_string(i * 7));
    JsonValue copy = Read(JsonUtility::ToString(json));
    EXPECT_EQ(copy.GetLength(), 500);
    EXPECT_FALSE(copy.HasKey("14"));
    int expected = 1;
    // Checks the order by walking and the lookup by key for the same members, after a round trip
    // through text.
    for (const auto& [key, value] : copy.GetDictionary()) {
        EXPECT_EQ(value.GetInt(), expected);
        EXPECT_EQ(copy.Get(key.GetString()).GetInt(), expected);
        expected += 2;
    }
}

// A JSON text and the compact form expected after reading and writing it once.
struct Reading {
    const char* text;
    const char* written;
};

class JsonReading : public ::testing::TestWithParam<Reading> {};

TEST_P(JsonReading, IsWrittenBack) {
    EXPECT_EQ(JsonUtility::ToString(Read(GetParam().text)), GetParam().written);
}

// The rows pin down how lenient the reader is. Text after the first value is ignored, surplus
// commas are skipped, and a repeated key keeps its first place with its last value. Null is
// written as nothing. An unknown escape such as \x vanishes. Integers wrap at 64 bits:
// 12345678901234567890 less 2 to the power of 64 is -6101065172474983726. A minus inside an
// integer still makes it negative, so 1-2 reads as -12.
INSTANTIATE_TEST_SUITE_P(
    Table, JsonReading,
    ::testing::Values(Reading{"", ""},
                      Reading{" {\"a\" : [ 1 , true,false ] } rest", R"({"a":[1,true,false]})"},
                      Reading{"{,\"a\":1,,\"b\":{},}", R"({"a":1,"b":{}})"}, Reading{"[,1,,2,]", "[1,2]"},
                      Reading{R"({"a":,"b":null})", R"({"a":,"b":})"},
                      Reading{R"({"a":1,"b":2,"a":3})", R"({"a":3,"b":2})"},
                      Reading{R"("line\n\"q\" \\ a\/b \x")", R"("line\n\"q\" \\ a/b ")"},
                      // A quote or a backslash that is given by its number stays escaped.
                      Reading{R"("\u0041\u0022\u005c")", R"("A\"\\")"},
                      Reading{R"("\uD83D\uDE00\u4e2d")", "\"😀中\""}, Reading{R"("\u41")", R"("41")"},
                      Reading{"12345678901234567890", "-6101065172474983726"},
                      Reading{"[1-2,+5,-]", "[-12,5,0]"},
                      Reading{"[1.5e2,0.00001,1e15,-2.50,-0.0]", "[150,1E-05,1E+15,-2.5,0]"},
                      Reading{"0.1234567890123456789", "0.123456789012346"}));

TEST(JsonReader, NamesWhatItCannotRead) {
    // The index counts characters, not bytes: the T stands at 6 although the Chinese character
    // before it takes three bytes. The colon error gives the place after the character found
    // instead, which is the 1 at index 5.
    const std::pair<std::string, const char*> cases[] = {
        {"[\"中\", True]", "T Could not find token at index 6"},
        {"{\"a\" 1}", "Expected colon at index 6"},
        {"{\"a\":1", "Reached end of string unexpectedly"},
        {"\"abc\\", "Unexpectedly reached end of string"},
        {"\"ab\\u00", "Unexpectedly reached end of string"},
        {"[1.2.3]", "No number: 1.2.3"},
        {"1e999", "No number: 1e999"},
        {std::string(100000, '['), "JSON text is nested too deeply"},
    };
    for (const auto& [text, message] : cases) {
        // The text lies in memory of its exact size, where the sanitizer sees any step past its end.
        std::vector<char> exact(text.begin(), text.end());
        try {
            Read({exact.data(), exact.size()});
            // Reached only when Read raised nothing. It records the failure without leaving the
            // loop, so the remaining cases still run.
            ADD_FAILURE() << message;
        } catch (const std::runtime_error& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
}

TEST(JsonUtility, EscapesATextForAnotherText) {
    JsonValue json;
    json.Add("a", "b");
    EXPECT_EQ(JsonUtility::ToStringForJS(json), R"({\"a\":\"b\"})");
    EXPECT_EQ(JsonUtility::ToObjectFromJS(R"({\"a\":\"b\"})").Get("a").GetString(), "b");
    EXPECT_EQ(JsonUtility::UnEscapeJavascriptString(R"(1\n2\"\\\u4e2d\/\n)"), "1\n2\"\\中/n");
    // The escape needs four hexadecimal digits, and z is none.
    EXPECT_THROW(JsonUtility::UnEscapeJavascriptString(R"(\u12zz)"), std::runtime_error);
}

TEST(PlayerText, ComesBackAsItWasWritten) {
    // The backslash at the end of the second text would otherwise escape the closing quote. The
    // fourth holds a backslash and the letter n, which must not come back as a line break.
    for (const char* text : {"See you then!\n", "C:\\", "\"Bob\"", "明天见\\n", ""}) {
        EXPECT_EQ(PlayerText(Read("\"" + WireText(text) + "\"")), text);
    }
}

}  // namespace
}  // namespace lordward
