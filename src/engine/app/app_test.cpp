// The program from its command line to its exit code, driven by steps.
#include "engine/app/app.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/core/time.h"
#include "engine/film/film.h"
#include "engine/graphics/image.h"
#include "engine/templates/templates.h"
#include "engine/ui/widgets.h"

namespace lordward {
namespace {

// Each test gets a folder named after the process id, so that test programs running at the same
// time don't write into each other's files. Run goes through App::Run with a command line, as a
// player's start would, and the folder takes the steps, pictures and broken films of the test.
struct AppTest : ::testing::Test {
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("app" + std::to_string(getpid()));
    AppTest() { std::filesystem::create_directories(folder); }
    ~AppTest() override {
        Templates::Reload();
        std::filesystem::remove_all(folder);
    }

    // The exit code; what the program says on its error stream goes to `said`.
    int Run(const std::string& steps, const std::function<void()>& start) {
        std::string file = folder / "steps", assets = SOURCE_DIR "/assets";
        // The stream is a temporary that closes at the end of this statement, so the steps are on
        // disk before App::Run opens them.
        std::ofstream(file) << steps;
        // The pointers lead into `file` and `assets`, which have to live until App::Run returns.
        // The count of 6 below has to match this list.
        const char* arguments[] = {"lordward",     "--headless", "--assets",
                                   assets.c_str(), "--steps",    file.c_str()};
        testing::internal::CaptureStderr();
        int code = App::Run(6, arguments, start);
        // Replaced by each run, so a test has to check `said` before it calls Run again.
        said = testing::internal::GetCapturedStderr();
        return code;
    }
    std::string said;
};

TEST_F(AppTest, StepsUseTheProgramAsAPlayerWould) {
    std::string typed, heard;
    // 0 stands for "not clicked yet": the first click fills `start`, a later one `end`.
    double start = 0, end = 0;
    int code = Run("# a comment\nwait go\ntap go\nsleep 2\ndrag go field\ntype field two  words\nshot " +
                       (folder / "shot.png").string() + "\ntap go\nquit\n",
                   [&] {
                       SceneObject* root = SceneObject::Create("root");
                       root->Add<Panel>();
                       for (const char* name : {"go", "field"}) {
                           SceneObject* object = SceneObject::Create(name, root);
                           object->Add<Sprite>()->SetSprite("button_gold");
                           object->SetLocalPosition({name == std::string("go") ? -200 : 200, 0, 0});
                       }
                       TouchListener& go = TouchListener::Of(root->Child("go"));
                       go.onClick.Set([&](SceneObject*) {
                           heard += "click ";
                           (start == 0 ? start : end) = Time::Real();
                       });
                       // The finger is let go over the field, so this adds "field " between the
                       // two clicks. The drag itself must not count as a click on the button where
                       // it began.
                       go.onDragEnd = [&](SceneObject*) { heard += Touch::Below(nullptr)->Name() + " "; };
                       auto* input = root->Child("field")->Add<Input>();
                       FitCollider(input);
                       input->onChange.Set([&](Input* changed) { typed = changed->Text(); });
                   });
    EXPECT_EQ(code, 0) << said;
    EXPECT_EQ(typed, "two  words");
    EXPECT_EQ(heard, "click field click ");
    // The sleep takes 2 seconds; the rest is room for the frames of dragging, typing and tapping
    // between the two clicks.
    EXPECT_NEAR(end - start, 2.5, 0.5) << "on the clock of the game";
    // No --size is given, so the picture has the default width of AppOptions.
    EXPECT_EQ(LoadImage(folder / "shot.png").width, 1280);
}

TEST_F(AppTest, StepsNameTheOneOfSeveralAndPlainPoints) {
    std::string heard;
    // The taps reach the second cell, then the first by its point, which gives "21". Then the
    // finger goes from the first cell to the third and lets go there.
    const int code = Run("tap cell#2\ntap @240,360\npress cell\nmove cell#3\nrelease\n", [&] {
        SceneObject* root = SceneObject::Create("root");
        root->Add<Panel>();
        for (int i = 1; i <= 3; ++i) {
            SceneObject* cell = SceneObject::Create("cell", root);
            cell->Add<Sprite>()->SetSprite("button_gold");
            // The cells stand at -400, 0 and 400. In a picture 1280 wide the middle is at 640, so
            // the point @240,360 lies on the cell at -400.
            cell->SetLocalPosition({(i - 2) * 400, 0, 0});
            TouchListener& touch = TouchListener::Of(cell);
            // `i` is captured by value, as the click comes long after the loop has ended.
            touch.onClick.Set([&heard, i](SceneObject*) { heard += std::to_string(i); });
            touch.onDragEnd = [&](SceneObject*) {
                heard += Touch::Below(nullptr)->LocalPosition().x > 0 ? " to the right" : " nowhere";
            };
        }
    });
    EXPECT_EQ(code, 0) << said;
    EXPECT_EQ(heard, "21 to the right");
}

TEST_F(AppTest, AStepThatCantBeDoneEndsTheProgramWithItsName) {
    // Two siblings of the same size in the same place: the later one, "above", takes the touches
    // meant for "below".
    auto start = [] {
        SceneObject* root = SceneObject::Create("root");
        root->Add<Panel>();
        for (const char* name : {"below", "above"}) {
            SceneObject* object = SceneObject::Create(name, root);
            object->Add<Widget>();
            FitCollider(object);
        }
    };
    EXPECT_EQ(Run("wait nobody 0.5", start), 1);
    EXPECT_NE(said.find("\"wait nobody 0.5\": nobody isn't shown"), said.npos) << said;
    // The step is tried again in each frame until its limit has passed, and the message names the
    // last obstacle.
    EXPECT_EQ(Run("tap below", start), 1);
    EXPECT_NE(said.find("above lies over it"), said.npos) << said;
    // An unknown verb already fails while the steps are read, not when its turn comes.
    EXPECT_EQ(Run("dance", start), 1);
    EXPECT_NE(said.find("no such step: dance"), said.npos) << said;
}

TEST_F(AppTest, AFilmHasThePlaceOfTheGame) {
    const std::string film = SOURCE_DIR "/src/engine/film/red_then_blue.ogv", shot = folder / "shot.png";
    int taps = 0, failures = 0;
    // Runs the program with a film shown over a button and expects it to end in order. The counts
    // start at 0 each time, so the checks after a call concern that run alone.
    const auto play = [&](const std::string& file, bool endsOnTouch, const std::string& steps) {
        taps = failures = 0;
        Touch::Reset();
        EXPECT_EQ(Run(steps,
                      [&] {
                          SceneObject* root = SceneObject::Create("root");
                          root->Add<Panel>();
                          SceneObject* go = SceneObject::Create("go", root);
                          go->Add<Sprite>()->SetSprite("button_gold");
                          TouchListener::Of(go).onClick.Set([&](SceneObject*) { ++taps; });
                          Film::Show(file, {.endsOnTouch = endsOnTouch, .onFailure = [&] { ++failures; }});
                      }),
                  0)
            << said;
    };
    // The button is tapped twice, but one tap counts: while the film runs, the button mustn't hear
    // any. The picture is taken between them, during the red part.
    play(film, false, "tap go\nshot " + shot + "\nsleep 0.5\ntap go\n");
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(failures, 0) << said;
    const Image image = LoadImage(shot);
    // Ten pixels from two edges of a picture of 1280 by 720, where a border left around the film
    // would show.
    const uint8_t* corner = image.At(1270, 10);
    EXPECT_TRUE(corner[0] > 200 && corner[1] < 50 && corner[2] < 50) << "red up to the corners";

    // Here a touch ends the film, so 0.1 seconds after the first tap the button hears the second.
    play(film, true, "tap go\nsleep 0.1\ntap go\n");
    EXPECT_EQ(taps, 1);

    std::string bytes(std::filesystem::file_size(film), 0);
    std::ifstream(film).read(bytes.data(), std::streamsize(bytes.size()));
    const std::string broken = folder / "broken.ogv";
    // Cut to nothing, within the first bytes, further on and just before the end. The cast makes
    // all four numbers int, since a braced list in a loop needs one type.
    for (const std::size_t size : {0, 100, 3000, int(bytes.size()) - 100}) {
        std::ofstream(broken) << bytes.substr(0, size);
        play(broken, false, "sleep 0.5\ntap go\n");
        // However much of the film is there, it has to report one failure and leave the button to
        // the player.
        EXPECT_EQ(taps, 1);
        EXPECT_EQ(failures, 1) << size;
    }
}

TEST_F(AppTest, TheDemoWorks) {
    // The names 4, 1 and 5000 are rows of the list, which DemoPanel::FillRow names after their
    // index.
    int code = Run("wait ControlsDemo\ntap tabs_2\ndrag 4 1\nsleep 1\ntap endBtn\nwait 5000\nquit",
                   [] { Templates::Create("ControlsDemo"); });
    EXPECT_EQ(code, 0) << said;
    EXPECT_EQ(said, "");
}

}  // namespace
}  // namespace lordward
