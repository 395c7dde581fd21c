#pragma once

#include "engine/ui/widgets.h"
#include "ui/controls/quality_ground.h"
#include "ui/controls/tab_strip.h"
#include "ui/panels/ui_component.h"

class HeroEntity;

namespace lordward {

// A hero who may come. A tap tells all about him.
class CallAltarHeroItemCtrl : public Component {
  public:
    Ref<QualityGround> quality;
    Ref<Label> qualityLab, heroName;
    Ref<Sprite> heroIcon;
    FIELDS(Component, quality, qualityLab, heroName, heroIcon)

    void SetData(const HeroEntity& hero);
};

// Whom the altar's two calls can bring, a page for each.
class CallAltarHeroPreviewController : public UIComponent {
  public:
    static constexpr const char* PATH = "CallAltarHeroPreviewPanel-old";

    Ref<TabStrip> pages;
    Ref<ScrollView> contentSV;
    Ref<Grid> contentGrid;
    Ref<CallAltarHeroItemCtrl> heroItemPrefab;
    FIELDS(UIComponent, pages, contentSV, contentGrid, heroItemPrefab)

    static CallAltarHeroPreviewController* Create();

    void OnCreate() override;

  private:
    void OnPage(int page);
    void ShowPage();

    int page_ = 0;
};

}  // namespace lordward
