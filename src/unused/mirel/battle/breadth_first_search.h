// Finds, for every node that can be reached, the node from which it was reached first.
#pragma once

#include <deque>
#include <map>
#include <vector>

#include "engine/core/callback.h"
#include "engine/core/math.h"
#include "engine/core/routine.h"
#include "foundation/qz_debug.h"

namespace lordward::Mirel::Battle::Pathfinding {

class Node {
  public:
    virtual ~Node() = default;
    virtual Vector3 OrdoPosition() const = 0;
    virtual std::vector<Node*> GetNeighbors() = 0;
    Vector3 position{0, 0, 0};
};

class Graph {
  public:
    virtual ~Graph() = default;
    // In the order in which the search is to visit them.
    virtual std::vector<Node*> GetNeighbors(Node* node) = 0;
    // The node that stands exactly there, or none.
    virtual Node* GetNode(Vector3 position) = 0;
};

class BreadthFirstSearch {
  public:
    // Ends at the goal or, without one, when everything is found.
    BreadthFirstSearch(Graph& searchArea, Node* start, Node* goal = nullptr)
        : area_(searchArea), goal_(goal) {
        if (start) Reach(start, nullptr);
    }

    bool IsCalculateEnd() const { return frontier_.empty(); }
    void CalculatePath() {
        while (!CalculatePathStep(1)) {
        }
    }
    // Expands some nodes, at least one. True when the search has ended.
    bool CalculatePathStep(int count) {
        do {
            if (IsCalculateEnd()) return true;
            Expand();
        } while (--count > 0);
        return IsCalculateEnd();
    }
    // Expands some nodes in each frame.
    Routine CalculatePath(int countPreFrame, Callback<void()> completeFunc = {}) {
        if (IsCalculateEnd()) co_return;
        while (!CalculatePathStep(countPreFrame)) co_await NextFrame();
        completeFunc();
    }

    // From each node to the one before it; the start has none. Empty, with a log line, before the end.
    std::map<Node*, Node*> GetResult() const {
        if (IsCalculateEnd()) return result_;
        Debug::LogError("Complete calculation first please.");
        return {};
    }

  private:
    void Reach(Node* node, Node* from) {
        if (result_.try_emplace(node, from).second) frontier_.push_back(node);
    }
    void Expand() {
        Node* node = frontier_.front();
        frontier_.pop_front();
        for (Node* neighbor : area_.GetNeighbors(node)) {
            bool isNew = !result_.contains(neighbor);
            Reach(neighbor, node);
            if (isNew && neighbor == goal_) return frontier_.clear();
        }
    }

    Graph& area_;
    Node* goal_;
    std::deque<Node*> frontier_;
    std::map<Node*, Node*> result_;
};

}  // namespace lordward::Mirel::Battle::Pathfinding
