/*
 * Keeps a binary heap in a vector, the lightest element first, and a map from each element to its
 * weight and position. Add enters at the end and moves up; Pop takes the top and moves its
 * replacement down. Each swap goes through Exchange, which keeps vector and map in step.
 */
#pragma once

#include <concepts>
#include <map>
#include <stdexcept>
#include <utility>
#include <vector>

namespace lordward::Mirel::Tools {

// Hands the lightest element out first. An element can be in it once.
template <class T>
class BinaryHeap {
  public:
    int Length() const { return static_cast<int>(elements_.size()); }
    bool IsEmpty() const { return elements_.empty(); }
    void Clear() {
        elements_.clear();
        info_.clear();
    }

    void Add(T data, int weight) {
        // An element that is already in keeps its old weight and place, and the new weight is
        // dropped.
        if (!info_.try_emplace(data, ElementInfo{weight, elements_.size()}).second) return;
        elements_.push_back(std::move(data));
        MoveUp(elements_.size() - 1);
    }

    T Pop() {
        if (elements_.empty()) throw std::out_of_range("the heap is empty");
        // The top changes places with the last one, so removing it shifts nothing. A single
        // element is exchanged with itself.
        Exchange(0, elements_.size() - 1);
        T top = std::move(elements_.back());
        elements_.pop_back();
        info_.erase(top);
        MoveDown(0);
        return top;
    }

    // Moves an element up while it is lighter than what stands above it.
    void Retaxis(const T& element) { MoveUp(info_.at(element).indexInBinaryHeap); }
    // The same for what stands at a position, counted from 1.
    void Retaxis(int index) requires(!std::same_as<T, int>) { MoveUp(index - 1); }

  private:
    struct ElementInfo {
        int weight;
        std::size_t indexInBinaryHeap;
    };

    int WeightAt(std::size_t index) const { return info_.at(elements_[index]).weight; }

    void MoveUp(std::size_t index) {
        while (index > 0 && WeightAt(index) < WeightAt((index - 1) / 2)) {
            Exchange(index, (index - 1) / 2);
            index = (index - 1) / 2;
        }
    }

    void MoveDown(std::size_t index) {
        for (std::size_t child = 1; child < elements_.size(); child = 2 * index + 1) {
            // Picks the lighter child; the heavier one above its sibling would break the order.
            // For index 1 the children are 3 and 4.
            if (child + 1 < elements_.size() && WeightAt(child + 1) < WeightAt(child)) ++child;
            if (WeightAt(index) <= WeightAt(child)) return;
            Exchange(index, child);
            index = child;
        }
    }

    void Exchange(std::size_t a, std::size_t b) {
        std::swap(elements_[a], elements_[b]);
        info_.at(elements_[a]).indexInBinaryHeap = a;
        info_.at(elements_[b]).indexInBinaryHeap = b;
    }

    std::vector<T> elements_;
    std::map<T, ElementInfo> info_;
};

}  // namespace lordward::Mirel::Tools
