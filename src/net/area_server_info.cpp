/*
 * Reads one area from JSON and turns its status into a sprite name and a display text, both built
 * on NameOf.
 */
#include "net/area_server_info.h"

#include "config/language_tool.h"
#include "foundation/json_value.h"

namespace lordward {
namespace {

// A status that isn't known shows as its number.
std::string NameOf(AreaServerInfo::Status status) {
    // Must follow the order of the enumerators, which start at 1: Crowd is 3 and finds names[2]. A
    // status 7 would give "7", and so the text key "server_status_7".
    constexpr const char* names[] = {"recommend", "fluent", "crowd", "maintain", "deleted", "coming"};
    const int number = static_cast<int>(status);
    return number >= 1 && number <= 6 ? names[number - 1] : std::to_string(number);
}

}  // namespace

AreaServerInfo::AreaServerInfo(const JsonValue& json)
    : id_(json.Get("areaId").GetInt()),
      name_(json.Get("areaName").GetString()),
      status_(static_cast<Status>(json.Get("status").GetInt())),
      publishTime_(json.Get("publishTime").GetLong()),
      host_(json.Get("host").GetString()),
      port_(json.Get("port").GetInt()),
      order_(json.Get("order").GetInt()),
      isSuggest_(json.Get("isSuggest").GetInt() != 0),
      isAudit_(json.Get("isAudit").GetInt() != 0),
      slbHost_(json.Get("slbHost").GetString()),
      slbPort_(json.Get("slbPort").GetInt()),
      serverLoc_(json.Get("serverLoc").GetString()) {}

std::string AreaServerInfo::GetStatusIcon() const {
    // A deleted area borrows the maintenance icon, while its text still says that it is deleted.
    return "status_" + NameOf(IsDeleted() ? Status::Maintain : status_);
}

std::string AreaServerInfo::GetStatusText() const {
    return LanguageTool::GetText("server_status_" + NameOf(status_));
}

}  // namespace lordward
