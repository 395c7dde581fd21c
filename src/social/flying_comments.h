// Short messages of players that fly over the screen: those that wait for their flight, and the last ones to
// read.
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

    std::int64_t nextDanmuChatSpeakTime = 0;  // the player's next one may not be earlier
    // There is something to fly.
    SystemDelegate::VoidDelegate onDM;

    // The player's own switch; it is kept on this device.
    bool IsOpenMsgDM() const;
    void SetOpenMsgDM(bool on);

    void AddMsgDM(const JsonValue& json);
    // What was said while the player was away; only what this device hasn't shown flies.
    void AddLoginDM(const JsonValue& list);
    // The next one to fly, or none.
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
