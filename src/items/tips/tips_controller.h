// The place beside a panel's own content for the details of the thing that the player has tapped: an item, a
// box, a material, a piece of equipment or an artifact.
//
//     tipsCtrl->ShowItem(id, num, true);          // the fitting kind of tips
//     tipsCtrl->ShowPiece(uuid, OpenType::KnapsackOpen);
//
// Each kind of tips is made when it is first needed, and only one at a time can be seen and touched. Where
// the template says isShowAni, another kind turns in like the next side of a cube; elsewhere it appears at
// once.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "items/cells/knapsack_item_ctr.h"
#include "ui/resources/resource_manager.h"

namespace lordward {

struct ArtifactInfo;
struct EquipInfo;
class ItemTipsBase;

// The buttons for a piece of equipment: what the player wants to do with it.
enum class ButtonType { None, Forge, Change, GetOff };

class TipsController : public Component {
  public:
    using PieceDelegate = SystemDelegate::Callback<ButtonType, EquipInfo*>;

    Ref<SceneObject> tipsParent;
    OptionalRef<SceneObject> ground;      // shown with the tips
    OptionalRef<SceneObject> moveTarget;  // moves aside while new tips turn in
    bool isShowAni = false;
    FIELDS(Component, tipsParent, ground, moveTarget, isShowAni)

    void ShowItem(int id, std::int64_t num, bool isShowBtn);
    // Shows the plain description, whatever kind of item it is.
    void ShowItemDescription(int id, std::int64_t num, bool isShowBtn);
    // Shows a piece that the player has, and one that he doesn't have.
    void ShowPiece(const std::string& uuid, OpenType from, PieceDelegate onButton = nullptr);
    void ShowEquip(int equipId, OpenType from, PieceDelegate onButton = nullptr);
    void ShowArtifact(const std::string& uuid, bool isShowBtn);
    // Shows the pieces that a hero could wear on a part.
    void ShowEquipDressTips(int heroId, int part, PieceDelegate onButton);

    void HideTips();
    bool IsShown() const { return current_ && current_->IsActive(); }

  private:
    // Makes the view of a template, which replaces the old one.
    template <class View>
    View& Show(const char* name) {
        return *Bring(name)->template Get<View>();
    }
    SceneObject* Bring(const char* name);
    void Turn(SceneObject* old, SceneObject* next);
    void PutOnFace(SceneObject* view, bool isAtSide) const;
    void StepAside();

    SceneObject* Make(const char* name) const;

    std::map<std::string, Ref<SceneObject>> views_;
    Ref<SceneObject> current_;
    std::optional<Vector3> restPlace_;  // where the moveTarget belongs
    bool isAtSide_ = false;             // which of the cube's two sides is seen
};

}  // namespace lordward
