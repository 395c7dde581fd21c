/*
 * Handles what a player does with his own profile: his name and picture, rewards for his account,
 * gift codes and the red points he has seen. The handlers check first, throwing a Refusal with a
 * status code, and change the player afterwards. Lists in the player's data record which rewards
 * and codes he has used, and are searched before a new one is granted.
 */
#include "net/codes/player.h"

#include <algorithm>
#include <map>
#include <string>

#include "game_config_icon.pb.h"
#include "net/codes/activities.h"
#include "server/head_frames.h"
#include "server/profile.h"
#include "server/table_rows.h"

namespace lordward::server {
namespace {

// The refusal when the new name is the one the player already has.
constexpr int ownName = 1068;
constexpr int renamePrice = 100;  // the setting "changePlayerNameMoneyCost"

// What FindPeople returns is compared once more with IsSameName, so a hit under another name does
// not block this one. The other players are gone through one by one, and only if no such person
// has the name.
bool IsTaken(const Session& session, const std::string& name) {
    return std::ranges::any_of(FindPeople(name),
                               [&](const Person* person) { return IsSameName(person->name, name); }) ||
           std::ranges::any_of(OtherPlayers(session), [&](const std::string& gpId) {
               return IsSameName(OtherPlayer(session, gpId).Player()["name"], name);
           });
}

void Rename(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const std::string name = Text(in, "name", 64);
    if (name.empty()) throw Refusal{BadRequest};
    if (player["name"] == name) throw Refusal{ownName};
    if (IsTaken(session, name)) throw Refusal{NameOfAnother};
    // A card is used up first; diamonds are charged only when there is none.
    if (ItemCount(player, RenameCard) > 0) {
        out.Take(player, {{RenameCard, 1}});
    } else {
        out.Take(player, {{Diamonds, renamePrice}});
    }
    out.Change(player, {{"name", name}});
}

// Changes the player's picture: to that of a lord, or of a hero that he has.
void ChangeHead(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto icon = Number(in, "icon", 0, 1 << 30), frame = Number(in, "iconFrame", 0, 1 << 30);
    const auto head = Row<GameConfigIcon>(session.world, [&](const auto& row) { return row.icon() == icon; });
    // An unlockvalue of 0 is open to everybody; another value is the id of the hero needed.
    const bool isHis = head.unlockvalue() == 0 || FindHero(player, head.unlockvalue());
    if (!isHis || !MayWear(session, frame)) throw Refusal{BadRequest};
    out.Change(player, {{"icon", icon}, {"iconFrame", frame}});
}

// Whether the player's account has a login of a social network.
bool HasBoundAccount(const Session& session) {
    constexpr int firstNetwork = 102, lastNetwork = 104;
    const auto account = session.world.accounts.find(session.Player()["loginId"]);
    if (account == session.world.accounts.end()) return false;
    return std::ranges::any_of(account->second["loginAccounts"], [](const Json& login) {
        return login["accountType"] >= firstNetwork && login["accountType"] <= lastNetwork;
    });
}

void PayAccountReward(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    constexpr int forBinding = 103;
    const auto type = Number(in, "type", 0, 1 << 30);
    const Json rewards = Setting(session.world, "accountReward_" + std::to_string(type));
    // A type whose setting is empty has no reward, and only type 103 asks for a bound account.
    if (rewards.empty() || (type == forBinding && !HasBoundAccount(session))) throw Refusal{BadRequest};
    Json paid = player["accountRewardInfo"];
    for (const Json& reward : paid) {
        if (reward["type"] == type) throw Refusal{AlreadyReceived};
    }
    // This entry is what the loop above finds the next time, so the reward is paid once.
    paid.push_back({{"type", type}, {"value", 1}});
    out.Change(player, {{"accountRewardInfo", paid}});
    out.Give(player, ItemsIn(rewards));
}

// Each code works once for each player. The first one is in the welcome letter, the second one among the
// notices.
void RedeemGiftCode(Session& session, const Json& in, Reply& out) {
    constexpr int noSuchCode = 5263;
    static const std::map<std::string, std::vector<Item>> gifts = {
        {"OPENGATES", {{Diamonds, 100}}}, {"OLDWELL", {{Stamina, 60}, {Coins, 10000}}}};
    const auto gift = gifts.find(Text(in, "code"));
    if (gift == gifts.end()) throw Refusal{noSuchCode};
    Json& player = session.Player();
    // A reference into the player's data, so push_back records the code at once. Without a list
    // yet this is null, which is searched as empty and becomes an array with the first code.
    Json& used = player["usedGiftCodes"];
    if (std::find(used.begin(), used.end(), gift->first) != used.end()) throw Refusal{AlreadyReceived};
    used.push_back(gift->first);
    out.Give(player, gift->second);
}

void MarkRedPointSeen(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto type = Number(in, "pointType", 0, 1 << 30);
    Json seen = player["redPointInfo"];
    // A type that is already listed is not added again, so repeated requests do not lengthen the
    // list.
    if (!FindBy(seen, "pointType", type)) seen.push_back({{"pointType", type}, {"status", true}});
    out.Change(player, {{"redPointInfo", seen}});
}

}  // namespace

const AtFirst atFirst{
    {"icon", 1}, {"iconFrame", 80000}, {"redPointInfo", Json::array()}, {"accountRewardInfo", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::CHANGE_USER_NAME, "name:text") = Rename;
    on(NetProtocol::CHANGE_USER_HEAD, "icon iconFrame") = ChangeHead;
    on(NetProtocol::BING_ACCOUNT_GET_REWARD, "type") = PayAccountReward;
    on(NetProtocol::GET_GIFT, "code:text") = RedeemGiftCode;
    on(NetProtocol::REDPOIONT_RECORD, "pointType") = MarkRedPointSeen;
});

}  // namespace lordward::server
