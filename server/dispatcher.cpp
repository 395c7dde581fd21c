#include "server/dispatcher.h"

#include <algorithm>
#include <iostream>

#include "net/codes/login.h"
#include "server/head_frames.h"
#include "server/hero_growth.h"
#include "server/progress.h"

namespace lordward::server {
namespace {

constexpr int firstAreaCode = 20000;  // smaller codes are the balancer's

// Keeps the answer in case the client repeats its request. Each player has room for a few answers of the
// game, and for a few of the balancer, which handles payments: no others push them out. Clients without a
// player share theirs.
void KeepAnswer(World& world, const Envelope& request, const std::string& answer) {
    Json& answered = world.answered;
    const std::string gpId = world.Player(request.gpId) ? request.gpId : "";
    const std::ptrdiff_t most = gpId.empty() ? 64 : 8;
    const bool isGame = request.code >= firstAreaCode;
    const auto isHis = [&](const Json& each) {
        return each["gpId"] == gpId && each.value("isGame", false) == isGame;
    };
    if (std::ranges::count_if(answered, isHis) >= most) {
        answered.erase(std::ranges::find_if(answered, isHis));
    }
    answered.push_back({{"opId", request.opId}, {"gpId", gpId}, {"isGame", isGame}, {"answer", answer}});
}

}  // namespace

std::string RefusalText(int status, const std::string& opId) {
    return Json{{"sc", status}, {"opId", opId}}.dump();
}

int Dispatcher::Refused(const Envelope& request, bool isBalancer) const {
    if (!request.isSigned) return BadSign;
    if (isBalancer != (request.code < firstAreaCode)) return BadRequest;
    if (world_.maintenance && !isBalancer) return Maintenance;
    return 0;
}

std::string Dispatcher::Answer(Envelope& request, bool isBalancer) {
    if (const int status = Refused(request, isBalancer)) return RefusalText(status, request.opId);

    if (const Json* before = FindBy(world_.answered, "opId", request.opId)) {
        request.gpId = (*before)["gpId"];
        return (*before)["answer"];
    }

    // At the login the client only sends heartbeats; any other request means that the player is in the game.
    if (Json* player = world_.Player(request.gpId); player && request.code != NetProtocol::HEART)
        (*player)["isAtLogin"] = false;
    Json reply = Handle(request);
    reply["opId"] = request.opId;
    std::string answer = reply.dump();
    KeepAnswer(world_, request, answer);
    world_.Save();
    if (world_.options.log) std::cout << request.code << ": " << reply["sc"] << std::endl;
    return answer;
}

Json Dispatcher::Handle(Envelope& request) {
    const SavedState asBefore = world_;
    const std::size_t told = world_.news.size();
    int status = UnknownError;
    try {
        Session session{world_, request.gpId, request.language};
        Reply reply;
        handlers_.Find(request.code, session, request.fields)(session, request.fields, reply);
        request.gpId = session.gpId;
        if (world_.Player(session.gpId)) {
            WelcomeHeroes(session, reply);
            HangFrames(session, reply);
        }
        if (request.code >= firstAreaCode) CountDeed(session, request.code, request.fields, reply);
        return reply.json;
    } catch (const Refusal& refusal) {
        status = refusal.status;
    } catch (const Json::exception&) {  // a field is missing or of another type
        status = BadRequest;
    } catch (const std::exception& error) {
        std::cerr << "Request " << request.code << " failed: " << error.what() << std::endl;
    }
    static_cast<SavedState&>(world_) = asBefore;
    world_.news.resize(told);
    return {{"sc", status}};
}

}  // namespace lordward::server
