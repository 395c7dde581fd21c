// Between two rounds: the players who leave, who stay, and who come.
#include "battle/battle_constants.h"
#include "pvp/pvp_constants.h"
#include "pvp/simulation/pvp_battle_manager.h"
#include "pvp_battle_function_entity.pb.h"

namespace lordward {

// Sets up the state of a round and records what is shown before it. From the second round on,
// isAttackWin must still hold the result of the round before, since it decides the tips and who is
// replaced.
void PvpBattleManager::SetUpRound(bool isFirst) {
    using State = PvpFrameActionState;
    waveTime_ = 0;
    waveCount_ = 0;
    isGameOver = isHadFinish_ = false;
    const bool isOfTeams =
        play_.PlayNum() == PvpPlayNum::MxMWheelBattle || play_.PlayNum() == PvpPlayNum::MMSocietyBattle;
    if (isFirst) {
        if (isOfTeams) AddAction({.state = State::ShowBeforeBattleCampInfo});
        Enter(PvpCampType::Attack);
        Enter(PvpCampType::Defend);
    } else {
        // The tips have to come before ChangePlayers(): they read the current index of each side,
        // which Enter() moves on to the next player.
        if (isOfTeams) {
            const auto tip = [this](PvpCampType type) {
                const int team = int(SideOf(type).current);
                return PvpRoundFrameAction::Tip{type, team, record_.Of(type).killNums[std::size_t(team)]};
            };
            const auto winner = isAttackWin ? PvpCampType::Attack : PvpCampType::Defend;
            const auto loser = isAttackWin ? PvpCampType::Defend : PvpCampType::Attack;
            AddAction({.state = State::ShowKillTip, .winner = tip(winner), .loser = tip(loser)});
        }
        ChangePlayers();
    }
    AddAction({.state = State::ShowBattleCampInfo,
               .attackIndex = int(attackers_.current),
               .defendIndex = int(defenders_.current)});
}

// Collects the departures and the stayers in one frame and records it before anybody enters, so
// that old models go before new ones come. With NotSaveHp both camps are replaced, with SaveHp
// only the loser. Any other value replaces nobody and leaves the frame empty.
void PvpBattleManager::ChangePlayers() {
    PvpRoundFrame frame;
    bool isNewAttacker = false, isNewDefender = false;
    if (play_.SaveHpWay() == SaveHpWay::NotSaveHp) {
        isNewAttacker = isNewDefender = true;
    } else if (play_.SaveHpWay() == SaveHpWay::SaveHp) {
        (isAttackWin ? isNewDefender : isNewAttacker) = true;
    }
    if (isNewDefender && !isNewAttacker) Stay(PvpCampType::Attack, true, frame);
    if (isNewAttacker && !isNewDefender) {
        if (play_.BattleType() == PvpBattleType::PveWave) {
            // A wave begins anew.
            Leave(PvpCampType::Defend, frame);
            // Enter() isn't called for a defender who has won, so the beaten attackers' wave has
            // to be cleared away here.
            defend_.Clear();
        } else {
            // In the other kinds of battle the winning defenders keep their places and the state
            // of their skills. Winning attackers are reset in every kind.
            const bool isReset =
                play_.BattleType() == PvpBattleType::Pvp || play_.BattleType() == PvpBattleType::PvpLineup;
            Stay(PvpCampType::Defend, isReset, frame);
        }
    }
    // Leave() reads the numbers from the camp, so it has to run before Enter() clears it.
    if (isNewAttacker) Leave(PvpCampType::Attack, frame);
    if (isNewDefender) Leave(PvpCampType::Defend, frame);
    record_.frames.push_back(std::move(frame));
    if (isNewAttacker) Enter(PvpCampType::Attack);
    if (isNewDefender) Enter(PvpCampType::Defend);
}

// Only records the removal. The camp keeps its fighters until it is cleared, and players_ keeps
// owning them after that.
void PvpBattleManager::Leave(PvpCampType type, PvpRoundFrame& frame) {
    PvpRoundFrameAction action{.state = PvpFrameActionState::DeleteModel};
    for (const PvpPlayerBase* player : GetCamp(type).Players()) action.players.push_back(player->number);
    frame.actions.push_back(std::move(action));
}

void PvpBattleManager::Stay(PvpCampType type, bool isReset, PvpRoundFrame& frame) {
    if (isReset) {
        for (PvpLogicPlayer* hero : GetCamp(type).Heroes()) hero->ResetInitialState();
    }
    PvpRoundFrameAction action{.state = PvpFrameActionState::ResetModelPosition};
    // Read after the reset, so the frame holds the places from which the heroes start again, with
    // the health they have left.
    for (const PvpPlayerBase* player : GetCamp(type).Players()) {
        action.staying.push_back({player->number, player->CurHp(), player->curPos});
    }
    frame.actions.push_back(std::move(action));
}

// Brings in the player at side.next. That index isn't moved on here, so a second call would bring
// the same player again.
void PvpBattleManager::Enter(PvpCampType type) {
    Side& side = SideOf(type);
    side.current = side.next;
    GetCamp(type).Clear();
    // The monsters of a wave aren't put in here: the camp starts empty, without a lord.
    if (type == PvpCampType::Defend && play_.BattleType() == PvpBattleType::PveWave) return;
    AddLord(type);
    AddHeroes(type);
}

void PvpBattleManager::AddLord(PvpCampType type) {
    PvpRoundFrame frame;
    const Side& side = SideOf(type);
    const auto& lord = side.Player().mainHero;
    if (lord && IsCurCampBossIn(type)) {
        auto& player = Keep(std::make_unique<PvpLogicLord>(*this, *lord, type, int(side.current)), false);
        GetCamp(type).SetLord(player);
        frame.actions.push_back({.state = PvpFrameActionState::AddModel, .players = {player.number}});
    }
    // Recorded even when no lord comes in; the frame is then empty.
    record_.frames.push_back(std::move(frame));
}

void PvpBattleManager::AddHeroes(PvpCampType type) {
    PvpRoundFrameAction action{.state = PvpFrameActionState::AddModel};
    for (const auto& [place, hero] : SideOf(type).Player().heroes) {
        action.players.push_back(AddHero(hero, type).number);
    }
    if (!action.players.empty()) AddAction(std::move(action));
}

// The fighter keeps a reference to the hero's description, which therefore has to outlive it.
PvpLogicPlayer& PvpBattleManager::AddHero(const PvpCampHeroInfo& hero, PvpCampType type) {
    const Side& side = SideOf(type);
    auto& player = Keep(
        std::make_unique<PvpLogicPlayer>(*this, hero, type, int(side.current), side.Player().isSpecialRoad),
        hero.isBoss);
    GetCamp(type).AddHero(player);
    return player;
}

template <class Player>
Player& PvpBattleManager::Keep(std::unique_ptr<Player> player, bool isBoss) {
    Player& kept = *player;
    // The number is the fighter's index in players_, so it has to be taken before the push.
    // Fighters of earlier rounds aren't removed here, which keeps their numbers valid in frames
    // already recorded.
    kept.number = int(players_.size());
    // One entry for each fighter, in the order of the numbers. It holds the limit of health and
    // the place at entry; later changes don't reach it.
    record_.fighters.push_back({kept.campType, kept.teamIndex, kept.IsLord(), isBoss, kept.id,
                                kept.info.modelId, kept.MaxHp(), kept.startPos});
    players_.push_back(std::move(player));
    return kept;
}

}  // namespace lordward
