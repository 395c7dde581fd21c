/*
 * Shows a server notice in a panel that either button closes.
 */
#include "social/news/join_group.h"

#include <algorithm>

#include "net/session_manager.h"

namespace lordward {

REGISTER_COMPONENT(JoinGroup);

void JoinGroup::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&JoinGroup::End>(this));
    BindClick(okBtn, Bind<&JoinGroup::End>(this));

    constexpr int joinGroup = 3;
    const auto& notices = SessionManager::GetInstance().GetNotice();
    // The fallback below calls back(), which needs at least one notice. The first notice of type 3
    // is taken, or the last of the list if none has that type.
    if (notices.empty()) return;
    const auto notice = std::ranges::find(notices, joinGroup, &NoticeNode::type);
    description->SetText((notice == notices.end() ? notices.back() : *notice).content);
}

}  // namespace lordward
