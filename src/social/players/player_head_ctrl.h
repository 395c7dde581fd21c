// A player's head in his frame, as lists show people:
//
//     PlayerHeadCtrl::Create(row, friend.icon, friend.frame, friend.level, true, Bind<&FriendItem::OnHead>(this));
//
// What a template lacks, a frame or a level, isn't shown. A callback stays until another one takes its place.
#pragma once

#include <string>

#include "config/row_ref.h"
#include "engine/stage/box_collider.h"
#include "engine/ui/widgets.h"
#include "foundation/system_delegate.h"

class IconEntity;

namespace lordward {

class PlayerHeadCtrl : public Component {
  public:
    static constexpr const char* PATH = "PlayerHeadItem";
    using Click = SystemDelegate::VoidDelegate;
    using IconClick = SystemDelegate::Callback<const IconEntity*>;

    Ref<Sprite> headIcon;
    OptionalRef<Sprite> headFrameIcon;
    OptionalRef<BoxCollider> boxCol;
    OptionalRef<Label> levelLab;
    OptionalRef<SceneObject> robotObj;
    FIELDS(Component, headIcon, headFrameIcon, boxCol, levelLab, robotObj)

    static PlayerHeadCtrl* Create(SceneObject* parent, const std::string& headName,
                                  const std::string& frameName, int level, bool isClick,
                                  Click callback = nullptr);
    static PlayerHeadCtrl* Create(SceneObject* parent, int icon, int frame, int level, bool isClick,
                                  Click callback = nullptr);

    void Init(const std::string& headName, const std::string& frameName, int level, bool isClick,
              Click callback = nullptr);
    void Init(int icon, int frame, int level, bool isClick, IconClick callback = nullptr);
    // Shows a head from the table of heads; does nothing without a row.
    void Init(const IconEntity* entity, int frame, int level, bool isClick, IconClick callback = nullptr);

    void SetHeadSp(const std::string& name);
    void SetHeadSp(int icon);
    void SetHeadFrame(const std::string& name);
    void SetLevel(int level);
    void SetIsClick(bool flag);
    void SetCallback(Click callback);
    void SetCallback(IconClick callback);
    void SetScale(float x, float y, float z) { Owner()->SetLocalScale({x, y, z}); }
    void SetGrayIcon() { headIcon->SetLook(Look::Grey); }
    void setNormalIcon() { headIcon->SetLook(Look::Normal); }
    void SetRobot(bool flag);

    void OnStart() override;

  private:
    void OnClick();

    RowRef<IconEntity> curIconEntity_;
    Click mCallback_;
    IconClick mCallback1_;
};

}  // namespace lordward
