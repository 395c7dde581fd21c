// The festivals in which all players pray: they are alike, and each has prices, requests and boxes of its
// own.
#pragma once

#include <set>
#include <vector>

#include "activities/boxes/score_bar.h"
#include "config/value_lists.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"

namespace lordward {

// What tells one such festival from the others.
struct PrayEvent {
    int event;
    int pray, takeBox, rank, buy;  // codes of requests
    int ranking;                   // and of the list that comes with a reply
    int ownBoxes, commonBoxes;     // types of score boxes
    const char* suffix;            // of its texts, and of the server's word that it is open
    CostList& (*cost)(bool isTen);
    CostList& (*tokenCost)();
};

class PrayDataMgr : public ISingletonManager<PrayDataMgr> {
  public:
    using NetDelegate = SystemDelegate::NetDelegate;

    static constexpr int token = 10068;  // an item

    // The first one for an unknown event.
    static const PrayEvent& Find(int event);

    void Init();
    bool IsPrayBtnOpen(int event) const { return open_.contains(event); }

    int GetCurrentScore(const PrayEvent& prayer, bool isCommon) const;
    std::vector<ScoreBox> GetBoxes(const PrayEvent& prayer, bool isCommon) const;
    // A box can be taken, or a prayer paid.
    bool IsRed(int event) const;

  private:
    std::set<int> open_;
};

}  // namespace lordward
