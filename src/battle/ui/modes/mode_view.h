// What the windows of a battle show, send and allow by its kind. It stands beside BattleMode, which has what
// the battle itself needs:
//
//     title->SetText(ModeView::Current().Title());
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>

#include "battle/modes/battle_mode.h"
#include "ui/items/reward.h"

namespace lordward {

class ModeView {
  public:
    using Request = BattleMode::Request;

    // Of the running battle; raises an error when it has no window.
    static const ModeView& Current();
    virtual ~ModeView() = default;

    // The window.
    virtual std::string Title() const = 0;
    virtual std::optional<Reward> Cost() const { return std::nullopt; }
    virtual std::optional<Reward> Paid() const { return Cost(); }  // once the fight has begun
    virtual int CountedItem() const { return 0; }                  // whose amount is shown; 0: none
    virtual bool HasMonsterInfo() const { return true; }
    virtual bool HasHeroInfo() const { return true; }
    virtual bool HasAutoBattle() const { return true; }
    virtual bool HasLineUpAdvice() const { return false; }
    virtual std::string Condition() const { return {}; }
    // What flies to the counter during the fight; empty: there is none.
    virtual std::string CollectedSprite() const { return {}; }
    // And what the counter shows once the result is there.
    virtual std::optional<int> CollectedTotal(const JsonValue& /*data*/) const { return std::nullopt; }

    // The line-up. Its places are filled up to this number of heroes.
    virtual int MostHeroes() const;
    virtual bool IsOffered(int /*heroId*/) const { return true; }
    // Why a hero of the bar can't fight, as the key of a text; empty when he can.
    virtual std::string Ban(int /*heroId*/) const { return {}; }
    // Whether a hero may stand on a base, in place of another one or of none. Tells the player why not.
    virtual bool MayPlace(int heroId, int replacedId) const;
    // Whether one more may come.
    virtual bool HasRoom() const { return true; }
    virtual void TellIsFull() const {}
    // Tells the server of the line-up; none: it hears of it when the fight starts.
    virtual std::optional<Request> LineUpReport(const JsonValue& /*team*/) const { return std::nullopt; }
    // Whether the server refuses a line-up that is wrong. It may still know that of a map with more
    // pedestals.
    virtual bool IsLineUpChecked() const { return false; }

    // The start. Empty when it may start, else what the player is told.
    virtual std::string Obstacle() const { return {}; }
    virtual Request StartRequest(const JsonValue& team) const = 0;
    virtual bool AwaitsReply() const { return true; }
    virtual bool StartsByItself() const { return false; }  // and so does the next one

    // The result.
    struct Result {
        bool canRepeat = false, hasNext = false, hasLevel = false, hasStatistics = true;
        bool hasOwnReward = false;  // to go back for, before that of the main task
        std::string text;           // about the mode's progress
    };
    virtual Result GetResult() const { return {}; }
    // Whether the next battle, or the same one again, can be entered; they tell the player if not.
    virtual bool MayGoOn() const { return true; }
    virtual bool MayRepeat() const { return true; }
    // The kind of the film that brings more rewards; 0: none.
    virtual int Film() const { return 0; }

  protected:
    // What the player is told of a hero who can't fight.
    virtual std::string BanTip() const { return {}; }

    template <class Row>
    static const Row& Need(const Row* row) {
        if (!row) ThrowNoBattle();
        return *row;
    }
    [[noreturn]] static void ThrowNoBattle();
};

using ModeViewMap = std::map<int, std::unique_ptr<ModeView>>;
void AddStoryViews(ModeViewMap& views);
void AddTrialViews(ModeViewMap& views);
void AddEndlessView(ModeViewMap& views);
void AddBossViews(ModeViewMap& views);

}  // namespace lordward
