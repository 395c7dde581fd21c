#include "ui/models/model_voice.h"

#include "engine/core/random.h"
#include "model_entity.pb.h"
#include "ui/audio/audio_manager.h"
#include "ui/models/view_manager.h"

namespace lordward {

void PlayVoice(int modelId) {
    const ModelEntity* row = ViewManager::Instance().GetModelConfigById(modelId);
    if (!row || row->HeroViewAudio().empty()) return;
    const int voice = Random::Range(0, row->HeroViewAudio().size());
    AudioManager::Instance().PlaySound(row->HeroViewAudio()[voice]);
}

}  // namespace lordward
