// Templates from file to living objects.
#include "engine/templates/templates.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/core/log.h"
#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/core/scenes.h"
#include "engine/stage/box_collider.h"
#include "engine/templates/draft.h"
#include "engine/ui/widgets.h"

namespace lordward {
namespace {

// Has a field of each kind that the tests bind: components and objects by name, a numbered list,
// an optional object and plain values. OnCreate notes the label's text, or "unbound", which shows
// whether the fields were set by then.
class TestPanel : public Component {
  public:
    Ref<Label> titleLab;
    Ref<SceneObject> closeBtn, icon;
    std::vector<Ref<Sprite>> stars;
    OptionalRef<SceneObject> help;
    Vector2 offset{0, 0};
    std::vector<int> costs;
    std::string atCreation;
    FIELDS(Component, titleLab, closeBtn, icon, stars, help, offset, costs)

    void OnCreate() override { atCreation = titleLab ? titleLab->Text() : "unbound"; }
};
REGISTER_COMPONENT(TestPanel);

class TestCell : public Component {
  public:
    Ref<SceneObject> icon;
    Ref<TestPanel> window;
    FIELDS(Component, icon, window)
};
REGISTER_COMPONENT(TestCell);

// Gives each test a folder with its own parts file and gathers all log lines in `log`. The process
// id in the folder's name keeps test programs that run side by side apart.
struct TemplatesTest : ::testing::Test {
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("templates" + std::to_string(getpid()));
    std::string log;

    TemplatesTest() {
        Write("templates/parts.xml", R"(<Parts>
            <Part name="Tag"><Sprite sprite="$look:plain" width="50"><Label if="$text" text="$text"/></Sprite></Part>
            <Part name="Button"><Sprite><Button/></Sprite></Part>
            <Part name="RedTag"><Tag look="red" height="20"/></Part>
        </Parts>)");
        Log::SetListener([this](Log::Level, std::string_view line) { log += std::string(line) + "\n"; });
    }
    ~TemplatesTest() override {
        // The listener holds `this`, so it has to go before the fixture does.
        Log::SetListener(nullptr);
        // The store is static and would carry this test's templates into the next one.
        Templates::Reload();
        Loop::Reset();
        Packaged::SetFolder(SOURCE_DIR "/assets");
        std::filesystem::remove_all(folder);
    }
    void Write(const std::string& name, const std::string& text) const {
        std::filesystem::create_directories((folder / name).parent_path());
        std::ofstream(folder / name) << text;
        Packaged::SetFolder(folder.string());
    }
    // Reload makes the new text count, as the store may hold an older Made. The file is Made.xml
    // and the lookup says "made", so each use also checks that case doesn't matter.
    SceneObject* Make(const std::string& text) const {
        Write("templates/some/Made.xml", text);
        Templates::Reload();
        return Templates::Create("made");
    }
    static Vector2 At(const SceneObject* object, const char* path) {
        return Vector2(object->Child(path)->LocalPosition());
    }
};

// Two objects are called icon. The first stands under a TestCell, which has an icon field of its
// own and claims it, so the panel gets the one tagged "outer".
TEST_F(TemplatesTest, FieldsTakeTheObjectsOfTheirNames) {
    SceneObject* panel = Make(R"(<Panel>
        <TestPanel offset="3 -4" costs="5, 10007"/>
        <Label name="titleLab" text="hello"/>
        <Row name="cell"><TestCell window=""/><Object name="icon"/><Sprite name="stars_1"/></Row>
        <Row><Object name="closeBtn"/><Object name="icon" tag="outer"/><Sprite name="stars_0"/></Row>
        <Object name="far"><TestCell icon="cell/icon" window="Made"/></Object>
    </Panel>)");
    auto* component = panel->Get<TestPanel>();
    EXPECT_EQ(component->atCreation, "hello") << "all is bound before the first step";
    EXPECT_EQ(component->offset, Vector2(3, -4));
    EXPECT_EQ(component->costs, (std::vector<int>{5, 10007}));
    EXPECT_EQ(component->icon->Tag(), "outer") << "the cell's icon is the cell's own";
    ASSERT_EQ(component->stars.size(), 2u);
    // stars_1 comes before stars_0 in the file, so the place in the list must follow from the
    // number in the name.
    EXPECT_EQ(component->stars[1]->Owner()->Name(), "stars_1");
    EXPECT_EQ(panel->Child("cell")->Get<TestCell>()->icon->Parent()->Name(), "cell");
    auto* far = panel->Child("far")->Get<TestCell>();
    // The hidden original has a TestPanel too; a reference that was copied as it stood would lead
    // there.
    EXPECT_EQ(far->window, component) << "references point into the copy";
    EXPECT_EQ(far->icon, panel->Child("cell/icon"));
}

TEST_F(TemplatesTest, WhatIsMissingOrWrongIsToldOnce) {
    Make(R"(<Panel wings="2"><TestPanel icon="" costs="many"/><Nonsense/><Label name="closeBtn"/></Panel>)");
    // The second copy comes from the same original, so it must add no complaints.
    Templates::Create("Made");
    // The last complaint names neither icon, which the template sets to nothing on purpose, nor
    // closeBtn, for which the label of that name serves.
    for (const char* complaint : {"wings", "costs can't be \"many\"", "no element Nonsense",
                                  "TestPanel on Made finds no titleLab stars_0"}) {
        auto found = log.find(complaint);
        EXPECT_NE(found, log.npos) << complaint << " isn't in\n" << log;
        EXPECT_EQ(log.find(complaint, found + 1), log.npos);
    }
    EXPECT_THROW(Templates::Create("unknown"), std::exception);

    // An unknown root is only logged and still gives an object; otherwise Create would throw
    // inside Make.
    Make("<Folly/>");
    EXPECT_NE(log.find("no element Folly"), log.npos) << log;
}

// The padding leaves 360 by 280, with its upper edge at 140. The top row is 40 high, so its centre
// is at 120. After it and the gap of 10, 230 remain for `rest`, from 90 down to -140, with the
// centre at -25.
TEST_F(TemplatesTest, RowsAndColumnsShareTheirRoom) {
    SceneObject* panel = Make(R"(<Column width="400" height="300" padding="20 10" gap="10">
        <Row name="top" height="40" gap="5">
            <Box name="a" width="100" height="20"/>
            <Box name="b" grow="1" fills="true"/>
            <Box name="dot" at="top-right" width="10" height="10" x="5"/>
        </Row>
        <Object name="rest" grow="1"><Box name="corner" at="bottom-left" width="30" height="30"/></Object>
    </Column>)");
    EXPECT_EQ(At(panel, "top"), Vector2(0, 120));
    EXPECT_EQ(At(panel, "top/a"), Vector2(-130, 0));
    // The row runs from -180 to 180. Box a takes 100 and the gap 5, so b reaches from -75 to 180:
    // 255 wide, with its centre at 52.5.
    EXPECT_EQ(At(panel, "top/b"), Vector2(52.5f, 0));
    EXPECT_EQ(panel->Child("top/b")->Get<Widget>()->Size(), Vector2(255, 40));
    // Inside the corner (180, 20) a box of 10 has its centre at (175, 15); x="5" moves it on to
    // 180. It takes no room from a and b.
    EXPECT_EQ(At(panel, "top/dot"), Vector2(180, 15));
    EXPECT_EQ(At(panel, "rest"), Vector2(0, -25));
    EXPECT_EQ(At(panel, "rest/corner"), Vector2(-165, -100));
}

TEST_F(TemplatesTest, TextsWrapInTheirColumnAndContentMayBeLongerThanItsView) {
    SceneObject* panel = Make(R"(<Column width="200">
        <Label name="long" size="20" text="a text that needs more than one line at this width"/>
        <Panel name="view" height="100" clips="true"><Column name="content"><Box height="150"/></Column></Panel>
    </Column>)");
    float line = panel->Child("long")->Get<Label>()->Layout().FirstLineHeight();
    EXPECT_GE(panel->Child("long")->Get<Label>()->Height(), line * 2);
    // The view's upper edge is at 50 and the content is 150 high, so its centre is at 50 - 75 =
    // -25. Centred content would be at 0.
    EXPECT_EQ(At(panel, "view/content"), Vector2(0, -25)) << "it starts at the upper edge";
}

// RedTag opens into a Tag with look="red" and height="20", and that into a Sprite. The width of 60
// given at the use replaces the part's 50, while the height comes from RedTag.
TEST_F(TemplatesTest, PartsStandForTheirElements) {
    SceneObject* panel = Make(R"(<Row>
        <RedTag name="first" text="hot" width="60"/>
        <Tag name="second"><RedTag name="inner"/></Tag>
    </Row>)");
    auto* first = panel->Child("first")->Get<Sprite>();
    EXPECT_EQ(first->SpriteName(), "red");
    EXPECT_EQ(first->Size(), Vector2(60, 20));
    EXPECT_EQ(panel->Child("first/Label")->Get<Label>()->Text(), "hot");
    EXPECT_EQ(panel->Child("second")->Get<Sprite>()->SpriteName(), "plain");
    // Without a text, if="$text" leaves the label out; the child that the use brings along is
    // still there.
    EXPECT_FALSE(panel->Child("second/Label"));
    EXPECT_EQ(panel->Child("second/inner")->Get<Sprite>()->SpriteName(), "red");
    // `look` and `text` are used up by the part. If they reached the Sprite as well, an unknown
    // one would be logged.
    EXPECT_EQ(log, "");
}

TEST_F(TemplatesTest, TextsFollowTheLanguageUntilCodeWritesThem) {
    static std::string language;
    language = "en";
    Label::SetTranslate([](const std::string& key) { return key + "." + language; });
    SceneObject* panel =
        Make(R"(<Column><Label name="a" text="hello"/><Label name="b" text="name"/></Column>)");
    // From here on b holds plain text, not a key, so neither the translation nor Retranslate may
    // touch it.
    panel->Child("b")->Get<Label>()->SetText("Orwen");
    EXPECT_EQ(panel->Child("a")->Get<Label>()->Text(), "hello.en");
    language = "zh";
    Label::Retranslate();
    EXPECT_EQ(panel->Child("a")->Get<Label>()->Text(), "hello.zh");
    EXPECT_EQ(panel->Child("b")->Get<Label>()->Text(), "Orwen");
    // The translation is shared by all labels and would change the texts of later tests.
    Label::SetTranslate(nullptr);
}

// The collider names no size, so it takes the 30 by 40 of its object, which has no picture to go
// by.
TEST_F(TemplatesTest, AnEmptyPlaceCanBeTouched) {
    SceneObject* panel =
        Make(R"(<Row><Object name="place" width="30" height="40"><BoxCollider/></Object></Row>)");
    EXPECT_EQ(panel->Child("place")->Get<BoxCollider>()->size, Vector3(30, 40, 0));
}

// The attributes of an Include reach the included root: `name` renames it, and `icon` fills the
// field of its TestCell. Made also includes itself, which is logged while the rest of the panel is
// still built.
TEST_F(TemplatesTest, ATemplateHoldsOthersButNotItself) {
    Write("templates/Inner.xml", R"(<Box width="30" height="40"><TestCell/></Box>)");
    SceneObject* panel =
        Make(R"(<Row><Include template="Inner" name="x" icon="x"/><Include template="Made"/></Row>)");
    EXPECT_EQ(panel->Child("x")->Get<Widget>()->Size(), Vector2(30, 40));
    EXPECT_EQ(panel->Child("x")->Get<TestCell>()->icon, panel->Child("x"));
    // Equal first and last positions mean that the words occur no more than once.
    EXPECT_EQ(log.find("finds no"), log.rfind("finds no"))
        << "an included template isn't complained about twice";
    EXPECT_NE(log.find("includes itself"), log.npos);
}

// Sets the builder for this one load and its steps only, as Scenes would keep it for other tests.
void Enter(const std::string& scene) {
    Scenes::SetBuilder(&Templates::BuildScene);
    Scenes::Load(scene);
    for (int i = 0; i < 4; ++i) Loop::Step(0.01f);
    Scenes::SetBuilder(nullptr);
}

// `first` refers to `second`, which comes later in the file, so the reference holds only if both
// exist before it is bound.
TEST_F(TemplatesTest, ASceneIsThereAsAWholeWhenItAwakes) {
    Write("scenes/Field.xml", R"(<Scene>
        <Object name="first" position="1 2 3" euler="0 90 0"><TestCell icon="second"/></Object>
        <Object name="second" layer="Hero"><BoxCollider size="2 2 2"/></Object>
    </Scene>)");
    Enter("Field");
    SceneObject* first = Scenes::Find("first");
    ASSERT_TRUE(first);
    EXPECT_EQ(first->Parent(), nullptr);
    EXPECT_EQ(first->Position(), Vector3(1, 2, 3));
    // A turn of 90 degrees about y brings forward from the z axis to the x axis, up to rounding.
    EXPECT_NEAR(first->Forward().x, 1, 0.001f);
    EXPECT_EQ(first->Get<TestCell>()->icon, Scenes::Find("second"));
    EXPECT_EQ(Scenes::Find("second")->Get<BoxCollider>()->size, Vector3(2));
    EXPECT_EQ(Scenes::Find("second")->Layer(), Layers::Number("Hero"));
}

TEST_F(TemplatesTest, ASceneIsEnteredAgainWhileItsFileIsReplaced) {
    Write("scenes/Field.xml", R"(<Scene><Object name="tree"/></Scene>)");
    Enter("Field");
    // The new file is cut off and can't be parsed. The tree appears all the same, because the
    // second entry builds from the document kept by the first.
    Write("scenes/Field.xml", "<Scene>");
    Enter("Field");
    EXPECT_TRUE(Scenes::Find("tree"));
}

// The draft's text goes through Make like a written template, so it must be readable and its names
// must fit the fields. The list gets two objects.
TEST_F(TemplatesTest, ADraftHasAnObjectForEveryField) {
    SceneObject* panel = Make(DraftTemplate("TestPanel"));
    auto* component = panel->Get<TestPanel>();
    EXPECT_TRUE(component->titleLab && component->closeBtn && component->icon);
    EXPECT_EQ(component->stars.size(), 2u);
}

}  // namespace
}  // namespace lordward
