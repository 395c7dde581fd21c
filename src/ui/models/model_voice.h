#pragma once

namespace lordward {

// Plays what a hero says about itself, or one of several such sayings; nothing for a model without a voice.
void PlayVoice(int modelId);
// Plays the voice without ending another sound.
void PlayVoiceBeside(int modelId);

}  // namespace lordward
