// The battles of the story.
#include <algorithm>

#include "battle/modes/layout_of.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/view_hooks.h"
#include "battle/waves/monster_manager.h"
#include "campaign/chapter_battle.h"
#include "campaign/story/line_ups/story_embattle_recommend_ctrl.h"
#include "campaign/story/story_manager.h"
#include "config/language_manager.h"
#include "config/language_tool.h"
#include "foundation/qz_msg_dispatcher.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "player/player_info.h"
#include "story_chapter_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

StoryManager& Story() { return StoryManager::Instance(); }

// The wave being fought, which Fight sets before it asks for the battle. It stays the same when a
// victory moves the furthest wave on, so Reset and NextWave still start from the battle just
// ended.
const StoryChapterWaveEntity& Wave() { return BattleMode::Need(Story().battleStoryChapterWaveEntity); }

// The key is wave id, then parent id: after wave 1 of chapter 1101 it is "2_1101". The search
// stays inside the chapter, so its last wave has no next one here, unlike in the manager's own
// NextWave.
const StoryChapterWaveEntity* NextWave() {
    return MonsterManager::Instance().GetChapWaveConfigById(
        FormatText("{0}_{1}", Wave().Id() + 1, Wave().ParentId()));
}

// The rules of a story battle. It holds no state: the methods read the fought wave from
// StoryManager, which is why they are const even when they start another fight.
class StoryBattle : public ChapterBattle {
  public:
    BattleLayout Layout() const override { return LayoutOf(Wave()); }
    // Answers 0 while no wave has been chosen, instead of going through Wave(), which needs one.
    int BossId() const override { return Story().battleStoryChapterWaveEntity ? Wave().IsBoss() : 0; }
    std::string Music() const override {
        const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(Wave().ParentId());
        return chapter ? chapter->SceneMusic() : "";
    }
    bool HasInjuryRatio() const override { return true; }
    bool HasLessons() const override { return true; }
    bool HasHelper() const override { return BattleManager::GetStoryWaveId() == SkillManager::helpBattle; }

    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        std::vector<int> heroes =
            Heroes(GameUtil::GetServerJsonToData(json, NetCall::ON_LOAD_EMBATTLE_INFO), towers);
        // In the helper's battle the last place is emptied, so a saved line-up of heroes 11, 12,
        // 13 becomes 11, 12, 0. The check for an empty list matters because back() on one is
        // undefined.
        if (HasHelper() && !heroes.empty()) heroes.back() = 0;
        return {heroes};
    }

    // If a tester has asked for it, heroes keep their anger from the last won battle.
    std::optional<float> AngerOf(int heroId) const override {
        // Level 11 is the first that counts; at level 10, or with the switch off, no anger is
        // handed over.
        constexpr int fromLevel = 11;
        const BattleManager& battle = BattleManager::Instance();
        if (!battle.pveUseAnger || PlayerInfo::Instance().Level < fromLevel) return std::nullopt;
        return battle.GetHeroAngerForHeroId(heroId);
    }

    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return MonsterHpOf(Wave(), baseHp, hpRatio);
    }

    std::optional<Request> EndRequest() const override {
        return EndOf(NetProtocol::ON_SERVER_BATTLE_CHECK, Wave());
    }

    // Progress is taken in before the message goes out, so that listeners who redraw the schedule
    // read the new state. This happens after a defeat too. Only a result of at least 1 star counts
    // as won, and only then is the heroes' anger saved and the reward data passed on.
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        Story().UpdateChapterInfo(
            GameUtil::GetServerJsonToData(reply, NetCall::ON_BATTLE_END_UPDATE_CHAPTER_INFO));
        QZMsgDispatcher::FireMsg(SceneEvent::REFRESH_STORY_SCHEDULE);
        const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_BATTLE_END_REWARD);
        if (data.Get("star").GetInt() < 1) return Result{false, nullptr};
        BattleManager::Instance().SaveHerosAngerToFile();
        return Result{true, data};
    }

    void Reset() const override { Fight(Wave()); }

    void Next() const override {
        const StoryChapterWaveEntity* next = NextWave();
        if (!next) return;
        // A boss that has not been beaten yet is free, so its price is not held against the
        // player.
        if (Story().IsCost(*next) && !KnapsackManager::Instance().IsCostEnough(next->CostInfo(), true))
            return;
        Fight(*next);
    }

    std::optional<GotoPageInfo> ReturnPage() const override {
        const int chapter = Wave().ParentId();
        // Difficulty, page and chapter on the page: parent id 2103 gives 1, 2, 3.
        return GotoPageInfo{WndType::Copy, {chapter % 1000 / 100, chapter / 1000, chapter % 100}};
    }

  private:
    // Both pointers are set before the request, since handling the reply already depends on
    // Wave(). The manager keeps the address, so the argument has to be a row that lives on, not a
    // local copy.
    static void Fight(const StoryChapterWaveEntity& wave) {
        Story().battleStoryChapterWaveEntity = Story().curStoryChapterWaveConfig = &wave;
        AskForBattle(NetProtocol::ON_LOAD_EMBATTLE_INFO, WaveFields(wave));
    }
};

// What the battle screens show and ask for the fought wave. Like StoryBattle it keeps nothing
// itself and reads the wave from StoryManager, so both always speak of the same one.
class StoryView : public ModeView {
  public:
    std::string Title() const override {
        const int parent = Wave().ParentId();
        // Parent id times 100 plus wave id is the full id: wave 2 of chapter 1101 reads the text
        // chapter_wave_110102_name.
        const std::string place = FormatText("chapter_wave_{0}_name", parent * 100 + Wave().Id());
        // Chapters are numbered on across pages, ten to a page: 1101 gives 10 + 1 - 10 = 1 and
        // 2103 gives 20 + 3 - 10 = 13.
        return LanguageTool::GetText("story_title", parent / 1000 * 10 + parent % 100 - 10, Wave().Id()) +
               " " + LanguageManager::GetInstance().GetText(place, "");
    }
    std::optional<Reward> Cost() const override {
        return Story().IsCost(Wave()) ? FirstCost(Wave()) : std::nullopt;
    }
    int CountedItem() const override { return KnapsackType::Power; }
    bool HasLineUpAdvice() const override { return true; }
    void OpenLineUpAdvice() const override { StoryEmbattleRecommendCtrl::Open(false); }
    int NewMonster() const override { return Wave().NewMonsterId(); }

    // Returns the text key for the button of a barred hero, or an empty string if he may fight. An
    // unknown hero or chapter bars nobody.
    std::string Ban(int heroId) const override {
        const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(heroId);
        const StoryChapterEntity* chapter = Story().GetStoryChapterEntity(Wave().ParentId());
        if (!hero || !chapter) return {};
        const auto& camps = chapter->RequireCamps();
        const bool isBanned = std::ranges::find(camps, hero->Camp()) != camps.end();
        return isBanned ? "team_array_arena_ban_btn" : "";
    }
    std::string BanTip() const override { return "pveinstance_limit_hero_tip"; }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        Request request{NetProtocol::ON_UPDATE_EMBATTLE_INFO, WaveFields(Wave())};
        request.fields.Add("team", team);
        return request;
    }
    Request StartRequest(const JsonValue&) const override {
        return {NetProtocol::ON_STORY_FIGHT, WaveFields(Wave())};
    }
    bool StartsByItself() const override { return true; }

    std::optional<Request> Verdict(bool isWon) const override {
        Request request{NetProtocol::ON_SERVER_BATTLE_CHECK, WaveFields(Wave())};
        // Only the outcome is reported: 100 for a victory and 0 for a defeat, not the health that
        // is really left.
        request.fields.Add("remainHp", isWon ? 100 : 0);
        return request;
    }

    Result GetResult() const override {
        return {.canRepeat = true, .hasNext = NextWave() != nullptr, .hasLevel = true};
    }
    // True without further checks at the end of a chapter. Otherwise MayFight decides, which can
    // open an offer or a tip, so this is more than a plain question.
    bool MayGoOn() const override { return !NextWave() || MayFight(*NextWave()); }
    bool MayRepeat() const override { return MayFight(Wave()); }

    // The tutorial leads straight from the third battle to the fourth, if there is one.
    bool MustGoOn() const override {
        // The same fourth wave appears in two forms: "4_1101" finds its row, and 110104 asks for
        // its progress.
        constexpr int third = 110103, fourth = 110104;
        return battleViewHooks.isGuideOn() && MonsterManager::Instance().GetChapWaveConfigById("4_1101") &&
               Story().IsPassId(third) && !Story().IsPassId(fourth);
    }

    // The tutorial wants the first battles won: the player repeats them as long as he can pay for it.
    bool MustRepeat() const override {
        // Applies to difficulty 1 up to and including level 9, and ends once wave 110301, the
        // start of chapter 1103, is open. A free wave can be repeated without a look at the
        // player's items.
        constexpr int lastLevel = 9, firstFreeWave = 110301;
        return Wave().ParentId() % 1000 / 100 == 1 && PlayerInfo::Instance().Level <= lastLevel &&
               battleViewHooks.isGuideOn() && !Story().IsOpen(firstFreeWave) &&
               (!Story().IsCost(Wave()) ||
                KnapsackManager::Instance().IsCostEnough(Wave().CostInfo(), false));
    }

  private:
    // Whether the player may fight. If fights or stamina are missing, he is offered more.
    static bool MayFight(const StoryChapterWaveEntity& wave) {
        // Fights left today come first: with none left the price does not matter, and the player
        // is offered new fights instead.
        if (Story().GetElitesStoryCount(wave) <= 0) {
            Story().OfferFights(wave);
            return false;
        }
        // Unbeaten bosses leave here, before their price is looked at.
        if (!Story().IsCost(wave)) return true;
        if (KnapsackManager::Instance().IsCostEnough(wave.CostInfo(), true)) return true;
        const std::string item = GameUtil::GetItemNameById(wave.CostInfo()[0].Type());
        WeakTipCtrl::Create(LanguageTool::GetText("item_not_enough", item));
        return false;
    }
};

// Ties both classes to the battle type. They share the fought wave through StoryManager.
REGISTER_BATTLE(BattleType::PveInstance, StoryBattle, StoryView);

}  // namespace
}  // namespace lordward
