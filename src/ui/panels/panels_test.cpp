// The stack of panels: their order, which of them are seen and touched, and that closing leaves nothing
// behind.
#include "engine/core/guard.h"
#include "net/net_receive_manager.h"
#include "ui/interface_test.h"
#include "ui/panels/panel_part.h"
#include "ui/scenes/kx_scene_manager.h"

namespace lordward {
namespace {

using PanelsTest = InterfaceTest;

// These setters are handed to Open. OnCreate reads the flags for the mask and for the panels
// below, so a flag that is set after opening comes too late for them.
void IsBase(UIComponent& panel) { panel.isBasePanel = true; }
void HasMask(UIComponent& panel) { panel.isWithMask = true; }
void Has3D(UIComponent& panel) { panel.isWith3D = true; }
// Asks for a mask as well, so a test that opens a panel with it can also count one mask.
void HidesAll(UIComponent& panel) {
    panel.isHideUnderAllPanel = true;
    panel.isWithMask = true;
}
void HidesUnder(UIComponent& panel) { panel.isHideUnderPanel = true; }

// Fails only after the base class has done its opening, so the panel already has its place on the
// stack, and its mask if the flag is set. This makes the tests cover the undoing of a panel that
// is half open.
struct FailingPanel : UIComponent {
    void OnCreate() override {
        UIComponent::OnCreate();
        throw std::runtime_error("no such hero");
    }
};

// Counts only masks that are switched on and lie directly below the anchor. A mask that is merely
// hidden, as during a battle, counts as gone.
int CountMasks() {
    int masks = 0;
    for (SceneObject* child : UIManager::GetInstance().GetUIAnchor()->Children()) {
        masks += child->IsActive() && child->Name() == "MaskLayer";
    }
    return masks;
}

TEST_F(PanelsTest, PanelsStandOneAboveTheOther) {
    UIComponent* a = Open("a");
    UIComponent* b = Open("b", Has3D);
    UIComponent* c = Open("c");
    EXPECT_EQ(a->GetDepth(), 5);
    EXPECT_EQ(b->GetDepth(), 15);
    EXPECT_EQ(c->GetDepth(), 25);
    EXPECT_EQ(c->GetZ(), -2000);

    b->End();  // b is in the middle of the stack: the top panel stays where it is
    EXPECT_EQ(Panels().CurDepth(), 25);
    EXPECT_EQ(Panels().GetCurrentZ(), -2000);
    c->End();
    // Only a is left, at depth 5, so the next panel gets 5 + 10 = 15. The depth follows the top of
    // the stack, not the number of panels opened so far.
    EXPECT_EQ(Open("d")->GetDepth(), 15);
    EXPECT_EQ(Panels().GetUIComponentByName("a"), a);
    EXPECT_FALSE(Panels().IsHaveUIComponentByName("c"));
}

TEST_F(PanelsTest, ManyPanelsWithModelsKeepTheirOrderInSpace) {
    float last = 1;
    for (int i = 0; i < 12; ++i) Open("model", Has3D);
    // Index 0 is the top panel, so the loop climbs from the lowest one, and each z must be smaller
    // than the one before. The start value of 1 leaves room for a first panel at 0.
    for (int i = Panels().GetUICount() - 1; i >= 0; --i) {
        float z = Panels().GetUIComponentByIndex(i)->GetZ();
        EXPECT_LT(z, last);
        last = z;
    }
}

struct CountingPanel : UIComponent {
    void ShowData() override { ++shown; }
    int shown = 0;
};

struct CountingPart : PanelPart {
    void ShowData() override { ++shown; }
    int shown = 0;
};

TEST_F(PanelsTest, ShowTheirDataAgainWhenTheServerHasToldSomething) {
    SceneObject* object = SceneObject::Create("panel");
    object->Add<Panel>();
    auto* panel = object->Add<CountingPanel>();
    Run(0.1f);
    // A panel starts with isDataNew_ set, so the first frame fills it without any message.
    EXPECT_EQ(panel->shown, 1);
    // Three messages before the next frame set the same flag, so they lead to one more call and
    // not to three.
    for (int message = 0; message < 3; ++message) NetReceiveManager::Instance().onData();
    Run(0.1f);
    EXPECT_EQ(panel->shown, 2);
    UIComponent* above = Open("above", HidesAll);
    // The request isn't lost while the panel is hidden: the flag stays set until the panel can be
    // seen. Closing the panel above asks once more through OnResume, yet the count rises by just
    // one, to 3.
    QZMsgDispatcher::FireMsg(SceneEvent::NEW_DAY_UPDATE);
    Run(0.1f);
    EXPECT_EQ(panel->shown, 2) << "nobody sees it";
    above->End();
    Run(0.1f);
    EXPECT_EQ(panel->shown, 3);

    // Showing the new part marks the data of its panel as new, and the panel then fills its parts
    // along with itself.
    auto* page = SceneObject::Create("page", object)->Add<CountingPart>();
    Run(0.1f);
    EXPECT_EQ(page->shown, 1);
    NetReceiveManager::Instance().onData();
    Run(0.1f);
    EXPECT_EQ(page->shown, 2);
    QZMsgDispatcher::FireMsg(SceneEvent::UPDATE_ACCOUNT_BIND_STATUE);
    Run(0.1f);
    EXPECT_EQ(page->shown, 3) << "the publishing kit has told something";
}

TEST_F(PanelsTest, NestedPanelsKeepTheirDistance) {
    UIComponent* panel = Open("a");
    auto* inner = SceneObject::Create("list", panel->Owner())->Add<Panel>();
    // The panel opens at 5 and the list stands at 7. Moving the panel to 30 keeps the distance of
    // 2, which gives 32.
    inner->SetDepth(panel->GetDepth() + 2);
    panel->SetDepth(30);
    EXPECT_EQ(inner->Depth(), 32);
}

// A collider that is off on purpose must not come back when the panel above closes.
TEST_F(PanelsTest, OnlyTheTopPanelTakesTouchAndEachColliderKeepsItsSwitch) {
    UIComponent* below = Open("below");
    UIComponent* above = Open("above");
    EXPECT_TRUE(TakesTaps(above));
    // The button is switched off while its panel is covered and takes no touch anyway. When the
    // panel gets touch back, the button's own switch must still say no.
    SetTouchable(below->Owner()->Child("button"), false);
    above->End();
    Run(0.1f);
    EXPECT_FALSE(TakesTaps(below));
    SetTouchable(below->Owner()->Child("button"), true);
    EXPECT_TRUE(TakesTaps(below));
}

TEST_F(PanelsTest, HiddenPanelsShowAgainAsFarAsOneCanSee) {
    UIComponent* c = Open("c");
    UIComponent* b = Open("b");
    // This flag reaches just one panel down: b disappears, while c below it stays in view.
    UIComponent* a = Open("a", HidesUnder);
    EXPECT_FALSE(IsVisible(b));
    EXPECT_TRUE(IsVisible(a));
    EXPECT_FALSE(IsVisible(b));
    EXPECT_TRUE(IsVisible(c));

    UIComponent* page = Open("page", HidesAll);
    UIComponent* tip = Open("tip");
    EXPECT_TRUE(IsVisible(page));
    EXPECT_FALSE(IsVisible(c));
    page->End();  // the page closes while the tip is still open above it
    EXPECT_TRUE(IsVisible(a));
    // b is still covered by a, which hides its direct neighbour, although the page that hid them
    // all is gone.
    EXPECT_FALSE(IsVisible(b));
    a->End();
    tip->End();
    EXPECT_TRUE(IsVisible(b));
}

// A true IsShowDM means that talk is kept off the screen. The mask of a base panel doesn't count,
// that of a dialog does, and isWithTalk lifts the ban again. With isShowDM and isWithTalk
// together, comments still pass. The top panel decides: the map allows talk although the dialog
// lies below it.
TEST_F(PanelsTest, NobodyTalksOverAWindowThatDoesntAskForIt) {
    Open("base", [](UIComponent& panel) { panel.isBasePanel = panel.isWithMask = true; });
    EXPECT_FALSE(Panels().IsShowDM());
    Open("dialog", HasMask);
    EXPECT_TRUE(Panels().IsShowDM());
    Open("map", [](UIComponent& panel) { panel.isWithMask = panel.isWithTalk = true; });
    EXPECT_FALSE(Panels().IsShowDM());
    Open("war", [](UIComponent& panel) { panel.isShowDM = panel.isWithTalk = true; });
    EXPECT_TRUE(Panels().IsShowDM());
    EXPECT_FALSE(Panels().HidesComments());
}

TEST_F(PanelsTest, ANewPanelClosesTheOnesBelowIfItsFlagsSaySo) {
    UIComponent* base = Open("base", IsBase);
    Ref<UIComponent> dialog = Open("dialog");
    // The panel below is ended one frame after the new one opens, so the test has to run frames
    // before it looks. Before the push the stack holds base and dialog, which is more than one, so
    // the dialog goes and the base stays.
    Open("next", [](UIComponent& panel) { panel.isCloseUnderPanel = true; });
    Run(0.1f);
    EXPECT_FALSE(dialog);
    EXPECT_EQ(Panels().GetUICount(), 2);

    // This flag closes panels during the opening itself, so the count is right without running a
    // frame: the base panel and the new one.
    Open("all", [](UIComponent& panel) { panel.isCloseUnderAllPanel = true; });
    EXPECT_EQ(Panels().GetUICount(), 2);
    EXPECT_EQ(Panels().GetUIComponentByIndex(1), base);
}

// However a panel ends, the base panel can be seen and touched again, no mask stays, and the next panel
// works.
TEST_F(PanelsTest, EveryWayOfClosingLeavesAWorkingInterface) {
    // The ways are plain function pointers, so their lambdas can't capture anything and fetch the
    // UIManager themselves.
    const std::pair<const char*, void (*)(UIComponent*)> ways[] = {
        {"its button", [](UIComponent* panel) { panel->End(); }},
        {"two taps",
         [](UIComponent* panel) {
             panel->End();
             panel->End();
         }},
        {"at once", [](UIComponent* panel) { panel->CloseImmediately(); }},
        {"all panels", [](UIComponent*) { UIManager::GetInstance().CloseAllUI(); }},
        {"all, one by one", [](UIComponent*) { UIManager::GetInstance().CloseAllUI(true, true); }},
        {"a callback that closes all panels before its own",
         [](UIComponent* panel) {
             // The calls that follow reach a panel that is already closed. They must neither take
             // another panel off the stack nor touch an object that is gone.
             UIManager::GetInstance().CloseAllUI();
             panel->End();
             panel->CloseImmediately();
         }},
        {"a listener that closes all panels",
         [](UIComponent* panel) {
             // The panel is closed from within its own END event. End has set isClosed_ before
             // that, and afterwards checks whether the object still exists.
             panel->AddEventListener(
                 GUIEvent::END, [](SceneObject*) { UIManager::GetInstance().CloseAllUI(); }, "test");
             panel->End();
         }},
        {"its object destroyed", [](UIComponent* panel) { panel->Owner()->Destroy(); }},
        {"hidden, then closed",
         [](UIComponent* panel) {
             // Routines don't run on a panel that is switched off, so End has to destroy it
             // directly.
             panel->Owner()->SetActive(false);
             panel->End();
         }},
        {"closed, then hidden",
         [](UIComponent* panel) {
             // Here the closing routine is already waiting for its next frame when the panel is
             // switched off, and OnHide has to finish the job.
             panel->End();
             panel->Owner()->SetActive(false);
         }},
        {"a listener that fails",
         [](UIComponent* panel) {
             panel->AddEventListener(
                 GUIEvent::END, [](SceneObject*) { throw std::runtime_error("nothing there"); }, "test");
             panel->End();
         }},
        {"while the game is held",
         [](UIComponent* panel) {
             // Closing must go on by frames, since no game time passes now.
             Time::SetScale(0);
             panel->End();
         }},
    };
    // One base panel serves all the ways, so whatever one of them leaves behind shows up in the
    // checks of the next.
    UIComponent* base = Open("base", IsBase);
    for (auto [name, close] : ways) {
        SCOPED_TRACE(name);
        // The Ref turns empty once the object is destroyed, which a plain pointer couldn't tell.
        Ref<UIComponent> page = Open("page", HidesAll);
        Run(0.1f);
        EXPECT_FALSE(IsVisible(base));
        EXPECT_EQ(CountMasks(), 1);
        close(page.Get());
        Run(0.1f);
        EXPECT_FALSE(page);
        EXPECT_EQ(CountMasks(), 0);
        EXPECT_EQ(Panels().GetUICount(), 1);
        EXPECT_TRUE(IsVisible(base));
        EXPECT_TRUE(TakesTaps(base));

        Ref<UIComponent> next = Open("next", HasMask);
        EXPECT_TRUE(TakesTaps(next.Get()));
        // A depth that a closed panel had left in use would put this one higher than one step of
        // 10 above the base.
        EXPECT_EQ(next->GetDepth(), base->GetDepth() + 10);
        next->End();
        Run(0.1f);
        // The scale is restored only here, so after the last way the next panel also opens and
        // closes while time stands still.
        Time::SetScale(1);
    }
}

TEST_F(PanelsTest, ThePanelBelowResumesBeforeTheOthersHearThatOneClosed) {
    // Static, so that the lambdas can reach it without a capture, and therefore cleared before
    // use.
    static std::vector<std::string> order;
    order.clear();
    Open("below")->AddEventListener(
        GUIEvent::ON_RESUME, [](SceneObject*) { order.push_back("resume"); }, "t");
    UIComponent* above = Open("above");
    above->AddEventListener(
        GUIEvent::END, [](SceneObject*) { order.push_back("end"); }, "t");
    above->AddEventListener(
        GUIEvent::DESTROY_IMPL, [](SceneObject*) { order.push_back("destroy"); }, "t");
    QZMsgDispatcher::RegisterMsg(SceneEvent::UI_CLOSE, [](const Params&) { order.push_back("closed"); });
    above->End();
    Run(0.1f);
    // The first three come from within End: its event, the pop from the stack, the message. The
    // last waits for the closing routine, at least a frame later.
    EXPECT_EQ(order, (std::vector<std::string>{"end", "resume", "closed", "destroy"}));
}

TEST_F(PanelsTest, OnlyTheTopMaskDarkensTheScreen) {
    UIComponent* a = Open("a", HasMask);
    UIComponent* b = Open("b", HasMask);
    EXPECT_EQ(a->GetMaskPanel()->Alpha(), 0);
    EXPECT_EQ(b->GetMaskPanel()->Alpha(), 1);
    b->End();
    UIComponent* c = Open("c", HasMask);  // while b's mask is still there
    // Stops the test here if there is no mask, because the lines below dereference it.
    ASSERT_TRUE(c->GetMaskPanel());
    Run(0.1f);
    EXPECT_EQ(c->GetMaskPanel()->Alpha(), 1);
    c->End();
    Run(0.1f);
    EXPECT_EQ(a->GetMaskPanel()->Alpha(), 1);
}

// A dialog with news of the server must be answered first, whatever opens meanwhile.
TEST_F(PanelsTest, ARaisedPanelStaysOnTopOfWhatOpensLater) {
    Open("below");
    UIComponent* notice = Open("notice", HasMask);
    Panels().Raise(notice, 300);
    UIComponent* second = Open("second", HasMask);
    Panels().Raise(second, 300);
    UIComponent* later = Open("later", HidesAll);
    // The panel that was raised last lies on top, so it is closed first. Both must be seen
    // although the later panel hides everything below itself.
    for (UIComponent* raised : {second, notice}) {
        EXPECT_TRUE(TakesTaps(raised));
        EXPECT_TRUE(IsVisible(raised));
        raised->End();
        Run(0.1f);
    }
    EXPECT_TRUE(TakesTaps(later));
    // With the raised panels gone, depth is counted from the later panel again and not from their
    // raised places.
    EXPECT_EQ(Open("next")->GetDepth(), later->GetDepth() + 10);
}

TEST_F(PanelsTest, APanelThatIsAskedForAgainComesOutFromUnderTheOthers) {
    UIComponent* page = Open("page", HasMask);
    UIComponent* above = Open("above", HidesAll);
    // The page was hidden by the panel above. Now it lies over that panel, whose flag no longer
    // reaches it.
    EXPECT_EQ(Panels().BringToTop("page"), page);
    EXPECT_TRUE(TakesTaps(page));
    EXPECT_TRUE(IsVisible(page));
    EXPECT_FALSE(TakesTaps(above));

    UIComponent* later = Open("later");
    EXPECT_TRUE(TakesTaps(later));
    // Closed from the top down, so that the panel which had been overtaken becomes the top one
    // again.
    for (UIComponent* closing : {later, page}) {
        closing->End();
        Run(0.1f);
    }
    EXPECT_TRUE(TakesTaps(above));
    EXPECT_TRUE(IsVisible(above));
}

// Two windows that lead to each other change places as often as the player likes.
TEST_F(PanelsTest, WhatOpensLaterLiesAboveThemAll) {
    Open("shop");
    Open("gifts");
    // Each call lifts the lower of the two windows, and a new panel must still land above wherever
    // these swaps have put them.
    for (const char* name : {"shop", "gifts", "shop"}) Panels().BringToTop(name);
    EXPECT_TRUE(TakesTaps(Open("later")));
}

TEST_F(PanelsTest, ABattleHidesThePanelsAndBringsThemBack) {
    // The base panel and the banner are held by Ref, as the battle destroys them. The map and the
    // dialog only move out of view, so plain pointers stay valid.
    Ref<UIComponent> base = Open("base", IsBase);
    UIComponent* map = Open("map");
    UIComponent* dialog = Open("dialog", HasMask);
    Ref<SceneObject> banner = SceneObject::Create("banner");
    Panels().CreateTopLayer(banner.Get());

    Panels().ChangeToBattleScene();
    Run(0.2f);
    EXPECT_FALSE(base);
    EXPECT_FALSE(banner);
    EXPECT_EQ(CountMasks(), 0);
    EXPECT_FALSE(Touch::At({0, 0}));
    // Closing a panel during the battle must not bring back the dialog or its mask, although the
    // dialog is next on the stack.
    UIComponent* inBattle = Open("result", HasMask);
    inBattle->End();
    Run(0.2f);
    EXPECT_EQ(CountMasks(), 0);

    Panels().RecoveryMainSceneUI();
    EXPECT_EQ(CountMasks(), 1);
    EXPECT_TRUE(TakesTaps(dialog));
    dialog->End();
    Run(0.1f);
    EXPECT_TRUE(TakesTaps(map));
}

TEST_F(PanelsTest, APanelThatFailsToOpenIsNotThere) {
    UIComponent* base = Open("base", IsBase);
    // As this one, windows that wait for a choice open it again when the player returns to them.
    base->AddEventListener(
        GUIEvent::ON_RESUME, [](SceneObject*) { UIComponent::Create<FailingPanel>("RedPoint"); }, "again");
    Templates::Find("RedPoint")->Add<FailingPanel>()->isWithMask = true;
    // The caller doesn't get the runtime_error of OnCreate: CreateObject sees that the panel has
    // failed, clears it away and raises WrongData. If this resumes the base panel, its listener
    // tries again and fails too, which must come to an end.
    EXPECT_THROW(UIComponent::Create<FailingPanel>("RedPoint"), WrongData);
    Run(0.1f);
    EXPECT_EQ(CountMasks(), 0);
    EXPECT_TRUE(TakesTaps(base));
}

TEST_F(PanelsTest, AMissingTemplateOpensNothing) {
    UIComponent* base = Open("base", IsBase);
    EXPECT_THROW(UIComponent::Create<UIComponent>("NoSuchPanel"), MissingData);
    // This template exists, so its panel opens in full before the wanted component is found
    // missing. Refuse then has to take it down again, mask included.
    EXPECT_THROW(UIComponent::Create<KXSceneManager>("ConfirmDlg"), MissingObject);
    Run(0.1f);
    EXPECT_EQ(CountMasks(), 0);
    EXPECT_TRUE(TakesTaps(base));
}

}  // namespace
}  // namespace lordward
