// The base of every panel. ARCHITECTURE.md tells how a new panel is made.
//
// A panel opens when its object is created: it takes its place on the stack (see UIManager) by the flags of
// its template. Its steps, each to be overridden and called from the override:
//
//     OnCreate                  the opening itself, inside Create
//     OnStart                   before the first frame, after the creator's own Init
//     ShowData                  before the first frame, and again whenever the player's data may have changed:
//                               the server has told something, a new day has begun, a battle is over, the
//                               panel above has closed. At most once a frame, and only while it can be seen.
//                               It fills the panel with what managers know, and asks the server for nothing.
//                               What the player has typed, chosen or scrolled to stays: cells are filled again
//                               (FillCells, UIEndlessList::Show), tabs and text fields are left alone
//     NextFrame, NextSecFrame   after the open action, or one frame later; and one frame after that
//     OnResume                  on top again: the panel above has closed
//     End                       closes, once
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/callback.h"
#include "engine/core/component.h"
#include "engine/core/scene_object.h"
#include "ui/panels/gui_event.h"
#include "ui/panels/ui_ani_action.h"

namespace lordward {

class Panel;
class WndPanel;

class UIComponent : public Component {
  public:
    // Opens the panel (or any other thing) of a template and gives its component. Raises an error, and leaves
    // nothing behind, when there is no such template, it has no such component, or the panel's OnCreate
    // fails.
    template <class T>
    static T* Create(std::string_view path) {
        SceneObject* object = CreateObject(path);
        T* component = object->Get<T>();
        if (!component) Refuse(object, typeid(T));
        return component;
    }

    // The same without asking for a component.
    static SceneObject* CreateObject(std::string_view path);

    // What the template says.
    bool isBasePanel = false;           // the main screen, below all others
    bool isCloseUnderPanel = false;     // closes the panel below
    bool isCloseUnderAllPanel = false;  // closes all but the base panel
    bool isHideUnderPanel = false;      // hides the panel below while it is open
    bool isHideUnderAllPanel = false;   // hides all of them
    bool isShowDM = false;    // keeps comments and broadcasts from floating over it, as masks and frames do
    bool isWithTalk = false;  // asks for both; with isShowDM for comments alone
    bool isFade = false;
    bool isOpenScale = false;
    bool isWith3D = false;
    bool isWithMask = false;  // darkens what lies below
    bool isWndPanel = false;  // wears the standard frame, see WndPanel
    bool isShowWinPlanelTitle = false;
    bool isShowWndPanelClose = true;
    int wndType = 0;  // the function that the panel belongs to
    bool isOpenAni_ = false;
    OptionalRef<UIAniAction> openAction, closeAction;
    std::vector<OptionalRef<SceneObject>> modelList;  // hidden and shown with the panel

    // What the frame's close button does instead of closing the panel.
    Callback<void()> wndPanelCloseBack;

    virtual void End();
    void EndWithMask() { End(); }
    virtual void BackEnd() { End(); }
    // Without the End event, the close action and the message to the others.
    void CloseImmediately();
    // Also once its object is gone: a callback may have closed all panels.
    bool IsClosed() const { return isClosed_ || !Owner(); }
    bool IsQuiet() const;
    // When it opened without a click of the player's, in real time.
    double CameByItselfAt() const { return cameByItselfAt_; }

    virtual void PostStart();
    virtual void NextFrame();
    virtual void NextSecFrame();
    virtual void OnResume();
    virtual void ShowData() {}
    // Before the next frame in which the panel can be seen.
    void ShowDataSoon() { isDataNew_ = true; }
    // The stack calls it in every frame.
    void ShowNewData();

    void AddEventListener(std::string_view eventName, GUIEvent::FrameDelegate listener, std::string_view id);
    void RemoveEventListener(std::string_view eventName, std::string_view id);
    void ResetEventCache();

    // Whether the panel takes touch at all; its colliders keep their own switches.
    void EnableTouch();
    void DisableTouch();
    virtual void WhenDisableTouch() {}
    virtual bool IsMaskInput() const { return isMask_; }
    void SetIsMaskInput(bool isMask);

    Panel* GetPanel() const;
    int GetDepth() const;
    // Panels inside this one keep their distance to it.
    void SetDepth(int depth);
    bool IsSetDepth() const { return isSetDepth_; }
    static void AllocateDepth(SceneObject* object, int depth);
    void SetZ(float z);
    float GetZ() const;
    Panel* GetMaskPanel() const;

    bool IsWith3D() const { return isWith3D; }
    void HideModel();
    void ShowModel();
    // Out of the interface camera's sight while a panel above covers it.
    void SetHidden(bool hidden);
    void Close3d();

    // Out of view while a battle runs, and back.
    void MoveOut(bool isChangeToBattle);
    void MoveIn();
    bool IsMoveOut() const { return isMoveOut_; }
    // Back after a battle: fits the panel to the screen again.
    virtual void RecoveryUI();

    // These need the standard frame and do nothing without it.
    WndPanel* GetWndPanel() const;
    void SetTitle(const std::string& title);
    void SetWndPanelCloseEvent(Callback<void()> close);
    void SetWndVectorZ(float z);
    void AddCostInfo(const std::vector<int>& itemTypes);

    void ClearLabel();
    void CloseOpenAnim();
    void CloseCloseAnim();

    void OnCreate() override;
    void OnHide() override;
    void OnDestroy() override;

    FIELDS(Component, isBasePanel, isCloseUnderPanel, isCloseUnderAllPanel, isHideUnderPanel,
           isHideUnderAllPanel, isShowDM, isWithTalk, isFade, isOpenScale, isWith3D, isWithMask, isWndPanel,
           isShowWinPlanelTitle, isShowWndPanelClose, wndType, isOpenAni_, openAction, closeAction, modelList)

  protected:
    virtual void DestroyImpl();

  private:
    [[noreturn]] static void Refuse(SceneObject* object, const std::type_info& wanted);

    void PlayOpenTweens();
    void CloseBelow();
    void CreateFrame();
    void CreateMask();
    Routine CloseLater(Ref<UIComponent> under);
    Routine RunNextFrames();
    Routine RunEnd();
    void LeaveStack();
    Routine MoveOutLater();
    void LeaveView();

    GUIEvent events_;
    Ref<Panel> maskPanel_;
    Ref<WndPanel> wndPanel_;
    std::vector<Ref<Panel>> movedOutPanels_;
    double cameByItselfAt_ = -1;
    bool isClosed_ = false;
    bool isHidden_ = false;
    bool isMask_ = false;
    bool isSetDepth_ = false;
    bool isMoveOut_ = false;
    bool isDataNew_ = true;
};

}  // namespace lordward
