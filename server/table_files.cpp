/*
 * Lists the files of a folder by name and serves them over HTTP, as stored or converted to JSON.
 * Both entry points build the map of names afresh, so a file added to the folder is seen by the
 * next call. A request's path only yields a key for this map and is never opened itself. For JSON,
 * the name also selects the message type that parses the bytes.
 */
#include "server/table_files.h"

#include <google/protobuf/util/json_util.h>

#include <algorithm>
#include <boost/beast/http.hpp>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

#include "server/line_codec.h"

namespace lordward::server {
namespace {

namespace fs = std::filesystem;
namespace http = boost::beast::http;

// All table files by name. Only these are ever opened, so no request reaches another folder.
std::map<std::string, fs::path> Tables(const std::string& folder) {
    std::map<std::string, fs::path> tables;
    // directory_iterator throws on an empty path, so a server without a folder gets an empty map
    // here.
    if (folder.empty()) return tables;
    for (const auto& file : fs::directory_iterator(folder)) {
        // The key drops the extension. Two files that differ only in it share one entry, and the
        // one visited last stays.
        if (file.is_regular_file()) tables[file.path().stem()] = file.path();
    }
    tables.erase("GameConfigConfigFile");  // the client's own list of the tables that it has
    return tables;
}

std::string Read(const fs::path& path) {
    std::ostringstream bytes;
    // A file that can't be opened yields an empty string, just as an empty file does.
    bytes << std::ifstream(path, std::ios::binary).rdbuf();
    return bytes.str();
}

// Converts a table to JSON, for clients that keep their tables readable.
std::string ToJson(const std::string& name, const std::string& bytes) {
    namespace pb = google::protobuf;
    // Cuts the name at the first underscore, so several files can share a type: GameConfigItem_2
    // is read as GameConfigItem. Without an underscore, find returns npos and the full name is
    // kept.
    const auto* type =
        pb::DescriptorPool::generated_pool()->FindMessageTypeByName(name.substr(0, name.find('_')));
    if (!type) return "{}";
    const std::unique_ptr<pb::Message> table(
        pb::MessageFactory::generated_factory()->GetPrototype(type)->New());
    if (!table->ParseFromString(bytes)) throw std::runtime_error(name + " can't be read");
    std::string json;
    if (const auto status = pb::util::MessageToJsonString(*table, &json); !status.ok()) {
        throw std::runtime_error(name + ": " + status.ToString());
    }
    return json;
}

}  // namespace

Json TableDigests(const std::string& folder) {
    Json digests = Json::array();
    for (const auto& [name, path] : Tables(folder)) {
        // The digest covers the file's raw bytes, not their JSON form.
        digests.push_back({{"configId", name}, {"configMD5", Md5(Read(path))}});
    }
    return digests;
}

std::string AnswerHttp(const std::string& head, const std::string& folder, int status) {
    http::request_parser<http::empty_body> request;
    boost::beast::error_code error;
    // The parser ends a head only at a blank line, which is added here. A head that is still
    // incomplete sets `error` and gets a 400.
    request.put(boost::asio::buffer(head + "\r\n\r\n"), error);

    http::response<http::string_body> response;
    response.result(http::status::not_found);
    if (error || request.get().method() != http::verb::get) {
        response.result(http::status::bad_request);
    } else if (status != 0) {
        // A forced status goes out with an empty body, but a malformed request has already got its
        // 400 above.
        response.result(status);
    } else {
        const auto tables = Tables(folder);
        const fs::path path = std::string(request.get().target());
        // Only the stem counts: the extension is ignored, and so is the folder unless it is /json.
        const auto table = tables.find(path.stem());
        if (table != tables.end()) {
            response.result(http::status::ok);
            response.body() = Read(table->second);
            if (path.parent_path() == "/json") response.body() = ToJson(table->first, response.body());
        }
    }
    response.set(http::field::content_type, "application/octet-stream");
    response.keep_alive(false);
    // Sets Content-Length from the body, so it has to come after the last change to the body.
    response.prepare_payload();

    std::ostringstream text;
    text << response;
    return text.str();
}

}  // namespace lordward::server
