// Story, purgatory, chaos story and star battlefield.
#include <algorithm>

#include "base_entity.pb.h"
#include "battle/battle_constants.h"
#include "battle/modes/mode_hooks.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/ui/view_hooks.h"
#include "battle/waves/monster_manager.h"
#include "chaotic_realm_wave_entity.pb.h"
#include "config/language_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "net/codes/campaign.h"
#include "star_chapter_wave_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

// Builds titles, prices, bans, requests and result choices for story, purgatory, chaos and star
// battlefield battles. The views hold no fields: they read the running wave from modeHooks when
// called, and ask battleViewHooks about bans and permission to fight. Story and chaos share two
// templates: FirstCost, which takes the first cost entry or gives nothing when there is none, and
// WaveFields, which starts their requests. After their fights GetResult tells whether a next wave
// exists, and MayGoOn or MayRepeat checks the wave that the player wants to enter.
template <class Wave>
std::optional<Reward> FirstCost(const Wave& wave) {
    if (wave.CostInfo().empty()) return std::nullopt;
    return Reward{wave.CostInfo()[0].Type(), wave.CostInfo()[0].Num()};
}

// A template, because story and chaos waves are separate types with the same accessors. A line-up
// report adds the team after these two fields; a start request sends them as they are.
template <class Wave>
JsonValue WaveFields(const Wave& wave) {
    JsonValue fields;
    fields.Add("id", wave.Id()).Add("parentId", wave.ParentId());
    return fields;
}

class StoryView : public ModeView {
  public:
    std::string Title() const override {
        const int parent = Wave().ParentId();
        // Two digits are left for the wave, so wave 4 of parent 2103 has the key
        // chapter_wave_210304_name. Ids from 100 on would run into the keys of the next parent.
        const std::string place = FormatText("chapter_wave_{0}_name", parent * 100 + Wave().Id());
        // The title counts chapters on across the maps, ten to a map. The thousands of the parent
        // id give the map and its last two digits the chapter: 1101 gives 10 + 1 - 10 = 1, and
        // 2103 gives 20 + 3 - 10 = 13. A place without a name leaves an empty text after the
        // blank.
        return LanguageTool::GetText("story_title", parent / 1000 * 10 + parent % 100 - 10, Wave().Id()) +
               " " + LanguageManager::GetInstance().GetText(place, "");
    }
    std::optional<Reward> Cost() const override {
        // MayFight asks the same isCost, so the price shown and the price checked agree on whether
        // the wave costs something.
        return modeHooks.story.isCost(Wave()) ? FirstCost(Wave()) : std::nullopt;
    }
    int CountedItem() const override { return KnapsackType::Power; }
    bool HasLineUpAdvice() const override { return true; }

    // Bans go by camp and depend on the chapter, through the wave's parent id. A hero without a
    // config row isn't banned. The inherited MayPlace calls this too, so a text here also keeps
    // the hero off a base.
    std::string Ban(int heroId) const override {
        const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(heroId);
        const std::vector<int> camps = battleViewHooks.story.bannedCamps(Wave().ParentId());
        const bool isBanned = hero && std::find(camps.begin(), camps.end(), hero->Camp()) != camps.end();
        return isBanned ? "team_array_arena_ban_btn" : "";
    }
    std::string BanTip() const override { return "pveinstance_limit_hero_tip"; }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        Request request{NetProtocol::ON_UPDATE_EMBATTLE_INFO, WaveFields(Wave())};
        request.fields.Add("team", team);
        return request;
    }
    Request StartRequest(const JsonValue&) const override {
        // The team is left out, as the server gets it from the line-up report.
        return {NetProtocol::ON_STORY_FIGHT, WaveFields(Wave())};
    }
    bool StartsByItself() const override { return true; }

    Result GetResult() const override {
        return {.canRepeat = true, .hasNext = Next() != nullptr, .hasLevel = true};
    }
    // Without a next wave this returns true and checks nothing; the windows learn from hasNext
    // that there is none.
    bool MayGoOn() const override { return !Next() || MayFight(*Next()); }
    bool MayRepeat() const override { return MayFight(Wave()); }

  private:
    static const StoryChapterWaveEntity& Wave() { return Need(modeHooks.story.wave()); }
    static const StoryChapterWaveEntity* Next() {
        // The key is wave, then parent: after wave 4 of 2103 it asks for "5_2103". The parent
        // stays the same, so the search doesn't run on into another chapter.
        return MonsterManager::Instance().GetChapWaveConfigById(
            FormatText("{0}_{1}", Wave().Id() + 1, Wave().ParentId()));
    }

    // Offers stamina when that is what is missing.
    static bool MayFight(const StoryChapterWaveEntity& wave) {
        // The order matters: a wave refused by hasFights is turned down before its price is looked
        // at, and one without a price passes before the player's items are checked.
        if (!battleViewHooks.story.hasFights(wave)) return false;
        if (!modeHooks.story.isCost(wave)) return true;
        if (KnapsackManager::Instance().IsCostEnough(wave.CostInfo(), true)) return true;
        // The tip names the first cost entry, although IsCostEnough was given the whole list.
        const std::string item = GameUtil::GetItemNameById(wave.CostInfo()[0].Type());
        WeakTipCtrl::Create(LanguageTool::GetText("item_not_enough", item));
        return false;
    }
};

class PurgatoryView : public ModeView {
  public:
    std::string Title() const override {
        return LanguageTool::GetText(FormatText("battle_{0}", int(BattleType::Purgatory)));
    }
    std::optional<Reward> Cost() const override {
        return Reward{KnapsackType::PurgatoryCoin, modeHooks.purgatory.ratio()};
    }
    // The inherited Paid would return Cost, and the pause would then warn of losing that price.
    // With nothing here, PaidTip gives LossTip an empty text.
    std::optional<Reward> Paid() const override { return std::nullopt; }  // only the end takes it
    int CountedItem() const override { return KnapsackType::Power; }
    // Purgatory has no line-up report, so the start carries the team. The field "id" holds the
    // parent id, not that of a wave: {"id":12,"team":[0,7]}.
    Request StartRequest(const JsonValue& team) const override {
        Request request{NetProtocol::ON_PURGATORY_EMBATTLE, {}};
        request.fields.Add("id", modeHooks.purgatory.parentId()).Add("team", team);
        return request;
    }
    bool AwaitsReply() const override { return false; }
    Result GetResult() const override { return {.hasLevel = true}; }
};

class ChaosView : public ModeView {
  public:
    std::string Title() const override {
        // The title leaves out the thousands of the parent id: wave 3 of parent 1101 is shown with
        // the numbers 101 and 3.
        return LanguageTool::GetText("chaos_battle_name", Wave().ParentId() % 1000, Wave().Id());
    }
    std::optional<Reward> Cost() const override { return FirstCost(Wave()); }
    // The item follows the first cost entry of the wave, so the counter may change from wave to
    // wave. A wave without costs falls back on the type of a default Reward.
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

    Result GetResult() const override {
        return {.canRepeat = true, .hasNext = Next() != nullptr, .hasLevel = true};
    }
    bool MayGoOn() const override { return !Next() || MayFight(*Next()); }
    bool MayRepeat() const override { return MayFight(Wave()); }

  private:
    static const ChaoticRealmWaveEntity& Wave() { return Need(modeHooks.chaos.wave()); }
    static const ChaoticRealmWaveEntity* Next() {
        return modeHooks.chaos.findWave(Wave().ParentId(), Wave().Id() + 1);
    }
    static bool MayFight(const ChaoticRealmWaveEntity& wave) {
        // The hook comes first, and when it refuses, the item check is skipped, so the player
        // isn't told about missing items as well. The check covers the whole cost list, while Cost
        // shows its first entry.
        return battleViewHooks.mayFightChaos(wave) &&
               KnapsackManager::Instance().IsItemEnoughWithTip(wave.CostInfo(), true);
    }
};

class StarView : public ModeView {
  public:
    std::string Title() const override {
        // Uses the same text as the story, but takes the chapter number as it stands in the row.
        return LanguageTool::GetText("story_title", Wave().ChapterId(), Wave().Id());
    }
    bool HasMonsterInfo() const override { return false; }
    bool HasHeroInfo() const override { return false; }
    std::string Condition() const override { return battleViewHooks.starBattlefield.condition(); }

    // Bans go by hero id here, not by camp as in the story.
    std::string Ban(int heroId) const override {
        const std::vector<int> banned = battleViewHooks.starBattlefield.bannedHeroes();
        const bool isBanned = std::find(banned.begin(), banned.end(), heroId) != banned.end();
        return isBanned ? "team_array_arena_ban_btn" : "";
    }
    // Replaces the inherited check altogether: neither Ban nor BanTip is used, so the hook alone
    // decides on a placement, and it also learns which hero would be replaced.
    bool MayPlace(int heroId, int replacedId) const override {
        return battleViewHooks.starBattlefield.mayPlace(heroId, replacedId);
    }
    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        Request request{NetProtocol::ON_STAR_BATTLEFIELD_EMBATTLE, {}};
        request.fields.Add("teamInfo", team);
        return request;
    }
    bool IsLineUpChecked() const override { return true; }
    // The text from the hook is what stops the start; an empty one lets the fight begin.
    std::string Obstacle() const override { return battleViewHooks.starBattlefield.wrongLineUp(); }
    Request StartRequest(const JsonValue&) const override {
        return {NetProtocol::ON_STAR_BATTLEFIELD_BATTLE, {}};
    }

    Result GetResult() const override {
        const int left = battleViewHooks.starBattlefield.leftWaves(Wave().ChapterId());
        // Exactly 0 waves left means that the chapter is done and no next battle is offered. With
        // 3 left, hasNext is set and the text gets the 3. The mode's own reward comes first in
        // both cases.
        if (left == 0) {
            return {.hasOwnReward = true,
                    .text = LanguageTool::GetText("chapter_passed") + " · " +
                            LanguageTool::GetText("back_star_battlefield_get_reward_txt")};
        }
        return {.hasNext = true,
                .hasOwnReward = true,
                .text = LanguageTool::GetText("left_chapter_wave_format", left)};
    }

  private:
    static const StarChapterWaveEntity& Wave() { return Need(modeHooks.starBattlefield.wave()); }
};

}  // namespace

// The view classes are local to this file, so other files get them through this function. The map
// owns them from here on.
void AddStoryViews(ModeViewMap& views) {
    views[BattleType::PveInstance] = std::make_unique<StoryView>();
    views[BattleType::Purgatory] = std::make_unique<PurgatoryView>();
    views[BattleType::PveChaosInstance] = std::make_unique<ChaosView>();
    views[BattleType::PveStarBattlefieldInstance] = std::make_unique<StarView>();
}

}  // namespace lordward
