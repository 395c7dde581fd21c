// What the windows of a battle show, send and allow by its kind. It stands beside BattleMode, which has what
// the battle itself needs:
//
//     title->SetText(ModeView::Current().Title());
//
// Both are classes in one file of their feature, which ends with their row:
//
//     REGISTER_BATTLE(BattleType::PveHeroTrail, HeroTrialBattle, HeroTrialView);
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/modes/battle_mode.h"
#include "battle/ui/monsters/monster_facts.h"
#include "ui/items/reward.h"

namespace lordward {

class ModeView {
  public:
    using Request = BattleMode::Request;

    // Of the running battle; raises an error when it has no window.
    static const ModeView& Current();
    static bool Register(int battleType, std::unique_ptr<ModeView> view);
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
    virtual void OpenLineUpAdvice() const {}
    virtual std::string Condition() const { return {}; }
    // The monsters that the player can look at, one for each look.
    virtual std::vector<MonsterFacts> Monsters() const;
    // One that he meets here for the first time; 0: none.
    virtual int NewMonster() const { return 0; }
    // How many steps the speed has, and the one that is kept from battle to battle.
    virtual int FastestStep() const { return 2; }
    virtual int SavedSpeed() const;
    virtual void SaveSpeed(int step) const;
    // Whether a clock ends the fight. It stands where the title was.
    virtual bool HasClock() const { return false; }
    // What flies to the counter during the fight.
    struct Collected {
        std::string sprite;  // of the counter
        const char* object;  // that flies
    };
    virtual std::optional<Collected> Collects() const { return std::nullopt; }
    // And what the counter shows once the result is there.
    virtual std::optional<int> CollectedTotal(const JsonValue& /*data*/) const { return std::nullopt; }

    // The line-up. Its places are filled up to this number of heroes.
    virtual int MostHeroes() const;
    virtual bool IsOffered(int /*heroId*/) const { return true; }
    virtual bool ShowsCamps() const { return false; }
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

    // The pause: whether the fight can be started again, and what is lost then, or when the player leaves.
    virtual bool CanStartAgain() const { return true; }
    virtual std::string LossTip() const { return PaidTip("battle_paid_tip"); }
    // Testers decide the battle at once.
    virtual std::optional<Request> Verdict(bool /*isWon*/) const { return std::nullopt; }

    // The result.
    struct Result {
        bool canRepeat = false, hasNext = false, hasLevel = false;
        bool hasOwnReward = false;  // to go back for, before that of the main task
    };
    virtual Result GetResult() const { return {}; }
    // About the mode's progress.
    virtual std::string ResultText(const JsonValue& /*data*/) const { return {}; }
    // Whether the next battle, or the same one again, can be entered; they tell the player if not.
    virtual bool MayGoOn() const { return true; }
    virtual bool MayRepeat() const { return true; }
    // Whether the tutorial wants him to go on to the next battle, or to fight a lost one again.
    virtual bool MustGoOn() const { return false; }
    virtual bool MustRepeat() const { return false; }
    // The kind of the film that brings more rewards; 0: none.
    virtual int Film() const { return 0; }

  protected:
    // What the player is told of a hero who can't fight.
    virtual std::string BanTip() const { return {}; }
    // A text with what he has paid; empty for nothing.
    std::string PaidTip(const char* key) const;
};

template <class Mode, class View>
bool RegisterBattle(int battleType) {
    return BattleMode::Register(battleType, std::make_unique<Mode>()) &&
           ModeView::Register(battleType, std::make_unique<View>());
}

#define REGISTER_BATTLE(type, Mode, View) \
    [[maybe_unused]] static const bool registered##Mode = ::lordward::RegisterBattle<Mode, View>(type)

}  // namespace lordward
