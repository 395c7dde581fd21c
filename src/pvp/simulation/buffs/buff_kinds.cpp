/*
 * Makes a buff by asking each group of kinds in turn, until one knows the row's type.
 */
#include "pvp/simulation/buffs/buff_kinds.h"

namespace lordward {

std::unique_ptr<PvpBuffBase> MakePvpBuff(const PvpBuffBase::Origin& origin) {
    for (const auto make :
         {&MakeAttributeBuff, &MakeConditionalBuff, &MakeHealthBuff, &MakeControlBuff, &MakeReactionBuff}) {
        if (auto buff = make(origin)) return buff;
    }
    return nullptr;
}

}  // namespace lordward
