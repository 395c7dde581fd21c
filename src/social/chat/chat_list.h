// The lines of a talk, the newest at the bottom. Only a few rows live: a row that leaves the window comes
// back for another line.
#pragma once

#include <vector>

#include "engine/ui/widgets.h"
#include "social/chat_info.h"

namespace lordward {

class ChatUnitCtrl;

class ChatList : public Component {
  public:
    int itemCount = 8;  // rows; together they are higher than the window, whatever lines they show
    Ref<SceneObject> table;
    Ref<SceneObject> chatItem;
    FIELDS(Component, itemCount, table, chatItem)

    using Lines = std::vector<ChatLine>;

    // Shows the lines from the newest one on.
    void SetLines(Lines lines);
    // Shows the lines, of which the first one is new. A player who reads further up keeps his place.
    void AddLine(Lines lines);

    void OnCreate() override;

  private:
    void CreateItems();
    void FillUpwards(float y);
    void OnMove();
    void Fill(ChatUnitCtrl& row, std::size_t line);
    float Top(const ChatUnitCtrl& row) const;
    float Bottom(const ChatUnitCtrl& row) const;
    void ToUpList();
    void ToDownList();

    Lines lines_;
    std::vector<Ref<ChatUnitCtrl>> rows_;  // from the lowest to the highest
    std::size_t first_ = 0;                // the line of the lowest row
    Vector3 startPos_{0, 0, 0};
};

}  // namespace lordward
