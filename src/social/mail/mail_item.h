/*
 * Declares a mailbox row, which remembers a letter's id and whom to tell of a tap.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"
#include "social/mail_data_item.h"

namespace lordward {

// A letter's row in the mailbox.
class MailItem : public Component {
  public:
    Ref<Label> title, sender, createTime;
    Ref<Sprite> typeIcon;
    Ref<SceneObject> clickBtn, selectObj;
    FIELDS(Component, title, sender, createTime, typeIcon, clickBtn, selectObj)

    void SetInfo(const MailDataItem& mail, SystemDelegate::Callback<MailItem*> onClick);
    void UpdateState();
    void Select(bool on) { selectObj->SetActive(on); }
    const std::string& Id() const { return id_; }

    void OnStart() override;

  private:
    void SetState(bool isRead, bool isNoRecv);
    // Needs the callback from SetInfo, so a row must be filled before it is tapped. Passing the
    // row itself lets the receiver mark it and ask for its id.
    void OnClick() { backFun_(this); }

    std::string id_;
    SystemDelegate::Callback<MailItem*> backFun_;
};

}  // namespace lordward
