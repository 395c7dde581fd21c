#pragma once

namespace lordward {

// Lets the layers below ask the tutorial. Called once, at the program's start.
void StartTutorial();

}  // namespace lordward
