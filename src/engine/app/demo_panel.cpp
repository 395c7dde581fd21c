// The panel of assets/templates/demo: what the widgets do, in one picture.
#include <algorithm>
#include <cstdio>

#include "engine/core/time.h"
#include "engine/ui/widgets.h"
#include "engine/ui/wrap_container.h"

namespace lordward {
namespace {

constexpr int rowCount = 10000;
// So many copies of the cell stand for all the rows; FillRow gives a copy new contents when it
// takes another place.
constexpr int liveRows = 8;
constexpr const char* names[] = {"Orwen 奥文",  "Lysa 莉莎", "Taro 太郎",
                                 "Bram 布拉姆", "Kesh 凯什", "Vael 维尔"};

// The names repeat: index 7 gives the second one. The index mustn't be negative, as the cast would
// make it huge.
std::string HeroName(int index) { return names[static_cast<std::size_t>(index) % std::size(names)]; }

}  // namespace

class DemoPanel : public Component {
  public:
    Ref<Label> nameLab, countdownLab, healthLab;
    Ref<Slider> healthBar;
    Ref<ScrollView> heroView;
    Ref<WrapContainer> list;
    Ref<SceneObject> heroCell, levelBtn, resetBtn;
    FIELDS(Component, nameLab, countdownLab, healthLab, healthBar, heroView, list, heroCell, levelBtn,
           resetBtn)

    void OnCreate() override {
        BindClick(levelBtn, Bind<&DemoPanel::LevelUp>(this));
        BindClick(resetBtn, Bind<&DemoPanel::ToTheTop>(this));
        list->onInitializeItem = Bind<&DemoPanel::FillRow>(this);
        // Places count downwards from 0 to -9999, which is why FillRow takes the absolute value.
        list->minIndex = 1 - rowCount;
        for (int i = 0; i < liveRows; ++i) heroCell->Copy(list->Owner())->SetActive(true);
    }

    void OnFrame() override {
        // Counts down from 90 seconds of game time and stays at 0. After 25 seconds 65 are left,
        // shown as "01:05".
        int left = std::max(90 - static_cast<int>(Time::Game()), 0);
        char text[16];
        std::snprintf(text, sizeof text, "%02d:%02d", left / 60, left % 60);
        countdownLab->SetText(text);
    }

    // Place -41 becomes the row "41" with level 42, power 1287 and the icon hero_2, as the icons
    // repeat after 40.
    void FillRow(SceneObject* row, int, int place) {
        int index = std::abs(place);
        row->SetName(std::to_string(index));
        row->Descendant("nameLab")->Get<Label>()->SetText(HeroName(index));
        row->Descendant("levelLab")->Get<Label>()->SetText("Lv. " + std::to_string(index + 1));
        row->Descendant("powerLab")->Get<Label>()->SetText(std::to_string(1000 + index * 7));
        row->Descendant("icon")->Get<Sprite>()->SetSprite("hero_" + std::to_string(index % 40 + 1));
        BindClick(row->Descendant("chooseBtn"), Bind<&DemoPanel::Choose>(this));
    }

    void Choose(SceneObject* button) {
        // The button has to be a direct child of its row, since the name is looked up below its
        // parent.
        SceneObject* row = button->Parent();
        nameLab->SetText(row->Descendant("nameLab")->Get<Label>()->Text());
        // The name jumps to 1.3 times its size and shrinks back within 0.2 seconds.
        TweenScale::Begin(nameLab, 0.2f, {1, 1, 1}).from = {1.3f, 1.3f, 1};
    }

    void LevelUp() {
        // A full bar falls back to a quarter instead of growing further. The number below is cut,
        // not rounded: half a bar shows 3213.
        healthBar->SetValue(healthBar->Value() >= 1 ? 0.25f : healthBar->Value() + 0.05f);
        healthLab->SetText(std::to_string(static_cast<int>(healthBar->Value() * 6427)));
    }

    // Keeps the sideways position and springs back to height 0.
    void ToTheTop() { heroView->SpringTo({heroView->Owner()->LocalPosition().x, 0}); }
};

REGISTER_COMPONENT(DemoPanel);

}  // namespace lordward
