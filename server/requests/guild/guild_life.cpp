// The daily life of a guild's members: signing in, boxes, gifts, and the log of all this.
#include <algorithm>
#include <utility>

#include "game_config_society_gift.pb.h"
#include "game_config_society_sign_in.pb.h"
#include "game_config_task_score_box.pb.h"
#include "net/codes/guild.h"
#include "server/profile.h"
#include "server/requests/activities/activities.h"
#include "server/requests/guild/guild.h"
#include "server/requests/guild/guild_features.h"
#include "server/table_rows.h"
#include "server/week.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// Answers the members' requests for sign-ins, boxes, gifts and the log, and acts for the made-up
// members in between. The handlers in the table at the end change the guild's shared Json in place
// through GuildOf, then fill the reply and tell the other members. LiveInGuild turns the time
// since livedUntil into random moments in which made-up members sign in, bring gifts, or come and
// go. EndDay closes a guild's day: it pays the boxes still due before it zeroes the scores they
// depend on, so that order has to stay.
constexpr int signInCoins = 1;  // the number of the technology's bonus
constexpr int signInRecords = 51217;

// Signing in

// Signs a member in: the guild grows by his way of signing in.
void SignIn(Session& session, Json& member, const SocietySignInEntity& way, Reply& out) {
    Json& guild = GuildOf(session);
    // Counts a member once a day, at his first sign-in. This has to come before the next line,
    // which makes the status nonzero; EndDay sets it back to 0.
    if (member["donationStatus"] == 0) AddTo(guild["signInCount"], 1);
    // Keeps the highest way of the day: after way 3, signing in by way 1 leaves 3.
    member["donationStatus"] = std::max(member["donationStatus"].get<int>(), way.status());
    // Ways count from 1 and the array from 0, so way 3 adds to signIns[2]. These totals stay when
    // the day ends.
    member["signIns"][std::size_t(way.status() - 1)] =
        member["signIns"][std::size_t(way.status() - 1)].get<int>() + 1;
    // The contribution grows by the plain number of each reward, whatever its type and without the
    // technology's bonus that Donate adds for the player.
    for (const Item& item : Price(way.rewardinfo())) {
        AddTo(member["contribution"], item.num);
    }
    // RaiseActivity books the activity points on the guild and hands back the other items, which
    // then go to the guild as goods.
    const std::vector<Item> rewards = RaiseActivity(session, Price(way.societyrewardinfo()), out);
    WriteGuildLog(guild, SignedIn, session.world.Now(),
                  {{"gpId", member["gpId"]}, {"name", member["name"]}, {"status", way.status()}});
    GiveToGuild(session, rewards, out);
    TellGuild(session, NetCall::ON_SOCIETY_INFO_CHANGE, {{"signInCount", guild["signInCount"]}}, out);
    TellOthers(session, guild, NetCall::ON_ADD_SOCIETY_MENBER, member);
}

void Donate(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    const auto status = Number(in, "status", 1, 3);
    const auto way =
        Row<GameConfigSocietySignIn>(session.world, [&](const auto& row) { return row.status() == status; });
    const int count = player["societyDonationCount"].get<int>() + 1;
    // The count already includes this sign-in: with a maximum of 3, the third passes and the
    // fourth is refused.
    if (count > NumberSetting(session.world, "societyDonationMaxCount")) throw Refusal{DailyLimit};
    // The price comes off before the count and the guild change, so an exception up to here leaves
    // both as they were.
    out.Take(player, Price(way.costinfo()));
    out.Change(player, {{"societyDonationCount", count}});
    SignIn(session, MemberOf(session), way, out);
    std::vector<Item> rewards = Price(way.rewardinfo());
    for (Item& reward : rewards) reward.num += GuildBonus(session, signInCoins, reward.num);
    out.Give(player, rewards);
}

void SendSignIns(Session& session, const Json&, Reply& out) {
    Json records = Json::array();
    for (const Json& member : GuildOf(session)["members"]) {
        Json ways = Json::array();
        int total = 0;
        // Index 0 is way 1. For signIns of 2, 0 and 1 the client gets the ways 1 to 3 with these
        // counts, and a total of 3.
        for (std::size_t i = 0; i < member["signIns"].size(); ++i) {
            ways.push_back({{"status", i + 1}, {"count", member["signIns"][i]}});
            total += member["signIns"][i].get<int>();
        }
        records.push_back({{"name", member["name"]},
                           {"signInStatus", member["donationStatus"]},
                           {"totalCount", total},
                           {"signInInfo", ways}});
    }
    out.Push(signInRecords, records);
}

// Opens one of the boxes for the guild's activity of the day.
void OpenBox(Session& session, const Json& in, Reply& out) {
    constexpr int guildBox = 3;
    Json& player = session.Player();
    const auto id = Number(in, "boxId", 1, 1 << 30);
    const auto box = Row<GameConfigTaskScoreBox>(
        session.world, [&](const auto& row) { return row.id() == id && row.type() == guildBox; });
    // The score belongs to the whole guild, so a member can open a box that others have earned.
    // Which boxes are taken is kept for each player.
    if (GuildOf(session)["societyActiveValue"] < box.targetscore()) throw Refusal{BadRequest};
    Json taken = player["dailyTaskBoxIds"];
    if (Holds(taken, id)) throw Refusal{BoxTaken};
    // PayBoxes reads the same list at the end of the day and skips the boxes in it, so an opened
    // box must be entered here or it would be paid twice.
    taken.push_back(id);
    out.Change(player, {{"dailyTaskBoxIds", taken}});
    out.Give(player, Price(box.rewardinfo()));
}

// Gifts

// The guild's gifts that haven't expired. A gift's "takers" are the members who have opened it, each with
// whether the big gift has removed it from his list.
Json& Gifts(const Session& session) {
    Json& gifts = GuildOf(session)["gifts"];
    const std::int64_t now = session.world.Now();
    // Every call may erase elements, so a reference to a gift must not be used after the next call
    // of Gifts. A gift whose endTime equals the present time has already expired.
    gifts.erase(
        std::remove_if(gifts.begin(), gifts.end(), [&](const Json& gift) { return gift["endTime"] <= now; }),
        gifts.end());
    return gifts;
}

// A member has one of three states in "takers": no entry if he hasn't opened the gift, false if he
// has, and true once the big gift has cleared it away. No entry counts as not gone.
bool IsGone(const Session& session, const Json& gift) { return gift["takers"].value(session.gpId, false); }

// The member's score for the big gift, from the gifts that he has opened.
int Score(const Session& session) { return GuildOf(session)["giftScores"].value(session.gpId, 0); }

// Makes one player's view of a gift. The gift comes by value, so erasing the two lists here leaves
// the guild's own entry whole.
Json Told(const Session& session, Json gift) {
    gift["received"] = gift["takers"].contains(session.gpId);
    gift["receivedCount"] = gift["receivers"].size();
    gift.erase("takers");
    gift.erase("receivers");
    return gift;
}

void SendGifts(Session& session, const Json&, Reply& out) {
    Json told = Json::array();
    for (const Json& gift : Gifts(session)) {
        if (!IsGone(session, gift)) told.push_back(Told(session, gift));
    }
    out.Push(NetCall::ON_SOCIETY_GIFE_LOAD, {{"giftList", told}, {"score", Score(session)}});
}

// Refuses an id that is unknown, expired, or gone from this player's list. The reference points
// into the guild's array and lasts until that array changes.
Json& GiftOf(const Session& session, const std::string& id) {
    for (Json& gift : Gifts(session)) {
        if (gift["id"] == id && !IsGone(session, gift)) return gift;
    }
    throw Refusal{BadRequest};
}

// Shows a gift to the other players, each with whether he has opened it.
void TellOthersOf(const Session& session, const Json& gift) {
    for (const Session& player : OthersIn(session, GuildOf(session))) {
        if (!IsGone(player, gift))
            Tell(session.world, player.gpId, NetCall::ON_SOCIETY_GIFE_ADD, Told(player, gift));
    }
}

void TakeGift(Session& session, const Json& in, Reply& out) {
    Json& gift = GiftOf(session, Text(in, "id"));
    if (gift["takers"].contains(session.gpId)) throw Refusal{AlreadyReceived};
    const auto row = Row<GameConfigSocietyGift>(session.world,
                                                [&](const auto& all) { return all.type() == gift["type"]; });
    // From here on the gift counts as opened by this player, which blocks a second opening and
    // lets TakeBigGift clear it. It stays in his list for now, shown as received.
    gift["takers"][session.gpId] = false;
    gift["receivers"].push_back(
        {{"gpName", session.Player()["name"]}, {"receivedTime", session.world.Now()}});
    TellOthersOf(session, gift);
    // The right side is evaluated first, so Score reads the old entry before the index on the left
    // can create an empty one.
    GuildOf(session)["giftScores"][session.gpId] = Score(session) + row.score();
    out.Give(session.Player(), Drops(session.world, row.dropid()));
    // Sends the list anew with the raised score. This calls Gifts again, so the reference to the
    // gift must not be used afterwards.
    SendGifts(session, {}, out);
}

// Opens the big gift, which the score of all other gifts fills. The gifts that the player has opened then
// leave his list.
void TakeBigGift(Session& session, const Json&, Reply& out) {
    // The score is what remains after paying: 130 points at a price of 100 leave 30 for the next
    // big gift, while 90 would give -10 and are refused.
    const int price = NumberSetting(session.world, "societySuperGiftScore"), score = Score(session) - price;
    if (score < 0) throw Refusal{BadRequest};
    GuildOf(session)["giftScores"][session.gpId] = score;
    Json opened = Json::array();
    for (Json& gift : Gifts(session)) {
        if (IsGone(session, gift) || !gift["takers"].contains(session.gpId)) continue;
        // Marks the gift instead of erasing it, because other members may still open it and it
        // still counts towards the guild's limit of gifts.
        gift["takers"][session.gpId] = true;
        opened.push_back(gift["id"]);
    }
    const int id = NumberSetting(session.world, "ocietySuperGfitId");
    const auto row =
        Row<GameConfigSocietyGift>(session.world, [id](const auto& all) { return all.giftid() == id; });
    out.Give(session.Player(), Drops(session.world, row.dropid()));
    out.Push(NetCall::ON_SOCIETY_GIFE_OPEN, {{"giftList", opened}, {"score", score}});
}

// The receivers carry names and times for display, including a made-up bringer who has no entry in
// "takers". A gift gone from the player's own list is refused.
void SendReceivers(Session& session, const Json& in, Reply& out) {
    out.Push(NetCall::ON_SOCIETY_TECHNOLOGY_GIFT_LOG,
             {{"receivedGamers", GiftOf(session, Text(in, "id"))["receivers"]}});
}

// Made-up members

Json* SomeMember(Session& session) {
    // Draws among all members. If it hits a real player the result is null, and LiveAMoment lets
    // that moment pass.
    Json& member = session.world.OneOf(GuildOf(session)["members"]);
    return IsMadeUp(member["gpId"]) ? &member : nullptr;
}

void SomebodySignsIn(Session& session, Json& member, Reply& out) {
    // Made-up members use the first two ways; the third is left to real players.
    const auto status = session.world.Draw(1, 2);
    const auto* way = FindRow<GameConfigSocietySignIn>(
        session.world, [&](const auto& row) { return row.status() == status; });
    // Nothing happens if the table has no such way or the member has already signed in today. This
    // makes repeated calls harmless to the counts.
    if (way && member["donationStatus"] == 0) SignIn(session, member, *way, out);
}

// Signs in the made-up members that would have signed in since midnight, in proportion to the time of day.
void SignInSinceMidnight(Session& session, Reply& out) {
    Json& members = GuildOf(session)["members"];
    // What has passed is a full day less the time left until midnight. On a day of 25 hours this
    // is negative during the first hour, and the clamp below must catch that before the conversion
    // to an unsigned type.
    const std::int64_t passed = day - (session.world.NextDay() - session.world.Now());
    // Multiplies before dividing, since the quotient alone would round down to 0. At noon, 15 of
    // 30 members are due.
    const auto due =
        static_cast<std::size_t>(std::clamp(passed, std::int64_t{0}, day)) * members.size() / day;
    // Goes through the first members in the list's order. Real players among them are skipped and
    // not replaced, so fewer than the due number may sign in.
    for (std::size_t i = 0; i < due; ++i) {
        if (IsMadeUp(members[i]["gpId"])) SomebodySignsIn(session, members[i], out);
    }
}

// Brings a random gift, but never the big one.
void BringGift(Session& session, const Json& member, Reply& out) {
    World& world = session.world;
    std::vector<SocietyGiftEntity> rows;
    for (const auto& row : Rows<GameConfigSocietyGift>(world).root()) {
        if (row.giftid() != NumberSetting(world, "ocietySuperGfitId")) rows.push_back(row);
    }
    if (rows.empty()) return;
    const SocietyGiftEntity& row = world.OneOf(rows);
    Json& guild = GuildOf(session);
    // The counter goes on rising when gifts expire, so ids don't repeat: after 7 gifts the next is
    // "gift8", however many are still there.
    const int number = guild["giftCount"].get<int>() + 1;
    guild["giftCount"] = number;
    Json gift = {{"id", "gift" + std::to_string(number)},
                 {"giftId", row.giftid()},
                 {"gpId", member["gpId"]},
                 {"name", member["name"]},
                 {"vipLevel", member["vipLevel"]},
                 {"type", row.type()},
                 {"endTime", world.Now() + NumberSetting(world, "societyGiftValidTime") * 3600},
                 {"takers", Json::object()},
                 {"receivers", Json::array()}};
    // A made-up member has opened his own gift.
    if (IsMadeUp(member["gpId"]))
        gift["receivers"].push_back({{"gpName", member["name"]}, {"receivedTime", world.Now()}});
    // "takers" is still empty here, even for a made-up bringer. SomebodyBringsAGift relies on this
    // to count the gifts that wait for real players.
    guild["gifts"].push_back(gift);
    TellGuild(session, NetCall::ON_SOCIETY_GIFE_ADD, Told(session, gift), out);
}

void SomebodyBringsAGift(Session& session, const Json& member, Reply& out) {
    constexpr std::ptrdiff_t mostAtOnce = 6;
    const Json& gifts = Gifts(session);
    // Counts gifts that no real player has opened yet. With 5 waiting another may come, with 6 the
    // made-up members stop until one is opened or expires.
    const auto waiting =
        std::ranges::count_if(gifts, [](const Json& gift) { return gift["takers"].empty(); });
    // The limit of gifts a day also counts those that big gifts have removed.
    const bool isFull = std::ssize(gifts) >= NumberSetting(session.world, "societyGiftMaxCount");
    if (waiting < mostAtOnce && !isFull) BringGift(session, member, out);
}

void SomebodyComesOrGoes(Session& session, Json& member, Reply& out) {
    // Switches the member between online and offline, and stamps the time of the change.
    member["isOnline"] = member["isOnline"] == 1 ? 0 : 1;
    member["updatedAt"] = session.world.Now();
    TellGuild(session, NetCall::ON_ADD_SOCIETY_MENBER, member, out);
}

// Lets a made-up player join, if the guild's settings admit him: at once, or as an applicant. If no real
// player is an officer, made-up officers accept him at once. Returns whether there was such a player.
bool SomebodyWantsToJoin(Session& session, Reply& out) {
    enum { Open, OnRequest };
    constexpr std::size_t mostAtOnce = 5;
    Json& guild = GuildOf(session);
    const Json refused = guild["refused"];
    const bool isOpen = guild["joinStatus"] == Open || !HasOfficer(session.world, guild);
    // The limit of 5 applicants matters only where joining takes a request; an open guild just
    // needs a free place for a member.
    const bool hasRoom = guild["members"].size() < MostMembers(session.world, guild) &&
                         (isOpen || guild["applyInfo"].size() < mostAtOnce);
    // A joinStatus above OnRequest admits nobody, even when the guild has no active officer.
    if (!hasRoom || guild["joinStatus"] > OnRequest) return false;
    const auto wasSentAway = [&](const Person* person) {  // as long as the log shows it
        return std::any_of(guild["log"].begin(), guild["log"].end(), [&](const Json& line) {
            return line["type"] == Expelled && line["logInfo"]["targetGpId"] == person->gpId;
        });
    };
    // Takes the first person who fits and returns, so one call brings at most one.
    // ReceiveNewcomers works out its next waiting time after each.
    for (const Person* person : Homeless()) {
        if (HasGuild(session, *person) || FindBy(guild["applyInfo"], "gpId", person->gpId) ||
            FindBy(refused, "gpId", person->gpId) || wasSentAway(person))
            continue;
        if (guild["levelLimit"] > person->level || guild["swordLimit"] > person->battleSword) continue;
        if (isOpen) {
            AddMember(session, guild, *person, out);
            return true;
        }
        Json applicant = Describe(*person);
        applicant["updateAt"] = session.world.Now();
        guild["applyInfo"].push_back(applicant);
        TellGuild(session, NetCall::ON_ADD_SOCIETY_APPLY, applicant, out);
        return true;
    }
    return false;
}

// Lets made-up players join from time to time. The more have come, the longer it takes until the next one
// does.
void ReceiveNewcomers(Session& session, Reply& out) {
    constexpr std::int64_t first = 300;
    Json& guild = GuildOf(session);
    const std::int64_t now = session.world.Now();
    // A guild without this entry starts waiting now, so nobody joins at the first call.
    std::int64_t last = guild.value("newcomerAt", now);
    while (true) {
        const auto known = static_cast<std::int64_t>(guild["members"].size() + guild["applyInfo"].size() +
                                                     guild["refused"].size());
        // Each person known to the guild adds 300 seconds. Say 12 are known, the last came at 0
        // and now is 10000: one joins at 3600, the next at 3600 + 3900 = 7500, and the one after
        // would be due at 11700, so the loop ends.
        const std::int64_t next = last + first * known;
        if (next > now) break;
        // If nobody fits, the wait begins anew from now. That also ends the loop, as a guild with
        // a member has a wait above zero.
        last = SomebodyWantsToJoin(session, out) ? next : now;
    }
    // Saves the time of the last arrival, not the present, so the time already waited counts at
    // the next call.
    guild["newcomerAt"] = last;
}

void LiveAMoment(Session& session, Reply& out) {
    Json* member = SomeMember(session);
    if (!member) return;
    switch (session.world.Draw(0, 2)) {
        case 0:
            return SomebodyBringsAGift(session, *member, out);
        case 1:
            return SomebodyComesOrGoes(session, *member, out);
        default:
            return SomebodySignsIn(session, *member, out);
    }
}

}  // namespace

bool HasOfficer(World& world, const Json& guild) {
    return std::ranges::any_of(PlayersIn(world, guild), [&](const Session& player) {
        // An officer who hasn't been heard for seven days counts as absent. SomebodyWantsToJoin
        // then lets newcomers in without asking him.
        return player.Player()["societyDuty"] != Member &&
               NumberOf(player.Player(), "lastHeard") > world.Now() - 7 * day;
    });
}

void BringGift(Session& session, Reply& out) { BringGift(session, MemberOf(session), out); }

std::vector<Item> RaiseActivity(Session& session, const std::vector<Item>& items, Reply& out) {
    std::vector<Item> others;
    for (const Item& item : items) {
        if (item.type != GuildActivity) {
            others.push_back(item);
            continue;
        }
        // Holds a reference, so the message after AddTo carries the new total. Activity points are
        // a number of the guild and don't appear in the returned items.
        Json& value = GuildOf(session)["societyActiveValue"];
        AddTo(value, item.num);
        TellGuild(session, NetCall::ON_SOCIETY_INFO_CHANGE, {{"societyActiveValue", value}}, out);
    }
    return others;
}

// Whether the player's present day is the guild's. When summer time ends, midnight moves by an hour.
static bool IsOfDay(const Session& player, const Json& guild) {
    // Midnights of two different days lie much further apart than an hour, so the tolerance can't
    // mix them up.
    return std::abs(NumberOf(player.Player(), "nextResetTime") - NumberOf(guild, "dayEnds")) <= hour;
}

void PayBoxes(Session& session) {
    constexpr int ofActivity = 3, ofBoss = 5;
    // Otherwise the player's list of taken boxes and the guild's score would belong to different
    // days, and boxes could be paid wrongly.
    if (!IsOfDay(session, GuildOf(session))) return;
    Json& player = session.Player();
    std::vector<Item> left;
    for (const auto& box : Rows<GameConfigTaskScoreBox>(session.world).root()) {
        if (box.type() != ofActivity && box.type() != ofBoss) continue;
        const bool isOfBoss = box.type() == ofBoss;
        // Activity boxes are measured by the guild's score, boss boxes by the player's own count
        // of battles, and each kind has its own list of taken boxes.
        const Json& score =
            isOfBoss ? player.at("societyBossBattleCount") : GuildOf(session)["societyActiveValue"];
        Json& taken = player.at(isOfBoss ? "societyBossDailyBoxes" : "dailyTaskBoxIds");
        if (Holds(taken, box.id()) || score < box.targetscore()) continue;
        taken.push_back(box.id());  // the player's own day may end later than the guild's
        AddItems(left, Price(box.rewardinfo()));
    }
    WriteLeft(session, WndType::Guild, left);
}

void LiveInGuild(Session& session, Reply& out) {
    constexpr std::int64_t pause = 45, mostMoments = 20;
    if (!IsInGuild(session)) return;
    SettleLots(session, out);
    ReceiveNewcomers(session, out);
    Json& livedUntil = GuildOf(session)["livedUntil"];
    const std::int64_t now = session.world.Now();
    // After 100 seconds there are 2 moments; after an hour 80 would be due, and the limit makes it
    // 20.
    const std::int64_t moments = std::min((now - livedUntil.get<std::int64_t>()) / pause, mostMoments);
    // Leaves livedUntil alone, so that short gaps between requests add up to a moment.
    if (moments < 1) return;
    livedUntil = now;
    // The limit is reached after 15 minutes or more without a request. The moments alone would
    // then show too few sign-ins for the time of day.
    if (moments == mostMoments) SignInSinceMidnight(session, out);
    for (std::int64_t i = 0; i < moments; ++i) LiveAMoment(session, out);
}

static void EndDay(World& world, Json& guild) {
    if (!IsDayOver(world, NumberOf(guild, "dayEnds"))) return;
    std::vector<Session> players;
    for (Session& player : PlayersIn(world, guild)) {
        if (!IsOfDay(player, guild)) continue;
        // Has to run before the update below, which zeroes the activity that the boxes are
        // measured by.
        PayBoxes(player);
        players.push_back(player);
    }
    PayWar(players);
    // Moving dayEnds on makes further calls on the same day return at once.
    guild.update({{"dayEnds", world.NextDay()},
                  {"societyActiveValue", 0},
                  {"signInCount", 0},
                  {"refused", Json::array()}});  // refused players may ask again
    for (Json& member : guild["members"]) member["donationStatus"] = 0;
}

void EndDay(const Session& session) {
    World& world = session.world;
    // Ends the day for all guilds that share this player's data, not just his own, and before the
    // war's entry is cleared below.
    for (auto& [id, guild] : SharedGuilds(session)) EndDay(world, guild);
    Json& war = world.wars[session.Player()["areaId"].dump()];
    if (war.is_null() || !IsDayOver(world, NumberOf(war, "ends"))) return;
    war = nullptr;
}

Json EndGuildDay(Session& session) {
    if (!IsInGuild(session)) return Json::object();
    EndDay(session);
    Json changes;
    // Read after EndDay, so the caller gets these values as the end of the day has left them.
    for (const char* key : {"societyBattleRankReward", "joinSocietyBattleReward", "currentSocietyPointId"}) {
        changes[key] = session.Player()[key];
    }
    return changes;
}

const EachDay eachDay{{"societyDonationCount", 0}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_SOCIETY_SIGN_IN, "status") = Donate;
    on(NetProtocol::ON_SOCIETY_SIGN_IN_STATISTICS) = SendSignIns;
    on(NetProtocol::SOCIETY_BOX_REWARD, "boxId") = OpenBox;
    on(NetProtocol::ON_SOCIETY_GIFE_LOAD) = SendGifts;
    on(NetProtocol::ON_SOCIETY_GIFE_OPEN, "id:text") = TakeGift;
    on(NetProtocol::ON_SOCIETY_GIFE_ONE_OPEN) = TakeBigGift;
    on(NetProtocol::ON_SOCIETY_GIFE_LOG, "id:text") = SendReceivers;
    on(NetProtocol::ON_SOCIETY_LOG, "lastLoadTime") = [](Session& session, const Json& in, Reply& out) {
        constexpr std::int64_t slack = 60;  // the client's clock may run ahead; it skips known lines
        // A lastLoadTime of 1000 sends the lines from 940 on; 0 gives -60 and thus the whole log.
        const auto since = Number(in, "lastLoadTime", 0, 1LL << 40) - slack;
        Json lines = Json::array();
        for (const Json& line : GuildOf(session)["log"]) {
            if (line["time"] >= since) lines.push_back(line);
        }
        out.Push(NetCall::ON_SOCIETY_LOG, lines);
    };
});

}  // namespace lordward::server
