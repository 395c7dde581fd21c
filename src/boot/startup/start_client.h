#pragma once

namespace lordward {

// Connects the layers with one another and opens the first scene, whose SystemStartup does the rest.
void StartClient();

}  // namespace lordward
