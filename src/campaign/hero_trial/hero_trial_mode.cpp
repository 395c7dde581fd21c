// The battles of the hero trial: monsters come without end, until no hero has time left.
#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/modes/layout_of.h"
#include "battle/ui/modes/mode_view.h"
#include "campaign/hero_trial/hero_trial_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "hero_trial_wave_entity.pb.h"
#include "net/codes/campaign.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

HeroTrialManager& Trial() { return HeroTrialManager::Instance(); }

// Looks the row up at each call, so the battle follows the manager's current map id.
const HeroTrialWaveEntity& Wave() { return BattleMode::Need(Trial().GetCurWaveEntity()); }

// The rules of the battle. The object has no state of its own: score, times and map are in the
// manager, which is why even the methods that add or submit points can be const.
class HeroTrialBattle : public BattleMode {
  public:
    // The score must last until it has been submitted, so it is reset here and not when it is
    // sent.
    void Clear() override { Trial().heroTrialIntegral = 0; }
    BattleLayout Layout() const override { return LayoutOf(Wave()); }
    std::string Music() const override { return Wave().SceneMusic(); }
    bool KeepsLineUp() const override { return true; }
    bool HasHighestSkills() const override { return true; }
    std::optional<int> TimeOf(int heroId) const override {
        // A hero who wasn't called gets a limit of 0 seconds, not an absent limit.
        return int(Trial().GetHeroTrialActivationInfo(heroId).restTime);
    }
    void OnTimeUp() const override { Trial().SendBattleEnd(); }
    void AddScore(int points, Vector3 place) const override { Trial().AddHeroTrialIntegral(points, place); }

    // The kind of monster plays no part here: base and ratio alone vary, with a fixed 1 between
    // them.
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return BattleManager::GetMonsterHp(baseHp, 1, hpRatio);
    }
    void StartWaves(GameMgr& map) const override {
        // Each path gets the same source, which draws a new monster by weight whenever it is
        // asked.
        for (int path : map.Layout().pathId) {
            map.StartPath(path, [](bool jumps) { return Trial().DrawMonster(jumps); });
        }
    }
    // A map without monsters is no victory, since the paths go on drawing new ones.
    bool EndsWithMonsters() const override { return false; }
    void Reset() const override { Trial().OnBattle(); }
};

class HeroTrialView : public ModeView {
  public:
    std::string Title() const override { return LanguageTool::GetText("achieve_week_type_8"); }
    bool HasMonsterInfo() const override { return false; }
    // The setting works the other way round from its name: 0 offers the automatic battle, other
    // values hide it.
    bool HasAutoBattle() const override { return GlobalConfig::Instance().heroTrialAutoFightOpen == 0; }
    std::optional<Collected> Collects() const override {
        return Collected{"integral", ConstantPrefab::integral};
    }

    // The smaller limit counts: if the map takes 5 heroes but 3 have time left, 3 can be picked.
    int MostHeroes() const override { return std::min(Wave().BattleNum(), Trial().GetHadActivateHeroNum()); }
    bool IsOffered(int heroId) const override { return Trial().IsHeroActivation(heroId); }
    bool HasRoom() const override {
        // Compares the heroes now in the battle with the map's own limit, so with a limit of 5 a
        // fifth hero still fits beside four.
        const auto& heroes = BattleManager::Instance().agentManager->GetAgentList(AgentType::HERO);
        return int(heroes.size()) < Wave().BattleNum();
    }
    void TellIsFull() const override {
        WeakTipCtrl::Create(LanguageTool::GetText("hero_trial_battle_count_tip", Wave().BattleNum()));
    }
    Request StartRequest(const JsonValue& team) const override {
        Request request{NetProtocol::HERO_TRIAL_ON_BATTLE, {}};
        request.fields.Add("teamInfo", team);
        return request;
    }
};

REGISTER_BATTLE(BattleType::PveHeroTrail, HeroTrialBattle, HeroTrialView);

}  // namespace
}  // namespace lordward
