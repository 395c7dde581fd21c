// The battles of the purgatory, on the map of a story chapter's first wave.
#include "battle/battle_manager.h"
#include "battle/modes/layout_of.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/waves/monster_manager.h"
#include "campaign/purgatory/purgatory_manager.h"
#include "config/language_tool.h"
#include "foundation/text_format.h"
#include "items/knapsack_type.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "purgatory_monster_entity.pb.h"
#include "story_chapter_wave_entity.pb.h"

namespace lordward {
namespace {

PurgatoryManager& Purgatory() { return PurgatoryManager::Instance(); }

// The boss that Fight stored before it entered the battle; nearly everything below depends on it.
const PurgatoryMonsterEntity& Boss() { return BattleMode::Need(Purgatory().battlePurgatoryEntity); }

// Keeps no state of its own: boss, ratio and team are read from the manager at each call, so they
// must not change while a fight runs.
class PurgatoryBattle : public BattleMode {
  public:
    BattleLayout Layout() const override {
        // The key is built from the boss's own id, not its chapter: boss 7 takes the layout of
        // wave "1_7".
        BattleLayout layout = LayoutOf(
            Need(MonsterManager::Instance().GetChapWaveConfigById(FormatText("1_{0}", Boss().Id()))));
        // The layout is borrowed from a story wave, whose tips and assisting tower have no place
        // here.
        layout.birthTips.clear();
        layout.assistTowerId = 0;
        return layout;
    }
    LineUp GetLineUp(const JsonValue&, int) const override {
        const PurgatoryMonsterInfo* info = Purgatory().GetPurgatoryInfo(Boss().Id());
        // Starts from the team in the boss's record, or from an empty one if there is no record.
        return {info ? info->team : std::vector<int>()};
    }
    bool KeepsLineUp() const override { return true; }

    // StartRequest sends just the id and the team, so this is the request that tells the server
    // the ratio and the health taken.
    std::optional<Request> EndRequest() const override {
        Request request{NetProtocol::ON_PURGATORY_BATTLE_FINISH, {}};
        request.fields.Add("id", Boss().Id())
            .Add("ratio", Purgatory().purgatoryRatio)
            .Add("reduceHp", LordHp());
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        // The first field is true whatever the reply holds. The data are the part of the reply
        // under the same code that the manager listens to for pushes.
        return Result{true, GameUtil::GetServerJsonToData(reply, NetCall::ON_UPDATE_PURGATORY1)};
    }

    // Enters again without Fight, so the stored boss and ratio carry over to the new try.
    void Reset() const override { BattleManager::Instance().Enter(BattleType::Purgatory); }
    std::optional<GotoPageInfo> ReturnPage() const override {
        return GotoPageInfo{WndType::Copy, {3, Boss().ChapterId(), 1}};
    }
};

class PurgatoryView : public ModeView {
  public:
    std::string Title() const override {
        // The text key contains the number of the battle type, so renumbering the enum would need
        // new text keys.
        return LanguageTool::GetText(FormatText("battle_{0}", int(BattleType::Purgatory)));
    }
    std::optional<Reward> Cost() const override {
        // The price grows with the ratio: a fight at ratio 10 shows 10 coins.
        return Reward{KnapsackType::PurgatoryCoin, Purgatory().purgatoryRatio};
    }
    std::optional<Reward> Paid() const override { return std::nullopt; }  // taken at the battle's end
    int CountedItem() const override { return KnapsackType::Power; }
    Request StartRequest(const JsonValue& team) const override {
        Request request{NetProtocol::ON_PURGATORY_EMBATTLE, {}};
        request.fields.Add("id", Boss().Id()).Add("team", team);
        return request;
    }
    bool AwaitsReply() const override { return false; }
    Result GetResult() const override { return {.hasLevel = true}; }
};

// Ties the rules and the view to the type that Fight and Reset pass to Enter.
REGISTER_BATTLE(BattleType::Purgatory, PurgatoryBattle, PurgatoryView);

}  // namespace
}  // namespace lordward
