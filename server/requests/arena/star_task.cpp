#include <algorithm>
#include <set>

#include "game_config_hero.pb.h"
#include "game_config_star_buff.pb.h"
#include "server/challengers.h"
#include "server/hero_growth.h"
#include "server/line_codec.h"
#include "server/requests/activities/activities.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int shareMessage = 20, chatLink = 22;
constexpr char sharedBy[] = "share_";  // and who offers his task in the chat

Json& Sharing(const Session& session) { return session.Player()["starSharing"]; }

const StarBuffEntity* RowOf(const World& world, const Json& task) {
    return FindRow<GameConfigStarBuff>(world, [&](const StarBuffEntity& row) {
        return row.camp() == task["camp"] && row.quality() == task["quality"];
    });
}

struct Draft {
    const StarBuffEntity* row;
    int weight() const { return row->rate(); }
};

Json NewTask(Session& session) {
    const Json& player = session.Player();
    std::vector<Draft> rows;
    const auto& table = Rows<GameConfigStarBuff>(session.world);
    for (const auto& row : table.root()) rows.push_back({&row});
    if (rows.empty()) return Json::array();
    const StarBuffEntity& row = *DrawRow(session.world, rows)->row;
    return {{"buffId", RandomHex(8)},
            {"camp", row.camp()},
            {"quality", row.quality()},
            {"schedule", 0},
            {"rewardPlayers", Json::array()},
            {"creator",
             {{"gpId", player["gpId"]},
              {"name", player["name"]},
              {"level", PlayerLevel(session)},
              {"icon", player["icon"]},
              {"battleSword", player["battleSword"]}}}};
}

Json& Task(const Session& session) {
    Json& task = session.Player()["starBuffInfo"];
    if (!task.is_object()) throw Refusal{BadRequest};
    return task;
}

bool IsShared(const Json& task) { return task.contains("shareTo"); }

void ShareWith(Session& session, const Person& person, Reply& out) {
    Json& task = Task(session);
    task["shareTo"] = DescribeFighter(person, session.world);
    Sharing(session) = nullptr;
    out.Push(NetCall::ON_STARS_SHEAR_LOAD, task);
}

Json Applicant(const Person& person, const World& world) {
    Json applicant = DescribeFighter(person, world);
    Json heroes = Json::array();
    for (int heroId : person.heroes) {
        heroes.push_back({{"heroId", heroId}, {"level", person.level}, {"starLevel", 1 + person.level / 10}});
    }
    applicant["battleArray"] = heroes;
    return applicant;
}

// To all: some answer after a while. To one of those who have: no, thanks.
void Share(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    if (IsShared(Task(session))) throw Refusal{BadRequest};
    if (in.contains("friends")) {
        Json& asking = Sharing(session)["asking"];
        for (const Json& refused : in["friends"]) {
            asking.erase(std::remove(asking.begin(), asking.end(), refused), asking.end());
        }
        return;
    }
    const std::int64_t now = session.world.Now();
    const std::int64_t wait = NumberSetting(session.world, "starBuffShareCdTime");
    if (now < player["starBuffShareTime"].get<std::int64_t>() + wait) throw Refusal{BadRequest};
    constexpr std::int64_t answer = 20;
    std::set<std::string> asking;
    while (asking.size() < 3) {
        const auto one = session.world.Draw(0, std::int64_t(Challengers().size()) - 1);
        asking.insert(Challengers()[std::size_t(one)].gpId);
    }
    Sharing(session) = {{"asking", asking}, {"answerAt", now + answer}};
    out.Change(player, {{"starBuffShareTime", now}});
}

void SendApplicants(Session& session, const Json&, Reply& out) {
    Json applicants = Json::array();
    const Json sharing = Sharing(session);
    if (sharing.is_object()) {
        for (const Json& gpId : sharing.value("asking", Json::array())) {
            applicants.push_back(Applicant(*FindPerson(gpId), session.world));
        }
    }
    out.Push(NetCall::ON_STARS_SHEAR_LOAD_MEMBER, applicants);
}

void Agree(Session& session, const Json& in, Reply& out) {
    const std::string target = Text(in, "targetGpId");
    const Json sharing = Sharing(session);
    const Json asking = sharing.is_object() ? sharing.value("asking", Json::array()) : Json::array();
    if (!Holds(asking, target)) throw Refusal{BadRequest};
    ShareWith(session, *FindPerson(target), out);
}

// Whoever offered his task in the chat says yes a little later.
void Join(Session& session, const Json& in, Reply&) {
    const std::string id = Text(in, "taskId");
    const std::size_t prefix = std::size(sharedBy) - 1;
    if (!id.starts_with(sharedBy) || !FindPerson(id.substr(prefix)) || IsShared(Task(session))) {
        throw Refusal{BadRequest};
    }
    constexpr std::int64_t answer = 10;
    Sharing(session) = {{"partner", id.substr(prefix)}, {"answerAt", session.world.Now() + answer}};
}

// What a task that is done brings; nothing before. A partner makes it worth more.
std::vector<Item> RewardOf(const World& world, const Json& task) {
    const StarBuffEntity* row = RowOf(world, task);
    if (!row || task["schedule"] < row->wincount()) return {};
    std::vector<Item> items = Price(row->rewardinfo());
    const Json extra = Setting(world, "shareStarBuffExtraReward");
    if (IsShared(task) && extra.is_number()) {
        for (Item& item : items) item.num += std::int64_t(double(item.num) * extra.get<double>());
    }
    return items;
}

void Pay(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json& task = Task(session);
    const std::vector<Item> items = RewardOf(session.world, task);
    if (items.empty()) throw Refusal{BadRequest};
    if (Holds(task["rewardPlayers"], session.gpId)) throw Refusal{AlreadyReceived};
    task["rewardPlayers"].push_back(player["gpId"]);
    out.Give(player, items);
    out.Push(NetCall::ON_STARS_SHEAR_LOAD, task);
}

}  // namespace

void HelpByStar(const Session& session, Json& fighter) {
    const Json& task = session.Player()["starBuffInfo"];
    const StarBuffEntity* row = task.is_object() ? RowOf(session.world, task) : nullptr;
    if (!row) return;
    for (Json& hero : fighter["teamHeros"]) {
        if (hero["camp"] == row->camp()) Help(hero["battleProp"], row->battleprop());
    }
}

void DealStarTask(Session& session) {
    Json& task = session.Player()["starBuffInfo"];
    if (!task.is_object()) task = NewTask(session);
}

Json EndStarTask(Session& session) {
    const Json& task = session.Player()["starBuffInfo"];
    if (task.is_object() && !Holds(task["rewardPlayers"], session.gpId)) {
        WriteLeft(session, WndType::KingdomWar, RewardOf(session.world, task));
    }
    Sharing(session) = nullptr;
    return {{"starBuffInfo", NewTask(session)}};
}

void CountForStarTask(Session& session, const Json& heroes, bool isWin, Reply& out) {
    constexpr int victories = 2;
    Json& task = session.Player()["starBuffInfo"];
    const StarBuffEntity* row = task.is_object() ? RowOf(session.world, task) : nullptr;
    if (!row || (row->tasktype() == victories && !isWin)) return;
    const auto count = std::count_if(heroes.begin(), heroes.end(),
                                     [&](const Json& hero) { return hero["camp"] == row->camp(); });
    if (count < row->herocount()) return;
    task["schedule"] = task["schedule"].get<int>() + 1;
    out.Push(NetCall::ON_STARS_SHEAR_LOAD, task);
}

void HearOfStarTasks(Session& session, Reply& out) {
    constexpr std::int64_t pause = 420;
    Json& player = session.Player();
    const std::int64_t now = session.world.Now();
    Json& sharing = Sharing(session);
    if (sharing.is_object() && sharing.value("answerAt", now + 1) <= now) {
        if (sharing.contains("partner")) return ShareWith(session, *FindPerson(sharing["partner"]), out);
        sharing.erase("answerAt");
        out.Push(NetCall::ON_SYNC_MESSAGE, Json::array({{{"type", shareMessage}}}));
    }
    if (now < player.value("nextStarShare", now)) return;
    player["nextStarShare"] = now + pause;
    const Person& person = People()[std::size_t(now / pause) % People().size()];
    Json line = DescribeFighter(person, session.world);
    line.update({{"type", chatLink},
                 {"message", ""},
                 {"time", now * 1000},
                 {"starBuffInfo",
                  {{"buffId", sharedBy + std::string(person.gpId)},
                   {"camp", 1 + now / pause % 6},
                   {"quality", 1 + now / pause % 3},
                   {"schedule", 0}}}});
    out.Push(NetCall::ON_SYNC_MESSAGE, Json::array({line}));
}

const Requests requests([](RequestTable& on) {
    on[NetProtocol::ON_STARS_TASK_SHARE] = Share;
    on[NetProtocol::ON_STARS_TASK_SHARE_ACCEPT] = Join;
    on[NetProtocol::ON_STARS_TASK_SHARE_REWARD] = Pay;
    on[NetProtocol::ON_STARS_TASK_SHARE_APPLY_MEMBER_LOAD] = SendApplicants;
    on[NetProtocol::ON_STARS_TASK_SHARE_APPLY_MEMBER] = Agree;
});

}  // namespace lordward::server
