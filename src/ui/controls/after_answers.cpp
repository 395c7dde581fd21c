/*
 * Disables the widgets below its object when it is shown and enables them in the first late frame
 * in which no request is loading.
 */
#include "ui/controls/after_answers.h"

#include "engine/core/scene_object.h"
#include "engine/ui/widget.h"
#include "net/socket_io_manager.h"

namespace lordward {

REGISTER_COMPONENT(AfterAnswers);

void AfterAnswers::OnLateFrame() {
    if (isSeen_) return;
    const bool isLoading = SocketIOManager::HasInstance() && SocketIOManager::Instance().IsLoading();
    if (!isLoading) SetSeen(true);
}

void AfterAnswers::SetSeen(bool isSeen) {
    isSeen_ = isSeen;
    for (Widget* widget : Owner()->GetAllBelow<Widget>(true)) widget->SetEnabled(isSeen);
}

}  // namespace lordward
