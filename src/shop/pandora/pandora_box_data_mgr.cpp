/*
 * Takes the end time and box id from JSON; the panel derives from them whether a box is opening.
 */
#include "shop/pandora/pandora_box_data_mgr.h"

#include "foundation/make_manager.h"

namespace lordward {

template class ISingletonManager<PandoraBoxDataMgr>;

void PandoraBoxDataMgr::Load(const JsonValue& json) {
    endTime_ = json.Get("pandoraTime").GetLong();
    if (json.HasKey("pandoraId")) boxId_ = json.Get("pandoraId").GetInt();
}

}  // namespace lordward
