/*
 * Shows the heroes that players lend each other against the world boss, once as a list to choose
 * from and once as a ranking. Both lists parse the server's entries into HelpHero records and hand
 * the endless list a callback that fills a row by its index. The rows share HelpHeroItem. The
 * selection keeps just an index, which the fight's request turns into the owner's id through
 * ChosenGpId.
 */
#include "bosses/world/help_heroes.h"

#include "bosses/world/world_boss_manager.h"
#include "config/language_tool.h"
#include "foundation/entries.h"
#include "foundation/player_text.h"
#include "ui/display/hero_texts.h"

namespace lordward {

REGISTER_COMPONENT(HelpHeroItem);
REGISTER_COMPONENT(HelpHeroSelectCtr);
REGISTER_COMPONENT(HelpRankCtr);

// Power, assist count and rank are kept as text because they are only displayed here, not
// calculated with.
HelpHero::HelpHero(const JsonValue& json)
    : gpId(json.Get("gpId").GetString()),
      ownerName(PlayerText(json.Get("ownerName"))),
      battleSword(json.Get("battleSword").ToString()),
      heroId(json.Get("heroId").GetInt()),
      level(json.Get("level").GetInt()),
      grade(json.Get("grade").GetInt()),
      starLevel(json.Get("starLevel").GetInt()),
      assistCount(json.Get("assistCount").ToString()),
      rank(json.Get("rank").ToString()) {}

void HelpHeroItem::Init(const HelpHero& help, const std::string& value, bool isSelected) {
    hero->SetInfo(help.heroId, help.level, help.grade, help.starLevel, 0.68f);
    SetTouchable(hero->Owner(), false);  // a tap anywhere on the row chooses the hero
    nameLab->SetText(GameUtil::GetHeroName(help.heroId));
    ownerLab->SetText(help.ownerName);
    valueLab->SetText(value);
    select->SetActive(isSelected);
}

void HelpHeroSelectCtr::Init(const JsonValue& heroes) {
    // A null reply keeps the list that is already shown, and the choice with it.
    if (heroes.IsNull()) return;
    Refill(heroes_, heroes, [](auto& all, const JsonValue& entry) { all.emplace_back(entry); });
    list->Init(Bind<&HelpHeroSelectCtr::FillRow>(this), int(heroes_.size()));
}

void HelpHeroSelectCtr::FillRow(SceneObject* row, int index) {
    const HelpHero& help = heroes_.at(std::size_t(index));
    // The mark is worked out from the index on each fill, so a row widget that is used for another
    // hero doesn't keep an old mark.
    row->Get<HelpHeroItem>()->Init(help, help.battleSword, index == chosen_);
    BindClick(row, Bind(this, [this, index] { OnRow(index); }));
}

void HelpHeroSelectCtr::OnRow(int index) {
    if (!WorldBossManager::Instance().IsOpenTime()) return;
    // A second tap on the same row takes the choice back: with 2 chosen, a tap on 2 gives -1 and a
    // tap on 3 gives 3.
    chosen_ = index == chosen_ ? -1 : index;
    list->UpdateItem();
}

std::string HelpHeroSelectCtr::ChosenGpId() const {
    // A reload may bring fewer heroes than before: place 5 in a list of 4 counts as no choice.
    return chosen_ >= 0 && std::size_t(chosen_) < heroes_.size() ? heroes_[std::size_t(chosen_)].gpId : "";
}

void HelpHeroSelectCtr::Forget() {
    chosen_ = -1;
    list->UpdateItem();
}

void HelpRankCtr::Init(const JsonValue& ranking) {
    const JsonValue heroes = ranking.Get("rankInfo");
    if (heroes.IsNull()) return;
    Refill(heroes_, heroes, [](auto& all, const JsonValue& entry) { all.emplace_back(entry); });
    list->Init(Bind<&HelpRankCtr::FillRow>(this), int(heroes_.size()));
}

void HelpRankCtr::FillRow(SceneObject* row, int index) {
    const HelpHero& help = heroes_.at(std::size_t(index));
    auto* item = row->Get<HelpHeroItem>();
    // Init has to come first, because it writes the plain names into the two labels that are
    // replaced below.
    item->Init(help, help.battleSword, false);
    item->nameLab->SetText(LanguageTool::GetText("rank_format", help.rank) + " " +
                           GameUtil::GetHeroName(help.heroId));
    item->ownerLab->SetText(LanguageTool::WithoutCodes(help.ownerName) + " · " + help.assistCount + " " +
                            LanguageTool::GetText("world_boss_help_num_2"));
}

}  // namespace lordward
