#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "net/codes/player.h"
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
    SoldOut = 1304,  // as often as anybody may have it, also on other days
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

// A text in the languages of the game.
struct Words {
    const char *en, *zh, *tw;
    std::string In(const std::string& language) const {
        return language == "zh" ? zh : language == "tw" ? tw : en;
    }
    // As broadcasts bring them: to everybody in his own.
    Json InAll() const {
        return Json::array({{{"lang", "en"}, {"value", en}},
                            {{"lang", "zh"}, {"value", zh}},
                            {{"lang", "tw"}, {"value", tw}}});
    }
};

// Who asks. A handler may read and change everything in `world`.
struct Session {
    // The login data of the player who asks; refuses the request where there is none.
    Json& Player() const;

    World& world;
    std::string gpId;  // empty before a role is chosen
    std::string language;
};

class Reply {
  public:
    // A key beside the status, where the balancer's answers have theirs.
    Json& operator[](const char* key) { return json[key]; }

    // An entry that the client's handler of that code receives before the reply itself.
    void Push(int code, Json data);

    // Sets these keys of the player's data, here and in the client.
    void Change(Json& player, const Json& changes);

    // Moves items into or out of the player's bag, here and in the client.
    // Equipment becomes pieces of its own.
    // Gifts are shown in a popup, unless the client has a window of its own for them.
    void Give(Json& player, const std::vector<Item>& items, bool isShown = true);
    void Take(Json& player, const std::vector<Item>& items);

    Json json = {{"sc", 0}};
    std::int64_t times = 0;  // how often at once it was done, as tasks count it; nothing said is once
};

std::int64_t ItemCount(const Json& player, std::int64_t type);
// One of the player's heroes; null where he hasn't got him.
Json* FindHero(Json& player, const Json& heroId);
const Json* FindHero(const Json& player, const Json& heroId);
// The level that the player's experience has reached.
int PlayerLevel(const Json& player, const World& world);
int PlayerLevel(const Session& session);
// Whether that level has opened a function of the game (WndType).
bool IsOpen(const Session& session, int function);

// An item that grows back by one after so many seconds, while there are fewer than the most.
struct Growth {
    std::int64_t type, most, seconds;
};
// What has grown since this was last asked.
std::int64_t GrownPoints(Json& player, const Growth& growth, std::int64_t now);
// Adds the stamina that has grown back by now, and gives what there is. Of what the player can't hold, the
// stamina store keeps a part.
std::int64_t GrowStamina(const World& world, Json& player);
void KeepStamina(const World& world, Json& player, std::int64_t points);
// The same of what the battles of the chaos cost.
std::int64_t GrowChaosPower(Json& player, std::int64_t now);

// Fields of a request, with the limits that the server insists on. What is only looked for may be of any
// length: nothing is found then.
std::int64_t Number(const Json& fields, const char* key, std::int64_t lowest, std::int64_t highest);
std::string Text(const Json& fields, const char* key, std::size_t longest = std::string::npos);
// Of the newest entry in a log that the client has. One that is yet to come was written while the clock was
// ahead: any other may be missing there then.
std::int64_t LastLogTime(const Session& session, const Json& in, const char* key = "lastLogTime");

// Begins a battle against monsters with the heroes of a line-up. Gives the battle's name.
std::string BeginBattle(Json& player, const Json& team, Reply& out);
// The stars of a victory with so much of the lord's health left; 0 for a defeat.
int StarsOfBattle(const Json& player, double lordHealth);
// What a row of the drop table brings this time.
std::vector<Item> Drops(World& world, int dropId);
// As replies tell them.
Json RewardList(const std::vector<Item>& items);
std::vector<Item> ItemsIn(const Json& rewards, std::int64_t times = 1);
// To those of the same type, if there are any.
void AddItem(std::vector<Item>& items, const Item& item);
void AddItems(std::vector<Item>& items, const std::vector<Item>& more);
// Whether a list has this entry, such as the id of a box that was taken.
bool Holds(const Json& list, const Json& entry);
// The entry with these values. Where there is none, a new one joins the list, with what it begins with.
Json& EntryOf(Json& list, const Json& key, const Json& beginning = Json::object());
inline void AddTo(Json& number, std::int64_t more) { number = number.get<std::int64_t>() + more; }
// The heroes on the tower bases, 0 for none; refuses what is no such list, and heroes whom the player hasn't
// got.
Json ReadTeam(const Json& player, const Json& heroes);
// Takes over a line-up that was changed on some map. Others may have more bases: whoever stands on those
// stays, unless he has moved.
void KeepTeam(Json& kept, Json team);
// What every line-up is at first: one hero.
Json FirstTeam();
// The campaign's, for other battles.
Json CampaignTeam(const Json& player);
// The line-up of a battle. Until the player has chosen one there, it is that of the campaign.
Json ChosenTeam(const Json& player, const Json& team);

// The player's lord gains experience, and a talent point with each level.
void TeachLord(Session& session, std::int64_t experience, Reply& out);

// Puts a letter into the player's box. The client has its words: "mail_title_ranking", "mail_text_ranking".
// It may have a title of its own.
void Write(Session& session, const char* letter, const std::vector<Item>& attached,
           const std::string& title = "");

// Whether a battle that ends, or an order that is paid, has begun today. If not, it takes none of what the
// day allows.
bool IsOfToday(const Json& begun);
// Each day gives calls for the hero trial and tickets of the purgatory in place of those that are left of the
// last day's. Bought and won ones stay.
void FillTickets(Json& player);

}  // namespace lordward::server
