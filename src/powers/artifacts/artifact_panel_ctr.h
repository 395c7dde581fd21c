// An artifact on its pedestal, and a page for each way to improve it.
#pragma once

#include <string>
#include <vector>

#include "engine/ui/widgets.h"
#include "powers/artifacts/pages/artifact_page.h"
#include "ui/panels/ui_root_component.h"

namespace lordward {

class ArtifactPageInfo;

class ArtifactPanelCtr : public UIRootComponent {
  public:
    // The tabs and their pages, in the order of ArtifactTab.
    std::vector<Ref<Toggle>> tabBtns;
    std::vector<Ref<ArtifactPage>> pages;
    Ref<Grid> tabGrid;
    Ref<SceneObject> lastBtn, nextBtn;
    // The shown artifact's name and picture; hidden on the pages that give artifacts up, which show another
    // one.
    Ref<SceneObject> headObj;
    Ref<Sprite> icon;
    Ref<Label> nameLab, gradeLab, starLab, statusLab;
    FIELDS(UIRootComponent, tabBtns, pages, tabGrid, lastBtn, nextBtn, headObj, icon, nameLab, gradeLab,
           starLab, statusLab)

    // Shows the artifact that a hero wears; arrows lead to those of the other heroes.
    static ArtifactPanelCtr* CreateByHero(int heroId);
    // Shows an artifact without buttons to change it.
    static ArtifactPanelCtr* CreateLook(const std::string& uuid);
    // Shows any artifact, even one that no hero wears.
    static ArtifactPanelCtr* CreateForge(const std::string& uuid);

    void OnCreate() override;
    void ShowData() override { SetInfo(); }

  private:
    enum class Mode { Hero, Look, Forge };

    static ArtifactPanelCtr* Open(Mode mode, int heroId, const std::string& uuid);
    ArtifactPageInfo& InfoPage() const;
    void ShowPageInfo(int page);
    void SetInfo();
    void ShowHead(const ArtifactInfo& artifact);
    void ShowRed(const ArtifactInfo& artifact);
    void SetShowSort(int way);

    Mode mode_ = Mode::Hero;
    int heroId_ = 0;
    std::string uuid_;
    int page_ = 0;
};

}  // namespace lordward
