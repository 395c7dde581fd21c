// Requests of the time before the game.
#pragma once

#include "net/balancer.h"
#include "net/server_list.h"

namespace lordward {

// A request that the login waits for. However it goes wrong, `fail` is called: also when the player gives up
// on a server that doesn't answer, and when the answer can't be handled.
SocketPinponCommand LoginCommand(const Object* owner, int code, NetCommand::NetDelegate success,
                                 NetCommand::NetDelegate fail);

// Adds what the server list is asked by. A field "page" names another page than the last.
void AddServerListFields(SocketPinponCommand& command);

// Asks for the names of the servers, and for the news, in a language that has just been chosen.
void TranslateServers();

// From now on the login goes to this server.
void ChooseServer(const ServerList::Server& server);

}  // namespace lordward
