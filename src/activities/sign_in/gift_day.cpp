#include "activities/sign_in/gift_day.h"

#include "config/language_tool.h"
#include "engine/stage/box_collider.h"

namespace lordward {

REGISTER_COMPONENT(GiftDay);

void GiftDay::Show(const std::string& title, const std::vector<Reward>& rewards, State state,
                   Callback<void(SceneObject*)> onTake) {
    constexpr float faded = 0.5f;
    titleLab->SetText(title);
    item->Owner()->SetActive(!rewards.empty());
    if (!rewards.empty()) item->Init(rewards[0].type, rewards[0].num, item->Owner()->LocalScale().x);
    const bool isOpen = state == Ready || state == Missed;
    item->Owner()->Get<BoxCollider>()->SetEnabled(!isOpen);
    SetNote(state == Ready    ? LanguageTool::GetText("can_receive")
            : state == Missed ? LanguageTool::GetText("week_sign_make_up")
                              : "");
    takenObj->SetActive(state == Taken);
    ground->SetSprite(state == Ready ? "row_chosen" : "row");
    ground->SetAlpha(state == Taken ? faded : 1);
    BindClick(Owner(), isOpen ? std::move(onTake) : Callback<void(SceneObject*)>());
}

}  // namespace lordward
