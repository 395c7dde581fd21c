#pragma once

namespace lordward {

// Lets the battles and the managers below reach the bosses.
void StartBosses();

}  // namespace lordward
