#pragma once

#include <span>

#include "hero_entity.pb.h"
#include "server/requests/requests.h"

namespace lordward::server {

using Bonuses = google::protobuf::RepeatedPtrField<BaseEntity::AddBattleProp>;

// Values by attribute. Kinds from 101 on are per cent of the kind that is 100 less.
using Attributes = std::map<int, double>;

void Add(Attributes& sum, const Bonuses& bonuses, double times = 1);

// A hero as a player gets it: with level 1 and one star.
Json FreshHero(int id, std::span<const int> skills, const Json& battleProp);
Json NewHero(const World& world, const HeroEntity& row);

// The same hero with a higher level, star and grade.
Json GrownHero(const World& world, const HeroEntity& row, int level, int star, int grade);

// Teaches the hero a skill of its ranks, unless it knows the skill or there is none (0).
void Learn(Json& hero, int skill);

// Puts the hero on a step of a rank. Each of the highest ranks brings a point that awakens a talent.
void EnterGrade(Json& hero, int grade, int step);

// The number of the player's heroes in a camp, and the sum of their stars.
struct CampStrength {
    int heroes = 0, stars = 0;
};
CampStrength CampOf(const Session& session, int camp);

// The battle power of attributes.
int PowerOfAttributes(const Json& battleProp);

// Adds bonuses to the hero's own attributes, so many times (below 0: takes them away).
void Strengthen(Json& hero, const Bonuses& bonuses, int times = 1);

// Adds bonuses to a fighter's attributes for one battle.
void Help(Json& battleProp, const Bonuses& bonuses);

// Recomputes the attributes and the battle power of the player's heroes from all that strengthens them.
// Returns the heroes that have changed.
std::vector<const Json*> CountHeroes(const World& world, Json& player);

// Calls CountHeroes, and tells the client of the changes. To be called after every change of something that
// strengthens heroes; `grown` is the hero that was itself changed, if any.
void UpdateHeroes(Session& session, Reply& out, const Json* grown = nullptr);

// Brings heroes from older saves up to date: their attack speed comes from the present tables, and they know
// the skills taught in the ranks that they have passed.
void RenewHeroes(const World& world, Json& player);

// Adds a new hero to the player's, and to his battle power.
void AddHero(Session& session, const HeroEntity& row, Reply& out);

// Heroes that were given as items leave the bag: each joins the player's heroes, or becomes fragments if he
// has the hero already.
void WelcomeHeroes(Session& session, Reply& out);

// Wraps a request that changes something that strengthens heroes: UpdateHeroes runs after it.
Handler Strengthening(Handler handler);

}  // namespace lordward::server
