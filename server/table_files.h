#pragma once

#include <string>

#include "server/json.h"

namespace lordward::server {

// [{"configId", "configMD5"}] of the encoded tables in the folder; a table is named by its file's stem.
Json TableDigests(const std::string& folder);

// The HTTP answer to a request with this head: GET /GameConfigItem.json fetches a table's bytes, and
// GET /json/GameConfigItem.json the same table as JSON.
// A status other than 0 is answered in place of the file.
std::string AnswerHttp(const std::string& head, const std::string& folder, int status);

}  // namespace lordward::server
