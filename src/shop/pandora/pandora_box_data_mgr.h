// The treasure box that is being opened.
#pragma once

#include <cstdint>

#include "foundation/json_value.h"
#include "foundation/singleton_manager.h"
#include "net/game_manager.h"

namespace lordward {

class PandoraBoxDataMgr : public ISingletonManager<PandoraBoxDataMgr> {
  public:
    // Reads "pandoraTime" and "pandoraId"; without the latter the box stays the same.
    void Load(const JsonValue& json);
    void Clear() { endTime_ = boxId_ = 0; }

    // When the box will be open; 0: no box is being opened.
    std::int64_t CurBoxRemainTime() const { return endTime_; }
    int CurOpenBoxId() const { return boxId_; }
    bool IsOpening() const { return endTime_ > 0; }
    bool IsShowRed() const { return IsOpening() && GameManager::Instance().GetCurrentTime() >= endTime_; }

  private:
    std::int64_t endTime_ = 0;
    int boxId_ = 0;
};

}  // namespace lordward
