// Leads to every feature by its number, if the player's level opens it:
//
//     GotoFucManager::Instance().GotoFunctionOfId(WndType::Rank, {7});
//
// A panel registers what opens it in a line of its .cpp file (see opens.h). The values are complete: where
// the caller leaves some out, those of function_ways.cpp take their place.
//
// It also keeps the windows that greet the player on the main screen, one after the other.
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <typeindex>
#include <vector>

#include "engine/core/signal.h"
#include "foundation/base_manager.h"
#include "foundation/singleton_manager.h"
#include "foundation/system_delegate.h"
#include "ui/navigation/wnd_type.h"

class FunctionEntity;

namespace lordward {

struct GotoPageInfo {
    int Id = 0;
    std::vector<int> values;
};

enum class ShopPageType { Month = 0, Diamond = 1, VIPDetail = 2, freeVideo = 3 };

// A window whose pages can be turned while it is open.
class PagedWindow {
  public:
    virtual ~PagedWindow() = default;
    virtual void SwithPage(int page) = 0;
};

class GotoFucManager : public ISingletonManager<GotoFucManager>, public IBaseManager {
  public:
    using Values = std::vector<int>;
    using Action = SystemDelegate::VoidDelegate;

    // What an opener did. Most give no answer: they have opened their window.
    enum class Opened {
        Window,   // whoever waits for a navigation hears of it
        Aside,    // something else; nobody hears of it
        Nothing,  // and has told the player why
    };
    template <class Open>
    static bool Register(int id, Open open) {
        if constexpr (std::is_same_v<std::invoke_result_t<Open, const Values&>, Opened>) {
            Registered().openers[id] = std::move(open);
        } else {
            Registered().openers[id] = [open = std::move(open)](const Values& values) {
                open(values);
                return Opened::Window;
            };
        }
        return true;
    }
    // Whether what the values name is open to the player, beside the function as a whole. With the flag it
    // tells why not.
    using Check = std::function<bool(const Values& values, bool tip)>;
    static bool RegisterCheck(int id, Check check);

    void Init() override;
    void Clear() override;

    // None for an unknown id; the functions that open at exactly this level.
    const FunctionEntity* GetFunctionConfigOfId(int id) const;
    std::vector<const FunctionEntity*> GetFunctionConfigOfLv(int level) const;

    // Whether the player's level opens a function; with `tip` it tells why not.
    bool OpenFunction(int id, bool tip) const;
    bool OpenFunction(const FunctionEntity& row, bool tip) const;
    bool IsLevelFull(int id, bool tip) const { return OpenFunction(id, tip); }
    bool IsOpenFull(int id, const Values& values, bool tip) const;

    // False when the function isn't open; the player is told.
    bool GotoFunctionOfId(int id, const Values& values = {});
    // What that opens, with all values; nothing for functions that only lock something.
    std::optional<GotoPageInfo> FindWay(int id, const Values& values = {}) const;
    void GotoMainShop(ShopPageType page);

    // Called after each navigation.
    void RegisterCallback(Action callback) { mCallback_.Add(std::move(callback)); }
    void RemoveCallback(const Action& callback) { mCallback_.Remove(callback); }

    // Windows to open when the main screen is there again.
    void SetOpenPanel(std::vector<GotoPageInfo> pages) { pages_ = std::move(pages); }
    void ClearPages() { pages_.clear(); }
    void OpenLastPanels();

    // The greeting windows. Each either opens, and whoever sees it close goes on with DequeueFunc, or has
    // nothing to show and passes on at once. While the tutorial runs they wait aside.
    void EnqueueFunc(Action action) { mActionQueue_.push_back(std::move(action)); }
    void ToFirst(Action action) { mActionQueue_.push_front(std::move(action)); }
    void DequeueFunc();
    void PutOff(Action action) { mTempQueue_.push_back(std::move(action)); }  // to the main screen
    void OverQueue();
    void DoTempQueue();
    // Once the player is logged in: the first recharge, and the gifts of an edition that has them.
    void ADDQueue();
    void AddPrivilegeQueue();

    // A feature registers the greeting that is its own. It tells whether it had anything to show.
    enum class Greeting { FirstGift, WeeklySignIn, VipScore, FirstRecharge, PrivilegeGift };
    static bool RegisterGreeting(Greeting greeting, std::function<bool()> show);
    void ShowPemrickOpenPrivilege() { Show(Greeting::FirstGift); }
    void ShowWeeklySignIn() { Show(Greeting::WeeklySignIn); }
    void ShowVipScore() { Show(Greeting::VipScore); }
    void ShowFirstRechange();
    void ShowPrivilege() { Show(Greeting::PrivilegeGift); }

    // What the features registered. Only tests change it as a whole.
    struct Ways {
        std::map<int, std::function<Opened(const Values&)>> openers;
        std::map<int, Check> checks;
        std::map<Greeting, std::function<bool()>> greetings;
        std::map<std::type_index, int> functions;  // of panels
    };
    static Ways& Registered();

  private:
    void Show(Greeting greeting);
    static bool HasReachedRecharge();
    static Routine OpenPages(std::vector<GotoPageInfo> pages);

    std::vector<GotoPageInfo> pages_;
    std::map<int, const FunctionEntity*> mFunctionConfigDic_;
    std::map<int, std::vector<const FunctionEntity*>> mFunctionByLv_;
    Signal<> mCallback_;
    std::deque<Action> mActionQueue_;
    std::deque<Action> mTempQueue_;
};

}  // namespace lordward
