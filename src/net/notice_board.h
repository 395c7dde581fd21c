// The announcements of the chosen server. A notice is new when its flag has changed since that server's
// notices were last loaded; the flags are kept in the file "NoticeRecord".
#pragma once

#include <map>
#include <string>
#include <vector>

namespace lordward {

class JsonValue;

struct NoticeNode {
    int type = 0;
    std::string title;
    std::string content;
    int flag = 0;
    bool isNew = false;
};

class NoticeBoard {
  public:
    void LoadRecords();
    // Takes the notices of a server from an answer. An answer without notices changes nothing.
    void SetNotice(const JsonValue& reply, int areaId);
    const std::vector<NoticeNode>& GetNotices() const { return notices_; }

  private:
    void SaveRecords() const;

    std::vector<NoticeNode> notices_;
    // The last known flags, by area and type.
    std::map<std::pair<int, int>, int> records_;
};

}  // namespace lordward
