// The push handlers that last as long as a login. A feature registers them when its manager is initialised:
//
//     NetCmdManager::Register(NetCall::ON_HERO_ADD, Bind<&HeroManager::OnHeroAdd>(this));
//     NetCmdManager::RegisterMessage(14, Bind<&MailManager::OnNewMail>(this));
//
// The login puts them in force, the logout takes them out. Registering again replaces the older handler.
#pragma once

#include <map>

#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

class NetCmdManager : public ISingletonManager<NetCmdManager> {
  public:
    static void Register(int code, SystemDelegate::NetDelegate handler);
    // The messages of push 50007 (chat, mail, payments and others) have a type each. The handler gets the
    // message.
    static void RegisterMessage(int type, SystemDelegate::NetDelegate handler);

    void InitCmd();
    void Clear();

  private:
    void HandleMessage(const JsonValue& push);

    std::map<int, SystemDelegate::NetDelegate> handlers_;
    std::map<int, SystemDelegate::NetDelegate> messageHandlers_;
};

}  // namespace lordward
