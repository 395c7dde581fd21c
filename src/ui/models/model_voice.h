#pragma once

namespace lordward {

// What a hero has to say about himself, or one of several such things; nothing from who has none.
void PlayVoice(int modelId);
// Beside another sound.
void PlayVoiceBeside(int modelId);

}  // namespace lordward
