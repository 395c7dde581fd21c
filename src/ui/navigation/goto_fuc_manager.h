// Leads to every feature by its number, if the player's level opens it:
//
//     GotoFucManager::Instance().GotoFunctionOfId(WndType::Rank, {7});
//
// A panel registers its opener in a line of its .cpp file (see opens.h). The values are complete: where the
// caller leaves some out, those of function_ways.cpp take their place.
//
// The manager also keeps the windows that greet the player on the main screen, one after the other.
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

    // What an opener did. Most openers return nothing: they have opened their window.
    enum class Opened {
        Window,   // a window is open: the callbacks for navigations are called
        Aside,    // something else has happened; no callback is called
        Nothing,  // nothing has happened, and the player was told why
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
    // Whether the page or thing that the values name is open to the player, when the function as a whole is.
    // With `tip`, the player is told why not.
    using Check = std::function<bool(const Values& values, bool tip)>;
    static bool RegisterCheck(int id, Check check);

    void Init() override;
    void Clear() override;

    // The row of a function, none for an unknown id; and the functions that open at exactly this level.
    const FunctionEntity* GetFunctionConfigOfId(int id) const;
    std::vector<const FunctionEntity*> GetFunctionConfigOfLv(int level) const;

    // Whether the player's level opens a function; with `tip` the player is told why not.
    bool OpenFunction(int id, bool tip) const;
    bool OpenFunction(const FunctionEntity& row, bool tip) const;
    bool IsLevelFull(int id, bool tip) const { return OpenFunction(id, tip); }
    bool IsOpenFull(int id, const Values& values, bool tip) const;

    // Opens a function's window. False when the function isn't open; the player is told why.
    bool GotoFunctionOfId(int id, const Values& values = {});
    // The window that a function leads to, with all values; none for functions that only lock something.
    std::optional<GotoPageInfo> FindWay(int id, const Values& values = {}) const;
    void GotoMainShop(ShopPageType page);

    // Called after each navigation.
    void RegisterCallback(Action callback) { mCallback_.Add(std::move(callback)); }
    void RemoveCallback(const Action& callback) { mCallback_.Remove(callback); }

    // Sets the windows to open when the main screen is there again.
    void SetOpenPanel(std::vector<GotoPageInfo> pages) { pages_ = std::move(pages); }
    void ClearPages() { pages_.clear(); }
    void OpenLastPanels();

    // Adds a greeting window. Each of them either opens, and its caller goes on with DequeueFunc when it has
    // closed, or has nothing to show and goes on at once. While the tutorial runs they are put off.
    void EnqueueFunc(Action action) { mActionQueue_.push_back(std::move(action)); }
    void ToFirst(Action action) { mActionQueue_.push_front(std::move(action)); }
    void DequeueFunc();
    void PutOff(Action action) { mTempQueue_.push_back(std::move(action)); }  // until the main screen
    void OverQueue();
    void DoTempQueue();
    // Called once the player is logged in: adds the greetings for the first recharge, and for the gifts of an
    // edition that has them.
    void ADDQueue();
    void AddPrivilegeQueue();

    // A feature registers its own greeting. The function tells whether there was anything to show.
    enum class Greeting { FirstGift, WeeklySignIn, VipScore, FirstRecharge, PrivilegeGift };
    static bool RegisterGreeting(Greeting greeting, std::function<bool()> show);
    void ShowPemrickOpenPrivilege() { Show(Greeting::FirstGift); }
    void ShowWeeklySignIn() { Show(Greeting::WeeklySignIn); }
    void ShowVipScore() { Show(Greeting::VipScore); }
    void ShowFirstRechange();
    void ShowPrivilege() { Show(Greeting::PrivilegeGift); }

    // Everything that the features have registered. Only tests replace it as a whole.
    struct Ways {
        std::map<int, std::function<Opened(const Values&)>> openers;
        std::map<int, Check> checks;
        std::map<Greeting, std::function<bool()>> greetings;
        std::map<std::type_index, int> functions;  // the function of each panel type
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
