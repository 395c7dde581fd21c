#pragma once

#include <optional>
#include <string>
#include <vector>

#include "ui/items/reward.h"
#include "ui/navigation/goto_fuc_manager.h"

class GetPathEntity;

namespace lordward {

// The ways into the story, by difficulty, chapter number, chapter and wave: the map, or the battles of a
// chapter.
GotoFucManager::Opened OpenStory(const GotoFucManager::Values& values);
// Whether the player may go there. `tip`: if not, he is told why.
bool IsOpenStory(const GotoFucManager::Values& values, bool tip);

// For ways to items: how often the way's wave can still be fought today; and what has to be set before the
// player takes the way.
std::string FightsLeft(const GetPathEntity& path);
void PrepareWay(bool toStory, const std::optional<std::vector<Reward>>& wanted);

}  // namespace lordward
