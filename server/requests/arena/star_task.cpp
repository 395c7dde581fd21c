/*
 * Deals each player a task to fight with heroes of one camp, and lets two players share it. An
 * unshared task can be offered in the chat by Share; Join adds an applicant, Agree picks one, and
 * from then on both players hold a copy with the same "buffId", which TellTask keeps equal.
 * CountForStarTask raises the progress, Pay hands out the reward, and EndTask mails what wasn't
 * claimed. Made-up players take either side, through entries in the world's "later" queue and
 * through offers computed from a number. An empty array in "starBuffInfo" means that there is no
 * task.
 */
#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "game_config_hero.pb.h"
#include "game_config_star_buff.pb.h"
#include "net/codes/arena.h"
#include "net/codes/player.h"
#include "server/challengers.h"
#include "server/hero_growth.h"
#include "server/line_codec.h"
#include "server/profile.h"
#include "server/requests/activities/activities.h"
#include "server/requests/arena/arena.h"
#include "server/requests/social/social.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int shareMessage = 20, chatLink = 22;
constexpr int sharesAnother = 5026, sharesOne = 5227;
constexpr char offered[] = "offered_";  // a made-up player's task has this and a number as its id

// The players who have asked to share the player's task.
Json& Applicants(const Session& session) { return session.Player()["starApplicants"]; }

// A task keeps camp and quality rather than a row, so the pair is looked up each time. The result
// is null if the table has no such row, and callers have to check it.
const StarBuffEntity* RowOf(const World& world, const Json& task) {
    return FindRow<GameConfigStarBuff>(world, [&](const StarBuffEntity& row) {
        return row.camp() == task["camp"] && row.quality() == task["quality"];
    });
}

// Wraps a table row so that DrawRow can weigh it by its rate. It points into the table and doesn't
// own the row.
struct Draft {
    const StarBuffEntity* row;
    int weight() const { return row->rate(); }
};

Json NewTask(Session& session) {
    const Json& player = session.Player();
    std::vector<Draft> rows;
    const auto& table = Rows<GameConfigStarBuff>(session.world);
    for (const auto& row : table.root()) rows.push_back({&row});
    // An empty array is the sign for "no task", which Task() refuses and DealStarTask tries to
    // replace.
    if (rows.empty()) return Json::array();
    // Leaves out tasks for which the player hasn't got enough heroes.
    const auto isOutOfReach = [&](const Draft& draft) {
        return CampOf(session, draft.row->camp()).heroes < draft.row->herocount();
    };
    // If every row is out of reach, all of them stay, because the draw needs at least one.
    if (!std::ranges::all_of(rows, isOutOfReach)) std::erase_if(rows, isOutOfReach);
    const StarBuffEntity& row = *DrawRow(session.world, rows)->row;
    // The creator is stored as he is now; a later change of name or level doesn't reach the task.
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
    // Covers the empty array that stands for a missing task, so callers can rely on an object.
    if (!task.is_object()) throw Refusal{BadRequest};
    return task;
}

bool IsShared(const Json& task) { return task.contains("shareTo"); }

// The reward of a finished task; empty before. It is higher if the task is shared.
std::vector<Item> RewardOf(const World& world, const Json& task) {
    const StarBuffEntity* row = RowOf(world, task);
    // An empty result has two causes, an unknown row or too few counted fights; Pay refuses both
    // alike.
    if (!row || task["schedule"] < row->wincount()) return {};
    std::vector<Item> items = Price(row->rewardinfo());
    const Json extra = Setting(world, "shareStarBuffExtraReward");
    if (IsShared(task) && extra.is_number()) {
        // The setting is a fraction. Rounding to a whole percent first absorbs the error of the
        // multiplication: 0.29 * 100 is slightly below 29 and would be cut to 28.
        const std::int64_t percent = std::lround(extra.get<double>() * 100);
        // With 25 percent, 10 items give (250 + 99) / 100 = 3 more, so 13.
        for (Item& item : items) item.num += (item.num * percent + 99) / 100;  // rounded up
    }
    return items;
}

// Tells the task's progress to the player and to the one who shares it.
void TellTask(const Session& session, Reply& out) {
    const Json& task = Task(session);
    out.Push(NetCall::ON_STARS_SHEAR_LOAD, task);
    if (!IsShared(task)) return;
    for (const std::string& gpId : OtherPlayers(session)) {
        Json& other = OtherPlayer(session, gpId).Player()["starBuffInfo"];
        // The id finds the partner: a player who has meanwhile got another task keeps it.
        if (!other.is_object() || other["buffId"] != task["buffId"]) continue;
        // The whole task is copied, including who has been rewarded, so both copies agree after
        // every change told here.
        other = task;
        Tell(session.world, gpId, NetCall::ON_STARS_SHEAR_LOAD, task);
    }
}

// Ends the player's task. A reward that he hasn't claimed comes by mail.
void EndTask(Session& session) {
    const Json& task = session.Player()["starBuffInfo"];
    if (task.is_object() && !Holds(task["rewardPlayers"], session.gpId)) {
        WriteLeft(session, WndType::KingdomWar, RewardOf(session.world, task));
    }
    Applicants(session) = Json::array();
}

// Replaces the player's own task by the one that he shares.
void TakeOver(Session session, const Json& task) {
    EndTask(session);
    session.Player()["starBuffInfo"] = task;
}

void AddApplicant(const Session& session, const std::string& gpId) {
    Json& applicants = Applicants(session);
    // Asking twice leaves one entry.
    if (!Holds(applicants, gpId)) applicants.push_back(gpId);
}

// The line in the world chat that offers a task.
Json Link(Json who, const Json& task, std::int64_t now) {
    // The clock's value is multiplied by 1000 for the chat line. The line carries the whole task,
    // so the "taskId" that Join expects is in it.
    who.update({{"type", chatLink}, {"message", ""}, {"time", now * 1000}, {"starBuffInfo", task}});
    return who;
}

// Adds some made-up players with about the player's level as applicants.
void AddMadeUpApplicants(const Session& session) {
    constexpr std::size_t nearest = 12, count = 3;
    std::vector<Person> people = Challengers();
    const int level = PlayerLevel(session);
    // Sorts by distance in level, up or down: for level 30, levels 28 and 32 rank alike and keep
    // their order.
    std::ranges::stable_sort(people, {},
                             [&](const Person& person) { return std::abs(person.level - level); });
    // Three of the nearest twelve are picked at random. The list must have at least 12 persons,
    // since resize would otherwise fill it up with blank ones.
    people.resize(nearest);
    std::ranges::shuffle(people, session.world.dice);
    people.resize(count);
    for (const Person& person : people) AddApplicant(session, person.gpId);
}

// Tells the player of the applicants. If there are some already, no made-up ones join them.
void ShowApplicants(const Session& session) {
    // Runs some time after the offer, when the player may have agreed with somebody already.
    if (IsShared(Task(session))) return;
    if (Applicants(session).empty()) AddMadeUpApplicants(session);
    SayToPlayer(session, session.gpId, {{"type", shareMessage}});
}

// Offers the player's task to all players; with "friends" in the request, it turns down these applicants
// instead.
void Share(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const Json& task = Task(session);
    if (IsShared(task)) throw Refusal{sharesOne};
    // Turning applicants down ends here, so it neither starts the waiting time nor needs it to be
    // over.
    if (in.contains("friends")) {
        for (const Json& refused : in["friends"]) {
            std::erase(Applicants(session).get_ref<Json::array_t&>(), refused);
        }
        return;
    }
    const std::int64_t now = session.world.Now();
    const std::int64_t wait = NumberSetting(session.world, "starBuffShareCdTime");
    // The time of the last offer starts at 0, so a first offer isn't held up.
    if (now < player["starBuffShareTime"].get<std::int64_t>() + wait) throw Refusal{BadRequest};
    out.Change(player, {{"starBuffShareTime", now}});
    SayToAll(session, Link(DescribePlayer(session), task, now), out);
    // Made-up players apply later if other real players are online.
    const bool isAlone = std::ranges::none_of(OtherPlayers(session), session.world.isConnected);
    // Captures the id and not the session, which belongs to the present request; a new one is made
    // when the entry runs.
    session.world.later.push_back({isAlone ? 15. : 60., [gpId = session.gpId](World& later) {
                                       ShowApplicants({later, gpId, ""});
                                   }});
}

void SendApplicants(Session& session, const Json&, Reply& out) {
    Json applicants = Json::array();
    for (const Json& gpId : Applicants(session)) {
        // The power and the heroes shown are those of the applicant's arena defence, and they
        // replace what the general description says.
        const Json fighter = ArenaDefender(session, gpId);
        Json applicant = DescribeOther(session, gpId);
        applicant.update({{"battleSword", fighter["battleSword"]}, {"battleArray", fighter["teamHeros"]}});
        applicants.push_back(applicant);
    }
    out.Push(NetCall::ON_STARS_SHEAR_LOAD_MEMBER, applicants);
}

void Agree(Session& session, const Json& in, Reply&) {
    const std::string target = Text(in, "targetGpId");
    Json& task = Task(session);
    if (IsShared(task)) throw Refusal{sharesOne};
    if (!Holds(Applicants(session), target)) throw Refusal{TaskGone};  // asked for yesterday's task
    task["shareTo"] = DescribeOther(session, target);
    // A made-up partner has no stored task, so nothing is replaced on his side.
    if (!IsMadeUp(target)) {
        const Session other = OtherPlayer(session, target);
        if (IsShared(Task(other))) throw Refusal{sharesAnother};
        // "shareTo" is set by now, so the partner's copy counts as shared from the start.
        TakeOver(other, task);
    }
    Applicants(session) = Json::array();
    // The news comes after the reply: the last thing that the client hears must be that the task is shared.
    Reply news;
    TellTask(session, news);
    Tell(session.world, session.gpId, news);
}

// A task that a made-up player offers.
Json OfferOf(const Session& session, std::int64_t number) {
    // The same number yields the same person, camp and quality, so the id alone is enough to
    // rebuild the offer later. Number 8 gives camp 1 + 8 % 6 = 3 and quality 1 + 8 % 3 = 3.
    const Person& person = People()[std::size_t(number) % People().size()];
    return {{"buffId", offered + std::to_string(number)},
            {"camp", 1 + number % 6},
            {"quality", 1 + number % 3},
            {"schedule", 0},
            {"rewardPlayers", Json::array()},
            {"creator", DescribeFighter(Grown(session, person), session.world)}};
}

// The made-up player agrees to share his task.
void JoinMadeUp(const Session& session, std::int64_t number) {
    // Asked again, because the player may have begun to share a task during the delay.
    if (IsShared(Task(session))) return;
    Json task = OfferOf(session, number);
    // The id of the offer gives way to a random one, as for a task of the player's own, and he
    // himself is entered as the one it is shared with.
    task.update({{"buffId", RandomHex(8)}, {"shareTo", DescribePlayer(session)}});
    TakeOver(session, task);
    Tell(session.world, session.gpId, NetCall::ON_STARS_SHEAR_LOAD, task);
}

void Join(Session& session, const Json& in, Reply&) {
    const std::string id = Text(in, "taskId");
    if (IsShared(Task(session))) throw Refusal{sharesOne};
    if (id.starts_with(offered)) {
        // The size of the array includes the closing zero, hence the -1: "offered_12" leaves "12".
        // The "0" in front lets a bare "offered_" read as number 0 instead of failing to parse.
        const std::int64_t number = std::stoll("0" + id.substr(std::size(offered) - 1));
        session.world.later.push_back({10, [gpId = session.gpId, number](World& later) {
                                           JoinMadeUp({later, gpId, ""}, number);
                                       }});
        return;
    }
    for (const std::string& gpId : OtherPlayers(session)) {
        const Session other = OtherPlayer(session, gpId);
        const Json& task = other.Player()["starBuffInfo"];
        // Passes over players without a task, with another one, or with a partner already; if
        // nobody is left, the task is gone.
        if (!task.is_object() || task["buffId"] != id || IsShared(task)) continue;
        AddApplicant(other, session.gpId);
        return SayToPlayer(session, gpId, {{"type", shareMessage}});
    }
    throw Refusal{TaskGone};
}

void Pay(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    Json& task = Task(session);
    const std::vector<Item> items = RewardOf(session.world, task);
    if (items.empty()) throw Refusal{BadRequest};
    if (Holds(task["rewardPlayers"], session.gpId)) throw Refusal{AlreadyReceived};
    // Entered before TellTask, so the partner's copy also knows of this payment. His own claim
    // stays open, as his id isn't added.
    task["rewardPlayers"].push_back(player["gpId"]);
    out.Give(player, items);
    TellTask(session, out);
}

}  // namespace

// Any current task helps, finished or not and shared or not. Heroes of other camps stay as they
// are.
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
    // A running task isn't touched, so calling this repeatedly does no harm.
    if (!task.is_object()) task = NewTask(session);
}

// Returns the new task without storing it. The old one must be ended first, while it is still in
// the player.
Json EndStarTask(Session& session) {
    EndTask(session);
    return {{"starBuffInfo", NewTask(session)}};
}

void CountForStarTask(Session& session, const Json& heroes, bool isWin, Reply& out) {
    constexpr int victories = 2;
    Json& task = session.Player()["starBuffInfo"];
    const StarBuffEntity* row = task.is_object() ? RowOf(session.world, task) : nullptr;
    // Tasks of type 2 count victories; for other types a defeat counts as well.
    if (!row || (row->tasktype() == victories && !isWin)) return;
    const auto count = std::count_if(heroes.begin(), heroes.end(),
                                     [&](const Json& hero) { return hero["camp"] == row->camp(); });
    // A fight counts once, however many heroes fit: with a herocount of 3, a team with 3 or 5 of
    // the camp adds 1, and one with 2 adds nothing.
    if (count < row->herocount()) return;
    AddTo(task["schedule"], 1);
    TellTask(session, out);
}

void HearOfStarTasks(Session& session, Reply& out) {
    constexpr std::int64_t pause = 420;
    Json& player = session.Player();
    const std::int64_t now = session.world.Now();
    // A player without "nextStarShare" gets the present time as its default, so he hears an offer
    // at once.
    if (!IsOpen(session, WndType::KingdomWar) || now < player.value("nextStarShare", now)) return;
    player["nextStarShare"] = now + pause;
    // One number covers 420 seconds: 4200 to 4619 all give 10, hence camp 5 and quality 2.
    const Json task = OfferOf(session, now / pause);
    out.Push(NetCall::ON_SYNC_MESSAGE, Json::array({Link(task["creator"], task, now)}));
}

const AtFirst atFirst{
    {"starBuffInfo", Json::array()}, {"starBuffShareTime", 0}, {"starApplicants", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_STARS_TASK_SHARE, "friends:list?") = Share;
    on(NetProtocol::ON_STARS_TASK_SHARE_ACCEPT, "taskId:text") = Join;
    on(NetProtocol::ON_STARS_TASK_SHARE_REWARD) = Pay;
    on(NetProtocol::ON_STARS_TASK_SHARE_APPLY_MEMBER_LOAD) = SendApplicants;
    on(NetProtocol::ON_STARS_TASK_SHARE_APPLY_MEMBER, "targetGpId:text") = Agree;
});

}  // namespace lordward::server
