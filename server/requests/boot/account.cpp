#include <algorithm>
#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/classification.hpp>
#include <boost/algorithm/string/trim.hpp>
#include <string>
#include <utility>

#include "net/codes/login.h"
#include "server/line_codec.h"
#include "server/password.h"
#include "server/requests/requests.h"

namespace lordward::server {
namespace {

constexpr int ownAccount = 1000;  // e-mail address and password; all other types come from a device or kit

enum AccountStatus {
    NoEmailAddress = 1060,
    AddressTaken = 1061,
    WeakPassword = 1062,
    PasswordsDiffer = 1063,
    UnknownAddress = 1064,
    WrongPassword = 1065,
    HasOwnAccount = 1066,
};

using Account = std::pair<const std::string, Json>;

// An address without its outer blanks and in small letters, so that different spellings are the same account.
std::string AddressOf(const std::string& typed) { return boost::to_lower_copy(boost::trim_copy(typed)); }

Account* Find(World& world, int type, const std::string& name) {
    Account* similar = nullptr;
    for (Account& account : world.accounts) {
        for (const Json& login : account.second["loginAccounts"]) {
            if (login["accountType"] != type) continue;
            if (login["account"] == name) return &account;
            if (type == ownAccount && AddressOf(login["account"]) == AddressOf(name)) similar = &account;
        }
    }
    return similar;
}

Account& Create(World& world) {
    return *world.accounts.emplace(RandomHex(8), Json{{"loginAccounts", Json::array()}}).first;
}

void AddLogin(Account& account, int type, const std::string& name) {
    account.second["loginAccounts"].push_back({{"accountType", type}, {"account", name}});
}

void Welcome(const Account& account, Reply& out) {
    out["uid"] = account.first;
    out["loginAccounts"] = account.second["loginAccounts"];
}

// Checks the address and password that the player has typed, and adds them to a new account or to `existing`.
void SignUp(World& world, const Json& in, Account* existing, Reply& out) {
    const std::string address = AddressOf(Text(in, "account"));
    const std::string password = Text(in, "password");
    const auto at = address.find('@');
    const bool hasBlank = std::ranges::any_of(address, boost::is_space());
    constexpr std::size_t longest = 254;
    if (at == 0 || at >= address.size() - 1 || hasBlank || address.size() > longest) {
        throw Refusal{NoEmailAddress};
    }
    const bool isPlain = std::ranges::all_of(password, [](char c) { return c >= ' ' && c <= '~'; });
    if (password.size() < 6 || password.size() > 16 || !isPlain) throw Refusal{WeakPassword};
    if (Find(world, ownAccount, address)) throw Refusal{AddressTaken};

    Account& account = existing ? *existing : Create(world);
    AddLogin(account, ownAccount, address);
    account.second["password"] = HashPassword(password);
    // The player relies on his new account, so the answer waits until it is saved.
    if (!world.Save()) throw Refusal{UnknownError};
    Welcome(account, out);
}

Account& ByUid(World& world, const Json& in) {
    const auto found = world.accounts.find(Text(in, "uid"));
    if (found == world.accounts.end()) throw Refusal{UnknownAddress};
    return *found;
}

// Logs in a guest or a player of a kit. A new name gets a new account.
void LogInByName(Session& session, const Json& in, Reply& out) {
    const int type = Number(in, "accountType", 0, 1 << 30);
    const std::string name = Text(in, "account", 256);
    Account* account = Find(session.world, type, name);
    if (!account) {
        if (type == ownAccount || name.empty()) throw Refusal{UnknownAddress};
        account = &Create(session.world);
        AddLogin(*account, type, name);
    }
    Welcome(*account, out);
}

// Adds another login to a player's account, unless it belongs to another account.
void BindLogin(Session& session, const Json& in, Reply&) {
    const int type = Number(in, "accountType", 1, 1 << 30);
    const std::string name = Text(in, "account", 256);
    Account& account = ByUid(session.world, in);
    const Account* owner = Find(session.world, type, name);
    if (name.empty() || type == ownAccount || (owner && owner != &account)) throw Refusal{AddressTaken};
    if (!owner) AddLogin(account, type, name);
}

// Lists all logins of a guest's account.
void ListLogins(Session& session, const Json& in, Reply& out) {
    const Account* account =
        Find(session.world, Number(in, "accountType", 0, 1 << 30), Text(in, "account", 256));
    out["accounts"] = account ? account->second["loginAccounts"] : Json::array();
}

// Gives a guest's account an address and a password. If the answer was lost, the client may send the same
// again.
void BindAddress(Session& session, const Json& in, Reply& out) {
    Account& account = ByUid(session.world, in);
    if (!account.second.contains("password")) return SignUp(session.world, in, &account, out);
    const bool isSame = Find(session.world, ownAccount, Text(in, "account")) == &account &&
                        IsPassword(Text(in, "password"), account.second["password"]);
    if (!isSame) throw Refusal{HasOwnAccount};
    Welcome(account, out);
}

void LogInByPassword(Session& session, const Json& in, Reply& out) {
    const Account* account = Find(session.world, ownAccount, Text(in, "account"));
    if (!account) throw Refusal{UnknownAddress};
    if (!IsPassword(Text(in, "password"), account->second["password"])) throw Refusal{WrongPassword};
    Welcome(*account, out);
}

}  // namespace

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_THIRD_LOGIN, "*") = LogInByName;
    on(NetProtocol::ON_THIRD_ACCOUNT_BINDING, "*") = BindLogin;
    on(NetProtocol::ON_CHECK_IS_BINDED, "*") = ListLogins;
    on(NetProtocol::ON_REGISTER_PASSWORD, "*") = [](Session& session, const Json& in, Reply& out) {
        if (in.at("password") != in.at("password2")) throw Refusal{PasswordsDiffer};
        SignUp(session.world, in, nullptr, out);
    };
    on(NetProtocol::ON_TOLVAR_EMAIL_LOGIN, "*") = LogInByPassword;
    on(NetProtocol::ON_TOLVAR_EMAIL_BINDING, "*") = BindAddress;
});

}  // namespace lordward::server
