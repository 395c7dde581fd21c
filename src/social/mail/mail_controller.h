/*
 * Declares the mailbox panel and the state it keeps between messages. The choice is held as an id
 * and not as an index, so it survives when the letters change their order.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/core/boxed.h"
#include "engine/ui/widgets.h"
#include "social/mail_manager.h"
#include "ui/lists/ui_endless_list.h"
#include "ui/panels/ui_component.h"

namespace lordward {

class ItemCell;
class MailItem;

// The mailbox: the letters on one side, the chosen letter with its attachments on the other.
class MailController : public UIComponent {
  public:
    static constexpr const char* PATH = "MailPanel";

    Ref<UIEndlessList> endList;
    Ref<Label> title, desc, createTime;
    Ref<ScrollView> descView, rewardView;
    Ref<SceneObject> allGetBtn, allDelBtn, delBtn, getBtn;
    Ref<SceneObject> mailObj, noMailObj, rewardObj;
    Ref<Grid> rewardGrid;
    FIELDS(UIComponent, endList, title, desc, createTime, descView, allGetBtn, allDelBtn, delBtn, getBtn,
           mailObj, noMailObj, rewardObj, rewardGrid, rewardView)

    static MailController* Create();

    void OnStart() override;

  private:
    void Init();
    void SetMailState(const Params& params);
    void FillRow(SceneObject* row, int index);
    void onClickMail(MailItem* row);
    MailItem* FindRow(const std::string& id) const;
    void ShowMsg();
    void ShowRewards(const MailDataItem& mail);

    // Shared with MailManager, so a letter it has dropped stays alive here until Init fetches the
    // list again.
    std::vector<MailManager::Mail> list_;
    // Empty until Init chooses the first letter.
    std::string selectId_;
    // Grows to the largest number of rewards shown so far; cells not needed are hidden, not
    // removed.
    std::vector<Ref<ItemCell>> rewardList_;
};

}  // namespace lordward
