/*
 * Answers what a client asks before it enters a server: which version is current, which areas
 * exist and what the notices say. The areas are a fixed table, and Describe joins each with the
 * port and maintenance state of the running world. ListAreas also looks up the login's player in
 * each area and marks him as being at the login, which the heartbeat in login.cpp reads.
 */
#include <string>

#include "net/codes/login.h"
#include "server/requests/requests.h"

namespace lordward::server {
namespace {

// Unscoped, so that the values go into the Json as plain numbers.
enum AreaStatus { Recommended = 1, Fluent = 2, Crowded = 3, InMaintenance = 4 };

struct Area {
    int id;
    Words name;
    AreaStatus status;
};

constexpr Area allAreas[] = {
    {1, {"Dawnwatch", "晨曦哨站"}, Fluent},
    {2, {"Misty Vale", "迷雾山谷"}, Crowded},
    {3, {"Sunspire", "烈日尖塔"}, Recommended},
};

// Sent to the client as pageNum. The table fits on one page, which is why ListAreas reports a
// totalPageCount of 1.
constexpr int areasPerPage = 20;

Json Describe(const Area& area, const std::string& lang, const World& world) {
    // Maintenance belongs to the whole world, so it replaces the status of each area at once.
    return {
        {"areaId", area.id},
        {"areaName", area.name.In(lang)},
        {"status", world.maintenance ? InMaintenance : area.status},
        {"publishTime", World::opened},
        {"host", "127.0.0.1"},
        {"port", world.options.port},
        {"order", area.id},
        {"isSuggest", area.status == Recommended ? 1 : 0},
        {"isAudit", 0},
        {"slbHost", "127.0.0.1"},
        {"slbPort", world.options.balancerPort},
        {"serverLoc", "server_loc_cn"},
    };
}

void CheckVersion(Session& session, const Json&, Reply& out) {
    const Options& options = session.world.options;
    out["versionCode"] = options.versionCode;
    out["force"] = options.forceUpdate ? 1 : 0;
    out["upgradeUrl"] = options.upgradeUrl;
    out["openSocial"] = 1;
    out["pageNum"] = areasPerPage;
}

void ListAreas(Session& session, const Json& in, Reply& out) {
    const std::string lang = Text(in, "lang");
    const std::string loginId = in.value("loginId", "");
    // Area ids start at 1, so an areaId of 0 matches no area and the reply then has no gpId.
    const auto lastArea = Number(in, "areaId", 0, 1 << 30);

    Json played = Json::array();
    Json areas = Json::array();
    for (const Area& area : allAreas) {
        const Json described = Describe(area, lang, session.world);
        areas.push_back(described);
        // The pointer leads to the stored player, so setting isAtLogin below changes him and not a
        // copy.
        Json* player = session.world.PlayerOf(loginId, area.id);
        if (!player) continue;
        played.push_back(described);
        (*player)["isAtLogin"] = true;
        if (area.id == lastArea) out["gpId"] = player->at("gpId");
    }
    out["totalPageCount"] = 1;
    out["lastLoginAreaList"] = played;
    out["areaList"] = areas;
}

void SendNotices(Session&, const Json& in, Reply& out) {
    const std::string lang = Text(in, "lang");
    out["notices"] = Json::array();
    out["notices"].push_back({
        {"type", 1},
        {"title", Words{"Welcome", "欢迎"}.In(lang)},
        {"content",
         Words{"The gates are open, my lord. Man the towers!", "城门已开，领主大人。守住高塔！"}.In(lang)},
        {"flag", 1},
    });
    // Neighbouring literals join into one string, so in the content the comma after the first web
    // address is what parts the English text from the Chinese.
    out["notices"].push_back({
        {"type", 3},
        {"title", Words{"Join us", "加入我们"}.In(lang)},
        {"content",
         Words{"Lords meet every evening by the old well: line-ups, drawings, and who left the gate "
               "open again. Their gift code: OLDWELL\n\n"
               "www.lordward.example/players",
               "领主们每晚在老井边相聚：阵容、画作，还有昨晚是谁忘了关城门。礼包兑换码：OLDWELL\n\n"
               "www.lordward.example/players"}
             .In(lang)},
        {"flag", 0},
    });
}

}  // namespace

// A const at namespace scope is local to its file, so other request files can use the name
// requests too.
const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_GET_SERVERS, "*") = ListAreas;
    on(NetProtocol::ON_GET_VERSION, "*") = CheckVersion;
    on(NetProtocol::ON_GET_NOTICE, "*") = SendNotices;
    // These requests only report: who plays on which server, and how far a client's start has come.
    for (int code : {NetProtocol::ON_THIRD_CREATE_ROLE, NetProtocol::ON_UPDATE_LOAD_SERVER_TIME,
                     NetProtocol::ON_DOT_CODE}) {
        on(code, "*") = [](Session&, const Json&, Reply&) {};
    }
});

}  // namespace lordward::server
