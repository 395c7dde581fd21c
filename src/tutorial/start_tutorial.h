#pragma once

namespace lordward {

// Sets the functions through which the layers below ask the tutorial. Called once, at the program's start.
void StartTutorial();

}  // namespace lordward
