/*
 * Plays real clips through SDL's dummy audio driver and times the sources by the clock, then feeds
 * the limiter a computed tone. The fixture picks the driver before a sound opens the mixer, which
 * happens once per process. Sounds of one test may therefore still be on the channels when the
 * next begins.
 */
#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/audio/audio_clip.h"
#include "engine/audio/audio_source.h"
#include "engine/audio/limiter.h"
#include "engine/core/log.h"
#include "engine/core/loop.h"
#include "engine/core/packaged.h"
#include "engine/core/scene_object.h"
#include "engine/core/step_until.h"
#include "engine/core/time.h"

namespace lordward {
namespace {

struct AudioTest : ::testing::Test {
    AudioTest() {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        Packaged::SetFolder(SOURCE_DIR "/assets");
    }
    ~AudioTest() override { Loop::Reset(); }
    // The seconds until the source falls silent.
    static float TimeUntilSilent(const AudioSource* source) {
        // A looping sound doesn't end, so the wait gives up after 10 seconds.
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
    // With the game's time standing still the sound must go on, as it follows real time.
    Time::SetScale(0);
    source->Play(0.5f);
    // The start and the end may each come one step of 0.05 seconds late.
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

TEST_F(AudioTest, ASoundDoesNotCutOffALaterOneOfTheSameFile) {
    auto* first = SceneObject::Create("first")->Add<AudioSource>();
    auto* next = SceneObject::Create("next")->Add<AudioSource>();
    for (auto* source : {first, next}) source->SetClip(AudioClip::Load("Audio/click_1"));
    const auto isSilent = [] { return Mix_Playing(-1) == 0; };
    // With all channels silent the first free one is channel 0, so both sources get it in turn.
    ASSERT_TRUE(StepUntil(isSilent, 0.05f));
    first->Play();
    ASSERT_TRUE(StepUntil(isSilent, 0.05f));
    next->Play();
    // This source still remembers channel 0, which now belongs to the other.
    first->Stop();
    EXPECT_EQ(Mix_FadingChannel(0), MIX_NO_FADING);
}

TEST_F(AudioTest, AMissingSoundIsLoggedOnce) {
    // A path is logged once per process, so a repeated run needs a new name.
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

// A tone, and in its middle four times as much for a moment.
TEST(Limiter, ManySoundsAtOnceDoNotCrackle) {
    // At 44100 frames a second these are 2 seconds, loud from 0.5 to 0.6.
    constexpr int count = 88200, begin = 22050, end = 26460;
    std::vector<std::int16_t> samples;
    for (int i = 0; i < count; ++i) {
        const double loudness = i > begin && i < end ? 24000 : 6000;
        samples.insert(samples.end(), 2, std::int16_t(loudness * std::sin(i * 0.05)));
    }
    Limiter().Raise(samples);
    const auto highest = [&](int from, int to) {
        return *std::max_element(samples.begin() + 2 * from, samples.begin() + 2 * to);
    };
    // 6000 * 4 = 24000 stays below the limit of 32000; 24000 * 4 = 96000 does not, so the gain
    // drops to 32000 / 24000 = 1.33.
    EXPECT_NEAR(highest(0, begin), 24000, 50);
    EXPECT_NEAR(highest(begin, end), 32000, 50);
    EXPECT_NEAR(highest(count - 4410, count), 24000, 50) << "it is as loud as before";
    int flat = 0;
    // Clipping would give long runs of equal samples; a sine has few, near its crests.
    for (int i = begin + 1; i < end; ++i) flat += samples[2 * i] == samples[2 * i - 2];
    EXPECT_LT(flat, 0.05 * (end - begin)) << "peaks keep their form";
}

}  // namespace
}  // namespace lordward
