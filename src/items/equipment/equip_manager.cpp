/*
 * Keeps the player's pieces in step with the server and answers questions about who wears what.
 * Init loads the tables before it registers the handlers, since filling a piece looks up its rows.
 * Pieces change only through server data; wearing and taking off merely send requests, and the new
 * wearer arrives with a later update. The lists returned here point into pieces_, so they must not
 * be kept beyond the removal of a piece.
 */
#include "items/equipment/equip_manager.h"

#include <algorithm>
#include <functional>

#include "config/global_config.h"
#include "foundation/json_value.h"
#include "foundation/make_manager.h"
#include "foundation/qz_debug.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/codes/items.h"
#include "net/net_cmd_manager.h"

namespace lordward {

template class ISingletonManager<EquipManager>;

namespace {

// The piece must have a config, which callers check first. Material 0 suits every hero, and an
// unknown hero is refused nothing.
bool CanUse(int heroId, const EquipInfo& piece) {
    const HeroEntity* hero = HeroManager::Instance().GetHeroConfigById(heroId);
    return !hero || piece.config->Material() == 0 ||
           std::ranges::count(hero->EquipMaterial(), piece.config->Material()) > 0;
}

}  // namespace

void EquipManager::Init() {
    Clear();
    LoadTables();
    NetCmdManager::Register(NetCall::ON_ADD_NEW_EQUIP,
                            [](const JsonValue& push) { Instance().AddEquipInfo(push.Get("data")); });
    // This handler gets the whole push and unpacks "data" itself; the other two are handed the
    // unpacked "data".
    NetCmdManager::Register(NetCall::ON_UPDATE_EQUIP, Bind<&EquipManager::UpdateEquipInfo>(this));
    NetCmdManager::Register(NetCall::ON_COST_EQUIP,
                            [](const JsonValue& push) { Instance().ReduceEquipInfo(push.Get("data")); });
}

void EquipManager::Clear() {
    ClearTables();
    pieces_.clear();
}

void EquipManager::InitEquipInfos(const JsonValue& list) {
    for (const JsonValue& piece : list.GetElements()) AddEquipInfo(piece);
}

void EquipManager::AddEquipInfo(const JsonValue& json) {
    if (json.IsNull()) return;
    const std::string uuid = json.Get("id").GetString();
    if (uuid.empty()) return QZDebug::LogWarning("[EquipManager] a piece without an id");
    // Ids stay unique in pieces_: the first piece is kept and the second one dropped, not merged.
    // Lookups by uuid rely on this, as they stop at the first match.
    if (std::ranges::any_of(pieces_, [&](const auto& piece) { return piece->uuid == uuid; })) {
        QZDebug::LogWarning("[EquipManager] a second piece with the id " + uuid);
        return;
    }
    // The piece joins pieces_ before it is filled, so code that SetValue triggers through the
    // hero's onChange can already find it.
    pieces_.Add().SetValue(json);
}

void EquipManager::UpdateEquipInfo(const JsonValue& push) {
    for (const JsonValue& json : push.Get("data").GetElements()) {
        // The piece is changed in place, so pointers to it stay valid. An unknown id is logged and
        // skipped, not added as a new piece.
        if (EquipInfo* piece = GetEquipInfoOfUUid(json.Get("id").GetString())) piece->SetValue(json);
    }
}

void EquipManager::ReduceEquipInfo(const JsonValue& uuids) {
    for (const JsonValue& uuid : uuids.GetElements()) {
        pieces_.Remove([&](const EquipInfo& piece) { return piece.uuid == uuid.GetString(); });
    }
}

void EquipManager::WearEquip(int heroId, const std::string& uuid, SystemDelegate::NetDelegate onReply) {
    // The request's "equipId" is the uuid of the piece, not its id in the tables.
    Ask(NetProtocol::ON_DRESS_EQUIP, {{"heroId", heroId}, {"equipId", uuid}}, std::move(onReply));
}

void EquipManager::TakeOff(const EquipInfo& piece) {
    if (piece.userId < 1) return;
    Ask(NetProtocol::ON_UNDRESS_EQUIP, {{"heroId", piece.userId}, {"equipId", piece.uuid}});
}

EquipInfo* EquipManager::GetEquipInfoOfUUid(const std::string& uuid) const {
    // The projection works on the stored smart pointers, because std::invoke dereferences them for
    // a member pointer.
    const auto piece = std::ranges::find(pieces_, uuid, &EquipInfo::uuid);
    if (piece != pieces_.end()) return piece->get();
    QZDebug::LogWarning("[EquipManager] no piece with the id " + uuid);
    return nullptr;
}

std::string EquipManager::GetEquipUuidOfEquipId(int equipId, int userId) const {
    const auto piece = std::ranges::find_if(
        pieces_, [&](const auto& entry) { return entry->id == equipId && entry->userId == userId; });
    return piece == pieces_.end() ? "" : (*piece)->uuid;
}

// Keeps the order of pieces_. The body of this template is in this file, so it can only be called
// from here.
EquipManager::List EquipManager::Select(auto isWanted) const {
    List list;
    for (const auto& piece : pieces_) {
        if (isWanted(*piece)) list.push_back(piece.get());
    }
    return list;
}

EquipManager::List EquipManager::GetAllEquipInfo() const {
    return Select([](const EquipInfo&) { return true; });
}

EquipManager::List EquipManager::GetUndressEquipInfoList() const {
    return Select([](const EquipInfo& piece) { return piece.userId == 0; });
}

EquipManager::List EquipManager::GetEquipInfoListByHeroId(int heroId) const {
    return Select([&](const EquipInfo& piece) { return piece.userId == heroId; });
}

EquipManager::List EquipManager::GetEquipInfoListOfPartType(int part, int heroId) const {
    return Select([&](const EquipInfo& piece) {
        // The config test has to come first, because CanUse dereferences it.
        return piece.config && piece.Part() == part && piece.userId != heroId && CanUse(heroId, piece);
    });
}

EquipManager::List EquipManager::GetEquipInfoListOfPartTypeByUnEquip(int part, int heroId) const {
    // Without this check an unknown hero would be offered every free piece of the part, since
    // CanUse accepts all of them.
    if (!HeroManager::Instance().GetHeroConfigById(heroId)) return {};
    List list = GetEquipInfoListOfPartType(part, heroId);
    std::erase_if(list, [](const EquipInfo* piece) { return piece->userId != 0; });
    return list;
}

EquipInfo* EquipManager::GetBestEquipByPartType(int heroId, int part) const {
    const List list = GetEquipInfoListOfPartTypeByUnEquip(part, heroId);
    if (list.empty()) return nullptr;
    // Quality decides, and power only breaks ties: quality 6 with power 10 beats quality 5 with
    // power 65. If both are equal, the piece that came first wins.
    return *std::ranges::max_element(
        list, {}, [](const EquipInfo* piece) { return std::pair(piece->GetQuality(), piece->swordVal); });
}

EquipManager::List EquipManager::GetUpStarEquipInfoList() const {
    // The test of starLv keeps pieces at their last star, for which GetNextUpStarExp is 0.
    return Select([](const EquipInfo& piece) { return piece.starLv != 0 || piece.GetNextUpStarExp() > 0; });
}

EquipManager::List EquipManager::GetDevourEquipInfoList() const {
    return Select([](const EquipInfo& piece) {
        return piece.config && piece.config->Quality() >= GlobalConfig::Instance().equipDevourQuality;
    });
}

int EquipManager::GetSuitCounts(const EquipInfo& piece) const {
    if (piece.userId < 1 || !piece.config) return 0;
    // The count includes the piece itself.
    return static_cast<int>(std::ranges::count_if(pieces_, [&](const auto& other) {
        return other->userId == piece.userId && other->config &&
               other->config->SuitId() == piece.config->SuitId();
    }));
}

}  // namespace lordward
