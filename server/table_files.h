#pragma once

#include <string>

#include "server/json.h"

namespace lordward::server {

// The encoded tables in the folder: [{"configId", "configMD5"}]. A table's id is the name of its file without
// the extension.
Json TableDigests(const std::string& folder);

// The HTTP answer to a request with this head: GET /GameConfigItem.json fetches a table's bytes, and GET
// /json/GameConfigItem.json the same table as JSON. A status other than 0 is sent instead of the file.
std::string AnswerHttp(const std::string& head, const std::string& folder, int status);

}  // namespace lordward::server
