#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "powers/artifacts/artifact_list_item_ctr.h"
#include "powers/artifacts/pages/artifact_page.h"
#include "ui/items/item_cell.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// A page on which artifacts are given up for another one, the main artifact. The player first chooses the
// main one from the list, then those to give up. The chosen ones are on the left, and a tap takes one back.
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
    // Sends the request. The reply reaches `tell` after the window has been filled with the new data.
    void Send(int code, bool keepsMain, SystemDelegate::NetDelegate tell);
    // Chooses the main artifact, or none, and no others.
    void UpdateList(const std::string& mainUuid);

    virtual const char* HelpKey() const = 0;
    // The text that asks the player to choose the main artifact.
    virtual const char* HintKey() const = 0;
    virtual bool CanProfit(const ArtifactInfo& artifact) const = 0;
    virtual bool CanBeGiven(const ArtifactInfo& artifact, const ArtifactInfo& main) const = 0;
    virtual int LeastGiven(const ArtifactInfo& main) const = 0;
    virtual int MostGiven(const ArtifactInfo& main) const = 0;
    // The text that tells that more artifacts must be given up.
    virtual const char* ShortageKey() const = 0;
    // The reason why the main artifact can't be improved any more, or none.
    virtual const char* Obstacle(const ArtifactInfo& /*main*/) const { return nullptr; }
    virtual void GiveUp(const ArtifactInfo& main) = 0;
    // Called when the choice has changed.
    virtual void ShowChoice();

  private:
    // The tip to show in place of the request, while something is missing; otherwise none.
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
