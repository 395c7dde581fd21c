// Short messages of players that fly over the screen: those that wait for their flight, and the last ones, to
// be read again.
#pragma once

#include <deque>
#include <memory>
#include <string>

#include "foundation/system_delegate.h"
#include "social/chat_info.h"

namespace lordward {

class FlyingComments {
  public:
    using Comment = std::shared_ptr<ChatInfo>;

    std::int64_t nextDanmuChatSpeakTime = 0;  // when the player may send his next comment
    // A comment waits for its flight.
    SystemDelegate::VoidDelegate onDM;

    // The player's switch for comments; it is kept on this device.
    bool IsOpenMsgDM() const;
    void SetOpenMsgDM(bool on);

    void AddMsgDM(const JsonValue& json);
    // Comments from while the player was away; only those that this device hasn't shown fly.
    void AddLoginDM(const JsonValue& list);
    // The next comment to fly, or none.
    Comment GetMsgDM();
    const std::deque<Comment>& GetMsgDMList() const { return history_; }
    std::size_t GetMsgLoginDMCount() const { return login_.size(); }
    std::size_t LoginMsgCount() const { return loginCount_; }

    void SendMsgDM(const std::string& text, SystemDelegate::NetDelegate success,
                   SystemDelegate::NetDelegate fail);

  protected:
    void ClearMsgDM();

  private:
    static void KeepTime();

    std::deque<Comment> live_, login_, history_;
    std::size_t loginCount_ = 0;
};

}  // namespace lordward
