// The battles of the lost cloister: each one continues the run where the last one ended.
#include <algorithm>

#include "battle/battle_manager.h"
#include "battle/controllers/agent_monster_controller.h"
#include "battle/map/game_mgr.h"
#include "battle/modes/layout_of.h"
#include "battle/ui/modes/mode_view.h"
#include "battle/units/agent_hero.h"
#include "battle/units/hero_units.h"
#include "campaign/cloister/cards/endless_buff_card_panel.h"
#include "campaign/cloister/lost_cloister_manager.h"
#include "config/global_config.h"
#include "config/language_tool.h"
#include "endless_cloister_wave_entity.pb.h"
#include "engine/core/random.h"
#include "monster_entity.pb.h"
#include "net/ask.h"
#include "net/codes/campaign.h"
#include "net/session_manager.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {
namespace {

LostCloisterManager& Cloister() { return LostCloisterManager::Instance(); }

// The player's run; an empty one until the server has sent it.
const LostCloisterData& Run() {
    // Lets callers read a run without testing for it. The empty one has battleWave 1 and both
    // currWave and startWave 0, so it counts as a first opening. Don't keep the reference: once
    // the real run arrives, it would still point to the empty one.
    static const LostCloisterData none;
    return Cloister().lostCloisterData ? *Cloister().lostCloisterData : none;
}

// Holds no state of its own: each method reads the manager's run when it is called. A battle is
// set up from that run, EndRequest sends what is left on the field, and TakeResult puts the
// server's answer back into the run for the next battle.
class EndlessBattle : public BattleMode {
  public:
    BattleLayout Layout() const override {
        const GlobalConfig& settings = GlobalConfig::Instance();
        BattleLayout layout;
        layout.mapName = BattleManager::PveEndlessMapName;
        layout.towerId = settings.endlessTowerId;
        for (const auto& point : settings.endlessTowerPositions) layout.tower.push_back(ToVector3(point));
        // The layout stores pointers to the rounds, not copies, so the table row has to outlive
        // it.
        for (const auto& round : Need(Cloister().GetCurWaveEntity()).Waves()) layout.waves.push_back(&round);
        return layout;
    }
    int BossId() const override {
        const EndlessCloisterWaveEntity* wave = Cloister().GetCurWaveEntity();
        return wave ? wave->BossId() : 0;
    }

    // A hero stands on one base only.
    LineUp GetLineUp(const JsonValue&, int) const override {
        std::vector<int> heroes = Run().battleArray;
        // Looks for the same hero among the bases before this one and empties the later base: 3,
        // 5, 3 becomes 3, 5, 0. The entry is zeroed and not erased, so that the places still match
        // those of energyArray.
        for (auto hero = heroes.begin(); hero != heroes.end(); ++hero) {
            if (std::find(heroes.begin(), hero, *hero) != hero) *hero = 0;
        }
        return {heroes, Run().energyArray};
    }
    bool KeepsAnger() const override { return true; }
    // True while no wave has been cleared since the start of today's run: with startWave 10, a
    // currWave of 10 gives full anger, 11 doesn't.
    bool BeginsWithFullAnger() const override { return Run().TadayFirstOpen(); }
    std::vector<LostCloisterMonsterInfo> LeftMonsters() const override { return Run().monsterInfoList; }

    float MonsterHp(const MonsterEntity& row, float baseHp, float) const override {
        // battleWave is the wave being fought, so one less has been won. In wave 8, with a ratio
        // of 2 and a growth of 50, a monster gets (7 + 2) * 50 = 450 on top of baseHp.
        const int wavesWon = Run().battleWave - 1;
        const int growth = wavesWon + GlobalConfig::Instance().endlessHpRatio;
        return baseHp + float(growth * row.GrowupHp());
    }
    bool MonstersReachGoal() const override { return false; }

    void DropCard(Vector3 place) const override {
        constexpr int dropping = 5;  // only the first cards of the table are dropped
        const std::vector<int>& cards = Cloister().GetEndlessBuffCardIdList();
        const auto& tray = EndlessBuffCardPanel::Instance();
        // The limit is the length of the whole card list, and cards in flight count towards it.
        // With 8 cards in the list, nothing drops once the player has 8.
        if (!tray || tray->BuffCount() >= int(cards.size())) return;
        // A roll above the ratio drops nothing: at a ratio of 30, a roll of 30 still gives a card
        // and 31 doesn't.
        if (Random::Range(0, 100) > GlobalConfig::Instance().endlessBuffCardDropRatio) return;
        // The smaller of the two bounds keeps the index inside a list of fewer than five cards.
        tray->DropCard(cards[std::size_t(Random::Range(0, std::min(int(cards.size()), dropping)))], place);
    }

    std::optional<Request> EndRequest() const override {
        Request request{NetProtocol::LOST_CLOISTER_BATTLE_SAVA, {}};
        // The first three names are those that LostCloisterData::SetCloisterInfo reads, so the
        // state can come back in the same shape.
        request.fields.Add("energyArray", Angers())
            .Add("monsterInfo", Monsters())
            .Add("buffInfo", Cards())
            .Add("battleId", BattleManager::Instance().battleId);
        return request;
    }
    std::optional<Result> TakeResult(const JsonValue& reply) const override {
        const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::ON_LOST_CLOISTER_BATTLE_RESULT);
        if (data.IsNull()) return std::nullopt;
        const bool isWin = data.Get("isWin").GetInt() != 0;
        auto& run = Cloister().lostCloisterData;
        // Only a win changes the run; after a defeat it stays as it was before the battle.
        if (isWin && run) run->SetCloisterInfo(data.Get("cloisterInfo"));
        return Result{isWin, data};
    }

    void Reset() const override { Cloister().EnterBattle(); }
    // Going on needs no step of its own, because after a win TakeResult has already put the new
    // wave into the run.
    void Next() const override { Reset(); }
    std::optional<GotoPageInfo> ReturnPage() const override {
        return GotoPageInfo{WndType::LostCloister, {}};
    }

  private:
    // The anger of each hero; the server gives it back at the next battle.
    static JsonValue Angers() {
        JsonValue angers = JsonValue::Array();
        const auto& map = GameMgr::Instance();
        if (!map) return angers;
        for (int heroId : map->battleHeros) {
            // An empty base or a hero that isn't found still adds a 0, so each number keeps the
            // place of its base: heroes 12, 0, 7 give three numbers with 0 in the middle.
            const auto hero = heroId == 0 ? nullptr : HeroUnits::Of(heroId);
            angers.Add(hero ? hero->CurAnger : 0.0f);
        }
        return angers;
    }

    static JsonValue ToJson(Vector3 point) {
        return JsonValue().Add("x", point.x).Add("y", point.y).Add("z", point.z);
    }

    static JsonValue Monsters() {
        JsonValue monsters = JsonValue::Array();
        for (const auto& agent : BattleManager::Instance().agentManager->GetAgentList(AgentType::MONSTER)) {
            // Health is sent as a whole number, so a monster with 0.6 left would be stored with 0.
            // Those below 1 count as dead; 37.9 is sent as 37.
            if (agent->curHp < 1) continue;
            const auto* controller = dynamic_cast<AgentMonsterController*>(agent->agentController.Get());
            JsonValue monster;
            monster.Add("monsterId", agent->id);
            monster.Add("pos", ToJson(agent->obj->Position()));
            monster.Add("dir", ToJson(agent->obj->LocalEuler()));
            monster.Add("hp", int(agent->curHp));
            monster.Add("pathId", agent->pathId);
            // A monster with another kind of controller is stored at the start of its path.
            monster.Add("pathIndex", controller ? controller->pathIndex : 0);
            monster.Add("pathType", agent->pathType);
            monsters.Add(monster);
        }
        return monsters;
    }

    static JsonValue Cards() {
        JsonValue cards = JsonValue::Array();
        const auto& tray = EndlessBuffCardPanel::Instance();
        // Includes cards that are still falling or being used when the battle ends.
        for (int card : tray ? tray->BuffList() : std::vector<int>()) cards.Add(card);
        return cards;
    }
};

class EndlessView : public ModeView {
  public:
    std::string Title() const override { return LanguageTool::GetText("endless_title", Run().battleWave); }
    bool HasAutoBattle() const override { return false; }
    bool HasClock() const override { return true; }
    int FastestStep() const override { return 4; }
    int SavedSpeed() const override { return SessionManager::GetInstance().GetPveEndlessSpeed(); }
    void SaveSpeed(int step) const override { SessionManager::GetInstance().SetPveEndlessSpeed(step); }

    std::optional<Request> LineUpReport(const JsonValue& team) const override {
        auto& run = Cloister().lostCloisterData;
        // Kept at once, without waiting for a reply, so that GetLineUp finds the new heroes at the
        // next battle. The map must exist here.
        if (run) run->battleArray = GameMgr::Instance()->battleHeros;
        Request request{NetProtocol::LOST_CLOISTER_BATTLE_ARRAY, {}};
        request.fields.Add("heroIds", team);
        return request;
    }
    Request StartRequest(const JsonValue&) const override {
        return {NetProtocol::LOST_CLOISTER_BATTLE_START, {}};
    }
    bool StartsByItself() const override { return true; }

    // A next battle is always offered; whether it may begin is decided by MayGoOn.
    Result GetResult() const override { return {.hasNext = true}; }
    bool MayGoOn() const override {
        // The end of the cloister comes first: there the tip is shown and the opening time isn't
        // asked.
        if (!Cloister().IsAtTheEnd()) return Cloister().IsOpenTime(true);
        WeakTipCtrl::CreateTip("cloister_reach_max_floor");
        return false;
    }
};

REGISTER_BATTLE(BattleType::PveEndless, EndlessBattle, EndlessView);

}  // namespace
}  // namespace lordward
