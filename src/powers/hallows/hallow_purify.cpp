/*
 * Runs the purifying of one hallow and switches between the plain, the batch and the result view.
 * Plain purifying and keeping a result go through Apply, which compares the attributes before and
 * after. Deep and batch purifying go through Offer, which holds the result until it is kept or
 * dropped. All changes of view pass through SetView, which also tells the listeners. Show has to
 * be called first, since the rest reads the row it stores.
 */
#include "powers/hallows/hallow_purify.h"

#include "config/language_tool.h"
#include "heroes/hero_manager.h"
#include "heroes/ui/grow_show_tips_ctr.h"
#include "holy_device_entity.pb.h"
#include "items/knapsack_manager.h"
#include "items/tips/get_path_tips.h"
#include "net/ask.h"
#include "net/codes/powers.h"
#include "ui/controls/red_point.h"
#include "ui/dialogs/confirm_dlg.h"
#include "ui/display/battle_power.h"
#include "ui/tips/weak_tip_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(HallowPurify);

void HallowPurify::OnCreate() {
    BindClick(normalBtn, Bind<&HallowPurify::OnNormal>(this));
    BindClick(superBtn, Bind<&HallowPurify::OnSuper>(this));
    BindClick(batchBtn, Bind(this, [this] { SetView(View::Batch); }));
    BindClick(saveBtn, Bind(this, [this] { Apply(NetProtocol::HOLY_DEVICE_SAVE_RESULT); }));
    // Discarding sends nothing to the server. Showing the same hallow again drops the waiting
    // result, after a question if that result is a gain.
    BindClick(unSaveBtn, Bind(this, [this] { Leave(Bind(this, [this] { Show(*row_); })); }));
    batch->onCancel.Add(Bind(this, [this] { SetView(View::Plain); }));
    batch->onResult.Add(Bind(this, [this](const JsonValue& reply) {
        Offer(reply);
        // This has to follow Offer, which empties the same label.
        successLab->SetText(LanguageTool::GetText("batch_clear_suc_format", Hallow()->success));
    }));
}

const HolyDeviceInfo* HallowPurify::Hallow() const {
    return HeroManager::Instance().GetHolyDeviceInfo(row_->Camp());
}

void HallowPurify::Show(const HolyDeviceEntity& hallow) {
    row_ = &hallow;
    SetView(View::Plain);
}

void HallowPurify::SetView(View view) {
    plainObj->SetActive(view == View::Plain);
    batchObj->SetActive(view == View::Batch);
    resultObj->SetActive(view == View::Result);
    if (view == View::Batch) batch->Open(*row_);
    // Every view but the result view forgets the waiting result. This happens before onChange
    // fires, because its listeners read Offered and would otherwise still show the old changes.
    if (view != View::Result) {
        offered_.clear();
        resultSword_ = 0;
    }
    ShowCosts();
    onChange();
}

void HallowPurify::ShowCosts() {
    const HolyDeviceInfo* hallow = Hallow();
    // Without information on the hallow the costs, the counter and the buttons stay as they are.
    if (!hallow) return;
    KnapsackManager& bag = KnapsackManager::Instance();
    const int left = HeroManager::Instance().PurifiesLeft(*hallow);
    normalCosts->Show(RewardsOf(row_->dailypurifycost()));
    superCosts->Show(RewardsOf(row_->highpurifycost()));
    countLab->SetText(std::to_string(left));
    normalBtn->SetActive(left > 0);
    normalGray->SetActive(left < 1);
    // A hallow whose attributes are full gets no red point, however much material there is. The
    // plain button also needs a purifying left.
    const auto isRed = [&](const auto& price) { return !hallow->isFull && bag.IsCostEnough(price, false); };
    GameUtil::SetRedPoint(normalBtn.Get(), left > 0 && isRed(row_->DailyPurifyCost()));
    GameUtil::SetRedPoint(superBtn.Get(), isRed(row_->HighPurifyCost()));
}

void HallowPurify::OnNormal() {
    // The count is checked before the material, so a player who lacks both is told about the
    // count.
    if (HeroManager::Instance().PurifiesLeft(*Hallow()) < 1) {
        WeakTipCtrl::CreateTip("clear_count_not");
        return;
    }
    if (KnapsackManager::Instance().IsItemEnoughWithTip(row_->DailyPurifyCost(), true))
        Apply(NetProtocol::HOLY_DEVICE_NOR_TRANS);
}

void HallowPurify::OnSuper() {
    const auto& price = row_->HighPurifyCost();
    if (!KnapsackManager::Instance().IsCostEnough(price, false)) {
        GetPathTips::CreateWanting(price[0].Type(), price);
        return;
    }
    AskWithMask(NetProtocol::HOLY_DEVICE_SUPER_TRANS, {{"camp", row_->Camp()}},
                Bind<&HallowPurify::Offer>(this));
}

// Turns the reply into changes by attribute and shows their battle power, with a plus sign for
// zero and above. The changes are stored before the result view is set, because SetView fires
// onChange and the listeners look them up at that moment. The old entries are cleared first, so an
// attribute missing from this reply doesn't keep its earlier change.
void HallowPurify::Offer(const JsonValue& reply) {
    offered_.clear();
    for (const JsonValue& change : GameUtil::GetServerJsonToData(reply, NetCall::TRANS_PYX).GetElements())
        offered_[change.Get("attr").GetInt()] = change.Get("value").GetFloat();
    resultSword_ = GameUtil::GetBattleSword(offered_, false);
    swordValue->SetText((resultSword_ < 0 ? "" : "+") + std::to_string(resultSword_));
    swordValue->SetColor(Rgb(resultSword_ < 0 ? 0xff5a4a : 0xffc83c));
    successLab->SetText("");
    SetView(View::Result);
}

// Takes the attributes after a plain purifying, or after a result has been kept.
void HallowPurify::Apply(int code) {
    // The old state is copied here, before the request goes out, while the hallow is looked up
    // afresh when the reply has come. An attribute that went from 10.5 to 12 is then reported as a
    // change of 1.5.
    const auto succeed = [this, old = *Hallow()] {
        std::vector<AttributeChange> changes;
        for (const auto& [attribute, value] : Hallow()->GetAttrDic())
            changes.push_back({attribute, value - old.GetAttrVal(attribute)});
        SetView(View::Plain);
        GrowShowTipsCtr::CreateByAttr(LanguageTool::GetText("grow_show_reset_success"), changes);
    };
    AskWithMask(code, {{"camp", row_->Camp()}}, Bind(this, succeed));
}

void HallowPurify::Leave(SystemDelegate::VoidDelegate next) {
    // Only a gain of at least 1 in battle power is worth a question. A result of 0 or less, or
    // none at all, lets the next step run at once.
    if (resultSword_ < 1) return next();
    ConfirmDlg::CreateTwo(std::move(next), nullptr, LanguageTool::GetText("clear_tips_title"),
                          LanguageTool::GetText("clear_tips_desc"), LanguageTool::GetText("clear_tips_tip"),
                          LanguageTool::GetText("clear_tips_confirm"));
}

}  // namespace lordward
