/*
 * Keeps the war token tables, the player's progress and the lists of what he has taken and bought,
 * and answers the questions of the pages from them. Init indexes the tables and registers for the
 * server's pushes; LoadInfo sets the lists at login, AddInfo extends them, and LoadWarTokenData
 * replaces progress per token. The queries build on each other: CanTake combines progress, taken
 * ids and purchases, and the red points ask CanTake for each row in question. They compute their
 * answers anew on every call, so no cached result has to be kept in step with a push.
 */
#include "shop/war_token/war_token_mgr.h"

#include <algorithm>
#include <array>

#include "config/load_table.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "foundation/make_manager.h"
#include "foundation/qz_debug.h"
#include "foundation/qz_msg_dispatcher.h"
#include "game_config_war_token.pb.h"
#include "game_config_war_token_grade.pb.h"
#include "game_config_war_token_welfare.pb.h"
#include "net/ask.h"
#include "net/codes/shop.h"
#include "net/net_cmd_manager.h"
#include "net/platform_meta_data.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

template class ISingletonManager<WarTokenMgr>;

namespace {

bool Holds(const std::vector<int>& ids, int id) { return std::ranges::count(ids, id) > 0; }

// Adds to the ids instead of replacing them, as a push may bring only new ones. An id that comes
// twice does no harm, because Holds merely asks whether it is there.
void Append(std::vector<int>& ids, const JsonValue& list) {
    std::vector<int> more;
    JsonUtility::CopyJsonToIntList(list, more);
    ids.insert(ids.end(), more.begin(), more.end());
}

}  // namespace

void WarTokenMgr::Init() {
    // Makes a second Init start from empty indexes and without the old level handler; otherwise
    // rows would be listed twice.
    Clear();
    for (const auto& row : LoadTable<GameConfigWarToken>().root()) {
        // The indexes hold pointers into the loaded tables, so the tables have to outlive them.
        // Rows stay in table order within an edition, and GetLuxuryOf relies on that order.
        tokens_[row.Type()][row.Grade()][row.Edition()].push_back(&row);
    }
    for (const auto& row : LoadTable<GameConfigWarTokenGrade>().root()) grades_.push_back(&row);
    for (const auto& row : LoadTable<GameConfigWarTokenWelfare>().root()) {
        welfare_[row.TokenId()].push_back(&row);
    }
    NetCmdManager::Register(NetCall::ON_WAR_TOKEN_INFO, Bind<&WarTokenMgr::LoadWarTokenData>(this));
    NetCmdManager::Register(NetCall::ON_UPDATE_WAR_TOKEN_INFO,
                            Bind(this, [this](const JsonValue& push) { AddInfo(push.Get("data")); }));
    // The progress of one of the tokens is the player's level.
    QZMsgDispatcher::RegisterMsg(SceneEvent::ON_PLAYER_LEVEL_CHANGE, Bind<&WarTokenMgr::OnLevel>(this));
}

void WarTokenMgr::Clear() {
    QZMsgDispatcher::RemoveMsg(SceneEvent::ON_PLAYER_LEVEL_CHANGE, Bind<&WarTokenMgr::OnLevel>(this));
    tokens_.clear();
    grades_.clear();
    welfare_.clear();
    taken_.clear();
    bought_.clear();
    takenWelfare_.clear();
    data_.clear();
}

void WarTokenMgr::LoadInfo(const JsonValue& userData) {
    // Data without this key leaves the lists as they are; with it, they are replaced as a whole.
    if (!userData.HasKey("warTokenInfo")) return;
    taken_.clear();
    bought_.clear();
    takenWelfare_.clear();
    AddInfo(userData.Get("warTokenInfo"));
}

void WarTokenMgr::AddInfo(const JsonValue& info) {
    Append(taken_, info.Get("recvItems"));
    Append(bought_, info.Get("boughtItems"));
    Append(takenWelfare_, info.Get("recvWelfareItems"));
}

void WarTokenMgr::LoadTokenInfoNet(SystemDelegate::NetDelegate success) const {
    Ask(NetProtocol::ON_LOAD_WAR_TOKEN_INFO, {}, std::move(success));
}

// Progress isn't derived from the level here but requested from the server again.
void WarTokenMgr::OnLevel() { LoadTokenInfoNet(); }

void WarTokenMgr::LoadWarTokenData(const JsonValue& push) {
    ForEachEntry(push.Get("data"), [this](const JsonValue& json) {
        const int type = json.Get("warTokenId").GetInt();
        // The values follow the order of the fields in WarTokenData. Tokens that the push doesn't
        // name keep their earlier progress.
        data_[type] = {type, json.Get("currValue").GetInt(), json.Get("boughtCount").GetInt(),
                       json.Get("grade").GetInt()};
    });
}

std::vector<int> WarTokenMgr::GetAllWarToken() const {
    std::vector<int> types;
    for (const auto& [type, grades] : tokens_) types.push_back(type);
    return types;
}

// Walks the grades in the order of the index and stops at the first one that is closed. With the
// player at grade 2, grades 1 and 2 are open; 3 joins once all normal rewards of 2 are taken, and
// 4 once those of 3 are, too. Luxury rewards don't count. Without progress or table rows the list
// is empty.
std::vector<int> WarTokenMgr::GetOpenGrades(int type) const {
    std::vector<int> open;
    const WarTokenData* data = GetWarTokenData(type);
    const auto token = tokens_.find(type);
    if (!data || token == tokens_.end()) return open;
    bool isLastTaken = false;
    for (const auto& [grade, editions] : token->second) {
        // Looks at the grade before this one, as isLastTaken is updated only after a grade has
        // been added. The break needs ascending grades.
        if (grade > data->grade && !isLastTaken) break;
        open.push_back(grade);
        isLastTaken = std::ranges::all_of(GetWarTokenList(type, grade, WarTokenType::Normal),
                                          [this](const auto* row) { return IsRecv(row->Id()); });
    }
    return open;
}

const WarTokenMgr::Rows& WarTokenMgr::GetWarTokenList(int type, int grade, int edition) const {
    // Lets the method return a reference even when nothing is found, so callers can loop without a
    // check.
    static const Rows none;
    const auto token = tokens_.find(type);
    if (token == tokens_.end()) return none;
    const auto editions = token->second.find(grade);
    if (editions == token->second.end()) return none;
    const auto rows = editions->second.find(edition);
    return rows == editions->second.end() ? none : rows->second;
}

const WarTokenEntity* WarTokenMgr::GetLuxuryOf(const WarTokenEntity& row, std::size_t place) const {
    const Rows& luxury = GetWarTokenList(row.Type(), row.Grade(), WarTokenType::Luxury);
    if (place >= luxury.size()) return nullptr;
    // Equal positions aren't enough: a luxury row with another target would promise its reward for
    // the wrong progress. Such a pair counts as no luxury reward, and debug mode reports it.
    if (luxury[place]->Target() == row.Target()) return luxury[place];
    if (PlatformMetaData::Instance().isDebugMode) {
        const std::string warning =
            "配置表标准版与豪华版配置档位目标值下标位置不一致 " + std::to_string(row.Id());
        QZDebug::LogCR(warning);
        WeakTipCtrl::Create(warning);
    }
    return nullptr;
}

const WarTokenGradeEntity* WarTokenMgr::GetWarTokenGrade(int type, int grade) const {
    // Searches from the back, so the last of several rows for the same token and grade wins.
    const auto row = std::find_if(grades_.rbegin(), grades_.rend(), [&](const auto* each) {
        return each->TokenId() == type && each->Grade() == grade;
    });
    return row == grades_.rend() ? nullptr : *row;
}

const WarTokenData* WarTokenMgr::GetWarTokenData(int type) const {
    const auto data = data_.find(type);
    return data == data_.end() ? nullptr : &data->second;
}

const WarTokenMgr::Welfare& WarTokenMgr::GetWelfareList(int type) const {
    static const Welfare none;
    const auto rows = welfare_.find(type);
    return rows == welfare_.end() ? none : rows->second;
}

bool WarTokenMgr::IsRecv(int id) const { return Holds(taken_, id); }
bool WarTokenMgr::IsRecvWelfare(int id) const { return Holds(takenWelfare_, id); }

bool WarTokenMgr::IsBuyLuxury(int type, int grade) const {
    const WarTokenGradeEntity* row = GetWarTokenGrade(type, grade);
    // The bought list holds order types, not ids of reward rows, so the grade's row is needed to
    // translate. A grade without a row counts as not bought.
    return row && Holds(bought_, row->OrderType());
}

bool WarTokenMgr::IsOwner(int type) const {
    return std::ranges::any_of(GetOpenGrades(type), [&](int grade) { return IsBuyLuxury(type, grade); });
}

// Progress equal to the target is enough: at 30, a row with target 30 can be taken unless its id
// is in the taken list. Luxury rows also need the purchase of their own grade; buying another
// grade doesn't help.
bool WarTokenMgr::CanTake(const WarTokenEntity& row) const {
    const WarTokenData* data = GetWarTokenData(row.Type());
    if (!data || data->currValue < row.Target() || IsRecv(row.Id())) return false;
    return row.Edition() != WarTokenType::Luxury || IsBuyLuxury(row.Type(), row.Grade());
}

// Checks the server's count of bought tokens but not whether the player owns one. Callers combine
// it with IsOwner, as IsWelfareRed does.
bool WarTokenMgr::CanTake(const WarTokenWelfareEntity& row) const {
    const WarTokenData* data = GetWarTokenData(row.TokenId());
    return data && data->boughtCount >= row.Target() && !IsRecvWelfare(row.Id());
}

// Concerns a single grade. The methods spelled IsWarTokenRed cover a whole token or all tokens.
bool WarTokenMgr::IsWartokenRed(int type, int grade) const {
    return std::ranges::any_of(std::array{WarTokenType::Normal, WarTokenType::Luxury}, [&](int edition) {
        return std::ranges::any_of(GetWarTokenList(type, grade, edition),
                                   [this](const auto* row) { return CanTake(*row); });
    });
}

bool WarTokenMgr::IsWelfareRed(int type) const {
    return IsOwner(type) &&
           std::ranges::any_of(GetWelfareList(type), [this](const auto* row) { return CanTake(*row); });
}

bool WarTokenMgr::IsWarTokenRed(int type) const {
    // Only open grades are asked, so a reward in a grade without a tab causes no red point.
    return IsWelfareRed(type) ||
           std::ranges::any_of(GetOpenGrades(type), [&](int grade) { return IsWartokenRed(type, grade); });
}

bool WarTokenMgr::IsWarTokenRed() const {
    return std::ranges::any_of(GetAllWarToken(), [this](int type) { return IsWarTokenRed(type); });
}

}  // namespace lordward
