// One HTTP or HTTPS request. It is on its way as soon as it is made; the main thread looks at it from frame
// to frame and never waits:
//
//     const auto request = HttpRequest::Get(url);
//     while (!request->IsDone()) co_await NextFrame();
//     if (request->Status() == 200) Use(request->TakeBody());
//
// The request goes on to its end even when nothing holds it any more.
#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <string>
#include <utility>
#include <vector>

#include "config/hooks.h"
#include "engine/core/routine.h"

namespace lordward {

class HttpRequest {
  public:
    using Headers = std::vector<std::pair<std::string, std::string>>;

    static std::shared_ptr<HttpRequest> Get(const std::string& url, Headers headers = {});
    static std::shared_ptr<HttpRequest> Post(const std::string& url, std::string body, Headers headers);

    // Whether any request is on its way.
    static bool AwaitsAnswer();

    bool IsDone() const { return isDone_; }
    // The part of the body that has arrived since the last call.
    std::string TakeBody();

    // Once the request is done: its status, or 0 and an error when the answer didn't arrive whole.
    int Status() const { return status_; }
    const std::string& Error() const { return error_; }

  private:
    struct Call;
    static std::shared_ptr<HttpRequest> Send(Call call);
    void Arrive(std::string_view bytes);

    std::mutex lock_;
    std::string arrived_;
    int status_ = 0;
    std::string error_;
    std::atomic<bool> isDone_ = false;
};

// Gives the body piece by piece to a receiver on the main thread. Tables are downloaded this way.
Routine HttpGet(std::string address, BodyReceiver receiver, HttpAnswer& answer);

}  // namespace lordward
