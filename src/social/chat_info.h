// The lines that the chat shows: those of players, and those of the system.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "foundation/json_value.h"
#include "publishing/hall/qq_game_mgr.h"

namespace lordward {

struct ChatType {
    enum Id : int {
        None = 0,
        World = 1,
        System = 2,
        Private = 3,
        Society = 4,
        Team = 5,
        Marquee = 6,
        MarqueeFreeTime = 7,
        MarqueeInTime = 8,
        MarqueeFrequency = 9,
        StarsShare = 22,
    };
};

struct BaseChatInfo {
    virtual ~BaseChatInfo() = default;
    virtual std::string GetMessage() const = 0;

    int Type = ChatType::None;
    std::int64_t Time = 0;  // on the server's clock, in seconds
};

using ChatLine = std::shared_ptr<BaseChatInfo>;

struct ChatInfo : BaseChatInfo {
    ChatInfo() = default;
    explicit ChatInfo(const JsonValue& json);
    // A notice that the client itself makes.
    ChatInfo(int type, std::string text);
    std::string GetMessage() const override { return Message; }

    std::string Gpid;
    int Icon = 0;
    int Frame = 0;
    std::string Name;
    int Level = 0;
    int VipLevel = 0;
    std::string Message;
    HallMembership hall;
    bool IsMe = false;
    bool IsRead = false;
};

// A player asks for help with a task of the star arena. Others can tap the line to join.
struct ChatInfoHyperLink : ChatInfo {
    explicit ChatInfoHyperLink(const JsonValue& json);

    JsonValue jsonInfo;  // the task, and under "creator" the player who asks
    std::string buffId;
    int camp = 0;
    int quality = 0;
};

// A line of the system, in the player's language if the server has sent it in that.
struct SystemChatInfo : BaseChatInfo {
    explicit SystemChatInfo(const JsonValue& json);
    std::string GetMessage() const override;

    std::map<std::string, std::string> MessageDic;
};

}  // namespace lordward
