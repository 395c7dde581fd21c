// The battles of the chaos story.
#include "battle/modes/layout_of.h"
#include "battle/ui/modes/mode_view.h"
#include "campaign/chaos/chaos_story_manager.h"
#include "campaign/chapter_battle.h"
#include "chaotic_realm_wave_entity.pb.h"
#include "config/language_tool.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

ChaosStoryManager& Chaos() { return ChaosStoryManager::Instance(); }

const ChaoticRealmWaveEntity& Wave() { return BattleMode::Need(Chaos().BatttleChaoticRealmWaveEntity); }

const ChaoticRealmWaveEntity* NextWave() { return Chaos().GetChaosWave(Wave().ParentId(), Wave().Id() + 1); }

class ChaosBattle : public ChapterBattle {
  public:
    bool LoadsOnce() const override { return true; }
    BattleLayout Layout() const override { return LayoutOf(Wave()); }
    int BossId() const override { return Chaos().BatttleChaoticRealmWaveEntity ? Wave().IsBoss() : 0; }
    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        return {Heroes(GameUtil::GetServerJsonToData(json, NetCall::ON_LOAD_EMBATTLE_INFO), towers)};
    }
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return BattleManager::GetMonsterHp(baseHp, Wave().LevelRatio(), hpRatio);
    }

    std::optional<Request> EndRequest() const override {
        return EndOf(NetProtocol::ON_CHAOS_BATTLE_FINISH, Wave());
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_CHAOS_STORY_BATTLE_REWARD);
        const bool isWin = data.Get("star").GetInt() > 0;
        return Result{isWin, isWin ? data : JsonValue(nullptr)};
    }

    void Reset() const override { Chaos().StartChaosBattle(Wave().Id(), Wave().ParentId()); }
    void Next() const override {
        const ChaoticRealmWaveEntity* next = NextWave();
        if (!next) return;
        Chaos().BatttleChaoticRealmWaveEntity = next;
        Reset();
    }
    std::optional<GotoPageInfo> ReturnPage() const override {
        const int chapter = Wave().ParentId();
        return GotoPageInfo{WndType::ChaosStory, {chapter / 1000, chapter, Wave().Id()}};
    }
};

class ChaosView : public ModeView {
  public:
    std::string Title() const override {
        return LanguageTool::GetText("chaos_battle_name", Wave().ParentId() % 1000, Wave().Id());
    }
    std::optional<Reward> Cost() const override { return FirstCost(Wave()); }
    int CountedItem() const override { return Cost().value_or(Reward()).type; }
    bool HasAutoBattle() const override { return false; }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        Request request{NetProtocol::ON_CHAOS_EMBATTLE, WaveFields(Wave())};
        request.fields.Add("team", team);
        return request;
    }
    Request StartRequest(const JsonValue&) const override {
        return {NetProtocol::ON_CHAOS_BATTLE_START, WaveFields(Wave())};
    }
    std::string LossTip() const override { return PaidTip("battle_paid_fight_tip"); }

    Result GetResult() const override {
        return {.canRepeat = true, .hasNext = NextWave() != nullptr, .hasLevel = true};
    }
    bool MayGoOn() const override { return !NextWave() || MayFight(*NextWave()); }
    bool MayRepeat() const override { return MayFight(Wave()); }

  private:
    static bool MayFight(const ChaoticRealmWaveEntity& wave) {
        if (!Chaos().IsWaveOpen(wave)) {
            WeakTipCtrl::CreateTip("story_not_open");
            return false;
        }
        if (Chaos().GetChaosStoryFightCount(wave.ParentId(), wave.Id()) <= 0) {
            WeakTipCtrl::CreateTip("server_error_message_8805");
            return false;
        }
        return KnapsackManager::Instance().IsItemEnoughWithTip(wave.CostInfo(), true);
    }
};

REGISTER_BATTLE(BattleType::PveChaosInstance, ChaosBattle, ChaosView);

}  // namespace
}  // namespace lordward
