#include "publishing/pay_loading_controller.h"

#include "ui/interface_test.h"

namespace lordward {
namespace {

using Mask = PayLoadingController;
struct PayLoadingTest : InterfaceTest {};

TEST_F(PayLoadingTest, TheMaskGoesWithTheLastWindowOrWhenTheKitStaysSilent) {
    Mask::LoadingMaskReduce();
    Mask::LoadingMaskAdd();
    Mask::LoadingMaskAdd();
    Mask::LoadingMaskReduce();
    EXPECT_TRUE(Mask::IsShown());
    Mask::LoadingMaskReduce();
    EXPECT_FALSE(Mask::IsShown());

    Mask::LoadingMaskAdd();
    Run(14);
    Tap({0, -44});
    EXPECT_TRUE(Mask::IsShown()) << "patience";
    Run(2);
    Tap({0, -44});
    EXPECT_FALSE(Mask::IsShown());
}

}  // namespace
}  // namespace lordward
