// Plain web requests that are sent at once and whose answers are told one after the other.
#pragma once

#include <optional>
#include <string>

#include "foundation/system_delegate.h"

namespace lordward {

class OrdoWebRequest {
  public:
    // No text: the request failed.
    using Answered = SystemDelegate::Callback<const std::string&, const std::optional<std::string>&>;

    // With wait, the answers to later requests are held back until this one is told.
    static void Get(const std::string& url, Answered callback, bool wait = false);
    // The parameters of a form.
    static void HttpPost(const std::string& url, const std::string& param, Answered callback,
                         bool wait = false);
    // Forgets all requests. Their answers are told to nobody.
    static void ClearQue();
};

}  // namespace lordward
