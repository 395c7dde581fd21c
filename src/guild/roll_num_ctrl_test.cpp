/*
 * Rolls numbers of one, two and three digits and checks that the wheels come to rest on them,
 * leading zeros included.
 */
#include "guild/roll_num_ctrl.h"

#include "foundation/text_format.h"
#include "ui/interface_test.h"

namespace lordward {
namespace {

struct RollNumTest : InterfaceTest {};

TEST_F(RollNumTest, EachWheelStopsOnItsOwnDigit) {
    for (int rolled : {7, 50, 999}) {
        RollNumCtrl* window = RollNumCtrl::Create(rolled);
        // Must last until the third wheel has stopped, as they stop in turn.
        Run(6);
        std::string shown;
        for (const auto& wheel : window->rollBoxs) {
            for (const auto& digit : wheel->rollItems) {
                // A wheel at rest has its shown label exactly at 0.
                if (digit->Owner()->LocalPosition().y == 0) shown += digit->Text();
            }
        }
        EXPECT_EQ(shown, FormatText("{0:D3}", rolled));
        window->End();
    }
}

}  // namespace
}  // namespace lordward
