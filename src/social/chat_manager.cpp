/*
 * Keeps the chat lines of the channels in memory and joins them to the network. A message from the
 * server is parsed by its type, put at the front of its channel's list and announced to listeners;
 * society and private lines are also marked for saving. An own private line finds its talk through
 * a queue of the texts sent before. Init clears the old state and registers the handlers;
 * LoadRecords has to follow once the player is known, since nothing is written to the device
 * before it.
 */
#include "social/chat_manager.h"

#include <algorithm>
#include <utility>

#include "config/global_config.h"
#include "config/language_tool.h"
#include "config/load_table.h"
#include "engine/core/guard.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/qz_utility.h"
#include "game_config_phiz.pb.h"
#include "net/ask.h"
#include "net/codes/social.h"
#include "net/net_cmd_manager.h"
#include "player/player_info.h"
#include "publishing/edition.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<ChatManager>;

namespace {

constexpr std::size_t mostLines = 50;
constexpr std::size_t mostPrivateLines = 20;

template <class List, class Line>
void AddFirst(List& list, const Line& line, std::size_t most = mostLines) {
    // The last line goes before the new one comes in, so a list of 50 stays at 50. A call removes
    // one line at most.
    if (list.size() >= most) list.pop_back();
    list.insert(list.begin(), line);
}

template <class List>
ChatManager::Lines Followed(const List& list, const ChatManager::Lines& more) {
    ChatManager::Lines all(list.begin(), list.end());
    all.insert(all.end(), more.begin(), more.end());
    return all;
}

ChatManager::Lines NewestFirst(ChatManager::Lines lines) {
    // Times are whole seconds, so ties occur; the stable sort leaves tied lines in the order in
    // which the lists were joined.
    std::ranges::stable_sort(lines, std::greater(), [](const ChatLine& line) { return line->Time; });
    return lines;
}

int UnreadIn(const ChatManager::PlayerLines& lines) {
    return static_cast<int>(std::ranges::count(lines, false, [](const auto& line) { return line->IsRead; }));
}

// Zero means that SendChatMsg has no request for this type and sends nothing. AddChatInfo uses the
// same test to tell whether a message is an ordinary player's line.
int RequestOf(int type) {
    switch (type) {
        case ChatType::World:
            return NetProtocol::ON_SEND_WORLD_CHAT_MSG;
        case ChatType::Private:
            return NetProtocol::ON_SEND_PRIVATE_CHAT_MSG;
        case ChatType::Society:
            return NetProtocol::ON_SEND_SOCIETY_CHAT_MSG;
        case ChatType::Team:
            return NetProtocol::ON_SEND_TEAM_CHAT_MSG;
        default:
            return 0;
    }
}

}  // namespace

void ChatManager::Init() {
    // Without this, a second Init would list each emoticon twice.
    Clear();
    for (const PhizEntity& row : LoadTable<GameConfigPhiz>().root()) emoticons_.push_back(&row);
    for (int type : {ChatType::World, ChatType::System, ChatType::Private, ChatType::Society, ChatType::Team,
                     ChatType::StarsShare}) {
        NetCmdManager::RegisterMessage(
            type, Bind(this, [this, type](const JsonValue& message) { AddChatInfo(type, message); }));
    }
    const auto addBroadcast = Bind(this, [this](const JsonValue& message) { AddMsgMarquee(message); });
    NetCmdManager::RegisterMessage(ChatType::Marquee, addBroadcast);
    constexpr int newBroadcasts = 7, newComment = 18;
    NetCmdManager::RegisterMessage(newComment,
                                   Bind(this, [this](const JsonValue& message) { AddMsgDM(message); }));
    NetCmdManager::RegisterMessage(newBroadcasts, Bind(this, [this] { GetOtherMarquee(); }));
    NetCmdManager::Register(NetCall::ON_MARQUEE_MSG, Bind(this, [this](const JsonValue& push) {
                                UpdateMarqueeMsg(push.Get("data"));
                            }));
}

// The lines of the system stay: they belong to no player.
void ChatManager::Clear() {
    // Has to come first: the pending save reads the lists that are emptied below, and its file
    // name needs recordsOf_. With that empty, nothing would be written.
    SavePending();
    // With no name here, LoadRecords reads the files again even if the same player comes back.
    recordsOf_.clear();
    world_.clear();
    links_.clear();
    society_.clear();
    team_.clear();
    private_.clear();
    partners_.clear();
    emoticons_.clear();
    hasHistory_ = false;
    OpenChatType = Page::World;
    IsLockChannel = false;
    CurPrivateChatPlayerGpid.clear();
    written_.clear();
    showChatInfo = nullptr;
    ClearMarquee();
    ClearMsgDM();
}

void ChatManager::ClearSocietyChat() {
    society_.clear();
    // Saving the empty list overwrites the file, so the old lines don't return with the next
    // LoadRecords.
    DelaySaveLocalRecord(ChatType::Society);
}

void ChatManager::ClearTeamChat() {
    team_.clear();
    system_.clear();
}

void ChatManager::AddChatInfo(int type, const JsonValue& json) {
    ChatLine line;
    if (type == ChatType::System) {
        line = std::make_shared<SystemChatInfo>(json);
    } else if (type == ChatType::StarsShare) {
        line = std::make_shared<ChatInfoHyperLink>(json);
    } else if (RequestOf(type) != 0) {
        line = std::make_shared<ChatInfo>(json);
    } else {
        return;
    }
    // Set before the line is added, so that listeners of ON_CHAT_INFO_ADD already find the new
    // line here.
    showChatInfo = line;
    AddChatInfo(type, line);
    if (type == ChatType::System) onNews(line);
}

void ChatManager::AddChatInfo(int type, const ChatLine& line) {
    if (!line) return;
    // Lines of the system leave here without ON_CHAT_INFO_ADD; the overload that takes JSON
    // announces them through onNews.
    if (type == ChatType::System) return AddFirst(system_, line);

    // A line that isn't a ChatInfo, such as a SystemChatInfo passed with a player channel, is
    // dropped without an event.
    const auto said = std::dynamic_pointer_cast<ChatInfo>(line);
    if (!said) return;
    switch (type) {
        case ChatType::World:
            AddFirst(world_, line);
            break;
        case ChatType::StarsShare:
            AddFirst(links_, line);
            break;
        case ChatType::Team:
            AddFirst(team_, said);
            break;
        case ChatType::Society:
            AddFirst(society_, said);
            DelaySaveLocalRecord(type);
            break;
        case ChatType::Private:
            AddPrivate(said);
            DelaySaveLocalRecord(type);
            break;
        default:
            return;
    }
    QZMsgDispatcher::FireMsg(SceneEvent::ON_CHAT_INFO_ADD, {line});
}

void ChatManager::AddPrivate(const std::shared_ptr<ChatInfo>& line) {
    // An own line is filed under the player it was written to, any other under its sender. Own
    // lines are read already, so the unread count needs no update.
    if (line->IsMe) return AddFirst(private_[TakeAddressee(line->Message)], line, mostPrivateLines);
    // The partner is stored before the signals go out, so listeners can look him up.
    // SaveLocalPrivateChat also skips talks that have no partner.
    TakePartner(*line);
    AddFirst(private_[line->Gpid], line, mostPrivateLines);
    ChatInfoRedCallback(ChatInfoRedCounts());
    QZMsgDispatcher::FireMsg(FormatText(SceneEvent::ON_CHAT_INFO_PRIVATE_ADD, line->Gpid));
}

// The server sends the player's own lines back without their addressee.
std::string ChatManager::TakeAddressee(const std::string& text) {
    const auto found = std::ranges::find(written_, text, &Written::text);
    // A text that isn't in the queue goes to the partner written to or opened last.
    if (found == written_.end()) return CurPrivateChatPlayerGpid;
    const std::string gpid = found->gpid;
    // Entries before the match go too, as lines are expected back in the order they were written.
    // With "hi" to A, "ok" to B and "hi" to C waiting, "ok" yields B and leaves only C's entry, so
    // the next "hi" goes to C. The id is copied first because erasing invalidates `found`.
    written_.erase(written_.begin(), found + 1);
    return gpid;
}

void ChatManager::TakePartner(const ChatInfo& line) {
    Partner partner = GetPrivaterRecordPlayerInfo(line.Gpid);
    if (!partner) {
        partner = std::make_shared<ArenaRankData>();
        partner->GpId = line.Gpid;
        partner->Frame = line.Frame;
        partners_[line.Gpid] = partner;
    }
    // `partner` points to the object held in partners_, so these writes refresh the stored entry,
    // whether it is old or new.
    partner->PLayerName = line.Name;
    partner->Icon = line.Icon;
    partner->Level = line.Level;
    partner->VipLevel = line.VipLevel;
}

int ChatManager::ChatInfoRedCounts() const {
    int unread = 0;
    for (const auto& [gpid, lines] : private_) unread += UnreadIn(lines);
    return unread;
}

ChatManager::Lines ChatManager::GetWorldChatInfoList() const {
    return NewestFirst(Followed(Followed(world_, links_), system_));
}

ChatManager::Lines ChatManager::GetSocietyChatInfoList() const { return Followed(society_, system_); }

ChatManager::Lines ChatManager::GetTeamChatInfoList() const { return NewestFirst(Followed(team_, system_)); }

void ChatManager::AddPrivateRecordPlayer(const ArenaRankData& player) {
    // A partner who is already listed keeps his entry; try_emplace doesn't overwrite it.
    partners_.try_emplace(player.GpId, std::make_shared<ArenaRankData>(player));
}

void ChatManager::RemovePrivateRecordPlayer(const std::string& gpid,
                                            const SystemDelegate::VoidDelegate& callback) {
    // For an unknown partner nothing happens, and the callback isn't called either. Otherwise it
    // runs once both lists have changed.
    if (!partners_.contains(gpid)) return;
    partners_.erase(gpid);
    private_.erase(gpid);
    ChatInfoRedCallback(ChatInfoRedCounts());
    callback();
    DelaySaveLocalRecord(ChatType::Private);
}

void ChatManager::RedMsgByGpid(const std::string& gpid) {
    const PlayerLines& lines = private_[gpid];
    // With nothing unread, listeners and the file are left alone.
    if (UnreadIn(lines) == 0) return;
    for (const auto& line : lines) line->IsRead = true;
    ChatInfoRedCallback(ChatInfoRedCounts());
    QZMsgDispatcher::FireMsg(FormatText(SceneEvent::ON_CHAT_INFO_PRIVATE_ADD, gpid));
    DelaySaveLocalRecord(ChatType::Private);
}

// Some editions ask for a VIP level, the others for a level.
bool ChatManager::MaySpeak() {
    const PlayerInfo& player = PlayerInfo::Instance();
    // Zero turns the VIP rule off and leaves the decision to the level below. Otherwise VIP alone
    // decides: with 3 required, a player of VIP 2 is refused whatever his level.
    if (const int least = Edition::Current().vipLevelToTalk) {
        if (player.VipLevel() >= least) return true;
        WeakTipCtrl::Create(LanguageTool::GetText("chat_vip_limit_dialog", least));
        return false;
    }
    const int least = GlobalConfig::Instance().chatLevelLimit;
    if (player.Level >= least) return true;
    WeakTipCtrl::Create(LanguageTool::GetText("chat_level_limit_dialog", least));
    return false;
}

void ChatManager::SendChatMsg(int type, const std::string& msg, SystemDelegate::NetDelegate success,
                              const std::string& chatId, SystemDelegate::NetDelegate failure) {
    const int request = RequestOf(type);
    if (request == 0) return;
    // The limits hold for world and private lines; society and team lines go out without this
    // check.
    if ((type == ChatType::World || type == ChatType::Private) && !MaySpeak()) return failure(nullptr);
    JsonValue fields;
    fields.Add("msg", QZUtility::EncodeBase64(msg));
    if (type == ChatType::Private) {
        CurPrivateChatPlayerGpid = chatId;
        fields.Add("chatId", chatId);
        // Noted before the request goes out, so that both the returning line and a failure find
        // the entry.
        written_.push_back({chatId, msg});
        // The lambda copies the caller's `failure` before the variable is overwritten, so it calls
        // that one and not itself.
        failure = Bind(this, [this, msg, failure](const JsonValue& reply) {
            TakeAddressee(msg);  // the server won't send the line back
            failure(reply);
        });
    }
    Ask(request, fields, std::move(success), std::move(failure));
}

void ChatManager::LoadDMMsg() {
    // The flag is set before the request, so calls made while it runs ask nothing. It stays set
    // after a failure too, until Clear resets it.
    if (std::exchange(hasHistory_, true)) return;
    Ask(NetProtocol::ON_LOAD_DM_MSG, {}, Bind<&ChatManager::LoadDMSuccess>(this));
}

// The server lists the newest line first.
void ChatManager::LoadDMSuccess(const JsonValue& reply) {
    const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_LOAD_DM_MSG);
    const JsonValue lines = data.Get("worldChatInfo");
    // Each line is put at the front of its list, so the loop runs backwards: of three lines, 2 and
    // 1 go in first and 0 ends on top.
    for (int i = lines.GetLength() - 1; i >= 0; --i) {
        Guard("old line", [&] {
            const JsonValue line = lines.Get(i);
            const bool isLink = line.Get("type").GetInt() == ChatType::StarsShare;
            // Old lines take the path of live ones: each becomes showChatInfo and fires
            // ON_CHAT_INFO_ADD.
            AddChatInfo(isLink ? ChatType::StarsShare : ChatType::World, line);
        });
    }
    AddLoginDM(data.Get("danmuChatInfo"));
}

void ChatManager::QueryPlayerOnlineState(const std::vector<std::string>& gpIds,
                                         SystemDelegate::NetDelegate success) {
    Ask(NetProtocol::UPDATE_INFO_ONLINE, {{"gpIds", JsonUtility::CreateJsonByStrList(gpIds)}},
        std::move(success));
}

}  // namespace lordward
