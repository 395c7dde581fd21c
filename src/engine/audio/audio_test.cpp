#include <gtest/gtest.h>

#include "engine/audio/audio_clip.h"
#include "engine/audio/audio_source.h"
#include "engine/core/log.h"
#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"

namespace lordward {
namespace {

struct AudioTest : ::testing::Test {
    AudioTest() {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        Packaged::SetFolder(SOURCE_DIR "/assets");
    }
    ~AudioTest() override { Loop::Reset(); }
    // Until the source falls silent.
    static float TimeUntilSilent(const AudioSource* source) {
        double start = Time::Real();
        while (source->IsPlaying() && Time::Real() < start + 10) Loop::Step(0.05f);
        return float(Time::Real() - start);
    }
};

TEST_F(AudioTest, ASoundLastsAsLongAsItsClip) {
    auto* source = SceneObject::Create("source")->Add<AudioSource>();
    source->Play();
    EXPECT_FALSE(source->IsPlaying());

    auto clip = AudioClip::Load("Audio/coin_1");
    ASSERT_TRUE(clip);
    EXPECT_EQ(AudioClip::Load("Audio/coin_1"), clip);
    ASSERT_GT(clip->Length(), 0.4f);
    source->SetClip(clip);
    Time::SetScale(0);
    source->Play(0.5f);
    EXPECT_NEAR(TimeUntilSilent(source), 0.5f + clip->Length(), 0.11f);
    source->pitch = 2;
    source->Play();
    EXPECT_NEAR(TimeUntilSilent(source), clip->Length() / 2, 0.06f);

    source->loop = true;
    source->Play();
    source->Pause();
    EXPECT_FALSE(source->IsPlaying());
    source->Resume();
    EXPECT_GT(TimeUntilSilent(source), 9);
    source->Owner()->SetActive(false);
    EXPECT_FALSE(source->IsPlaying());
}

TEST_F(AudioTest, AMissingSoundIsLoggedOnce) {
    static int run = 0;
    const std::string name = "Audio/unheard" + std::to_string(++run);
    int lines = 0;
    Log::SetListener([&](Log::Level, std::string_view) { ++lines; });
    EXPECT_FALSE(AudioClip::Load(name));
    EXPECT_FALSE(AudioClip::Load(name));
    EXPECT_FALSE(AudioLoad(name).Clip());
    EXPECT_TRUE(AudioLoad("Audio/music_title").Clip());
    Log::SetListener(nullptr);
    EXPECT_EQ(lines, 1);
}

}  // namespace
}  // namespace lordward
