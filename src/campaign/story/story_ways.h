#pragma once

#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

// The ways into the story, by difficulty, chapter number, chapter and wave: the map, or the battles of a
// chapter.
GotoFucManager::Opened OpenStory(const GotoFucManager::Values& values);
// Whether the player may go there. With the flag he is told why not.
bool IsOpenStory(const GotoFucManager::Values& values, bool tip);

}  // namespace lordward
