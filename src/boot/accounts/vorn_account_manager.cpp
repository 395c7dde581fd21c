/*
 * Keeps two kinds of data in one singleton: the account of the current login, held in memory, and
 * the remembered login, held in a record that Init loads and Save writes. Questions about the
 * login itself go to the platform. PostLogin copies a verified account into the session, and
 * BindAccount asks the server to attach a provider's account to the session's login id.
 */
#include "boot/accounts/vorn_account_manager.h"

#include "boot/login/requests.h"
#include "foundation/number_text.h"
#include "foundation/qz_debug.h"
#include "net/account_record.h"
#include "net/codes/login.h"
#include "net/session_manager.h"
#include "publishing/game_platform.h"
#include "vorn_account_entity.pb.h"

namespace lordward {

// Defined here because unique_ptr needs the full VornAccountEntity to delete it, and the header
// only declares that class.
VornAccountManager::VornAccountManager() = default;
VornAccountManager::~VornAccountManager() = default;

VornAccountManager& VornAccountManager::GetInstance() {
    static VornAccountManager instance;
    return instance;
}

void VornAccountManager::Init() { entity = LoadAccountRecord(); }

void VornAccountManager::Save() const {
    if (entity) SaveAccountRecord(*entity);
}

VornAccountEntity& VornAccountManager::Record() {
    // Setters make the record on first use. Getters don't, and answer with an empty text or false
    // instead.
    if (!entity) entity = std::make_unique<VornAccountEntity>();
    return *entity;
}

std::string VornAccountManager::GetEmail() const { return entity ? entity->Email() : ""; }
std::string VornAccountManager::GetPassword() const { return entity ? entity->Password() : ""; }
void VornAccountManager::SetEmail(const std::string& email) { Record().set_email(email); }
void VornAccountManager::SetPassword(const std::string& password) { Record().set_password(password); }
bool VornAccountManager::GetUserAgreement() const { return entity && entity->UserAgreement(); }
void VornAccountManager::SetUserAgreement(bool isAccepted) { Record().set_useragreement(isAccepted); }

void VornAccountManager::Login() { GamePlatform::GetInstance().Login(); }
bool VornAccountManager::IsLogined() { return GamePlatform::GetInstance().IsLogined(); }

void VornAccountManager::PostLogin(const std::string& id, const std::string& name, int type) {
    thirdId = id;
    userName = name;
    sdkType = type;
    // A blank id leaves the platform and the session as they were, though the three fields above
    // have already changed.
    if (!HasThirdId()) return;
    GamePlatform::GetInstance().SetLoginState(true);
    SessionManager& session = SessionManager::GetInstance();
    session.SetThirdId(id);
    session.SetAccountName(name);
    session.SetAccountType(type);
}

// An id made only of spaces counts as none.
bool VornAccountManager::HasThirdId() const { return !TrimSpace(thirdId).empty(); }

void VornAccountManager::BindAccount(const std::string& id, int type, VoidDelegate onSuccess,
                                     VoidDelegate onFail) {
    QZDebug::Log("[TolvarAccountManager] BindAccount...");
    // IsBindAccount answers false from now on, until SetDoBind changes it.
    isDoBind = false;
    SocketPinponCommand command(
        NetProtocol::ON_THIRD_ACCOUNT_BINDING, [onSuccess] { onSuccess(); }, [onFail] { onFail(); });
    command.SetNoBlock();
    command.AddField("uid", SessionManager::GetInstance().GetLoginId())
        .AddField("account", id)
        .AddField("accountType", type);
    SendToBalancer(std::move(command));
}

void VornAccountManager::BindAccount(VoidDelegate onSuccess) {
    // The session takes over the account only once the server has agreed; a refusal is just
    // logged. Capturing this works because the singleton lives until the program ends.
    const auto keep = [this, onSuccess] {
        QZDebug::Log("[TolvarAccountManager] BindAccount BindSuccess");
        SessionManager& session = SessionManager::GetInstance();
        session.SetThirdId(thirdId);
        session.SetAccountType(sdkType);
        session.Save();
        onSuccess();
    };
    BindAccount(thirdId, sdkType, keep, [] { QZDebug::Log("[TolvarAccountManager] BindAccount BindFail"); });
}

}  // namespace lordward
