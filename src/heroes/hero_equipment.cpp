// A hero's equipment: the worn pieces, better ones, the weight that the hero can carry, and its talents for
// equipment.
#include <algorithm>
#include <tuple>

#include "base_entity.pb.h"
#include "config/global_config.h"
#include "engine/core/checked.h"
#include "equip_suit_entity.pb.h"
#include "hero_entity.pb.h"
#include "hero_grade_entity.pb.h"
#include "heroes/hero_manager.h"
#include "heroes/skill_manager.h"
#include "items/equipment/equip_manager.h"
#include "skill_level_entity.pb.h"
#include "ui/display/battle_power.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

namespace {

EquipManager& Equipment() { return EquipManager::Instance(); }

// The grade whose talent strengthens the best weapons, and the best armour.
int GradeOfRed(const EquipEntity& piece) {
    // 0 means that no grade has a talent for the part; GetMasterSkill then gives up.
    if (piece.Type() == EquipPartType::Weapon) return 5;
    return piece.Type() == EquipPartType::Clothes ? 4 : 0;
}

// Gives null for a missing talent and for one without bonuses, so callers need a single check. The
// pointer leads into the talent's own row.
const BaseEntity_AddBattleProp* FirstBonus(const SkillLevelEntity* talent) {
    return talent && !talent->AddBattleProp().empty() ? &talent->AddBattleProp()[0] : nullptr;
}

using Outfit = std::map<int, const EquipInfo*>;  // worn pieces by part

// The attributes that a hero gets from its pieces, from their awakened potentials, and from their suits.
EquipValues::Map GetGains(int heroId, const Outfit& outfit) {
    // Each piece must have a config, which is read here without a check.
    EquipValues::Map gains;
    const auto add = [&](const BattlePropList& bonuses) {
        for (const auto& bonus : bonuses) gains[bonus.Attr()] += bonus.Value();
    };
    std::map<int, int> suits;
    for (const auto& [part, piece] : outfit) {
        // The calculation works on a copy, so a free piece can be valued as if this hero wore it,
        // while the real piece keeps its owner and values.
        EquipInfo his = *piece;  // with this hero's talents
        his.userId = heroId;
        his.CalculateAttr();
        for (const auto& [attribute, value] : his.Values().total) gains[attribute] += value;
        const EquipDevourEntity* potential = nullptr;  // the highest one, whose bonus contains the lower ones
        // The last match wins, so the entries must come in rising order of stage: with stages 2, 5
        // and 8, a piece at stage 6 gets the bonus of 5.
        for (const auto& [level, last] : Equipment().GetAllPotentialByID(piece->id)) {
            if (last->Stage() <= piece->devourStage) potential = last;
        }
        if (potential) add(potential->PotentialAddBattleProp());
        if (piece->config->SuitId() > 0) ++suits[piece->config->SuitId()];
    }
    for (const auto& [suit, count] : suits) {
        // Each step that is reached adds its own bonus: four worn pieces of a suit with steps at 2
        // and 4 get both.
        for (const EquipSuitEntity* step : Equipment().GetEquipSuitConfigOfSuitId(suit)) {
            if (count >= step->EquipNum()) add(step->BattleProp());
        }
    }
    return gains;
}

}  // namespace

EquipInfo* HeroInfo::GetEquipInfoByPos(int part) const {
    const std::string* uuid = Find(heroEquipInfos, part);
    return uuid ? Equipment().GetEquipInfoOfUUid(*uuid) : nullptr;
}

// Quality decides first and swordVal only between equal qualities. The comparison is strict, so a
// piece that merely equals the worn one isn't offered.
EquipInfo* HeroInfo::GetEquipByPartType(int part, bool isAddMyEquip) const {
    const auto worth = [](const EquipInfo* piece) { return std::pair(piece->GetQuality(), piece->swordVal); };
    EquipInfo* worn = GetEquipInfoByPos(part);
    EquipInfo* best = Equipment().GetBestEquipByPartType(heroId, part);
    if (best && (!worn || worth(worn) < worth(best))) return best;
    return isAddMyEquip ? worn : nullptr;
}

// Takes one candidate for each part, then accepts them one by one while the weight allows it. The
// tip appears only when there are candidates and none of them fits.
std::vector<EquipInfo*> HeroInfo::GetBestEquipByPartTypesAll(bool isAddMyEquip, bool isTip) const {
    std::vector<EquipInfo*> found, fitting;
    for (int part = 1; part <= EquipPartType::count; ++part) {
        if (EquipInfo* piece = GetEquipByPartType(part, isAddMyEquip)) found.push_back(piece);
    }
    // The best qualities come first, because earlier pieces use up the allowance for later ones.
    // Equal qualities go by part.
    std::ranges::sort(found, {},
                      [](const EquipInfo* piece) { return std::pair(-piece->GetQuality(), piece->Part()); });
    int allowance = disWeightNegative();
    for (EquipInfo* piece : found) {
        const EquipInfo* worn = GetEquipInfoByPos(piece->Part());
        // Taking off the worn piece frees its weight: with 10 left, replacing a piece of 30 by one
        // of 35 leaves 5. A piece that is too heavy is skipped, and lighter ones after it still
        // get their chance.
        const int left = allowance + (worn ? worn->weight : 0) - piece->weight;
        if (left < 0) continue;
        allowance = left;
        fitting.push_back(piece);
    }
    if (isTip && !found.empty() && fitting.empty()) WeakTipCtrl::CreateTip("equip_weight_out");
    return fitting;
}

// Starts from the server's attributes, takes off what the present outfit gives and adds what the
// new one would give. In this way, bonuses from other sources stay in without being known here.
int HeroInfo::PowerWith(const std::vector<EquipInfo*>& pieces) const {
    Outfit outfit;
    for (const auto& [part, uuid] : heroEquipInfos) {
        const EquipInfo* piece = GetEquipInfoByPos(part);
        if (piece && piece->config) outfit[part] = piece;
    }
    EquipValues::Map changes = GetGains(heroId, outfit);
    for (auto& [attribute, value] : changes) value = -value;
    // The whole outfit is calculated again, not just the new pieces, because an exchange can
    // complete or break a suit.
    for (const EquipInfo* piece : pieces) outfit[piece->Part()] = piece;
    for (const auto& [attribute, value] : GetGains(heroId, outfit)) changes[attribute] += value;

    std::map<int, float> attributes;
    for (const auto& weight : GlobalConfig::Instance().battleSworldAttrParam) {
        const int attribute = weight.Attr(), percentage = attribute + equip_values::firstPercentage;
        const float rate = 1 + GetAttrValue(percentage) / 100;  // the hero's value contains this bonus
        // Example: a value of 1200 with a 20 percent bonus has a base of 1200 / 1.2 = 1000. Pieces
        // that add 100 and 10 percent make it (1000 + 100) * (1.2 + 0.1) = 1430.
        attributes[attribute] =
            (GetAttrValue(attribute) / rate + changes[attribute]) * (rate + changes[percentage] / 100);
    }
    return GameUtil::GetBattleSword(attributes, true);
}

int HeroInfo::weightNegative() const {
    return config ? Equipment().GetWeight(EquipManager::WeightOfHero, config->Quality()) : 0;
}

// The result is negative when the worn pieces weigh more than the hero can carry.
// GetBestEquipByPartTypesAll then accepts only exchanges that bring it back to 0 or above.
int HeroInfo::disWeightNegative() const {
    int left = weightNegative();
    for (const EquipInfo* piece : Equipment().GetEquipInfoListByHeroId(heroId)) left -= piece->weight;
    return left;
}

// InitSkillMap calls this after it has rebuilt masterList_. The method is const for the hero, but
// it changes the pieces, which EquipManager hands out.
void HeroInfo::UpdateEquipInfo() const {
    for (const auto& [part, uuid] : heroEquipInfos) {
        if (EquipInfo* piece = GetEquipInfoByPos(part)) piece->CalculateAttr();
    }
}

// Without the worn pieces, the list holds nothing but better ones that the hero can carry, so any
// entry is a reason. The tip is off because this is a mere check.
bool HeroInfo::isRedEquip() const {
    return !GetBestEquipByPartTypesAll(false, false).empty() ||
           std::ranges::any_of(heroEquipInfos, [this](const auto& entry) {
               const EquipInfo* piece = GetEquipInfoByPos(entry.first);
               return piece && piece->isRed();
           });
}

bool HeroInfo::IsEquipDevourNextLevel() const {
    return std::ranges::any_of(heroEquipInfos, [this](const auto& entry) {
        const EquipInfo* piece = GetEquipInfoByPos(entry.first);
        return piece && Equipment().CanDevourNextLevel(*piece);
    });
}

std::vector<HeroInfo::MasterTalent> HeroInfo::GetMasterTalents() const {
    std::vector<MasterTalent> talents;
    const auto* grades = HeroManager::Instance().GetHeroGradeConfigByHeroId(heroId);
    if (!grades) return talents;
    for (const auto& [number, steps] : *grades) {
        // Just one step of each grade is looked at, the one numbered one below the grade: step 2
        // for grade 3. A grade without that step is passed over.
        const auto* step = Find(steps, number - 1);
        if (!step) continue;
        const auto* talent = SkillManager::Instance().GetSkillLevelConfig((*step)->UnlockSkillId(), 1);
        if (talent && talent->TalentType() == SkillManager::equipMaster) {
            talents.push_back({(*step)->Stage() + 1, talent});
        }
    }
    return talents;
}

// The material of a talent is derived from the attribute of its first bonus, and the first talent
// that matches wins. A material with master type 0 matches none.
const SkillLevelEntity* HeroInfo::GetMasterInfo(GameUtil::EquipMaterial material) const {
    for (const MasterTalent& talent : GetMasterTalents()) {
        const auto* bonus = FirstBonus(talent.row);
        if (bonus && GameUtil::GetMasterType(material) != 0 &&
            GameUtil::IsMasterTypeEqual(GameUtil::GetEquipMaterial(bonus->Attr()), material)) {
            return talent.row;
        }
    }
    return nullptr;
}

// There are two ways to a talent. Pieces below or above red quality go by material and need an
// entry in masterList_; red ones go by the grade for their part, and the hero must have learnt
// that grade's talent.
const SkillLevelEntity* HeroInfo::GetMasterSkill(const EquipEntity& piece) const {
    if (piece.Quality() != EquipManager::RedEquipQuality) {
        const auto material = static_cast<GameUtil::EquipMaterial>(piece.Material());
        return IsMaster(material) ? GetMasterInfo(material) : nullptr;
    }
    const int grade = GradeOfRed(piece);
    if (grade == 0 || !IsLockGradSkill(grade)) return nullptr;
    for (const MasterTalent& talent : GetMasterTalents()) {
        if (talent.row->UnlockGrade() == grade) return talent.row;
    }
    return nullptr;
}

// For a red piece, the bonus is that of the talent's first level, since GetMasterTalents reads
// level 1. For others it comes from masterList_, which InitSkillMap fills with the bonus for the
// learnt level.
const BaseEntity_AddBattleProp* HeroInfo::GetMasterOf(const EquipEntity& piece) const {
    if (piece.Quality() == EquipManager::RedEquipQuality) return FirstBonus(GetMasterSkill(piece));
    const auto* bonus = Find(masterList_, static_cast<GameUtil::EquipMaterial>(piece.Material()));
    return bonus ? *bonus : nullptr;
}

}  // namespace lordward
