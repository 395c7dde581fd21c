/*
 * Sends the requests of the finals to the server, turns the replies into the structs of
 * out_game_match.h and hands them to the caller's callback. Brackets and matches aren't kept here,
 * so a window that needs one after its callback has to copy it. What stays is shared by several
 * windows: the chosen group, the player's own match, the champions and the bet log. The log has to
 * be read with ReadLogFromFile before bets or the server's history can enter it, and Clear drops
 * it with everything else.
 */
#include "arena/peak/out_game_manager.h"

#include "arena/peak/bet_log.h"
#include "arena/peak/peak_game_manager.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "foundation/player_text.h"
#include "net/ask.h"
#include "net/codes/arena.h"
#include "net/game_manager.h"
#include "peak_bet_record_datas.pb.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

// Instantiates the singleton's template code for this class; a program may hold this definition
// only once, so it belongs here and not in the header.
template class ISingletonManager<OutGameManager>;

namespace {

// Makes the attack and defend entries of a bet that WriteBet notes down. The areaId goes in as
// text, though the struct holds it as a number.
JsonValue ToJson(const OutGamePlayer& player) {
    return JsonValue()
        .Add("name", WireText(player.name))
        .Add("gpId", player.gpId)
        .Add("areaId", std::to_string(player.areaId));
}

}  // namespace

// Init runs this too. Without the log GetBetRecordDatas gives an empty one and WriteBet does
// nothing, until ReadLogFromFile is called again. A reference from GetBetRecordDatas must not be
// kept across this call, as the log may be freed here.
void OutGameManager::Clear() {
    isKingGame = false;
    myTeamId = 0;
    myGroupName.clear();
    betRecordDatas_.reset();
    curOverLordInfo.reset();
    histioryOverLordInfo.clear();
}

void OutGameManager::LoadMyGroupName(VoidDelegate success) {
    AskWithMask(NetProtocol::GET_OUTGAME_MY_GROUP, {},
                Bind(this, [this, success = std::move(success)](const JsonValue& reply) {
                    myGroupName = GameUtil::GetServerJsonToData(reply, NetCall::GET_OUT_GAME_MY_GROUP)
                                      .Get("groupName")
                                      .GetString();
                    // Called last, so that the callback can already read myGroupName.
                    success();
                }));
}

void OutGameManager::LoadOutGameInfo(bool isKing, SystemDelegate::Callback<const OutGameBracket&> success) {
    // Set when the request is sent, not when the reply comes, so the choice of the group holds
    // even if no reply arrives.
    isKingGame = isKing;
    Ask(NetProtocol::GET_OUT_GAME_MATCH_LIST,
        {{"groupName", GroupName(isKing)}, {"step", PeakGameManager::Instance().gameState}},
        Bind(this, [this, success = std::move(success)](const JsonValue& reply) {
            const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::GET_OUT_GAME_INFO);
            // A reply that names no match of the player leaves the known number alone, so a look
            // at the other group doesn't erase it. PeakGameManager::SetState puts it back to 0
            // when the stage changes.
            if (data.Get("myTeamId").GetInt() > 0) myTeamId = data.Get("myTeamId").GetInt();
            success(OutGameBracket(data));
        }));
}

void OutGameManager::LoadMatchGameInfo(const OutGameMatchId& match,
                                       SystemDelegate::Callback<const OutGameMatch&> success) {
    // The callback isn't called in this case, so a caller must not wait for it.
    if (match.teamId < 1) return;
    Ask(NetProtocol::GET_OUT_GAME_MATCH_TEAM_INFO, {{"groupName", match.groupName}, {"teamId", match.teamId}},
        Bind(this, [success = std::move(success)](const JsonValue& reply) {
            const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::GET_OUT_GAME_MATCH_INFO);
            // The bets start empty and are filled from myBetInfo below; a match on which the
            // player hasn't bet keeps an empty list.
            OutGameMatch loaded = {
                OutGameMatchInfo(data.Get("attack")), OutGameMatchInfo(data.Get("defend")), {}};
            ForEachEntry(data.Get("myBetInfo"), [&](const JsonValue& bet) {
                loaded.myBets.push_back({bet.Get("gpId").GetString(), bet.Get("betNum").GetLong()});
            });
            success(loaded);
        }));
}

// The ban isn't stored in the manager. The callback gets the hero's id back so that the caller can
// bring its own copy of the match up to date. Lifting a ban, with hero 0, shows no tip.
void OutGameManager::BanHero(int heroId, SystemDelegate::IntDelegate success) {
    Ask(NetProtocol::PEAK_GAME_OUT_ARENA_BAN_HERO, {{"heroId", heroId}},
        Bind(this, [heroId, success = std::move(success)] {
            success(heroId);
            if (heroId != 0) WeakTipCtrl::CreateTip("ban_success");
        }));
}

void OutGameManager::WatchFight(std::int64_t logId) {
    AskWithMask(NetProtocol::ON_RECORD_SCORE_ARENA, {{"id", logId}});
}

void OutGameManager::Bet(const OutGameMatchId& id, const OutGameMatch& match, const std::string& targetGpId,
                         int betNum, SystemDelegate::Callback<const OutGameMatch&> success) {
    // Holds copies of the match, its id and the target, because the caller's references may be
    // gone when the reply comes. The bet is first noted in the log, then the match is loaded
    // again, so the callback sees the bets and rates as the server has them now. The stake isn't
    // checked here; UIBet::OnSure does that before it calls.
    const auto onTaken = [this, id, match, targetGpId, betNum, success = std::move(success)] {
        WriteBet(id, match, targetGpId, betNum);
        LoadMatchGameInfo(id, success);
    };
    Ask(NetProtocol::PEAK_GAME_OUT_ARENA_BET,
        {{"groupName", id.groupName}, {"teamId", id.teamId}, {"targetGpId", targetGpId}, {"betNum", betNum}},
        Bind(this, onTaken));
}

// Writes a bet into the log until the server sends it, with its number and its result.
void OutGameManager::WriteBet(const OutGameMatchId& id, const OutGameMatch& match,
                              const std::string& targetGpId, int betNum) {
    if (!betRecordDatas_) return;
    // The id "0", the -1 for isWin and winNum and the logId 0 mark a bet that the server hasn't
    // sent yet. Once it sends the bet under a real id, MergeBetLog puts that in place of this
    // entry: in PeakGameTest bet "8" of time 200 replaces bet "0" of time 205.
    MergeBetLog(*betRecordDatas_,
                JsonValue::Array().Add(JsonValue()
                                           .Add("id", "0")
                                           .Add("attack", ToJson(match.attack))
                                           .Add("defend", ToJson(match.defend))
                                           .Add("isWin", -1)
                                           .Add("betId", targetGpId)
                                           .Add("betNum", betNum)
                                           .Add("winNum", -1)
                                           .Add("groupName", id.groupName)
                                           .Add("teamId", id.teamId)
                                           .Add("createAt", GameManager::Instance().GetCurrentTime())
                                           .Add("logId", 0)));
}

// What MergeBetLog took in earlier is found again here, so the manager has no step of its own for
// saving the log.
void OutGameManager::ReadLogFromFile() { betRecordDatas_ = LoadBetLog(); }

// Callers needn't ask whether the log has been read: before that they get protobuf's shared empty
// message.
const PeakBetRecordDatas& OutGameManager::GetBetRecordDatas() const {
    return betRecordDatas_ ? *betRecordDatas_ : PeakBetRecordDatas::default_instance();
}

void OutGameManager::LoadBetHistory(VoidDelegate success) {
    constexpr int count = 20;
    // TimeOfNews stays below the time of a bet that is still open, as PeakGameTest checks with a
    // bet of time 200. So the time sent here lies before such a bet, and its result can still come
    // in.
    Ask(NetProtocol::LOAD_PEAK_GAME_BET_HISTORY,
        {{"count", count}, {"lastLoadTime", TimeOfNews(GetBetRecordDatas())}},
        Bind(this, [this, success = std::move(success)](const JsonValue& reply) {
            // Checked when the reply is there, because Clear may have dropped the log since the
            // request. The callback is called either way.
            if (betRecordDatas_)
                MergeBetLog(*betRecordDatas_, GameUtil::GetServerJsonToData(reply, NetCall::GET_BET_HISTORY));
            success();
        }));
}

void OutGameManager::LoadOverLordInfo(VoidDelegate success) {
    Ask(NetProtocol::PEAK_GAME_OVERLORD_INFO, {},
        Bind(this, [this, success = std::move(success)](const JsonValue& reply) {
            const JsonValue data = GameUtil::GetServerJsonToData(reply, NetCall::GET_OUT_GAME_OVER_LOAD_INFO);
            const JsonValue current = data.Get("currInfo");
            // Emptied first, so that a reply with a missing or empty currInfo, in a season without
            // a champion so far, doesn't leave the former one standing.
            curOverLordInfo.reset();
            if (current.IsObject() && current.GetLength() > 0) curOverLordInfo.emplace(current);
            Refill(histioryOverLordInfo, data.Get("historyInfo"),
                   [](auto& list, const JsonValue& record) { list.emplace_back(record); });
            success();
        }));
}

void OutGameManager::LoadOverLordReward(OverLord::Reward reward, const std::string& id, bool isHistory,
                                        VoidDelegate success) {
    Ask(NetProtocol::GET_OVERLORD_REWARD,
        {{"type", static_cast<int>(reward)}, {"id", id}, {"isHistory", isHistory ? 1 : 0}},
        Bind(this, [this, reward, id, success = std::move(success)] {
            // Marks the reward in the loaded records, so that windows show it as taken without
            // loading the champions again. The id is looked up in both places, whatever isHistory
            // says; an id that is found in neither changes nothing, and the callback still runs.
            if (curOverLordInfo && curOverLordInfo->id == id) curOverLordInfo->taken.insert(reward);
            for (OverLord& overLord : histioryOverLordInfo) {
                if (overLord.id == id) overLord.taken.insert(reward);
            }
            success();
        }));
}

}  // namespace lordward
