#pragma once

#include <span>

#include "hero_entity.pb.h"
#include "server/requests/requests.h"

namespace lordward::server {

using Bonuses = google::protobuf::RepeatedPtrField<BaseEntity::AddBattleProp>;

// Values by attribute. Kinds from 101 on are per cent of the kind that is 100 less.
using Attributes = std::map<int, double>;

void Add(Attributes& sum, const Bonuses& bonuses, double times = 1);

// A hero as he comes to a player: level 1 and one star.
Json FreshHero(int id, std::span<const int> skills, const Json& battleProp);
Json NewHero(const World& world, const HeroEntity& row);

// The same hero after many lessons.
Json GrownHero(const World& world, const HeroEntity& row, int level, int star, int grade);

// Teaches him a skill of his ranks, unless he knows it or there is none (0).
void Learn(Json& hero, int skill);

// Puts him on a step of a rank. Each of the highest ranks brings a point that awakens a talent.
void EnterGrade(Json& hero, int grade, int step);

// The player's heroes of a camp, and the stars of all of them.
struct CampStrength {
    int heroes = 0, stars = 0;
};
CampStrength CampOf(const Session& session, int camp);

// What attributes are worth in battle.
int PowerOfAttributes(const Json& battleProp);

// Lets a hero himself grow by attributes, so many times (below 0: takes them).
void Strengthen(Json& hero, const Bonuses& bonuses, int times = 1);

// Helps a fighter in one battle.
void Help(Json& battleProp, const Bonuses& bonuses);

// Counts all that strengthens the player's heroes anew, with his battle power. Gives those who have changed.
std::vector<const Json*> CountHeroes(const World& world, Json& player);

// The same, and tells the client of it. To be called after every change of something that counts; with the
// hero who has changed himself, if it was that.
void UpdateHeroes(Session& session, Reply& out, const Json* grown = nullptr);

// Heroes whom an older build has saved strike as fast as their rows tell now, and know what is taught now in
// the ranks that they have passed.
void RenewHeroes(const World& world, Json& player);

// A new hero joins the player's, and adds to his battle power.
void AddHero(Session& session, const HeroEntity& row, Reply& out);

// Heroes come as gifts, too: whoever lies in the bag joins the player's, or brings fragments if he is there
// already.
void WelcomeHeroes(Session& session, Reply& out);

// A request that changes something that counts for heroes.
Handler Strengthening(Handler handler);

}  // namespace lordward::server
