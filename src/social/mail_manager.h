// The player's mailbox. Everything in it belongs to the server: requests ask for changes, and pushes bring
// them.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "social/mail_data_item.h"

namespace lordward {

class MailManager : public ISingletonManager<MailManager>, public IBaseManager {
  public:
    using Mail = std::shared_ptr<const MailDataItem>;

    void Init() override;
    void Clear() override;

    // Asks for the letters that are newer than the known ones.
    void LoadMail();
    void ReadMail(const std::string& id);
    void GetMailGoods(const std::string& id);
    void GetMailGoodsAll();
    void RemoveMail(const std::string& id);
    void RemovMailAll();

    // The letters that may be shown already; GetMail puts the unread and the unclaimed first, then the
    // newest.
    std::vector<Mail> GetValidMail() const;
    std::vector<Mail> GetMail() const;
    // None for an unknown id.
    Mail GetMail(const std::string& id) const;

    void SetNewMail(bool has);
    bool GetNewMail() const { return hasNewMail_; }
    bool IsShowRed() const;

    // Pushes of the server.
    void ReceiveData(const JsonValue& push);
    void ReceiveData_State(const JsonValue& push);
    void ReceiveData_Remove(const JsonValue& push);

  private:
    void MailIsOutTime(const JsonValue& reply);
    void RemoveBack();

    bool hasNewMail_ = false;  // a new letter has come that the player hasn't looked at
    std::int64_t loadMailTime_ = 0;
    std::map<std::string, std::shared_ptr<MailDataItem>> mailDict_;
};

}  // namespace lordward
