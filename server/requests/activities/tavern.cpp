// The tavern's board: tasks that come with time or for diamonds, and the heroes who do them.
#include <algorithm>

#include "game_config_bar_task.pb.h"
#include "game_config_bar_task_refresh_cost.pb.h"
#include "game_config_hero.pb.h"
#include "net/codes/activities.h"
#include "net/codes/login.h"
#include "server/requests/activities/activities.h"
#include "server/table_rows.h"
#include "server/vip.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

constexpr int taskOver = 5029;
// In the units of World::Now(), as is finishTime.
constexpr std::int64_t nextTask = 1800;

std::size_t MostTasks(const World& world) { return NumberSetting(world, "barTaskInitCount"); }

// Draws a task that isn't on the board yet.
const BarTaskEntity* DrawTask(Session& session, int leastStars) {
    // The search runs over the board as it is now, so a task that is to be replaced must still be
    // on it, or it could be drawn again.
    const Json& board = session.Player()["barTaskInfo"]["taskList"];
    std::vector<const BarTaskEntity*> rows;
    std::int64_t sum = 0;
    for (const auto& row : Rows<GameConfigBarTask>(session.world).root()) {
        if (FindBy(board, "taskId", row.id()) || row.star() < leastStars) continue;
        rows.push_back(&row);
        sum += row.randomrate();
    }
    // The upper end is at least 1, so that the range stays valid when no row is left.
    std::int64_t point = session.world.Draw(1, std::max<std::int64_t>(sum, 1));
    for (const BarTaskEntity* row : rows) {
        // Each row covers as many points as its rate. With rates 10, 30 and 60 and point 35, the
        // first row leaves 25 and the second -5, so the second is drawn. A row with rate 0 is not
        // drawn, as the point is still above 0 when its turn comes.
        point -= row->randomrate();
        if (point <= 0) return row;
    }
    // Reached when no row passes the filter or all their rates are 0; callers have to check for
    // it.
    return nullptr;
}

// If no task with enough stars is left, one with fewer stars is taken. The size of the board isn't
// checked here: that is up to the callers.
void AddTask(Session& session, int leastStars) {
    const BarTaskEntity* row = DrawTask(session, leastStars);
    if (!row) row = DrawTask(session, 1);
    if (!row) throw Refusal{BadRequest};
    session.Player()["barTaskInfo"]["taskList"].push_back(
        {{"taskId", row->id()}, {"finishTime", 0}, {"heroIdList", Json::array()}});
}

bool IsTaskDue(Session& session) {
    const Json& next = session.Player()["barTaskInfo"]["produceNextTaskTime"];
    // A time of 0 means that no task has been scheduled yet.
    return next != 0 && next <= session.world.Now() + 1;  // the client's clock may be ahead
}

// Adds the tasks that are due by now, also those of the time when the player was away.
void AddDueTasks(Session& session) {
    Json& info = session.Player()["barTaskInfo"];
    // Each task moves the time on by one wait, not to the present. With a due time of 1000 and the
    // clock at 5000, tasks are added for 1000, 2800 and 4600, and the next is due at 6400. When
    // the board is full the time stays where it is, even in the past, and TakeOff moves it on.
    while (IsTaskDue(session) && info["taskList"].size() < MostTasks(session.world)) {
        AddTask(session, 1);
        AddTo(info["produceNextTaskTime"], nextTask);
    }
}

// Takes a task off the board. If the board was full, the wait for the next task counts from the moment when
// the first finished task ended, whichever of them is taken off first: a player who claims late loses no
// time.
void TakeOff(Session& session, Json::iterator task) {
    // The task's finishTime must not lie in the future, because the swap below may hand it to
    // another task, which has to remain claimable. The iterator is invalid afterwards.
    Json& info = session.Player()["barTaskInfo"];
    Json& board = info["taskList"];
    if (board.size() >= MostTasks(session.world)) {
        for (Json& other : board) {
            // After the loop the task has the earliest end on the board. If tasks ended at 1000
            // and 2000 and the later one is claimed first, the wait counts from 1000, and the
            // other task keeps 2000 for its own turn. Tasks that weren't started have 0 and are
            // left out.
            if (other["finishTime"] != 0 && other["finishTime"] < (*task)["finishTime"]) {
                std::swap(other["finishTime"], (*task)["finishTime"]);
            }
        }
        const auto next = (*task)["finishTime"].get<std::int64_t>() + nextTask;
        // The time is only moved later. Without this step a due time from before the board was
        // full would refill the place at once.
        info["produceNextTaskTime"] = std::max(info["produceNextTaskTime"].get<std::int64_t>(), next);
    }
    board.erase(task);
    AddDueTasks(session);
}

void Tell(Session& session, Reply& out) {
    out.Change(session.Player(), {{"barTaskInfo", session.Player()["barTaskInfo"]}});
}

// The iterator points into the board itself, so it holds only until a task is added or erased.
Json::iterator FindTask(Session& session, const Json& in) {
    Json& board = session.Player()["barTaskInfo"]["taskList"];
    const auto id = Number(in, "taskId", 1, 1 << 30);
    const auto task =
        std::find_if(board.begin(), board.end(), [&](const Json& t) { return t["taskId"] == id; });
    if (task == board.end()) throw Refusal{TaskGone};
    return task;
}

BarTaskEntity RowOf(const Session& session, const Json& task) {
    return Row<GameConfigBarTask>(session.world, [&](const auto& row) { return row.id() == task["taskId"]; });
}

void Buy(Session& session, const Json&, Reply& out) {
    constexpr int tavernTasks = 8;
    Json& player = session.Player();
    // Counts this purchase too, so the first one of the day looks up the limit and the price with
    // 1.
    const int bought = player["barTaskRefreshedCount"].get<int>() + 1;
    if (player["barTaskInfo"]["taskList"].size() >= MostTasks(session.world)) throw Refusal{BadRequest};
    if (bought > VipPrivilege(session, tavernTasks)) throw Refusal{DailyLimit};
    // Prices go by bands with both ends included: if one band is 1 to 2 and the next 3 to 5, the
    // third purchase pays the price of the second band.
    const auto price = Row<GameConfigBarTaskRefreshCost>(
        session.world, [&](const auto& row) { return row.mincount() <= bought && bought <= row.maxcount(); });
    out.Take(player, Price(price.costinfo()));
    AddTask(session, price.minstar());
    out.Change(player, {{"barTaskRefreshedCount", bought}});
    Tell(session, out);
}

// A client that asks too early has the wrong time, and is told the right one.
void Produce(Session& session, const Json&, Reply& out) {
    if (!IsTaskDue(session)) return out.Push(NetCall::ON_TIME_SYNC, {{"tc", session.world.Now()}});
    AddDueTasks(session);
    Tell(session, out);
}

// Tasks that have ended but weren't claimed count too: their heroes come back when the task leaves
// the board or is replaced.
bool IsAway(const Json& board, const Json& hero) {
    return std::any_of(board.begin(), board.end(), [&](const Json& task) {
        const Json& heroes = task["heroIdList"];
        return std::find(heroes.begin(), heroes.end(), hero) != heroes.end();
    });
}

// Refuses heroes unless there is one of each camp that the task asks for, and none of them is away.
void CheckHeroes(Session& session, const BarTaskEntity& row, const Json& heroes) {
    const Json& player = session.Player();
    // The equal sizes also keep the index into the camps valid in the loop, where the hero at each
    // position must have the camp at the same position.
    if (heroes.size() != std::size_t(row.camps_size())) throw Refusal{BadRequest};
    for (std::size_t i = 0; i < heroes.size(); ++i) {
        const Json& id = heroes[i];
        const auto hero = Row<GameConfigHero>(session.world, [&](const auto& all) { return all.id() == id; });
        const bool isTwice = std::count(heroes.begin(), heroes.end(), id) > 1;
        if (!FindHero(player, id) || isTwice || hero.camp() != row.camps(int(i)) ||
            IsAway(player["barTaskInfo"]["taskList"], id)) {
            throw Refusal{BadRequest};
        }
    }
}

void Start(Session& session, const Json& in, Reply& out) {
    Json& task = *FindTask(session, in);
    if (task["finishTime"] != 0) throw Refusal{BadRequest};
    const BarTaskEntity row = RowOf(session, task);
    CheckHeroes(session, row, in.at("heroIds"));
    task["heroIdList"] = in.at("heroIds");
    // The row's time is multiplied by 60 to fit the clock, so 30 becomes 1800. From now on a
    // finishTime other than 0 marks the task as started.
    task["finishTime"] = session.world.Now() + row.costtime() * 60;
    Tell(session, out);
}

void Complete(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto task = FindTask(session, in);
    if ((*task)["finishTime"] == 0 || session.world.Now() < (*task)["finishTime"]) throw Refusal{BadRequest};
    // The row has to be copied before TakeOff, which erases the task that names it.
    const BarTaskEntity row = RowOf(session, *task);
    TakeOff(session, task);
    std::vector<Item> brought = Price(row.rewardinfo());
    brought.push_back({LordExperience, row.rewardexp()});
    brought.push_back({PandoraFragments, row.boxdebriscount()});
    out.Give(player, brought, false);
    TeachLord(session, row.rewardexp(), out);
    Tell(session, out);
}

void GiveUp(Session& session, const Json& in, Reply& out) {
    const auto task = FindTask(session, in);
    // Only a task that wasn't started can be given up. It gets the present as its end, since
    // TakeOff counts the wait from there; with 0 an old due time would stand and bring a new task
    // at once.
    if ((*task)["finishTime"] != 0) throw Refusal{BadRequest};
    (*task)["finishTime"] = session.world.Now();
    TakeOff(session, task);
    Tell(session, out);
}

// Replaces a task by another one, unless its reward can be claimed.
void Replace(Session& session, const Json& in, Reply& out) {
    const auto task = FindTask(session, in);
    // A task that is still running may be replaced. Its list of heroes is replaced with it, which
    // frees them.
    if ((*task)["finishTime"] != 0 && (*task)["finishTime"] < session.world.Now()) throw Refusal{taskOver};
    out.Take(session.Player(), Price(session.world, "useMoneyRefreshBarTask"));
    const BarTaskEntity* row = DrawTask(session, 1);
    if (!row) throw Refusal{BadRequest};
    *task = {{"taskId", row->id()}, {"finishTime", 0}, {"heroIdList", Json::array()}};
    Tell(session, out);
}

}  // namespace

void FillTavern(Session& session) {
    constexpr std::size_t firstTasks = 3;
    Json& info = session.Player()["barTaskInfo"];
    // Without rows AddTask would refuse, and so would whatever request leads here.
    if (Rows<GameConfigBarTask>(session.world).root().empty()) return;
    // Both conditions hold only before the first filling. Later an empty board has a due time, so
    // the first tasks aren't given again.
    if (info["produceNextTaskTime"] == 0 && info["taskList"].empty()) {
        while (info["taskList"].size() < firstTasks) AddTask(session, 1);
        info["produceNextTaskTime"] = session.world.Now() + nextTask;
    }
    AddDueTasks(session);
}

const AtFirst atFirst{{"barTaskInfo", {{"produceNextTaskTime", 0}, {"taskList", Json::array()}}}};
// Buy compares this count with the daily limit.
const EachDay eachDay{{"barTaskRefreshedCount", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::REFRESH_BAR_TASK) = Buy;
    on(NetProtocol::PRODUCE_NEXT_TASK) = Produce;
    on(NetProtocol::START_BAR_TASK, "taskId heroIds:list", WndType::Pub) = Start;
    on(NetProtocol::COMPLETE_BAR_TASK, "taskId") = Complete;
    on(NetProtocol::GIVE_UP_BAR_TASK, "taskId") = GiveUp;
    on(NetProtocol::DEL_AND_REFRESH_BAR_TASK, "taskId") = Replace;
});

}  // namespace lordward::server
