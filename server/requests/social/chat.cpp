/*
 * Carries the chat: lines to the world, the guild, the team or one player, comments that fly over
 * the screen, broadcasts, and the talk of made-up players. Real lines go at once to those who are
 * connected; guild and private lines for others wait in lists in their data until Overhear sends
 * them. World lines are kept with their speaker and gathered by SaidToAll. The talk of made-up
 * players isn't stored at all: SaidBefore works it out from the clock, and the player's `nextTalk`
 * marks how far he has heard it.
 */
#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "net/codes/player.h"
#include "net/codes/social.h"
#include "server/line_codec.h"
#include "server/people.h"
#include "server/profile.h"
#include "server/requests/guild/guild.h"
#include "server/requests/social/social.h"
#include "server/table_rows.h"
#include "server/team_rooms.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// These five numbers go out as the `type` of a line and tell the client where it belongs.
constexpr int world = 1;
constexpr int toOne = 3;
constexpr int guild = 4;
constexpr int team = 5;
constexpr int bulletComment = 18;
constexpr std::size_t longest = 400;   // the length of a text in Base64
constexpr std::size_t keptLines = 50;  // clients don't keep more either
constexpr std::int64_t pause = 60;     // between two lines of made-up players
// Limits how many pauses back a player hears made-up talk, however long he was silent.
constexpr std::int64_t mostAtOnce = 8;

// Nobody is told of a function that isn't open to him yet.
struct Line {
    // The window that must be open to the player, or SaidBefore leaves the line out.
    int function;
    // Must be an id that FindPerson knows, because SaidBy uses the result without a check.
    const char* who;
    Words words;
};

// The lines of made-up players; an answer stands below the line that it answers.
const std::vector<Line>& Talk() {
    // The order matters, as SaidBefore steps through the list by one line each pause. With 24
    // lines and a pause of 60 seconds the talk repeats after 24 minutes; a line added or removed
    // shifts which one falls on which minute.
    static const std::vector<Line> talk = {
        {WndType::Copy, "p3", {"The ogre in 1-2 is weak against magic.", "1-2的食人魔怕魔法。"}},
        {WndType::Copy, "p2", {"Thanks! Three stars at last [20]", "谢谢！终于三星了 [20]"}},
        {WndType::Pub, "p10", {"Is the soup in the tavern any good?", "酒馆的汤好喝吗？"}},
        {WndType::Pub, "p9", {"My heroes run errands for nothing else.", "我的英雄就是为了它才肯跑腿。"}},
        {WndType::Smithy, "p9", {"My smith has hit his thumb again.", "我的铁匠又砸到拇指了。"}},
        {WndType::Smithy, "p10", {"Then your sword is safe for today.", "那你的剑今天安全了。"}},
        {WndType::BlackMark,
         "p2",
         {"The black market had just what I need. I had just no gold.",
          "黑市正好有我要的，我正好没有金币。"}},
        {WndType::BlackMark, "p1", {"It always knows.", "它每次都知道。"}},
        {WndType::SummonAltar,
         "p9",
         {"Who else got a mage from the altar today?", "今天还有谁在祭坛召唤到了法师？"}},
        {WndType::SummonAltar,
         "p1",
         {"I got fragments of one. She will take a while.", "我只召唤到碎片，离法师还远着呢。"}},
        {WndType::Guild,
         "p5",
         {"Lanterns has two free places. We are kind people, and we share what the mine brings.",
          "Lanterns公会还有两个位置，我们很友好，矿场的收获大家平分。"}},
        {WndType::TeamCopy, "p1", {"Need one more for the team quest [5]", "组队副本还差一个人 [5]"}},
        {WndType::MagicTower, "p3", {"The magic tower has too many stairs.", "魔法塔的楼梯太多了。"}},
        {WndType::MagicTower, "p5", {"I fell down them. Twice.", "我摔下来过，两次。"}},
        {WndType::Mine, "p2", {"Somebody took my mine while I had lunch!", "我吃个午饭，矿就被人占了！"}},
        {WndType::Mine, "p5", {"Have lunch in the mine. We all do.", "在矿里吃吧，大家都这样。"}},
        {WndType::Copy, "p10", {"How do I get past Ash Ford?", "灰烬渡口怎么过？"}},
        {WndType::Copy, "p1", {"Put the archer where the road turns twice.", "把弓手放在两个弯道之间。"}},
        {WndType::Friend, "p8", {"Has anybody got stamina to spare?", "谁有多余的体力？"}},
        {WndType::Friend, "p2", {"Add me, I send some every morning.", "加我吧，我每天早上都送。"}},
        {WndType::WorldBoss,
         "p8",
         {"The world boss has looked at me. At me!", "世界首领看了我一眼，就看了我！"}},
        {WndType::WorldBoss, "p3", {"Stand behind somebody bigger next time.", "下次站到大个子后面去。"}},
        {WndType::LostCloister,
         "p5",
         {"How far did you get in the lost cloister?", "你们在迷失回廊走了多远？"}},
        {WndType::LostCloister, "p8", {"To the door. Good night, all [24]", "走到门口。大家晚安 [24]"}},
    };
    return talk;
}

// Adds the line to a copy of the speaker's description. The time comes in seconds and is sent in
// milliseconds.
Json Said(const Json& who, int type, const std::string& base64, std::int64_t seconds) {
    Json line = who;
    line["type"] = type;
    line["message"] = base64;
    line["time"] = seconds * 1000;
    return line;
}

Json SaidBy(const Session& session, const std::string& who, const Words& words, int type,
            std::int64_t seconds) {
    return Said(DescribeOther(session, *FindPerson(who)), type, ToBase64(words.In(session.language)),
                seconds);
}

// What made-up players have said to all, from `first` pauses ago to `last`.
std::vector<Json> SaidBefore(const Session& session, std::int64_t first, std::int64_t last,
                             int type = world) {
    std::vector<Json> lines;
    for (std::int64_t ago = first; ago >= last; --ago) {
        const std::int64_t turn = session.world.Now() / pause - ago;
        const Line& line = Talk()[static_cast<std::size_t>(turn) % Talk().size()];
        // A closed function leaves its minute silent; no other line moves up, which would break
        // the order of question and answer.
        if (!IsOpen(session, line.function)) continue;
        lines.push_back(SaidBy(session, line.who, line.words, type, turn * pause));
    }
    return lines;
}

// The client sends the text in Base64 already, so it is passed on as it is, while SaidBy has to
// encode its words first.
Json SaidByPlayer(Session& session, const Json& in, int type) {
    const std::string text = Text(in, "msg", longest);
    if (text.empty()) throw Refusal{BadRequest};
    return Said(DescribePlayer(session), type, text, session.world.Now());
}

// Refuses players whose level is too low to talk to strangers.
void RefuseNewcomers(const Session& session) {
    if (PlayerLevel(session) < NumberSetting(session.world, "chatLevelLimit")) throw Refusal{BadRequest};
}

// Says a line to all players who are online.
void SpeakUp(const Session& session, const Json& line, Reply& out) {
    // The speaker gets his own line with the reply to his request; the others are told separately.
    out.Push(NetCall::ON_SYNC_MESSAGE, Json::array({line}));
    for (const std::string& gpId : OtherPlayers(session)) {
        Tell(session.world, gpId, NetCall::ON_SYNC_MESSAGE, Json::array({line}));
    }
}

// The list is ordered from old to new, so the 51st line pushes out the first.
void Keep(Json& lines, const Json& line) {
    lines.push_back(line);
    if (lines.size() > keptLines) lines.erase(0);
}

// Says a line to a player. If he isn't online, the list `unheard` in his data keeps it until he is.
void SayTo(const Session& other, const Json& line, const char* unheard) {
    if (other.world.isConnected(other.gpId))
        return Tell(other.world, other.gpId, NetCall::ON_SYNC_MESSAGE, Json::array({line}));
    Keep(other.Player()[unheard], line);
}

void SendToAll(Session& session, const Json& in, Reply& out) {
    RefuseNewcomers(session);
    SayToAll(session, SaidByPlayer(session, in, world), out);
}

// All lines said in the world chat, the newest first.
std::vector<Json> SaidToAll(const Session& session) {
    std::vector<std::string> players = OtherPlayers(session);
    players.push_back(session.gpId);
    // Leaves out the line of the present minute, because SendHistory sets `nextTalk` so that
    // Overhear delivers it.
    std::vector<Json> lines = SaidBefore(session, mostAtOnce, 1);
    for (const std::string& gpId : players) {
        for (const Json& line : (*session.world.Player(gpId))["said"]) lines.push_back(line);
    }
    // Lines come grouped by speaker, so they are sorted by time first. After the reversal the
    // newest stand in front, and the cut to 50 drops the oldest.
    std::ranges::stable_sort(lines, {}, [](const Json& line) { return line["time"].get<std::int64_t>(); });
    std::ranges::reverse(lines);
    if (lines.size() > keptLines) lines.resize(keptLines);
    return lines;
}

// Says a line to the guild. Now and then a made-up member answers.
void SayToGuild(Session& session, const Json& in, Reply& out) {
    static const std::vector<Words> answers = {
        {"Here! Has everybody been to the boss today?", "在！今天大家都打过首领了吗？"},
        {"Right you are [15]", "说得对 [15]"},
        {"Let me finish this wave first [9]", "等我打完这一波 [9]"},
        {"Ha, that's my guild [2]", "哈哈，不愧是我们公会 [2]"},
    };
    Json lines = Json::array({SaidByPlayer(session, in, guild)});
    std::vector<std::string> present;
    // Only made-up members who are online can answer; real ones speak for themselves.
    for (const Json& member : GuildOf(session)["members"]) {
        if (member["isOnline"] == 1 && IsMadeUp(member["gpId"])) present.push_back(member["gpId"]);
    }
    // This time belongs to the guild, not to the player, so all members together get at most one
    // answer in 25 seconds.
    Json& nextTalk = GuildOf(session)["nextTalk"];
    const std::int64_t now = session.world.Now();
    if (!present.empty() && nextTalk <= now) {
        constexpr std::int64_t untilNextAnswer = 25;
        nextTalk = now + untilNextAnswer;
        // The answer is dated one second later, so that it sorts below the line it answers.
        lines.push_back(
            SaidBy(session, session.world.OneOf(present), session.world.OneOf(answers), guild, now + 1));
    }
    out.Push(NetCall::ON_SYNC_MESSAGE, lines);
    // The other members get both the line and the answer. Those who aren't connected find them
    // later in `unheardInGuild`.
    for (const Session& player : OthersIn(session, GuildOf(session))) {
        for (const Json& line : lines) SayTo(player, line, "unheardInGuild");
    }
}

void SayToTeam(Session& session, const Json& in, Reply& out) {
    const Json& room = RoomOf(session);
    // The line must be in the reply before TellPlayers is called, as that works from `out`.
    out.Push(NetCall::ON_SYNC_MESSAGE, Json::array({SaidByPlayer(session, in, team)}));
    TellPlayers(session.world, room, out, session.gpId);
}

// Says a line to one player. Made-up players answer at once.
void SayToOne(Session& session, const Json& in, Reply& out) {
    static const Words answer = {"Good to hear from you! I am on the walls now, let's talk later [15]",
                                 "很高兴收到你的消息！我正在守城，晚点再聊 [15]"};
    RefuseNewcomers(session);
    const std::string gpId = Text(in, "chatId");
    const Person* partner = FindPerson(gpId);
    Json lines = Json::array({SaidByPlayer(session, in, toOne)});
    // An id that belongs to no made-up person is taken as that of a real player, whose line is
    // delivered or kept for him.
    if (!partner) SayToPlayer(session, gpId, lines[0]);
    // A made-up partner who is offline doesn't answer; the sender then sees just his own line.
    if (partner && partner->isOnline) {
        lines.push_back(SaidBy(session, partner->gpId, answer, toOne, session.world.Now() + 1));
    }
    out.Push(NetCall::ON_SYNC_MESSAGE, lines);
}

// Shows a comment that flies over the screens of all players, for a price.
void Comment(Session& session, const Json& in, Reply& out) {
    constexpr int price = 200;
    constexpr std::int64_t wait = 20;
    Json& player = session.Player();
    // Within 20 seconds of the last comment a new one is refused before anything is paid.
    if (player["nextDanmuChatSpeakTime"] > session.world.Now()) throw Refusal{BadRequest};
    out.Take(player, {{Coins, price}});
    out.Change(player, {{"nextDanmuChatSpeakTime", session.world.Now() + wait}});
    // Goes through SpeakUp and not SayToAll, so a comment isn't kept and doesn't turn up in the
    // history of the world chat.
    SpeakUp(session, SaidByPlayer(session, in, bulletComment), out);
}

// Sends what was said before the player came. From now on he hears all new lines.
void SendHistory(Session& session, const Json&, Reply& out) {
    // Rounds down to the start of the minute: 6030 becomes 6000. The next Overhear then begins
    // with the line of this very minute, right after the history, with no gap and no repetition.
    session.Player()["nextTalk"] = session.world.Now() / pause * pause;
    // The flying comments take the talk of 12 to 9 pauses ago and the world chat that of 8 to 1,
    // so the same turn isn't shown in both.
    out.Push(NetCall::ON_LOAD_DM_MSG, {{"worldChatInfo", SaidToAll(session)},
                                       {"danmuChatInfo", SaidBefore(session, 12, 9, bulletComment)}});
}

// Sends broadcasts that repeat every few minutes. They are about functions that are open to the player.
void SendBroadcasts(Session& session, const Json&, Reply& out) {
    struct Broadcast {
        int function;
        Words words;
    };
    static const Broadcast broadcasts[] = {
        {WndType::SocietyWar,
         {"Guild war: every point held at midnight pays the whole guild.",
          "公会战：午夜时占领的每个据点都会奖励全体会员。"}},
        {WndType::BlackMark, {"The market has new goods every morning.", "集市每天早晨都会上新货。"}},
    };
    constexpr int often = 2;
    // Set before the loop, so that a player with none of these functions open gets an empty list.
    out["data"] = Json::array();
    for (const auto& [function, words] : broadcasts) {
        if (!IsOpen(session, function)) continue;
        out["data"].push_back({{"type", often},
                               {"time", session.world.Now() * 1000},
                               {"frequence", 300},
                               {"message", words.InAll()}});
    }
}

void SendOnlineStates(Session& session, const Json& in, Reply& out) {
    Json states = Json::array();
    for (const Json& gpId : in.at("gpIds")) {
        const Person* person = FindPerson(gpId);
        // A made-up person carries his state with him; for anybody else the connection decides.
        const bool isOnline = person ? person->isOnline : session.world.isConnected(gpId);
        states.push_back({{"gpId", gpId}, {"isOnline", isOnline ? 1 : 0}});
    }
    out.Push(NetCall::ON_PLAYER_ONLINE_STATE, states);
}

}  // namespace

// Keeps the line in the speaker's own data, where SaidToAll finds it for players who come later,
// and tells it to those who are online now.
void SayToAll(const Session& session, const Json& line, Reply& out) {
    Keep(session.Player()["said"], line);
    SpeakUp(session, line, out);
}

void SayToPlayer(const Session& session, const std::string& gpId, const Json& line) {
    SayTo(OtherPlayer(session, gpId), line, "unheard");
}

// Adds to a reply what the player has missed: first the kept guild and private lines, then the
// made-up talk since `nextTalk`. Until the login is over it does nothing, so the kept lines stay
// where they are.
void Overhear(Session& session, Reply& out) {
    Json& player = session.Player();
    if (player["isAtLogin"] == true) return;
    for (const char* list : {"unheardInGuild", "unheard"}) {
        Json& unheard = player[list];
        // Sends the list and empties it in one step, so no line is delivered twice.
        if (!unheard.empty()) out.Push(NetCall::ON_SYNC_MESSAGE, std::exchange(unheard, Json::array()));
    }
    const std::int64_t now = session.world.Now();
    // No starting data sets `nextTalk`, so a player who hasn't loaded the history yet begins with
    // the present minute.
    const std::int64_t next = player.value("nextTalk", now);
    if (now < next) return;
    // The start of the next minute: 6130 gives 6180. Calls before that add no talk.
    player["nextTalk"] = (now / pause + 1) * pause;
    // With `next` at 6000 and now at 6130, this is 102 - 100 = 2, so the turns 100, 101 and 102
    // are sent. After a long silence the limit leaves 8 pauses back plus the present one, nine
    // lines at most.
    const auto lines = SaidBefore(session, std::min(now / pause - next / pause, mostAtOnce), 0);
    if (!lines.empty()) out.Push(NetCall::ON_SYNC_MESSAGE, lines);
}

// The lists must exist from the start, because Keep appends to them and SaidToAll reads `said` of
// all players, even of those who never spoke.
const AtFirst atFirst{{"nextChatSpeakTime", 0},
                      {"nextDanmuChatSpeakTime", 0},
                      {"unheard", Json::array()},
                      {"unheardInGuild", Json::array()},
                      {"said", Json::array()}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::UPDATE_INFO_ONLINE, "gpIds:list") = SendOnlineStates;
    on(NetProtocol::ON_SEND_WORLD_CHAT_MSG, "msg:text") = SendToAll;
    on(NetProtocol::ON_SEND_SOCIETY_CHAT_MSG, "msg:text") = SayToGuild;
    on(NetProtocol::ON_SEND_TEAM_CHAT_MSG, "msg:text") = SayToTeam;
    on(NetProtocol::ON_SEND_PRIVATE_CHAT_MSG, "msg:text chatId:text") = SayToOne;
    on(NetProtocol::ON_LOAD_DM_MSG) = SendHistory;
    on(NetProtocol::ON_GET_OTHER_MARQUEE_MSG) = SendBroadcasts;
    on(NetProtocol::ON_SEND_DM_MSG, "msg:text") = Comment;
});

}  // namespace lordward::server
