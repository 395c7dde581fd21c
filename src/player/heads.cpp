/*
 * Indexes the tables of icons, emblems and icon frames in Init, and answers lookups from these
 * indexes until Clear. An icon is entered twice: in the index of all heads, and in that of the
 * heroes or of the lords. The indexes hold pointers to the tables' rows, so the tables must stay
 * loaded while the indexes are in use. Whether an emblem can be made also depends on the knapsack.
 */
#include "player/heads.h"

#include <algorithm>

#include "config/load_table.h"
#include "engine/core/checked.h"
#include "game_config_emblem.pb.h"
#include "game_config_icon.pb.h"
#include "game_config_icon_frame.pb.h"
#include "hero_entity.pb.h"
#include "heroes/hero_manager.h"
#include "items/knapsack_manager.h"
#include "net/ask.h"
#include "net/codes/powers.h"

namespace lordward {

void Heads::Init() {
    constexpr int isLord = 2;
    for (const IconEntity& row : LoadTable<GameConfigIcon>().root()) {
        // Type 2 goes to the lords' heads of the row's gender; every other type counts as a hero's
        // head.
        AddOnce(heads_, row.Icon(), &row);
        (row.Type() == isLord ? lordHeads_[row.Gender()] : heroHeads_)[row.Icon()] = &row;
    }
    for (const EmblemEntity& row : LoadTable<GameConfigEmblem>().root()) {
        emblems_[row.Type()][row.Id()] = &row;
    }
    for (const IconFrameEntity& row : LoadTable<GameConfigIconFrame>().root()) frames_[row.Id()] = &row;
}

void Heads::Clear() {
    heads_.clear();
    heroHeads_.clear();
    lordHeads_.clear();
    frames_.clear();
    emblems_.clear();
}

const IconEntity* Heads::GetPlayerHeadConfig(int icon) const { return heads_.Get(icon); }

// An unknown sex gives a shared empty map, so callers can search or loop over the result without a
// check.
const Heads::IconMap& Heads::GetPlayerHeadSuzerainByType(int sex) const {
    static const IconMap none;
    const IconMap* heads = Find(lordHeads_, sex);
    return heads ? *heads : none;
}

std::string Heads::GetPlayerHeadSuzerainById(int sex, int icon) const {
    const IconEntity* head = GetPlayerHeadSuzerainByType(sex).Get(icon);
    return head ? head->FileName() : "";
}

// Icons 1 and 2 have fixed models. For others, the icon's UnlockValue is taken as a hero's id,
// whose model is the answer; without such an icon or hero it is 100.
int Heads::GetModelIdFromIcon(int icon) const {
    constexpr int boysModel = 100, girlsModel = 200;
    if (icon == 1) return boysModel;
    if (icon == 2) return girlsModel;
    const IconEntity* head = GetPlayerHeadConfig(icon);
    const HeroEntity* hero = head ? HeroManager::Instance().GetHeroConfigById(head->UnlockValue()) : nullptr;
    return hero ? hero->ModelId() : boysModel;
}

const IconFrameEntity* Heads::GetIconFrameEntity(int id) const { return frames_.Get(id); }

std::vector<const EmblemEntity*> Heads::GetEmblemListByType(int type) const {
    std::vector<const EmblemEntity*> list;
    if (const Emblems* emblems = Find(emblems_, type)) {
        for (const auto& [id, row] : *emblems) list.push_back(row);
    }
    return list;
}

const EmblemEntity* Heads::GetEmblemEntity(int type, int id) const {
    const Emblems* emblems = Find(emblems_, type);
    return emblems ? emblems->Get(id) : nullptr;
}

// Searches type by type, so if two types shared an id, the first in the index would win.
const EmblemEntity* Heads::GetEmblemEntity(int id) const {
    for (const auto& [type, emblems] : emblems_) {
        if (const EmblemEntity* row = emblems.Get(id)) return row;
    }
    return nullptr;
}

bool Heads::CanEmblem(int tab) const {
    return std::ranges::any_of(emblems_, [&](const auto& entry) { return CanEmblem(tab, entry.first); });
}

bool Heads::CanEmblem(int tab, int type) const {
    if (tab != EmblemType::SYNTHESIS) return false;
    // An emblem is its own material: with a CostNum of 3, the knapsack must hold 3 of that same
    // id. Rows with no cost are passed over.
    return std::ranges::any_of(GetEmblemListByType(type), [](const EmblemEntity* row) {
        return row->CostNum() > 0 && KnapsackManager::Instance().IsItemEnough(row->Id(), row->CostNum());
    });
}

void Heads::SendEmblemCompoundMsg(int emblemId, int count, SystemDelegate::NetDelegate success,
                                  SystemDelegate::NetDelegate fail) {
    Ask(NetProtocol::EMBLEM_COMPOUND, {{"emblemId", emblemId}, {"count", count}}, std::move(success),
        std::move(fail));
}

}  // namespace lordward
