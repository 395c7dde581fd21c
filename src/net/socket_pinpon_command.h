// One request over the short channel: a connection of its own, one line out and one line in. It serves the
// balancer, and the game server before the lasting connection is there.
//
//     SocketPinponCommand command(NetProtocol::ON_GET_SERVERS, Bind<&LoadServer::OnList>(this),
//                                 Bind<&LoadServer::OnFail>(this));
//     command.SetHost(PlatformMetaData::Instance().Host());
//     command.SetPort(PlatformMetaData::Instance().Port());
//     command.UnAddGID();
//     command.AddField("areaId", areaId);
//     SocketPinponManager::Instance().Send(command);
//
// A request that gets no answer is sent again three times, and then whenever the player asks for it in a
// dialog; a request with SetNoBlock fails at the first time. SetBlock(false) lets other requests pass, but
// keeps the retries.
#pragma once

#include "net/net_command.h"

namespace lordward {

class SocketPinponCommand : public NetCommand {
  public:
    explicit SocketPinponCommand(int code, NetDelegate success = nullptr, NetDelegate fail = nullptr)
        : SocketPinponCommand(nullptr, code, std::move(success), std::move(fail)) {}
    SocketPinponCommand(const Object* owner, int code, NetDelegate success = nullptr,
                        NetDelegate fail = nullptr)
        : NetCommand(owner, code, std::move(success), std::move(fail), BlockType::BlockAndMask) {}

    SocketPinponCommand& AddField(std::string_view key, const JsonValue& value) {
        fieldMap_.Add(key, value);
        return *this;
    }
    void SetField(const JsonValue& fields) { fieldMap_ = fields; }

    void SetBlock(bool isBlock) { blockType_ = isBlock ? BlockType::BlockAndMask : BlockType::NoBlock; }
    void SetBlockType(BlockType type) {
        blockType_ = type;
        isRetried_ = IsBlock();
    }
    void SetBlockNoMask() { SetBlockType(BlockType::BlockNoMask); }
    void SetNoBlock() { SetBlockType(BlockType::NoBlock); }

    void UnAddChannel() { isAddChannel_ = false; }

    // Without a host the request goes to the chosen game server.
    void SetHost(std::string host) { host_ = std::move(host); }
    void SetPort(int port) { port_ = port; }

    // Called when the player closes the retry dialog, or the reply can't be read. Without this function the
    // request ends there without a callback.
    void SetGiveUp(SystemDelegate::VoidDelegate giveUp) { giveUp_ = std::move(giveUp); }

  private:
    friend class SocketPinponManager;
    friend class SimpleCallableHandler;

    std::string message_;
    std::string host_;
    int port_ = 0;
    SystemDelegate::VoidDelegate giveUp_;
    bool isAddChannel_ = true;
    bool isRetried_ = true;
    // Counts the tries since the player was last asked.
    int tryTimes_ = 0;
};

}  // namespace lordward
