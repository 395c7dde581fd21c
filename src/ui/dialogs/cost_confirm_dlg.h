// Asks before something is spent: the price with a message, or beside the thing that it buys. With a box to
// tick, the confirm callback is told whether to ask again next time.
//
// The callbacks run before the dialog closes.
#pragma once

#include <string>

#include "foundation/system_delegate.h"
#include "ui/dialogs/message_dlg.h"

namespace lordward {

class CostConfirmDlg : public MessageDlg {
  public:
    using VoidDelegate = SystemDelegate::VoidDelegate;
    using BoolDelegate = SystemDelegate::BoolDelegate;

    Ref<SceneObject> costTipObj;  // the line with the price
    Ref<Sprite> costSprite;
    Ref<Label> val;
    // The price beside the thing that it buys, and how many are left today.
    Ref<SceneObject> buyItemCost, restCountObj;
    Ref<Label> costTxt, costNumLab, buyTxt, rewardNumLab, restCountTxt, restCountVal;
    Ref<Sprite> costSpr, rewardSpr;
    Ref<SceneObject> showStatusObj, selectObj, selectBtn;  // the line with the box to tick
    Ref<Label> showStatusLab;
    FIELDS(MessageDlg, costTipObj, costSprite, val, buyItemCost, restCountObj, costTxt, costNumLab, buyTxt,
           rewardNumLab, restCountTxt, restCountVal, costSpr, rewardSpr, showStatusObj, selectObj, selectBtn,
           showStatusLab)

    static CostConfirmDlg* Create(int costType, int costNum, VoidDelegate confirm, VoidDelegate cancel,
                                  const std::string& title, const std::string& text, const std::string& tip);
    static CostConfirmDlg* Create(int costType, int costNum, int rewardType, const std::string& rewardNum,
                                  int restCount, VoidDelegate confirm, VoidDelegate cancel,
                                  const std::string& title);
    // Confirming calls back with true when the box is not ticked: ask again.
    static CostConfirmDlg* Create(int costType, int costNum, bool isShowStatus, BoolDelegate confirm,
                                  VoidDelegate cancel, const std::string& title, const std::string& text,
                                  const std::string& tip, const std::string& selectTip);
    static CostConfirmDlg* Create(const std::string& text, bool isShowStatus, BoolDelegate confirm,
                                  VoidDelegate cancel, const std::string& selectTip,
                                  const std::string& title);

    // Moves the price and the message to other places.
    void SetUpTip();
    void SetCenterTip();

    void OnCreate() override;

  protected:
    void OnConfirm() override;
    void OnCancel() override;

  private:
    static CostConfirmDlg* Open(const std::string& title, VoidDelegate cancel);
    void ShowCost(int type, int num, const std::string& text, const std::string& tip);
    void ShowPurchase(int costType, int costNum, int rewardType, const std::string& rewardNum, int restCount);
    void ShowBox(bool shown, const std::string& text);
    void OnTick();

    VoidDelegate confirmFun_, cancelFun_;
    BoolDelegate confirmBoolFun_;
    bool isSelectShow_ = false;
};

}  // namespace lordward
