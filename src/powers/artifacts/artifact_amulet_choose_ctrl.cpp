/*
 * Shows a grid of amulets and hands the id of the clicked one to the caller's delegate. Create
 * makes and fills a cell for each amulet; a click leads through OnSelectItem back to the caller.
 */
#include "powers/artifacts/artifact_amulet_choose_ctrl.h"

#include "artifact_amulet_entity.pb.h"
#include "ui/controls/help_controller.h"

namespace lordward {

REGISTER_COMPONENT(ArtifactAmuletChooseCtrl);

ArtifactAmuletChooseCtrl* ArtifactAmuletChooseCtrl::Create(const ArtifactManager::Amulets& amulets,
                                                           SystemDelegate::IntDelegate fun) {
    auto* panel = UIComponent::Create<ArtifactAmuletChooseCtrl>("ArtifactAmuletChoosePanel");
    panel->selectItemBack_ = std::move(fun);
    for (const ArtifactAmuletEntity* amulet : amulets) {
        // The template is copied into the grid and each copy switched on, so the template itself
        // can stay hidden.
        SceneObject* cell = panel->itemPre->Owner()->Copy(panel->itemTable->Owner());
        cell->SetActive(true);
        cell->Get<ArtifactAmuletItem>()->Init(amulet->Id(),
                                              Bind<&ArtifactAmuletChooseCtrl::OnSelectItem>(panel));
    }
    panel->itemTable->Reposition();
    return panel;
}

void ArtifactAmuletChooseCtrl::OnCreate() {
    UIComponent::OnCreate();
    BindClick(closeBtn, Bind<&ArtifactAmuletChooseCtrl::End>(this));
    BindClick(helpBtn, [] { HelpController::Create("help_desc_artifact_amulet_choose", true); });
}

void ArtifactAmuletChooseCtrl::OnSelectItem(int id) {
    // Once the panel is closed, a further click can't report a second choice.
    if (IsClosed()) return;
    // Closing first lets the callback open another window. The panel's members must outlive End,
    // as the delegate is read after it.
    End();
    selectItemBack_(id);
}

}  // namespace lordward
