/*
 * Runs three war tokens, whose rewards open as a counter of the player's progress rises. The
 * counter's value and the grade are worked out anew whenever they are needed; `warTokenInfo`
 * stores just what was bought and what was taken. A purchase goes through CheckOrder and Deliver,
 * which puts the order number into `boughtItems`, and HasLuxury looks for that number when a
 * luxury reward is claimed. Both kinds of claims end in Take, after their own conditions have been
 * checked.
 */
#include <algorithm>

#include "game_config_war_token.pb.h"
#include "game_config_war_token_grade.pb.h"
#include "game_config_war_token_welfare.pb.h"
#include "net/codes/shop.h"
#include "server/progress.h"
#include "server/requests/shop/payments.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// The code that refuses a second order of the same token.
constexpr int boughtBefore = 1303;
// The edition of rewards that need the bought token as well as the progress.
constexpr int luxury = 1;

// The kind of progress that a token counts, by its type.
constexpr int kinds[] = {0, 1, 2, 3};

const std::vector<PaidGood>& Goods() {
    static const std::vector<PaidGood> goods = [] {
        std::vector<PaidGood> made;
        for (int type = 1; type <= 3; ++type) {
            for (int grade = 1; grade <= 2; ++grade) {
                // Type 2 in grade 1 becomes 1201. OwnCount gets the type back by dividing by 100,
                // so a grade must stay below 100.
                const int order = 1000 + type * 100 + grade;
                made.push_back({order,
                                order,
                                {"Luxury token", "豪华战令"},
                                9.99,
                                600,
                                "war_token",
                                "war_token_" + std::to_string(order)});
            }
        }
        return made;
    }();
    return goods;
}

std::int64_t ValueOf(const Session& session, int type) {
    return ProgressOf(session.Player()["operateTaskInfo"], kinds[type]);
}

// The present grade of a token. A grade begins when the last reward of the grade before is reached. The
// table's rows stand in the order of their grades.
int GradeOf(const Session& session, int type) {
    // Stays 1 if the table has no row for this type.
    int last = 1;
    for (const auto& row : Rows<GameConfigWarToken>(session.world).root()) {
        if (row.type() != type) continue;
        last = row.grade();
        // The first target not reached yet decides the grade. With targets 10 and 20 in grade 1
        // and 30 in grade 2, a value of 19 gives grade 1 and a value of 20 gives grade 2. When all
        // targets are reached, the last row's grade stands.
        if (row.target() > ValueOf(session, type)) break;
    }
    return last;
}

int OwnCount(const Session& session, int type) {
    const Json& orders = session.Player()["warTokenInfo"]["boughtItems"];
    // Order 1201 / 100 is 12, which is 10 + type 2, so orders of both grades count for the type.
    return static_cast<int>(std::ranges::count_if(
        orders, [type](const Json& order) { return order.get<int>() / 100 == 10 + type; }));
}

// How many luxury tokens were bought. Made-up players buy some, too, more each day.
int BoughtCount(const Session& session, int type) {
    // On login day 5 with one token of his own, the player sees 33 + 20 + 1 = 54.
    return 33 + 4 * session.Player()["loginDays"].get<int>() + OwnCount(session, type);
}

Json Describe(const Session& session) {
    Json tokens = Json::array();
    for (int type = 1; type <= 3; ++type) {
        tokens.push_back({{"warTokenId", type},
                          {"currValue", ValueOf(session, type)},
                          {"boughtCount", BoughtCount(session, type)},
                          {"grade", GradeOf(session, type)}});
    }
    return tokens;
}

// The grade table links a token's type and grade to the order number that buys it. Without such a
// row the answer is no.
bool HasLuxury(const Session& session, int type, int grade) {
    const auto* row = FindRow<GameConfigWarTokenGrade>(
        session.world, [&](const auto& all) { return all.tokenid() == type && all.grade() == grade; });
    return row && Holds(session.Player()["warTokenInfo"]["boughtItems"], row->ordertype());
}

// Hands out a reward once: the id goes into the list named by `list`, and a second claim finds it
// there. The client is sent the new id alone, not the whole list. Callers must check all other
// conditions first.
void Take(Session& session, const char* list, std::int64_t id, const std::vector<Item>& rewards, Reply& out) {
    Json& taken = session.Player()["warTokenInfo"][list];
    if (Holds(taken, id)) throw Refusal{AlreadyReceived};
    taken.push_back(id);
    out.Give(session.Player(), rewards);
    out.Push(NetCall::ON_UPDATE_WAR_TOKEN_INFO, {{list, Json::array({id})}});
}

void TakeReward(Session& session, const Json& in, Reply& out) {
    const auto id = Number(in, "id", 1, 1 << 30);
    const auto row = Row<GameConfigWarToken>(session.world, [&](const auto& all) { return all.id() == id; });
    // The progress must reach the target, the reward's grade must have begun, and a luxury reward
    // needs the token of its own grade: one bought for grade 1 doesn't open those of grade 2.
    if (ValueOf(session, row.type()) < row.target() || row.grade() > GradeOf(session, row.type()) ||
        (row.edition() == luxury && !HasLuxury(session, row.type(), row.grade()))) {
        throw Refusal{BadRequest};
    }
    Take(session, "recvItems", id, Price(row.rewardinfo()), out);
}

void TakeWelfare(Session& session, const Json& in, Reply& out) {
    const auto id = Number(in, "id", 1, 1 << 30);
    const auto row =
        Row<GameConfigWarTokenWelfare>(session.world, [&](const auto& all) { return all.id() == id; });
    // The target is compared with the count that includes made-up buyers, but the player must own
    // at least one token of this type, of either grade.
    if (OwnCount(session, row.tokenid()) == 0 || BoughtCount(session, row.tokenid()) < row.target())
        throw Refusal{BadRequest};
    Take(session, "recvWelfareItems", id, Price(row.rewardinfo()), out);
}

void CheckOrder(Session& session, const PaidGood& good, const Json&) {
    if (Holds(session.Player()["warTokenInfo"]["boughtItems"], good.type)) throw Refusal{boughtBefore};
}

// The entry in `boughtItems` is the token itself, so the list of delivered items is empty. If the
// order number is there already, the player gets the good's worth in diamonds instead, and nothing
// is pushed.
std::vector<Item> Deliver(Session& owner, const PaidGood& good, const Json&, Reply& news) {
    Json& bought = owner.Player()["warTokenInfo"]["boughtItems"];
    if (Holds(bought, good.type)) return {{Diamonds, good.worth}};
    bought.push_back(good.type);
    news.Push(NetCall::ON_UPDATE_WAR_TOKEN_INFO, {{"boughtItems", Json::array({good.type})}});
    // The purchase raises `boughtCount` by one, so the client needs the description again.
    news.Push(NetCall::ON_WAR_TOKEN_INFO, Describe(owner));
    return {};
}

}  // namespace

// Sends all three tokens again if one of the changed counters is of a kind listed in `kinds`;
// other progress causes no message.
void TellWarTokens(const Session& session, const Json& changed, Reply& out) {
    const bool isMoved = std::ranges::any_of(changed, [](const Json& counter) {
        return std::ranges::count(kinds, counter["taskId"].get<int>()) > 0;
    });
    if (isMoved) out.Push(NetCall::ON_WAR_TOKEN_INFO, Describe(session));
}

const Sale warTokenSale = {&Goods, &CheckOrder, &Deliver};

// Take, HasLuxury and OwnCount read these lists, and Take and Deliver append to them.
const AtFirst atFirst{
    {"warTokenInfo",
     {{"recvItems", Json::array()}, {"boughtItems", Json::array()}, {"recvWelfareItems", Json::array()}}}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_LOAD_WAR_TOKEN_INFO) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::ON_WAR_TOKEN_INFO, Describe(session));
    };
    on(NetProtocol::ON_GET_WAR_TOKEN_REWARD, "id") = TakeReward;
    on(NetProtocol::ON_GET_WAR_TOKEN_WELFARE_REWARD, "id") = TakeWelfare;
});

}  // namespace lordward::server
