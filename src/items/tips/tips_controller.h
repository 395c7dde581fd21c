// The place beside a panel's own content where it tells all about whatever the player has tapped: an item, a
// box, something that can be put together, a piece of equipment or an artifact.
//
//     tipsCtrl->ShowItem(id, num, true);          // of the kind that fits
//     tipsCtrl->ShowPiece(uuid, OpenType::KnapsackOpen);
//
// Each kind of tips is made when it is first needed, and one at a time is there to be seen and touched. Where
// the template says isShowAni, another kind turns in like the next side of a cube; elsewhere it is there at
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

// What the player wants of a piece of equipment.
enum class ButtonType { None, Forge, Change, GetOff };

class TipsController : public Component {
  public:
    using PieceDelegate = SystemDelegate::Callback<ButtonType, EquipInfo*>;

    Ref<SceneObject> tipsParent;
    OptionalRef<SceneObject> ground;      // shown with the tips
    OptionalRef<SceneObject> moveTarget;  // makes room while others turn in
    bool isShowAni = false;
    FIELDS(Component, tipsParent, ground, moveTarget, isShowAni)

    void ShowItem(int id, std::int64_t num, bool isShowBtn);
    // Always the plain description.
    void ShowItemDescription(int id, std::int64_t num, bool isShowBtn);
    // A piece that the player has, and one that he doesn't.
    void ShowPiece(const std::string& uuid, OpenType from, PieceDelegate onButton = nullptr);
    void ShowEquip(int equipId, OpenType from, PieceDelegate onButton = nullptr);
    void ShowArtifact(const std::string& uuid);
    // What a hero could wear on a part.
    void ShowEquipDressTips(int heroId, int part, PieceDelegate onButton);

    void HideTips();
    bool IsShown() const { return current_ && current_->IsActive(); }

  private:
    // The view of a template, in place of the one that was there.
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
    std::optional<Vector3> restPlace_;  // of the moveTarget
    bool isAtSide_ = false;             // the face of the cube that is seen
};

}  // namespace lordward
