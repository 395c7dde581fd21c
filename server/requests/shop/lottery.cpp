/*
 * Runs a lottery of covered cells. The player chooses prizes, which are shuffled among empty
 * cells; he then pays to open cells one by one or all at once, and may begin a new round when none
 * is covered. The round is kept in the player's "lottery" record: what each cell holds, the
 * indexes opened so far and the prizes chosen. Handlers change this record and end with Show,
 * which sends it without giving away covered cells.
 */
#include <algorithm>
#include <cmath>
#include <map>
#include <utility>

#include "game_config_happy_lottery.pb.h"
#include "net/codes/shop.h"
#include "server/requests/shop/winners.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// An empty cell. It must differ from 0, which Shown sends for a covered cell, and from the ids of
// prizes.
constexpr int nothing = -1;

Item SingleCost(const Session& session) { return Price(session.world, "happyLotterySingleCost")[0]; }

// Read only when a round is set up. After that the length of "cells" counts, so a changed setting
// doesn't disturb a running round.
std::size_t Cells(const Session& session) {
    return Setting(session.world, "happyLotteryGridCount").at(0).get<std::size_t>();
}

const HappyLotteryEntity& PrizeOf(const Session& session, std::int64_t id) {
    const auto* row =
        FindRow<GameConfigHappyLottery>(session.world, [&](const auto& prize) { return prize.id() == id; });
    // The ids come from the client's choice, so an unknown one is refused like any other bad
    // request, as are prizes of a level above 3.
    if (!row || row->level() > 3) throw Refusal{BadRequest};
    return *row;
}

// The lottery as the client reads it, without the contents of covered cells.
Json Shown(const Json& lottery) {
    // With the cells 7, -1, 9 and only index 1 opened, the client gets 0, -1, 0.
    Json cells = Json::array();
    for (std::size_t i = 0; i < lottery["cells"].size(); ++i) {
        const bool isOpen = std::ranges::find(lottery["opened"], Json(i)) != lottery["opened"].end();
        cells.push_back(isOpen ? lottery["cells"][i] : Json(0));
    }
    return {{"lotteryInfo", cells}, {"pickUpInfo", lottery["opened"]}, {"chooseRewards", lottery["chosen"]}};
}

void Show(Session& session, Reply& out) {
    out.Push(NetCall::ON_UPDATE_LOTTERY_INFO, Shown(session.Player()["lottery"]));
}

// An empty "chosen" is what lets Choose accept a new choice.
void BeginRound(Json& player) {
    player["lottery"]["cells"] = Json::array();
    player["lottery"]["opened"] = Json::array();
    player["lottery"]["chosen"] = Json::array();
}

int AllowedOf(const Session& session, int level) {
    for (const Json& entry : Setting(session.world, "happyLotteryRewardCount")) {
        // Level 1 allows a single prize whatever the setting says, and so does a level that the
        // setting doesn't have.
        if (entry["level"] == level) return level == 1 ? 1 : entry["num"].get<int>();
    }
    return 1;
}

void Choose(Session& session, const Json& in, Reply& out) {
    Json& lottery = session.Player()["lottery"];
    // The choice is final until the round is over.
    if (!lottery["chosen"].empty()) throw Refusal{BadRequest};
    std::map<int, int> chosen;
    Json cells = Json::array();
    for (const Json& id : in.at("rewardList")) {
        const auto& prize = PrizeOf(session, id);
        // Each prize can be chosen once; the limits below count prizes by level and wouldn't
        // notice a repeated one.
        if (Holds(cells, prize.id())) throw Refusal{BadRequest};
        ++chosen[prize.level()];
        cells.push_back(prize.id());
    }
    for (const auto& [level, count] : chosen) {
        if (count > AllowedOf(session, level)) throw Refusal{BadRequest};
    }
    // With nothing chosen, the round would still look unbegun, and HasAllPrizes would be true at
    // the first card.
    if (cells.empty()) throw Refusal{BadRequest};
    // Stored before the empty cells are added, as HasAllPrizes compares its size with the number
    // of prizes found.
    lottery["chosen"] = cells;
    while (cells.size() < Cells(session)) cells.push_back(nothing);
    // Swaps each cell, from the last down, with one at or before its place, itself included. This
    // makes all orders equally likely; leaving out the cell itself would not. The list isn't empty
    // here, so the size less one can't wrap around.
    for (std::size_t i = cells.size() - 1; i > 0; --i) {
        const auto other = session.world.Draw(0, static_cast<std::int64_t>(i));
        std::swap(cells[i], cells[static_cast<std::size_t>(other)]);
    }
    lottery["cells"] = cells;
    Show(session, out);
}

// Only collects the reward in `won`: the caller gives everything together. The caller must also
// have made sure that the cell exists and is covered, or its prize would be won twice.
void OpenCell(Session& session, std::size_t index, std::vector<Item>& won) {
    Json& lottery = session.Player()["lottery"];
    lottery["opened"].push_back(index);
    const Json& id = lottery["cells"].at(index);
    if (id == nothing) return;
    const auto& reward = PrizeOf(session, id).rewardinfo(0);
    won.push_back({reward.type(), reward.num()});
    // Only prizes get this far, so empty cells don't appear among the winners.
    AddWinner(session, Game::Lottery, {{"rewardId", id}, {"time", session.world.Now()}});
}

bool IsOpen(const Json& lottery, std::size_t index) {
    return std::ranges::find(lottery["opened"], Json(index)) != lottery["opened"].end();
}

void OpenRest(Session& session, std::vector<Item>& won) {
    for (std::size_t i = 0; i < session.Player()["lottery"]["cells"].size(); ++i) {
        if (!IsOpen(session.Player()["lottery"], i)) OpenCell(session, i, won);
    }
}

bool HasAllPrizes(const Json& lottery) {
    // Counts the opened cells that weren't empty. With 3 prizes chosen and 5 cells opened, it is
    // true if 2 of the 5 were empty.
    const auto found = std::ranges::count_if(lottery["opened"], [&](const Json& index) {
        return lottery["cells"][index.get<std::size_t>()] != nothing;
    });
    return std::cmp_equal(found, lottery["chosen"].size());
}

void OpenOne(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    // The limit of 100 is only a rough one; the next check compares with the real number of cells.
    // Before a choice there are no cells, so every index is refused.
    const auto index = static_cast<std::size_t>(Number(in, "index", 0, 100));
    if (index >= player["lottery"]["cells"].size() || IsOpen(player["lottery"], index)) {
        throw Refusal{BadRequest};
    }
    // One cell is paid for, however many OpenRest opens afterwards.
    out.Take(player, {SingleCost(session)});
    std::vector<Item> won;
    OpenCell(session, index, won);
    // Once all prizes are found, the other cards are opened for free: they are certainly empty.
    if (HasAllPrizes(player["lottery"])) OpenRest(session, won);
    if (!won.empty()) out.Give(player, won);
    Show(session, out);
}

void OpenAll(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    const std::size_t cells = player["lottery"]["cells"].size(), opened = player["lottery"]["opened"].size();
    // Also true before a choice, when both are 0.
    if (cells == opened) throw Refusal{BadRequest};
    // The special rate is only for a round in which no cell was opened yet.
    const float rate = opened == 0 ? Setting(session.world, "happyLotteryAllCostRate").get<float>() : 1.0f;
    Item cost = SingleCost(session);
    const float price = static_cast<float>(cost.num * static_cast<std::int64_t>(cells - opened)) * rate;
    // Rounded up. At 10 a cell, 9 covered cells and a rate of 0.75 make 67.5, so 68 is taken; with
    // 4 of the 9 already open, the other 5 cost the full 50.
    cost.num = static_cast<std::int64_t>(std::ceil(price));
    out.Take(player, {cost});
    std::vector<Item> won;
    OpenRest(session, won);
    if (!won.empty()) out.Give(player, won);
    Show(session, out);
}

void NextRound(Session& session, const Json&, Reply& out) {
    const Json& lottery = session.Player()["lottery"];
    // While cells are still covered, the round goes on and the client just gets its present state
    // again.
    if (lottery["opened"].size() == lottery["cells"].size()) BeginRound(session.Player());
    Show(session, out);
}

}  // namespace

// The same state as after BeginRound, so a new player can choose at once.
const AtFirst atFirst{
    {"lottery", {{"cells", Json::array()}, {"opened", Json::array()}, {"chosen", Json::array()}}}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_LOAD_LOTTERY_INFO) = [](Session& session, const Json&, Reply& out) {
        Show(session, out);
    };
    // Choose reads this list with at(), and OpenOne reads its index through Number.
    on(NetProtocol::ON_CHOOSE_LOTTERY_REWARD, "rewardList:list") = Choose;
    on(NetProtocol::ON_OPEN_CARD_LOTTERY_REWARD, "index") = OpenOne;
    on(NetProtocol::ON_FAST_OPEN_CARD_LOTTERY_REWARD) = OpenAll;
    on(NetProtocol::ON_UPDATE_LOTTERY_INFO) = NextRound;
    on(NetProtocol::ON_LOAD_LOTTERY_LOG) = [](Session& session, const Json&, Reply& out) {
        // Asks for the winners of the world, not for those of this player.
        out.Push(NetCall::ON_UPDATE_LOTTERY_LOG, WinnersOf(session.world, Game::Lottery));
    };
});

}  // namespace lordward::server
