// The wish list. It stays on this device, in a file for each account and player.
#include "avalon_code_like_root.pb.h"
#include "config/vorn_data_manager.h"
#include "engine/core/checked.h"
#include "foundation/text_format.h"
#include "net/player_file.h"
#include "net/session_manager.h"
#include "player/player_info.h"
#include "powers/codes/avalon_code_mgr.h"

namespace lordward {

namespace {

// The name is built anew at each call, so login id and player id must be set before marks are
// loaded or saved; otherwise they belong to another file.
std::string LikeFile() {
    return WithoutFolders(FormatText("avalon_code_like_{0}_{1}", SessionManager::GetInstance().GetLoginId(),
                                     PlayerInfo::Instance().GpId));
}

}  // namespace

// A missing code, a missing attribute and a stored 0 all count as not marked.
bool AvalonCodeMgr::GetLike(int codeId, int attrId) const {
    const auto* marks = Find(likes_, codeId);
    const int* mark = marks ? Find(*marks, attrId) : nullptr;
    return mark && *mark > 0;
}

void AvalonCodeMgr::SetLike(int codeId, int attrId, bool isLiked) {
    // Removing a mark keeps the entry with the value 0, and that entry is saved as well.
    likes_[codeId][attrId] = isLiked ? 1 : 0;
    SaveLikeData();
}

void AvalonCodeMgr::LoadLikeData() {
    const auto root =
        VornDataManager::LoadExteralData<AvalonCodeLikeRoot>(LikeFile(), VornDataManager::DATA_LOG_FORMAT);
    if (!root) return;
    likes_.clear();
    // If a pair of code and attribute occurs twice, the later entry wins.
    for (const AvalonCodeLikeEntity& mark : root->root()) likes_[mark.id()][mark.attrid()] = mark.val();
}

// Flattens the nested index into one entry for each pair: a code with two attributes in it gives
// two entries. The whole list is written each time.
void AvalonCodeMgr::SaveLikeData() const {
    AvalonCodeLikeRoot root;
    for (const auto& [codeId, marks] : likes_) {
        for (const auto& [attrId, value] : marks) {
            AvalonCodeLikeEntity& mark = *root.add_root();
            mark.set_id(codeId);
            mark.set_attrid(attrId);
            mark.set_val(value);
        }
    }
    VornDataManager::WriteData(LikeFile(), root, VornDataManager::DATA_LOG_FORMAT);
}

}  // namespace lordward
