#pragma once

#include <string>

namespace lordward::server {

// The saved form of a password: a random salt and a slow digest.
std::string HashPassword(const std::string& password);

bool IsPassword(const std::string& password, const std::string& hash);

}  // namespace lordward::server
