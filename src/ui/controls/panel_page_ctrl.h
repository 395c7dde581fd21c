#pragma once

#include <string>

#include "engine/ui/widgets.h"

namespace lordward {

// A page button of a panel, with a red dot.
class PanelPageCtrl : public Component {
  public:
    using BackFun = Callback<void(PanelPageCtrl*)>;

    OptionalRef<SceneObject> normalObj, selectObj;
    OptionalRef<Label> normalPageLab, pageLab;
    OptionalRef<SceneObject> clickObj;  // none: the whole button
    OptionalRef<SceneObject> redObj;
    FIELDS(Component, normalObj, selectObj, normalPageLab, pageLab, clickObj, redObj)

    // The texts of the chosen state and of the normal one.
    void Init(const std::string& page, const std::string& normal, BackFun fun);
    void Init(const std::string& page, BackFun fun) { Init(page, page, std::move(fun)); }
    void Init(BackFun fun);

    // A page button looks chosen in one of two ways: by a brighter ground and text, or by another object for
    // each state.
    void SetSelectStatus(bool isSelect);
    void SetIsSelect(bool isSelect);
    void SetRed(bool isRed);

  private:
    void OnClick() { backFun_(this); }

    BackFun backFun_;
};

}  // namespace lordward
