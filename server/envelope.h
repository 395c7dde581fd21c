#pragma once

#include <string>

#include "server/json.h"

namespace lordward::server {

// One request as a client sends it.
struct Envelope {
    int code = 0;
    std::string opId;      // names the request, also when it is sent again
    std::string gpId;      // the player, once there is one
    std::string language;  // of the player's texts: "en", "zh" or "tw"
    bool lasting = false;  // came over a connection that stays open and takes pushes
    bool isSigned = false;
    Json fields;
};

// Throws if the text is no valid request: no JSON, nested too deeply, or without a required key.
Envelope ReadEnvelope(const std::string& text, const std::string& cryptSign);

}  // namespace lordward::server
