#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "engine/core/component.h"
#include "pvp/simulation/battle_record.h"
#include "tools/pvp/pvp_path_tools.h"

namespace lordward {

class PvpEditorBattle;
class PvpLogicPlayer;
class PvpScheduler;
class PvpViewBattleManager;

// The field of the editor of battles between players: one hero on each side, more defenders if asked for, and
// the lords. Each skill and each buff is played by itself. Heroes are named by their numbers.
class PvpEditorSceneManager : public Component {
  public:
    static constexpr int none = -1;

    PvpEditorSceneManager();
    ~PvpEditorSceneManager() override;

    // Called when the tables are loaded: makes the field, and the lords on it.
    void Init();

    // A hero of the table takes the place of the attacker or of the defender, or stands beside the latter.
    // Raises an error for an unknown hero.
    int SetActionPlayer(PvpCampType camp, int heroId, bool isOtherDefender);
    void ClearOtherDefend();
    int Attacker() const { return attacker_; }
    int Defender() const { return defender_; }
    const PvpLogicPlayer& GetPlayer(int number) const;

    void Play(PvpCampType camp, int skillId, int level);
    // The attacker lays a buff on the defender; it never fails.
    void AddBuff(int skillId, int buffId);
    // Removes all buffs and their effects from everybody.
    void ClearBuffs();
    // Gives a hero full health, even after it has fallen.
    void Revive(int number);
    // Shows the roads of the field, which can then be changed.
    void ShowRoads(bool isShown) { roads_->SetShown(isShown); }

    void OnFrame() override;
    void OnDestroy() override;

  private:
    PvpLogicPlayer& Player(int number) const;
    void ShowPlayer(int number);
    void OnBuffAction();
    void Show(PvpBattleFrame frame);

    Ref<PvpScheduler> scheduler_;
    Ref<PvpPathTools> roads_;
    // A deque, because what is being played points to the fighters: they stay where they are as long as the
    // field.
    std::deque<PvpFighter> fighters_;
    std::deque<PvpBattleFrame> frames_;
    std::unique_ptr<PvpEditorBattle> battle_;
    std::unique_ptr<PvpViewBattleManager> view_;
    int attacker_ = none, defender_ = none;
    std::vector<int> otherDefenders_;
    float intervalTime_ = 0;
};

}  // namespace lordward
