/*
 * Keeps one mode for each battle type and holds the defaults that modes may override. Modes are
 * entered through Register, and Current() looks up BattleManager's battleType anew at each call,
 * so its result changes with the type. A type without an entry gets a NoBattle, which isn't fought
 * here and raises an error when asked for its layout.
 */
#include "battle/modes/battle_mode.h"

#include "battle/battle_manager.h"
#include "battle/map/game_mgr.h"
#include "battle/units/agent_monster.h"
#include "engine/core/checked.h"
#include "foundation/qz_msg_dispatcher.h"

namespace lordward {
namespace {

// Types that other engines fight, and no battle at all.
class NoBattle : public BattleMode {
  public:
    // Window 0 stands for no page to return to, as in the fallback of Current().
    explicit NoBattle(int window = 0) : window_(window) {}
    bool IsFoughtHere() const override { return false; }
    BattleLayout Layout() const override { ThrowNoBattle(); }
    std::optional<GotoPageInfo> ReturnPage() const override {
        return window_ == 0 ? std::nullopt : std::optional(GotoPageInfo{window_, {}});
    }

  private:
    int window_;
};

// Built at the first call, so a mode can register from any source file, whatever the order in
// which their static objects are initialised.
std::map<int, std::unique_ptr<BattleMode>>& Modes() {
    // Lasts beyond the end of the program's other objects.
    static auto& modes = *new std::map<int, std::unique_ptr<BattleMode>>;
    return modes;
}

// Exists only for its initialiser. The chain reaches the later calls because Register returns
// true.
[[maybe_unused]] const bool areOthersRegistered =
    BattleMode::Register(BattleType::PvpArena, std::make_unique<NoBattle>(WndType::KingdomWar)) &&
    BattleMode::Register(BattleType::PvpMirror, std::make_unique<NoBattle>(WndType::Mirror)) &&
    BattleMode::Register(BattleType::PvpMagic, std::make_unique<NoBattle>(WndType::MagicTower));

}  // namespace

bool BattleMode::Register(int battleType, std::unique_ptr<BattleMode> mode) {
    // A second mode for the same type replaces the first and destroys it, so a reference from
    // Current() must not be held across that.
    Modes()[battleType] = std::move(mode);
    return true;
}

BattleMode& BattleMode::Current() {
    static NoBattle none;
    const auto* mode = Find(Modes(), BattleManager::Instance().battleType);
    return mode ? **mode : none;
}

void BattleMode::ThrowNoBattle() { throw MissingData("there is no such battle"); }

BattleMode::LineUp BattleMode::GetLineUp(const JsonValue&, int towers) const {
    return {Heroes(nullptr, towers)};
}

float BattleMode::MonsterHp(const MonsterEntity&, float baseHp, float) const { return baseHp; }

// A mode whose boss has to be set up must override this, as the default raises an error.
void BattleMode::SetUpBoss(AgentMonster&, const std::vector<Vector3>&) const { ThrowNoBattle(); }

void BattleMode::StartWaves(GameMgr& map) const {
    const BattleLayout& layout = map.Layout();
    // Counted over both lists before the first round starts: 5 waves and 1 boss wave give 6.
    map.monsterWaveCout = int(layout.waves.size() + layout.bossWaves.size());
    for (const auto* round : layout.waves) map.StartRound(*round);
    for (const auto* round : layout.bossWaves) map.StartRound(*round, true);
}

std::optional<BattleMode::Request> BattleMode::EndRequest() const { return std::nullopt; }
std::optional<BattleMode::Result> BattleMode::TakeResult(const JsonValue&) const { return std::nullopt; }

std::vector<int> BattleMode::Heroes(const JsonValue& list, int towers) {
    std::vector<int> heroes;
    // The result is as long as there are towers, whatever the list holds: [7, 9] becomes {7, 9, 0,
    // 0} for 4 towers and {7} for one.
    for (int i = 0; i < towers; ++i) heroes.push_back(i < list.GetLength() ? list.Get(i).GetInt() : 0);
    return heroes;
}

float BattleMode::LordHp() {
    const Agents* lord = BattleManager::Instance().agentManager->MainHeroAgent();
    // A missing lord counts as dead: IsLordAlive() is then false, and FireFinishBattle sends 0.
    return lord ? lord->curHp : 0;
}

void BattleMode::FireFinishBattle() {
    QZMsgDispatcher::FireMsg(SceneEvent::BATTLE_STATE_EVENT,
                             {int(GuideBattleType::FinishBattle), IsLordAlive() ? 1 : 0});
}

}  // namespace lordward
