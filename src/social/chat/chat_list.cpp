/*
 * Shows a long list of lines with a few rows that change places as the player scrolls. Row i shows
 * line `first_ + i`, and y grows upwards while the line index grows towards older lines. SetLines
 * starts again at the newest line, AddLine takes in a new one, and OnMove carries rows from one
 * end to the other. Rows are filled before they are placed, since a row's height comes from its
 * line.
 */
#include "social/chat/chat_list.h"

#include <algorithm>

#include "social/chat/chat_unit_ctrl.h"

namespace lordward {

REGISTER_COMPONENT(ChatList);

void ChatList::OnCreate() {
    startPos_ = Owner()->LocalPosition();
    Owner()->Get<Panel>()->onClipMoved.Set(Bind<&ChatList::OnMove>(this));
}

void ChatList::CreateItems() {
    chatItem->SetActive(false);
    while (rows_.size() < static_cast<std::size_t>(itemCount)) {
        rows_.push_back(chatItem->Copy(table.Get())->Get<ChatUnitCtrl>());
    }
}

void ChatList::SetLines(Lines lines) {
    CreateItems();
    lines_ = std::move(lines);
    first_ = 0;
    auto* view = Owner()->Get<ScrollView>();
    auto* panel = Owner()->Get<Panel>();
    view->StopMoving();
    Owner()->SetLocalPosition(startPos_);
    panel->SetClipOffset({0, 0});

    FillUpwards(panel->Window().min.y);
    view->InvalidateBounds();
}

// `y` is the lower edge of the lowest row. With y = 0 and heights 50 and 110 the rows' centres lie
// at 25 and 105, and the next row starts at 160. Rows without a line are hidden.
void ChatList::FillUpwards(float y) {
    for (std::size_t i = 0; i < rows_.size(); ++i) {
        ChatUnitCtrl& row = *rows_[i];
        row.Owner()->SetActive(first_ + i < lines_.size());
        if (first_ + i >= lines_.size()) continue;
        Fill(row, first_ + i);
        row.Owner()->SetLocalPosition({0, y + row.Height() / 2, 0});
        y += row.Height();
    }
}

void ChatList::AddLine(Lines lines) {
    const bool isAtEnd =
        first_ == 0 && (rows_.empty() || Bottom(*rows_.front()) + 1 > Owner()->Get<Panel>()->Window().min.y);
    // A player who has written a line wants to see it.
    const auto said = std::dynamic_pointer_cast<ChatInfo>(lines.front());
    if (isAtEnd || (said && said->IsMe)) return SetLines(std::move(lines));
    lines_ = std::move(lines);
    if (lines_.size() <= rows_.size()) {
        // There is a row for every line: the new line's row comes below the others.
        const float end = Bottom(*rows_.front());
        // Filled first for its height: the old lines each move up one row in `rows_`, yet start
        // again at `end` and so keep their places on the screen.
        Fill(*rows_.front(), 0);
        FillUpwards(end - rows_.front()->Height());
        return Owner()->Get<ScrollView>()->InvalidateBounds();
    }
    // The new line at index 0 has pushed the others up by one, so raising `first_` leaves each row
    // with the line it already shows.
    if (++first_ + rows_.size() <= lines_.size()) return;
    // The list was full, and the oldest line, which the player reads, has gone from it.
    first_ = lines_.size() - rows_.size();
    // With 100 lines, 8 rows and `first_` at 92, the sum 93 + 8 passes 100, so `first_` goes back
    // to 92 and the rows are filled anew.
    FillUpwards(Bottom(*rows_.front()));
}

// The gap below a row's bubble belongs to the content: the list rests where its newest row ends.
void ChatList::Fill(ChatUnitCtrl& row, std::size_t line) {
    row.SetInfo(lines_[line]);
    row.Owner()->GetOrAdd<Widget>()->SetSize({1, row.Height()});
}

float ChatList::Top(const ChatUnitCtrl& row) const {
    return row.Owner()->LocalPosition().y + row.Height() / 2;
}
float ChatList::Bottom(const ChatUnitCtrl& row) const {
    return row.Owner()->LocalPosition().y - row.Height() / 2;
}

void ChatList::OnMove() {
    if (rows_.empty() || lines_.size() <= rows_.size()) return;
    constexpr float ahead = 60;
    const Rect window = Owner()->Get<Panel>()->Window();
    while (first_ + rows_.size() < lines_.size() && Top(*rows_.back()) < window.max.y + ahead) ToUpList();
    while (first_ > 0 && Bottom(*rows_.front()) > window.min.y - ahead) ToDownList();
    Owner()->Get<ScrollView>()->InvalidateBounds();
}

void ChatList::ToUpList() {
    // Read before the rotation, which puts another row at the back.
    const float y = Top(*rows_.back());
    std::ranges::rotate(rows_, rows_.begin() + 1);
    ChatUnitCtrl& row = *rows_.back();
    ++first_;
    Fill(row, first_ + rows_.size() - 1);
    row.Owner()->SetLocalPosition({0, y + row.Height() / 2, 0});
}

void ChatList::ToDownList() {
    const float y = Bottom(*rows_.front());
    std::ranges::rotate(rows_, rows_.end() - 1);
    ChatUnitCtrl& row = *rows_.front();
    // `first_` is unsigned and must be above 0 here; the loop in OnMove sees to that.
    Fill(row, --first_);
    row.Owner()->SetLocalPosition({0, y - row.Height() / 2, 0});
}

}  // namespace lordward
