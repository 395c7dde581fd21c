// The battles of the star battlefield.
#include <algorithm>

#include "battle/modes/layout_of.h"
#include "battle/ui/modes/mode_view.h"
#include "campaign/chapter_battle.h"
#include "campaign/star_battlefield/star_battlefield_mgr.h"
#include "config/language_tool.h"
#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "star_chapter_entity.pb.h"
#include "star_chapter_wave_entity.pb.h"

namespace lordward {
namespace {

StarBattlefieldMgr& Stars() { return StarBattlefieldMgr::Instance(); }

// Passes the manager's pointer through BattleMode::Need, so code that may run with no wave chosen
// has to test battleStarChapterWaveEntity first, as BossId does.
const StarChapterWaveEntity& Wave() { return BattleMode::Need(Stars().battleStarChapterWaveEntity); }

// A chapter that the manager doesn't know counts as one with no waves left. The view then offers
// no next battle and shows the text of a passed chapter.
int WavesLeft() {
    const StarChapterWaveInfo* chapter = Stars().GetChapterWaveInfo(Wave().ChapterId());
    return chapter ? chapter->leftWave : 0;
}

class StarBattle : public ChapterBattle {
  public:
    BattleLayout Layout() const override { return LayoutOf(Wave()); }
    // The pointer is tested before Wave() is called, so this may be asked while no wave is chosen;
    // the answer is then 0.
    int BossId() const override { return Stars().battleStarChapterWaveEntity ? Wave().IsBoss() : 0; }
    std::string Music() const override {
        // The music belongs to the chapter's row, not to the wave's. A chapter without a row gives
        // an empty name.
        const StarChapterEntity* chapter = Stars().GetStarChapterDic().Get(Wave().ChapterId());
        return chapter ? chapter->SceneMusic() : "";
    }
    bool HasInjuryRatio() const override { return true; }
    LineUp GetLineUp(const JsonValue& json, int towers) const override {
        // Unpacks the answer to the request that Reset sends, so the names of the call here and of
        // the protocol there have to stay a pair.
        return {
            Heroes(GameUtil::GetServerJsonToData(json, NetCall::ON_LOAD_STAR_BATTLEFIELD_EMBATILE), towers)};
    }
    // The hero's trait that the condition is about.
    std::string TipOf(int heroId) const override {
        const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(heroId);
        const std::optional<LineUpCondition> condition = Stars().Condition();
        return hero && condition ? condition->TraitOf(*hero) : "";
    }
    // The monster's own row isn't used: the wave's row decides how the base value and the ratio
    // are combined.
    float MonsterHp(const MonsterEntity&, float baseHp, float hpRatio) const override {
        return MonsterHpOf(Wave(), baseHp, hpRatio);
    }

    // The ids are read from the manager's present wave, so this has to run before Next puts
    // another wave there. isWin is what this side saw: 1 while the lord lives, otherwise 0.
    std::optional<Request> EndRequest() const override {
        Request request{NetProtocol::ON_SUBMIT_STAR_BATTLEFIELD_RESULT, {}};
        request.fields.Add("waveId", Wave().Id())
            .Add("chapterId", Wave().ChapterId())
            .Add("isWin", IsLordAlive() ? 1 : 0)
            .Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        // The server's isWin decides the result, not the lord's state that EndRequest reported.
        // Any number above 0 is a win, and the whole data goes along with the result.
        const JsonValue data =
            GameUtil::GetServerJsonToData(reply, NetCall::ON_STAR_BATTLEFIELD_BATTLE_RESULT);
        return Result{data.Get("isWin").GetInt() > 0, data};
    }

    void Reset() const override { AskForBattle(NetProtocol::ON_LOAD_STAR_BATTLEFIELD_EMBATILE); }
    void Next() const override {
        // The wave is exchanged before the ask, so that Layout, Music and MonsterHp already read
        // the new row when the answer is used. Reset alone keeps the wave and so repeats the same
        // battle.
        Stars().battleStarChapterWaveEntity = Stars().GetCurrentWave();
        Reset();
    }
    std::optional<GotoPageInfo> ReturnPage() const override {
        return GotoPageInfo{WndType::StarBattlefield, {}};
    }
};

class StarView : public ModeView {
  public:
    std::string Title() const override {
        // Fills the text with the chapter first and the wave second: wave 5 of chapter 3 passes 3,
        // then 5.
        return LanguageTool::GetText("story_title", Wave().ChapterId(), Wave().Id());
    }
    bool HasMonsterInfo() const override { return false; }
    bool HasHeroInfo() const override { return false; }
    bool ShowsCamps() const override { return true; }  // the condition may be about camps
    std::string Condition() const override {
        const std::optional<LineUpCondition> condition = Stars().Condition();
        return condition ? condition->Text() : "";
    }

    std::string Ban(int heroId) const override {
        // Held in a local so that the search and the comparison with end() use one and the same
        // list. A hero who isn't in it gets an empty string, which stands for no ban.
        const std::vector<int> banned = Stars().GetLimitHeroList();
        return std::ranges::find(banned, heroId) != banned.end() ? "team_array_arena_ban_btn" : "";
    }
    bool MayPlace(int heroId, int replacedId) const override {
        return Stars().IsCanUpHero(heroId, replacedId);
    }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        Request request{NetProtocol::ON_STAR_BATTLEFIELD_EMBATTLE, {}};
        request.fields.Add("teamInfo", team);
        return request;
    }
    bool IsLineUpChecked() const override { return true; }
    std::string Obstacle() const override { return Stars().Obstacle(); }
    // Carries no fields and ignores the team it is given; the line-up travels in LineUpReport's
    // teamInfo.
    Request StartRequest(const JsonValue&) const override {
        return {NetProtocol::ON_STAR_BATTLEFIELD_BATTLE, {}};
    }

    // Uses the same count as ResultText, so button and text agree: with 2 waves left hasNext is
    // true and the text names 2; with 0 there is no next battle and the text speaks of the passed
    // chapter.
    Result GetResult() const override { return {.hasNext = WavesLeft() != 0, .hasOwnReward = true}; }
    std::string ResultText(const JsonValue&) const override {
        if (const int left = WavesLeft()) return LanguageTool::GetText("left_chapter_wave_format", left);
        return LanguageTool::GetText("chapter_passed") + " · " +
               LanguageTool::GetText("back_star_battlefield_get_reward_txt");
    }
};

// The two classes hold no state of their own and meet in StarBattlefieldMgr: what Next changes
// there is what the view's title and result show afterwards.
REGISTER_BATTLE(BattleType::PveStarBattlefieldInstance, StarBattle, StarView);

}  // namespace
}  // namespace lordward
