/*
 * Opens bare windows that wear the shared frame, then checks what the frame shows and what its
 * close button does. OpenWindow makes the panel with the frame and title flags on, and a test may
 * change further flags before the frame is read. Where the content matters, Row supplies a row
 * made by hand and SetConfig applies it, so the expected texts don't depend on the packaged table.
 */
#include "ui/panels/wnd_panel.h"

#include "function_entity.pb.h"
#include "ui/interface_test.h"
#include "ui/items/item_counter.h"

namespace lordward {
namespace {

using WndPanelTest = InterfaceTest;

UIComponent* OpenWindow(void (*setFlags)(UIComponent&) = nullptr) {
    // The lambda reads a static without capturing it, so it still converts to a plain function
    // pointer. Each call overwrites the value, so one window's flags don't reach the next.
    static void (*flags)(UIComponent&);
    flags = setFlags;
    return InterfaceTest::Open("window", [](UIComponent& panel) {
        panel.isWndPanel = true;
        panel.isShowWinPlanelTitle = true;
        if (flags) flags(panel);
    });
}

FunctionEntity Row(int id) {
    FunctionEntity row;
    row.set_id(id);
    row.set_functionname("heroes");
    row.set_helpdesc("heroes_help");
    row.add_wndcost(10001);
    return row;
}

TEST_F(WndPanelTest, AnUnknownFunctionHasAnEmptyFrameThatCloses) {
    // The Ref turns false when the panel ends, which the last check relies on; a plain pointer
    // would dangle there.
    Ref<UIComponent> panel = OpenWindow([](UIComponent& p) { p.wndType = 12345; });
    WndPanel& frame = *panel->GetWndPanel();
    EXPECT_EQ(frame.titleLab->Text(), "");
    EXPECT_FALSE(frame.helpBtn->IsActive());
    Touch::Click(frame.closeBtn);
    Run(0.1f);
    EXPECT_FALSE(panel);
}

TEST_F(WndPanelTest, TheFrameShowsWhatFunctionAndFlagsSay) {
    UIComponent* panel = OpenWindow();
    WndPanel& frame = *panel->GetWndPanel();
    frame.SetConfig(Row(2));
    EXPECT_EQ(frame.titleLab->Text(), "heroes");
    EXPECT_EQ(frame.titleIcon->SpriteName(), "menu_item_2");
    EXPECT_TRUE(frame.helpBtn->IsActive());

    // The row still names a title and a help text; the flag alone must suppress both once
    // SetConfig runs again.
    panel->isShowWinPlanelTitle = panel->isShowWndPanelClose = false;
    frame.SetConfig(Row(2));
    EXPECT_EQ(frame.titleLab->Text(), "");
    EXPECT_FALSE(frame.helpBtn->IsActive());
    EXPECT_FALSE(frame.closeBtn->IsActive());

    panel->isShowWndPanelClose = true;
    // The close flag is on again, yet wndType 999 is expected to keep the button hidden.
    panel->wndType = 999;
    frame.SetConfig(Row(999));
    EXPECT_FALSE(frame.closeBtn->IsActive());
    EXPECT_TRUE(frame.main_bgSprite->IsActive());
}

TEST_F(WndPanelTest, CountersAreKeptAndUsedAgain) {
    WndPanel& frame = *OpenWindow()->GetWndPanel();
    frame.SetConfig(Row(2));
    // The row's own item 10001 and these two make three counters.
    frame.AddCostInfo({10000, 10010});
    EXPECT_EQ(frame.costTable->ChildList().size(), 3u);
    frame.AddCostInfo({});
    ASSERT_EQ(frame.costTable->ChildList().size(), 1u);
    EXPECT_EQ(frame.costTable->ChildList()[0]->Get<ItemCounter>()->ItemType(), 10001);
    frame.AddCostInfo({10000});
    // Two counters are needed now and the owner still has three children, so no fourth was made.
    EXPECT_EQ(frame.costTable->Owner()->Children().size(), 3u);
}

TEST_F(WndPanelTest, ACloseCallbackTakesThePlaceOfClosingWhileItsOwnerLives) {
    Ref<UIComponent> panel = OpenWindow();
    int calls = 0;
    SceneObject* owner = SceneObject::Create("owner");
    // The callback is bound to the owner. When that has been destroyed, the same click closes the
    // panel instead.
    panel->SetWndPanelCloseEvent(Bind(owner, [&] { ++calls; }));
    Touch::Click(panel->GetWndPanel()->closeBtn);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(panel->IsClosed());
    owner->DestroyNow();
    Touch::Click(panel->GetWndPanel()->closeBtn);
    EXPECT_TRUE(panel->IsClosed());
}

}  // namespace
}  // namespace lordward
