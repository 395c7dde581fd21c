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
    // Opens the panel (or makes any other object) of a template and gives its component. Raises an error, and
    // leaves nothing behind, when there is no such template, it has no such component, or the panel's
    // OnCreate fails.
    template <class T>
    static T* Create(std::string_view path) {
        SceneObject* object = CreateObject(path);
        T* component = object->Get<T>();
        if (!component) Refuse(object, typeid(T));
        return component;
    }

    // The same without returning a component.
    static SceneObject* CreateObject(std::string_view path);

    // These flags are set in the template.
    bool isBasePanel = false;           // the main screen, below all others
    bool isCloseUnderPanel = false;     // closes the panel below
    bool isCloseUnderAllPanel = false;  // closes all but the base panel
    bool isHideUnderPanel = false;      // hides the panel below while it is open
    bool isHideUnderAllPanel = false;   // hides all panels below while it is open
    // Keeps comments and broadcasts from floating over the panel, as masks and frames do.
    bool isShowDM = false;
    bool isWithTalk = false;  // lets both float over the panel; with isShowDM only comments
    bool isFade = false;
    bool isOpenScale = false;
    bool isWith3D = false;
    bool isWithMask = false;  // darkens everything below the panel
    bool isWndPanel = false;  // has the standard frame, see WndPanel
    bool isShowWinPlanelTitle = false;
    bool isShowWndPanelClose = true;
    int wndType = 0;  // the function that the panel belongs to
    bool isOpenAni_ = false;
    OptionalRef<UIAniAction> openAction, closeAction;
    std::vector<OptionalRef<SceneObject>> modelList;  // hidden and shown with the panel

    // The player must answer it first: it stays in view when a battle begins meanwhile.
    bool isUrgent = false;
    // Called by the frame's close button instead of closing the panel.
    Callback<void()> wndPanelCloseBack;

    virtual void End();
    void EndWithMask() { End(); }
    virtual void BackEnd() { End(); }
    // Closes without the End event, the close action and the message to other panels.
    void CloseImmediately();
    // True also when the panel's object is gone: a callback may have closed all panels.
    bool IsClosed() const { return isClosed_ || !Owner(); }
    bool IsQuiet() const;
    // In real time.
    double OpenedAt() const { return openedAt_; }

    virtual void PostStart();
    virtual void NextFrame();
    virtual void NextSecFrame();
    virtual void OnResume();
    virtual void ShowData() {}
    // Calls ShowData before the next frame in which the panel can be seen.
    void ShowDataSoon() { isDataNew_ = true; }
    // Called by the stack in every frame.
    void ShowNewData();

    void AddEventListener(std::string_view eventName, GUIEvent::FrameDelegate listener, std::string_view id);
    void RemoveEventListener(std::string_view eventName, std::string_view id);
    void ResetEventCache();

    // Switches whether the panel takes touch at all; its colliders keep their own switches.
    void EnableTouch();
    void DisableTouch();
    virtual void WhenDisableTouch() {}
    virtual bool IsMaskInput() const { return isMask_; }
    void SetIsMaskInput(bool isMask);

    Panel* GetPanel() const;
    int GetDepth() const;
    // Sets the panel's depth; panels inside this one keep their distance to it.
    void SetDepth(int depth);
    bool IsSetDepth() const { return isSetDepth_; }
    static void AllocateDepth(SceneObject* object, int depth);
    void SetZ(float z);
    float GetZ() const;
    Panel* GetMaskPanel() const;

    bool IsWith3D() const { return isWith3D; }
    void HideModel();
    void ShowModel();
    // Hides the panel from the interface camera while a panel above covers it.
    void SetHidden(bool hidden);
    void Close3d();

    // Moves the panel out of view while a battle runs.
    void MoveOut(bool isChangeToBattle);
    void MoveIn();
    bool IsMoveOut() const { return isMoveOut_; }
    // Brings the panel back after a battle, and fits it to the screen again.
    virtual void RecoveryUI();

    // These functions need the standard frame and do nothing without it.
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
    double openedAt_ = -1;
    bool isClosed_ = false;
    bool isHidden_ = false;
    bool isMask_ = false;
    bool isSetDepth_ = false;
    bool isMoveOut_ = false;
    bool isDataNew_ = true;
};

}  // namespace lordward
