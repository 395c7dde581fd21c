/*
 * Joins the caller's flag with a level check that shows no tip, and passes the result on to the
 * two-argument overload.
 */
#include "ui/navigation/function_red_point.h"

#include "ui/controls/red_point.h"
#include "ui/navigation/goto_fuc_manager.h"

namespace lordward {

bool GameUtil::SetRedPoint(SceneObject* parent, bool isActivited, WndType::Id function) {
    bool isShown = isActivited && GotoFucManager::Instance().OpenFunction(function, false);
    SetRedPoint(parent, isShown);
    return isShown;
}

}  // namespace lordward
