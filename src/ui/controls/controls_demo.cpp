// The panel of assets/templates/demo/ControlsDemo.xml: the shared controls side by side.
#include "ui/controls/circular_ctr.h"
#include "ui/controls/lock_toggle_ctrl.h"
#include "ui/controls/panel_page_ctrl.h"
#include "ui/controls/price_unit.h"
#include "ui/controls/tab_item.h"
#include "ui/controls/tab_item_ctrl.h"
#include "ui/display/game_util.h"
#include "ui/labels/ui_mix_label.h"
#include "ui/lists/ui_endless_list.h"

namespace lordward {

// OnStart fills the controls with fixed samples, and the private methods answer the tabs, the
// pages and the list. The template has to supply two or three tabs and at least one page, because
// OnStart uses tabs[1] and pages[0] and has three names.
class ControlsDemo : public Component {
  public:
    std::vector<Ref<TabItem>> tabs;
    std::vector<Ref<PanelPageCtrl>> pages;
    Ref<TabItemCtrl> plainTab;
    Ref<UIEndlessList> ranks;
    Ref<LockToggleCtrl> musicSwitch;
    Ref<PriceUnit> price, owned;
    Ref<Sprite> common, legendary, fragment, camp;
    Ref<CircularCtr> round;
    Ref<Label> numbersLab;
    Ref<UIMixLabel> message;
    Ref<SceneObject> greyBtn, endBtn, shorterBtn, longerBtn;
    FIELDS(Component, tabs, pages, plainTab, ranks, musicSwitch, price, owned, common, legendary, fragment,
           camp, round, numbersLab, message, greyBtn, endBtn, shorterBtn, longerBtn)

    void OnStart() override {
        const char* names[] = {"Champions", "Kingdoms 王国", "Seasons 赛季"};
        // Each tab gets its index as its id, which ChooseTab compares later. The last argument is
        // false for the third tab, which makes it a locked one.
        for (int i = 0; i < static_cast<int>(tabs.size()); ++i) {
            tabs[static_cast<std::size_t>(i)]->Init(names[i], i, Bind<&ControlsDemo::ChooseTab>(this),
                                                    "hero_" + std::to_string(i + 1), i < 2);
        }
        ChooseTab(0);
        tabs[1]->SetRed(true);
        // A page hands itself to the callback instead of a number, so ChoosePage compares
        // pointers.
        for (auto& page : pages) page->Init("Rewards 奖励", Bind<&ControlsDemo::ChoosePage>(this));
        ChoosePage(pages[0].Get());
        // This tab has no callback, so its selected look is set directly.
        plainTab->Init(0, "Plain", nullptr);
        plainTab->SetSelectStatus(true);
        ranks->Init(Bind<&ControlsDemo::FillRank>(this), 10000);
        BindClick(endBtn, Bind(this, [this] { ranks->RepositionNow(5000); }));
        // Pressed after the jump to 5000, this leaves the old position far beyond the new count,
        // which the list has to cope with.
        BindClick(shorterBtn, Bind(this, [this] { ranks->UpdateCount(30); }));
        BindClick(longerBtn, Bind(this, [this] { ranks->UpdateCount(10000); }));
        ShowSmallThings();
    }

  private:
    void ChooseTab(int id) {
        // All tabs are told, so that the one chosen before loses its mark.
        for (auto& tab : tabs) tab->SetSelect(tab->TabId() == id);
    }

    void ChoosePage(PanelPageCtrl* chosen) {
        for (auto& page : pages) page->SetIsSelect(page == chosen);
    }

    // Everything in a cell follows from the index alone, so an entry looks the same whenever it is
    // filled again.
    void FillRank(SceneObject* cell, int index) {
        // Index 39 shows hero_40, and index 40 starts again with hero_1.
        cell->Descendant("icon")->Get<Sprite>()->SetSprite("hero_" + std::to_string(index % 40 + 1));
        // The numbers look shuffled: index 1 gives 7919 and index 2 gives 5831. Both factors are
        // prime, so no number repeats within the 10000 entries.
        cell->Descendant("nameLab")->Get<Label>()->SetText(std::to_string(index) + ". Player " +
                                                           std::to_string(index * 7919 % 10007));
        cell->Descendant("starLab")->Get<Label>()->SetText(GameUtil::GetStarString(index % 21));
        // Falls from 2000000000 at index 0 to 200000 at index 9999, which takes the number format
        // through several magnitudes. The + 1 avoids a division by zero.
        cell->Descendant("powerLab")
            ->Get<Label>()
            ->SetText(GameUtil::GetNumString(2'000'000'000 / (index + 1), 1));
    }

    void ShowSmallThings() {
        musicSwitch->SetLock(true);
        price->Init("Preis 价格", 10001, 1200);
        // With the last argument set, the unit also shows what the player owns, as in "3/10".
        owned->Init("Bedarf 需要", 10000, 10, true);
        GameUtil::SetItemQualityByQuality(common.Get(), 1, 62, 62);
        GameUtil::SetItemQualityByQuality(legendary.Get(), 5, 62, 62);
        GameUtil::SetDebrisQualityBg(fragment.Get(), 4, 50, 50);
        // Set copies the sprite's size, so the sprite must have its final size by now.
        round->Set();
        GameUtil::SetCampSprite(camp.Get(), 3);
        numbersLab->SetText(GameUtil::GetNumString(15000, 1) + "  " + GameUtil::GetAttributeValue(14, 50, 1) +
                            "  " + GameUtil::GetAttributeValue(19, 30, 0) + "  " +
                            GameUtil::GetCampName(2, true));
        // Colour tags, bracketed numbers and two scripts meet in one text.
        message->SetText(
            "[ffd98a]Mira:[-] need one more for the team copy [7] we start at nine, [86d97c]bring a healer "
            "[15] and "
            "somebody who holds the gate[-] [24] 我们九点开始，带一个治疗 [3]");
        GameUtil::SetButtonState(greyBtn.Get(), 2, true);
    }
};

REGISTER_COMPONENT(ControlsDemo);

}  // namespace lordward
