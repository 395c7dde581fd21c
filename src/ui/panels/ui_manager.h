// The stack of open panels. Each panel enters it when it opens and leaves it when it closes; the stack gives
// it its depth, lets only the top panel take touch, and hides or closes the panels below by the new one's
// flags.
//
// The manager is a component of a scene's interface root; the newest one is in use. Banners, tips and bars,
// which are no panels, may also lie under its anchor.
#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>

#include "engine/core/component.h"
#include "engine/core/scene_object.h"
#include "engine/stage/camera.h"

namespace lordward {

class Panel;
class UIComponent;

class UIManager : public Component {
  public:
    static constexpr int TOP_DEPTH = 798;
    // A depth on the top layer, for texts that must be read at once, even above comments and broadcasts.
    static constexpr int ABOVE_COMMENTS = 3000;
    static constexpr int CHATWIDGET_LAYER_DEPTH = 500;

    // Raises an error when there is no manager, as between two scenes.
    static UIManager& GetInstance() { return *instance_; }
    static bool HasInstance() { return instance_ != nullptr; }

    int depthAdded = 10;  // added to the depth from one panel to the next
    int startDepth = -5;  // depth of the empty stack
    float enableWaitTime_ = 0.5f;
    OptionalRef<Camera> camera2D;  // sees the interface
    OptionalRef<Camera> camera3D;  // sees the models in panels
    OptionalRef<SceneObject> fpsObj_;

    SceneObject* GetUIAnchor() const;
    SceneObject* GetUICamera() const { return GetUIAnchor(); }
    Camera* GetCamera3D() const { return camera3D.Get(); }
    int CurDepth() const { return curDepth_; }
    // Whether the top panel keeps broadcasts away, or the tutorial speaks.
    bool IsShowDM() const;
    // Whether the top panel keeps comments away, too; some panels allow only them.
    bool HidesComments() const;

    void PushUIComponent(UIComponent* panel);
    void PopUIComponent(UIComponent* panel);
    // Puts an open panel, with its mask, above all other panels, even those that open later.
    void Raise(UIComponent* panel, int distance);
    // The top panel, or none.
    UIComponent* PeakUIComponent() const;
    int GetUICount() const { return static_cast<int>(stack_.size()); }
    // The panel at a place, counted from the top; none while fewer than two panels are open.
    UIComponent* GetUIComponentByIndex(int index) const;
    bool IsHaveUIComponent(const UIComponent* panel) const;
    UIComponent* GetUIComponentByName(std::string_view name) const;
    // The open panel of a type, by its PATH; none if it isn't open.
    template <class T>
    T* GetOpen() const {
        return dynamic_cast<T*>(GetUIComponentByName(T::PATH));
    }
    // Finds a panel by its name or type as above, and also moves it above those that opened later.
    UIComponent* BringToTop(std::string_view name);
    template <class T>
    T* BringToTop() {
        return dynamic_cast<T*>(BringToTop(T::PATH));
    }
    bool IsHaveUIComponentByName(std::string_view name) const { return GetUIComponentByName(name); }

    void DisableTopTouch() { EnableFirstTouch(false); }
    void EnableFirstTouch(bool on);
    void SetIsMaskInput(bool isMask) { isMask_ = isMask; }
    bool GetIsMaskInput() const { return isMask_; }

    // The distance from the camera at which the next panel stands.
    float GetCurrentZ() const { return currentZ_; }
    void SetCurrentZ(float z) { currentZ_ = z; }
    void IncCurrentZ();
    void DecCurrentZ() { currentZ_ -= zPerModelPanel; }

    UIComponent* GetBasePanel() const;
    SceneObject* GetBasePanelObj() const;
    void SetBasePanel(UIComponent* panel);
    bool IsBasePanel(const UIComponent* panel) const;
    // Whether no panel is open but the base panel.
    bool IsBasePanel() const;
    void ShowBasePanel();

    // Puts an overlay that is no panel above all panels, or at a depth.
    void CreateTopLayer(SceneObject* overlay, int increment = 0);
    void CreateDefaultLayer(SceneObject* overlay, int depth);
    // Makes the dark layer below a panel. Only the topmost of these layers darkens the screen.
    Panel* CreateMaskLayer(const Panel* panel);
    void DestroyMaskLayer(Panel* mask);

    static void ChangeLayer(SceneObject* object, std::string_view from, std::string_view to);
    // Shows or hides all panels with their masks.
    void EnableScreens(bool on);

    // Ends every panel but the base panel at once, without calling its listeners.
    void CloseAllUI();
    // Closes panels one by one, those that are urgent or were moved out only with isIncludeActive.
    void CloseAllUI(bool isExceptBasePanel, bool isIncludeActive);

    // Puts the open panels away while a battle runs, and brings them back.
    void ChangeToBattleScene();
    void RecoveryMainSceneUI();
    // Puts a battle's own window below the panels that have opened while the battle was loading.
    void PutBelowNewPanels(UIComponent* battle);
    // Ends all objects under the anchor, except the panels that ChangeToBattleScene has put away.
    void RemoveAllUI();

    void AddUnClosePanel(const SceneObject* object, bool isWar);
    bool IsUnClosePanel(const SceneObject* object) const;
    bool IsSpeciaPanel(const SceneObject* object) const;

    void Enable3DCamera(bool on);
    void ReLocateCamera3D();
    void DelayEnable2DCamera();
    Routine DelayClose3DCamera();
    Routine DelayCloseUI(Panel* panel);
    // The place in the interface of a point of the world that the 3D camera sees.
    Vector3 ToWixPoint(Vector3 world) const;
    Vector3 ToWix2DPoint(Vector3 world) const;

    void UnloadUnusedAssets();

    void OnCreate() override;
    void OnLateFrame() override;
    void OnDestroy() override;

    FIELDS(Component, depthAdded, startDepth, enableWaitTime_, camera2D, camera3D, fpsObj_)

  private:
    static constexpr float zPerModelPanel = -2000;
    static constexpr float farthestZ = -16000;

    // The highest depth comes first.
    using Stack = std::map<int, Ref<UIComponent>, std::greater<>>;

    void ShowDataSoon();
    void PutUnderAnchor(SceneObject* object);
    void LeaveTop(const UIComponent* panel);
    void RepackZ();
    void MoveMask(Panel* mask, int depth);
    void ForgetLostMasks();
    void ShowTopMask();
    void UpdateVisibility();
    Routine RunEnable2DCamera();
    Routine RunHideMasks();
    Routine RunUnload();

    static inline Ref<UIManager> instance_;

    Stack stack_;
    std::map<std::string, Ref<UIComponent>, std::less<>> byName_;
    std::map<int, Ref<Panel>, std::greater<>> masks_;
    std::map<std::uint64_t, bool> unclosable_;
    std::set<std::uint64_t> stored_;
    Ref<UIComponent> basePanel_;
    Vector3 camera3DStart_{0, 0, 0};
    int curDepth_ = 0;
    float currentZ_ = 0;
    bool isMask_ = false;
};

}  // namespace lordward
