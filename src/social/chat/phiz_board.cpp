#include "social/chat/phiz_board.h"

#include "foundation/text_format.h"
#include "phiz_entity.pb.h"
#include "social/chat_manager.h"

namespace lordward {

REGISTER_COMPONENT(PhizBoard);

void PhizBoard::OnCreate() {
    phizItem->SetActive(false);
    for (const PhizEntity* row : ChatManager::Instance().GetPhizList()) {
        SceneObject* cell = phizItem->Copy(phizGrid->Owner());
        cell->SetActive(true);
        cell->Get<Sprite>()->SetSprite(row->Icon());
        BindClick(cell, Bind(this, [this, id = row->Id()] { SelectPhiz(id); }));
    }
    phizGrid->Reposition();
    // A tap beside the emoticons leaves the cursor in the field, too.
    BindClick(Owner(), Bind(this, [this] { input->Select(); }));
}

// The player may write on at once.
void PhizBoard::SelectPhiz(int id) {
    input->SetText(FormatText("{0}[{1}]", input->Text(), id));
    input->Select();
}

}  // namespace lordward
