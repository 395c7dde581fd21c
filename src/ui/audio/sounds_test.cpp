/*
 * Tests the way from a sound's name to what is heard, with SDL's dummy audio driver. The fixture
 * prepares a hero and a skill row with two attack sounds. The session's sound and music switches
 * are shared, so they are put back after use.
 */
#include "config/language_manager.h"
#include "engine/audio/audio_clip.h"
#include "engine/core/data_folder.h"
#include "engine/core/step_until.h"
#include "engine/core/test_data_folder.h"
#include "net/session_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/audio/audio_manager.h"
#include "ui/audio/battle_audio_manager.h"
#include "ui/audio/battle_audio_source.h"
#include "ui/audio/sound_files.h"
#include "ui/interface_test.h"

namespace lordward {
namespace {

struct SoundsTest : InterfaceTest {
    TestDataFolder folder;
    SkillLevelEntity row;
    SceneObject* hero = SceneObject::Create("hero");

    SoundsTest() {
        // The dummy driver needs no sound hardware, so the tests also run on a machine without
        // any.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        SessionManager::GetInstance().Init();
        for (const char* name : {"a", "b"}) {
            auto* sound = row.mutable_skillsound()->add_attacksound();
            sound->set_soundname(name);
            sound->set_soundvolume(0.5f);
        }
    }
    // The session outlives the test: a sound left switched off would silence the tests that
    // follow.
    ~SoundsTest() override { SessionManager::GetInstance().SetSoundOn(true); }

    static std::size_t CountSources() {
        std::size_t count = 0;
        for (const SceneObject* root : Scenes::Roots())
            count += root->GetAllBelow<BattleAudioSource>().size();
        return count;
    }
};

TEST_F(SoundsTest, EachNameHasAFileOrAStandIn) {
    EXPECT_EQ(FindSoundFile("bgmdenglu"), "Audio/music_title");
    EXPECT_EQ(FindSoundFile("Kesh"), "Sounds/HeroView/Kesh");
    // Each call moves the rule on by one file, so a rule with a single file would fail here.
    EXPECT_NE(FindSoundFile("EnemyDeath"), FindSoundFile("EnemyDeath")) << "variants take turns";
    EXPECT_EQ(FindSoundFile("A_leiyu (1)"), "") << "voices are silent";
    EXPECT_EQ(FindSoundFile("no such sound"), "");
}

TEST_F(SoundsTest, SkillsSoundOnceAndLeaveNothingBehind) {
    BattleAudioManager& sounds = BattleAudioManager::Instance();
    // The row has attack sounds only and the second call has no row, so neither may create a
    // source.
    sounds.PlaySound(hero, BattleSoundType::BeAttackSound, &row, false);
    sounds.PlaySound(hero, BattleSoundType::AttackSound, nullptr, false);
    EXPECT_EQ(CountSources(), 0);
    sounds.PlaySound(hero, BattleSoundType::AttackSound, &row, false);
    ASSERT_EQ(CountSources(), 2);
    float volume = hero->GetBelow<AudioSource>()->volume;
    // The row's volume of 0.5, give or take 0.3.
    EXPECT_TRUE(volume >= 0.2f && volume <= 0.8f);
    Time::SetScale(20);
    // At speed 20 these 0.3 seconds are 6 seconds of scaled time, far beyond the half second of
    // rest, so a release on scaled time would show up here.
    Run(0.3f);
    EXPECT_EQ(CountSources(), 2) << "cut off by a fast battle";
    Time::SetScale(1);
    Run(5);
    EXPECT_EQ(CountSources(), 0);
    SessionManager::GetInstance().SetSoundOn(false);
    sounds.PlaySound(hero, BattleSoundType::AttackSound, &row, false);
    EXPECT_EQ(CountSources(), 0);
}

TEST_F(SoundsTest, ATapDoesNotCutOffWhatIsHeard) {
    AudioManager& audio = AudioManager::Instance();
    const auto countHeard = [&] {
        const auto sources = audio.Owner()->GetAllBelow<AudioSource>();
        return std::ranges::count_if(sources, &AudioSource::IsPlaying);
    };
    SceneObject* button = Open("panel")->Owner()->Child("button");
    Run(0.6f);
    audio.PlaySound("battle_win");
    Tap(button);
    // The object has no Button component yet, so the tap adds no click to the sound that is
    // playing.
    EXPECT_EQ(countHeard(), 1) << "nobody listens to the button";
    button->Add<Button>();
    Run(0.5f);
    Tap(button);
    // Now the click is heard as well, and the next check makes sure that it didn't take over the
    // source of the first sound.
    EXPECT_EQ(countHeard(), 2);
    EXPECT_TRUE(audio.soundAudioSource->IsPlaying());
}

TEST_F(SoundsTest, TheMusicIsSilentForAFanfare) {
    AudioManager& audio = AudioManager::Instance();
    // This 0.5 is the volume that has to come back after the fanfare.
    audio.musicPlayer->FadeTo(0.5f, 0);
    audio.PlayFanfare("battle_win");
    Run(0.5f);
    EXPECT_LT(audio.musicPlayer->volume, 0.01f);
    Run(audio.soundAudioSource->Clip()->Length() + 2);
    EXPECT_NEAR(audio.musicPlayer->volume, 0.5f, 0.01f);
}

TEST_F(SoundsTest, TheSwitchesOfThePlayerCount) {
    AudioManager& audio = AudioManager::Instance();
    audio.PlaySound("click_btn");
    EXPECT_TRUE(audio.soundAudioSource->IsPlaying());
    SessionManager::GetInstance().SetSoundOn(false);
    audio.PlaySound("click_btn");
    // The same source played the first click, so a call with the sound off also has to leave that
    // one silent.
    EXPECT_FALSE(audio.soundAudioSource->IsPlaying());

    SessionManager::GetInstance().SetMusicOn(false);
    audio.SetMusic("BGMtafang1");
    audio.SetMusic("BGMdenglu");
    // The clip arrives some time after SetMusic, even with the music off; it must be there but not
    // play until the mute is lifted.
    ASSERT_TRUE(StepUntil([&] { return audio.musicPlayer->Clip() != nullptr; }, 0.1f));
    Run(0.2f);
    EXPECT_FALSE(audio.musicPlayer->IsPlaying());
    audio.SetMusicMute(false);
    EXPECT_TRUE(audio.musicPlayer->IsPlaying());
    // The destructor restores only the sound switch, so the music is put back here.
    SessionManager::GetInstance().SetMusicOn(true);
}

}  // namespace
}  // namespace lordward
