#pragma once

namespace lordward {

// One of the lines that a hero has to say about himself; nothing from who has none.
void PlayVoice(int modelId);

}  // namespace lordward
