// Logs the traffic of the network, without its secrets.
#pragma once

#include <string>
#include <string_view>

namespace lordward {

// The text with the value of every password, key and token masked: JSON, also within a text of other JSON,
// and the fields of a URL.
std::string MaskSecrets(std::string_view text);

// Writes nothing while the build's log is off. Of a text that is longer than `longest`, only its arrival is
// logged. Any thread may call this.
void LogTraffic(std::string_view prefix, std::string_view text, std::size_t longest);

}  // namespace lordward
