// Named events inside the client. A panel registers when it opens; once it is gone it hears nothing more:
//
//     QZMsgDispatcher::RegisterMsg(SceneEvent::MINE_PAGE, Bind<&MinePanelCtrl::OnMinePage>(this));
//     QZMsgDispatcher::FireMsg(SceneEvent::MINE_PAGE, {area, page});
//
// The newest handler runs first; one that is added meanwhile waits for the next firing. Main thread only.
#pragma once

#include <string_view>

#include "engine/core/boxed.h"
#include "foundation/scene_event.h"
#include "foundation/system_delegate.h"

namespace lordward {

class QZMsgDispatcher {
  public:
    static void RegisterMsg(std::string_view eventName, SystemDelegate::WithParams callback);
    static void RemoveMsg(std::string_view eventName, const SystemDelegate::WithParams& callback);
    // A handler that fails ends the firing, and its error reaches the caller.
    static void FireMsg(std::string_view eventName, const Params& params = {});
    static void Clear();
};

}  // namespace lordward
