/*
 * Keeps sent requests in a queue, from which a single coroutine passes finished answers to their
 * callbacks, looking once per frame. It scans from the oldest on, and an unfinished request with
 * wait ends the scan for that frame. The coroutine ends with an empty queue, and the next request
 * starts another.
 */
#include "unused/ordo_web_request.h"

#include <deque>

#include "engine/core/guard.h"
#include "foundation/ordo_coroutine.h"
#include "foundation/qz_debug.h"
#include "net/http_request.h"
#include "net/net_log.h"

namespace lordward {
namespace {

struct Request {
    std::string url;
    bool wait;
    OrdoWebRequest::Answered callback;
    std::shared_ptr<HttpRequest> sent;
};

std::deque<Request>& Queue() {
    static std::deque<Request> queue;
    return queue;
}

void Tell(const Request& request) {
    std::optional<std::string> text;
    // Status 0 counts as a failure; any other one, an error such as 404 included, passes the body
    // on.
    if (request.sent->Status() != 0) {
        text = request.sent->TakeBody();
    } else {
        QZDebug::Log(" >> Error:" + request.sent->Error() + " ; " + MaskSecrets(request.url));
    }
    Guard("OrdoWebRequest", [&] { request.callback(request.url, text); });
}

Routine TellAnswers() {
    auto& queue = Queue();
    while (!queue.empty()) {
        for (std::size_t i = 0; i < queue.size();) {
            if (queue[i].sent->IsDone()) {
                // Taken out before it is told, because the callback may itself add requests or
                // clear the queue. The index stays, as the next request moves into this place.
                const Request request = std::move(queue[i]);
                queue.erase(queue.begin() + static_cast<std::ptrdiff_t>(i));
                Tell(request);
            } else if (queue[i].wait) {
                break;
            } else {
                ++i;
            }
        }
        co_await NextFrame();
    }
}

void Add(Request request) {
    static RoutineHandle running;
    Queue().push_back(std::move(request));
    // A second coroutine would scan the same queue, so one starts only when none is running.
    if (!running.IsRunning()) running = OrdoCoroutine::DispatchService(TellAnswers());
}

}  // namespace

void OrdoWebRequest::Get(const std::string& url, Answered callback, bool wait) {
    Add({url, wait, std::move(callback), HttpRequest::Get(url)});
}

void OrdoWebRequest::HttpPost(const std::string& url, const std::string& param, Answered callback,
                              bool wait) {
    const auto sent = HttpRequest::Post(url, param, {{"Content-Type", "application/x-www-form-urlencoded"}});
    Add({url, wait, std::move(callback), sent});
}

void OrdoWebRequest::ClearQue() { Queue().clear(); }

}  // namespace lordward
