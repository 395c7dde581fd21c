#include "engine/audio/audio_source.h"

#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "engine/audio/audio_clip.h"
#include "engine/audio/limiter.h"
#include "engine/core/scene_object.h"
#include "engine/core/time.h"
#include "engine/stage/camera.h"
#include "engine/stage/screen.h"

namespace lordward {

REGISTER_COMPONENT(AudioSource);

namespace {

// The source that has used each channel last.
std::unordered_map<int, const AudioSource*> users;

}  // namespace

void AudioSource::OnHide() { Stop(); }

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip) {
    Stop();
    clip_ = std::move(clip);
}

void AudioSource::Play(float delay) {
    Stop();
    if (!clip_ || !IsActive()) return;
    state_ = State::Waits;
    left_ = delay;
    if (delay <= 0) Start();
}

void AudioSource::Start() {
    state_ = State::Plays;
    heard_ = pitch == 1 || pitch <= 0 ? clip_ : clip_->AtPitch(pitch);
    left_ = heard_->Length();
    channel_ = Mix_GroupAvailable(-1);
    if (channel_ < 0) return;
    users[channel_] = this;
    // The mixer's thread would begin as loudly as the channel's last sound, or go on fading that one out.
    Mix_HaltChannel(channel_);
    Mix();
    Mix_PlayChannel(channel_, heard_->sound_, loop ? -1 : 0);
}

// The mixer gives a channel to another sound once ours has ended.
bool AudioSource::HasChannel() const {
    return channel_ >= 0 && users[channel_] == this && Mix_Playing(channel_);
}

void AudioSource::Stop(float fadeOut) {
    if (HasChannel()) CutOff(fadeOut);
    channel_ = -1;
    if (heard_) ended_ = std::exchange(heard_, nullptr);
    state_ = State::Silent;
}

// The mixer can't fade a sound that is paused or mute.
void AudioSource::CutOff(float seconds) const {
    const bool fades = state_ != State::Paused && Mix_FadeOutChannel(channel_, int(seconds * 1000));
    if (!fades) Mix_HaltChannel(channel_);
}

void AudioSource::Pause() {
    if (!IsPlaying()) return;
    beforePause_ = std::exchange(state_, State::Paused);
    if (HasChannel()) Mix_Pause(channel_);
}

void AudioSource::Resume() {
    if (state_ != State::Paused) return;
    state_ = beforePause_;
    if (HasChannel()) Mix_Resume(channel_);
}

void AudioSource::FadeTo(float end, float seconds) {
    fadeEnd_ = end;
    fadeLeft_ = seconds;
    if (seconds <= 0) volume = end;
}

void AudioSource::OnFrame() {
    float step = Time::UnscaledDelta();
    if (fadeLeft_ > 0) {
        volume += (fadeEnd_ - volume) * std::min(step / fadeLeft_, 1.0f);
        fadeLeft_ -= step;
    }
    if (!IsPlaying()) return;
    left_ -= step;
    if (state_ == State::Waits) {
        if (left_ <= 0) Start();
    } else if (left_ <= 0 && !loop) {
        state_ = State::Silent;
    } else if (HasChannel()) {
        Mix();
    }
}

void AudioSource::Mix() const {
    // Nearly all sounds are played at half their volume: twice that is as loud as other games are.
    constexpr float loudest = 2 * float(MIX_MAX_VOLUME) / Limiter::headroom;
    Mix_Volume(channel_, mute ? 0 : int(std::round(std::clamp(volume, 0.0f, 1.0f) * loudest)));
    const Camera* camera = spatialBlend > 0 ? Camera::Main() : nullptr;
    float side = 0.5f;
    if (camera) {
        float seen = camera->WorldToScreen(Owner()->Position()).x / Screen::Size().x;
        side += (std::clamp(seen, 0.0f, 1.0f) - 0.5f) * spatialBlend * 0.8f;
    }
    Mix_SetPanning(channel_, Uint8(255 * std::min(1.0f, 2 * (1 - side))),
                   Uint8(255 * std::min(1.0f, 2 * side)));
}

}  // namespace lordward
