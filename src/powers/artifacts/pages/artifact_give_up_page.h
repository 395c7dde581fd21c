#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_list_item_ctr.h"
#include "powers/artifacts/pages/artifact_page.h"
#include "ui/items/item_cell.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// Artifacts are given up for another one. The player first chooses that one from the list, then those to give
// up for it. What is chosen stands on the left, and a tap takes it back.
class ArtifactGiveUpPage : public ArtifactPage {
  public:
    Ref<UIEndlessList> endLess;
    Ref<SceneObject> noAritfact, button, helpBtn;
    Ref<Sprite> mainItem;
    Ref<Label> artifactName;
    std::vector<Ref<ItemCell>> materialItems;
    FIELDS(ArtifactPage, endLess, noAritfact, button, helpBtn, mainItem, artifactName, materialItems)

    void OnCreate() override;
    void OnOpen() override { UpdateList(""); }
    void Refresh() override;
    const ArtifactInfo* Main() const override { return ArtifactManager::Instance().GetArtifact(mainUuid_); }

  protected:
    const std::vector<std::string>& Chosen() const { return selectArtifactUuIds_; }
    // Asks for it. The reply reaches `tell` after the window has shown what has changed.
    void Send(int code, bool keepsMain, SystemDelegate::NetDelegate tell);
    // Chooses the one that profits, or none, and forgets the others.
    void UpdateList(const std::string& mainUuid);

    virtual const char* HelpKey() const = 0;
    // Asks the player to choose the one that profits.
    virtual const char* HintKey() const = 0;
    virtual bool CanProfit(const ArtifactInfo& artifact) const = 0;
    virtual bool CanBeGiven(const ArtifactInfo& artifact, const ArtifactInfo& main) const = 0;
    virtual int LeastGiven(const ArtifactInfo& main) const = 0;
    virtual int MostGiven(const ArtifactInfo& main) const = 0;
    // Tells that more must be given up.
    virtual const char* ShortageKey() const = 0;
    // Why nothing can be given up for it any more, or none.
    virtual const char* Obstacle(const ArtifactInfo& /*main*/) const { return nullptr; }
    virtual void GiveUp(const ArtifactInfo& main) = 0;
    // The choice has changed.
    virtual void ShowChoice();

  private:
    // What the player has to be told before the button does anything, or none.
    const char* Missing() const;
    void OnButton();
    void ShowList();
    void SetArtifactItem(SceneObject* cell, int index);
    void OnSelect(const std::string& uuid);

    std::vector<std::string> artifactList_;
    std::string mainUuid_;
    std::vector<std::string> selectArtifactUuIds_;
};

}  // namespace lordward
