// The festivals in which all players pray. They work alike, but each has prices, requests and boxes of its
// own.
#pragma once

#include <set>
#include <vector>

#include "activities/boxes/score_bar.h"
#include "config/value_lists.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

// The differences between these festivals.
struct PrayEvent {
    int event;
    int pray, takeBox, rank, buy;  // codes of requests
    int ranking;                   // code of the list that comes with the reply to `rank`
    int ownBoxes, commonBoxes;     // types of score boxes
    const char* suffix;            // end of its text keys, and of the server's key for its opening
    CostList& (*cost)(bool isTen);
    CostList& (*tokenCost)();
};

class PrayDataMgr : public ISingletonManager<PrayDataMgr> {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    static constexpr int token = 10068;  // id of the item

    // The festival of an event; the first one for an unknown event.
    static const PrayEvent& Find(int event);

    void Init();
    bool IsPrayBtnOpen(int event) const { return open_.contains(event); }

    int GetCurrentScore(const PrayEvent& prayer, bool isCommon) const;
    std::vector<ScoreBox> GetBoxes(const PrayEvent& prayer, bool isCommon) const;
    // Whether a box can be taken, or the player can pay for a prayer.
    bool IsRed(int event) const;

  private:
    std::set<int> open_;
};

}  // namespace lordward
