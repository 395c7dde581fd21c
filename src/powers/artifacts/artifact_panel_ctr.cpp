/*
 * Opens the artifact window in one of three modes and keeps its head, red points and current page
 * in step with the artifact it shows. Open stores the mode and the key before it shows the first
 * page, because SetInfo finds the artifact from them. Tab changes, arrows and the pages' onChange
 * all lead to SetInfo, which looks the artifact up afresh and holds no pointer between calls. In
 * Hero mode the key is the hero, otherwise it is the uuid.
 */
#include "powers/artifacts/artifact_panel_ctr.h"

#include <algorithm>

#include "config/global_config.h"
#include "heroes/hero_manager.h"
#include "powers/artifacts/pages/artifact_page_info.h"
#include "ui/controls/red_point.h"
#include "ui/display/item_texts.h"
#include "ui/display/stars.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactPanelCtr);

ArtifactPanelCtr* ArtifactPanelCtr::CreateByHero(int heroId) { return Open(Mode::Hero, heroId, ""); }
ArtifactPanelCtr* ArtifactPanelCtr::CreateLook(const std::string& uuid) { return Open(Mode::Look, 0, uuid); }
ArtifactPanelCtr* ArtifactPanelCtr::CreateForge(const std::string& uuid) {
    return Open(Mode::Forge, 0, uuid);
}

ArtifactPanelCtr* ArtifactPanelCtr::Open(Mode mode, int heroId, const std::string& uuid) {
    auto* panel = UIComponent::Create<ArtifactPanelCtr>("ArtifactPanel");
    panel->mode_ = mode;
    panel->heroId_ = heroId;
    panel->uuid_ = uuid;
    if (mode != Mode::Hero) panel->InfoPage().HideButtons();
    // Starts at 1 because the info tab is shown in all modes. Look mode hides the others, and the
    // breach tab also depends on a global setting.
    for (std::size_t i = 1; i < panel->tabBtns.size(); ++i) {
        const bool isBreach = i == static_cast<std::size_t>(ArtifactTab::Breach);
        const bool isShown =
            mode != Mode::Look && (!isBreach || GlobalConfig::Instance().artifactSurmountEnable);
        panel->tabBtns[i]->Owner()->SetActive(isShown);
    }
    panel->tabGrid->Reposition();
    // The first page is shown by the direct call below, so the toggle needn't report the change.
    panel->tabBtns[0]->SetSilently(true);
    panel->ShowPageInfo(0);
    return panel;
}

ArtifactPageInfo& ArtifactPanelCtr::InfoPage() const { return *pages[0]->Owner()->Get<ArtifactPageInfo>(); }

void ArtifactPanelCtr::OnCreate() {
    UIRootComponent::OnCreate();
    BindClick(lastBtn, Bind(this, [this] { SetShowSort(1); }));
    BindClick(nextBtn, Bind(this, [this] { SetShowSort(-1); }));
    for (std::size_t i = 0; i < tabBtns.size(); ++i) {
        tabBtns[i]->onChange.Add(Bind(this, [this, i](Toggle* tab) {
            // Reacts just to the tab that is switched on; the one that goes off must not bring its
            // page back.
            if (tab->Value()) ShowPageInfo(static_cast<int>(i));
        }));
    }
    for (const auto& page : pages) page->onChange.Add(Bind<&ArtifactPanelCtr::SetInfo>(this));
}

void ArtifactPanelCtr::ShowPageInfo(int page) {
    page_ = page;
    for (std::size_t i = 0; i < pages.size(); ++i)
        pages[i]->Owner()->SetActive(i == static_cast<std::size_t>(page));
    headObj->SetActive(page != static_cast<int>(ArtifactTab::Breach) &&
                       page != static_cast<int>(ArtifactTab::Synthesis));
    SetInfo();
    // SetInfo ends the window when it finds no artifact, so the page is opened only if the window
    // is still there.
    if (!IsClosed()) pages[static_cast<std::size_t>(page)]->OnOpen();
}

// When the shown artifact was given up, the one for which it was given up is shown. When the hero has taken
// its artifact off, the window closes.
void ArtifactPanelCtr::SetInfo() {
    if (IsClosed()) return;
    const ArtifactManager& artifacts = ArtifactManager::Instance();
    const ArtifactInfo* artifact =
        mode_ == Mode::Hero ? artifacts.GetArtifactByHeroId(heroId_) : artifacts.GetArtifact(uuid_);
    // A page that gives artifacts up may have used the shown one. Its main artifact then takes
    // over, and the window closes if there is none.
    if (!artifact && mode_ == Mode::Forge) artifact = pages[static_cast<std::size_t>(page_)]->Main();
    if (!artifact) return End();
    // Remembers the artifact found by hero or through the page, so that the page below gets the
    // right uuid and Forge mode finds it next time.
    uuid_ = artifact->uuId;
    ShowHead(*artifact);
    ShowRed(*artifact);
    pages[static_cast<std::size_t>(page_)]->SetInfo(uuid_);
}

void ArtifactPanelCtr::ShowHead(const ArtifactInfo& artifact) {
    icon->SetSprite(GameUtil::GetItemIconOfId(artifact.id));
    nameLab->SetText(artifact.GetQualityNameAndLevel(true));
    gradeLab->SetText(artifact.GetGradeText());
    starLab->SetText(GameUtil::GetStarString(artifact.starLevel));
    statusLab->SetText(artifact.heroId > 0 ? artifact.GetEquipStatus()
                                           : artifact.GetGetExclusiveHeroName(true));
}

void ArtifactPanelCtr::ShowRed(const ArtifactInfo& artifact) {
    const ArtifactManager& artifacts = ArtifactManager::Instance();
    for (std::size_t i = 0; i < tabBtns.size(); ++i) {
        const auto tab = static_cast<ArtifactTab>(i);
        // Strength and change are judged by the artifact itself; the manager judges the rest and
        // answers false for tabs that it has no rule for.
        const bool isRed = tab == ArtifactTab::Strength ? artifact.IsArtifactStrength()
                           : tab == ArtifactTab::Change ? artifact.IsArtifactChange()
                                                        : artifacts.IsShowRed(tab, artifact);
        GameUtil::SetRedPoint(tabBtns[i]->Owner(), mode_ != Mode::Look && isRed);
    }
    const auto worn = artifacts.GetArtifactByHero(true);
    const bool hasOthers = mode_ == Mode::Hero && worn.size() > 1;
    lastBtn->SetActive(hasOthers);
    nextBtn->SetActive(hasOthers);
    if (!hasOthers) return;
    const auto count = worn.size();
    // Compares addresses. The shown artifact is sure to be in the list, since Hero mode found it
    // by a heroId of at least 1.
    const auto place = static_cast<std::size_t>(std::ranges::find(worn, &artifact) - worn.begin());
    GameUtil::SetRedPoint(lastBtn.Get(), worn[(place + 1) % count]->IsArtifactShowRed());
    // Adding count before taking 1 away keeps the unsigned number from wrapping below zero: with 3
    // artifacts and place 0, (0 + 3 - 1) % 3 is 2. The neighbours must match the steps that
    // OnCreate binds to the two buttons.
    GameUtil::SetRedPoint(nextBtn.Get(), worn[(place + count - 1) % count]->IsArtifactShowRed());
}

void ArtifactPanelCtr::SetShowSort(int way) {
    const auto worn = ArtifactManager::Instance().GetArtifactByHero(true);
    const auto shown = std::ranges::find(worn, heroId_, &ArtifactInfo::heroId);
    // Outside Hero mode heroId_ is 0, which no worn artifact has, so nothing moves.
    if (shown == worn.end()) return;
    const int count = static_cast<int>(worn.size());
    const int place = static_cast<int>(shown - worn.begin());
    // Goes round at both ends: with 3 artifacts, a step of -1 from place 0 leads to place 2, and a
    // step of 1 from place 2 leads to 0.
    heroId_ = worn[static_cast<std::size_t>((place + way + count) % count)]->heroId;
    SetInfo();
}

}  // namespace lordward
