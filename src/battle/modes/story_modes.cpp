// Battles for the stars of a chapter: story, purgatory, chaos story and star battlefield.
#include "battle/battle_manager.h"
#include "battle/map/map_manger.h"
#include "battle/modes/battle_modes.h"
#include "battle/modes/layout_of.h"
#include "battle/modes/mode_hooks.h"
#include "battle/waves/monster_manager.h"
#include "chaotic_realm_wave_entity.pb.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "heroes/skill_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "purgatory_monster_entity.pb.h"
#include "star_chapter_wave_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"

namespace lordward {
namespace {

// Asks for a battle; the reply sets it up.
void AskForBattle(int code, const RequestFields& fields = {}) {
    // Only sends the question: the battle is not yet set up when this returns. OnFightOver takes
    // the reply and OnFightFail a failure, both on the one BattleManager.
    BattleManager* battle = &BattleManager::Instance();
    AskWithMask(code, fields, Bind<&BattleManager::OnFightOver>(battle),
                Bind<&BattleManager::OnFightFail>(battle));
}

// A row without a ratio reads as 0, which would leave monsters without health; so 0 and below
// count as 1, while 1.5 stays 1.5.
float WaveFactor(float ratio) { return ratio > 0 ? ratio : 1; }

// Of a chapter's wave, which counts by the health that the lord has left.
class ChapterBattle : public BattleMode {
  protected:
    template <class Wave>
    static Request EndOf(int code, const Wave& wave) {
        // Fires at each call, so EndRequest is no mere query in the modes that use this; ask it
        // once per battle.
        FireFinishBattle();
        Request request{code, {}};
        request.fields.Add("id", wave.Id())
            .Add("parentId", wave.ParentId())
            .Add("remainHp", LordHp())
            .Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
};

// Its battle is the wave that the story hook names. Fight() sets that wave and asks the server;
// layout, music, health and requests then read it back through Wave().
class StoryBattle : public ChapterBattle {
  public:
    BattleLayout Layout() const override { return LayoutOf(Wave()); }
    // The row's IsBoss value is handed out as the id. Without a chosen wave it is 0, and Wave()
    // isn't reached.
    int BossId() const override { return modeHooks.story.wave() ? Wave().IsBoss() : 0; }
    std::string Music() const override { return modeHooks.story.music(Wave().ParentId()); }
    bool HasInjuryRatio() const override { return true; }

    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        std::vector<int> heroes = Heroes(Data(NetCall::ON_LOAD_EMBATTLE_INFO, json), towers);
        // The last base is kept for the one who comes to help.
        if (BattleManager::GetStoryWaveId() == SkillManager::helpBattle && !heroes.empty()) heroes.back() = 0;
        return {heroes, {}, false};
    }

    // Two steps: GetMonsterHp applies the level and health ratios, then the wave's own ratio
    // multiplies the outcome. The monster's row isn't used.
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return BattleManager::GetMonsterHp(baseHp, Wave().LevelRatio(), hpRatio) *
               WaveFactor(Wave().WaveRatio());
    }

    std::optional<Request> EndRequest() const override {
        return EndOf(NetProtocol::ON_SERVER_BATTLE_CHECK, Wave());
    }

    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        // Chapter info is handed on before the stars are looked at, so a lost battle updates it
        // too. The message comes after it, so that listeners find the new state.
        modeHooks.story.updateChapterInfo(Data(NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO, reply));
        QZMsgDispatcher::FireMsg(SceneEvent::REFRESH_STORY_SCHEDULE);
        const JsonValue data = Data(NetCall::ON_BATTLE_END_REWARD, reply);
        // Fewer than one star is a loss and carries no reward data. The heroes' anger is saved on
        // a win only.
        if (data.Get("star").GetInt() < 1) return Result{false, nullptr};
        BattleManager::Instance().SaveHerosAngerToFile();
        return Result{true, data};
    }

    void Reset() const override { Fight(Wave()); }

    // Waves are looked up by wave and chapter: after wave 3 of chapter 1101 comes "4_1101". With
    // no such row, or if the player can't pay for a wave that costs something, no battle is asked
    // for and the current wave stays.
    void Next() const override {
        const StoryChapterWaveEntity* next = MonsterManager::Instance().GetChapWaveConfigById(
            FormatText("{0}_{1}", Wave().Id() + 1, Wave().ParentId()));
        if (!next) return;
        if (modeHooks.story.isCost(*next) &&
            !KnapsackManager::Instance().IsCostEnough(next->CostInfo(), true))
            return;
        Fight(*next);
    }

    std::optional<GotoPageInfo> ReturnPage() const override {
        // The digits of the chapter id are taken apart: 2315 gives {3, 2, 15}, from 315 / 100,
        // 2315 / 1000 and 2315 % 100.
        const int chapter = Wave().ParentId();
        return GotoPageInfo{WndType::Copy, {chapter % 1000 / 100, chapter / 1000, chapter % 100}};
    }

  private:
    static const StoryChapterWaveEntity& Wave() { return Need(modeHooks.story.wave()); }

    static void Fight(const StoryChapterWaveEntity& wave) {
        // The wave is set before asking, since Wave() has to name it by the time the reply sets
        // the battle up.
        modeHooks.story.setWave(wave);
        AskForBattle(NetProtocol::ON_LOAD_EMBATTLE_INFO, {{"id", wave.Id()}, {"parentId", wave.ParentId()}});
    }
};

// On the map of a story chapter's first wave.
class PurgatoryBattle : public BattleMode {
  public:
    BattleLayout Layout() const override {
        // The monster's id serves as the chapter in the key, so id 12 looks up "1_12". The tips
        // and the assist tower that this story wave may bring along are taken out again.
        BattleLayout layout = LayoutOf(
            Need(MonsterManager::Instance().GetChapWaveConfigById(FormatText("1_{0}", Monster().Id()))));
        layout.birthTips.clear();
        layout.assistTowerId = 0;
        return layout;
    }
    LineUp GetLineUp(const JsonValue&, int) const override { return {modeHooks.purgatory.team(), {}, false}; }
    bool KeepsLineUp() const override { return true; }

    std::optional<Request> EndRequest() const override {
        // reduceHp carries the health that the lord has left, so 400 for a lord with 400. The id
        // comes from the parentId hook, not from Monster().
        Request request{NetProtocol::ON_PURGATORY_BATTLE_FINISH, {}};
        request.fields.Add("id", modeHooks.purgatory.parentId())
            .Add("ratio", modeHooks.purgatory.ratio())
            .Add("reduceHp", LordHp());
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        // Counts as won whatever the reply holds.
        return Result{true, Data(NetCall::ON_UPDATE_PURGATORY1, reply)};
    }

    void Reset() const override {
        BattleManager::Instance().Init(nullptr);
        MapManger::OnLoadPveScene(Layout().mapName);
    }
    std::optional<GotoPageInfo> ReturnPage() const override {
        return GotoPageInfo{WndType::Copy, {3, Monster().ChapterId(), 1}};
    }

  private:
    static const PurgatoryMonsterEntity& Monster() { return Need(modeHooks.purgatory.monster()); }
};

// Works like the story, but without music, injury ratio or wave ratio of its own, and is entered
// through a hook instead of AskForBattle.
class ChaosBattle : public ChapterBattle {
  public:
    bool LoadsOnce() const override { return true; }
    BattleLayout Layout() const override { return LayoutOf(Wave()); }
    int BossId() const override { return modeHooks.chaos.wave() ? Wave().IsBoss() : 0; }
    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        return {Heroes(Data(NetCall::ON_LOAD_EMBATTLE_INFO, json), towers), {}, false};
    }
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return BattleManager::GetMonsterHp(baseHp, Wave().LevelRatio(), hpRatio);
    }

    std::optional<Request> EndRequest() const override {
        return EndOf(NetProtocol::ON_CHAOS_BATTLE_FINISH, Wave());
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        const JsonValue data = Data(NetCall::ON_CHAOS_STORY_BATTLE_REWARD, reply);
        const bool isWin = data.Get("star").GetInt() > 0;
        return Result{isWin, isWin ? data : JsonValue(nullptr)};
    }

    void Reset() const override { modeHooks.chaos.enter(Wave().Id(), Wave().ParentId()); }
    // The hooks take their numbers in opposite order: findWave wants chapter and wave, enter wants
    // wave and chapter. All are ints, so a swap would compile. The wave is set before it is
    // entered, and after the last one nothing happens.
    void Next() const override {
        const ChaoticRealmWaveEntity* next = modeHooks.chaos.findWave(Wave().ParentId(), Wave().Id() + 1);
        if (!next) return;
        modeHooks.chaos.setWave(*next);
        modeHooks.chaos.enter(next->Id(), next->ParentId());
    }
    std::optional<GotoPageInfo> ReturnPage() const override {
        const int chapter = Wave().ParentId();
        // Chapter 1101 gives 1 and 1101 here, followed by the wave's id; the story page gets its
        // chapter split further.
        return GotoPageInfo{WndType::ChaosStory, {chapter / 1000, chapter, Wave().Id()}};
    }

  private:
    static const ChaoticRealmWaveEntity& Wave() { return Need(modeHooks.chaos.wave()); }
};

// Tells the server whether the lord is alive, not how much health he has left. The result is still
// read from the reply and not from that.
class StarBattle : public BattleMode {
  public:
    BattleLayout Layout() const override { return LayoutOf(Wave()); }
    int BossId() const override { return modeHooks.starBattlefield.wave() ? Wave().IsBoss() : 0; }
    std::string Music() const override { return modeHooks.starBattlefield.music(Wave().ChapterId()); }
    bool HasInjuryRatio() const override { return true; }
    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        return {Heroes(Data(NetCall::ON_LOAD_STAR_BATTLEFIELD_EMBATILE, json), towers), {}, false};
    }
    std::string TipOf(int heroId) const override { return modeHooks.starBattlefield.heroTip(heroId); }
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return BattleManager::GetMonsterHp(baseHp, Wave().LevelRatio(), hpRatio) *
               WaveFactor(Wave().WaveRatio());
    }

    std::optional<Request> EndRequest() const override {
        Request request{NetProtocol::ON_SUBMIT_STAR_BATTLEFIELD_RESULT, {}};
        request.fields.Add("waveId", Wave().Id())
            .Add("chapterId", Wave().ChapterId())
            .Add("isWin", IsLordAlive() ? 1 : 0)
            .Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        const JsonValue data = Data(NetCall::ON_STAR_BATTLEFIELD_BATTLE_RESULT, reply);
        // Unlike in the story, the data goes along with a loss too.
        return Result{data.Get("isWin").GetInt() > 0, data};
    }

    // The request names no wave, so Next() has to let the hook move to the current one first; a
    // reset alone leaves the wave as it is.
    void Reset() const override { AskForBattle(NetProtocol::ON_LOAD_STAR_BATTLEFIELD_EMBATILE); }
    void Next() const override {
        modeHooks.starBattlefield.toCurrentWave();
        Reset();
    }
    std::optional<GotoPageInfo> ReturnPage() const override {
        return GotoPageInfo{WndType::StarBattlefield, {}};
    }

  private:
    static const StarChapterWaveEntity& Wave() { return Need(modeHooks.starBattlefield.wave()); }
};

}  // namespace

// These objects hold no fields and look up their wave at each call, so they last for all battles
// of their type.
void AddStoryModes(BattleModeMap& modes) {
    modes[BattleType::PveInstance] = std::make_unique<StoryBattle>();
    modes[BattleType::Purgatory] = std::make_unique<PurgatoryBattle>();
    modes[BattleType::PveChaosInstance] = std::make_unique<ChaosBattle>();
    modes[BattleType::PveStarBattlefieldInstance] = std::make_unique<StarBattle>();
}

}  // namespace lordward
