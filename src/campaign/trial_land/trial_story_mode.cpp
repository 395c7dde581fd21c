// How the battles of the trial story differ from others.
#include <algorithm>
#include <cmath>

#include "battle/battle_manager.h"
#include "battle/modes/layout_of.h"
#include "battle/ui/drops/show_gold_manager.h"
#include "battle/ui/modes/mode_view.h"
#include "campaign/trial_land/trial_land_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "player/player_info.h"
#include "publishing/videos/gg_type.h"
#include "tables/number_list.h"
#include "trial_story_entity.pb.h"
#include "trial_story_wave_entity.pb.h"

namespace lordward {
namespace {

// Supplies the rules and the screen texts of a trial battle through two classes registered for one
// battle type. Neither keeps state: both look up the current difficulty and its kind in
// TrialLandManager at each call, so battleEntity must be set before a battle is entered. At the
// end EndRequest reports the outcome, and TakeResult enters the server's stars and the played run
// in the manager.
TrialLandManager& Trials() { return TrialLandManager::Instance(); }

const TrialStoryWaveEntity& Wave() { return BattleMode::Need(Trials().battleEntity); }

// The kind is found through the type of the current wave row, so it follows battleEntity as well.
const TrialStoryEntity& Kind() { return BattleMode::Need(Trials().GetTrialStoryEntity(Wave().Type())); }

class TrialStoryBattle : public BattleMode {
  public:
    BattleLayout Layout() const override {
        BattleLayout layout = LayoutOf(Wave());
        layout.birthTips.clear();
        layout.assistTowerId = 0;
        return layout;
    }
    std::string Music() const override { return Kind().SceneMusic(); }
    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        return {Heroes(json.Get("data"), towers)};
    }
    // The amplification is in thousandths, and fractions are cut: at 1250, a health of 333 becomes
    // 416.25 and then 416.
    float LordMaxHp(float hp) const override { return std::floor(hp * Kind().HpAmplification() / 1000); }
    // The level must be the one that CalculateMonsterMeanHp uses. Otherwise MeanHp wouldn't fit
    // the health that the monsters really have.
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return BattleManager::GetMonsterHp(baseHp, Wave().OpenLevel(), hpRatio);
    }
    Coin DroppedCoin() const override { return {Trials().MeanHp, Trials().MeanGold}; }

    SelfLoss SelfDecHp() const override {
        constexpr int bleedingTrial = 4;
        const auto& loss = Wave().ContinuousBloodLoss();
        if (Wave().Type() != bleedingTrial || loss.empty()) return {};
        // The first number of the list goes last, as a flag that is false only for 1: the list 2,
        // 5, 10 gives 5, 10 and true.
        return {NumberAt(loss, 1), NumberAt(loss, 2), NumberAt(loss, 0) != 1};
    }

    std::optional<Request> EndRequest() const override {
        const Agents* lord = BattleManager::Instance().agentManager->MainHeroAgent();
        // A missing lord counts as unhurt. The answer picks the gold to submit: the sum counted by
        // ShowGoldManager if he was hurt, or else the whole DropRewardNum.
        const bool isHurt = lord && lord->curHp != lord->preHp;
        Request request{NetProtocol::TRIAL_STORY_SUBMIT, {}};
        request.fields.Add("type", Wave().Type())
            .Add("level", Wave().Level())
            .Add("remainHp", LordHp())
            .Add("battleId", BattleManager::Instance().battleId)
            .Add("dogShit",
                 isHurt ? float(ShowGoldManager::Instance().allTrailHurtGold) : Trials().DropRewardNum);
        return request;
    }
    // The server's stars decide: none means a lost battle. The run is counted in either case.
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::LOAD_TRIAL_STORY_RESULT);
        const int star = data.Get("star").GetInt();
        Trials().UpdateStoryStar(Wave().Type(), Wave().Level(), star);
        Trials().AddTrialStoryCount(Wave().Type());
        return Result{star > 0, data};
    }

    // Asks for new battle information on the same row, so a repeated battle takes the whole path
    // through OnFight again.
    void Reset() const override { Trials().Fight(Wave()); }
};

class TrialStoryView : public ModeView {
  public:
    std::string Title() const override {
        return LanguageTool::GetText(Kind().Name()) + " " +
               LanguageTool::GetText(FormatText("trial_story_level_{0}", Wave().Level()));
    }
    std::optional<Collected> Collects() const override {
        return Collected{"item_10001", ConstantPrefab::gold};
    }
    // A coin reward replaces the plain coin number and isn't added to it: 40 coins and a reward of
    // 200 give 200.
    std::optional<int> CollectedTotal(const JsonValue& data) const override {
        int coins = data.Get("coin").GetInt();  // the coins of a lost trial
        for (const auto& [type, num] : ReadRewards(data.Get("rewardInfo"))) {
            if (type == KnapsackType::Coin) coins = int(num);
        }
        return coins;
    }

    // The manager's hero count can only lower the usual limit: 5 and 3 give 3.
    int MostHeroes() const override { return std::min(ModeView::MostHeroes(), Trials().HeroCount()); }
    std::string Ban(int heroId) const override {
        const std::vector<int>& used = PlayerInfo::Instance().trialStoryUsedHeroList;
        return std::ranges::find(used, heroId) != used.end() ? "trial_story_used_tip" : "";
    }
    std::string BanTip() const override { return "trial_story_hero_use_once_"; }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        Request request = WaveRequest(NetProtocol::TRIAL_STORY_EMBATTLE);
        request.fields.Add("team", team);
        return request;
    }
    // The team isn't sent here, as LineUpReport has its own request for it.
    Request StartRequest(const JsonValue&) const override {
        return WaveRequest(NetProtocol::TRIAL_STORY_FIGHT);
    }
    Result GetResult() const override { return {.hasLevel = true}; }
    int Film() const override { return GGType::CoinTrail; }

  private:
    // Both requests take type and level from here, so that they name the same difficulty.
    static Request WaveRequest(int code) {
        Request request{code, {}};
        request.fields.Add("type", Wave().Type()).Add("level", Wave().Level());
        return request;
    }
};

REGISTER_BATTLE(BattleType::TrialStory, TrialStoryBattle, TrialStoryView);

}  // namespace
}  // namespace lordward
