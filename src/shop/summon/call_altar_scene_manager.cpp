/*
 * Plays the light of a draw as a coroutine and keeps the orbs turning in each frame. PlayPrelude
 * stores the quality and starts RunPrelude, which calls Rise for each step and then Burst.
 * StopPreludeAnimation cuts the routine short and goes straight to Burst, so both ways end with
 * the colour of quality_ and the crystal hidden. The handle prelude_ tells OnFrame and
 * StopPreludeAnimation whether a draw is running.
 */
#include "shop/summon/call_altar_scene_manager.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/core/time.h"
#include "ui/audio/audio_manager.h"
#include "ui/controls/quality_ground.h"

namespace lordward {

REGISTER_COMPONENT(CallAltarSceneManager);

namespace {

constexpr int lowest = 2, legendary = 5;

void Swell(const Ref<Sprite>& sprite, float seconds, Vector3 from, Vector3 to) {
    // The start scale is set at once, so a sprite left large by an earlier tween begins small
    // again.
    sprite->Owner()->SetLocalScale(from);
    TweenScale::Begin(sprite, seconds, to);
}

void Fade(const Ref<Sprite>& sprite, float seconds, float from) {
    sprite->SetAlpha(from);
    TweenAlpha::Begin(sprite, seconds, 0);
}

}  // namespace

// The orbs move along the ring of the crystal, larger in front, and faster during a draw.
void CallAltarSceneManager::OnFrame() {
    // At 5 radians a second a round takes about 1.3 seconds, at 0.6 about 10.5.
    turn_ += Time::UnscaledDelta() * (IsPlaying() ? 5.0f : 0.6f);
    float angle = turn_;
    for (const auto& orb : orbs) {
        // The sine drives both height and size: at 1 an orb is at y -150 with scale 1.1, at -1 it
        // is at y -80 with scale 0.6.
        orb->SetLocalPosition({170 * std::cos(angle), -115 - 35 * std::sin(angle), 0});
        orb->SetLocalScale(Vector3(0.85f + 0.25f * std::sin(angle)));
        angle += 2 * std::numbers::pi_v<float> / static_cast<float>(orbs.size());
    }
}

void CallAltarSceneManager::PlayPrelude(int quality) {
    quality_ = quality;
    prelude_ = StartRoutine(RunPrelude());
}

Routine CallAltarSceneManager::RunPrelude() {
    TweenPosition::Begin(crystal, 0.6f, crystal->LocalPosition() + Vector3(0, 24, 0));
    co_await Seconds(0.6f);
    AudioManager::Instance().PlayFanfare("callAltar");
    // Quality 4 gives the steps 2, 3 and 4, which take 1.5 seconds. A quality below 2 gives no
    // step, and the light first comes on in Burst.
    for (int step = lowest; step <= std::min(quality_, legendary); ++step) {
        Rise(step);
        co_await Seconds(0.5f);
    }
    for (int shake = 0; shake < 8; ++shake) {
        crystal->SetLocalEuler({0, 0, shake % 2 == 0 ? 3 : -3});
        co_await Seconds(0.06f);
    }
    crystal->SetLocalEuler({0, 0, 0});
    Burst();
    // IsPlaying stays true for this long after the burst.
    co_await Seconds(0.35f);
}

// Each step of the light is brighter and wider than the last.
void CallAltarSceneManager::Rise(int quality) {
    Shine(quality);
    // Quality 2 gives a size of 0.9 and quality 5 gives 1.5; the wave grows to 2.2 times that.
    const float size = 0.5f + 0.2f * static_cast<float>(quality);
    TweenScale::Begin(light, 0.25f, {size, 1, 1});
    TweenScale::Begin(crystal, 0.25f, Vector3(1 + 0.03f * static_cast<float>(quality)));
    Swell(wave, 0.5f, {0.3f, 0.3f, 1}, {size * 2.2f, size * 2.2f, 1});
    wave->SetColor(QualityGround::ColorOf(quality));
    Fade(wave, 0.5f, 1);
    if (quality > lowest) AudioManager::Instance().PlayBeside("altar_rise");
}

void CallAltarSceneManager::Burst() {
    Shine(quality_);
    crystal->SetActive(false);
    Fade(flash, 0.6f, quality_ >= legendary ? 1 : 0.6f);
    rays->Owner()->SetActive(quality_ >= legendary - 1);
    TweenAlpha::Begin(halo, 0.8f, 0.4f);
    Swell(rays, 0.4f, {0.2f, 0.2f, 1}, {1, 1, 1});
    AudioManager::Instance().PlayBeside("altar_rise");
}

void CallAltarSceneManager::Shine(int quality) {
    light->SetActive(true);
    for (const Ref<Sprite>& sprite : {beam, halo, rays}) sprite->SetColor(QualityGround::ColorOf(quality));
}

void CallAltarSceneManager::StopPreludeAnimation() {
    if (!IsPlaying()) return;
    // The routine must stop before the burst, or it would wake up and go on with its next step.
    prelude_.Stop();
    Burst();
}

}  // namespace lordward
