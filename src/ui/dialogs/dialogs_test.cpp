// Dialogs ask once: a tap closes them, and a second one does nothing.
#include "item_entity.pb.h"
#include "ui/dialogs/com_buy_count_controller.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/dialogs/confirm_dlg_select_notice_ctr.h"
#include "ui/dialogs/confirm_num_dlg.h"
#include "ui/dialogs/confirm_url_dlg.h"
#include "ui/dialogs/cost_confirm_dlg.h"
#include "ui/interface_test.h"

namespace lordward {
namespace {

// Callbacks write words into one string, so that a test can check which of them ran, in which
// order and how often.
struct DialogsTest : InterfaceTest {
    std::string heard;

    // Returns a callback that captures the fixture and the bare pointer, so the word has to
    // outlive the dialog, as a literal does.
    auto Hears(const char* word) {
        return [this, word] { heard += word; };
    }
    // Adds the bool as a sign: "yes" becomes "yes+" for true and "yes-" for false.
    auto HearsWhether(const char* word) {
        return [this, word](bool value) { heard += std::string(word) + (value ? "+" : "-"); };
    }
    // Empties the string as it reads it, so the next case in a loop starts from nothing.
    std::string TakeHeard() { return std::exchange(heard, ""); }
    // Sends a press and its release straight to the button's listener, with no time passing
    // between them. The add and reduce buttons are worked this way, the others with Touch::Click.
    static void Step(SceneObject* button) {
        for (const bool isDown : {true, false}) TouchListener::Of(button).OnPress(isDown);
    }
};

// Opens each kind of dialog, taps one place repeatedly and expects a single word, or none, and no
// panel left.
TEST_F(DialogsTest, EachTapHasItsCallbackOnce) {
    enum Place { Confirm, Cancel, Beside };
    struct Case {
        const char* what;
        ConfirmDlg* (*open)(DialogsTest&);
        Place place;
        const char* heard;
    };
    auto question = [](DialogsTest& t) {
        return ConfirmDlg::CreateConfirm(t.Hears("yes"), t.Hears("no"), "?");
    };
    auto info = [](DialogsTest& t) { return ConfirmDlg::CreateInfo(t.Hears("closed"), "!"); };
    // Without a confirm callback the confirm button runs the other one, hence "no" in the table.
    auto onlyClose = [](DialogsTest& t) { return ConfirmDlg::CreateTwo(nullptr, t.Hears("no"), "", "?"); };
    // With a button text of its own the message calls back only from that button; a tap beside it
    // closes it silently.
    auto key = [](DialogsTest& t) { return ConfirmDlg::CreateInfo(t.Hears("yes"), "!", "retry"); };
    const Case cases[] = {
        {"a question", question, Confirm, "yes"}, {"a question", question, Cancel, "no"},
        {"a question", question, Beside, "no"},   {"a message", info, Confirm, "closed"},
        {"a message", info, Beside, "closed"},    {"no confirm callback", onlyClose, Confirm, "no"},
        {"one callback", key, Confirm, "yes"},    {"one callback", key, Beside, ""},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        ConfirmDlg* dialog = c.open(*this);
        Run(0.6f);
        SceneObject* target = c.place == Confirm  ? dialog->confirmBtn_.Get()
                              : c.place == Cancel ? dialog->closeBtn_.Get()
                                                  : dialog->maskBg.Get();
        // A tap beside the dialog goes to a fixed point away from the middle, the others to the
        // button's own position.
        Vector2 at = c.place == Beside ? Vector2(-600, 300) : Vector2(target->Position());
        Tap(at);
        // This tap and the direct click below come after the first one and must add nothing to the
        // word.
        Tap(at);
        Touch::Click(target);  // the tutorial taps without a pointer
        Run(0.1f);
        EXPECT_EQ(TakeHeard(), c.heard);
        EXPECT_EQ(Panels().GetUICount(), 0);
    }
}

// CloseBgClick makes the background untouchable, so the question has to remain as the only panel
// with neither callback heard.
TEST_F(DialogsTest, AForcedQuestionStaysWhenOneTapsBesideIt) {
    ConfirmDlg* dialog = ConfirmDlg::CreateConfirm(Hears("yes"), Hears("no"), "?");
    dialog->CloseBgClick();
    Open("above")->End();  // closing a panel above doesn't switch the background on again
    Run(0.6f);
    Tap(Vector2(-600, 300));
    Run(0.1f);
    EXPECT_EQ(Panels().GetUICount(), 1);
    EXPECT_EQ(heard, "");
}

TEST_F(DialogsTest, TheBoxToTickIsHandedOn) {
    auto* notice =
        ConfirmDlgSelectNoticeCtr::Create(HearsWhether("yes"), HearsWhether("no"), false, "", "", "", "");
    // The notice starts unticked, so one click ticks it and confirming gives "yes+".
    Touch::Click(notice->gouBtn);
    EXPECT_TRUE(notice->gouObj->IsActive());
    Touch::Click(notice->confirmBtn_);
    EXPECT_EQ(TakeHeard(), "yes+");

    // The callback is told whether to ask again.
    for (bool isTicked : {false, true}) {
        auto* cost = CostConfirmDlg::Create(10000, 5, true, HearsWhether("ask"), nullptr, "", "", "", "");
        // A tick turns the answer round: the callback hears false, written "ask-".
        if (isTicked) Touch::Click(cost->selectBtn);
        Touch::Click(cost->confirmBtn_);
        // If the closed dialog still reacted, the string would be "ask+ask+".
        Touch::Click(cost->confirmBtn_);
        EXPECT_EQ(TakeHeard(), isTicked ? "ask-" : "ask+");
    }
}

// The player must see every digit of the price, with no shortened form such as one in thousands.
TEST_F(DialogsTest, APriceIsShownInFullWhereThePlayerAgreesToIt) {
    EXPECT_EQ(CostConfirmDlg::Create(10000, 1234567, nullptr, nullptr, "", "", "")->val->Text(), "1234567");
}

// The callback throws inside Guard in OnConfirm. The click must return normally and End must still
// run, so that no panel is left.
TEST_F(DialogsTest, ADialogWhoseCallbackFailsClosesAllTheSame) {
    auto fails = [] { throw std::runtime_error("no such row"); };
    Touch::Click(CostConfirmDlg::Create(10000, 5, fails, nullptr, "", "", "")->confirmBtn_);
    Run(0.1f);
    EXPECT_EQ(Panels().GetUICount(), 0);
}

TEST_F(DialogsTest, TheNumberStaysWithinTheTotal) {
    // Static, so that the getter can read it without a capture. It keeps its value between runs,
    // which is why it is set separately below.
    static int total;
    total = 3;
    auto* dialog = ConfirmNumDlg::CreateNumPanel(
        total, [] { return total; }, [this](int count) { heard += std::to_string(count); });
    // The count starts at 1, and stepping down must leave it there.
    Step(dialog->reduceBtn.Get());
    EXPECT_EQ(dialog->buyNumLab->Text(), "1/3");
    dialog->SetPrice({{10000, 20}});
    Touch::Click(dialog->maxBtn);
    // The count is already at the total of 3, so this step changes nothing. The price is then 3
    // times 20, which is 60.
    Step(dialog->addBtn.Get());
    EXPECT_EQ(dialog->buyNumLab->Text(), "3/3");
    EXPECT_EQ(dialog->prices[0]->priceNum->Text(), "60");
    total = 2;
    dialog->SetUpdateData(true);
    // Just over the 5 seconds after which the dialog reads the total again. It has fallen to 2 and
    // takes the chosen 3 down with it.
    Run(5.1f);
    EXPECT_EQ(dialog->buyNumLab->Text(), "2/2");
    Touch::Click(dialog->buyBtn);
    // The second click must not call back again, or the string would be "22".
    Touch::Click(dialog->buyBtn);
    EXPECT_EQ(TakeHeard(), "2");

    // A total of 0 leaves nothing to buy: the button shows a tip and the dialog stays open, even
    // with neither getter nor callback.
    dialog = ConfirmNumDlg::CreateNumPanel(0, nullptr, nullptr);
    Touch::Click(dialog->buyBtn);
    EXPECT_FALSE(dialog->IsClosed());
}

// Three pieces cost 150 here, three times the last price in the list. Charged from the start of
// the list they would cost 10 + 20 + 50 = 80.
TEST_F(DialogsTest, LaterPurchasesCostMore) {
    auto* dialog = ComBuyCountController::Create(10000, {10, 20, 50}, 5, nullptr, 2);
    for (int i = 0; i < 2; ++i) Step(dialog->addBtn.Get());
    EXPECT_EQ(dialog->GetCost(), 150);
    // Only amounts below 100 can be paid, so 150 is refused and the dialog stays. Two steps down
    // leave one piece for 50, which goes through.
    uiHooks.canPay = [](int, std::int64_t amount) { return amount < 100; };
    Touch::Click(dialog->buyBtn);
    EXPECT_FALSE(dialog->IsClosed());
    Step(dialog->reduceBtn.Get());
    Step(dialog->reduceBtn.Get());
    Touch::Click(dialog->buyBtn);
    EXPECT_TRUE(dialog->IsClosed());
}

TEST_F(DialogsTest, LinksOpenTheirPageAndLeaveTheDialogOpen) {
    // Static, so that the hook needs no capture and never refers to a local variable that is gone.
    static std::string opened;
    uiHooks.openAgreement = [](const std::string& key) { opened = key; };
    auto* dialog = ConfirmUrlDlg::CreateTwo(Hears("yes"), nullptr, "", "[url=policy5end]{0}[/url] and more");
    Run(0.6f);
    Label& label = *dialog->contnetLab->contentLab;
    // The caption equals the key in this test, so {0} turns into "policy5" between the colour
    // marks, while the link's tag keeps its "end".
    EXPECT_EQ(label.Text(), "[url=policy5end][8fd0ff]policy5[-][/url] and more");
    // The link stands at the start of the centred text.
    Vector2 start =
        Vector2(label.Owner()->ToWorld({label.Area().Center(), 0})) - Vector2(label.TextSize().x / 2 - 10, 0);
    // The point lies 10 units inside the left edge of the text: for a text 300 wide, 140 left of
    // the centre.
    Tap(start);
    // The key reaches the hook without its "end".
    EXPECT_EQ(opened, "policy5");
    EXPECT_FALSE(dialog->IsClosed());
    Touch::Click(dialog->confirmBtn);
    EXPECT_EQ(heard, "yes");
}

}  // namespace
}  // namespace lordward
