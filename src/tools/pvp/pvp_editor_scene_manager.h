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

    // The tables are there: the field, and the lords on it.
    void Init();

    // A hero of the table takes the place of the attacker or of the defender, or stands beside the latter.
    // Raises an error for an unknown one.
    int SetActionPlayer(PvpCampType camp, int heroId, bool isOtherDefender);
    void ClearOtherDefend();
    int Attacker() const { return attacker_; }
    int Defender() const { return defender_; }
    const PvpLogicPlayer& GetPlayer(int number) const;

    void Play(PvpCampType camp, int skillId, int level);
    // From the attacker on the defender, without fail.
    void AddBuff(int skillId, int buffId);
    void ClearBuffs();
    // Full health, also for one who has fallen.
    void Revive(int number);
    // The tables have changed: what lasts is shown anew.
    void DestroyAllEffects();
    // The roads of the field, to be changed.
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
    // What the playing refers to lasts as long as the field.
    std::deque<PvpFighter> fighters_;
    std::deque<PvpBattleFrame> frames_;
    std::unique_ptr<PvpEditorBattle> battle_;
    std::unique_ptr<PvpViewBattleManager> view_;
    int attacker_ = none, defender_ = none;
    std::vector<int> otherDefenders_;
    float intervalTime_ = 0;
};

}  // namespace lordward
