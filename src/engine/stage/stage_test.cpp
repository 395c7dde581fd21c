// Cameras, colliders and animators.
#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/image.h"
#include "engine/graphics/picture_table.h"
#include "engine/stage/animator.h"
#include "engine/stage/box_collider.h"
#include "engine/stage/ground.h"
#include "engine/stage/physics.h"
#include "engine/stage/scene_models.h"
#include "engine/stage/screen.h"

namespace lordward {
namespace {

struct StageTest : ::testing::Test {
    StageTest() { Packaged::SetFolder(SOURCE_DIR "/assets"); }
    ~StageTest() override { Loop::Reset(); }
    static void Steps(int count, float seconds = 0.1f) {
        for (int i = 0; i < count; ++i) Loop::Step(seconds);
    }
    static SceneObject* Box(const char* name, Vector3 place, const char* layer, Vector3 size = {1, 1, 1}) {
        SceneObject* object = SceneObject::Create(name);
        object->SetPosition(place);
        object->SetLayer(Layers::Number(layer));
        object->Add<BoxCollider>()->size = size;
        return object;
    }
};

void ExpectNear(Vector3 a, Vector3 b, float tolerance) {
    EXPECT_LT(glm::distance(a, b), tolerance)
        << a.x << " " << a.y << " " << a.z << " is not " << b.x << " " << b.y << " " << b.z;
}

TEST_F(StageTest, PointsGoToTheScreenAndBack) {
    Camera* camera = MakeBattleCamera();
    // The camera looks at the origin from 75 units away: it lies in the middle of a screen of 1280
    // by 720.
    ExpectNear(camera->WorldToScreen({0, 0, 0}), {640, 360, 75}, 0.01f);
    EXPECT_GT(camera->WorldToScreen({3, 0, 0}).x, 640);
    EXPECT_GT(camera->WorldToScreen({0, 0, 3}).y, 360);

    // The way back has to hold for a full view, for one in a quarter of the screen and for an
    // orthographic one in a band across the middle.
    struct {
        bool orthographic;
        Vector2 viewportMin, viewportMax;
    } cases[] = {{false, {0, 0}, {1, 1}}, {false, {0.5f, 0}, {1, 0.5f}}, {true, {0, 0.125f}, {1, 0.875f}}};
    for (const auto& view : cases) {
        camera->orthographic = view.orthographic;
        camera->viewportMin = view.viewportMin;
        camera->viewportMax = view.viewportMax;
        Vector3 point(4, 1.5f, -7);
        Vector3 onScreen = camera->WorldToScreen(point);
        ExpectNear(camera->ScreenToWorld(onScreen), point, 0.001f);
        Ray ray = camera->ScreenRay(onScreen);
        // The cross product vanishes when the point lies on the line of the ray.
        ExpectNear(glm::cross(ray.direction, point - ray.origin), {0, 0, 0}, 0.001f);
    }
}

TEST_F(StageTest, TheInterfaceCameraSeesTheCanvasAsItIs) {
    // 1600 by 1200 pixels show 1280 by 960 canvas units, 1.25 pixels for each. The middle is the
    // origin, and the upper right corner lies at 640, 480.
    Screen::Fit(*CreateNullCanvas(1600, 1200));
    auto* camera = SceneObject::Create("camera")->Add<Camera>();
    camera->orthographic = camera->seesInterface = true;
    ExpectNear(camera->ScreenToWorld({800, 600, 0}), {0, 0, 0}, 0.001f);
    ExpectNear(camera->ScreenToWorld({1600, 1200, 0}), {640, 480, 0}, 0.001f);
    // Screen keeps its size in static fields, so the usual canvas is put back for the tests that
    // follow.
    Screen::Fit(*CreateNullCanvas());
}

TEST_F(StageTest, ARayHitsTheNearestBoxOfItsLayers) {
    Camera* camera = MakeBattleCamera();
    SceneObject* hero = Box("hero", {2, 0.5f, -3}, "Hero");
    Box("monster", {2, 0.5f, -4}, "Monster");
    SceneObject* ground = Box("ground", {0, 0, 0}, "MapGround", {60, 0, 60});

    Ray ray = camera->ScreenRay(Vector2(camera->WorldToScreen(hero->Position())));
    // The monster's layer isn't in the mask, so its box can't be the answer. The ground is in it,
    // but lies farther along the ray than the hero.
    EXPECT_EQ(RayCast(ray, LayerMask({"Hero", "MapGround"}))->object, hero);
    auto onGround = RayCast(ray, LayerMask({"MapGround"}));
    EXPECT_EQ(onGround->object, ground);
    EXPECT_NEAR(onGround->point.y, 0, 0.001f);
    // The camera is about 75 away, so a reach of 50 ends before the hero, while the default of 100
    // gets there.
    EXPECT_FALSE(RayCast(ray, LayerMask({"Hero"}), 50));
    hero->Get<BoxCollider>()->SetEnabled(false);
    EXPECT_FALSE(RayCast(ray, LayerMask({"Hero"})));
}

TEST_F(StageTest, ASphereFindsWhatItTouches) {
    SceneObject* turned = Box("turned", {5, 0, 0}, "Monster", {2, 1, 1});
    turned->SetLocalEuler({0, 90, 0});  // now 1 wide and 2 deep
    SceneObject* large = Box("large", {0, 0, 5}, "Monster");
    large->SetLocalScale(Vector3(4));
    Box("hero", {0, 0, 1}, "Hero");

    LayerMask monsters({"Monster"});
    // The turned box begins at 5 - 0.5 = 4.5, and a sphere of that radius just touches it. The
    // large one is 4 deep and begins at 3. The hero is nearer than both, but in another layer.
    EXPECT_EQ(OverlapSphere({0, 0, 0}, 4.5f, monsters), (std::vector{turned, large}));
    EXPECT_EQ(OverlapSphere({0, 0, 0}, 4.4f, monsters), std::vector{large});
    EXPECT_EQ(OverlapSphere({0, 0, 0}, 2.9f, monsters), std::vector<SceneObject*>{});
}

class Journal : public Component, public AnimatorListener {
  public:
    std::vector<std::string> lines;
    void OnAnimatorEvent(const std::string& name) override { lines.push_back(name); }
};

TEST_F(StageTest, AnAnimatorPlaysItsStatesAndTheirEvents) {
    SceneObject* object = MakeModel("ModelPrefabs/Hero/mage");
    auto* journal = object->Add<Journal>();
    auto* animator = object->Get<Animator>();
    animator->clips = {"Skill_3 0.8"};
    animator->AddEvent("Skill_3", "AnimStatePause", 0.25f);
    // The same event added twice is still told once, as the journal shows below.
    animator->AddEvent("Skill_3", "AnimStatePause", 0.25f);
    animator->Play("Walk");
    animator->Play("Unheard");
    EXPECT_EQ(animator->State(), "Walk");

    animator->Play("Skill_3");
    EXPECT_FLOAT_EQ(animator->StateLength(), 0.8f);
    // With time at a standstill the animator moves only once it uses unscaled time. Then two steps
    // reach 0.2, before the event at 0.25, and the third reaches 0.3.
    Time::SetScale(0);
    Steps(5);
    EXPECT_TRUE(journal->lines.empty());
    animator->unscaledTime = true;
    Steps(2);
    EXPECT_TRUE(journal->lines.empty());
    Steps(1);
    EXPECT_EQ(journal->lines, std::vector<std::string>{"AnimStatePause"});
    // Six more steps reach 0.9, past the state's length of 0.8, and the animator is back in Walk.
    Steps(6);
    EXPECT_EQ(animator->State(), "Walk");
    // Die is different: after 3 seconds it no longer plays, yet it stays the state.
    animator->Play("Die");
    Steps(30);
    EXPECT_EQ(animator->State(), "Die");
    EXPECT_FALSE(animator->IsPlaying("Die"));
}

// The test also saves a picture of the field to look at.
TEST_F(StageTest, AFigureIsDrawnWhereItsCameraSeesIt) {
    Pictures().Load(SOURCE_DIR "/assets/pictures");
    auto canvas = CreateOffscreenCanvas();
    auto draw = [&] {
        canvas->BeginFrame();
        Camera::DrawAll(*canvas);
        Image image = canvas->Capture();
        canvas->EndFrame();
        return image;
    };
    Camera* camera = MakeBattleCamera();
    SceneObject::Create("ground")->Add<Ground>();
    SceneObject::Create("road")->Add<Road>()->points = {{-17, 0, 4}, {-4, 0, 4}, {-4, 0, -4}, {17, 0, -4}};
    MakeModel("ModelPrefabs/TowerBottom/dizuo")->SetPosition({2, 0, 1});
    // The tower's base is in both pictures, so only the hero can make them differ.
    Image before = draw();
    SceneObject* hero = MakeModel("ModelPrefabs/Hero/mage");
    hero->SetPosition({2, 0, 1});
    Image after = draw();
    SavePng(after, BINARY_DIR "/battle_field.png");

    auto isChanged = [&](Vector3 place) {
        Vector2 pixel = camera->WorldToScreen(place);
        // Screen points count up from the lower edge, image rows down from the upper one: in an
        // image 720 high, 100 on the screen is row 620.
        int x = int(pixel.x), y = before.height - int(pixel.y);
        return !std::equal(before.At(x, y), before.At(x, y) + 3, after.At(x, y));
    };
    // Points 1.2 and 2.2 above the ground lie on the figure; 3.5 is over its head, and 3 to the
    // side is beside it.
    EXPECT_TRUE(isChanged({2, 1.2f, 1}));
    EXPECT_TRUE(isChanged({2, 2.2f, 1}));
    EXPECT_FALSE(isChanged({2, 3.5f, 1}));
    EXPECT_FALSE(isChanged({5, 1.2f, 1}));
}

}  // namespace
}  // namespace lordward
