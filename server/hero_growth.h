#pragma once

#include "hero_entity.pb.h"
#include "server/json.h"

namespace lordward::server {

using Bonuses = google::protobuf::RepeatedPtrField<BaseEntity::AddBattleProp>;

/// A hero as he comes to a player: level 1 and one star.
Json NewHero(const HeroEntity& row);

/// Adds attributes so many times (below 0: takes them), and counts the hero's battle power anew.
void Strengthen(Json& hero, const Bonuses& bonuses, int times = 1);

}  // namespace lordward::server
