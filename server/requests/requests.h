#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "server/item_types.h"
#include "server/json.h"
#include "server/requests/registration.h"
#include "server/world.h"

namespace lordward::server {

// Statuses that clients know how to show.
enum Status {
    UnknownError = -1,
    BadRequest = -2,
    LoggedInElsewhere = -3,
    LoginAgain = -4,
    Maintenance = -5,
    BadSign = -8,
    NameOfAnother = 1067,
    SoldOut = 1304,  // the player has bought as many as he ever may
    BoxTaken = 2101,
    TooFewStars = 2704,
    AtItsHighest = 2705,
    DailyLimit = 5022,
    NoneLeft = 5023,
    TaskGone = 5025,
    AlreadyReceived = 5264,
    StarsFirst = 7601,
    NoCodePoints = 8309,
    NotEnoughItems = 10001,
};

// Thrown by a handler: the client gets the status, and all players stay as they were before the request.
struct Refusal {
    int status;
};

struct Item {
    std::int64_t type;
    std::int64_t num;
};

// A text in the languages of the game. Traditional Chinese ("tw") is made from simplified by
// assets/traditional.txt, as the client's is.
struct Words {
    const char *en, *zh;
    std::string In(const std::string& language) const;
    // All languages, as broadcasts hold them: each client picks its own.
    Json InAll() const {
        return Json::array({{{"lang", "en"}, {"value", en}},
                            {{"lang", "zh"}, {"value", zh}},
                            {{"lang", "tw"}, {"value", In("tw")}}});
    }
};

// A request's player and the world. A handler may read and change everything in `world`.
struct Session {
    // The login data of the request's player; refuses the request if he has none.
    Json& Player() const;

    World& world;
    std::string gpId;  // empty before a role is chosen
    std::string language;
};

class Reply {
  public:
    // A key beside the status, where the answers of the balancer have their data.
    Json& operator[](const char* key) { return json[key]; }

    // Adds an entry to the reply. The client's handler of that code receives it before the reply itself.
    void Push(int code, Json data);

    // Sets these keys of the player's data, here and in the client.
    void Change(Json& player, const Json& changes);

    // Moves items into or out of the player's bag, here and in the client.
    // Equipment becomes pieces of its own.
    // Gifts are shown in a popup, unless the client has a window of its own for them.
    void Give(Json& player, const std::vector<Item>& items, bool isShown = true);
    void Take(Json& player, const std::vector<Item>& items);

    Json json = {{"sc", 0}};
    std::int64_t times = 0;  // how often the tasks count this request; 0 is once
};

std::int64_t ItemCount(const Json& player, std::int64_t type);
// One of the player's heroes; null if he hasn't got it.
Json* FindHero(Json& player, const Json& heroId);
const Json* FindHero(const Json& player, const Json& heroId);
// The level that the player's experience has reached.
int PlayerLevel(const Json& player, const World& world);
int PlayerLevel(const Session& session);
// Whether the player's level has opened a function of the game (WndType).
bool IsOpen(const Session& session, int function);

// An item that grows back by one after so many seconds, up to `most`.
struct Growth {
    std::int64_t type, most, seconds;
};
// The points that have grown back since the last call.
std::int64_t GrownPoints(Json& player, const Growth& growth, std::int64_t now);
// Adds the stamina that has grown back by now, and returns what the player has. Of the stamina that he can't
// hold, the stamina store keeps a part.
std::int64_t GrowStamina(const World& world, Json& player);
void KeepStamina(const World& world, Json& player, std::int64_t points);
// The same for the power that battles of the chaos cost.
std::int64_t GrowChaosPower(Json& player, std::int64_t now);

// Read a field of a request; refuse the request if the value is out of its limits. Texts that are only
// searched for may be of any length: then nothing is found.
std::int64_t Number(const Json& fields, const char* key, std::int64_t lowest, std::int64_t highest);
std::string Text(const Json& fields, const char* key, std::size_t longest = std::string::npos);
// The time of the newest entry in a log that the client has. If that time is still to come, the entry was
// written while the clock was ahead: then the client gets all entries, as others may be missing there.
std::int64_t LastLogTime(const Session& session, const Json& in, const char* key = "lastLogTime");

// Begins a battle against monsters with the heroes of a line-up. Returns the battle's id.
std::string BeginBattle(Json& player, const Json& team, Reply& out);
// The stars of a victory with so much of the lord's health left; 0 for a defeat.
int StarsOfBattle(const Json& player, double lordHealth);
// Draws the items that a row of the drop table brings.
std::vector<Item> Drops(World& world, int dropId);
// Items in the form that replies have, and back.
Json RewardList(const std::vector<Item>& items);
std::vector<Item> ItemsIn(const Json& rewards, std::int64_t times = 1);
// Adds an item to those of the same type, or as a new entry.
void AddItem(std::vector<Item>& items, const Item& item);
void AddItems(std::vector<Item>& items, const std::vector<Item>& more);
// Whether a list has this entry, such as the id of a box that was taken.
bool Holds(const Json& list, const Json& entry);
// The list's entry with these values. If there is none, adds a new one with `beginning`.
Json& EntryOf(Json& list, const Json& key, const Json& beginning = Json::object());
inline void AddTo(Json& number, std::int64_t more) { number = number.get<std::int64_t>() + more; }
// A request's list of heroes on the tower bases, 0 for none. Refuses the request if it is no such list, or
// has a hero that the player hasn't got.
Json ReadTeam(const Json& player, const Json& heroes);
// Takes over a line-up that was changed on one map. Other maps may have more bases: heroes on these stay,
// unless they were moved.
void KeepTeam(Json& kept, Json team);
// The first line-up of every player: one hero.
Json FirstTeam();
// The campaign's line-up, for use in other battles.
Json CampaignTeam(const Json& player);
// The line-up that the player has chosen for a battle; until he has chosen one, that of the campaign.
Json ChosenTeam(const Json& player, const Json& team);

// Gives the player's lord experience. Each new level brings a talent point.
void TeachLord(Session& session, std::int64_t experience, Reply& out);

// Puts a letter into the player's mailbox. The client has its texts: for "ranking" these are
// "mail_title_ranking" and "mail_text_ranking". `title` replaces the usual title.
void Write(Session& session, const char* letter, const std::vector<Item>& attached,
           const std::string& title = "");

// Whether a battle that ends now, or an order that is paid now, has begun today. If not, it doesn't count
// against today's limits.
bool IsOfToday(const Json& begun);
// Replaces the last day's free calls for the hero trial, and tickets for the purgatory, by those of the new
// day. Calls and tickets that were bought or won stay.
void FillTickets(Json& player);

}  // namespace lordward::server
