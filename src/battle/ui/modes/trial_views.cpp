// Trial story, hero trial and random checkpoint.
#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/modes/mode_hooks.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/view_hooks.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "foundation/json_value.h"
#include "foundation/text_format.h"
#include "hero_trial_wave_entity.pb.h"
#include "items/knapsack_manager.h"
#include "items/knapsack_type.h"
#include "net/codes/campaign.h"
#include "player/player_info.h"
#include "publishing/videos/gg_type.h"
#include "trial_story_wave_entity.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

// Describes trial story, hero trial and random checkpoint battles to the windows: titles, limits
// on heroes, requests and results. The views hold no fields and read the running wave, prices and
// limits from the hooks and managers at each call. Trial story reports its line-up ahead and
// starts with type and level, while the other two have no report and send the team with the start.
// Limits work on two levels: MostHeroes caps the size of the line-up, while Ban, IsOffered and
// HasRoom decide on a hero or a placement.
class TrialStoryView : public ModeView {
  public:
    std::string Title() const override {
        // The wave's type picks the first text and its level the second: level 5 looks up
        // trial_story_level_5.
        return LanguageTool::GetText(battleViewHooks.trialStory.nameKey(Wave().Type())) + " " +
               LanguageTool::GetText(FormatText("trial_story_level_{0}", Wave().Level()));
    }
    std::string CollectedSprite() const override { return "item_10001"; }
    std::optional<int> CollectedTotal(const JsonValue& data) const override {
        int coins = data.Get("coin").GetInt();  // of a lost trial
        for (const auto& [type, num] : ReadRewards(data.Get("rewardInfo"))) {
            // A coin entry among the rewards replaces the number read above and isn't added to it:
            // 50 in "coin" and a reward of 200 coins give 200. Of several coin entries the last
            // one counts.
            if (type == KnapsackType::Coin) coins = int(num);
        }
        return coins;
    }

    int MostHeroes() const override {
        // The trial's own limit comes on top of the usual one: with 6 from bases and owned heroes
        // and a heroCount of 4, the player may take 4.
        return std::min(ModeView::MostHeroes(), battleViewHooks.trialStory.heroCount());
    }
    // A hero in the used list is marked in the bar, and the inherited MayPlace then refuses it and
    // shows BanTip.
    std::string Ban(int heroId) const override {
        const std::vector<int>& used = PlayerInfo::Instance().trialStoryUsedHeroList;
        return std::find(used.begin(), used.end(), heroId) != used.end() ? "trial_story_used_tip" : "";
    }
    std::string BanTip() const override { return "trial_story_hero_use_once_"; }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        Request request = WaveRequest(NetProtocol::TRIAL_STORY_EMBATTLE);
        request.fields.Add("team", team);
        return request;
    }
    Request StartRequest(const JsonValue&) const override {
        return WaveRequest(NetProtocol::TRIAL_STORY_FIGHT);
    }
    Result GetResult() const override { return {.hasLevel = true}; }
    int Film() const override { return GGType::CoinTrail; }

  private:
    static const TrialStoryWaveEntity& Wave() { return Need(modeHooks.trialStory.wave()); }
    // Report and start share these fields, and the report adds the team after them: type 2 and
    // level 5 give {"type":2,"level":5}, then "team".
    static Request WaveRequest(int code) {
        Request request{code, {}};
        request.fields.Add("type", Wave().Type()).Add("level", Wave().Level());
        return request;
    }
};

class HeroTrialView : public ModeView {
  public:
    std::string Title() const override { return LanguageTool::GetText("achieve_week_type_8"); }
    bool HasMonsterInfo() const override { return false; }
    // A setting of 0 makes auto battle available; other values take it away.
    bool HasAutoBattle() const override { return GlobalConfig::Instance().heroTrialAutoFightOpen == 0; }
    std::string CollectedSprite() const override { return "integral"; }

    int MostHeroes() const override {
        // The usual limit by bases and owned heroes isn't applied here. A battleNum of 3 with 5
        // active heroes gives 3.
        return std::min(Wave().BattleNum(), battleViewHooks.heroTrial.activeHeroes());
    }
    // Heroes who aren't active are left out of the choice instead of being shown with a ban, as
    // this view has no Ban.
    bool IsOffered(int heroId) const override { return battleViewHooks.heroTrial.isActive(heroId); }
    bool HasRoom() const override {
        const auto& heroes = BattleManager::Instance().agentManager->GetAgentList(AgentType::HERO);
        // Asks whether one more fits, so the comparison is strict: with a battleNum of 1, an empty
        // field has room and a field with one hero has none. TellIsFull names the same number.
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

  private:
    static const HeroTrialWaveEntity& Wave() { return Need(modeHooks.heroTrial.wave()); }
};

class RandomCheckpointView : public ModeView {
  public:
    std::string Title() const override { return LanguageTool::GetText("function_name_61"); }
    // Cost stays empty, so the price counts once the fight has begun. The pause then names it
    // through LossTip, which reads Paid.
    std::optional<Reward> Paid() const override {
        return Reward{KnapsackType::Vitality, battleViewHooks.randomCheckpointCost()};
    }
    bool HasAutoBattle() const override { return false; }
    Request StartRequest(const JsonValue& team) const override {
        Request request{NetProtocol::ON_RANDOMPOINT_BATTLE_START, {}};
        // Sends the cost that Paid shows and MayRepeat checks, so the three have to keep using the
        // same hook. A cost of 8 gives "costEnergy":8 after the team.
        request.fields.Add("teamInfo", team).Add("costEnergy", battleViewHooks.randomCheckpointCost());
        return request;
    }
    Result GetResult() const override {
        return {.text = LanguageTool::GetText("random_result_lab", modeHooks.randomCheckpoint.killPercent())};
    }
    bool MayRepeat() const override {
        return KnapsackManager::Instance().IsItemEnoughWithTip(KnapsackType::Vitality,
                                                               battleViewHooks.randomCheckpointCost(), true);
    }
    int Film() const override { return GGType::Random; }
};

}  // namespace

void AddTrialViews(ModeViewMap& views) {
    views[BattleType::TrialStory] = std::make_unique<TrialStoryView>();
    views[BattleType::PveHeroTrail] = std::make_unique<HeroTrialView>();
    views[BattleType::PveRandomCheckpoint] = std::make_unique<RandomCheckpointView>();
}

}  // namespace lordward
