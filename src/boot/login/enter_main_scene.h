#pragma once

namespace lordward {

class JsonValue;

// The end of the login, the same for old and new players: gives the player's data in the reply to the
// features and opens the main scene. False when the data can't be used.
bool EnterMainScene(const JsonValue& reply);

}  // namespace lordward
