// The chat records on this device: a file for private talks and one for the guild's channel.
#include <algorithm>

#include "chat_record_root.pb.h"
#include "config/global_config.h"
#include "config/vorn_data_manager.h"
#include "engine/core/component.h"
#include "foundation/loom.h"
#include "foundation/qz_utility.h"
#include "foundation/text_format.h"
#include "net/game_manager.h"
#include "net/player_file.h"
#include "net/session_manager.h"
#include "player/player_info.h"
#include "publishing/game_platform.h"
#include "social/chat_manager.h"

namespace lordward {

namespace {

constexpr int mostRecords = 50;

constexpr const char* folder = VornDataManager::DATA_LOG_FORMAT;

// Files were once named after the server alone, so that all accounts of this device shared them. The lines in
// such a file tell whose it was.
std::unique_ptr<ChatRecordRoot> TakeSharedFile(const char* channel) {
    const std::string name =
        FormatText("ChatRecord_{0}_{1}", SessionManager::GetInstance().GetCurrentServerId(), channel);
    auto root = VornDataManager::LoadExteralData<ChatRecordRoot>(name, folder);
    if (!root) return nullptr;
    const auto isMe = [](const ChatRecordEntity& record) { return record.isme() == 1; };
    const auto isOthers = [&](const ChatRecordEntity& record) {
        return isMe(record) && record.gpid() != PlayerInfo::Instance().GpId;
    };
    // The file is taken only if it holds at least one own line and all its own lines are this
    // player's. If A and B both wrote in it, neither gets it; if it holds no own line, its owner
    // can't be told.
    if (std::ranges::none_of(root->root(), isMe) || std::ranges::any_of(root->root(), isOthers))
        return nullptr;
    // The lines live on in `root`, and LoadRecords saves them under the player's own file name
    // right after.
    VornDataManager::RemoveFile(name, folder);
    return root;
}

bool IsYoung(const ChatInfo& line) {
    // Both times are in seconds. A line whose age equals the limit is already too old.
    return GameManager::Instance().GetCurrentTime() - line.Time < GlobalConfig::Instance().chatLimitTime;
}

// Removes the oldest lines of all talks.
void RemoveOldest(ChatRecordRoot& root) {
    // The limit counts all talks of the file together, so a lively talk can push out the lines of
    // a quiet one. With 53 records the three with the smallest time go, whichever talk they belong
    // to.
    auto& records = *root.mutable_root();
    while (records.size() > mostRecords)
        records.erase(std::ranges::min_element(records, {}, &ChatRecordEntity::time));
}

// Writes the fields that both channels share. The reference points into `root`, so the caller can
// add the partner's fields to the same record before any are removed.
ChatRecordEntity& AddRecord(ChatRecordRoot& root, const ChatInfo& line) {
    ChatRecordEntity& record = *root.add_root();
    record.set_gpid(line.Gpid);
    record.set_icon(line.Icon);
    record.set_name(line.Name);
    record.set_level(line.Level);
    record.set_viplevel(line.VipLevel);
    record.set_message(QZUtility::EncodeBase64(line.Message));
    record.set_isme(line.IsMe);
    record.set_isread(line.IsRead);
    record.set_time(line.Time);
    record.set_blueviplevel(line.hall.level);
    record.set_isbluevip(line.hall.isMember);
    record.set_isblueyearvip(line.hall.isYearly);
    record.set_issuperbluevip(line.hall.isSuper);
    return record;
}

// The reverse of AddRecord: a field added to one has to be added to the other. The text is base64
// in the file and plain in memory.
std::shared_ptr<ChatInfo> ReadRecord(int type, const ChatRecordEntity& record) {
    auto line = std::make_shared<ChatInfo>();
    line->Type = type;
    line->Time = record.time();
    line->Gpid = record.gpid();
    line->Icon = record.icon();
    line->Name = record.name();
    line->Level = record.level();
    line->VipLevel = record.viplevel();
    line->Message = QZUtility::DecodeBase64(record.message());
    line->IsMe = record.isme() == 1;
    line->IsRead = record.isread() == 1;
    // The values are matched by position, so their order must follow the fields of HallMembership.
    line->hall = {record.blueviplevel(), record.isbluevip(), record.isblueyearvip(), record.issuperbluevip()};
    return line;
}

void SortNewestFirst(ChatManager::PlayerLines& lines) {
    // Lines of the same second keep the order of the file, which was written from a list with the
    // newest first.
    std::ranges::stable_sort(lines, std::greater(), [](const auto& line) { return line->Time; });
}

// Waiting a frame lets lines that arrive together share one write instead of rewriting the file
// for each.
Routine SaveNextFrame() {
    co_await NextFrame();
    ChatManager::Instance().SavePending();
}

}  // namespace

void ChatManager::DelaySaveLocalRecord(int type) {
    Component* host = Loom::Current();
    // A kind that is already noted starts no second routine. The host is tested first, because a
    // kind noted without a routine to save it would keep later calls from starting one.
    if (host && unsaved_.insert(type).second) host->StartRoutine(SaveNextFrame());
}

void ChatManager::SavePending() {
    // The set is emptied before the saving starts. If both kinds were noted, the first routine
    // saves both and the second finds nothing to do.
    for (const int type : std::exchange(unsaved_, {})) {
        if (type == ChatType::Private) SaveLocalPrivateChat();
        if (type == ChatType::Society) SaveSocietyChat();
    }
}

// Rewrites the whole file from memory, so whatever isn't in private_ by now is lost from it.
void ChatManager::SaveLocalPrivateChat() const {
    ChatRecordRoot root;
    for (const auto& [gpid, lines] : private_) {
        const Partner partner = GetPrivaterRecordPlayerInfo(gpid);
        // Without a partner there is no name or icon to store for the talk, so its lines are left
        // out.
        if (!partner) continue;
        for (const auto& line : lines) {
            if (!IsYoung(*line)) continue;
            ChatRecordEntity& record = AddRecord(root, *line);
            // The partner's id names the talk, while the record's gpid names the sender. In the
            // player's own lines the two differ, and loading needs this one to find the talk.
            record.set_gpidroot(gpid);
            record.set_nameroot(partner->PLayerName);
            record.set_iconroot(partner->Icon);
            record.set_levelroot(partner->Level);
            // Elsewhere the field keeps its default of 0, and a partner made from the file starts
            // with that level.
            if (GamePlatform::IsHalvekQQGame()) record.set_viplevelroot(partner->VipLevel);
        }
    }
    RemoveOldest(root);
    Write("Private", root);
}

void ChatManager::SaveSocietyChat() const {
    ChatRecordRoot root;
    for (const auto& line : society_) {
        if (IsYoung(*line)) AddRecord(root, *line);
    }
    RemoveOldest(root);
    Write("Society", root);
}

std::string ChatManager::FileName(const char* channel) const {
    // The name uses the player whose records are loaded, not the one in PlayerInfo, so pending
    // lines go to the file of the player they belong to.
    return FormatText(CHAT_DATA_FILE, SessionManager::GetInstance().GetCurrentServerId(), recordsOf_,
                      channel);
}

void ChatManager::Write(const char* channel, const ChatRecordRoot& root) const {
    // Before LoadRecords and after Clear no player is set. Writing then would replace a file whose
    // lines haven't been read yet.
    if (!recordsOf_.empty()) VornDataManager::WriteData(FileName(channel), root, folder);
}

std::unique_ptr<ChatRecordRoot> ChatManager::Read(const char* channel) const {
    auto root = VornDataManager::LoadExteralData<ChatRecordRoot>(FileName(channel), folder);
    // The shared file is tried only while the player has no file of his own for this channel.
    return root ? std::move(root) : TakeSharedFile(channel);
}

void ChatManager::LoadRecords() {
    // The id becomes part of a file name, so it must not carry a path.
    const std::string player = WithoutFolders(PlayerInfo::Instance().GpId);
    // A second call for the same player stops here; reading again would double each line. The
    // lists aren't emptied here, so Clear has to run before another player's records are loaded.
    if (std::exchange(recordsOf_, player) == player) return;
    if (const auto root = Read("Private")) {
        for (const ChatRecordEntity& record : root->root()) TakePrivateRecord(record);
        // Lines may have arrived before the file was read, and the records were appended behind
        // them, so each talk is sorted anew.
        for (auto& [gpid, lines] : private_) SortNewestFirst(lines);
    }
    // Writing back at once drops lines that are too old and gives lines from a shared file their
    // new home.
    SaveLocalPrivateChat();
    // The lines of a guild that the player has left meanwhile are gone.
    if (const auto root = IsInSociety ? Read("Society") : nullptr) {
        for (const auto& record : root->root()) society_.push_back(ReadRecord(ChatType::Society, record));
        SortNewestFirst(society_);
    }
    // IsInSociety has to be set before LoadRecords runs: if it is false, the file isn't read, and
    // this overwrites it with what society_ holds.
    SaveSocietyChat();
    ChatInfoRedCallback(ChatInfoRedCounts());
}

void ChatManager::TakePrivateRecord(const ChatRecordEntity& record) {
    // A partner who is already known is kept, since his data may come from a newer line than the
    // record.
    if (!GetPrivaterRecordPlayerInfo(record.gpidroot())) {
        auto partner = std::make_shared<ArenaRankData>();
        partner->GpId = record.gpidroot();
        partner->PLayerName = record.nameroot();
        partner->Icon = record.iconroot();
        partner->Level = record.levelroot();
        partner->VipLevel = record.viplevelroot();
        partners_[partner->GpId] = partner;
    }
    private_[record.gpidroot()].push_back(ReadRecord(ChatType::Private, record));
}

}  // namespace lordward
