// The push handlers that last as long as a login. A feature registers them when its manager is initialised:
//
//     NetCmdManager::Register(NetCall::ON_HERO_ADD, Bind<&HeroManager::OnHeroAdd>(this));
//     NetCmdManager::RegisterMessage(14, Bind<&MailManager::OnNewMail>(this));
//
// The login switches them on, the logout off. A push may have several handlers; a manager that registers
// again still gets it once.
#pragma once

#include <typeindex>
#include <utility>
#include <vector>

#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

class NetCmdManager : public ISingletonManager<NetCmdManager> {
  public:
    template <class Handler>
    static void Register(int code, const Handler& handler) {
        Add(Instance().pushes_, {code, handler, typeid(Handler), OwnerOf(handler)});
    }
    // The messages of push 50007 (chat, mail, payments and others) have a type each. The handler gets the
    // message of its type.
    template <class Handler>
    static void RegisterMessage(int type, const Handler& handler) {
        Add(Instance().messages_, {type, handler, typeid(Handler), OwnerOf(handler)});
    }

    void InitCmd();
    void Clear();

  private:
    // Two closures are never equal, even if the same code made them. So a registration is recognised by its
    // line in the source and by its owner.
    struct Registration {
        int code;
        SystemDelegate::NetDelegate handler;
        std::type_index origin;
        ObjectHandle owner;

        bool Renews(const Registration& older) const {
            if (code != older.code) return false;
            return handler == older.handler ||
                   (!owner.IsNone() && owner == older.owner && origin == older.origin);
        }
    };

    static ObjectHandle OwnerOf(const auto&) { return {}; }
    template <class Closure>
    static ObjectHandle OwnerOf(const detail::OwnedClosure<Closure>& closure) {
        return closure.owner;
    }
    static void Add(std::vector<Registration>& all, Registration added) {
        std::erase_if(all, [&](const Registration& older) { return !older.handler || added.Renews(older); });
        all.push_back(std::move(added));
    }

    void HandleMessage(const JsonValue& push);

    std::vector<Registration> pushes_, messages_;
    std::vector<std::pair<int, SystemDelegate::NetDelegate>> inForce_;
};

}  // namespace lordward
