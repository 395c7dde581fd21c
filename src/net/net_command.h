// The base of the requests of both channels: a code, fields, and a callback for each outcome.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/core/object.h"
#include "engine/ui/pending_click.h"
#include "foundation/json_value.h"
#include "foundation/system_delegate.h"

namespace lordward {

// Whether other requests wait for this one's reply, and whether the player sees that.
enum class BlockType { BlockAndMask, BlockNoMask, NoBlock };

class NetCommand {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    const std::string& OpId() const { return opId_; }
    int GetCode() const { return code_; }
    BlockType GetBlockType() const { return blockType_; }
    bool IsBlock() const { return blockType_ != BlockType::NoBlock; }
    bool IsBlockAndMask() const { return blockType_ == BlockType::BlockAndMask; }
    bool IsBlockNoMask() const { return blockType_ == BlockType::BlockNoMask; }

    // Leaves the player's id, or the device's, out of the envelope.
    void UnAddGID() { isAddGID_ = false; }
    void UnAddMac() { isAddMac_ = false; }

    // Off: the player isn't shown what the reply's status means; only the callbacks get it.
    void SetDoGlobalHandle(bool flag) { isDoGlobalHandle_ = flag; }
    bool GetDoGlobalHandle() const { return isDoGlobalHandle_; }

    // Whether the command was made for a panel that is gone.
    bool IsInvalid() const { return !owner_.IsNone() && !owner_.Get(); }

    // Each request ends in one of its callbacks: when the one for success raises an error, the one for
    // failure is called, too, without a reply.
    void Succeed(const JsonValue& reply) const;
    void Fail(const JsonValue& reply) const;
    // Requests that are sent while the reply is handled belong to the same click.
    void GoOn(const std::function<void()>& call) const { PendingClick::GoOn(click_, call); }

  protected:
    NetCommand(const Object* owner, int code, NetDelegate success, NetDelegate fail, BlockType blockType);

    // The signed text that is sent. The server checks the signature against the exact text of "root".
    std::string BakeEnvelope(bool withChannel, bool withVersion);

    JsonValue fieldMap_;
    BlockType blockType_;
    // The object whose click sent the request takes no other click while the command lives.
    std::shared_ptr<PendingClick> click_;

  private:
    NetDelegate successFunc_;
    NetDelegate defaultFailFunc_;
    std::string opId_;
    ObjectHandle owner_;
    int code_;
    bool isDoGlobalHandle_ = true;
    bool isAddGID_ = true;
    bool isAddMac_ = true;
};

}  // namespace lordward
