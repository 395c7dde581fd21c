/*
 * Fills both strings once, from a new GUID and the file time.
 */
#include "unused/id_builder.h"

#include "foundation/guid.h"
#include "foundation/qz_utility.h"

namespace lordward {

IDBuilder::IDBuilder() : id_(NewGuid()), name_("P00" + std::to_string(QZUtility::GetStandardFileTime())) {}

}  // namespace lordward
