// One request to the game server over the lasting connection:
//
//     SocketIOCommand command(NetProtocol::ON_STORY_SWEEP, Bind<&StoryManager::OnSweep>(this));
//     command.AddField("id", chapterId).AddField("count", 10);
//     SocketIOManager::Instance().Send(command);
//
// With a panel as its owner, the callbacks end with the panel. First the entries that came with the reply
// reach their handlers (see NetReceiveManager), then the player sees what a status other than 0 means, then
// the callback gets the whole reply. Later requests wait for the reply; SetNoBlock lets them pass.
#pragma once

#include "net/net_command.h"

namespace lordward {

class SocketIOCommand : public NetCommand {
  public:
    explicit SocketIOCommand(int code, NetDelegate success = nullptr, NetDelegate fail = nullptr)
        : SocketIOCommand(nullptr, code, std::move(success), std::move(fail)) {}
    SocketIOCommand(const Object* owner, int code, NetDelegate success = nullptr, NetDelegate fail = nullptr)
        : NetCommand(owner, code, std::move(success), std::move(fail), BlockType::BlockNoMask) {}

    // Fields keep their order. Text that a player typed passes through WireText.
    SocketIOCommand& AddField(std::string_view key, const JsonValue& value) {
        fieldMap_.Add(key, value);
        return *this;
    }

    void SetBlockAndMask() { blockType_ = BlockType::BlockAndMask; }
    void SetBlockNoMask() { blockType_ = BlockType::BlockNoMask; }
    // A lost reply isn't asked for again, so the tapped button doesn't wait for it.
    void SetNoBlock() {
        blockType_ = BlockType::NoBlock;
        click_.reset();
    }

    std::string BakeMessage() { return BakeEnvelope(true, true); }
    // Fires RESPONSE_EVENT, then calls the callback of the outcome.
    void Response(const JsonValue& reply) const;
};

}  // namespace lordward
