#pragma once

#include "engine/core/component.h"
#include "engine/core/signal.h"
#include "net/ask.h"

namespace lordward {

struct HeroInfo;

// A part of the hero's window. It shows one hero at a time, and is filled again whenever the hero may have
// changed.
class HeroPage : public Component {
  public:
    void Init(int heroId);
    virtual void Refresh() = 0;

  protected:
    int HeroId() const { return heroId_; }
    // None for a hero that the player doesn't own.
    const HeroInfo* Hero() const;

    // Sends a request about the hero. When it has succeeded, `done` gets this hero as it was before and as it
    // is now, even if the window shows another one by then.
    using Done = Callback<void(const HeroInfo& old, const HeroInfo& now)>;
    void Ask(int code, Done done, const RequestFields& fields = {}) const;
    // The same for a given hero: the window may have moved on to another one since the request before.
    void AskFor(int heroId, int code, Done done, const RequestFields& fields) const;
    // A new star or rank has a window of its own. It waits until the change of power has been seen, and until
    // then the page sends no other request: the note about the next step would cover that window. A player
    // who has gone elsewhere meanwhile isn't followed.
    void ShowRise(const HeroInfo& old, const HeroInfo& now);

  private:
    int heroId_ = 0;
    bool isRising_ = false;  // until the window of a new star or rank is there
};

}  // namespace lordward
