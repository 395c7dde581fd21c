/*
 * Lists the artifacts that one hero could put on and asks the server to equip the chosen one.
 * ShowData rebuilds lines_ from the manager's list, and the endless list then has FillLine fill
 * its rows by index, looking each artifact up again by uuid. A click on an equip button runs from
 * the item through onEquip_ to OnEquip. After a successful reply, OnEquipOver closes the panel and
 * calls backFun_. The filter and the request both depend on heroId_, which Create sets.
 */
#include "powers/artifacts/artifact_choose_ctr.h"

#include <algorithm>
#include <tuple>

#include "base_entity.pb.h"
#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "heroes/hero_manager.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "powers/artifacts/artifact_panel_ctr.h"
#include "ui/display/attribute_texts.h"
#include "ui/display/stars.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactChooseItem);
REGISTER_COMPONENT(ArtifactChooseLine);
REGISTER_COMPONENT(ArtifactChooseCtr);

void ArtifactChooseItem::OnCreate() {
    // Both buttons run the same handler. It reads uuid_ and onEquip_ at the time of the click, so
    // a later SetInfo needs no new binding.
    for (const auto& button : {equipBtn, equipRobBtn})
        BindClick(button, Bind(this, [this] { onEquip_(uuid_); }));
    BindClick(item, Bind(this, [this] { ArtifactPanelCtr::CreateLook(uuid_); }));
}

void ArtifactChooseItem::SetInfo(const ArtifactInfo& artifact, SystemDelegate::StringDelegate onEquip) {
    uuid_ = artifact.uuId;
    onEquip_ = std::move(onEquip);
    const bool isWorn = artifact.heroId > 0;
    item->Init(artifact.id, 1, 1);
    artifactName->SetText(artifact.GetQualityNameAndLevel(false));
    artifactGrade->SetText(artifact.GetGradeText());
    artifactEquipStatus->SetText(isWorn ? artifact.GetEquipStatus()
                                        : LanguageTool::GetText("artifact_equip_status_no_body"));
    artifactExclusive->SetText(artifact.GetGetExclusiveHeroName(true));
    starLab->SetText(GameUtil::GetStarString(artifact.starLevel));
    std::string attributes;
    for (const auto& bonus : artifact.curAttrList) {
        attributes += GameUtil::GetAttributeText(bonus.Attr()) + " [ffd98a]+" +
                      GameUtil::GetAttributeValue(bonus.Attr(), bonus.Value(), 0) + "[-]   ";
    }
    attrLab->SetText(attributes);
    // Exactly one of the two buttons is visible: the plain one for a free artifact, the other for
    // one that would be taken from its present wearer.
    equipBtn->SetActive(!isWorn);
    equipRobBtn->SetActive(isWorn);
}

ArtifactChooseCtr* ArtifactChooseCtr::Create(int heroId, SystemDelegate::VoidDelegate fun) {
    auto* panel = UIComponent::Create<ArtifactChooseCtr>("ArtifactChoosePanel");
    panel->heroId_ = heroId;
    panel->backFun_ = std::move(fun);
    return panel;
}

void ArtifactChooseCtr::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ArtifactChooseCtr::End>(this));
    BindClick(showStatusBtn, Bind<&ArtifactChooseCtr::OnStatus>(this));
}

void ArtifactChooseCtr::ShowData() {
    showStatusObj->SetActive(isShow_);
    ArtifactManager::List all = ArtifactManager::Instance().GetArtifactList(false);
    // Drops what this hero already wears and what is reserved for another hero, so any exclusive
    // artifact left belongs to this hero.
    std::erase_if(all, [&](const ArtifactInfo* artifact) {
        return artifact->heroId == heroId_ || !artifact->FitsHero(heroId_);
    });
    // The tuple is compared from left to right and in descending order: an exclusive artifact of
    // quality 3 comes before an ordinary one of quality 5, and level only decides when all else is
    // equal. Full ties keep the manager's order.
    std::ranges::stable_sort(all, std::greater(), [](const ArtifactInfo* artifact) {
        return std::tuple(artifact->isExclusive(), artifact->GetQuality(), artifact->grade, artifact->level);
    });
    // The partition returns its second part, so worn holds the artifacts of other heroes and
    // everything before worn.begin() is free. Being stable, it keeps the sorted order within both
    // parts.
    const auto worn =
        std::ranges::stable_partition(all, [](const auto* artifact) { return artifact->heroId < 1; });
    lines_.clear();
    AddLines("artifact_strength_choose_line_title_un_equip", {all.begin(), worn.begin()});
    if (!isShow_) AddLines("artifact_strength_choose_line_title_equip", {worn.begin(), worn.end()});
    list->Show(Bind<&ArtifactChooseCtr::FillLine>(this), static_cast<int>(lines_.size()));
    // This also appears when the only candidates are worn by other heroes and isShow_ hides them.
    noneObj->SetActive(lines_.empty());
}

// Cuts a group into lines of two: five artifacts give lines of 2, 2 and 1, and only the first
// carries the title. An empty group adds no line, so its title doesn't appear either.
void ArtifactChooseCtr::AddLines(const char* titleKey, const ArtifactManager::List& artifacts) {
    for (std::size_t i = 0; i < artifacts.size(); i += 2) {
        lines_.push_back({i == 0 ? titleKey : nullptr, {artifacts[i]->uuId}});
        if (i + 1 < artifacts.size()) lines_.back().artifacts.push_back(artifacts[i + 1]->uuId);
    }
}

void ArtifactChooseCtr::FillLine(SceneObject* cell, int index) {
    const Line& line = At(lines_, index);
    const auto* row = cell->Get<ArtifactChooseLine>();
    row->title->SetText(line.titleKey ? LanguageTool::GetText(line.titleKey) : "");
    // A place is hidden if the line has no artifact for it, as in the last line of an odd group,
    // or if the manager no longer finds the uuid.
    for (std::size_t i = 0; i < row->items.size(); ++i) {
        const ArtifactInfo* artifact =
            i < line.artifacts.size() ? ArtifactManager::Instance().GetArtifact(line.artifacts[i]) : nullptr;
        row->items[i]->Owner()->SetActive(artifact != nullptr);
        if (artifact) row->items[i]->SetInfo(*artifact, Bind<&ArtifactChooseCtr::OnEquip>(this));
    }
}

void ArtifactChooseCtr::OnStatus() {
    isShow_ = !isShow_;
    // The number of lines may change with the filter, so the list is refilled before it is
    // repositioned.
    ShowData();
    list->RepositionNow();
}

void ArtifactChooseCtr::OnEquip(const std::string& uuid) {
    const HeroInfo* hero = HeroManager::Instance().GetHeroInfoById(heroId_);
    if (!hero) return;
    // The hero is copied before the request goes out, because TellPowerSince needs the state from
    // before the change when the reply arrives.
    const auto succeed = [this, before = *hero] {
        HeroManager::Instance().TellPowerSince(before);
        OnEquipOver();
    };
    Ask(NetProtocol::ON_ARTIFACT_UP, {{"uuid", uuid}, {"heroId", heroId_}}, Bind(this, succeed));
}

void ArtifactChooseCtr::OnEquipOver() {
    // The panel may have been closed while the reply was on its way; then it isn't ended a second
    // time, and backFun_ isn't called.
    if (IsClosed()) return;
    End();
    backFun_();
}

}  // namespace lordward
