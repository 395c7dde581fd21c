/*
 * Chooses which children of an object take part in a layout and in what order. SortedChildren
 * fills a fresh list and sorts that, so the parent's own order stays; for names it relies on
 * NameComesBefore, which compares character by character but takes runs of digits whole through
 * TakeNumber.
 */
#include "engine/ui/sorting.h"

#include <algorithm>
#include <cctype>

#include "engine/core/scene_object.h"

namespace lordward {
namespace {

bool IsDigit(char c) { return c >= '0' && c <= '9'; }

std::string_view TakeNumber(std::string_view& text) {
    std::size_t length = 0;
    while (length < text.size() && IsDigit(text[length])) ++length;
    std::string_view number = text.substr(0, length);
    text.remove_prefix(length);
    // For zeros alone the search gives npos, which the minimum cuts to the length, so "000"
    // becomes empty and equals "0".
    number.remove_prefix(std::min(number.find_first_not_of('0'), number.size()));
    return number;
}

}  // namespace

bool NameComesBefore(std::string_view a, std::string_view b) {
    while (!a.empty() && !b.empty()) {
        if (IsDigit(a[0]) && IsDigit(b[0])) {
            std::string_view left = TakeNumber(a), right = TakeNumber(b);
            // Without leading zeros the longer number is the larger, so 9 comes before 10, and no
            // number is too long to compare.
            if (left.size() != right.size()) return left.size() < right.size();
            if (left != right) return left < right;
        } else {
            if (a[0] != b[0]) return a[0] < b[0];
            a.remove_prefix(1);
            b.remove_prefix(1);
        }
    }
    return a.size() < b.size();
}

std::vector<SceneObject*> SortedChildren(const SceneObject* parent, Sorting sorting,
                                         const ComesBefore& custom, bool withHidden) {
    std::vector<SceneObject*> children;
    for (SceneObject* child : parent->Children()) {
        if (withHidden || child->IsActiveSelf()) children.push_back(child);
    }
    // Children that compare equal, such as "item_7" and "item_07", keep the order in which the
    // parent lists them.
    auto sort = [&](auto comesBefore) { std::stable_sort(children.begin(), children.end(), comesBefore); };
    using Child = const SceneObject*;
    switch (sorting) {
        case Sorting::AsAdded:
            break;
        case Sorting::ByName:
            sort([](Child a, Child b) { return NameComesBefore(a->Name(), b->Name()); });
            break;
        case Sorting::ByX:
            sort([](Child a, Child b) { return a->LocalPosition().x < b->LocalPosition().x; });
            break;
        case Sorting::ByY:
            sort([](Child a, Child b) { return a->LocalPosition().y > b->LocalPosition().y; });
            break;
        case Sorting::Custom:
            if (custom) sort([&](Child a, Child b) { return custom(a, b); });
            break;
    }
    return children;
}

}  // namespace lordward
