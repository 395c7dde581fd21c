// An artifact on its pedestal, and a page for everything that can be done with it.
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
    // The tabs and what each shows, in the order of ArtifactTab.
    std::vector<Ref<Toggle>> tabBtns;
    std::vector<Ref<ArtifactPage>> pages;
    Ref<Grid> tabGrid;
    Ref<SceneObject> lastBtn, nextBtn;
    // The one that is shown; the pages that give artifacts up show another.
    Ref<SceneObject> headObj;
    Ref<Sprite> icon;
    Ref<Label> nameLab, gradeLab, starLab, statusLab;
    FIELDS(UIRootComponent, tabBtns, pages, tabGrid, lastBtn, nextBtn, headObj, icon, nameLab, gradeLab,
           starLab, statusLab)

    // The artifact that a hero wears; arrows lead to those of the others.
    static ArtifactPanelCtr* CreateByHero(int heroId);
    // Only to look at.
    static ArtifactPanelCtr* CreateLook(const std::string& uuid);
    // One that nobody needs to wear.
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
