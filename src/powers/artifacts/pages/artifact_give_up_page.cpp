/*
 * Lets the player pick a main artifact and then others to give up for it, while derived pages
 * supply the limits, texts and request. An empty mainUuid_ means that the list offers main
 * artifacts; otherwise it offers what can be given for the chosen one. A click goes through
 * OnSelect, and the button through Missing, GiveUp and Send, after which UpdateList starts a new
 * choice. Only uuids are kept between calls, so removed artifacts are noticed at the next lookup.
 */
#include "powers/artifacts/pages/artifact_give_up_page.h"

#include <algorithm>
#include <tuple>

#include "config/language_tool.h"
#include "engine/core/checked.h"
#include "foundation/json_utility.h"
#include "ui/controls/help_controller.h"
#include "ui/display/item_texts.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

void ArtifactGiveUpPage::OnCreate() {
    BindClick(helpBtn, Bind(this, [this] { HelpController::Create(HelpKey()); }));
    BindClick(button, Bind(this, [this] { OnButton(); }));
    BindClick(mainItem, Bind(this, [this] { UpdateList(""); }));
    for (std::size_t i = 0; i < materialItems.size(); ++i) {
        // OnSelect takes back what is already chosen, so a click on a material removes it.
        BindClick(materialItems[i], Bind(this, [this, i] { OnSelect(At(selectArtifactUuIds_, i)); }));
    }
}

// Null means ready. The order matters: a main artifact must exist before the other rules can be
// asked about it.
const char* ArtifactGiveUpPage::Missing() const {
    const ArtifactInfo* main = Main();
    if (!main) return HintKey();
    if (const char* obstacle = Obstacle(*main)) return obstacle;
    return static_cast<int>(selectArtifactUuIds_.size()) < LeastGiven(*main) ? ShortageKey() : nullptr;
}

void ArtifactGiveUpPage::OnButton() {
    if (const char* missing = Missing()) return (void)WeakTipCtrl::CreateTip(missing);
    // Main can't be null here, since Missing would have named that first.
    GiveUp(*Main());
}

void ArtifactGiveUpPage::Send(int code, bool keepsMain, SystemDelegate::NetDelegate tell) {
    // The next main artifact is fixed when the request is sent, whatever is chosen before the
    // reply.
    const auto succeed = [this, next = keepsMain ? mainUuid_ : "",
                          tell = std::move(tell)](const JsonValue& reply) {
        // Comes before UpdateList, while the main artifact is still set: the window falls back on
        // it when the artifact it showed was given up.
        onChange();
        UpdateList(next);
        tell(reply);
    };
    Ask(code, {{"uuid", mainUuid_}, {"donate", JsonUtility::CreateJsonByStrList(selectArtifactUuIds_)}},
        Bind(this, succeed));
}

void ArtifactGiveUpPage::UpdateList(const std::string& mainUuid) {
    mainUuid_ = mainUuid;
    selectArtifactUuIds_.clear();
    ShowList();
    // A new choice moves the list to its start. Refresh leaves this step out, so news from the
    // server doesn't scroll the list away.
    endLess->RepositionNow();
}

// Chosen artifacts that were given up elsewhere are no longer chosen.
void ArtifactGiveUpPage::Refresh() {
    const auto isGone = [](const std::string& uuid) {
        return !ArtifactManager::Instance().GetArtifact(uuid);
    };
    if (!mainUuid_.empty() && isGone(mainUuid_)) return UpdateList("");
    std::erase_if(selectArtifactUuIds_, isGone);
    ShowList();
}

void ArtifactGiveUpPage::ShowList() {
    ArtifactManager::List shown = ArtifactManager::Instance().GetArtifactList(true);
    const ArtifactInfo* main = Main();
    std::erase_if(shown, [&](const ArtifactInfo* artifact) {
        // Worn artifacts can be improved but not given up, so they are left out just when a main
        // artifact is set.
        return main ? artifact == main || artifact->heroId > 0 || !CanBeGiven(*artifact, *main)
                    : !CanProfit(*artifact);
    });
    if (!main) {
        // Candidates for improvement come worn first, then by highest quality and grade. Artifacts
        // to give up keep the lowest first.
        std::ranges::stable_sort(shown, std::greater(), [](const ArtifactInfo* artifact) {
            return std::tuple(artifact->heroId > 0, artifact->GetQuality(), artifact->grade);
        });
    }
    artifactList_.clear();
    for (const ArtifactInfo* artifact : shown) artifactList_.push_back(artifact->uuId);
    endLess->Show(Bind<&ArtifactGiveUpPage::SetArtifactItem>(this), static_cast<int>(artifactList_.size()));
    noAritfact->SetActive(artifactList_.empty());
    ShowChoice();
}

void ArtifactGiveUpPage::SetArtifactItem(SceneObject* cell, int index) {
    const ArtifactInfo* artifact = ArtifactManager::Instance().GetArtifact(At(artifactList_, index));
    if (!artifact) return;
    auto* item = cell->Get<ArtifactListItemCtr>();
    item->Init(*artifact, Bind<&ArtifactGiveUpPage::OnSelect>(this));
    item->SetSelectState(std::ranges::count(selectArtifactUuIds_, artifact->uuId) > 0);
}

void ArtifactGiveUpPage::OnSelect(const std::string& uuid) {
    const ArtifactInfo* main = Main();
    // The copy matters: UpdateList empties the lists from which the uuid may have come. The erase
    // below needs one for the same reason.
    if (!main) return UpdateList(std::string(uuid));
    if (std::erase(selectArtifactUuIds_, std::string(uuid)) == 0) {
        // When the limit is reached, a further click does nothing; taking one back stays possible.
        if (static_cast<int>(selectArtifactUuIds_.size()) >= MostGiven(*main)) return;
        if (const char* obstacle = Obstacle(*main)) return (void)WeakTipCtrl::CreateTip(obstacle);
        selectArtifactUuIds_.push_back(uuid);
    }
    endLess->UpdateItem();
    ShowChoice();
}

void ArtifactGiveUpPage::ShowChoice() {
    const ArtifactInfo* main = Main();
    mainItem->Owner()->SetActive(main != nullptr);
    if (main) mainItem->SetSprite(GameUtil::GetItemIconOfId(main->id));
    artifactName->SetText(main ? main->GetQualityNameAndLevel(true) : LanguageTool::GetText(HintKey()));
    for (std::size_t i = 0; i < materialItems.size(); ++i) {
        const auto* given = i < selectArtifactUuIds_.size()
                                ? ArtifactManager::Instance().GetArtifact(selectArtifactUuIds_[i])
                                : nullptr;
        materialItems[i]->Owner()->SetActive(given != nullptr);
        if (given) materialItems[i]->Init(given->id, 1, 0.8f);
    }
    // Grey is just a look: a click still reaches OnButton, which tells the player what is missing.
    button->Get<Sprite>()->SetLook(Missing() ? Look::Grey : Look::Normal);
}

}  // namespace lordward
