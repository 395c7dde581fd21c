// The panel of assets/templates/demo/PartsPanel.xml: the parts that code fills in.
#include "ui/controls/count_chooser.h"
#include "ui/controls/rank_row.h"
#include "ui/controls/step_row.h"
#include "ui/controls/tab_strip.h"

namespace lordward {

// Fills a sample panel with fixed values so that the tabs, step rows, ranking rows and number
// chooser can be seen in their different states. The template must list at least three steps and
// three ranks, as they are reached by index.
class PartsDemo : public Component {
  public:
    Ref<TabStrip> tabs;
    std::vector<Ref<StepRow>> steps;
    std::vector<Ref<RankRow>> ranks;
    Ref<CountChooser> count;
    FIELDS(Component, tabs, steps, ranks, count)

    void OnStart() override {
        tabs->Init({{"main_menu_hero"}, {"main_menu_rank"}, {"main_menu_friend", "null", false}}, {}, 1);
        tabs->SetRed(0, true);
        count->Init(1, 20);
        constexpr int summoned = 34;
        const std::vector<Reward> rewards{{10000, 200}, {10001, 5000}, {10010, 20}};
        // With 34 done, the first row is ready, the second waits with its bar at 34/50, and the
        // third is taken.
        steps[0]->Init("Summon 30", summoned, 30, false, rewards, {});
        steps[1]->Init("Summon 50", summoned, 50, false, rewards, {});
        steps[2]->Init("Summon 10", summoned, 10, true, rewards, {});
        ranks[0]->Init(1, "Sela", "842 000", false);
        ranks[1]->Init(4, "Tamsin", "610 900", false);
        ranks[2]->Init(14, "You", "128 400", true);
    }
};

REGISTER_COMPONENT(PartsDemo);

}  // namespace lordward
