// The lines of all channels. The server sends every line, also the player's own; the lists here hold the last
// ones, the newest first.
//
//     ChatManager::Instance().SendChatMsg(ChatType::World, text, Bind<&ChatPanelCtrl::SendMsgSucced>(this), "");
//
// ON_CHAT_INFO_ADD tells of a new line, with the line (a ChatLine) as its argument.
#pragma once

#include <memory>
#include <set>
#include <string>
#include <vector>

#include "config/row_index.h"
#include "engine/core/signal.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "social/arena_rank_data.h"
#include "social/broadcasts.h"
#include "social/chat_info.h"
#include "social/flying_comments.h"

class ChatRecordEntity;
class ChatRecordRoot;
class PhizEntity;

namespace lordward {

class ChatManager : public ISingletonManager<ChatManager>,
                    public IBaseManager,
                    public Broadcasts,
                    public FlyingComments {
  public:
    static constexpr const char* CHAT_DATA_FILE = "ChatRecord_{0}_{1}_{2}";

    using Lines = std::vector<ChatLine>;
    using PlayerLines = std::vector<std::shared_ptr<ChatInfo>>;
    using Partner = std::shared_ptr<ArenaRankData>;

    // The pages of the chat window.
    struct Page {
        enum Id : int { None = -1, World = 0, Society = 1, PrivateOut = 2, PrivateIn = 3, Team = 4 };
    };

    int OpenChatType = Page::World;        // the page that the window opens on
    std::string CurPrivateChatPlayerGpid;  // the player's partner in the open private talk
    bool IsInSociety = false;              // only members hear the guild's channel
    bool IsLockChannel = false;            // the window opens on the page on which it was closed
    ChatLine showChatInfo;                 // the last line that the server sent
    Signal<const ChatLine&> onNews;        // a line of the system has come from the server

    void Init() override;
    void Clear() override;

    void AddChatInfo(int type, const JsonValue& json);
    void AddChatInfo(int type, const ChatLine& line);
    // Removes a line of the system that no longer holds.
    void TakeBack(const ChatLine& line) { std::erase(system_, line); }
    void ClearSocietyChat();
    void ClearTeamChat();

    // The lines of a channel. Lines of the system stand among them or, for the guild, behind them.
    Lines GetWorldChatInfoList() const;
    Lines GetSocietyChatInfoList() const;
    Lines GetTeamChatInfoList() const;
    const Lines& GetSystemList() const { return system_; }
    const std::vector<const PhizEntity*>& GetPhizList() const { return emoticons_; }

    // Private talks.
    const RowIndex<std::string, Partner>& GetPrivateRecordPlayerList() const { return partners_; }
    Partner GetPrivaterRecordPlayerInfo(const std::string& gpid) const { return partners_.Get(gpid); }
    const PlayerLines& GetPrivateChatInfoListByGpid(const std::string& gpid) { return private_[gpid]; }
    void AddPrivateRecordPlayer(const ArenaRankData& player);
    void RemovePrivateRecordPlayer(const std::string& gpid, const SystemDelegate::VoidDelegate& callback);
    // The player has seen what this partner wrote.
    void RedMsgByGpid(const std::string& gpid);
    // How many private lines are unread; listeners hear each new number.
    int ChatInfoRedCounts() const;
    Signal<int> ChatInfoRedCallback;

    // Sends a message. If the player may not speak, he is told why, and `failure` is called.
    void SendChatMsg(int type, const std::string& msg, SystemDelegate::NetDelegate success,
                     const std::string& chatId, SystemDelegate::NetDelegate failure = nullptr);
    void QueryPlayerOnlineState(const std::vector<std::string>& gpIds, SystemDelegate::NetDelegate success);

    // Asks for the lines from before the player came, once in each login.
    void LoadDMMsg();

    // The records on this device, for each player of each server: private talks and the guild's channel. They
    // are read as soon as the player is known.
    void LoadRecords();
    void SaveLocalPrivateChat() const;
    void SaveSocietyChat() const;
    void SavePending();

  private:
    void AddPrivate(const std::shared_ptr<ChatInfo>& line);
    std::string TakeAddressee(const std::string& text);
    void TakePartner(const ChatInfo& line);
    static bool MaySpeak();
    void LoadDMSuccess(const JsonValue& reply);

    void DelaySaveLocalRecord(int type);
    std::string FileName(const char* channel) const;
    void Write(const char* channel, const ChatRecordRoot& root) const;
    std::unique_ptr<ChatRecordRoot> Read(const char* channel) const;
    void TakePrivateRecord(const ChatRecordEntity& record);

    Lines world_, links_, system_;
    PlayerLines society_, team_;
    RowIndex<std::string, PlayerLines> private_;
    RowIndex<std::string, Partner> partners_;
    struct Written {
        std::string gpid, text;
    };
    std::vector<Written> written_;  // private lines that the server hasn't sent back yet
    std::set<int> unsaved_;         // kinds of lines that are saved in the next frame
    std::string recordsOf_;         // the player whose records are loaded
    bool hasHistory_ = false;
    std::vector<const PhizEntity*> emoticons_;
};

}  // namespace lordward
