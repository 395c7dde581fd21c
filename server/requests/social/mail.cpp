/*
 * Keeps a player's mailbox, a list of letters under "mails" in his data, and serves reading,
 * claiming, deleting and loading them. Mails gives access to the list and fills it on first use;
 * the handlers work on it directly and push just the changed states or removed ids. Two marks on
 * each letter, "isRead" and "isRecv", decide whether its items can be claimed and whether it may
 * be deleted. Other code adds letters with Write, which sets "hasNewMail"; TellNewMail turns that
 * into one notice, and Load clears it.
 */
#include <algorithm>
#include <string>

#include "net/codes/player.h"
#include "net/codes/social.h"
#include "server/line_codec.h"
#include "server/requests/requests.h"
#include "server/requests/social/social.h"

namespace lordward::server {
namespace {

constexpr int noSuchMail = 4501;

// The letters that a player finds when he first opens his mailbox. The client has their texts.
struct Letter {
    // Becomes part of the keys for title and text: "welcome" gives "[mail:mail_title_welcome]" and
    // "[mail:mail_text_welcome]".
    std::string name;
    std::vector<Item> attached;
};

const std::vector<Letter>& FirstLetters() {
    static const std::vector<Letter> letters = {
        {"welcome", {{10000, 120}, {10001, 13000}, {10010, 30}, {10012, 2}}},
        {"attic",
         {{41001, 20},
          {11003, 30},
          {14007, 4},
          {14011, 1},
          {15001, 12},
          {15002, 4},
          {10013, 8},
          {40001, 6},
          {10074, 15},
          {10073, 2}}},
    };
    return letters;
}

// A new letter. Its attached items are lost when it expires, so such letters last for years.
Json NewMail(const Session& session, const std::string& id, const Letter& letter) {
    const std::int64_t now = session.world.Now();
    const std::int64_t days = letter.attached.empty() ? 30 : 3650;
    return {{"id", id},
            {"title", "[mail:mail_title_" + letter.name + "]"},
            {"desc", "[mail:mail_text_" + letter.name + "]"},
            {"begin", now - 60},  // a client whose clock is behind shows it at once, too
            {"end", now + days * day},
            {"type", 1},
            {"rewardInfo", RewardList(letter.attached)},
            {"source", "steward"},
            {"created", now},
            {"isRead", 0},
            {"isRecv", 0}};
}

Json WriteFirstLetters(const Session& session) {
    Json mails = Json::array();
    for (const Letter& letter : FirstLetters()) {
        // These ids are "mail1", "mail2" and so on. They can't clash with those from Write, which
        // are hexadecimal digits.
        mails.push_back(NewMail(session, "mail" + std::to_string(mails.size() + 1), letter));
    }
    return mails;
}

// Null means that the mailbox was never used, and an empty list that all letters are gone. Keeping
// the two apart prevents the first letters from coming back after a player has deleted everything.
Json& Mails(Session& session) {
    Json& mails = session.Player()["mails"];
    if (mails.is_null()) mails = WriteFirstLetters(session);
    return mails;
}

// Finds a letter by "msgId" or refuses the request. The reference points into the list, so it must
// not be used after letters are added or removed.
Json& Mail(Session& session, const Json& in) {
    const std::string id = Text(in, "msgId");
    for (Json& mail : Mails(session)) {
        if (mail["id"] == id) return mail;
    }
    throw Refusal{noSuchMail};
}

// A letter without items also keeps "isRecv" at 0, so the list of rewards has to be checked too.
bool HasGoods(const Json& mail) { return mail["isRecv"] == 0 && !mail["rewardInfo"].empty(); }

// An expired letter may go even if it is unread or still has items; the second of "end" itself
// counts as expired. Any other must be read and emptied first.
bool CanGo(const Session& session, const Json& mail) {
    return mail["end"] <= session.world.Now() || (mail["isRead"] == 1 && !HasGoods(mail));
}

Json State(const Json& mail) {
    return {{"id", mail["id"]}, {"isRead", mail["isRead"]}, {"isRecv", mail["isRecv"]}};
}

// Leaves "isRecv" alone, so a letter with items can't be deleted just because it was opened.
void Read(Session& session, const Json& in, Reply& out) {
    Json& mail = Mail(session, in);
    mail["isRead"] = 1;
    out.Push(NetCall::ON_MAIL_STATE, Json::array({State(mail)}));
}

// Gives the items attached to these letters, all in one popup.
void Claim(Session& session, const std::vector<Json*>& mails, Reply& out) {
    // The pointers lead into the stored list, so no letter may be added or removed until the loop
    // is done. Claiming marks a letter as read too, which makes it deletable without opening it.
    std::vector<Item> items;
    Json states = Json::array();
    for (Json* mail : mails) {
        AddItems(items, ItemsIn((*mail)["rewardInfo"]));
        (*mail)["isRead"] = (*mail)["isRecv"] = 1;
        states.push_back(State(*mail));
    }
    out.Give(session.Player(), items);
    out.Push(NetCall::ON_MAIL_STATE, states);
}

void ClaimOne(Session& session, const Json& in, Reply& out) {
    Json& mail = Mail(session, in);
    // Also refuses a letter that never had items.
    if (!HasGoods(mail)) throw Refusal{AlreadyReceived};
    Claim(session, {&mail}, out);
}

void ClaimAll(Session& session, const Json&, Reply& out) {
    std::vector<Json*> full;
    for (Json& mail : Mails(session)) {
        if (HasGoods(mail)) full.push_back(&mail);
    }
    // With nothing to claim, the request succeeds without a push, unlike ClaimOne, which refuses.
    if (!full.empty()) Claim(session, full, out);
}

// Removes the letters for which `isMeant` is true, if they are read and have no items left, or have expired.
template <class Test>
void Remove(Session& session, Reply& out, Test isMeant) {
    // Sorts the letters into two lists and stores the second. One that is meant but may not go yet
    // is kept silently, and the reply names only the ids that went.
    Json removed = Json::array(), kept = Json::array();
    for (const Json& mail : Mails(session)) {
        if (isMeant(mail) && CanGo(session, mail)) {
            removed.push_back(mail["id"]);
        } else {
            kept.push_back(mail);
        }
    }
    Mails(session) = kept;
    out.Push(NetCall::ON_MAIL_REMOVE, removed);
}

// Sends the letters. Those that were read go by themselves after a month.
void Load(Session& session, const Json& in, Reply& out) {
    const auto lastTime = Number(in, "lastTime", 0, INT64_MAX);
    const std::int64_t monthAgo = session.world.Now() - 30 * day;
    // Removal comes first, so that the letters that go now aren't sent below. Remove applies CanGo
    // as well, so an old letter with unclaimed items stays.
    Remove(session, out,
           [&](const Json& mail) { return mail["isRead"] == 1 && mail["created"] <= monthAgo; });
    Json newer = Json::array();
    for (const Json& mail : Mails(session)) {
        // Another letter may have come within the same second.
        if (mail["created"] >= lastTime) newer.push_back(mail);
    }
    // The client gets the new letters with this reply, so TellNewMail needn't announce them.
    session.Player()["hasNewMail"] = false;
    out.Push(NetCall::ON_MAIL_DATA, newer);
}

}  // namespace

void Write(Session& session, const char* letter, const std::vector<Item>& attached,
           const std::string& title) {
    Json mail = NewMail(session, RandomHex(8), {letter, attached});
    // Replaces just the title; the text still follows from the letter's name.
    if (!title.empty()) mail["title"] = title;
    // Going through Mails matters for a player who never opened his mailbox: the first letters are
    // written before this one is added. Appending to the null itself would make a list without
    // them.
    Mails(session).push_back(mail);
    session.Player()["hasNewMail"] = true;
}

void TellNewMail(Session& session, Reply& out) {
    constexpr int newMail = 14;
    Json& hasNew = session.Player()["hasNewMail"];
    if (hasNew != true) return;
    // Several letters written since the last notice cause just one.
    hasNew = false;
    out.Push(NetCall::ON_SYNC_MESSAGE, Json::array({{{"type", newMail}}}));
}

const AtFirst atFirst{{"mails", nullptr}, {"hasNewMail", false}};

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_LOAD_MAIL, "lastTime") = Load;
    on(NetProtocol::ON_READ_MAIL, "msgId:text") = Read;
    on(NetProtocol::ON_DEL_MAIL, "msgId:text") = [](Session& session, const Json& in, Reply& out) {
        // Takes a copy of the id, and refuses an unknown letter, before anything is removed.
        const Json id = Mail(session, in)["id"];
        Remove(session, out, [&](const Json& mail) { return mail["id"] == id; });
    };
    on(NetProtocol::ON_GET_MAIL, "msgId:text") = ClaimOne;
    on(NetProtocol::ON_GET_ALL_MAIL, "lastTime") = ClaimAll;
    // Everything is meant here, but CanGo still spares unread letters and those with items, unless
    // they have expired.
    on(NetProtocol::ON_DEL_ALL_MAIL, "lastTime") = [](Session& session, const Json&, Reply& out) {
        Remove(session, out, [](const Json&) { return true; });
    };
});

}  // namespace lordward::server
