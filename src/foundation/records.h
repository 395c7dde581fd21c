// Records that other objects point to, such as the windows that list them. A record that a push removes
// leaves the list, but stays in memory until everything is cleared at the logout: a window that still shows
// it can read it.
//
//     records_.Add().SetInfo(json);
//     records_.Remove([&](const ArtifactInfo& artifact) { return artifact.uuId == uuid; });
#pragma once

#include <algorithm>
#include <memory>
#include <vector>

namespace lordward {

template <class Record>
class Records {
  public:
    Record& Add() { return *all_.emplace_back(std::make_unique<Record>()); }

    void Remove(auto isRemoved) {
        const auto gone = std::stable_partition(all_.begin(), all_.end(),
                                                [&](const auto& record) { return !isRemoved(*record); });
        std::move(gone, all_.end(), std::back_inserter(gone_));
        all_.erase(gone, all_.end());
    }

    void clear() {
        all_.clear();
        gone_.clear();
    }

    auto begin() const { return all_.begin(); }
    auto end() const { return all_.end(); }

  private:
    std::vector<std::unique_ptr<Record>> all_, gone_;
};

}  // namespace lordward
