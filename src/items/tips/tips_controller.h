// The place beside a panel's own content where it tells all about whatever the player has tapped: an item, a
// box, something that can be put together, a piece of equipment or an artifact.
//
//     tipsCtrl->ShowItem(id, num, true);          // of the kind that fits
//     tipsCtrl->ShowPiece(uuid, OpenType::KnapsackOpen);
//
// Each kind of tips is made when it is first needed, and one at a time is there to be seen and touched.
#pragma once

#include <cstdint>
#include <map>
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
    OptionalRef<SceneObject> ground;  // shown with the tips
    FIELDS(Component, tipsParent, ground)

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
    // Tips of an item follow the bag.
    void UpdateTips();
    bool IsShown() const { return current_ && current_->IsActive(); }

  private:
    // The view of a template, in place of the one that was there.
    template <class View>
    View& Show(const char* name) {
        Ref<SceneObject>& view = views_[name];
        if (!view) view = Make(name);
        if (current_ && current_ != view) current_->SetActive(false);
        current_ = view;
        current_->SetActive(true);
        if (ground) ground->SetActive(true);
        return *current_->Get<View>();
    }

    SceneObject* Make(const char* name) const;

    std::map<std::string, Ref<SceneObject>> views_;
    Ref<SceneObject> current_;
};

}  // namespace lordward
