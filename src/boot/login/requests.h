// Requests that are sent before the game is entered.
#pragma once

#include "net/balancer.h"
#include "net/server_list.h"

namespace lordward {

// A request that the login waits for. `fail` is called after every kind of failure, also when the player
// gives up on a server that doesn't answer, and when the answer can't be handled.
SocketPinponCommand LoginCommand(const Object* owner, int code, NetCommand::NetDelegate success,
                                 NetCommand::NetDelegate fail);

// Adds the fields of a request for the server list. A field "page" asks for another page than the last one.
void AddServerListFields(SocketPinponCommand& command);

// Asks for the names of the servers and the notices again, in a newly chosen language.
void TranslateServers();

// Chooses the server for the login.
void ChooseServer(const ServerList::Server& server);

}  // namespace lordward
