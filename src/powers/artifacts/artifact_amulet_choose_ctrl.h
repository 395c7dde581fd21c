/*
 * Declares a panel that is made through Create, which takes the amulets on offer and the delegate
 * for the choice.
 */
#pragma once

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_amulet_item.h"
#include "powers/artifacts/artifact_manager.h"
#include "ui/panels/ui_component.h"

namespace lordward {

// Lets the player choose one of several amulets.
class ArtifactAmuletChooseCtrl : public UIComponent {
  public:
    Ref<SceneObject> closeBtn, helpBtn;
    Ref<Grid> itemTable;
    // The template that Create copies for each amulet.
    Ref<ArtifactAmuletItem> itemPre;
    FIELDS(UIComponent, closeBtn, helpBtn, itemTable, itemPre)

    static ArtifactAmuletChooseCtrl* Create(const ArtifactManager::Amulets& amulets,
                                            SystemDelegate::IntDelegate fun);

    void OnCreate() override;

  private:
    void OnSelectItem(int id);

    // Gets the chosen amulet's id; closing the panel with closeBtn doesn't call it.
    SystemDelegate::IntDelegate selectItemBack_;
};

}  // namespace lordward
