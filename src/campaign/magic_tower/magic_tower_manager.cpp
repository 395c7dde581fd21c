/*
 * Keeps the tower's config and the state of the player's climb, and sends his requests. Init has
 * to run before the updates, because TakeOffers looks the bonuses up in the table that Init has
 * read. UpdataMagicTowerInfos merges each message into the state, from which the getters derive
 * the open box, the sweep state and the rest. The request methods just send: they are const and
 * leave the state as it is.
 */
#include "campaign/magic_tower/magic_tower_manager.h"

#include <algorithm>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "config/load_table.h"
#include "engine/core/checked.h"
#include "foundation/entries.h"
#include "foundation/make_manager.h"
#include "foundation/qz_debug.h"
#include "game_config_magic_tower.pb.h"
#include "game_config_magic_tower_buff.pb.h"
#include "net/ask.h"
#include "net/codes/campaign.h"

namespace lordward {

template class ISingletonManager<MagicTowerManager>;

namespace {

// The bonuses of the tower, in the order in which they are listed.
constexpr int kinds[] = {BaseEntity::Defence,  BaseEntity::Dodge,    BaseEntity::Hit,
                         BaseEntity::Crit,     BaseEntity::Tenacity, BaseEntity::SkillRate,
                         BaseEntity::MaxHpPer, BaseEntity::AttackPer};

}  // namespace

void MagicTowerManager::Init() {
    Clear();
    // The maps hold pointers to the rows, so the tables must stay loaded as long as these are
    // used. A storey's rows keep the order of the table, which matters because StoreyRow takes the
    // first.
    for (const auto& row : LoadTable<GameConfigMagicTower>().root()) storeys_[row.Storey()].push_back(&row);
    for (const auto& row : LoadTable<GameConfigMagicTowerBuff>().root()) {
        buffs_[row.Id()] = &row;
        // Each price is kept once, in the order of first appearance: costs 3, 1, 3 give {3, 1}.
        if (!std::ranges::count(buffCostList_, row.StarCost())) buffCostList_.push_back(row.StarCost());
    }
}

// This drops the config along with the player's state, so Init has to run again before the manager
// is of use.
void MagicTowerManager::Clear() {
    storeys_.clear();
    buffs_.clear();
    buffCostList_.clear();
    storeyStars_.clear();
    openedBoxes_.clear();
    chooseBuff.clear();
    buffProp.clear();
    curStorey = 1;
    curStars = stars = maxStorey = fullStarStorey_ = resetCount_ = 0;
    status = MagicTowerState::None;
    isSweep = false;
}

const MagicTowerManager::Rows& MagicTowerManager::GetMagicTowerConfigList(int storey) const {
    // Static, so that the reference returned for an unknown storey stays valid after the call.
    static const Rows none;
    const Rows* rows = Find(storeys_, storey);
    return rows ? *rows : none;
}

const MagicTowerEntity* MagicTowerManager::StoreyRow(int storey) const {
    const Rows& rows = GetMagicTowerConfigList(storey);
    return rows.empty() ? nullptr : rows.front();
}

void MagicTowerManager::UpdataMagicTowerInfos(const JsonValue& info) {
    const auto take = [&info](const char* key, int& value) {
        if (info.HasKey(key)) value = info.Get(key).GetInt();
    };
    take("curStorey", curStorey);
    take("curStars", curStars);
    take("maxStorey", maxStorey);
    // maxStorey has to be taken before this, as it filters the storeys. The key replaces the whole
    // map: with maxStorey 2, the entries 1:3, 2:null and 3:2 leave just storey 1 with its 3 stars.
    if (info.HasKey("storeyInfo")) {
        storeyStars_.clear();
        for (const auto& [storey, won] : info.Get("storeyInfo").GetDictionary()) {
            if (!won.IsNull() && storey.GetInt() <= maxStorey) storeyStars_[storey.GetInt()] = won.GetInt();
        }
    }
    take("fullStarStorey", fullStarStorey_);
    take("status", status);
    take("stars", stars);
    if (info.HasKey("isSweep")) isSweep = info.Get("isSweep").GetInt() == 1;
    if (info.HasKey("buffProp")) TakeBuffs(info.Get("buffProp"));
    if (info.HasKey("chooseBuff")) TakeOffers(info.Get("chooseBuff"));
    if (info.HasKey("firstWinRecvInfo")) {
        openedBoxes_.clear();
        for (const JsonValue& storey : info.Get("firstWinRecvInfo").GetElements()) {
            openedBoxes_.insert(storey.GetInt());
        }
    }
}

void MagicTowerManager::UpdataMagicTowerResetCount(const JsonValue& count) {
    if (!count.IsNull()) resetCount_ = count.GetInt();
}

void MagicTowerManager::SetBuff(int attribute, float value) {
    // A known attribute is changed where it stands, so the order of buffProp survives updates. The
    // cast gives both branches of the conditional the type void.
    const auto known = std::ranges::find(buffProp, attribute, &std::pair<int, float>::first);
    known == buffProp.end() ? buffProp.push_back({attribute, value}) : void(known->second = value);
}

void MagicTowerManager::TakeBuffs(const JsonValue& list) {
    // Zeroing first makes a listed kind that the message leaves out lose its old value, and on an
    // empty buffProp it puts the eight kinds in front, in the order of the array. An attribute
    // outside them is logged and still added behind.
    for (int kind : kinds) SetBuff(kind, 0);
    ForEachEntry(list, [this](const JsonValue& buff) {
        const int kind = buff.Get("attr").GetInt();
        if (!std::ranges::count(kinds, kind)) {
            QZDebug::LogError("==警告 添加的属性类型不在幻境之塔固定8个类型之内==:" + std::to_string(kind));
        }
        SetBuff(kind, buff.Get("value").GetFloat());
    });
}

void MagicTowerManager::TakeOffers(const JsonValue& list) {
    chooseBuff.clear();
    ForEachEntry(list, [this](const JsonValue& json) {
        StoreyChooseBuff offer{json.Get("storey").GetInt(), {}};
        for (const JsonValue& id : json.Get("buffs").GetElements()) {
            // An id without a row in the table is left out, so an offer can hold fewer bonuses
            // than the message names.
            if (const auto* buff = Find(buffs_, id.GetInt())) offer.buffs.push_back(*buff);
        }
        // Being stable, the sort keeps the message's order among bonuses of the same price.
        std::ranges::stable_sort(offer.buffs, {}, &MagicTowerBuffEntity::StarCost);
        chooseBuff.push_back(offer);
    });
}

const int* MagicTowerManager::StarsOfStorey(int storey) const { return Find(storeyStars_, storey); }

const StoreyChooseBuff* MagicTowerManager::GetStoreyChooseBuffByStorey(int storey) const {
    // The result points into chooseBuff, so it must not be kept past the next update that brings
    // offers.
    const auto offer = std::ranges::find(chooseBuff, storey, &StoreyChooseBuff::storey);
    return offer == chooseBuff.end() ? nullptr : &*offer;
}

// The map runs through the storeys in ascending order, so the loop can stop at the first one that
// isn't below curStorey, and the lowest unopened box wins. Each entry has at least one row,
// because Init creates it by adding one; front() relies on this.
int MagicTowerManager::GetRewardBoxStorey() const {
    for (const auto& [storey, rows] : storeys_) {
        if (storey >= curStorey) break;
        if (!rows.front()->BoxRewardInfo().empty() && !openedBoxes_.contains(storey)) return storey;
    }
    return 0;
}

bool MagicTowerManager::IsBoxEmptied(const MagicTowerEntity& row) const {
    // maxStorey decides here, not curStorey, so a reset that lowers curStorey alone doesn't change
    // the answer. A storey without a box reward counts as emptied once it has been reached.
    return row.Storey() <= maxStorey && (row.BoxRewardInfo().empty() || openedBoxes_.contains(row.Storey()));
}

int MagicTowerManager::ResetsLeft() const {
    return GlobalConfig::Instance().magicTowerDefaultResetCount - resetCount_;
}

MagicTowerSweepState MagicTowerManager::SweepState() const {
    // At curStorey 4, a fullStarStorey_ of 0 gives NoSweep, 3 gives StoreyOut and 4 gives
    // CanSweep.
    if (fullStarStorey_ < 1) return MagicTowerSweepState::NoSweep;
    return curStorey <= fullStarStorey_ ? MagicTowerSweepState::CanSweep : MagicTowerSweepState::StoreyOut;
}

void MagicTowerManager::MagicTowerChallenge(int storey, int level, NetDelegate success) const {
    AskWithMask(NetProtocol::MAGIC_TOWER_CHALLENGE, {{"storey", storey}, {"level", level}},
                std::move(success));
}

void MagicTowerManager::MagicTowerSweep(NetDelegate success) const {
    Ask(NetProtocol::MAGIC_TOWER_SWEEP, {}, std::move(success));
}

void MagicTowerManager::MagicTowerReset(NetDelegate success) const {
    Ask(NetProtocol::MAGIC_TOWER_RESET, {}, std::move(success));
}

void MagicTowerManager::MagicTowerChooseBuff(const std::vector<std::pair<int, int>>& buffs,
                                             NetDelegate success) const {
    // With no pairs the request still carries buffInfos, as an empty array.
    JsonValue list = JsonValue::Array();
    for (const auto& [storey, id] : buffs) {
        list.Add(RequestFields{{"storey", storey}, {"buffId", id}}.object);
    }
    Ask(NetProtocol::MAGIC_TOWER_CHOOSE_BUFF, {{"buffInfos", list}}, std::move(success));
}

void MagicTowerManager::OpenRewardBox(int storey) const {
    // The box isn't marked as opened here: GetRewardBoxStorey goes on returning this storey until
    // an update lists it in firstWinRecvInfo.
    Ask(NetProtocol::MAGIC_TOWER_REWARD_BOX, {{"storey", storey}});
}

}  // namespace lordward
