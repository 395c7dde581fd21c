/*
 * Turns the server's list of damage done to the guild's boss into records and shows them in two
 * kinds of row. ReadBossDamages makes one record for each entry, and the Init of a row copies it
 * into the labels. The row for choosing a member also remembers the member's id and a callback, so
 * that a click can report who was chosen.
 */
#include "guild/story/boss_damage.h"

#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "ui/controls/rank_row.h"
#include "ui/display/number_texts.h"

namespace lordward {

REGISTER_COMPONENT(SocietyStoryWarehouseMenberItem);
REGISTER_COMPONENT(SocietyStoryWarehouseRankMenberItem);

namespace {
// Duty 2, for example, looks up the text "society_duty_2", so each duty that can occur needs a
// text of that form.
std::string DutyText(int duty) { return LanguageTool::GetText("society_duty_" + std::to_string(duty)); }
}  // namespace

BossDamage::BossDamage(const JsonValue& json)
    : gpId(json.Get("gpId").GetString()),
      name(PlayerText(json.Get("name"))),
      icon(json.Get("icon").GetInt()),
      level(json.Get("level").GetInt()),
      rank(json.Get("rank").GetInt()),
      duty(json.Get("duty").GetInt()),
      battleSword(json.Get("battleSword").GetLong()),
      totalDevote(json.Get("contribute").GetLong()),
      totalDamage(json.Get("injury").GetLong()) {}

// The entries keep the order in which they were sent; nothing is sorted here.
std::vector<BossDamage> ReadBossDamages(const JsonValue& list) {
    std::vector<BossDamage> members;
    ForEachEntry(list, [&](const JsonValue& json) { members.emplace_back(json); });
    return members;
}

void SocietyStoryWarehouseMenberItem::OnCreate() {
    // The click reads the id and the callback when it happens. A row can therefore be filled again
    // for another member without binding a second time, but Init must have run before the first
    // click.
    BindClick(Owner(), Bind(this, [this] { onChoose_(gpId_); }));
}

void SocietyStoryWarehouseMenberItem::Init(const BossDamage& member, bool isChosen,
                                           SystemDelegate::StringDelegate onChoose) {
    gpId_ = member.gpId;
    onChoose_ = std::move(onChoose);
    headCtrl->Init(member.icon, 0, member.level, false);
    nameLab->SetText(member.name);
    dutyLab->SetText(DutyText(member.duty));
    swordLab->SetText(GameUtil::GetCustomUnit(member.battleSword));
    devoteLab->SetText(std::to_string(member.totalDevote));
    damageLab->SetText(std::to_string(member.totalDamage));
    selectFlagObj->SetActive(isChosen);
}

void SocietyStoryWarehouseRankMenberItem::Init(const BossDamage& member) {
    // The place shown is the rank that was sent with the member, not the row's position in the
    // list.
    ShowPlace(*medal, *otherRankLab, member.rank);
    headCtrl->Init(member.icon, 0, member.level, false);
    nameLab->SetText(member.name);
    dutyLab->SetText(DutyText(member.duty));
    swordLab->SetText(GameUtil::GetCustomUnit(member.battleSword));
    damageLab->SetText(std::to_string(member.totalDamage));
}

}  // namespace lordward
