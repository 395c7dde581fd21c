/*
 * Keeps the player's saved line-ups in memory, by play and by side, as the server's list brings
 * them. Take files one entry at a time, and the getters all end in GetFormation, which hands out a
 * pointer into the maps. ClearLineUps makes such pointers invalid.
 */
#include "arena/team/saved_line_ups.h"

#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/json_utility.h"
#include "pvp/pvp_battle_log_manager.h"
#include "pvp/pvp_constants.h"

namespace lordward {

void SavedLineUps::SetTeamBattleFormationInfo(const JsonValue& list) {
    ForEachEntry(list, [this](const JsonValue& entry) { Take(entry); });
}

void SavedLineUps::Take(const JsonValue& entry) {
    const int playId = entry.Get("playId").GetInt();
    // Camp 1 is the defence; other values count as attack.
    const bool isDefence = entry.Get("camp").GetInt() == 1;
    std::vector<int> heroes;
    JsonUtility::CopyJsonToIntList(entry.Get("formation"), heroes);
    (isDefence ? defences_ : attacks_)[playId] = std::move(heroes);
    const JsonValue hidden = entry.Get("hideIndex");
    // The text is tested because 0 is a valid index. An entry without hideIndex keeps the index
    // stored before.
    if (!hidden.GetString().empty()) SetHidTeamIndex(playId, hidden.GetInt());
    // Sent last, so listeners already find the new line-up and hidden team.
    if (playId == PvpPlayId::Arena && isDefence) refreshTeamDel();
}

const std::vector<int>* SavedLineUps::GetFormation(int playId, bool isDefence) const {
    // A play without a row in the battle table has no line-up, even if one was stored.
    if (!PvpBattleLogManager::Instance().GetPvpBattleFunctionEntity(playId)) return nullptr;
    return Find(isDefence ? defences_ : attacks_, playId);
}

const std::vector<int>* SavedLineUps::GetChaptersBattleFormationInfo(int playId) const {
    return GetFormation(playId, false);
}

const std::vector<int>* SavedLineUps::GetDefendBattleFormationInfo(int playId) const {
    return GetFormation(playId, true);
}

int SavedLineUps::GetHidTeamIndex(int playId) const {
    const int* index = Find(hiddenTeams_, playId);
    return index ? *index : noTeam;
}

void SavedLineUps::ClearLineUps() {
    attacks_.clear();
    defences_.clear();
    hiddenTeams_.clear();
}

}  // namespace lordward
