/*
 * Shows the notices held by SessionManager as a column of tabs with the text of the selected one
 * beside it. Each OnShow fills the tabs anew from the pool and selects the first, and a press on a
 * tab leads to Select. A tab knows only its index, and Select looks the notice up again by it, so
 * tabs and list have to stay in the same order.
 */
#include "home/settings/notice_page.h"

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "net/session_manager.h"
#include "ui/controls/red_point.h"
#include "ui/controls/tab_item_ctrl.h"
#include "ui/lists/object_pool.h"

namespace lordward {

REGISTER_COMPONENT(NoticePage);

NoticePage::NoticePage() = default;
NoticePage::~NoticePage() = default;

void NoticePage::OnShow() {
    if (!tabs_) tabs_ = ObjectPool::Create(pageItemPrefab.Get());
    tabs_->RecycleItems();
    const auto& notices = SessionManager::GetInstance().GetNotice();
    for (std::size_t i = 0; i < notices.size(); ++i) {
        auto* tab = tabs_->GetItem(pageGrid)->Get<TabItemCtrl>();
        tab->Init(static_cast<int>(i),
                  LanguageTool::GetText("notice_type_" + std::to_string(notices[i].type)),
                  Bind(this, [this](int index) { Select(static_cast<std::size_t>(index)); }));
        GameUtil::SetRedPoint(tab->Owner(), notices[i].isNew, false, RedPoint::news);
    }
    pageGrid->Reposition();
    // Select is not called for an empty list, so the text of an earlier notice would stay without
    // this.
    notifytTitleLab->SetText("");
    contentLab->SetText("");
    if (!notices.empty()) Select(0);
}

void NoticePage::Select(std::size_t index) {
    const NoticeNode& notice = At(SessionManager::GetInstance().GetNotice(), index);
    for (SceneObject* tab : pageGrid->ChildList()) {
        auto* control = tab->Get<TabItemCtrl>();
        control->SetSelectStatus(control->itemSort == static_cast<int>(index));
    }
    notifytTitleLab->SetText(notice.title);
    contentLab->SetText(notice.content);
    contentSV->ResetPosition();
}

}  // namespace lordward
