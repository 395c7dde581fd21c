/*
 * Turns the server's JSON into the chat lines that the channels hold. A player's line decodes its
 * base64 text once, in the constructor, while a line of the system keeps all its translations and
 * picks one at each GetMessage call. A shared task is first built as an ordinary player's line,
 * and then its text is replaced by a translated sentence.
 */
#include "social/chat_info.h"

#include "config/language_manager.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "foundation/qz_utility.h"
#include "net/game_manager.h"
#include "player/player_info.h"
#include "ui/display/colors.h"

namespace lordward {

namespace {

constexpr std::int64_t millisecond = 1000;

}  // namespace

ChatInfo::ChatInfo(const JsonValue& json) {
    Type = json.Get("type").GetInt();
    // Integer division drops the rest of a second: 1999 becomes 1. Lines of the same second
    // therefore compare as equal in time.
    Time = json.Get("time").GetLong() / millisecond;
    Gpid = json.Get("gpId").GetString();
    Icon = json.Get("icon").GetInt();
    Frame = json.Get("iconFrame").GetInt();
    Name = PlayerText(json.Get("name"));
    Level = json.Get("level").GetInt();
    VipLevel = json.Get("vipLevel").GetInt();
    hall = HallMembership::Of(json.Get("qqAccountInfo"));
    Message = QZUtility::DecodeBase64(json.Get("message").GetString());
    // The player's own lines count as read from the start, so they add nothing to the unread
    // count.
    IsMe = IsRead = Gpid == PlayerInfo::Instance().GpId;
}

ChatInfo::ChatInfo(int type, std::string text) : Message(std::move(text)), IsRead(true) {
    Type = type;
    Time = GameManager::Instance().GetCurrentTime();
}

ChatInfoHyperLink::ChatInfoHyperLink(const JsonValue& json)
    : ChatInfo(json), jsonInfo(json.Get("starBuffInfo")) {
    buffId = jsonInfo.Get("buffId").GetString();
    camp = jsonInfo.Get("camp").GetInt();
    quality = jsonInfo.Get("quality").GetInt();
    JsonValue creator;
    // These keys stand beside the task in the message, not inside it.
    for (const char* key : {"gpId", "icon", "level", "name", "battleSword"}) creator.Add(key, json.Get(key));
    jsonInfo.Add("creator", creator);
    Message = LanguageTool::GetText(
        "stars_task_share_chat_msg", quality,
        LanguageTool::GetText("stars_task_share_num", GameUtil::GetCampName(camp, false)));
}

SystemChatInfo::SystemChatInfo(const JsonValue& json) {
    Type = json.Get("type").GetInt();
    Time = json.Get("time").GetLong() / millisecond;
    ForEachEntry(json.Get("message"), [&](const JsonValue& text) {
        // If a language is listed twice, emplace keeps the first text.
        MessageDic.emplace(text.Get("lang").GetString(), PlayerText(text.Get("value")));
    });
}

std::string SystemChatInfo::GetMessage() const {
    const std::string* text = Find(MessageDic, LanguageManager::GetInstance().GetLanguage());
    return text ? *text : "";
}

}  // namespace lordward
