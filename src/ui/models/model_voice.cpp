/*
 * Draws one of the sayings in a model's table row at random and hands its name to the audio
 * manager.
 */
#include "ui/models/model_voice.h"

#include "engine/core/random.h"
#include "model_entity.pb.h"
#include "ui/audio/audio_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

namespace {

std::string VoiceOf(int modelId) {
    const ModelEntity* row = ViewManager::Instance().GetModelConfigById(modelId);
    // Checked before the draw, because an empty list has no index to pick.
    if (!row || row->HeroViewAudio().empty()) return "";
    return row->HeroViewAudio()[Random::Range(0, row->HeroViewAudio().size())];
}

}  // namespace

void PlayVoice(int modelId) { AudioManager::Instance().PlaySound(VoiceOf(modelId)); }

void PlayVoiceBeside(int modelId) { AudioManager::Instance().PlayBeside(VoiceOf(modelId)); }

}  // namespace lordward
