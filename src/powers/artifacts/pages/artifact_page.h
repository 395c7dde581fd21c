// A page of the artifact window. It shows one artifact, and is filled again whenever something has changed.
#pragma once

#include <functional>
#include <string>

#include "engine/core/component.h"
#include "engine/core/signal.h"
#include "net/ask.h"
#include "powers/artifacts/artifact_manager.h"

namespace lordward {

class ArtifactPage : public Component {
  public:
    void SetInfo(const std::string& uuid) {
        uuid_ = uuid;
        if (Artifact()) Refresh();
    }
    virtual void Refresh() = 0;
    // Called when the player has gone to this page.
    virtual void OnOpen() {}
    // The artifact for which others are given up here, or none.
    virtual const ArtifactInfo* Main() const { return nullptr; }

    // Fired when this page has changed an artifact or the bag.
    Signal<> onChange;

  protected:
    // None when the artifact has been given up.
    const ArtifactInfo* Artifact() const { return ArtifactManager::Instance().GetArtifact(uuid_); }
    const std::string& Uuid() const { return uuid_; }

    // Sends a request. When it has succeeded and the window shows the new state, `done` gets the artifact as
    // it was and as it is.
    using Done = std::function<void(const ArtifactInfo& old, const ArtifactInfo& now)>;
    void Request(int code, const RequestFields& fields, Done done = nullptr);

  private:
    std::string uuid_;
};

}  // namespace lordward
