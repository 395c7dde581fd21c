/*
 * Checks how UIMixLabel cuts a text into words and emoticons, spreads them over lines and carries
 * colours along. Each test sets a ContentLength, calls SetText and compares the visible children,
 * read back as strings by Pieces, with what is expected.
 */
#include "engine/graphics/picture_table.h"
#include "ui/interface_test.h"
#include "ui/labels/ui_mix_label.h"

namespace lordward {
namespace {

struct LabelsTest : InterfaceTest {
    UIMixLabel* label = Make();

    static UIMixLabel* Make() {
        Pictures().Load(SOURCE_DIR "/assets/pictures");
        SceneObject* object = SceneObject::Create("message", Open("panel")->Owner());
        // OnCreate works on BaseLabel and BaseSprite, so both are set before the object becomes
        // active.
        object->SetActive(false);
        auto* label = object->Add<UIMixLabel>();
        label->BaseLabel = SceneObject::Create("BaseLabel", object)->Add<Label>();
        label->BaseSprite = SceneObject::Create("BaseSprite", object)->Add<Sprite>();
        label->BaseSprite->SetAtlas("ChatAtlas");
        label->BaseSprite->SetSize({30, 30});
        object->SetActive(true);
        return label;
    }

    // The pieces of a text, each with its line: words as they stand, emoticons in < >.
    std::vector<std::string> Pieces() const {
        std::vector<std::string> pieces;
        for (const SceneObject* child : label->Owner()->Children()) {
            // Skips the two base widgets, which OnCreate hides, and the pieces of later lines when
            // only one line is allowed.
            if (!child->IsActive()) continue;
            std::string line = std::to_string(static_cast<int>(-child->LocalPosition().y) / 35) + ":";
            const auto* words = child->Get<Label>();
            pieces.push_back(line + (words ? words->Text() : "<" + child->Get<Sprite>()->SpriteName() + ">"));
        }
        return pieces;
    }
    using Strings = std::vector<std::string>;
};

// An open colour is repeated at the start of the words after an emoticon. Brackets that name no
// emoticon remain words. Of several lines, only the first with brackets is shown, but a colour
// opened before it still holds, as in the case with "one" and "two".
TEST_F(LabelsTest, EmoticonsStandBetweenWords) {
    struct {
        const char* text;
        Strings pieces;
    } cases[] = {
        {"[FF0000]well[7]done[-]", {"0:[FF0000]well", "0:<7>", "0:[FF0000]done[-]"}},
        {"[1][2]", {"0:<1>", "0:<2>"}},
        {"a [nobody] costs $5", {"0:a [nobody] costs $5"}},
        {"[red][3]", {"0:[red]", "0:<3>"}},
        {"not every picture: [gold]", {"0:not every picture: [gold]"}},
        {"[00FF00]one\ntwo[4][-]", {"0:[00FF00]two", "0:<4>", "0:[00FF00][-]"}},
        {"one\ntwo", {"0:one two"}},
        {"", {}},
    };
    label->ContentLength = 600;
    for (const auto& [text, pieces] : cases) {
        label->SetText(text);
        EXPECT_EQ(Pieces(), pieces) << text;
    }
    // The last case was the empty text: no lines, and minus one padding of 5.
    EXPECT_EQ(label->GetTotalHeight(), -5);
    EXPECT_EQ(label->GetMaxWidth(), 0);
}

TEST_F(LabelsTest, LongTextsBreakBetweenCharactersAndKeepTheirColour) {
    label->ContentLength = 120;
    label->SetText("[FFD98A]需要一个治疗者守住大门，晚上九点开始");
    Strings pieces = Pieces();
    ASSERT_GT(pieces.size(), 2);
    std::string all;
    for (std::size_t line = 0; line < pieces.size(); ++line) {
        ASSERT_TRUE(pieces[line].starts_with(std::to_string(line) + ":[FFD98A]")) << pieces[line];
        // The line number, the colon and the eight characters of the colour code make 10, as long
        // as the line number has one digit.
        all += pieces[line].substr(10);
        EXPECT_LE(label->GetLineLength(static_cast<int>(line)), 120);
    }
    EXPECT_EQ(all, "需要一个治疗者守住大门，晚上九点开始");
    // Four lines, for example, would be 4 * 30 + 3 * 5 = 135.
    EXPECT_EQ(label->GetTotalHeight(), static_cast<int>(pieces.size()) * 35 - 5);
    EXPECT_EQ(label->GetMaxWidth(), 120);

    label->ContentLength = 3;
    label->SetText("ab[1]");
    EXPECT_EQ(Pieces(), (Strings{"0:a", "1:b", "2:<1>"})) << "what is wider than a line has it for itself";
    label->IsAllowMultiLine = false;
    label->SetText("ab[1]");
    // The first break adds the "…". Later pieces are still made, but inactive, so they don't
    // appear here.
    EXPECT_EQ(Pieces(), (Strings{"0:a", "0:…"}));
}

TEST_F(LabelsTest, WhatNobodyCouldHaveWrittenIsCut) {
    label->ContentLength = 600;
    label->SetText(std::string(200000, 'a'));
    // Without the cut at 3000 bytes, so few lines would need more than 2000 letters each, in a
    // width of 600.
    EXPECT_LT(Pieces().size(), 100);
}

}  // namespace
}  // namespace lordward
