/*
 * Keeps the notices of the chosen server and decides which are new by comparing their flags with
 * those remembered from earlier answers. The remembered flags cover all areas and are written to a
 * file after each answer that has notices. LoadRecords has to run before SetNotice, or notices
 * that the player already knows count as new.
 */
#include "net/notice_board.h"

#include "config/vorn_data_manager.h"
#include "engine/core/checked.h"
#include "foundation/json_value.h"
#include "foundation/player_text.h"
#include "notice_record_root.pb.h"

namespace lordward {
namespace {

constexpr char recordFile[] = "NoticeRecord";

}  // namespace

void NoticeBoard::LoadRecords() {
    records_.clear();
    const auto root =
        VornDataManager::LoadData<NoticeRecordRoot>(recordFile, VornDataManager::DATA_LOG_FORMAT);
    // When nothing could be loaded, the records are empty at this point, and a file without
    // entries is written.
    if (!root) return SaveRecords();
    for (const NoticeRecordEntity& entity : root->root()) {
        records_[{entity.AreaId(), entity.Type()}] = entity.Flag();
    }
}

void NoticeBoard::SetNotice(const JsonValue& reply, int areaId) {
    const JsonValue notices = reply.Get("notices");
    if (notices.GetLength() <= 0) return;
    notices_.clear();
    for (const JsonValue& json : notices.GetElements()) {
        NoticeNode notice{.type = json.Get("type").GetInt(),
                          .title = PlayerText(json.Get("title")),
                          .content = PlayerText(json.Get("content")),
                          .flag = json.Get("flag").GetInt()};
        for (const NoticeNode& earlier : notices_) {
            if (earlier.type == notice.type) throw std::invalid_argument("two notices of one type");
        }
        // An existing record is left as it is, so the old flag can still be compared. With 3
        // stored and 4 received the notice is new; 4 is then stored, and the same answer later
        // isn't new.
        const auto [record, isNew] = records_.try_emplace({areaId, notice.type}, notice.flag);
        notice.isNew = isNew || record->second != notice.flag;
        record->second = notice.flag;
        notices_.push_back(std::move(notice));
    }
    SaveRecords();
}

void NoticeBoard::SaveRecords() const {
    NoticeRecordRoot root;
    for (const auto& [key, flag] : records_) {
        NoticeRecordEntity* entity = root.add_root();
        entity->set_areaid(key.first);
        entity->set_type(key.second);
        entity->set_flag(flag);
    }
    VornDataManager::WriteData(recordFile, root, VornDataManager::DATA_LOG_FORMAT);
}

}  // namespace lordward
