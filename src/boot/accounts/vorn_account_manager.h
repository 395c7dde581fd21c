// The account that the player is logged in with, whichever provider has verified it, and the remembered login
// of the publisher's own accounts.
#pragma once

#include <memory>
#include <string>

#include "foundation/system_delegate.h"

class VornAccountEntity;

namespace lordward {

class VornAccountManager {
  public:
    using VoidDelegate = SystemDelegate::VoidDelegate;

    static VornAccountManager& GetInstance();

    // Reads the remembered login.
    void Init();
    void Save() const;

    // The remembered address; empty when nothing is remembered.
    std::string GetEmail() const;
    std::string GetPassword() const;
    void SetEmail(const std::string& email);
    void SetPassword(const std::string& password);
    bool HasTolvarAccount() const { return !GetEmail().empty() && !GetPassword().empty(); }
    // Whether the box for the user agreement is ticked, which some editions have under the start button.
    bool GetUserAgreement() const;
    void SetUserAgreement(bool isAccepted);

    // Opens the login of the publishing edition.
    void Login();
    bool IsLogined();

    // Called at the end of every login, whichever provider has verified the account.
    void PostLogin(const std::string& id, const std::string& name, int type);
    bool HasThirdId() const;
    const std::string& GetThirdId() const { return thirdId; }
    void SetThirdId(const std::string& id) { thirdId = id; }
    const std::string& GetUserName() const { return userName; }
    int GetSDKType() const { return sdkType; }
    const std::string& GetImageURL() const { return imageURL; }
    void SetImageURL(const std::string& url) { imageURL = url; }

    // Binds a provider's account to the account that is logged in: the given one, or the manager's own, which
    // the session then remembers.
    void BindAccount(const std::string& id, int type, VoidDelegate onSuccess, VoidDelegate onFail);
    void BindAccount(VoidDelegate onSuccess);
    bool IsBindAccount() const { return isDoBind; }
    void SetDoBind(bool isBind) { isDoBind = isBind; }

  private:
    VornAccountManager();
    ~VornAccountManager();
    VornAccountEntity& Record();

    std::unique_ptr<VornAccountEntity> entity;
    std::string thirdId, userName, imageURL;
    int sdkType = 0;
    bool isDoBind = false;
};

}  // namespace lordward
