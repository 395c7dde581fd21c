// What the windows of a battle show, send and allow, by the kind of battle. A ModeView stands beside a
// BattleMode, which has what the battle itself needs:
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

    // The view of the running battle; raises an error if its kind has no view.
    static const ModeView& Current();
    static bool Register(int battleType, std::unique_ptr<ModeView> view);
    virtual ~ModeView() = default;

    // For the battle window.
    virtual std::string Title() const = 0;
    virtual std::optional<Reward> Cost() const { return std::nullopt; }
    virtual std::optional<Reward> Paid() const { return Cost(); }  // the price once the fight has begun
    virtual int CountedItem() const { return 0; }                  // the item whose amount is shown; 0: none
    virtual bool HasMonsterInfo() const { return true; }
    virtual bool HasHeroInfo() const { return true; }
    virtual bool HasAutoBattle() const { return true; }
    virtual bool HasLineUpAdvice() const { return false; }
    virtual void OpenLineUpAdvice() const {}
    virtual std::string Condition() const { return {}; }
    // The monsters that the player can look at, one for each figure.
    virtual std::vector<MonsterFacts> Monsters() const;
    // A monster that the player meets here for the first time; 0: none.
    virtual int NewMonster() const { return 0; }
    // The number of steps of the battle's speed, and the step that is kept from battle to battle.
    virtual int FastestStep() const { return 2; }
    virtual int SavedSpeed() const;
    virtual void SaveSpeed(int step) const;
    // Whether a clock ends the fight. The clock takes the place of the title.
    virtual bool HasClock() const { return false; }
    // The objects that fly to the counter during the fight.
    struct Collected {
        std::string sprite;  // picture of the counter
        const char* object;  // the object that flies
    };
    virtual std::optional<Collected> Collects() const { return std::nullopt; }
    // The number on the counter once the result is there.
    virtual std::optional<int> CollectedTotal(const JsonValue& /*data*/) const { return std::nullopt; }

    // For the line-up. MostHeroes is the number of heroes that may fight.
    virtual int MostHeroes() const;
    virtual bool IsOffered(int /*heroId*/) const { return true; }
    virtual bool ShowsCamps() const { return false; }
    // The reason why a hero of the bar can't fight, as a text key; empty when it can.
    virtual std::string Ban(int /*heroId*/) const { return {}; }
    // Whether a hero may stand on a base, in place of another hero or of none. If not, the player is told
    // why.
    virtual bool MayPlace(int heroId, int replacedId) const;
    // Whether one more hero may come onto the field.
    virtual bool HasRoom() const { return true; }
    virtual void TellIsFull() const {}
    // The request that tells the server of a changed line-up. None: the server learns the line-up at the
    // start of the fight.
    virtual std::optional<Request> LineUpReport(const JsonValue& /*team*/) const { return std::nullopt; }
    // Whether the server refuses a wrong line-up. It may still know one from a map with more tower bases.
    virtual bool IsLineUpChecked() const { return false; }

    // For the start. Obstacle is what the player is told if the fight can't start; empty if it can.
    virtual std::string Obstacle() const { return {}; }
    virtual Request StartRequest(const JsonValue& team) const = 0;
    virtual bool AwaitsReply() const { return true; }
    virtual bool StartsByItself() const { return false; }  // the next battle starts by itself, too

    // For the pause: whether the player can start the fight again, and the text about what he loses by that,
    // or by leaving.
    virtual bool CanStartAgain() const { return true; }
    virtual std::string LossTip() const { return PaidTip("battle_paid_tip"); }
    // The request by which a tester decides the battle at once.
    virtual std::optional<Request> Verdict(bool /*isWon*/) const { return std::nullopt; }

    // For the result.
    struct Result {
        bool canRepeat = false, hasNext = false, hasLevel = false;
        bool hasOwnReward = false;  // the mode's own reward comes before that of the main task
    };
    virtual Result GetResult() const { return {}; }
    // A text about the mode's progress.
    virtual std::string ResultText(const JsonValue& /*data*/) const { return {}; }
    // Whether the player can enter the next battle, or the same one again; if not, he is told why.
    virtual bool MayGoOn() const { return true; }
    virtual bool MayRepeat() const { return true; }
    // Whether the tutorial wants the player to go on to the next battle, or to fight a lost one again.
    virtual bool MustGoOn() const { return false; }
    virtual bool MustRepeat() const { return false; }
    // The kind of film that brings more rewards; 0: none.
    virtual int Film() const { return 0; }

  protected:
    // What the player is told when he taps a hero who can't fight.
    virtual std::string BanTip() const { return {}; }
    // A text with the price that the player has paid; empty for none.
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
