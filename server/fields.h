#pragma once

#include "server/json.h"

namespace lordward::server {

// Whether a request has all fields that its code asks for, of the right kinds, and no others.
bool HasItsFields(int code, const Json& request);

}  // namespace lordward::server
