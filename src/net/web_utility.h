// Texts for addresses and signatures of web services.
#pragma once

#include <string>
#include <string_view>

namespace lordward {

class WebUtility {
  public:
    // Encodes a text for a form or a query: a space becomes "+", and letters, digits and -_.!*() stay.
    static std::string UrlEncode(std::string_view value);
    static std::string UrlDecode(std::string_view value);
    // HMAC-SHA1 in Base64.
    static std::string HmacSha1Sign(std::string_view secret, std::string_view strOrgData);
};

// Shows a web page in the player's browser. Other addresses are refused. Tells whether it could be opened.
bool OpenUrl(const std::string& url);

}  // namespace lordward
