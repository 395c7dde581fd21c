#pragma once

#include <memory>

#include "pvp/simulation/buffs/pvp_buff_base.h"

namespace lordward {

// The buff that a row's type names; none for types that battles between players don't know.
std::unique_ptr<PvpBuffBase> MakePvpBuff(const PvpBuffBase::Origin& origin);

// Each file of this folder makes its own kinds of buffs, and gives none for others.
std::unique_ptr<PvpBuffBase> MakeAttributeBuff(const PvpBuffBase::Origin& origin);
std::unique_ptr<PvpBuffBase> MakeConditionalBuff(const PvpBuffBase::Origin& origin);
std::unique_ptr<PvpBuffBase> MakeHealthBuff(const PvpBuffBase::Origin& origin);
std::unique_ptr<PvpBuffBase> MakeControlBuff(const PvpBuffBase::Origin& origin);
std::unique_ptr<PvpBuffBase> MakeReactionBuff(const PvpBuffBase::Origin& origin);

}  // namespace lordward
